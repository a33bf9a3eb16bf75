using System.Globalization;

namespace Quarnel.Ui;

/// <summary>One picture of an atlas: pixels from the texture's top left, its overhang included. Borders keep their size when it is stretched;
/// the overhang, a shadow or rays, reaches beyond the widget on all sides.</summary>
public sealed record AtlasSprite(string Name, int Left, int Top, int Width, int Height)
{
    public Border Border { get; init; }
    public int Overhang { get; init; }

    /// <summary>The size for which it was painted, without the overhang.</summary>
    public Vector2 Size => new(Width - Overhang * 2, Height - Overhang * 2);
}

public readonly record struct Border(int Left, int Top, int Right, int Bottom)
{
    public bool IsNone => Left + Top + Right + Bottom == 0;
}

/// <summary>Many small pictures in one texture.</summary>
public sealed class Atlas(Texture texture) : Asset
{
    readonly Dictionary<string, AtlasSprite> m_byName = [];
    readonly List<AtlasSprite> m_sprites = [];

    /// <summary>With a table as the content builder writes it: a heading, then a line a sprite with name, place, borders and overhang.</summary>
    public Atlas(Texture texture, string table) : this(texture)
    {
        Name = texture.Name;
        foreach (var row in Csv.Rows(table).Skip(1))
        {
            int[] n = [.. row.Skip(1).Select(cell => int.Parse(cell, CultureInfo.InvariantCulture))];
            Add(new(row[0], n[0], n[1], n[2], n[3]) { Border = new(n[4], n[5], n[6], n[7]), Overhang = n[8] });
        }
    }

    public Texture Texture { get; } = texture;
    public IReadOnlyList<AtlasSprite> Sprites => m_sprites;

    public void Add(AtlasSprite sprite)
    {
        if (!m_byName.TryAdd(sprite.Name, sprite)) throw new ArgumentException($"The atlas {Name} has a sprite \"{sprite.Name}\" already.");
        m_sprites.Add(sprite);
    }

    public AtlasSprite? Find(string name) => m_byName.GetValueOrDefault(name);

    /// <summary>A part of a sprite as a part of the texture; pixels inwards from the sprite's sides.</summary>
    public Rect CutOf(AtlasSprite sprite, float left = 0, float top = 0, float right = 0, float bottom = 0) => Rect.Between(
        (sprite.Left + left) / Texture.Width,
        1 - (sprite.Top + sprite.Height - bottom) / Texture.Height,
        (sprite.Left + sprite.Width - right) / Texture.Width,
        1 - (sprite.Top + top) / Texture.Height);
}
