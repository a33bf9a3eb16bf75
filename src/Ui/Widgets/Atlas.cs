namespace Quarnel.Ui;

/// <summary>One picture of an atlas. Borders keep their size when it is stretched; the overhang, a shadow or rays, reaches beyond the widget.</summary>
public sealed record AtlasSprite(string Name, int Left, int Top, int Width, int Height)
{
    public Border Border { get; init; }
    public int Overhang { get; init; }
}

public readonly record struct Border(int Left, int Top, int Right, int Bottom)
{
    public bool IsNone => Left + Top + Right + Bottom == 0;
}

/// <summary>Many small pictures in one texture. Places are pixels from its top left.</summary>
public sealed class Atlas(Texture texture) : Asset
{
    readonly Dictionary<string, AtlasSprite> m_sprites = [];

    public Texture Texture { get; set; } = texture;
    public IReadOnlyCollection<AtlasSprite> Sprites => m_sprites.Values;

    public void Add(AtlasSprite sprite) => m_sprites[sprite.Name] = sprite;
    public AtlasSprite? Find(string name) => m_sprites.GetValueOrDefault(name);
}
