/*
 * Plays a camera path on a helper node and copies that node's pose to the camera in each Update.
 * BeginWalk borrows a path player and changes its speed and end point; ReleaseWalker undoes both,
 * whether the walk ran out, was cancelled or is replaced. Two callbacks tell of the middle and the
 * end, each at most once a walk. The first drag switches to panning: a damped ground point then
 * steers the position, while height and rotation still come from the node. The module itself lasts
 * until SetComplete.
 */
using static Quarnel.CameraDampBase;

namespace Quarnel;

/// <summary>The fly-over before a battle, and at its end the deploy's camera, which the player may push about.</summary>
public sealed class CombatCameraModuleWalk : CombatCameraModuleBase
{
    const float ALMOST_DONE = 0.5f;
    const float HURRY = 3;

    /// <summary>With each such height a drag goes once more as far.</summary>
    const float PAN_HEIGHT_STEP = 20;

    /// <summary>
    /// The path moves this node and not the camera, so Update can choose between following it and
    /// panning.
    /// </summary>
    readonly Node m_walkObj;
    readonly CameraDampVector3 m_dampTargetPoint = new();
    PathPlayer? m_walker;
    Action? m_onWalkEndCB, m_onWalkAlmostDone;
    /// <summary>
    /// Set while the path's end is moved, and null otherwise, so ReleaseWalker knows whether there
    /// is something to put back.
    /// </summary>
    Vector3? m_originalEndPoint;
    float m_originalSpeed;
    bool m_complete, m_accelerating, m_panning;

    public CombatCameraModuleWalk(Camera camera) : base(camera)
    {
        TransitionTime = 1;
        AllowsFXs = true;
        m_walkObj = new Node("Flyover Object", camera.Node.Parent) { Position = Vector3.Zero };
    }

    public bool BeginWalk(string inName, Vector3 overideEndPoint, bool ignoreEndData, Action? onWalkEnd, Action? onWalkAlmostDone,
        bool ignoreSpeed)
    {
        // An earlier walk is undone first. Otherwise its changed speed and end point would be
        // noted below as the original ones.
        ReleaseWalker();
        var row = CombatMgr.Instance.CameraSettings?.GetDeployInfo() ?? new();
        MyCamera.FieldOfView = row.FOV;
        m_walker = CameraPathMgr.Instance.GetAnimPath(inName);
        if (m_walker is null)
        {
            Log.Error($"Faile to find CameraPath \"{inName}\"!");
            return false;
        }

        m_walker.Node.Active = true;
        m_onWalkEndCB = onWalkEnd;
        m_onWalkAlmostDone = onWalkAlmostDone;
        m_walker.Target = m_walkObj;
        m_walker.Seek(0);
        m_walker.Finished += ExitWalk;
        // Noted before the speed is changed, since ReleaseWalker writes it back.
        m_originalSpeed = m_walker.Speed;
        if (!ignoreSpeed) m_walker.Speed = row.FlyOverSpeed;
        if (!ignoreEndData && m_walker.Path is { Points.Count: > 0 } path)
        {
            m_originalEndPoint = path.PointPosition(path.Points.Count);
            path.MovePoint(path.Points.Count, overideEndPoint);
        }
        m_accelerating = false;
        m_panning = false;
        m_walker.Play();
        return true;
    }

    /// <summary>
    /// Works once a walk. The middle's callback is called at once, however far the walk has come.
    /// </summary>
    public void AccelerateWalk()
    {
        if (m_accelerating) return;
        m_accelerating = true;
        CallOnce(ref m_onWalkAlmostDone);
        // Multiplies whichever speed is in force: 2 becomes 6. ReleaseWalker sets the original one
        // again.
        m_walker?.Speed *= HURRY;
        CombatCameraControl.Instance?.TapEnabled = false;
    }

