/*
 * Builds and runs the scene of the war's heath. Open activates it, and OnEnabled then hides the
 * town, makes a camera, prepares the flag materials and, while there are no places, starts
 * BringLand. BringLand loads the land, takes over its light, builds the node template, marks the
 * slots and finally raises OnReady. OnFrame replaces the camera when the window changes shape.
 * Close clears what stood on the land and deactivates the node, upon which OnDisabled destroys the
 * camera and brings the town back; the land and its places are kept for the next opening.
 */
using System.Collections.Immutable;

namespace Quarnel;

/// <summary>
/// The Heath on which houses meet. It lies far below the town, is made when somebody first looks at a war,
/// and takes the place of the town's picture while it is open.
/// </summary>
public sealed class AllianceWarHeath : Component
{
    const string TEMPLATE = "AllianceWarHeath", LAND = "Heath", SLOT = "Slot";
    const float PITCH = 52, DISTANCE = 74, NARROW = 1.5f, USUAL = 1.9f, WIDEST = 100;

    static readonly ImmutableArray<string> MARKS = ["heath_hayrick", "heath_sheepfold", "heath_mill", "heath_watchtower", "heath_beacon"];

    /// <summary>For whoever shows a war before there is one.</summary>
    public const string MAP = "1";

    [Authored] AllianceWarConfig m_config = null!;
    [Authored] Node m_land = null!;
    Node m_camera = null!;
    Lighting? m_light;
    float m_shape;

    /// <summary>The land has come, and the places on it.</summary>
    public event Action? OnReady;

    /// <summary>In the order of their numbers; none until the land is there.</summary>
    public Node[] Places { get; private set; } = [];

    public Node NodeTemplate => m_config.AllianceWarNodePrefab!;

    /// <summary>Of the window.</summary>
    static float Shape => (float)Screen.Width / Screen.Height;

    static Vector3 PLACE => new(0, -4000, 0);

    /// <summary>
    /// About (0, 58.3, -39.6): 74 units back along a line of sight pitched 52 degrees down. The 6
    /// shifts the eye forward, so the middle of the view meets height 0 at z = 6.
    /// </summary>
    static Vector3 EYE => new(0, DISTANCE * MathF.Sin(float.DegreesToRadians(PITCH)), -DISTANCE * MathF.Cos(float.DegreesToRadians(PITCH)) + 6);

    public static AllianceWarHeath? Open()
    {
        var heath = SoleViewer<AllianceWarHeath>.Get(TEMPLATE, PLACE);
        heath?.Node.Active = true;
        return heath;
    }

    /// <summary>The land stays; what stood on it goes.</summary>
    public void Close()
    {
        // Each place is a child made by MarkPlaces, not the slot node itself, so clearing it
        // leaves the slot component and the land alone.
        foreach (var place in Places) QUtility.ClearChildren(place);
        QUtility.ClearChildren(m_config.nodeRoot);
        Node.Active = false;
    }

    protected override void OnEnabled()
    {
        ShowTown(false);
        AddCamera();
        DyeCrests();
        // Also true after a load that found no land, so the next opening tries again.
        if (Places.Length == 0) Run(BringLand());
    }

    protected override void OnFrame()
    {
        if (m_shape == Shape) return;
        // Switched off before Destroy, so that the old camera is already inactive when its
        // successor takes the main tag.
        m_camera.Active = false;
        Node.Destroy(m_camera);
        AddCamera();
    }

    protected override void OnDisabled()
    {
        Node.Destroy(m_camera);
        if (!GameCore.IsQuiting) ShowTown(true);
    }

    [Template(TEMPLATE)]
    static void Build(Node set)
    {
        var heath = set.Add<AllianceWarHeath>();
        var config = heath.m_config = set.Add<AllianceWarConfig>();
        // Stays inactive until BringLand has finished with light, template and slots, so a
        // half-made land is not shown.
        heath.m_land = new("Land", set) { Active = false };
        heath.m_land.LocalAngles = new(0, 180, 0);
        config.nodePosRoot = heath.m_land;
        config.nodeRoot = new("Nodes", set);
    }

    /// <summary>The town's fingers rest as well: a tap on the Heath must not open a door there.</summary>
    static void ShowTown(bool isShown)
    {
        if (!Live.Exists(GameCore.CityCamera)) return;
        GameCore.CityCamera.IsCameraEnabled = isShown;
        foreach (var recogniser in GameCore.CityCamera.MyCamera.Node.GetAll<Recogniser>()) recogniser.Enabled = isShown;
    }

    /// <summary>A new one for each shape that the window takes.</summary>
    void AddCamera()
    {
        // Remembered here for OnFrame, which makes a new camera as soon as the window's shape
        // differs from it.
        m_shape = Shape;
        m_camera = new("Camera", Node) { Active = false, Tag = Camera.MAIN_TAG, LocalPosition = EYE };
        var camera = m_camera.Add<Camera>();
        camera.Near = 5;
        camera.Far = 400;
        // Still null the first time, because the camera is made before the land is loaded;
        // TakeLight then hands the light to that camera. Later cameras get it here.
        camera.Light = m_light;
        m_camera.Add<DragRecogniser>();
        m_camera.Add<PinchRecogniser>();
        m_camera.Add<TapRecogniser>().Camera = camera;
        // CameraFocus copies only its local place and angles. The place equals the camera's own,
        // so what the pose adds is the pitch.
        var pose = new Node("Pose", m_camera) { LocalPosition = EYE, LocalAngles = new(PITCH, 0, 0) };
        var control = m_camera.Add<AllianceWarCamera>();
        control.dragScale = 50;
        control.m_wheelScale = 0.05f;
        control.CameraSettingsList = [Preset(NARROW, 41), Preset(USUAL, 32), Preset(WIDEST, 29)];
        control.CameraLimitList = [Limits(NARROW, 41), Limits(USUAL, 32), Limits(WIDEST, 29)];
        // Needs the lists above, and comes before activation because AllianceWarCamera takes its
        // starting zoom from this value in OnCreated. A 16:9 window starts at 32 degrees, which is
        // also its widest zoom; the narrowest is 16.
        camera.FieldOfView = control.GetProperSettings()!.FOV;
        m_camera.Active = true;
        control.CameraFocus();

        SiegeCameraSettings Preset(float ratio, float angle) => new() { name = $"{ratio}", pos = pose, FOV = angle, WHRatio = ratio };
    }

