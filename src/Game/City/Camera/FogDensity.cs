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

    public void Set(bool fog, Vector4 fogColor, float fogDensity, FogModes fogMode) =>
        (this.fog, this.fogColor, this.fogDensity, this.fogMode) = (fog, fogColor, fogDensity, fogMode);

    void OnBeforeRender()
    {
        var light = Lighting.Current;
        (m_previousFog, m_previousFogColor, m_previousFogDensity, m_previousFogMode) = (light.Fog, light.FogColour, light.FogDensity, light.FogMode);
        if (!fog) return;
        (light.Fog, light.FogColour, light.FogDensity) = (true, fogColor.AsVector3(), fogDensity);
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
        (light.Fog, light.FogColour, light.FogDensity, light.FogMode) = (m_previousFog, m_previousFogColor, m_previousFogDensity, m_previousFogMode);
    }
}
