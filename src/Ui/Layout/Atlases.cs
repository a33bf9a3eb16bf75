namespace Quarnel.Ui;

/// <summary>The atlases whose sprites layouts may name.</summary>
public static class Atlases
{
    sealed class Shared { public readonly List<Atlas> All = []; }

    public static IReadOnlyList<Atlas> All => World.State<Shared>().All;

    public static void Add(Atlas atlas) => World.State<Shared>().All.Add(atlas);

    /// <summary>Reads the table that comes with an atlas: a heading, then a line for each sprite with its name, place, borders and overhang.</summary>
    public static Atlas Read(Texture texture, string table)
    {
        var atlas = new Atlas(texture) { Name = texture.Name };
        foreach (var line in table.Split('\n', StringSplitOptions.RemoveEmptyEntries).Skip(1))
        {
            var cells = line.Split(',');
            var n = cells[1..].Select(int.Parse).ToArray();
            atlas.Add(new(cells[0], n[0], n[1], n[2], n[3]) { Border = new(n[4], n[5], n[6], n[7]), Overhang = n[8] });
        }
        return atlas;
    }

    /// <summary>The first atlas that has a sprite of that name.</summary>
    public static Atlas? With(string sprite)
    {
        foreach (var atlas in All) if (atlas.Find(sprite) is not null) return atlas;
        return null;
    }
}
