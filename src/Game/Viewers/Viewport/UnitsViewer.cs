/*
 * Shows a unit or a spell with a repeating effect and a ring for its range. SetHero stores its
 * arguments in fields first, because the ring, the layout and the load callback read them from
 * there. The effect starts when the model arrives, or at once if none is on its way. StartObjFX
 * records the running effect in m_objFX, and OnFrame uses that name to start it again after it
 * ends.
 */
namespace Quarnel;

/// <summary>Shows a unit on a plate, with an effect that plays again and again and a ring for its reach. A spell is seen from further off.</summary>
public sealed class UnitsViewer : SummoningViewer
{
    public const string RANGE_RING = "UnitsViewerRange";

    const string TEMPLATE = "UnitsViewer";

    public Node fxRoot = null!, rangeRoot = null!, ground = null!;
    public Camera? fxCamera;
    public Vector3 heroviewScale, abilityWindowScale;
    public Vector3 heroviewPos, abilitywindowPos;

    PlayedFX m_objTrans;
    string? m_perUseFX, m_objFX, m_rangeFX, m_sound;
    Vector3 m_scale;
    float m_distance = 1, m_fov = 1, m_ownFov;
    Vector4 m_rangeColor = Vector4.One;
    UnitType m_type;

    public static UnitsViewer? Instance => InstanceOf<UnitsViewer>(TEMPLATE);
    public static bool InstanceValid => SoleViewer<UnitsViewer>.Current is not null;

    protected override int EffectLayer => ground.Layer;

    bool IsSpell => m_type == UnitType.UNIT_SPELL;

    /// <param name="name">Empty for an effect without a model.</param>
    /// <param name="scale">Zero leaves the model's own.</param>
    /// <param name="distance">How far it reaches: the scale of effect and ring.</param>
    public void SetHero(string name, CharacterDef.LoadType loadType, bool canExplode, out bool alreadyLoaded, string? objFX, Vector3 scale,
        float distance, string? sound, UnitType type, float fov, string? rangeobj, Vector4 rangeColor)
    {
        m_scale = scale;
        m_perUseFX = objFX;
        m_distance = distance;
        m_sound = sound;
        m_type = type;
        m_fov = fov;
        m_rangeFX = rangeobj;
        m_rangeColor = rangeColor;
        // The old ring has to go first, as CreateRangeFXObj adds to rangeRoot without clearing it.
        DestroyRangeFXObj();
        CreateRangeFXObj();
        LayOut();

        alreadyLoaded = false;
        if (Admit(loadType))
        {
            LoadSummonedHero(m_summonedModelLoader, name, canExplode);
            alreadyLoaded = Shows(name, loadType);
            if (!alreadyLoaded && Load(name, loadType)) return;
        }
        // Reached when the load type isn't admitted, when the model already stands there, or when
        // no load began, as with an empty name. Otherwise OnHeroLoadComplete starts the effect.
        StartObjFX(objFX);
    }

    public override void TriggerVictory()
    {
        base.TriggerVictory();
        CancelCalls(nameof(StopAnimator));
        Call(nameof(StopAnimator));
    }

    public void StopAnimator() => ViewerKit.SetTrigger(Model, ViewerKit.IDLE_TRIGGER);

    public void SetFXCameraDepth(int depth) => fxCamera?.Depth = depth;

    public void StartObjFX(string? fxName)
    {
        // OnFrame comes here with the running effect's name, so a playing one is left alone and
        // one that has ended starts anew, with its sound.
        if (fxName == m_objFX && m_objTrans.IsPlaying) return;
        StopObjFX();
        if (string.IsNullOrEmpty(fxName) || FXMgr.PlayFX(fxName, fxRoot, default, default) is not { } effect) return;
        // A spell changes the camera's view instead of the effect's size. For a unit the distance
        // multiplies the effect's own scale: 2 at a distance of 1.5 becomes 3.
        if (IsSpell) fxCamera?.FieldOfView = m_fov;
        else effect.Node.LocalScale *= m_distance;
        m_objTrans = ViewerKit.Adopt(effect, IsSpell ? fxRoot.Layer : Node.Layer);
        // An effect that isn't playing by now leaves the name null, so OnFrame doesn't try it
        // again.
        if (m_objTrans.IsPlaying) m_objFX = fxName;
        if (!string.IsNullOrEmpty(m_sound)) GameCore.Instance?.UICombatSound?.Play(m_sound, loop: false);
    }

