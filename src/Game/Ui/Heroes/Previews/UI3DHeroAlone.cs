/*
 * Puts the texture of the shared HeroAloneViewer on a picture: Init sizes and attaches it, Setup
 * then loads the hero, and disabling the widget unloads it.
 */
namespace Quarnel;

/// <summary>Shows a challenge's boss.</summary>
public sealed class UI3DHeroAlone : Component
{
    public Picture? uiTexture;

    public void Init(Picture? texture)
    {
        uiTexture = texture;
        AttachWindow();
    }

    /// <summary>
    /// Returns false, with nothing changed, while the picture or the viewer is missing.
    /// </summary>
    public bool AttachWindow()
    {
        if (uiTexture == null || HeroAloneViewer.Instance is not { } viewer) return false;
        var (width, height) = StagePictures.PixelsOf(uiTexture, DeviceProbe.RenderTextureSizeFactor);
        viewer.SetPixelSize(width, height);
        uiTexture.MainTexture = viewer.PreviewTexture;
        return true;
    }

    public void Setup(string hero) => HeroAloneViewer.Instance?.CreateHero(hero);

    protected override void OnDisabled()
    {
        if (!GameCore.IsQuiting) HeroAloneViewer.Instance?.UnloadCharacter();
    }
}
