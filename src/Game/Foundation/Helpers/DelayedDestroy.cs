/*
 * Keeps a timetable for components, sorted by due time, on the node they share. Schedule finds or
 * adds it there and hands over to Begin, which wakes it; OnFrame ends the earliest task once it is
 * due, and goes to sleep or destroys itself after the last.
 */
namespace Quarnel;

/// <summary>Destroys or switches off components of its node after a while, one a frame.</summary>
public sealed class DelayedDestroy : Component
{
    readonly record struct DelayInfo(Component Target, bool OnlyDisable);

    public bool selfDestruction;

    readonly SortedDictionary<float, DelayInfo> m_tasks = [];

    public static DelayedDestroy? Schedule(Component? target, float delay, bool onlyDisable = false)
    {
        if (target.OrNone() is not { } live) return null;
        var schedule = live.Node.GetOrAdd<DelayedDestroy>();
        schedule.Begin(live, delay, onlyDisable);
        return schedule;
    }

    public void Begin(Component target, float delay, bool onlyDisable)
    {
        Enabled = true;
        // Due times are the keys, and Add throws on a duplicate. A second task due at 12.5 moves
        // to the next larger float and so runs after the first.
        var due = Clock.Now + delay;
        while (m_tasks.ContainsKey(due)) due = MathF.BitIncrement(due);
        m_tasks.Add(due, new(target, onlyDisable));
    }

    protected override void OnFrame()
    {
        if (m_tasks.Count > 0)
        {
            var (due, task) = m_tasks.First();
            if (due > Clock.Now) return;
            m_tasks.Remove(due);
            End(task);
            if (m_tasks.Count > 0) return;
        }
        if (selfDestruction) Node.Destroy(this);
        else Enabled = false;
    }

    static void End(DelayInfo task)
    {
        // The target may have been destroyed in the meantime.
        if (!Live.Exists(task.Target)) return;
        if (!task.OnlyDisable) Node.Destroy(task.Target);
        else if (task.Target is SoundSource source)
        {
            source.Clip = null;
            source.Stop();
        }
        else task.Target.Enabled = false;
    }
}
