/*
 * Holds the World's IHost, a QuietHost until another is set, which App calls through.
 */
namespace Quarnel.Engine;

/// <summary>The program round this World.</summary>
public static class Host
{
    sealed class Shared { public IHost Current = new QuietHost(); }

    public static IHost Current
    {
        get => World.State<Shared>().Current;
        set => World.State<Shared>().Current = value;
    }
}
