using System.Runtime.CompilerServices;

namespace Quarnel.Tests;

public sealed class RoadTests : GameTest
{
    [Fact]
    public void Restarts_within_the_process_leave_nothing_behind()
    {
        Game.ToCity();
        Restart();
        var before = Everything();
        var gone = new List<WeakReference>();
        for (var i = 0; i < 10; i++)
        {
            Remember(gone);
            Restart();
        }

        Assert.Equal(before, Everything());
        GC.Collect();
        var kept = gone.Select(reference => reference.Target).OfType<Component>().Where(component => !Live.Exists(component)).ToList();
        Assert.True(kept.Count == 0, $"{string.Join(" ", kept.Select(NameOf))} are kept by {string.Join("\n", Holders.Of(kept))}");
    }

    void Restart()
    {
        Game.Restart();
        Game.Step(100);
    }

    string Everything() => string.Join(" ", World.Root.GetAllDown<Component>(inactiveToo: true).Select(NameOf).Order());

    [MethodImpl(MethodImplOptions.NoInlining)]
    void Remember(List<WeakReference> gone) => gone.AddRange(World.Root.GetAllDown<Component>(inactiveToo: true).Select(component => new WeakReference(component)));

    /// <summary>The loading screen presents another hero each time.</summary>
    static string NameOf(Component component) => $"{(component.Node.Name.StartsWith("Preview_") ? "Preview" : component.Node.Name)}:{component.GetType().Name}";
}
