using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>What the program needs of its content before the game itself has checked and opened its bundles.</summary>
public static class BuiltContent
{
    /// <summary>
    /// Lets this World find it by name: fonts ("Inter", "Quarnel Carved" and their " Bold"), the interface's atlas
    /// (texture and text "skin"), the texts, the great pictures, and the lists of bundles.
    /// </summary>
    public static Bundle Offer() => Offer(Carried(), new(World.Current.Package));

    /// <summary>The same with what was read ahead.</summary>
    public static Bundle Offer(Bundle carried, CarriedVistas vistas)
    {
        var package = World.Current.Package;
        BuiltIn.AddSource((path, type) => carried.Load(path, type) ?? (type.IsAssignableFrom(typeof(TextAsset)) ? ListOf(package, path) : null));
        BuiltIn.AddSource(vistas.Load);
        return carried;
    }

    /// <summary>The bundle with the fonts, the interface's atlas and the texts.</summary>
    public static Bundle Carried(FileStore? package = null) =>
        new(ContentPlan.BUILT_IN, (package ?? World.Current.Package).Open(ContentPlan.BUILT_IN + BuiltBundles.ENDING) ?? throw new FileNotFoundException("The content is not built yet."));

    /// <summary>Read each time: it changes while later chapters are still being built.</summary>
    static TextAsset? ListOf(FileStore package, string path) =>
        path is "buildin_manifest" or "buildin_add_manifest" && package.Read(path + ".txt") is { } list ? new(list) { Name = path } : null;
}
