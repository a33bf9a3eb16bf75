using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Linear haze lies between two distances; the others thicken by a density.</summary>
public enum FogMode { Linear = 1, Exponential, ExponentialSquared }

/// <summary>A white cone of light, so many degrees wide, that casts no shadow. Without intensity there is none.</summary>
public readonly record struct Spotlight(Vector3 Place, Vector3 Direction, float Angle, float Intensity);

/// <summary>The light over a World: one key light with shadows, a rim light from behind, a painted dome, haze.</summary>
public sealed class Lighting
{
    public static Lighting Current => World.State<Lighting>();

    public Vector3 KeyFrom { get; set; } = Direction(52, 38);
    public Vector3 Key { get; set; } = new Vector3(1, .78f, .50f) * 3.5f;
    public float KeyIntensity { get; set; } = 1;
    public Spotlight Spot { get; set; }
    public Vector3 RimFrom { get; set; } = Direction(-150, 30);
    public Vector3 Rim { get; set; } = new Vector3(.55f, .75f, 1) * 2;
    public Vector3 Zenith { get; set; } = new Vector3(.30f, .44f, .86f) * .62f;
    public Vector3 Horizon { get; set; } = new Vector3(.56f, .47f, .62f) * .52f;
    public Vector3 Ground { get; set; } = new Vector3(.34f, .24f, .20f) * .45f;
    public Vector3 AmbientColour { get; set; } = new(.5f);       // tints the dome; mid grey leaves it as it is
    public float AmbientIntensity { get; set; } = 1;

    /// <summary>What renderers name by their <see cref="Renderer.LightmapIndex"/>.</summary>
    public Texture?[] Lightmaps { get; set; } = [];

    public bool Fog { get; set; } = true;
    public FogMode FogMode { get; set; } = FogMode.Linear;
    public Vector3? FogColour { get; set; }                      // none: that of the low sky
    public float FogDensity { get; set; } = .01f;                // a metre
    public Vector3 SkyTop { get; set; } = new(.435f, .639f, .812f);
    public Vector3 SkyLow { get; set; } = new(.788f, .824f, .784f);
    public Vector2 SkyBand { get; set; } = new(0, .55f);                 // where the one turns into the other: sines of the heights
    public float FogNear { get; set; } = 30;
    public float FogFar { get; set; } = 120;

    public Vector3 Lamp { get; set; } = new Vector3(1, .50f, .17f) * 2.6f;
    public float Lamplight { get; set; }                // 0 by day, 1 at dusk
    public float Glow { get; set; } = 1;                // light that bright places spill over their edges
    public float Vignette { get; set; } = .55f;

    /// <summary>Soft light for portraits and models that are looked at alone; the rim takes the colour of an element, say.</summary>
    public static Lighting Studio(Vector3 rim) => new()
    {
        KeyFrom = Direction(38, 42),
        Key = new Vector3(1, .86f, .66f) * 3.1f,
        RimFrom = Direction(-140, 22),
        Rim = rim * 3.8f,
        Zenith = new Vector3(.34f, .46f, .78f) * .85f,
        Horizon = new Vector3(.62f, .55f, .60f) * .62f,
        Ground = new Vector3(.30f, .20f, .20f) * .5f,
        Fog = false,
    };

    /// <summary>Towards a light: yaw 0 shines into the face of a figure that looks along z, growing towards its left hand; pitch is the height.</summary>
    public static Vector3 Direction(float yaw, float pitch)
    {
        var (y, p) = (yaw * MathF.PI / 180, pitch * MathF.PI / 180);
        return new(-MathF.Sin(y) * MathF.Cos(p), MathF.Sin(p), MathF.Cos(y) * MathF.Cos(p));
    }
}
