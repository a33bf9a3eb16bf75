namespace Quarnel.Engine;

/// <summary>What the picture may cost the graphics card.</summary>
public sealed class Quality
{
    public static Quality Current => World.State<Quality>();

    public int ShadowSize { get; set; } = 2048;         // texels a side; 0 = no shadows
    public float ShadowDistance { get; set; } = 150;
    public bool Glow { get; set; } = true;
    public int Samples { get; set; } = 4;               // a pixel, for smooth edges; 1 = off
    public int SwapInterval { get; set; } = 1;          // screen refreshes a picture; 0 = does not wait

    /// <summary>Takes one of the presets, from 0, the plainest, to 3, the richest.</summary>
    public void Take(int preset) => (ShadowSize, ShadowDistance, Glow, Samples) = preset switch
    {
        <= 0 => (0, 0, false, 1),
        1 => (1024, 80, false, 2),
        2 => (2048, 150, true, 4),
        _ => (4096, 200, true, 8),
    };
}
