/*
 * Stages a won unit, with optional companions at its sides, and adds a greeting, effects and a
 * shrinking rise to the loading that it inherits. SetHero starts or reuses a load; once the model
 * is ready, OnHeroReady sets the time of the greeting and OnFrame triggers it. ScaleHero keeps the
 * caller's callback until a tween ends in OnScaledSummon. Call SetHero before SetLeftHero and
 * SetRightHero, because a new main load clears the side models too. Disabling the node stops the
 * effects, puts the roots back and clears the stage.
 */
namespace Quarnel;

/// <summary>Presents what the player has just won, in a rectangle of the screen. Hosts switch its node on and off; off, it is empty.</summary>
public sealed class HeroSummonedViewer : StandaloneHeroViewerStage
{
    const string TEMPLATE = "HeroSummonedViewer";
    const float UP_OFFSET_OF_SCALE = 1.2f, SCALE_SECONDS = 1;

    static readonly Vector3 VIEWER_POSITION = new(400, 0, 0), STAGE_ORIGINAL_POSITION = new(400, 0.25f, 0);

    public float textureScreenHeightScale = 0.75f;
    public ViewerConfiguration defaultViewerConfig = new();
    public float defaultEmoteSummonedDelay = 1.4f;
    public Node? modelFxRoot;

    /// <summary>
    /// Clock time at which to greet; 0 while no greeting is due.
    /// </summary>
    float m_triggerEmoteSummonedTime;
    PlayedFX m_summonEffectCtrl, m_summonEffectCtrl2, m_summonEffectCtrl3, m_modelFxObj;
    Action? m_scaleEnd;
    Vector3 m_orgScale;
    /// <summary>
    /// Set from the first shrink until Clear; meanwhile m_orgScale holds the size to give back.
    /// </summary>
    bool m_scaleStack;
    Viewport? m_viewport;

    public static bool InstanceValid => SoleViewer<HeroSummonedViewer>.Current is not null;
    public static HeroSummonedViewer? Instance => SoleViewer<HeroSummonedViewer>.Get(TEMPLATE, VIEWER_POSITION, hidden: true);

    public void SetViewport(IModelViewerHost? viewerHost)
    {
        if (m_viewport != null) viewerHost?.SetupViewport(m_viewport, out _);
    }

    public void SetHero(string name, string? awakeningType, CharacterDef.LoadType loadType, out bool alreadyLoaded,
        bool isTroop = false, bool dye = false, Element element = Element.NULL)
    {
        ResetRotation();
        AutoRotation = false;
        // The inherited SetHero compares names only, so without this a model loaded for another
        // type would pass as already loaded.
        if (loadType != this.loadType) Clear();
        this.loadType = loadType;
        m_triggerEmoteSummonedTime = 0;
        SetHero(name, awakeningType, out alreadyLoaded, isTroop, dye, element);
    }

    public void SetLeftHero(string name, CharacterDef.LoadType loadType)
    {
        this.loadType = loadType;
        SetLeftHero(name);
    }

    public void SetRightHero(string name, CharacterDef.LoadType loadType)
    {
        this.loadType = loadType;
        SetRightHero(name);
    }

    public void PlayStageFx(string? effectName) => PlayFxAt(ref m_summonEffectCtrl, effectName);
    public void PlayStageFxSc(string? effectName) => PlayFxAt(ref m_summonEffectCtrl2, effectName);
    public void PlayStageFxTd(string? effectName) => PlayFxAt(ref m_summonEffectCtrl3, effectName);

    public void PlayModelFx(string? fxName)
    {
        m_modelFxObj = new(FXMgr.PlayFX(fxName, modelFxRoot, default, default));
        if (m_modelFxObj.Node is not { } effect || modelFxRoot == null) return;
        effect.SetLayer(modelFxRoot.Layer);
        effect.LocalScale = Vector3.One;
    }

    /// <summary>Shrinks the model while it rises. False while there is none.</summary>
    public bool ScaleHero(float scaleTo, Action? onEnd, bool isTroop)
    {
        if (Model is not { } model)
        {
            // Without a model a troop's callback is not called; its caller has only the false to
            // go by.
            if (!isTroop) onEnd?.Invoke();
            return false;
        }
        m_scaleEnd = onEnd;
        // A second call may find the model half shrunk: on the way from 1 to 0.2 it is at 0.6
        // after half a second, and that must not be taken for its original size.
        if (!m_scaleStack) m_orgScale = model.LocalScale;
        m_scaleStack = true;
        Shrink(model, scaleTo);
        return true;
    }

    public bool ScaleOtherHero(float scaleTo, Action? onEnd)
    {
        if (m_leftModel == null || m_rightModel == null)
        {
            onEnd?.Invoke();
            return false;
        }
        Shrink(m_leftModel, scaleTo);
        Shrink(m_rightModel, scaleTo);
        return true;
    }

    public void OnScaledSummon()
    {
        // Emptied before the call, so that a callback which starts another shrink can leave its
        // own here, and so that further tweens ending do not call it twice.
        var end = m_scaleEnd;
        m_scaleEnd = null;
        end?.Invoke();
    }

    /// <summary>
    /// Brings the main root to the leader's spot and sizes all three roots. The inherited code
    /// calls it when the left model arrives.
    /// </summary>
    public void ModifyTroopHeroScale()
    {
        if (root != null && root_pos != null)
        {
            root.Position = root_pos.Position;
            root.LocalScale = troopModelScale;
        }
        leftRoot.OrNone()?.LocalScale = troopModelScale;
        rightRoot.OrNone()?.LocalScale = troopModelScale;
    }

