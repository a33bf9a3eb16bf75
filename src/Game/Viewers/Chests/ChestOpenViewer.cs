/*
 * PlayChest puts the texture on the caller's picture and runs Open, which films the chest through
 * its opening and raises ChestOpenEnd when the rewards may appear. The camera draws into that
 * texture, and is switched on for an opening and off after it.
 */
namespace Quarnel;

/// <summary>Opens a chest before rewards are shown.</summary>
public sealed class ChestOpenViewer : Component
{
    const string MISSION_CHEST_VIEW_PATH = "MissionChestViewer";

    static readonly Vector3 VIEWER_POSITION = new(400, 0, 0);

    public Camera? camera;
    public Node? chestObj, fxPos;
    public RenderTexture? texture;
    public int textureWidth = 1024, textureHeight = 1024;
    public Vector3 chestRotation;
    public float delayBeforeChestOpen = 0.5f, delayBeforeDialogOpen = 1.5f;
    public FXAnimCtrl? fxCtrl;

    /// <summary>It holds for all later openings too, until another is named.</summary>
    string m_fxName = "fx_toc_chest_open";

    public event Action? ChestOpenEnd;

    public static ChestOpenViewer? Instance => SoleViewer<ChestOpenViewer>.Get(MISSION_CHEST_VIEW_PATH, VIEWER_POSITION);
    public static bool InstanceValid => SoleViewer<ChestOpenViewer>.Current is not null;

    public void RotateChest(Vector3 eulerAngles) => chestObj?.LocalAngles = eulerAngles;

    public void PlayChest(Picture? displayViewer, Vector3 chestRotate, string? fxName)
    {
        displayViewer.OrNone()?.MainTexture = texture;
        chestRotation = chestRotate;
        if (!string.IsNullOrEmpty(fxName)) m_fxName = fxName;
        Run(Open());
    }

    protected override void OnCreated()
    {
        // A texture that is already set is kept and its size left alone; OnDestroyed destroys it
        // in either case.
        texture ??= ViewerKit.NewTexture(Node.Name, ViewerKit.Fitted(textureWidth), ViewerKit.Fitted(textureHeight));
        camera?.Target = texture;
    }

    protected override void OnDestroyed() => Node.Destroy(texture);

    IEnumerator<Wait> Open()
    {
        if (chestObj == null)
        {
            // With no chest to open the end is still raised, at once, so that the rewards are not
            // held up.
            ChestOpenEnd?.Invoke();
            yield break;
        }
        camera?.Enabled = true;
        chestObj.Active = true;
        RotateChest(chestRotation);
        yield return Wait.Seconds(delayBeforeChestOpen);

        UIUtility.PlayUIFX(m_fxName, "chest_open_one_click", fxPos);
        chestObj.GetDown<Animator>()?.SetTrigger("Open");
        fxCtrl.OrNone()?.Restart();
        // With the default delays the chest opens after 0.5 seconds and the end is raised after 2.
        yield return Wait.Seconds(delayBeforeDialogOpen);

        fxCtrl.OrNone()?.Stop();
        // Hidden while the camera still runs, so that the texture does not keep a picture of the
        // open chest for the next time.
        chestObj.Active = false;
        ChestOpenEnd?.Invoke();
        yield return Wait.FrameEnd;     // one more picture, which is empty
        // A handler of ChestOpenEnd may have started another opening, which makes the chest active
        // again; the camera then has to stay on.
        camera?.Enabled = chestObj.Active;
    }

    [Template(MISSION_CHEST_VIEW_PATH)]
    static void Build(Node set)
    {
        set.Layer = Layers.Find("ChestStage");
        var viewer = set.Add<ChestOpenViewer>();
        viewer.camera = ViewerKit.AddCamera(set, new(0, 3.6f, 8), 1.2f, 28);
        viewer.camera.Enabled = false;
        viewer.chestObj = LoadedFigure.Add(set, "Chest", "RIG_chest_oak", CharacterDef.LoadType.Preview);
        viewer.chestObj.LocalScale = new(2.4f);
        viewer.fxPos = ViewerKit.AddSpot(set, "Effect", new(0, .6f, 0));
    }
}
