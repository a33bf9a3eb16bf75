namespace Quarnel;

/// <summary>Dims the picture of the camera that it sits on.</summary>
public sealed class ScreenOverlay : Component
{
    // Black laid over a picture multiplies it by what its alpha leaves.
    const float DARKEST = 0.4f;

    /// <summary>What lay over the picture before, such as a flash.</summary>
    Vector4 m_before;
    bool m_isShown;

    /// <summary>From 0 to 1.</summary>
    public float Intensity
    {
        get;
        set
        {
            field = value;
            Show(Enabled ? value : 0);
        }
    }

    protected override void OnEnabled() => Show(Intensity);

    protected override void OnDisabled() => Show(0);

    void Show(float intensity)
    {
        if (Node.Get<Camera>() is not { } camera) return;
        if (!m_isShown) m_before = camera.Overlay;
        m_isShown = intensity > 0;
        camera.Overlay = Over(m_before, intensity * DARKEST);
    }

    /// <summary>Black over a colour, as the one layer that a camera has.</summary>
    static Vector4 Over(Vector4 below, float black)
    {
        var alpha = 1 - (1 - below.W) * (1 - black);
        return alpha == 0 ? default : new(below.AsVector3() * (below.W * (1 - black) / alpha), alpha);
    }
}
