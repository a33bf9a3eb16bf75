/*
 * Films one hero, with a stall behind, into PreviewTexture. CreateHero switches the camera on and
 * has LoneModel load the model, which comes back through Place and is hung under hud.
 * SwitchEventBuilding picks the stall by the event's state, and UnloadCharacter takes the hero
 * away again.
 */
namespace Quarnel;

/// <summary>Shows an event's hero before its stall, into a texture.</summary>
public sealed class HeroAloneParallelViewer : ModelViewer
{
    const string TEMPLATE = "HeroAloneParallelViewer";
    const int BUILDING_STANDS = 0, BUILDING_IN_PREPARATION = 2;

    public int textureWidth = 256, textureHeight = 256;
    public Node? hud;
    public float cameraFieldOfView = 30;
    public Node? eventBuilding, eventBuildingPreparation;

    readonly LoneModel m_hero;
    readonly Vector3 m_scale = new(1.5f);

    /// <summary>
    /// Made in the constructor because a field initializer may not refer to this or to Place.
    /// </summary>
    public HeroAloneParallelViewer() => m_hero = new(this, Place);

    public static HeroAloneParallelViewer? Instance => SoleViewer<HeroAloneParallelViewer>.Get(TEMPLATE, default);

    public RenderTexture? PreviewTexture { get; private set; }

    public void InitCameraSetting()
    {
        stageCamera.Target = PreviewTexture;
        stageCamera.FieldOfView = cameraFieldOfView;
    }

    /// <summary>May replace <see cref="PreviewTexture"/>: read that afterwards.</summary>
    public void SetPixelSize(int width, int height)
    {
        // An unchanged size keeps the texture. Before the first one exists the comparison with
        // null is false, so the call from OnCreated goes on to make it.
        if (width < 1 || height < 1 || PreviewTexture?.Width == width && PreviewTexture.Height == height) return;
        Node.DestroyNow(PreviewTexture);
        PreviewTexture = ViewerKit.NewTexture(TEMPLATE, width, height);
        // The camera's former target has just been destroyed, so it must be pointed at the new
        // one.
        stageCamera.Target = PreviewTexture;
    }

    public void CreateHero(string name)
    {
        if (!m_hero.Takes(name)) return;
        stageCamera.Enabled = true;
        m_hero.Load(name);
        // An empty name still goes through Load, but has no character whose angle could be looked
        // up.
        if (name == "") return;
        // Otherwise the new hero's angle would come on top of the turn left from the one before.
        ResetRotation();
        Rotate(CharacterDef.GetInfo(name).viewerRotateAngle);
    }

    public void UnloadCharacter()
    {
        m_hero.Unload();
        m_model = null;
        // The camera stays on if a load is still under way after the unloading.
        stageCamera.Enabled = m_hero.IsLoading;
    }

    public void SwitchEventBuilding()
    {
        // Index 0 shows the finished stall and 2 the one in preparation; any other index hides
        // both.
        var index = SpecialEventMgr.Instance.CurrentBuildingIndex;
        SetBuildingActive(index == BUILDING_STANDS);
        SetEventBuildingPreparation(index == BUILDING_IN_PREPARATION);
    }

    public void SetBuildingActive(bool active) => eventBuilding.Show(active);

    public void SetEventBuildingPreparation(bool active) => eventBuildingPreparation.Show(active);

    protected override void OnCreated()
    {
        base.OnCreated();
        SetPixelSize(ViewerKit.Fitted(textureWidth), ViewerKit.Fitted(textureHeight));
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Node.Destroy(PreviewTexture);
    }

    /// <summary>
    /// Both stalls get the same rig, place and size and differ in their look, so one at most should
    /// be shown. They start hidden, and their model is fetched when they are first shown.
    /// </summary>
    static Node AddStall(Node set, string name, CharacterDef.LoadType look)
    {
        var stall = LoadedFigure.Add(set, name, "RIG_charm_stall", look);
        stall.LocalPosition = new(-1.3f, 0, -2.4f);
        stall.LocalScale = new(2.6f);
        return stall;
    }

    void Place(Node model)
    {
        m_model = model;
        model.SetParent(hud ?? Node, keepWorld: false);
        model.LocalPosition = default;
        model.LocalRotation = Quaternion.Identity;
        // The scale goes on hud and not on the model, so without a hud the hero keeps his own
        // size.
        hud?.LocalScale = m_scale;
    }

    [Template(TEMPLATE)]
    static void Build(Node set)
    {
        set.Layer = Layers.Find("EventStage");
        var viewer = set.Add<HeroAloneParallelViewer>();
        viewer.textureWidth = 768;
        viewer.textureHeight = 768;
        viewer.stageTrans = ViewerKit.AddSpot(set, "Stage", new(.7f, 0, 0));
        viewer.hud = ViewerKit.AddSpot(viewer.stageTrans, "Hero");
        viewer.stageCamera = ViewerKit.AddCamera(set, new(0, 2.8f, 8.4f), 1.8f, 30);
        // Off until CreateHero has something to film.
        viewer.stageCamera.Enabled = false;
        viewer.eventBuilding = AddStall(set, "EventBuilding", CharacterDef.LoadType.Viewer);
        viewer.eventBuildingPreparation = AddStall(set, "EventBuildingPreparation", CharacterDef.LoadType.Statue);
    }
}
