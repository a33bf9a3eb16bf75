using Quarnel.Engine;

namespace Quarnel.Tests;

/// <summary>Lets the test's thread run another World for a while.</summary>
public sealed class Visit : IDisposable
{
    readonly World? m_before;

    public Visit(World world)
    {
        m_before = World.Enter(world);
        Log.Output = TextWriter.Null;
    }

    public void Dispose() => World.Enter(m_before);
}
