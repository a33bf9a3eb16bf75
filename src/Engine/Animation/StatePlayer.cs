/*
 * Runs one animator layer through its states. Enter has to come first, since State has no valid
 * index until then; after that Advance moves the clip on, sends its events, takes the ways that
 * open and tells the hooks. Event receivers and hooks are called in the middle of this and may
 * change the state themselves, so Play and FireEvents watch m_changes and stop when it moves.
 * Poser reads Clip, Share and Fade to build the pose.
 */
namespace Quarnel.Engine;

/// <summary>One layer of an animator: which state it is in, and how far its clip has come.</summary>
sealed class StatePlayer(Animator animator, AnimatorPlan.Layer plan, int layer)
{
    const int HOPS = 8;         // states passed through in one frame, so that a ring of open ways ends

    /// <summary>
    /// Made anew for each player, so hooks can keep fields of their own; the outer index is that of
    /// plan.States.
    /// </summary>
    readonly StateHook[][] m_hooks = [.. plan.States.Select(state => state.Source.Hooks.Select(make => make()).ToArray())];
    int m_state = -1;
    int m_changes;
    int m_nextEvent;
    int m_rounds;
    float m_seconds;            // of the clip, in this round
    float m_fade;
    float m_faded;

    public AnimatorLayer Source => plan.Source;
    public AnimationClip? Clip { get; private set; }

    /// <summary>How much of the clip is over in this round, 0 to 1.</summary>
    public float Share => m_seconds / Length;

    /// <summary>How far the new state's pose has replaced the old one.</summary>
    public float Fade => m_faded >= m_fade ? 1 : m_faded / m_fade;

    public StateInfo Info => new(State.Source.Name, State.Hash, layer, m_rounds + Share, Length, Loops);
    public IEnumerable<StateHook> Hooks => m_hooks.SelectMany(hooks => hooks);

    AnimatorPlan.State State => plan.States[m_state];
    /// <summary>
    /// 1 stands in for a missing or empty clip, which keeps Share from dividing by zero and lets
    /// such a state last a second.
    /// </summary>
    float Length => Clip is { Length: > 0 } clip ? clip.Length : 1;
    bool Loops => Clip is { Loops: true };

    public bool IsIn(int hash) => State.Hash == hash;

    public int Find(int hash) => Array.FindIndex(plan.States, state => state.Hash == hash);

    public void Enter(int state, float at, float fade)
    {
        // Told before m_state changes, so that the hooks get the info of the state they leave.
        if (m_state >= 0) Tell(static (hook, on, info) => hook.OnLeave(on, info));
        m_changes++;
        m_state = state;
        Clip = animator.Controller?.Clip(State.Source.Clip);
        // A looping clip entered at 2.25 starts at share 0.25 with 2 rounds behind it.
        var share = Loops ? at - MathF.Floor(at) : Math.Clamp(at, 0, 1);
        m_rounds = (int)(at - share);
        m_seconds = share * Length;
        // Events before the starting point are skipped; one exactly on it still fires.
        m_nextEvent = m_seconds > 0 ? Clip?.Events.Count(e => e.Time < m_seconds) ?? 0 : 0;
        m_fade = fade;
        m_faded = 0;
        // The layer's pose still holds what was last written for the old state.
        animator.Poser?.Hold(layer);
        Tell(static (hook, on, info) => hook.OnEnter(on, info));
    }

    public void Advance(float delta)
    {
        var left = delta * Speed;
        // Ways that open within this step are taken at their moment, and the next state gets the
        // rest: with 0.5 seconds left and a way at 0.2, it gets 0.3.
        for (var hop = 0; hop < HOPS && OpensWithin(left, out var wait) is { } way; hop++)
        {
            if (!Play(wait)) return;
            Take(way);
            left -= wait;
        }
        if (!Play(left)) return;
        // Ways without a share to wait for, or already past it, are taken only here.
        for (var hop = 0; hop < HOPS && Open() is { } way; hop++) Take(way);
        Tell(static (hook, on, info) => hook.OnFrame(on, info));
    }

