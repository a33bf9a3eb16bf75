/*
 * Counts the enabled components and, while there is at least one and the settings allow it, lets
 * the main camera draw blurred into a small texture that a panel shows. Enabling, disabling and
 * the quality switch all lead to CheckForVisibility, which turns the blur on or off. DisableCamera
 * then rests the camera and hides the people once the picture is drawn. All state is shared
 * through World.State, and Init or Fini must run first to find the panel, since without it
 * CheckForVisibility does nothing.
 */
namespace Quarnel;

/// <summary>
/// Blurs the scene behind dialogs. As long as anything with this component shows, one blurred picture lies over the scene, whose camera rests.
/// </summary>
public sealed class UIScreenBlur : Component
{
    const float RENDER_TEXTURE_SCALE = 0.5f, SOFTNESS = 0.6f;

    sealed class Shared
    {
        public bool s_init, s_qualityEnabled = true, s_featureEnabled = true, s_visible;
        public int s_refCount;
        public Camera? s_currentCamera;
        public UIPanelScreenBlur? s_blurPanel;
        public RenderTexture? s_renderTexture;
    }

    static Shared S => World.State<Shared>();

    /// <summary>The quality settings allow it.</summary>
    public static new bool Enabled
    {
        get => S.s_qualityEnabled;
        set
        {
            if (S.s_qualityEnabled == value) return;
            S.s_qualityEnabled = value;
            CheckForVisibility();
        }
    }

    public static void Init(Node obj)
    {
        // The panel is looked up before the component is added, because enabling the component
        // checks the visibility and needs the panel for it.
        CheckForInit();
        obj.GetOrAdd<UIScreenBlur>();
    }

    public static void Fini(Node obj)
    {
        CheckForInit();
        if (obj.Get<UIScreenBlur>() is { } blur) Node.DestroyNow(blur);
    }

    /// <summary>The picture is drawn: the scene need not be, nor its people move.</summary>
    public static void DisableCamera()
    {
        if (!S.s_visible) return;           // closed again within the frame
        SetPeople(false);
        if (S.s_currentCamera.OrNone() is not { } camera) return;
        camera.Target = null;
        camera.Enabled = false;
    }

    public static void SetupCamera(Camera? camera, bool blurOn)
    {
        if (camera == null) return;
        camera.Blur = blurOn ? SOFTNESS : 0;
        camera.Target = blurOn ? S.s_renderTexture : null;
        camera.Enabled = true;
    }

    protected override void OnEnabled() => Count(1);

    protected override void OnDisabled() => Count(-1);

    static void Count(int change)
    {
        // With two blurring dialogs open the count is 2; closing one leaves 1, so the blur stays
        // until the second closes.
        S.s_refCount += change;
        CheckForVisibility();
    }

    static void CheckForInit()
    {
        var s = S;
        if (s.s_init) return;
        s.s_init = true;
        s.s_featureEnabled = GameCore.Configuration.GetBool("ScreenBlurEnabled", true);
        // s_init is set by now, so a panel or texture that is missing here is not looked for again
        // and the blur stays off.
        if (GameUI.Common?.screenBlur.OrNone() is not { texture: not null } panel) return;
        s.s_blurPanel = panel;
        FitTexture(panel);
    }

    /// <summary>The window may have another shape than at the last blur.</summary>
    static void FitTexture(UIPanelScreenBlur panel)
    {
        // Half the window on each side: 1920 by 1080 gives 960 by 540. If the size is unchanged,
        // the old texture is kept.
        var (s, width, height) = (S, (int)MathF.Round(Screen.Width * RENDER_TEXTURE_SCALE), (int)MathF.Round(Screen.Height * RENDER_TEXTURE_SCALE));
        if (s.s_renderTexture is { } old && (old.Width, old.Height) == (width, height)) return;
        Node.Destroy(s.s_renderTexture);
        panel.texture!.MainTexture = s.s_renderTexture = new(width, height) { Name = "ScreenBlur" };
    }

    static void CheckForVisibility()
    {
        var s = S;
        if (!s.s_featureEnabled || s.s_blurPanel.OrNone() is not { } panel) return;
        var isWanted = s.s_refCount >= 1 && s.s_qualityEnabled;
        // Nothing is left to do if the blur is as wanted and the camera used last is still the
        // main one. A new main camera goes on, so that the old one is released and the new one set
        // up.
        if (isWanted == s.s_visible && (s.s_currentCamera == null || Camera.Main is not { } seen || seen == s.s_currentCamera)) return;
        if (!isWanted) SetPeople(true);
        // Gives the last camera its normal picture back and turns it on again, which also undoes
        // DisableCamera.
        SetupCamera(s.s_currentCamera, blurOn: false);
        s.s_currentCamera = null;
        if (Camera.Main is not { } main) return;
        // Must come before SetupCamera, which hands over the texture of that moment; the other way
        // round, the camera could keep one that FitTexture has just destroyed.
        if (isWanted) FitTexture(panel);
        SetupCamera(main, isWanted);
        panel.Node.Active = isWanted;
        if (CombatHudRoot.go is { } texts) texts.Active = !isWanted;
        if (isWanted) panel.ScheduleDetachCamera();
        (s.s_currentCamera, s.s_visible) = (main, isWanted);
    }

    static void SetPeople(bool active)
    {
        if (CityTroopVisual.Instance.OrNone() is { } people) people.Node.Active = active;
    }
}