    /// <summary>
    /// A cancelled walk ends like a finished one, so callbacks that are still due are called here
    /// too.
    /// </summary>
    public void CancelWalk() => ExitWalk();

    public void ExitWalk()
    {
        // The path is put back before the callbacks run, so they already find it in its old state.
        ReleaseWalker();
        // One long frame can pass the middle and the end together.
        CallOnce(ref m_onWalkAlmostDone);
        CallOnce(ref m_onWalkEndCB);
    }

    /// <summary>Leaves the path as it was found.</summary>
    public void ReleaseWalker()
    {
        if (m_walker.OrNone() is { } walker)
        {
            if (m_originalEndPoint is { } end && walker.Path is { } path) path.MovePoint(path.Points.Count, end);
            // Unhooked before Stop, so that a Finished raised by stopping could not lead back into
            // ExitWalk.
            walker.Finished -= ExitWalk;
            walker.Speed = m_originalSpeed;
            walker.Stop();
        }
        m_originalEndPoint = null;
        m_walker = null;
    }

    public void SetBounds(Rect targetBounds) => m_dampTargetPoint.SetLimit(targetBounds);

    /// <summary>
    /// The end of the path does not finish the module, because the player may still pan from there;
    /// whoever runs the deploy has to call this.
    /// </summary>
    public void SetComplete() => m_complete = true;

    public override bool IsFinished() => m_complete;

    public override void OnActivate()
    {
        base.OnActivate();
        m_complete = false;
        CombatCameraControl.Instance?.TapEnabled = true;
    }

    public override void OnDeactivate()
    {
        base.OnDeactivate();
        m_complete = false;
        CombatCameraControl.Instance?.TapEnabled = false;
    }

    public override void Update(float deltaTime)
    {
        if (deltaTime == 0) return;
        if (m_walker is { Share: > ALMOST_DONE }) CallOnce(ref m_onWalkAlmostDone);

        Eye.Rotation = m_walkObj.Rotation;
        if (m_panning)
        {
            m_dampTargetPoint.UpdateValue(deltaTime);
            var height = m_walkObj.Position.Y;
            // Steps back from the ground point to the eye, the reverse of what PanCamera does on
            // the first drag, and keeps the node's height.
            Eye.Position = (m_dampTargetPoint.GetValue() - WayToSeenGround(height)) with { Y = height };
        }
        else Eye.Position = m_walkObj.Position;
        UpdateFxs();
    }

    public override void PanCamera(Vector2 movement)
    {
        var eye = Eye.Position;
        if (!m_panning)
        {
            var below = eye with { Y = QUtility.SampleTerrainHeight(eye) };
            // Starts the damped point where the camera is looking, so the first panned frame
            // stands where the last one did.
            m_dampTargetPoint.SetCurrent(below + WayToSeenGround(eye.Y));
            m_panning = true;
            AccelerateWalk();
        }
        // Cut to whole steps and at least 1: a height of 15 gives 1, and 50 gives 2.
        movement *= Math.Max((int)(eye.Y / PAN_HEIGHT_STEP), 1);
        m_dampTargetPoint.AddTarget(OnGround(movement, Eye.Angles.Y), DampSpeed.Fast);
    }

    /// <summary>From below the camera to the ground in the middle of its picture. A level view counts as a flat dive.</summary>
    Vector3 WayToSeenGround(float height)
    {
        // Keeps the division from blowing up. Looking 45 degrees down from a height of 30 the
        // ground is 30 ahead; a level view divides by 0.05 and gives 600.
        const float FLATTEST = 0.05f;
        var ahead = Eye.Forward;
        return (ahead with { Y = 0 }) * (height / Math.Max(-ahead.Y, FLATTEST));
    }

    static void CallOnce(ref Action? callback)
    {
        // The field is emptied before the call, so a callback that begins a new walk can fill it
        // again without losing what it set, and a nested call finds nothing to repeat.
        var call = callback;
        callback = null;
        call?.Invoke();
    }
}
