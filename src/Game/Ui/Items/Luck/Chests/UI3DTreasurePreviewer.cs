/*
 * Shows a treasure chest from a shared stage inside a flat picture. Enabling the component borrows
 * the stage, sets the chest closed and ties the stage to icon3D; OpenTreasure then plays the
 * opening with a sparkle above it; disabling hides the stage and lets it go. Set icon3D, by Init
 * or directly, before the component is enabled.
 */
namespace Quarnel;

/// <summary>A treasure chest in a picture, closed each time that it is shown.</summary>
public sealed class UI3DTreasurePreviewer : Component
{
    const float SPARKLE_SECONDS = 2;

    public Picture? icon3D;
    public ViewerConfiguration viewerConfig = new();
    TreasurePreviewerStage? m_stage;

    public static float PixelSizeMultiplier => UI3DCharacter.PixelSizeMultiplier;

    public void Init(Picture? picture) => icon3D = picture;

    public void OpenTreasure()
    {
        // m_stage is null while the component is disabled, so an opening asked for then does
        // nothing.
        if (m_stage == null) return;
        m_stage.OpenAnim();
        var sparkle = FXMgr.PlayFX("fx_chest_treasure", m_stage.Node.Position + new Vector3(0, 0.27f, 0), Quaternion.Identity);
        sparkle?.Node.SetLayer(m_stage.Node.Layer);
        sparkle?.KillSelf(SPARKLE_SECONDS);
    }

    public void CrossfadeTo3D() => StagePictures.FadeIn(this, icon3D);

    protected override void OnEnabled()
    {
        m_stage = m_stage.OrNone() ?? TreasurePreviewerStage.Instance;
        if (m_stage is null) return;
        Call(nameof(CrossfadeTo3D));
        m_stage.PresentClosed(viewerConfig);
        StagePictures.Attach(m_stage, icon3D, PixelSizeMultiplier);
        StagePictures.ShowAtOnce(this, icon3D, true);
    }

    protected override void OnDisabled()
    {
        if (GameCore.IsQuiting) return;
        icon3D?.MainTexture = null;
        m_stage.OrNone().Show(false);
        m_stage = null;
        Tween.Stop(Node, StagePictures.CROSSFADE_TWEENER_NAME);
    }
}
