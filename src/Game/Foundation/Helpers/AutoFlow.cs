namespace Quarnel;

/// <summary>Works one thing off after the other, over as many frames as they need.</summary>
public abstract class AutoFlow<T> : Component
{
    readonly FlowDeque<T> m_actions = new();
    bool m_NextActionOnNextUpdate, m_needToRrtry;
    Action? m_OnAllWorkCompleted;

    /// <summary>Seconds to let pass before the next work, after one that was done at once.</summary>
    protected float nextUpdateFrameTimeWait;

    public event Action? updateEvent;
    public event Action? OnAnyWorkCompleted;

    public virtual int WorkCount => m_actions.Count;
    public virtual bool IsWorking => m_working;
    bool m_working;

    public virtual void Reset(Action? onAllCompleted = null)
    {
        m_working = m_NextActionOnNextUpdate = m_needToRrtry = false;
        m_actions.Clear();
        m_OnAllWorkCompleted = onAllCompleted;
    }

    public virtual void Flow(T work)
    {
        m_actions.Enqueue(work);
        if (m_working) return;
        m_working = true;
        DoNextWork();
    }

    public T[] GetAllWorks() => m_actions.GetAll();

    /// <summary>Whether works wait while nothing runs.</summary>
    public bool FlowCutDownProbe()
    {
        if (m_working || m_actions.Count == 0) return false;
        Log.Error($"AutoFlow Cut Down Happen : exist work count = {m_actions.Count}");
        return true;
    }

    /// <summary>Starts a work; false when that is not possible yet. It calls back when it is done, or says that it is done already.</summary>
    protected abstract bool DoCurrentWork(T work, Action<object?> backToFlow, ref bool nextActionInNextUpdate);

    protected override void OnFrame()
    {
        updateEvent?.Invoke();
        if (m_needToRrtry)
        {
            m_needToRrtry = false;
            DoNextWork();
        }
        else if (m_NextActionOnNextUpdate && (nextUpdateFrameTimeWait -= Clock.Delta) <= 0)
        {
            m_NextActionOnNextUpdate = false;
            nextUpdateFrameTimeWait = 0;
            DoNextWork();
        }
    }

    void DoNextWork()
    {
        if (m_actions.Count == 0) Finish();
        else if (!DoCurrentWork(m_actions.Peek()!, BackToFlow, ref m_NextActionOnNextUpdate)) m_needToRrtry = true;
        else
        {
            m_actions.Dequeue();
            if (m_NextActionOnNextUpdate) OnAnyWorkCompleted?.Invoke();
        }
    }

    void BackToFlow(object? result)
    {
        OnAnyWorkCompleted?.Invoke();
        DoNextWork();
    }

    void Finish()
    {
        m_working = false;
        var completed = m_OnAllWorkCompleted;
        m_OnAllWorkCompleted = null;
        completed?.Invoke();
    }
}

/// <summary>First in, first out; an empty one answers the default.</summary>
public sealed class FlowDeque<E>
{
    readonly LinkedList<E> m_queue = [];

    public int Count => m_queue.Count;

    public void Enqueue(E item) => m_queue.AddLast(item);

    public E? Peek() => m_queue.First is { } first ? first.Value : default;

    public E? Dequeue()
    {
        var first = Peek();
        if (Count > 0) m_queue.RemoveFirst();
        return first;
    }

    public void Clear() => m_queue.Clear();

    public E[] GetAll() => [.. m_queue];
}
