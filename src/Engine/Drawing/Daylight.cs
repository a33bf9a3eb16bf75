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
        light.KeyFrom = keyFrom;
        light.Key = key;
        light.RimFrom = rimFrom;
        light.Rim = rim;
        light.Zenith = zenith;
        light.Horizon = horizon;
        light.Ground = ground;
        light.SkyTop = skyTop;
        light.SkyLow = skyLow;
        light.FogNear = fogNear;
        light.FogFar = fogFar;
        light.AmbientColour = new(.5f);
        light.AmbientIntensity = 1;
        light.FogMode = FogMode.Linear;
        light.FogColour = null;
        light.SkyBand = skyBand;
        light.Lamplight = lamplight;
    }
}
