namespace Quarnel.Engine;

/// <summary>Something that a cut-scene does at a moment, or for a while.</summary>
public abstract class CutSceneEvent
{
    public float Time;
    public float Length;

    public virtual void OnFire() { }
    /// <summary>In each frame between its start and its end.</summary>
    public virtual void OnRun(float elapsed) { }
    public virtual void OnEnd() { }
    /// <summary>Takes back what it has changed, once the cut-scene is over.</summary>
    public virtual void OnUndo() { }
}

/// <summary>Plays timed events. A fault in one is logged and the others go on: somebody waits for the end.</summary>
public sealed class CutScene : Component, IMover
{
    public List<CutSceneEvent> Events = [];
    public float Length;
    public float Rate = 1;

    /// <summary>What the events have changed stays when it is over.</summary>
    public bool KeepsLastPicture;

    readonly List<CutSceneEvent> m_running = [];
    CutSceneEvent[] m_order = [];
    int m_first;        // of those that have fired
    int m_next;         // to fire
    float m_time;

    static Phase IMover.Phase => Phase.CutScenes;

    public bool IsPlaying { get; private set; }
    public bool IsComplete { get; private set; }

    /// <summary>The one who is told when it has played to its end.</summary>
    public Action<CutScene>? Finished { get; set; }

    /// <summary>Setting it fires nothing: events before that moment are taken as done.</summary>
    public float RunningTime
    {
        get => m_time;
        set
        {
            m_time = value;
            m_running.Clear();
            m_order = [.. Events.OrderBy(e => e.Time)];
            m_first = m_next = m_order.Count(e => e.Time < value);
        }
    }

    /// <summary>Goes on from there. What would have happened on the way happens in the next frame.</summary>
    public void Skip(float to) => m_time = Math.Max(m_time, to);

    /// <summary>Goes on from the running time; when it was complete, from the beginning.</summary>
    public void Play()
    {
        if (!IsPlaying) RunningTime = IsComplete ? 0 : m_time;
        IsPlaying = true;
        IsComplete = false;
    }

    public void Stop()
    {
        if (!IsPlaying) return;
        IsPlaying = false;
        Close();
    }

    protected internal override void OnCreated() => Movers<CutScene>.Add(this);

    void IMover.Move(float delta)
    {
        if (!IsPlaying) return;
        m_time += delta * Rate;
        while (IsPlaying && m_next < m_order.Length && m_order[m_next].Time <= m_time) Fire(m_order[m_next++]);
        for (var i = 0; i < m_running.Count; i++) Run(m_running[i]);
        if (m_running.Count > 0) m_running.RemoveAll(IsOver);
        if (IsPlaying && m_time >= Length) Complete();
    }

    void Fire(CutSceneEvent e)
    {
        if (e.Length > 0) m_running.Add(e);
        Guard.Call(e, static e => e.OnFire());
    }

    void Run(CutSceneEvent e)
    {
        var elapsed = Math.Min(m_time - e.Time, e.Length);
        Guard.Call((e, elapsed), static running => running.e.OnRun(running.elapsed));
        if (IsPlaying && IsOver(e)) End(e);
    }

    static void End(CutSceneEvent e) => Guard.Call(e, static e => e.OnEnd());

    bool IsOver(CutSceneEvent e) => m_time >= e.Time + e.Length;

    void Complete()
    {
        IsPlaying = false;
        IsComplete = true;
        Close();
        Finished?.Invoke(this);
    }

    void Close()
    {
        foreach (var e in m_running) End(e);
        m_running.Clear();
        if (KeepsLastPicture) return;
        while (m_next > m_first) Guard.Call(m_order[--m_next], static e => e.OnUndo());
    }
}
