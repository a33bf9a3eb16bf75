using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Light, sky and haze of a place: they lie over the World from when its node becomes active until another one does.</summary>
public sealed class Daylight : Component
{
    public Vector3 keyFrom, key, rimFrom, rim, zenith, horizon, ground, skyTop, skyLow;
    public Vector2 skyBand = new(0, .55f);
    public float fogNear, fogFar;
    public float lamplight;

    protected internal override void OnEnabled() => LieOver(Lighting.Current);

    /// <summary>For a camera that brings its own light.</summary>
    public void LieOver(Lighting light)
    {
        (light.KeyFrom, light.Key, light.RimFrom, light.Rim) = (keyFrom, key, rimFrom, rim);
        (light.Zenith, light.Horizon, light.Ground) = (zenith, horizon, ground);
        (light.SkyTop, light.SkyLow, light.FogNear, light.FogFar) = (skyTop, skyLow, fogNear, fogFar);
        (light.AmbientColour, light.AmbientIntensity, light.FogMode, light.FogColour) = (new(.5f), 1, FogMode.Linear, null);
        (light.SkyBand, light.Lamplight) = (skyBand, lamplight);
    }
}
