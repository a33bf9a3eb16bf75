/*
 * Builds a ring of four chests, turns it, and plays the opening of one. A screen hands in its
 * corners and a callback through SetOwner, then calls Focus or TurnDegreeTo, and the callback
 * tells it that the turn is over. Open starts the animation and the effect, raises onOpenTrigger
 * at once, and after a delay sends the camera closer, which raises its own event on arrival.
 */
namespace Quarnel;

/// <summary>Chests in a ring. It turns one to the front, opens it, and brings the camera close.</summary>
public sealed class GameTreasurePlatform : Component
{
    const string TEMPLATE = "TreasurePlatform";
    const float TURN_TIME = 0.6f, LOOK_DELAY = 1, SAME_ANGLE = 1;

    public sealed class Chest
    {
        public string id = "";

        /// <summary>Of the ring, at which this chest stands in front.</summary>
        public float degree;
        public Node animator = null!, shineFx = null!;
    }

    public GameTreasurePlatformCamera? platformCamera;
    public Node? rotateAxis, fxAnchor;
    public List<Chest> chests = [];
    public string fxWhenOpen = "fx_toc_chest_open", fxWhenGrandOpen = "fx_chest_treasure";

    /// <summary>
    /// Not cleared after a turn, so it runs again for the next one. SetOwner replaces it.
    /// </summary>
    Action? m_onfocusEnd;

    public event Action? onOpenTrigger;

    public static GameTreasurePlatform? Make() => ViewerKit.Make(TEMPLATE)?.Get<GameTreasurePlatform>();

    /// <summary>It is drawn between two corners of the interface.</summary>
    public void SetOwner(Node topLeft, Node bottomRight, Action? onFoucsEndMethod)
    {
        if (platformCamera?.Node.Get<Viewport>() is { } viewport)
        {
            viewport.TopLeft = topLeft;
            viewport.BottomRight = bottomRight;
        }
        m_onfocusEnd = onFoucsEndMethod;
    }

    public void Focus(string id, bool immediately)
    {
        if (Find(id) is { } chest) TurnDegreeTo(chest.degree, immediately);
    }

    /// <summary>The shorter way round.</summary>
    public void TurnDegreeTo(float degree, bool immediately)
    {
        if (rotateAxis is null) return;
        // An earlier turn that is still running would go on pulling the axis towards its own goal.
        Tween.Stop(rotateAxis);
        var goal = Turn.By(0, degree, 0);
        // The dot product of two unit quaternions is the cosine of half the angle between them,
        // hence the division by 2: within 1 degree means above cos 0.5°, about 0.99996. The sign
        // is dropped because a quaternion and its negative are the same turn.
        var isThere = Quaternion.Dot(rotateAxis.Rotation, goal) is var cosine && MathF.Abs(cosine) > MathF.Cos(float.DegreesToRadians(SAME_ANGLE) / 2);
        if (isThere || immediately)
        {
            if (!isThere) rotateAxis.Rotation = goal;
            // On this path the callback runs before the method returns, so a caller must have its
            // own state ready first.
            m_onfocusEnd?.Invoke();
            return;
        }
        Tween.Rotate(rotateAxis, goal, TURN_TIME).Eased(Ease.Linear).Then(() => m_onfocusEnd?.Invoke());
    }

    public void Open(string id, bool grand)
    {
        if (Find(id) is not { } chest) return;
        chest.animator.GetDown<Animator>()?.SetTrigger("Open");
        FXMgr.PlayFX(grand ? fxWhenGrandOpen : fxWhenOpen, fxAnchor, default, default)?.Node?.SetLayer(Node.Layer);
        onOpenTrigger?.Invoke();
        Run(LookCloser());
    }

    public void SetFX(string id, bool val) => Find(id)?.shineFx.Active = val;

    /// <summary>
    /// Of several chests with one id the last wins. An unknown id gives null, and the callers then
    /// do nothing.
    /// </summary>
    Chest? Find(string id) => chests.FindLast(chest => chest.id == id);

    IEnumerator<Wait> LookCloser()
    {
        yield return Wait.Seconds(LOOK_DELAY);
        platformCamera.OrNone()?.GetClose();
    }

    [Template(TEMPLATE)]
    static void Build(Node set)
    {
        const float RADIUS = 2.1f;
        set.Layer = Layers.Find("ChestStage");
        var platform = set.Add<GameTreasurePlatform>();
        platform.platformCamera = ViewerKit.AddViewportCamera(set, new(0, 3.4f, 9.5f), 0.7f, 28).Node.Add<GameTreasurePlatformCamera>();
        platform.rotateAxis = ViewerKit.AddSpot(set, "Axis");
        // Fixed to the set and not to the axis, so it stays at the front, where the chosen chest
        // arrives, while the ring turns.
        platform.fxAnchor = ViewerKit.AddSpot(set, "Effect", new(0, 0.6f, RADIUS));
        string[] rigs = ["RIG_chest_willow", "RIG_chest_oak", "RIG_chest_yew", "RIG_chest_oak"];
        foreach (var (index, rig) in rigs.Index())
        {
            // With four rigs the second gets 90: its place is turned by -90 about the centre, so
            // turning the axis by 90 brings it back to 0, 0, RADIUS, the front.
            var degree = index * 360f / rigs.Length;
            var place = ViewerKit.AddSpot(platform.rotateAxis, $"Place{index}");
            place.LocalRotation = Turn.By(0, -degree, 0);
            place.LocalPosition = Vector3.Transform(new(0, 0, RADIUS), place.LocalRotation);
            var chest = LoadedFigure.Add(place, "Chest", rig, CharacterDef.LoadType.Preview);
            chest.LocalScale = new(1.5f);
            // LoadedFigure.Add leaves the node hidden; showing it is what starts the loading of
            // the rig.
            chest.Active = true;
            var shine = ViewerKit.AddSpot(place, "Shine");
            shine.Active = false;
            platform.chests.Add(new() { id = $"{index}", degree = degree, animator = chest, shineFx = shine });
        }
    }
}

/// <summary>Tells the screen round it that a chest stands in the middle.</summary>
public sealed class GameScreenTreasureRoot : Component
{
    public Action? OnFocusMiddle;

    public void UploadEvent() => OnFocusMiddle?.Invoke();
}

/// <summary>Goes up to the chest that has been opened, and tells when it is there.</summary>
public sealed class GameTreasurePlatformCamera : Component
{
    const float TIME = 0.8f;

    static Vector3 CLOSE => new(0, 2.1f, 6.4f);

    public event Action? onGetCloseEnd;

    /// <summary>
    /// The goal is a fixed place under the parent, not a step forward, so a second call does not
    /// bring the camera any nearer.
    /// </summary>
    public void GetClose() => Tween.Move(Node, CLOSE, TIME, isLocal: true).Then(() => onGetCloseEnd?.Invoke());
}
