namespace Quarnel;

/// <summary>Plays a state at another speed each time.</summary>
public sealed class RandomAnimSpeedBehavior : StateHook
{
    public float m_speedMin = 1, m_speedMax = 1;
    float m_restoreSpeed = 1;

    public override void OnEnter(Animator on, StateInfo state) => (m_restoreSpeed, on.Speed) = (on.Speed, Whim.Float(m_speedMin, m_speedMax));

    public override void OnLeave(Animator on, StateInfo state) => on.Speed = m_restoreSpeed;
}

/// <summary>Begins a state somewhere in its middle the first time, so that a crowd does not move as one.</summary>
public sealed class RandomAnimStartBehavior : StateHook
{
    bool m_triggered;

    public override void OnEnter(Animator on, StateInfo state)
    {
        if (m_triggered) return;
        m_triggered = true;
        on.Play(state.Hash, state.Layer, Whim.Float(0, state.Length));
    }
}

/// <summary>Gives a number parameter a new value each time.</summary>
public sealed class RandomFloatAnimBehavior : StateHook
{
    public float randomMin, randomMax = 1;
    public string nameString = "";

    public override void OnEnter(Animator on, StateInfo state) => on.Set(nameString, Whim.Float(randomMin, randomMax));
}

public sealed class RandomNumAnimBehavior : StateHook
{
    public int randonMax = 100;
    public string nameString = "";

    public override void OnEnter(Animator on, StateInfo state) => on.Set(nameString, (float)Whim.Int(0, randonMax));
}

/// <summary>Tells the figure that a state begins or ends.</summary>
public sealed class CallbackAnimBehavior : StateHook
{
    public string m_enterMessage = "", m_exitMessage = "";

    public override void OnEnter(Animator on, StateInfo state) => Tell(on, m_enterMessage);

    public override void OnLeave(Animator on, StateInfo state) => Tell(on, m_exitMessage);

    static void Tell(Animator on, string message)
    {
        if (message != "" && on.Node.Send(message) == 0) Log.Error($"Nobody on {on.Node.Name} hears {message}.");
    }
}
