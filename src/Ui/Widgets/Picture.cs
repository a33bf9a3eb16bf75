namespace Quarnel.Ui;

/// <summary>Shows a whole texture, with the interface's own shader or a material.</summary>
public class Picture : Widget
{
    public Texture? MainTexture { get; set { if (!ReferenceEquals(field, value)) { field = value; MarkChanged(); } } }

    /// <summary>The part of the texture that shows, from 0, 0 at its bottom left to 1, 1.</summary>
    public Rect Cut { get; set { if (field != value) { field = value; MarkChanged(); } } } = new(0, 0, 1, 1);
    public FillDirection FillDirection { get; set { if (field != value) { field = value; MarkChanged(); } } }
    public float FillAmount { get; set { value = Math.Clamp(value, 0, 1); if (field != value) { field = value; MarkChanged(); } } } = 1;

    /// <summary>Takes the texture's own size.</summary>
    public void MakePixelPerfect()
    {
        if (MainTexture.OrNone() is { } texture) (Width, Height) = (texture.Width, texture.Height);
    }

    /// <summary>Cuts off what the texture has too much of for the widget's shape, from both sides alike.</summary>
    public void Cover()
    {
        if (MainTexture.OrNone() is not { } texture || Width <= 0 || Height <= 0) return;
        var wider = (float)texture.Width * Height / (texture.Height * Width);
        var (width, height) = wider > 1 ? (1 / wider, 1f) : (1f, wider);
        Cut = new((1 - width) / 2, (1 - height) / 2, width, height);
    }

    protected override void OnFill(Quads quads)
    {
        if (MainTexture.OrNone() is not { } texture || FillAmount <= 0) return;
        var sides = DrawingDimensions;
        var area = Rect.Between(sides.X, sides.Y, sides.Z, sides.W);
        quads.Use(texture, texture is RenderTexture ? Ink.Premultiplied : Ink.Picture);
        quads.Add(area, Cut, Color);
        quads.Keep(area, FillDirection, FillAmount);
    }
}
