/*
 * Puts the texture of the shared HeroAloneParallelViewer on a picture and shows a hero there
 * together with the event's building. Init comes first, for picture and camera, then Setup;
 * disabling the widget undoes what Setup brought in.
 */
namespace Quarnel;

/// <summary>Shows an event's hero before its stall.</summary>
public sealed class UI3DHeroAloneParallel : Component
{
    public Picture? uiTexture;

    public void Init(Picture? texture, float fieldOfView)
    {
        uiTexture = texture;
        AttachWindow();
        // The camera is set even if AttachWindow found no picture; only a missing viewer ends this
        // early.
        if (HeroAloneParallelViewer.Instance is not { } viewer) return;
        viewer.cameraFieldOfView = fieldOfView;
        viewer.InitCameraSetting();
    }

    public bool AttachWindow()
    {
        if (uiTexture == null || HeroAloneParallelViewer.Instance is not { } viewer) return false;
        var (width, height) = StagePictures.PixelsOf(uiTexture, DeviceProbe.RenderTextureSizeFactor);
        viewer.SetPixelSize(width, height);
        uiTexture.MainTexture = viewer.PreviewTexture;
        return true;
    }

    public void Setup(string hero)
    {
        HeroAloneParallelViewer.Instance?.CreateHero(hero);
        HeroAloneParallelViewer.Instance?.SwitchEventBuilding();
    }

    protected override void OnDisabled()
    {
        // On quitting the viewer is left alone, as it may already be gone.
        if (GameCore.IsQuiting || HeroAloneParallelViewer.Instance is not { } viewer) return;
        viewer.UnloadCharacter();
        viewer.SetBuildingActive(false);
        viewer.SetEventBuildingPreparation(false);
    }
}
