namespace Quarnel.Engine;

interface IHook { static abstract void Call(Component on); }
readonly struct FixedStepHook : IHook { public static void Call(Component on) => on.OnFixedStep(); }
readonly struct FrameHook : IHook { public static void Call(Component on) => on.OnFrame(); }
readonly struct LateFrameHook : IHook { public static void Call(Component on) => on.OnLateFrame(); }

/// <summary>The started components whose class takes part in one step of the frame, in the order in which they began.</summary>
sealed class Roster<THook> where THook : struct, IHook
{
    readonly List<Component> m_members = [];

    public void Add(Component component)
    {
        if (component.IsStarted) m_members.Remove(component);
        m_members.Add(component);
    }

    public void Run(bool reversed)
    {
        var hasGone = false;
        // One guard for the whole loop, entered again after a fault: a guard for each call takes longer than the calls.
        for (var done = 0; done < m_members.Count;)
            try
            {
                while (done < m_members.Count)
                {
                    var member = m_members[reversed ? m_members.Count - 1 - done : done];
                    done++;
                    if (member is { IsLive: true, IsLeaving: false, IsAwaited: false }) THook.Call(member);
                    else hasGone |= member.IsGone;
                }
            }
            catch (Exception e) { Log.Exception(e); }
        if (hasGone) m_members.RemoveAll(static member => member.IsGone);
    }
}

/// <summary>Components that have become live, or line up anew, and wait for their first frame.</summary>
sealed class Newcomers(Action<Component> enlist)
{
    readonly List<Component> m_waiting = [];

    public void Add(Component component) => m_waiting.Add(component);

    public void Run()
    {
        for (var i = 0; i < m_waiting.Count; i++)
        {
            var component = m_waiting[i];
            component.IsAwaited = false;
            if (component.IsStarted)
            {
                // Also one that has been switched off meanwhile: it will not line up again when it comes back.
                if (!component.IsLeaving && !component.IsGone) enlist(component);
                continue;
            }
            if (component is not { IsLive: true, IsLeaving: false }) continue;
            enlist(component);
            component.IsStarted = true;
            Guard.Call(component, static c => c.OnFirstFrame());
        }
        m_waiting.Clear();
    }
}
