/*
 * Borrows a stage from HeroIconPortraitViewer while the widget is enabled and has a model, and
 * shows its texture in icon3D in place of the flat icon2D. SetModel and OnEnabled both lead to
 * SetupStage, which shows the living picture at once if the model is loaded; otherwise
 * HandleOnStageLoaded fades it in later. OnDisabled gives the stage back. Subclasses override
 * these steps to change the framing, and must call the base versions.
 */
namespace Quarnel;

/// <summary>Turns a flat portrait into a living one, on a stage that it borrows while it is shown.</summary>
public class UI3DIcon : Component
{
    public const float INVALID_ICON_2D_TARGET_ALPHA = -1;

    const string USE_3D_ICON_PREF_KEY = "Use3DIcon", DEFAULT_ICON_MASK_TEXTURE = "portrait_icon_frame_mask";
    const float CROSSFADE_TIME = 0.05f;

    sealed class Shared
    {
        public bool? s_use3DIcon;
        public float? s_pixelSizeMultiplier;
    }

    static Shared S => World.State<Shared>();

    public Picture? icon2D, icon3D;
    public bool autoChangeTo3D = true;
    public bool IsTroop;

    protected HeroIconPortraitViewerStage? m_stage;

    string? m_model, m_awakeningType;
    bool m_playAnimation = true;
    /// <summary>
    /// The cap for the flat portrait's alpha; INVALID_ICON_2D_TARGET_ALPHA means no cap.
    /// </summary>
    float m_icon2DTargetAlpha = INVALID_ICON_2D_TARGET_ALPHA;
    /// <summary>
    /// The masked copy made by this widget, which owns it and destroys it.
    /// </summary>
    Material? m_matIcon3D;

    public static bool Use3DIcon
    {
        // Read from the settings once, then kept in the shared state. Text that is not a boolean
        // counts as off.
        get => S.s_use3DIcon ??= bool.TryParse(Settings.Text(USE_3D_ICON_PREF_KEY, "true"), out var isOn) && isOn;
        set
        {
            if (value == Use3DIcon) return;
            S.s_use3DIcon = value;
            Settings.Set(USE_3D_ICON_PREF_KEY, value.ToString());
        }
    }

    public static float PixelSizeMultiplier => S.s_pixelSizeMultiplier ??= GameCore.Configuration.GetFloat("IconPortraitQualityFactor", 1.5f);

    public void Init(Picture? icon2D, Picture? icon3D, bool autoChangeTo3D)
    {
        this.icon2D = icon2D;
        this.icon3D = icon3D;
        this.autoChangeTo3D = autoChangeTo3D;
    }

    /// <summary>
    /// On an inactive node the values only wait for OnEnabled. On an active one the set-up runs
    /// again at once, on the stage already held if there is one.
    /// </summary>
    public void SetModel(string? model, string? awakeningType, bool playAnimation)
    {
        m_model = model;
        m_awakeningType = awakeningType;
        m_playAnimation = playAnimation;
        if (Node.ActiveInScene) OnEnabled();
    }

    public void CrossfadeTo3D()
    {
        m_icon2DTargetAlpha = INVALID_ICON_2D_TARGET_ALPHA;
        Crossfade(0, 1, OnCompleteCrossfadeTo3D);
    }

    /// <param name="targetAlpha">The flat portrait gets no stronger than this.</param>
    public void CrossfadeTo2D(float targetAlpha = INVALID_ICON_2D_TARGET_ALPHA)
    {
        m_icon2DTargetAlpha = targetAlpha;
        Crossfade(1, 0, OnCompleteCrossfadeTo2D);
    }

    public void SetTo2D(float targetAlpha = INVALID_ICON_2D_TARGET_ALPHA)
    {
        // The running fade is stopped before the alphas are set, or its next step would overwrite
        // them.
        m_icon2DTargetAlpha = targetAlpha;
        StopCrossfade();
        StagePictures.SetShown(this, icon2D, true);
        OnUpdateCrossfade(0);
        OnCompleteCrossfadeTo2D();
    }

    protected override void OnEnabled()
    {
        if (!string.IsNullOrEmpty(m_model)) SetupStage();
    }

    protected override void OnDisabled()
    {
        if (!GameCore.IsQuiting) ReleaseStage();
    }

    protected override void OnDestroyed() => Node.Destroy(m_matIcon3D);