    public void ResetTroopHeroScale()
    {
        root.OrNone()?.LocalScale = Vector3.One;
        leftRoot.OrNone()?.LocalScale = Vector3.One;
        rightRoot.OrNone()?.LocalScale = Vector3.One;
    }

    public void ModifyHeroViewer(float scale) => PlaceRoot(scale, 0.6f);

    public void ResetHeroViewer() => PlaceRoot(1, 0.25f);

    public void TriggerEmoteSummoned() => ViewerKit.SetTrigger(Model, ViewerKit.EMOTE_TRIGGER);

    /// <summary>A model that went on shrinking in the cache would come back to its next stage too small.</summary>
    public override bool Clear()
    {
        foreach (var model in (ReadOnlySpan<Node?>)[m_model, m_leftModel, m_rightModel])
            if (model != null) Tween.Stop(model);
        // Must come before the base call, after which Model is null and its scale out of reach.
        if (m_scaleStack) Model?.LocalScale = m_orgScale;
        m_scaleStack = false;
        m_scaleEnd = null;
        return base.Clear();
    }

    protected override void OnCreated()
    {
        // The width follows from the old proportions, so it is worked out before textureHeight
        // changes. On a screen 1080 high, 512 by 1024 becomes 405 by 810.
        var height = (int)MathF.Round(Screen.Height * textureScreenHeightScale);
        textureWidth = height * textureWidth / textureHeight;
        textureHeight = height;
        base.OnCreated();
        // Follows the base call, so that no target set there remains. SetViewport does nothing
        // until the viewport is found here.
        camera.OrNone()?.Target = null;
        m_viewport = camera.OrNone()?.Node.Get<Viewport>();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // With a delay of 1.4, a model ready at 10 s greets in the first frame from 11.4 s on. The
        // time is zeroed so that it greets once.
        if (m_triggerEmoteSummonedTime <= 0 || Clock.Now < m_triggerEmoteSummonedTime) return;
        m_triggerEmoteSummonedTime = 0;
        TriggerEmoteSummoned();
    }

    protected override void OnDisabled()
    {
        if (GameCore.IsQuiting) return;
        // A world position, undoing the move to the leader's spot by ModifyTroopHeroScale;
        // ResetTroopHeroScale below restores only the sizes.
        root.OrNone()?.Position = STAGE_ORIGINAL_POSITION;
        m_triggerEmoteSummonedTime = 0;
        // A null name stops the effect and leaves its slot empty.
        PlayStageFx(null);
        PlayStageFxSc(null);
        PlayStageFxTd(null);
        m_modelFxObj.Stop();
        QUtility.ClearChildren(modelFxRoot);
        ResetTroopHeroScale();
        Clear();
    }

    protected override void OnHeroReady(bool alreadyLoaded)
    {
        base.OnHeroReady(alreadyLoaded);
        if (Model is null) return;
        ApplyViewerConfiguration(defaultViewerConfig);
        if (loadType == CharacterDef.LoadType.Statue) AutoRotation = true;
        if (loadType != CharacterDef.LoadType.Summoned) return;
        // A trigger still set on a reused animator would greet at once instead of after the delay.
        ViewerKit.ResetTrigger(Model, ViewerKit.EMOTE_TRIGGER);
        m_triggerEmoteSummonedTime = Clock.Now + defaultEmoteSummonedDelay;
    }

    void PlayFxAt(ref PlayedFX slot, string? effectName)
    {
        slot.Stop();
        slot = string.IsNullOrEmpty(effectName) ? default : ViewerKit.Adopt(FXMgr.PlayFX(effectName, Node.Position, Node.Rotation),
            Node.Layer, "Cannot find FXAnimCtrl on summon effect {0}.  Effect stopped.");
    }

    void Shrink(Node model, float scaleTo)
    {
        Tween.Stop(model);
        Tween.Scale(model, new(scaleTo), SCALE_SECONDS).Eased(Ease.Linear).Then(OnScaledSummon);
        // The models make for one point 1.2 above the viewer's node, so those at the sides also
        // close in on the middle.
        Tween.Move(model, Node.Position + Vector3.UnitY * UP_OFFSET_OF_SCALE, SCALE_SECONDS).Eased(Ease.Linear);
    }

    void PlaceRoot(float scale, float height)
    {
        if (root == null) return;
        root.LocalScale = new(scale);
        root.LocalPosition = new(0, height, 0);
    }

    [Template(TEMPLATE)]
    static void Build(Node set)
    {
        set.Layer = ViewerKit.StageLayer;
        var viewer = set.Add<HeroSummonedViewer>();
        viewer.loadType = CharacterDef.LoadType.Summoned;
        viewer.root = ViewerKit.AddSpot(set, "Root", new(0, .25f, 0));
        viewer.root_pos = ViewerKit.AddSpot(set, "TroopLeader", new(0, .25f, .5f));
        viewer.leftRoot = ViewerKit.AddSpot(set, "Left", new(1.25f, .25f, -.6f));
        viewer.rightRoot = ViewerKit.AddSpot(set, "Right", new(-1.25f, .25f, -.6f));
        viewer.modelFxRoot = ViewerKit.AddSpot(set, "ModelFx", new(0, .25f, 0));
        viewer.troopModelScale = new(1.05f);
        viewer.camera = ViewerKit.AddViewportCamera(set, new(0, 2.5f, 8.6f), 1.5f, 25);
    }
}
