namespace Quarnel;

/// <summary>How fast a fighter's movements play, by what he is doing.</summary>
public sealed class AnimatorSpeedControl(AnimatorProxy animator)
{
    const float k_nominalMoveSpeed = 6;     // metres a second at which a step is neither hurried nor slow
    const float m_normalSpeed = 1;

    public bool Pause { get; set; }
    public float DieSpeedRatio { get; set; } = 1;
    public float AbilitySpeedRatio { get; set; } = 1;
    public float MoveSpeedRatio { get; set; } = 1;
    public bool MoveState { get; set; }
    public bool AbilityState { get; set; }
    public bool DieState { get; set; }

    public float MoveSpeed { get => MoveSpeedRatio * k_nominalMoveSpeed; set => MoveSpeedRatio = Math.Max(value / k_nominalMoveSpeed, 0); }

    /// <summary>Once a frame.</summary>
    public void UpdateSpeed() => animator.speed =
        Pause ? QUtility.ANIMATION_PAUSED_SPEED
        : AbilityState ? AbilitySpeedRatio * m_normalSpeed
        : MoveState ? MoveSpeedRatio * m_normalSpeed
        : DieState ? DieSpeedRatio * m_normalSpeed
        : m_normalSpeed;
}