    /// <summary>The town has only its own alliance's banner to paint.</summary>
    void DyeCrests()
    {
        var art = AllianceArtCfg.Instance.OrNone() ?? Node.Add<AllianceArtCfg>();
        // Runs on each opening, so without this check the friend list would gain another material
        // every time. PaintAnew below runs regardless.
        if (art.OwnerNodeFlagMat is null)
        {
            art.OwnerNodeFlagMat = Crest();
            art.friendFlagMatList = [.. art.friendFlagMatList, art.OwnerNodeFlagMat];
            art.EnemyNodeFlagMate = Crest();
            art.NeutralNodeFlagMat = Crest();
            art.ResetNeutralNodeFlagMat();
            art.UpdateFlag(art.NeutralIcon, null, friend: false);
        }
        art.PaintAnew();

        static Material Crest() => new(new Shader(Shader.UNLIT) { IsTransparent = true });
    }

    /// <summary>
    /// The nearer the zoom, the more room to move: 5 units to each side fully zoomed out, 20 fully
    /// zoomed in. Along z it is 4 and 12 around the eye.
    /// </summary>
    static AllianceWarCameraSettings Limits(float ratio, float angle) => new()
    {
        WHRatio = ratio, fovMin = angle * 0.5f, fovMax = angle,
        cameraPosLeftLimit = -5, cameraPosRightLimit = 5, cameraPosTopLimit = EYE.Z + 4, cameraPosBottomLimit = EYE.Z - 4,
        cameraPosLeftLimitMin = -20, cameraPosRightLimitMin = 20, cameraPosTopLimitMin = EYE.Z + 12, cameraPosBottomLimitMin = EYE.Z - 12,
    };

    IEnumerator<Wait> BringLand()
    {
        if (ResourceMgr.GetLoadedAssetBundle(CommonDef.AB_SCENE_SHARED) is { } bundle) yield return Wait.For(bundle.UnpackAhead(LAND));
        // Without the land, Places stays empty and OnReady is not raised.
        if (ResourceMgr.Load(CommonDef.AB_SCENE_SHARED, LAND, typeof(Node)) is not Node template) yield break;
        var land = template.Copy(m_land);
        TakeLight(land);
        m_config.AllianceWarNodePrefab = MakeTemplate();
        MarkPlaces(land);
        m_land.Active = true;
        // Comes last, since listeners may use NodeTemplate, Places and the slots at once.
        OnReady?.Invoke();
    }

    /// <summary>The town keeps its own.</summary>
    void TakeLight(Node land)
    {
        m_light = new();
        // Inactive nodes must be searched too, because the land still hangs under the inactive
        // m_land.
        if (land.GetDown<Daylight>(inactiveToo: true) is { } daylight)
        {
            daylight.LieOver(m_light);
            daylight.Enabled = false;
        }
        m_camera.Get<Camera>()!.Light = m_light;
    }

    void MarkPlaces(Node land)
    {
        var places = new List<Node>();
        // The tables must be loaded first, as a missing map throws here.
        foreach (var row in AllianceWarMgr.GetAllianceWarNodes(MAP).Values)
        {
            if (land.Child(SLOT + row.node) is not { } place) continue;
            var slot = place.Add<UIAllianceWarPointSlot>();
            slot.tier = row.tier;
            // Counted over the table's rows, so a slot missing from the land leaves a gap and does
            // not renumber the ones after it.
            slot.solt = AllianceWarMgr.GetTierNumber(MAP, row.node, row.tier);
            places.Add(new("Place", place));
        }
        Places = [.. places];
    }

    Node MakeTemplate()
    {
        // Inactive, so the template itself is not seen; whoever copies it must activate the copy.
        var template = new Node("AllianceWarNode", Node) { Active = false };
        var node = template.Add<UIAllianceWarNode>();
        node.btnTarget = BoardProps.Box(template, 6.4f, 6);
        node.NodeList = [.. MARKS.Select(mark => AddMark(template, mark))];
        // One entry for each mark, so both lists have the same length.
        node.shieldFxList = [.. MARKS.Select(static _ => "fx_alliance_war_shield")];
        node.FriendFxStr = "fx_alliance_war_own";
        node.EnemyFxStr = "fx_alliance_war_enemy";
        return template;
    }

    static Node AddMark(Node parent, string name)
    {
        var mark = new Node(name, parent) { LocalAngles = new(0, 180, 0) };
        // An asset that does not load still gives an empty mark, which keeps the others at their
        // index in NodeList.
        if (ResourceMgr.Load(CommonDef.AB_SCENE_SHARED, name, typeof(Node)) is not Node template) return mark;
        if (template.Copy(mark).Child("Flag") is { } pole) HeathFlag.TieTo(pole, mark);
        return mark;
    }
}
