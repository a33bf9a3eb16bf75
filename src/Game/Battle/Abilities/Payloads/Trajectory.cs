namespace Quarnel;

/// <summary>A flight in the battle's time, so it stands still in a pause. It reports its arrival once.</summary>
public abstract class Trajectory : Component
{
    // A design without a speed must not keep its payload in the air for ever.
    protected const float SLOWEST = 1;

    Action<Vector3, int>? m_completedCallback;
    Vector3 m_param;
    int m_param2;
    bool m_flies;

    protected void Go(Action<Vector3, int>? completedCallback, Vector3 param, int param2)
    {
        m_completedCallback = completedCallback;
        m_param = param;
        m_param2 = param2;
        m_flies = true;
        LineUpAnew();
    }

    /// <summary>Answers whether it has arrived.</summary>
    protected abstract bool Fly(float seconds);

    protected override void OnFrame()
    {
        if (m_flies && !CombatTimebase.Instance.CombatPaused && Fly(CombatTimebase.Instance.DeltaTime)) TargetReached();
    }

    // The effect has gone back to its pool, and its next flight may be of the other kind.
    protected override void OnDisabled()
    {
        m_flies = false;
        m_completedCallback = null;
    }

    void TargetReached()
    {
        var callback = m_completedCallback;
        m_flies = false;
        m_completedCallback = null;
        callback?.Invoke(m_param, m_param2);
    }
}
