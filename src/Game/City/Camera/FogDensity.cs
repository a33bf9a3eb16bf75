/*
 * Replaces the fog of the current lighting while one camera renders. OnBeforeRender saves the four
 * fog values and writes its own; OnAfterRender puts the saved ones back. They must run as a pair,
 * since the next OnBeforeRender overwrites what was saved.
 */
namespace Quarnel;

/// <summary>Gives one camera a fog of its own.</summary>
public sealed class FogDensity : Component
{
    public enum FogModes { Exponential, ExponentialSquared, Linear }

    public bool fog;
    public Vector4 fogColor;
    public float fogDensity;
    public FogModes fogMode;

    bool m_previousFog;
    Vector3? m_previousFogColor;
    float m_previousFogDensity;
    FogMode m_previousFogMode;

    public void Set(bool fog, Vector4 fogColor, float fogDensity, FogModes fogMode)
    {
        this.fog = fog;
        this.fogColor = fogColor;
        this.fogDensity = fogDensity;
        this.fogMode = fogMode;
    }

    void OnBeforeRender()
    {
        var light = Lighting.Current;
        m_previousFog = light.Fog;
        m_previousFogColor = light.FogColour;
        m_previousFogDensity = light.FogDensity;
        m_previousFogMode = light.FogMode;
        // Leaves only after saving, because OnAfterRender restores in either case and would
        // otherwise write old values. Without its own fog, the lighting's stays in force.
        if (!fog) return;
        light.Fog = true;
        // The fourth component of the colour is dropped.
        light.FogColour = fogColor.AsVector3();
        light.FogDensity = fogDensity;
        light.FogMode = fogMode switch
        {
            FogModes.Exponential => FogMode.Exponential,
            FogModes.ExponentialSquared => FogMode.ExponentialSquared,
            FogModes.Linear => FogMode.Linear,
            _ => light.FogMode,
        };
    }

    void OnAfterRender()
    {
        var light = Lighting.Current;
        light.Fog = m_previousFog;
        light.FogColour = m_previousFogColor;
        light.FogDensity = m_previousFogDensity;
        light.FogMode = m_previousFogMode;
    }
}
