namespace Quarnel;

/// <summary>Says once what the game asked of something that is still to be built.</summary>
static class Unbuilt
{
    sealed class Shared { public readonly HashSet<string> Known = []; }

    public static void Note(string what)
    {
        if (World.State<Shared>().Known.Add(what)) Log.Info($"Not built yet: {what}");
    }
}
