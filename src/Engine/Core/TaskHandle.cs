/*
 * Runs an iterator of waits step by step for its owner. IsDue tells whether the present wait has
 * ended; Go does not check that itself, but moves on to the next wait and notes the frame and time
 * at which it began. Whether a task finishes, fails or is stopped, it ends through Stop, and its
 * iterator is disposed.
 */
namespace Quarnel.Engine;

/// <summary>A resumable task that has been started.</summary>
public sealed class TaskHandle : IPending
{
    readonly IEnumerator<Wait> m_steps;
    Wait m_wait;
    int m_armed;
    double m_due;
    bool m_isInStep;

    internal TaskHandle(Component owner, IEnumerator<Wait> steps) { Owner = owner; m_steps = steps; }

    public bool Done { get; private set; }

    internal Component Owner { get; }
    internal bool WaitsForOther => m_wait.What == Wait.Kind.Pending;

    /// <summary>Ends the task where it stands.</summary>
    public void Stop()
    {
        if (Done) return;
        Done = true;
        Owner.RunningTasks--;
        // Inside its own step the iterator is still running, so Go disposes of it afterwards.
        if (!m_isInStep) Leave();
    }

    /// <summary>
    /// A wait taken up in frame 7 is not due before frame 8, except FrameEnd, which can end in
    /// frame 7.
    /// </summary>
    internal bool IsDue(Time time, bool frameEnd) => !Done && m_wait.What switch
    {
        Wait.Kind.FrameEnd => frameEnd,
        _ when frameEnd || m_armed == time.Frame => false,
        Wait.Kind.Pending => m_wait.IsOver,
        Wait.Kind.Seconds => time.Now >= m_due,
        Wait.Kind.RealSeconds => time.FrameStart >= m_due,
        _ => true,
    };

    internal void Go(Time time)
    {
        m_isInStep = true;
        do
        {
            if (!Next()) Stop();
            else m_wait = m_steps.Current;
        }
        while (!Done && m_wait.IsOver);
        m_isInStep = false;
        if (Done) { Leave(); return; }
        m_armed = time.Frame;
        m_due = m_wait.Length + (m_wait.What == Wait.Kind.RealSeconds ? time.FrameStart : time.Now);
    }

    bool Next()
    {
        try { return m_steps.MoveNext(); }
        catch (Exception e) { Log.Exception(e); return false; }
    }

    void Leave()
    {
        // Disposal runs the task's pending finally blocks, which may throw.
        try { m_steps.Dispose(); }
        catch (Exception e) { Log.Exception(e); }
    }
}
