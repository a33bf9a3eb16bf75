namespace Quarnel.Engine;

/// <summary>
/// Something was needed and is not there: a text, a picture, an answer. A player gets the gentle fallback;
/// in tests, drives and benchmarks it is an error, so that no fallback hides a gap.
/// </summary>
public static class Lack
{
    sealed class Shared
    {
        public bool IsError;
        public readonly HashSet<string> Excused = [];
        public readonly HashSet<(string Kind, string Name)> Told = [];
    }

    static Shared S => World.State<Shared>();

    public static bool IsError { get => S.IsError; set => S.IsError = value; }

    /// <summary>For what is known to be missing, and why the caller knows.</summary>
    public static void Excuse(params IEnumerable<string> names) => S.Excused.UnionWith(names);

    /// <summary>Each lack is told once. An empty name asks for nothing.</summary>
    public static void Note(string kind, string? name)
    {
        var s = S;
        if (!s.IsError || string.IsNullOrEmpty(name) || s.Excused.Contains(name) || !s.Told.Add((kind, name))) return;
        Log.Error($"Needed and missing: the {kind} \"{name}\". Add it, or ask for it only where it may be missing (docs/testing.md).");
    }
}
