/*
 * SetTarget starts the wait, and Lerp, fed with the present position, answers the next one until
 * the target is near. A new target during a glide changes only the destination: delay and velocity
 * carry on. After arrival, the next SetTarget waits anew.
 */
namespace Quarnel;

/// <summary>Waits a little, then glides after a target.</summary>
public sealed class DelayedLerper
{
    /// <summary>
    /// Compared with a squared distance, so the glide ends about 0.032 from the target.
    /// </summary>
    const float NEAR_SQUARED = 0.001f;

    float m_currentDelay;
    Vector3 m_targetPos, m_smoothVelocity;

    public bool IsActive { get; private set; }
    /// <summary>Seconds that the glide takes, roughly.</summary>
    public float LerpSpeed { get; set; } = 1;
    public float DelayTime { get; set; } = 0.5f;

    public void SetTarget(Vector3 inTarget)
    {
        m_targetPos = inTarget;
        if (IsActive) return;
        IsActive = true;
        m_smoothVelocity = default;
        m_currentDelay = DelayTime;
    }

    /// <summary>Answers the next position.</summary>
    public Vector3 Lerp(Vector3 inCurrentPos, float deltaTime)
    {
        if (!IsActive) return inCurrentPos;
        if (m_currentDelay > 0) m_currentDelay -= deltaTime;
        if (m_currentDelay > 0) return inCurrentPos;
        var next = Damp.Towards(inCurrentPos, m_targetPos, ref m_smoothVelocity, LerpSpeed, Clock.Delta);
        IsActive = Vector3.DistanceSquared(next, m_targetPos) > NEAR_SQUARED;
        return next;
    }
}
