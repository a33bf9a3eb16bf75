namespace Quarnel.Desktop;

/// <summary>What one camera's picture may cost.</summary>
/// <param name="Scale">The share of its width and height in which it is drawn, before it is stretched to them.</param>
readonly record struct Effort(int ShadowSize, float ShadowDistance, bool Glow, int Samples, float Scale)
{
    const int FRUGAL_ROWS = 576, FRUGAL_SHADOWS = 1024;

    /// <summary>As the player has chosen.</summary>
    public static Effort Wished => new(Quality.Current.ShadowSize, Quality.Current.ShadowDistance, Quality.Current.Glow, Quality.Current.Samples, 1);

    /// <summary>For the one picture behind a dialog: the shadow map keeps its size, and nobody sees its edges.</summary>
    public Effort Blurred => this with { Samples = 1, Scale = 1 };

    /// <summary>For processors that draw without a graphics card: they pay for each pixel, and for each sample almost as much again.</summary>
    public static Effort Frugal(Surface surface) => Wished with
    {
        ShadowSize = Math.Min(Quality.Current.ShadowSize, FRUGAL_SHADOWS),
        Glow = false,
        Samples = 1,
        Scale = Math.Min(1, (float)FRUGAL_ROWS / surface.Height),
    };
}
