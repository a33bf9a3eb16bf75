namespace Quarnel;

/// <summary>Counts down in real time, and tells its owner when to refresh what he shows of it.</summary>
public sealed class GameTimer(float remainingTime, float updateInterval = GameTimer.UPDATE_INTERVAL_DEFAULT)
{
    public const float UPDATE_INTERVAL_DEFAULT = 0.1f;

    readonly float m_dueTime = QUtility.realtimeSinceStartup + remainingTime;
    float m_deltaTime;

    public float Remaining => Math.Max(0, m_dueTime - QUtility.realtimeSinceStartup);

    /// <summary>Seconds since it was due.</summary>
    public float Passing => Math.Max(0, QUtility.realtimeSinceStartup - m_dueTime);

    /// <summary>Once a frame; true when it is time to refresh.</summary>
    public bool Update()
    {
        m_deltaTime += Clock.Delta;
        if (m_deltaTime < updateInterval) return false;
        m_deltaTime = 0;
        return true;
    }
}
