/*
 * Flies the camera's node between the view of the current zoom level and those of the chapters.
 * GetInRegion picks one of three flights by the region's ctrlType and starts a task that opens the
 * background in time for the arrival; ExitRegion flies back and closes it. Both stop the running
 * flight first, since the tweens share one node and the fields that their callbacks read. A time
 * of 0 or less jumps instead of flying. SetCurrentLevel moves nothing by itself: its index counts
 * at the next ExitRegion.
 */
namespace Quarnel;

/// <summary>The board's camera: it flies into a chapter and out again.</summary>
public sealed class CampaignConfig : Component
{
    sealed class Shared { public CampaignConfig? s_instance; }

    /// <summary>Straight to the start of a path, then along it, at one pace.</summary>
    sealed class PathUnion
    {
        readonly Vector3 m_from, m_to;
        readonly Quaternion m_fromRot, m_toRot;
        readonly CameraPath m_path;
        readonly float m_pre, m_af;

        public PathUnion(Node camera, CameraPath path)
        {
            m_path = path;
            m_from = camera.Position;
            m_fromRot = camera.Rotation;
            m_to = path.Position(0);
            m_toRot = path.Rotation(0);
            var approach = Vector3.Distance(m_from, m_to);
            // The approach's share of the whole length, which keeps one pace over both parts. With
            // 10 to the start and a path of 30 it is 0.25, so at progress 0.5 the camera is (0.5 -
            // 0.25) / 0.75, a third, along the path. The test avoids 0 / 0 when the camera is at
            // the start of a path without length.
            m_pre = approach > 0 ? approach / (approach + path.Length) : 0;
            m_af = 1 - m_pre;
        }

        public (Vector3, Quaternion) At(float progress)
        {
            if (progress < m_pre)
                return (Vector3.Lerp(m_from, m_to, progress / m_pre), Quaternion.Slerp(m_fromRot, m_toRot, progress / m_pre));
            // The path has no share left when its length is 0; its end is taken then, without
            // dividing.
            var share = m_af > 0 ? (progress - m_pre) / m_af : 1;
            return (m_path.Position(share), m_path.Rotation(share));
        }
    }

    public ZoomLevelConfig[] zoomLevels = [];
    public RegionConfig[] chapters = [];
    public Ease camera_zoomin_ease_type = Ease.SineInOut;
    public float zoom_in_visual_time = 2.5f, zoom_in_look_at_param = 0.12f, zoom_in_default_param = 0.3f;
    public int currentLevelIndex;

    PathUnion? m_currentPath;
    Quaternion m_finalDir, m_initDir;
    Vector3 m_lookAtPos;

    public static CampaignConfig? Instance => World.State<Shared>().s_instance.OrNone();

    public void SetCurrentLevel(int levelIndex) => currentLevelIndex = levelIndex;

    /// <summary>
    /// Chapters count from 1. A time of 0 or less puts the camera there at once and opens the
    /// background without a fade.
    /// </summary>
    public void GetInRegion(int chapter, float time)
    {
        if (chapter < 1 || chapter > chapters.Length)
        {
            Log.Error($"Region Error get out of range {chapter}");
            return;
        }
        // After the range check, so a wrong number leaves a running flight alone; a missing path
        // is found later, with the camera already halted where it was.
        StopFlight();
        var region = chapters[chapter - 1];
        switch (region.ctrlType)
        {
            case CtrlType.PathUnion when region.path is null:
                Log.Error($"region camera path not exist :{chapter}");
                return;
            case CtrlType.PathUnion: FlyAlong(region.path, time); break;
            case CtrlType.LookAt: FlyLooking(region, time); break;
            default: FlyStraight(region, time); break;
        }
        Run(BackgroundIn(chapter - 1, time));
    }

    public void ExitRegion(float time, bool bgInstant)
    {
        var region = CampaignMgr.RegionNo;
        ResetViewToCurrentLevel(time);
        // Outside any chapter, as with region 0, only the camera moves.
        if (region >= 1 && region <= chapters.Length) CloseBackground(region - 1, bgInstant);
    }

    public void CloseBackground(int regionIndex, bool instant) => chapters[regionIndex].bgRegion.OrNone()?.CloseRegionBG(instant);

    protected override void OnCreated()
    {
        World.State<Shared>().s_instance = this;
        Gestures.Filter = static (_, position) => !UiInput.IsOverUi(position);
    }

