using Quarnel.Content;

namespace Quarnel.Tests;

/// <summary>Sheets, texts and letters, built once beside the tests. Figures are bare nodes; of other models, pictures and sounds there are only the names.</summary>
static class GameContent
{
    static readonly string[] BUNDLES = [ContentPlan.BUILT_IN, "design", "chaos", "locals", "shaders"];

    static readonly Lazy<Dictionary<string, byte[]>> s_built = new(Build);

    /// <summary>Gives the World what an installed game carries.</summary>
    public static void Install(World world)
    {
        foreach (var (name, bytes) in s_built.Value) world.Package.Write(name, bytes);
        BuiltContent.Offer();
    }

    static Dictionary<string, byte[]> Build()
    {
        var folder = Path.Combine(AppContext.BaseDirectory, "content");
        var figures = ContentPlan.All.Where(IsFigure).Select(Bare).ToList();
        var others = ContentPlan.All.Select(job => job.Bundle).Except([.. BUNDLES, .. figures.Select(job => job.Bundle)]).Select(Empty);
        new ContentBuilder(folder, [.. ContentPlan.All.Where(IsQuick), .. figures, .. others]).Build();
        return Directory.EnumerateFiles(ContentBuilder.BundlesIn(folder)).ToDictionary(file => Path.GetFileName(file), File.ReadAllBytes);
    }

    static bool IsQuick(ContentJob job) => BUNDLES.Contains(job.Bundle) && job.Name != "skin";

    static bool IsFigure(ContentJob job) => job.Name.StartsWith("RIG_") && job.Bundle.Contains("char_");

    static ContentJob Bare(ContentJob figure) => new(figure.Bundle, figure.Name, _ => [AssetFormat.Pack(Node.Template(figure.Name))]) { Code = "Building" };

    static ContentJob Empty(string bundle) => new(bundle, "empty", _ => new TextAsset("")) { Code = "Building" };
}
