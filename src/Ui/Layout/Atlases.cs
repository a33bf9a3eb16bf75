namespace Quarnel.Ui;

/// <summary>The atlases whose sprites layouts may name.</summary>
public static class Atlases
{
    sealed class Shared { public readonly List<Atlas> All = []; }

    public static IReadOnlyList<Atlas> All => World.State<Shared>().All;

    public static void Add(Atlas atlas) => World.State<Shared>().All.Add(atlas);

    /// <summary>The first atlas that has a sprite of that name.</summary>
    public static Atlas? With(string sprite)
    {
        foreach (var atlas in All) if (atlas.Find(sprite) is not null) return atlas;
        return null;
    }
}
