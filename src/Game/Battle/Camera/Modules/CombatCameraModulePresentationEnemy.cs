/*
 * Moves the camera towards a focus point while its rotation stays as it is. SetPresentation has to
 * come first: it sets the time and starts the damped position at the eye. Each Update then counts
 * the time down, aims afresh and copies the damped position to the eye.
 */
namespace Quarnel;

/// <summary>Glides towards the caster without turning, for the presentation's time and no longer.</summary>
public sealed class CombatCameraModulePresentationEnemy : CombatCameraModulePresentationBase
{
    readonly CameraDampVector3 m_dampCameraPosition = new();
    Node? m_presentationFocusPoint;
    float m_distance;
    float m_presentationDuration;

    public CombatCameraModulePresentationEnemy(Camera camera) : base(camera) => TransitionTime = 0.625f;

    public override void SetPresentation(float startingDistance, float targetDistance, Node focusObj, Node? focusPoint,
        float focusPointOffset, List<Node> renderObjects, float duration, IAbilityPresentationCallback? owner)
    {
        m_presentationDuration = duration;
        m_distance = targetDistance;
        m_presentationFocusPoint = focusPoint;
        m_dampCameraPosition.SetCurrent(Eye.Position);
    }

    /// <summary>
    /// Stepping back along the present view puts the focus in the middle of the picture at the
    /// wanted distance. Without a focus the eye's own position is the target, so nothing draws the
    /// camera away.
    /// </summary>
    public Vector3 GetTargetPosition() =>
        m_presentationFocusPoint.OrNone() is { } focus ? focus.Position - Eye.Forward * m_distance : Eye.Position;

    /// <summary>
    /// True before SetPresentation as well, since the time is then still 0.
    /// </summary>
    public override bool IsFinished() => m_presentationDuration <= 0;

    public override void Update(float deltaTime)
    {
        if (deltaTime == 0) return;
        m_presentationDuration -= deltaTime;
        // Aimed anew in each step, so a caster who walks is followed.
        m_dampCameraPosition.SetTarget(GetTargetPosition(), TransitionTime);
        m_dampCameraPosition.UpdateValue(deltaTime);
        Eye.Position = m_dampCameraPosition.GetValue();
    }
}
