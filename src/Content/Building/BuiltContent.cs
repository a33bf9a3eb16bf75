using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>The finished content, as the running program takes it from its folder.</summary>
public static class BuiltContent
{
    /// <summary>
    /// Lets the World find what the program carries by itself: fonts ("Inter", "Quarnel Carved" and their " Bold"), the interface's
    /// atlas (texture and text "skin"), the texts, and the lists of bundles.
    /// </summary>
    public static void Offer(string folder)
    {
        var bundles = ContentBuilder.BundlesIn(folder);
        var carried = new Bundle(ContentPlan.BUILT_IN, File.ReadAllBytes(Path.Combine(bundles, ContentPlan.BUILT_IN + ".ab")));
        BuiltIn.AddSource((path, type) => carried.Load(path, type) ?? (type.IsAssignableFrom(typeof(TextAsset)) ? ListOf(bundles, path) : null));
    }

    /// <summary>Read each time: it changes while later chapters are still being built.</summary>
    static TextAsset? ListOf(string bundles, string path) => path is "buildin_manifest" or "buildin_add_manifest" && Path.Combine(bundles, path + ".txt") is var file && File.Exists(file)
        ? new TextAsset(File.ReadAllBytes(file)) { Name = path } : null;
}
