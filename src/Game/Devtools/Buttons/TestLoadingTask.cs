namespace Quarnel;

/// <summary>Does nothing for a while, to try the loading screen out.</summary>
public sealed class TestLoadingTask(float duration) : ITask
{
    readonly float m_startTime = Clock.Now, m_duration = duration;

    public bool TaskHasProgress => true;
    public float TaskProgress => Math.Clamp((Clock.Now - m_startTime) / m_duration, 0, 1);
    public string TaskDescription => "This is a test loading task!";
}
