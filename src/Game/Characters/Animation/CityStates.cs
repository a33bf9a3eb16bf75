/*
 * Drives a figure's idle and walk states from triggers that the figure controller holds. The
 * machine runs Update in both states, and OnAnimationFinished tries the other state when a clip
 * ends. Either way a waiting trigger is used up before the change, so one request causes one
 * change.
 */
namespace Quarnel;

/// <summary>A figure in town walks, and waits now and then.</summary>
public sealed class CityStates
{
    public const string TRIGGER_IDLE = "Idle", TRIGGER_WALK = "Walk", TRIGGER_ONETIMEIDLE = "OneTimeIdle";
    public const string STATE_IDLE = "Idle", STATE_WALK = "Walk";

    readonly FigureController m_figure;
    readonly SimpleStateMachine m_sm;

    /// <summary>He stands at first and sets out at once.</summary>
    internal CityStates(FigureController figure, Action playIdle, Action playWalk)
    {
        m_figure = figure;
        // Set before the machine exists, so that the first Update in the idle state finds it and
        // goes on to walk.
        figure.SetTrigger(TRIGGER_WALK);
        m_sm = SimpleStateMachine.CreateSSM(figure.Node, "AnimatorController");
        m_sm.AddState(new(STATE_IDLE, _ => playIdle(), Update));
        m_sm.AddState(new(STATE_WALK, _ => playWalk(), Update));
        Enter(STATE_IDLE);
    }

    internal string? State => m_sm.OrNone()?.State;

    internal void Enter(string state) => m_sm.OrNone()?.Transition(state);

    internal void OnAnimationFinished()
    {
        if (State == STATE_IDLE) TryWalk();
        else if (State == STATE_WALK) TryStand();
    }

    void Update()
    {
        // Walk goes first; if an idle trigger waits as well, it stays set and is used at a later
        // update.
        if (!TryWalk()) TryStand();
    }

    bool TryWalk()
    {
        if (!m_figure.CheckTrigger(TRIGGER_WALK)) return false;
        Enter(STATE_WALK);
        return true;
    }

    void TryStand()
    {
        if (m_figure.CheckTrigger(TRIGGER_IDLE) || m_figure.CheckTrigger(TRIGGER_ONETIMEIDLE)) Enter(STATE_IDLE);
    }
}
