namespace Quarnel.Ui;

/// <summary>Shows a whole texture, with the interface's own shader or a material.</summary>
public class Picture : Widget
{
    public Texture? MainTexture { get; set; }
    public Rect Cut { get; set; } = new(0, 0, 1, 1);        // the part of the texture that shows
    public FillDirection FillDirection { get; set; }
    public float FillAmount { get; set; } = 1;
}
