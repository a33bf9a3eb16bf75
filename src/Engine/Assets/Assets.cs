namespace Quarnel.Engine;

/// <summary>The assets of all open bundles together.</summary>
public static class Assets
{
    sealed class Shared { public readonly List<Bundle> Open = []; }

    static Shared S => World.State<Shared>();

    /// <summary>Looks through the open bundles, then through what came with the program.</summary>
    public static EngineObject? Find(string name, Type type)
    {
        foreach (var bundle in S.Open) if (bundle.Load(name, type) is { } found) return found;
        return BuiltIn.Load(name, type);
    }

    /// <summary>Frees what was loaded from open bundles and nobody holds any more; asked for again, it is loaded anew.</summary>
    public static IPending DropUnused()
    {
        foreach (var bundle in S.Open) bundle.Hold(firmly: false);
        World.Tidy();
        foreach (var bundle in S.Open) bundle.Hold(firmly: true);
        return new AssetLoad(null);
    }

    internal static void Know(Bundle bundle)
    {
        if (!S.Open.Contains(bundle)) S.Open.Add(bundle);
    }

    internal static void Forget(Bundle bundle) => S.Open.Remove(bundle);
}