    public void StopObjFX()
    {
        m_objTrans.Stop();
        m_objTrans = default;
        m_objFX = null;
    }

    public void StopSound()
    {
        if (!string.IsNullOrEmpty(m_sound)) GameCore.Instance?.UICombatSound?.Stop();
    }

    public void CreateRangeFXObj()
    {
        if (string.IsNullOrEmpty(m_rangeFX) || BuiltIn.Load<Node>(m_rangeFX) is not { } template) return;
        var marker = template.Copy(rangeRoot);
        marker.SetLayer(rangeRoot.Layer);
        marker.LocalScale = new(m_distance);
        foreach (var part in marker.GetAllDown<MeshRenderer>(inactiveToo: true)) part.OwnMaterial?.Set(Property.TINT, m_rangeColor);
    }

    public void DestroyRangeFXObj() => QUtility.ClearChildren(rangeRoot);

    protected override void OnCreated()
    {
        base.OnCreated();
        // Kept before a spell's effect can overwrite it: Build makes fxCamera the stage camera
        // itself, and LayOut needs this value to bring back the view for a unit.
        m_ownFov = stageCamera.FieldOfView;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // The name goes in as an argument, so StopObjFX can null the field before the effect
        // starts again.
        if (m_objFX is not null) StartObjFX(m_objFX);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // On quitting, the ring and effect are left as they are. Otherwise the effect's name goes
        // too, so OnFrame doesn't bring it back when the viewer is enabled again.
        if (GameCore.IsQuiting) return;
        DestroyRangeFXObj();
        StopObjFX();
    }

    protected override void SwapModel(Node living) => OnHeroLoadComplete(living);

    void LayOut()
    {
        var place = IsSpell ? abilitywindowPos : heroviewPos;
        ground.Layer = IsSpell ? fxRoot.Layer : stageTrans.Layer;
        ground.LocalScale = IsSpell ? abilityWindowScale : heroviewScale;
        stageTrans.LocalPosition = place;
        fxRoot.LocalPosition = place;
        rangeRoot.LocalPosition = place;
        // A spell's field of view is set in StartObjFX, once its effect exists.
        if (!IsSpell) stageCamera.FieldOfView = m_ownFov;
    }

    /// <summary>True when a model is on its way, which starts the effect when it comes.</summary>
    bool Load(string name, CharacterDef.LoadType loadType)
    {
        ClearForNextHero();
        ResetRotation();
        StopObjFX();
        // An empty name starts no load that could replace the former model, so the loader gives it
        // up here. The false returned then lets SetHero start the effect at once.
        if (name == "") m_modelLoader.ReleaseModel();
        return name != "" && m_modelLoader.LoadModel(name, loadType, OnHeroLoadComplete);
    }

    void OnHeroLoadComplete(Node model)
    {
        m_model = model;
        AttachToStage(model);
        if (m_scale != default) model.LocalScale = m_scale;
        StartObjFX(m_perUseFX);
    }

    [Template(TEMPLATE)]
    static void Build(Node set)
    {
        var viewer = Furnish<UnitsViewer>(set, new(300, -1100, 0));
        viewer.stageCamera.Node.LocalPosition = new(0, 4.4f, 9);
        viewer.stageCamera.Node.LocalAngles = new(22, 180, 0);
        viewer.fxCamera = viewer.stageCamera;
        viewer.fxRoot = ViewerKit.AddSpot(set, "Effect");
        viewer.rangeRoot = ViewerKit.AddSpot(set, "Range");
        viewer.ground = StageFloor.Add(set, 1);
        viewer.heroviewScale = new(1.7f);
        viewer.abilityWindowScale = new(3);
    }

    [Template(RANGE_RING)]
    static void BuildRange(Node node) => StageFloor.Draw(node, [(.85f, new(1, 1, 1, 0)), (.98f, Vector4.One), (1, new(1, 1, 1, 0))], height: .02f);
}
