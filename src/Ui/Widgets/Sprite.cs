namespace Quarnel.Ui;

/// <summary>Shows a picture of an atlas. An unknown name keeps the old picture; without an atlas nothing shows.</summary>
public class Sprite : Widget
{
    [Authored] AtlasSprite? m_sprite;

    public Atlas? Atlas { get; set { if (field != value) { field = value; Find(); } } }
    public string SpriteName { get; set { if (field != value) { field = value; Find(); } } } = "";
    public float FillAmount { get; set { value = Math.Clamp(value, 0, 1); if (field != value) { field = value; MarkChanged(); } } } = 1;
    public FillDirection FillDirection { get; set { if (field != value) { field = value; MarkChanged(); } } }
    public Gradient? Gradient { get; set { if (field != value) { field = value; MarkChanged(); } } }
    public bool Mirrored { get; set { if (field != value) { field = value; MarkChanged(); } } }

    /// <summary>Repeats the picture at its own size instead of stretching it.</summary>
    public bool Tiled { get; set { if (field != value) { field = value; MarkChanged(); } } }

    /// <summary>Takes the size for which the picture was painted.</summary>
    public void MakePixelPerfect()
    {
        if (m_sprite is { } sprite) (Width, Height) = ((int)sprite.Size.X, (int)sprite.Size.Y);
    }

    protected override void OnFill(Quads quads)
    {
        if (Atlas.OrNone() is not { } atlas || m_sprite is not { } sprite || FillAmount <= 0) return;
        var sides = DrawingDimensions;
        var area = Rect.Between(sides.X, sides.Y, sides.Z, sides.W);
        quads.Use(atlas.Texture);
        var painter = new SpritePainter(quads, atlas, sprite, area, Color, Gradient);
        if (Tiled) painter.Tile();
        else painter.Stretch();
        if (Mirrored) quads.Mirror(area.Centre.X);
        quads.Keep(area, FillDirection, FillAmount);
    }

    void Find()
    {
        m_sprite = Atlas.OrNone()?.Find(SpriteName) ?? m_sprite;
        MarkChanged();
    }
}