    /// <summary>Leaves the state for good.</summary>
    public void End()
    {
        m_changes++;
        Tell(static (hook, on, info) => hook.OnLeave(on, info));
    }

    float Speed => State.Source.Speed * (State.SpeedBy >= 0 ? animator.Parameter(State.SpeedBy) : 1);

    /// <summary>False when an event has led elsewhere.</summary>
    bool Play(float seconds)
    {
        // Counts clip time, speed included: a fade of 0.3 at speed 2 is over in 0.15 seconds.
        m_faded += seconds;
        var changes = m_changes;
        // A long step can cross several rounds, each firing its events. With length 1, from 0.8 a
        // step of 1.5 ends at 0.3, two rounds on. A clip that doesn't loop stays at its end.
        while (true)
        {
            var left = Length - m_seconds;
            m_seconds = seconds < left ? m_seconds + seconds : Length;      // exactly, for the events at the end
            FireEvents();
            if (changes != m_changes) return false;
            if (seconds < left || !Loops) return true;
            seconds -= left;
            m_seconds = 0;
            m_nextEvent = 0;
            m_rounds++;
        }
    }

    void FireEvents()
    {
        if (Clip is not { Events: var events }) return;
        var changes = m_changes;
        while (changes == m_changes && m_nextEvent < events.Length && events[m_nextEvent].Time <= m_seconds)
        {
            // Moves on before sending, and also when events are switched off, so those are dropped
            // and not sent later.
            ref readonly var e = ref events[m_nextEvent++];
            if (animator.FireEvents) animator.Node.Send(e.Name, e.Text);
        }
    }

    /// <summary>The way whose share of the clip is reached first within these seconds.</summary>
    AnimatorPlan.Way? OpensWithin(float seconds, out float wait)
    {
        AnimatorPlan.Way? first = null;
        wait = seconds;
        for (var i = 0; i < plan.FromAny.Length + State.Ways.Length; i++)
        {
            var way = Way(i);
            if (way.Source.After <= 0) continue;
            // For After 1.5, one round done, length 2 and 0.4 seconds in, this is 0.5 * 2 - 0.4 =
            // 0.6.
            var until = (way.Source.After - m_rounds) * Length - m_seconds;
            // The first way found may open right at the end of the step; a later one must be
            // strictly sooner, so ties go to the earlier.
            var isSooner = first is null ? until <= wait : until < wait;
            if (until <= 0 || !isSooner || !IsOpen(way)) continue;
            first = way;
            wait = until;
        }
        return first;
    }

    AnimatorPlan.Way? Open()
    {
        for (var i = 0; i < plan.FromAny.Length + State.Ways.Length; i++)
        {
            var way = Way(i);
            if (way.Source.After <= m_rounds + Share && IsOpen(way)) return way;
        }
        return null;
    }

    /// <summary>
    /// Ways from any state come before the state's own and so win when both are open.
    /// </summary>
    AnimatorPlan.Way Way(int index) => index < plan.FromAny.Length ? plan.FromAny[index] : State.Ways[index - plan.FromAny.Length];

    bool IsOpen(AnimatorPlan.Way way)
    {
        if (way.To == m_state && !way.Source.ToItself) return false;
        foreach (ref readonly var question in way.When.AsSpan()) if (!animator.Holds(question)) return false;
        return true;
    }

    void Take(AnimatorPlan.Way way)
    {
        foreach (ref readonly var question in way.When.AsSpan()) animator.UseUp(question.Parameter);
        Enter(way.To, 0, way.Source.Fade);
    }

    void Tell(Action<StateHook, Animator, StateInfo> what)
    {
        var hooks = m_hooks[m_state];
        if (hooks.Length == 0) return;
        // Taken once, so the remaining hooks still hear of this state if one of them changes it. A
        // hook that throws is logged and doesn't stop the others.
        var info = Info;
        foreach (var hook in hooks)
            try { what(hook, animator, info); }
            catch (Exception e) { Log.Exception(e); }
    }
}
