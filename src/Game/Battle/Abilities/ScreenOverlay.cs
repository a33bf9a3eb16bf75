namespace Quarnel;

/// <summary>Dims the picture of the camera that it sits on.</summary>
public sealed class ScreenOverlay : Component
{
    // Black laid over a picture multiplies it by what its alpha leaves.
    const float DARKEST = 0.4f;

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
        if (Node.Get<Camera>() is { } camera) camera.Overlay = new(0, 0, 0, intensity * DARKEST);
    }
}
