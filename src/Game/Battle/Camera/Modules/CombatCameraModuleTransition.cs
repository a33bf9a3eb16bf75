/*
 * Blends position, direction, upright and field of view from the camera's present state to a given
 * end. SetTransition stores both ends and sets the progress to 0; each Update moves that one
 * progress value on and derives the whole pose from it, so all parts arrive together.
 */
namespace Quarnel;

/// <summary>Glides from wherever the camera stands to a given pose.</summary>
public sealed class CombatCameraModuleTransition : CombatCameraModuleBase
{
    /// <summary>A spring that aimed at 1 would never arrive.</summary>
    const float BEYOND_THE_END = 1.05f;

    Vector3 m_startingPos, m_endingPos;
    Vector3 m_startingFocusDir, m_endingFocusDir;
    Vector3 m_startingUp;
    float m_startingFov, m_endingFov;
    float m_time;
    float m_lerpPos, m_lerpDampV;

    public CombatCameraModuleTransition(Camera camera) : base(camera) => AllowsFXs = true;

    /// <summary>
    /// The start is read from the camera at this moment, so call it when the glide is to begin.
    /// Setting the progress back lets the same module be used again.
    /// </summary>
    public void SetTransition(Vector3 position, Vector3 focusDir, float FOV, float transitionTime)
    {
        m_startingPos = Eye.Position;
        m_startingFocusDir = Eye.Forward;
        m_startingUp = Eye.Up;
        m_startingFov = MyCamera.FieldOfView;
        m_endingPos = position;
        m_endingFocusDir = focusDir;
        m_endingFov = FOV;
        m_time = transitionTime;
        m_lerpPos = m_lerpDampV = 0;
    }

    public override bool IsFinished() => m_lerpPos >= 1;

    public override void Update(float deltaTime)
    {
        if (deltaTime == 0) return;
        // As the spring passes 1 on its way to 1.05, the clamp cuts it to exactly 1. That frame
        // stands on the end pose, and IsFinished turns true.
        m_lerpPos = Math.Clamp(Damp.Towards(m_lerpPos, BEYOND_THE_END, ref m_lerpDampV, m_time, deltaTime), 0, 1);
        Eye.Position = Vector3.Lerp(m_startingPos, m_endingPos, m_lerpPos);
        var ahead = Vector3.Lerp(m_startingFocusDir, m_endingFocusDir, m_lerpPos);
        // The upright is blended towards the world's, so a tilted start ends level.
        Eye.Rotation = Turn.Towards(ahead, Vector3.Lerp(m_startingUp, Vector3.UnitY, m_lerpPos));
        MyCamera.FieldOfView = float.Lerp(m_startingFov, m_endingFov, m_lerpPos);
    }
}
