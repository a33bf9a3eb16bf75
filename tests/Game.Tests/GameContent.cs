using System.Numerics;
using Quarnel.Content;
using Quarnel.Content.Pictures;

namespace Quarnel.Tests;

/// <summary>
/// Sheets, texts, letters and effects, built once beside the tests. What takes long to make has a stand-in of its name:
/// a hollow figure that moves as the real one does, a bare node for a place, one pixel for an icon, silence for a sound.
/// So what the game lacks, a test lacks too.
/// </summary>
static class GameContent
{
    const string CODE = "Building";
    const int SPRITE_SIZE = 128;       // smaller ones, laid as tiles, would fill the memory

    static readonly string[] REAL = [ContentPlan.BUILT_IN, "design", "chaos", "locals", "shaders", "fxs", "fx_shared"];

    static readonly Lazy<Dictionary<string, byte[]>> s_built = new(Build);

    static readonly Lazy<string[]> s_skin = new(() =>
    [
        .. TextBook.Read("Pictures/skin.txt").Select(line => line.Words[0]).Where(name => name != "colour"),
        .. PictureJobs.All().Where(job => job.Bundle == "icons").Select(job => job.Name).Where(PictureJobs.IsInSkin),
    ]);

    /// <summary>Gives the World what an installed game carries.</summary>
    public static void Install(World world)
    {
        if (Album.IsWanted)
        {
            Album.Open(world);
            return;
        }
        foreach (var (name, bytes) in s_built.Value) world.Package.Write(name, bytes);
        BuiltContent.Offer();
        Atlases.Add(SkinNames());
    }

    /// <summary>The interface's atlas with all its names and no pictures.</summary>
    public static Atlas SkinNames()
    {
        var atlas = new Atlas(new Texture(1, 1));
        foreach (var name in s_skin.Value) atlas.Add(new(name, 0, 0, SPRITE_SIZE, SPRITE_SIZE));
        return atlas;
    }

    static Dictionary<string, byte[]> Build()
    {
        var folder = Path.Combine(AppContext.BaseDirectory, "content");
        var figures = FigureJobs.Hollow().ToDictionary(job => (job.Bundle, job.Name));
        var jobs = ContentPlan.All.Where(job => job.Name != "skin")
            .Select(job => REAL.Contains(job.Bundle) ? job : figures.GetValueOrDefault((job.Bundle, job.Name)) ?? StandIn(job));
        new ContentBuilder(folder, jobs).Build();
        return Directory.EnumerateFiles(ContentBuilder.BundlesIn(folder)).ToDictionary(file => Path.GetFileName(file), File.ReadAllBytes);
    }

    static ContentJob StandIn(ContentJob job) =>
        new(job.Bundle, job.Name, _ => [.. StandInsFor(job).Select(AssetFormat.Pack)]) { Code = CODE, Inputs = $"a stand-in for {job.Bundle}, in each of its looks and with its places" };

    /// <summary>What stands on it is set down by its places.</summary>
    static Node BareHeath()
    {
        var heath = Node.Template(Heath.NAME);
        foreach (var (i, spot) in Heath.Spots.Index()) Node.Template($"{Heath.SLOT}{i + 1}", heath).LocalPosition = new Vector3(-spot.X, 0, spot.Y) * Carver.SCALE;
        return heath;
    }

    static EngineObject[] StandInsFor(ContentJob job)
    {
        if (job.Bundle == "icons" || Content.Vistas.VistaJobs.Find(job.Name) is not null || job.Name.StartsWith("ICON_")) return [new Texture(1, 1) { Name = job.Name }];
        if (job.Bundle.StartsWith("sounds")) return [new Sound(new short[Sound.RATE / 10]) { Name = job.Name }];
        if (City.Lots.FirstOrDefault(lot => lot.Type == job.Name) is { } building)
            return [.. Enumerable.Range(0, 2 + building.Others.Length).Select(look => Node.Template(building.ModelName(look)))];
        return [job.Name == Heath.NAME ? BareHeath() : Node.Template(job.Name)];
    }
}