    protected virtual void SetupStage()
    {
        m_stage = m_stage.OrNone() ?? HeroIconPortraitViewer.Instance?.OccupyStage(m_model);
        if (m_stage is null) return;
        // Assigned, not added, so repeated set-ups leave a single handler; and set before SetHero,
        // so that a load it starts finds the handler in place.
        m_stage.onLoaded = HandleOnStageLoaded;
        m_stage.SetHero(m_model!, m_awakeningType, out var alreadyLoaded, IsTroop);
        m_stage.PlayAnimation = m_playAnimation;
        var showing3D = alreadyLoaded && autoChangeTo3D;
        m_stage.Visible = showing3D;
        if (alreadyLoaded) ApplyIconPortraitDef();
        StagePictures.Attach(m_stage, icon3D, PixelSizeMultiplier);
        StopCrossfade();
        StagePictures.SetShown(this, icon3D, showing3D);
        StagePictures.SetShown(this, icon2D, !showing3D);
        OnUpdateCrossfade(showing3D ? 1 : 0);
    }

    protected virtual void ReleaseStage()
    {
        // The texture is taken off before the stage is freed, or this picture would show the next
        // borrower's model.
        icon3D.OrNone()?.MainTexture = null;
        if (m_stage != null) HeroIconPortraitViewer.Instance?.FreeStage(m_stage);
        m_stage = null;
        StopCrossfade();
    }

    protected virtual void HandleOnStageLoaded()
    {
        ApplyIconPortraitDef();
        if (autoChangeTo3D) CrossfadeTo3D();
    }

    /// <summary>Cuts the picture to its frame, if the host has given it a material for that.</summary>
    void ApplyIconPortraitDef()
    {
        if (m_stage.OrNone()?.Model is null || icon3D.OrNone()?.Material is not { } material) return;
        var maskName = CharacterDef.GetInfo(m_model!).iconMaskTexture is { Length: > 0 } own ? own : DEFAULT_ICON_MASK_TEXTURE;
        // With the right mask already in place no new copy is made, so repeated loads don't pile
        // up materials.
        if (material.Picture(Property.MASK)?.Name == maskName) return;
        // A copy is changed because other pictures may use the same material. The previous copy is
        // destroyed only after the picture has let go of it.
        var masked = new Material(material);
        masked.Set(Property.MASK, UIUtility.GetUITexture(maskName));
        icon3D!.Material = masked;
        Node.Destroy(m_matIcon3D);
        m_matIcon3D = masked;
    }

    void Crossfade(float from, float to, Action completeCallback)
    {
        // Starts from the alpha now on screen, so a fade broken off midway doesn't jump. From 0.4
        // to 1 it takes 0.6 * 0.05 = 0.03 seconds; with no distance left it completes at once.
        if (icon3D != null) from = icon3D.Alpha;
        m_stage.OrNone()?.Visible = true;
        StagePictures.SetShown(this, icon2D, true);
        StagePictures.SetShown(this, icon3D, true);
        StopCrossfade();
        var duration = MathF.Abs(from - to) * CROSSFADE_TIME;
        OnUpdateCrossfade(from);
        if (duration <= 0) completeCallback();
        else Tween.Value(Node, from, to, duration, OnUpdateCrossfade).Named(StagePictures.CROSSFADE_TWEENER_NAME)
            .Eased(to == 1 ? Ease.ExpoInOut : Ease.Linear).Then(completeCallback);
    }

    void StopCrossfade() => Tween.Stop(Node, StagePictures.CROSSFADE_TWEENER_NAME);

    void OnUpdateCrossfade(float val)
    {
        var cap = m_icon2DTargetAlpha == INVALID_ICON_2D_TARGET_ALPHA ? 1 : m_icon2DTargetAlpha;
        // With a cap of 0.5, val 0.2 gives min(0.8, 0.5) = 0.5 and val 0.7 gives 0.3, so the cap
        // matters only while the living picture is faint.
        icon2D.OrNone()?.Alpha = Math.Min(1 - val, cap);
        icon3D.OrNone()?.Alpha = val;
    }

    void OnCompleteCrossfadeTo3D() => StagePictures.SetShown(this, icon2D, false);

    void OnCompleteCrossfadeTo2D()
    {
        // The stage is hidden only at the end, as the living picture is still seen during the
        // fade.
        m_stage.OrNone()?.Visible = false;
        StagePictures.SetShown(this, icon3D, false);
    }
}
