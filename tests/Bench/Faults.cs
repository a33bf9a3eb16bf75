using Quarnel.Realm;

namespace Quarnel.Bench;

/// <summary>A measurement of something that went wrong is worth nothing: every error fails the run.</summary>
static class Faults
{
    public static int Count { get; private set; }

    public static World WatchedWorld() => Watch(new());

    public static World Watch(World world)
    {
        var before = World.Enter(world);
        Strictness.Begin(RealmService.Knows);
        Log.OnMessage += Hear;
        World.Enter(before);
        return world;
    }

    static void Hear(string text, string stack, LogKind kind)
    {
        if (kind < LogKind.Error) return;
        Count++;
        Console.Error.WriteLine($"This fails the run: {text}");
    }
}
