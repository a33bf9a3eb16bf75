/*
 * Holds a camera on an orbit round a ground point, described by a damped point, distance and
 * rotation. Panning, zooming and the setters move targets; Update steps the values towards them,
 * and AlignCamera turns the present values into a pose. The angle is not stored but read off from
 * where the distance lies within its limits. Derived modules supply m_fov, the angles and the
 * limits, and add damped values of their own by extending UpdateValues and Normalize.
 */
using static Quarnel.CameraDampBase;

namespace Quarnel;

/// <summary>Looks down at a point on the ground from a fixed heading, the more steeply the farther away it is.</summary>
public abstract class CombatCameraModuleOrbit : CombatCameraModuleBase
{
    protected const float SETTLED = 0.1f;

    protected readonly CameraDampVector3 m_dampTargetPoint = new();
    protected readonly CameraDampFloat m_dampDistance = new(SETTLED);
    protected readonly CameraDampFloat m_dampRotation = new(SETTLED);
    protected bool m_active;
    protected float m_fov;
    protected float m_angleMin, m_angleMax;
    bool m_cancel;

    protected CombatCameraModuleOrbit(Camera camera) : base(camera)
    {
        TransitionTime = 1;
        AllowsFXs = true;
    }

    /// <summary>It takes over exactly where the camera stands.</summary>
    public bool NormalizeOnActivate { get; set; }

    /// <summary>
    /// Steps back from the point against the view's direction. Without any turn the view runs along
    /// Z, so a distance of 10 from the origin gives (0, 0, -10).
    /// </summary>
    public static Vector3 GetCameraPosition(Vector3 targetPoint, float angle, float distance, float rotation) =>
        targetPoint - Vector3.Transform(Vector3.UnitZ, Turn.By(angle, rotation, 0)) * distance;

    public float GetFOV() => m_fov;
    public float GetCurrentAngle() => AngleAt(m_dampDistance.GetRatio());
    public float GetTargetAngle() => AngleAt(m_dampDistance.GetTargetRatio());
    public virtual float GetCurrentDistance() => m_dampDistance.GetValue();
    public virtual float GetTargetDistance() => m_dampDistance.GetTarget();

    /// <summary>
    /// Built from the targets and not from the present values, so it tells where the camera will
    /// come to rest while it is still gliding.
    /// </summary>
    public Vector3 GetTargetCameraPosition() =>
        GetCameraPosition(m_dampTargetPoint.GetTarget(), GetTargetAngle(), GetTargetDistance(), m_dampRotation.GetTarget());

    public Vector3 GetFocusDirection() => Vector3.Transform(Vector3.UnitZ, Turn.By(GetTargetAngle(), m_dampRotation.GetTarget(), 0));

    public void SetBounds(Rect targetBounds) => m_dampTargetPoint.SetLimit(targetBounds);

    public void Reset() => m_cancel = false;

    public void Cancel() => m_cancel = true;

    /// <summary>
    /// The module runs until Cancel is called. The flag outlasts deactivation, so Reset has to
    /// clear it before the module is used again.
    /// </summary>
    public override bool IsFinished() => m_cancel;

    public void AlignCamera()
    {
        var angle = GetCurrentAngle();
        var heading = m_dampRotation.GetValue();
        Eye.Position = GetCameraPosition(m_dampTargetPoint.GetValue(), angle, GetCurrentDistance(), heading);
        Eye.Rotation = Turn.By(angle, heading, 0);
        MyCamera.FieldOfView = m_fov;
    }

    public override void OnActivate()
    {
        base.OnActivate();
        if (NormalizeOnActivate) Normalize();
        m_active = true;
    }

    public override void OnDeactivate()
    {
        base.OnDeactivate();
        m_active = false;
    }

    /// <summary>
    /// The drag is turned by the present heading, not the target one, so it follows the picture the
    /// player sees even during a turn.
    /// </summary>
    public override void PanCamera(Vector2 movement) =>
        m_dampTargetPoint.AddTarget(OnGround(movement, m_dampRotation.GetValue()), DampSpeed.Fast);

    public override void ZoomCamera(float distance) => m_dampDistance.AddTarget(distance, DampSpeed.Fast);

    public override void Update(float deltaTime)
    {
        if (deltaTime == 0) return;
        // The values have to move first, since AlignCamera reads them; the other way round the
        // picture would lag a frame behind.
        UpdateValues(deltaTime);
        AlignCamera();
        UpdateFxs();
    }

    /// <summary>
    /// An override has to call this one, or zoom, pan and rotation stand still.
    /// </summary>
    protected virtual void UpdateValues(float deltaTime)
    {
        m_dampDistance.UpdateValue(deltaTime);
        m_dampTargetPoint.UpdateValue(deltaTime);
        m_dampRotation.UpdateValue(deltaTime);
    }

    protected virtual void Normalize()
    {
        // The point that lies ahead at the target distance becomes the new centre, so stepping
        // back from it by that distance leads to the eye again, provided the view already has the
        // target's angle and heading. GetTargetDistance is virtual, so a derived module's framing
        // counts too.
        m_dampTargetPoint.SetCurrent(Eye.Position + Eye.Forward * GetTargetDistance());
        m_dampDistance.SetCurrent(m_dampDistance.GetTarget());
        m_dampRotation.SetCurrent(m_dampRotation.GetTarget());
    }

    /// <summary>From how far so many metres fill the picture from top to bottom.</summary>
    protected float DistanceToFit(float height) => height / 2 / MathF.Tan(float.DegreesToRadians(m_fov / 2));

    protected static DampSpeed FramingSpeed(bool fast) => fast ? DampSpeed.Medium : DampSpeed.Slow;

    /// <summary>
    /// The clamp keeps a ratio outside the limits from tilting the camera too far. Between 30 and
    /// 60 degrees a ratio of 0.25 gives 37.5, and one of 1.2 gives 60.
    /// </summary>
    float AngleAt(float ratio) => float.Lerp(m_angleMin, m_angleMax, Math.Clamp(ratio, 0, 1));
}
