/*
 * Runs callbacks once after a wait in real time. Invoke stamps an entry and puts it in the waiting
 * set; each frame the due entries are gathered, taken out and called. CancelInvoke takes out an
 * entry that still waits.
 */
namespace Quarnel;

public delegate void InvokerFunc();

public sealed class InvokerEntry
{
    public InvokerFunc? func;
    /// <summary>
    /// Invoke overwrites this when it accepts the entry, so a start given to the constructor
    /// doesn't delay it.
    /// </summary>
    public float startTime;
    public float waitTime;

    public InvokerEntry() { }

    public InvokerEntry(InvokerFunc func, float startTime, float waitTime)
    {
        this.func = func;
        this.startTime = startTime;
        this.waitTime = waitTime;
    }

    public InvokerEntry(InvokerFunc func, float waitTime) : this(func, 0, waitTime) { }
}

/// <summary>Calls back once after a wait in real time, which goes on while the game stands still.</summary>
public sealed class Invoker : Component
{
    sealed class Shared { public Invoker? s_instance; }

    readonly HashSet<InvokerEntry> m_entries = [];
    readonly List<InvokerEntry> m_processList = [];

    public static Invoker Instance => World.State<Shared>().s_instance.OrNone() ?? (World.State<Shared>().s_instance = Node.Kept("Invoker").Add<Invoker>());

    public InvokerEntry Invoke(InvokerFunc func, float waitTime)
    {
        var entry = new InvokerEntry(func, waitTime);
        Invoke(entry);
        return entry;
    }

    /// <summary>An entry that still waits goes on waiting as it was.</summary>
    public void Invoke(InvokerEntry? entry)
    {
        if (entry is null) Log.Error("Invoker:  Invoke called with null entry");
        else if (m_entries.Add(entry)) entry.startTime = QUtility.realtimeSinceStartup;
    }

    /// <summary>Answers whether it was still waiting.</summary>
    public bool CancelInvoke(InvokerEntry? entry) => entry is not null && m_entries.Remove(entry);

    protected override void OnFrame()
    {
        if (m_entries.Count == 0) return;
        var now = QUtility.realtimeSinceStartup;
        // Due entries are gathered first because callbacks may start or cancel others, and adding
        // to a set while walking it throws. Entries due in the same frame run in no promised
        // order.
        foreach (var entry in m_entries)
            if (now >= entry.startTime + entry.waitTime) m_processList.Add(entry);
        for (var i = 0; i < m_processList.Count; i++) Run(m_processList[i]);
        m_processList.Clear();
    }

    void Run(InvokerEntry entry)
    {
        // Removed before the call, so that a callback can invoke its own entry again; removing it
        // afterwards would undo that.
        m_entries.Remove(entry);
        Guard.Call(entry, static due => due.func?.Invoke());
    }
}