    protected override void OnDestroyed()
    {
        // Another camera may have taken the place since; it must not be cleared by the old one's
        // end.
        if (Instance == this) World.State<Shared>().s_instance = null;
    }

    void FlyStraight(RegionConfig region, float time)
    {
        if (time <= 0)
        {
            JumpTo(region.pos, region.rotation);
            return;
        }
        m_finalDir = region.rotation;
        m_initDir = Node.Rotation;
        // Turn and move are separate tweens over the same time, because the turn dips on its way
        // and needs its own callback.
        Tween.Value(Node, 0, 1, time, OnRotationUpdate);
        Tween.Move(Node, region.pos, time).Eased(camera_zoomin_ease_type);
    }

    void FlyAlong(CameraPath path, float time)
    {
        m_currentPath = new(Node, path);
        if (time <= 0) OnPathUpdate(1);
        else Tween.Value(Node, 0, 1, time, OnPathUpdate).Eased(camera_zoomin_ease_type);
    }

    void FlyLooking(RegionConfig region, float time)
    {
        // The target must be set for this kind of flight, as BoardScene does; there is no
        // fallback.
        m_lookAtPos = region.lookAtTrans!.Position;
        if (time <= 0)
        {
            JumpTo(region.pos, Turn.Towards(m_lookAtPos - region.pos));
            return;
        }
        m_initDir = Node.Rotation;
        Tween.Move(Node, region.pos, time).Eased(camera_zoomin_ease_type);
        // Linear, while the move is eased. The callback looks from wherever the camera is at that
        // step, so the two need not keep the same curve.
        Tween.Value(Node, 0, 1, time, OnRotationLookAtUpdate).Eased(Ease.Linear);
    }

    void OnRotationUpdate(float value)
    {
        var target = m_finalDir;
        if (value < zoom_in_default_param)
        {
            var straightDown = Turn.By(90, Turn.Degrees(m_finalDir).Y, 0);
            // Early in the flight the goal leans towards straight down, by 0.3 less the progress:
            // 0.2 of the way at 0.1, and nothing at 0.3, so the view does not jump when the lean
            // ends.
            target = Quaternion.Lerp(m_finalDir, straightDown, zoom_in_default_param - value);
        }
        // Blended from the starting turn, so progress 0 is exactly where the camera was and 1
        // exactly the final turn.
        Node.Rotation = Quaternion.Slerp(m_initDir, target, value);
    }

    void OnRotationLookAtUpdate(float value)
    {
        var look = Turn.Towards(m_lookAtPos - Node.Position);
        // Holds back the first moments by blending in the present turn, with a weight of 0.12 less
        // the progress: 0.1 at 0.02, fading to nothing at 0.12.
        if (value < zoom_in_look_at_param) look = Quaternion.Lerp(look, Node.Rotation, zoom_in_look_at_param - value);
        Node.Rotation = Quaternion.Slerp(m_initDir, look, value);
    }

    void OnPathUpdate(float value)
    {
        var (place, turn) = m_currentPath!.At(value);
        JumpTo(place, turn);
    }

    /// <summary>The background is whole when the camera arrives.</summary>
    IEnumerator<Wait> BackgroundIn(int regionIndex, float time)
    {
        if (chapters[regionIndex].bgRegion.OrNone() is not { } background) yield break;
        // A flight of 2.5 seconds and a fade of 0.5 give a wait of 2. If the fade is longer than
        // the flight the wait is 0, and the fade ends after the arrival.
        yield return Wait.Seconds(Math.Max(0, time - background.fade_enter_time));
        background.OpenRegionBG(immediately: time <= 0);
    }

    void ResetViewToCurrentLevel(float time)
    {
        StopFlight();
        var level = zoomLevels[currentLevelIndex];
        if (time <= 0)
        {
            JumpTo(level.pos, level.rotation);
            return;
        }
        Tween.Rotate(Node, level.rotation, time);
        Tween.Move(Node, level.pos, time);
    }

    void JumpTo(Vector3 place, Quaternion turn)
    {
        Node.Position = place;
        Node.Rotation = turn;
    }

    /// <summary>
    /// Ends the task as well as the tweens; otherwise a background still waiting would open after
    /// the camera had turned away from its chapter.
    /// </summary>
    void StopFlight()
    {
        Tween.Stop(Node);
        StopTasks();
    }
}
