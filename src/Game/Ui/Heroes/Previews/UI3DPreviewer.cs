/*
 * Borrows a stage from HeroPreviewerMgr and shows its texture in icon3D. SetModel only stores what
 * is wanted; WatchVisibility, run on enabling and on every frame, compares that with the stage
 * held and calls SetupStage or ReleaseStage. The picture stays switched off until the model has
 * loaded, either within SetupStage or later through HandleOnStageLoaded. Effects and rotation act
 * on the held stage and do nothing without one.
 */
namespace Quarnel;

/// <summary>Shows a unit large in a dialog or tip. It holds a stage only while its picture can be seen.</summary>
public sealed class UI3DPreviewer : Component
{
    /// <summary>Without one, the picture on its own node.</summary>
    public Picture? icon3D;
    public ViewerConfiguration viewerConfig = new();
    public float rotateFactor = 1;
    public bool isSelfRotate;
    public float selfRotateFactor = 100;
    public bool isOnPress;

    string? m_model, m_awakeningType;
    bool m_playAnimation = true;
    /// <summary>
    /// m_modelChanged stays set until a set-up succeeds, so a change made while the picture is
    /// hidden is not lost.
    /// </summary>
    bool m_modelChanged, m_isTroop, m_disableEmote, m_dye;
    UnitClass m_unitClass;
    UnitType m_unitType;
    Element m_element;
    HeroPreviewerStage? m_stage;
    PlayedFX m_animCtrl;

    public static float PixelSizeMultiplier => UI3DCharacter.PixelSizeMultiplier;

    public static void SetDyeColor(Node? go, Vector4 colour) => HeroViewerStage.SetDyeColor(go, colour);

    public void Init(Picture? icon3D)
    {
        this.icon3D = icon3D;
        isOnPress = false;
    }

    /// <summary>It shows from the next frame on.</summary>
    public void SetModel(string? model, string? awakeningType = "", bool playAnimation = true, bool isTroop = false, bool disableEmote = false,
        UnitClass unitClass = UnitClass.UC_NONE, UnitType unitType = UnitType.UNIT_NONE, bool dye = false, Element element = Element.NULL)
    {
        // Adds to an earlier change instead of replacing it: going from A to B and back to A
        // before the next frame still counts. The element matters only when dyed, and the other
        // options alone wait for the next set-up.
        m_modelChanged |= model != m_model || awakeningType != m_awakeningType || dye && element != m_element;
        m_model = model;
        m_awakeningType = awakeningType;
        m_playAnimation = playAnimation;
        m_isTroop = isTroop;
        m_disableEmote = disableEmote;
        m_unitClass = unitClass;
        m_unitType = unitType;
        m_dye = dye;
        m_element = element;
    }

    public void RotateModel(float angle) => m_stage.OrNone()?.Rotate(-rotateFactor * angle);

    /// <param name="duration">Below 0 it plays until it is stopped.</param>
    public void PlayEffect(string? effectName, float duration)
    {
        // Also cancels the timer of the effect before, which would otherwise cut this one short.
        StopEffect();
        if (!string.IsNullOrEmpty(effectName))
        {
            if (m_stage == null) return;
            m_animCtrl = ViewerKit.Adopt(FXMgr.PlayFX(effectName, m_stage.Node.Position, default), m_stage.Node.Layer);
        }
        if (duration >= 0) Call(nameof(StopEffect), duration);
    }

    public void StopEffect()
    {
        CancelCalls(nameof(StopEffect));
        m_animCtrl.End();
        m_animCtrl = default;
    }

    protected override void OnCreated()
    {
        icon3D ??= Node.Get<Picture>();
        // A widget that is not touchable gets no trigger, so isOnPress then stays as other code
        // sets it.
        if (Node.Get<Widget>() is not { Touchable: true }) return;
        var touch = Node.GetOrAdd<Trigger>();
        touch.OnPress.Add(() => isOnPress = true);
        touch.OnRelease.Add(() => isOnPress = false);
    }

    protected override void OnEnabled() => WatchVisibility();

    protected override void OnFrame()
    {
        WatchVisibility();
        // The factor is in units per second: 100 at a frame of 0.02 seconds turns by 2. A press
        // holds the model still.
        if (m_stage != null && isSelfRotate && !isOnPress) m_stage.Rotate(selfRotateFactor * Clock.Delta);
    }

    protected override void OnDisabled()
    {
        if (!GameCore.IsQuiting) ReleaseStage();
    }

    void WatchVisibility()
    {
        if (icon3D == null) return;
        var isHeld = m_stage != null;
        var isWaiting = isHeld && !icon3D.IsLive;       // the picture is switched off while the model loads
        // A held stage whose picture is off counts as wanted, or it would be given back in the
        // middle of loading. Once the picture is live, its visibility decides.
        var isWanted = !string.IsNullOrEmpty(m_model) && (isWaiting || icon3D.IsVisible);
        // Nothing to do if held and wanted agree, except when the model has changed and is wanted:
        // then the same stage is set up again.
        if (isHeld == isWanted && !(m_modelChanged && isWanted)) return;
        isOnPress = false;
        if (isWanted) SetupStage();
        else ReleaseStage();
    }

    void SetupStage()
    {
        m_stage = m_stage.OrNone() ?? HeroPreviewerMgr.Instance?.OccupyStage(m_model);
        // Without a free stage m_modelChanged stays set and nothing is held, so the next frame
        // tries again.
        if (m_stage is null) return;
        m_stage.loadType = CharacterDef.LoadType.Preview;
        m_stage.onLoaded = HandleOnStageLoaded;
        m_stage.disableEmote = m_disableEmote;
        m_stage.unitClass = m_unitClass;
        m_stage.unitType = m_unitType;
        m_stage.SetHero(m_model!, m_awakeningType, out var alreadyLoaded, m_isTroop, m_dye, m_element);
        m_stage.PlayAnimation = m_playAnimation;
        m_stage.SetViewerConfiguration(viewerConfig);
        // Stage and picture are switched together, so a model still loading is not seen half done.
        m_stage.Visible = alreadyLoaded;
        StagePictures.Attach(m_stage, icon3D, PixelSizeMultiplier);
        StagePictures.SetShown(this, icon3D, alreadyLoaded);
        m_modelChanged = false;
    }

    void HandleOnStageLoaded()
    {
        m_stage!.Visible = true;
        StagePictures.SetShown(this, icon3D, true);
    }

    void ReleaseStage()
    {
        m_animCtrl.Stop();      // the stage's next borrower would see it
        icon3D.OrNone()?.MainTexture = null;
        if (m_stage == null) return;
        // The stage goes back to the manager, so the field is cleared right after; the next set-up
        // has to borrow anew.
        HeroPreviewerMgr.Instance?.FreeStage(m_stage);
        m_stage = null;
        StagePictures.SetShown(this, icon3D, true);     // empty; switched off, it could never be found visible again
    }
}
