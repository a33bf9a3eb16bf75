/*
 * Shakes its node with a tween and flashes white over its camera by raising, holding and lowering
 * the alpha of Overlay, each step starting the next.
 */
namespace Quarnel;

/// <summary>Shakes its camera and flashes its picture, for cut-scenes.</summary>
public sealed class CameraEffect : Component
{
    public Vector3 amount = Vector3.UnitY;
    public float duration = 1;
    public float flashMaxIntensity = 0.5f;
    public float flashFadeinTime = 0.1f, flashLastingTime = 0.2f, flashFadeoutTime = 0.1f;

    Camera? m_overlay;

    public void Shake() => Tween.Shake(Node, amount, duration);

    public void Flash(float intensity, float fadein, float lasting, float fadeout)
    {
        // Kept in the fields because the later steps read them from there; a plain Flash()
        // afterwards uses them again.
        flashMaxIntensity = intensity;
        flashFadeinTime = fadein;
        flashLastingTime = lasting;
        flashFadeoutTime = fadeout;
        Flash();
    }

    public void Flash()
    {
        m_overlay ??= Node.Get<Camera>();
        if (m_overlay != null) FlashFadein();
    }

    void FlashFadein() => Tween.Value(Node, 0, flashMaxIntensity, flashFadeinTime, OnUpdateFlash).Then(OnFlashFadeinCompleted);

    void OnFlashFadeinCompleted() => Call(nameof(FlashFadeout), flashLastingTime);

    void FlashFadeout() => Tween.Value(Node, flashMaxIntensity, 0, flashFadeoutTime, OnUpdateFlash);

    /// <summary>
    /// Only the flash tweens call this, and Flash starts them only when it has found a camera.
    /// </summary>
    void OnUpdateFlash(float value) => m_overlay!.Overlay = new(1, 1, 1, value);
}
