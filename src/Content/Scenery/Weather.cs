using System.Numerics;
using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>Light, sky and haze. A place by day and at dusk differs in nothing else.</summary>
/// <param name="FogNear">Where the haze begins, in the colour of the low sky, and where it is thickest: in units of the bench.</param>
public sealed record Weather(string SkyTop, string SkyLow, float FogNear, float FogFar)
{
    /// <summary>Late afternoon, as everywhere in the game.</summary>
    public static readonly Weather Day = new("#6FA3CF", "#C9D2C8", 30, 120);

    public Vector3 KeyFrom { get; init; } = Lighting.Direction(52, 38);
    public Vector3 Key { get; init; } = new Vector3(1, .78f, .50f) * 3.5f;
    public Vector3 RimFrom { get; init; } = Lighting.Direction(-150, 30);
    public Vector3 Rim { get; init; } = new Vector3(.55f, .75f, 1) * 2;
    public Vector3 Zenith { get; init; } = new Vector3(.30f, .44f, .86f) * .62f;
    public Vector3 Horizon { get; init; } = new Vector3(.56f, .47f, .62f) * .52f;
    public Vector3 Ground { get; init; } = new Vector3(.34f, .24f, .20f) * .45f;

    /// <summary>Where the low sky turns into the top: sines of the heights.</summary>
    public Vector2 SkyBand { get; init; } = new(0, .55f);

    /// <summary>0 by day, 1 when the lamps are lit.</summary>
    public float Lamplight { get; init; }
}
