using static Quarnel.CombatWords;
using Index = Quarnel.CombatWords.Index;

namespace Quarnel;

/// <summary>What the states of a fighter need of his model.</summary>
interface ICombatFigure
{
    bool GetBool(Index index);
    bool CheckTrigger(Index index);

    /// <summary>Plays the clip of a state; false when the model has none, and the one before goes on.</summary>
    bool Play(string state);

    /// <summary>Changes to the gait that fits his speed, unless he has it.</summary>
    void KeepPace();
}

/// <summary>What a fighter without bones does when.</summary>
sealed class CombatStates
{
    readonly ICombatFigure m_figure;
    readonly bool m_hasAftermath;

    /// <param name="hasAftermath">He has states of their own for coming round and for lying dead.</param>
    public CombatStates(Node node, ICombatFigure figure, bool hasAftermath)
    {
        (m_figure, m_hasAftermath) = (figure, hasAftermath);
        Machine = SimpleStateMachine.CreateSSM(node, "AnimatorController");
        Add(STATE_IDLE, () => WaitOrCelebrate());
        Add(STATE_COMBATREADY, () => WaitOrCelebrate());
        Add(STATE_LOCOMOTION, UpdateLocomotion);
        Add(STATE_ABILITY, () => CheckForCommonTriggers());
        Add(STATE_DEFAULTATTACK, () => CheckForCommonTriggers(), withoutClip: STATE_COMBATREADY);
        Add(STATE_STUN, UpdateStun);
        if (hasAftermath) Add(STATE_STUNTOIDLE, UpdateStunToIdle, withoutClip: STATE_COMBATREADY);
        Add(STATE_THROWAIR, UpdateThrowAir);
        Add(STATE_THROWDOWN, null);
        Add(STATE_DOWN, () => EnterOn(Index.STANDUP, STATE_STANDUPDOWN));
        Add(STATE_STANDUPDOWN, null);
        Add(STATE_DIE, AwaitReset);
        if (hasAftermath) Add(STATE_DEAD, AwaitReset);
        Add(STATE_TOVICTORY, null, withoutClip: STATE_VICTORY);
        Add(STATE_VICTORY, AwaitReset);
    }

    public SimpleStateMachine Machine { get; }
    public string? State => Machine.OrNone()?.State;

    bool IsHeld => m_figure.GetBool(Index.IS_STUN) || m_figure.GetBool(Index.IS_TURTLE);

    public void Enter(string state) => Machine.OrNone()?.Transition(state);

    public void OnAnimationFinished()
    {
        var next = State switch
        {
            STATE_THROWDOWN => STATE_DOWN,
            STATE_DIE => m_hasAftermath ? STATE_DEAD : null,
            STATE_TOVICTORY => STATE_VICTORY,
            STATE_IDLE or STATE_COMBATREADY or STATE_LOCOMOTION or STATE_STUN or STATE_THROWAIR or STATE_DOWN or STATE_DEAD or STATE_VICTORY => null,
            _ => STATE_COMBATREADY,
        };
        if (next is not null) Enter(next);
    }

    void Add(string state, Action? update, string? withoutClip = null) => Machine.AddState(new(state, _ =>
    {
        if (!m_figure.Play(state) && withoutClip is not null) Enter(withoutClip);
    }, update));

    bool EnterOn(Index trigger, string state)
    {
        if (!m_figure.CheckTrigger(trigger)) return false;
        Enter(state);
        return true;
    }

    /// <summary>What interrupts a fighter, the most urgent first.</summary>
    bool CheckForCommonTriggers()
    {
        if (EnterOn(Index.DIE, STATE_DIE) || EnterOn(Index.THROW, STATE_THROWAIR) || EnterOn(Index.ABILITY, STATE_ABILITY)
            || EnterOn(Index.MOVE, STATE_LOCOMOTION) || EnterOn(Index.ATTACKDEFAULT, STATE_DEFAULTATTACK)) return true;
        if (!IsHeld || State == STATE_STUN) return false;
        Enter(STATE_STUN);
        return true;
    }

    bool WaitOrCelebrate() => CheckForCommonTriggers() || EnterOn(Index.VICTORY, STATE_TOVICTORY);

    void AwaitReset() => EnterOn(Index.RESET, STATE_IDLE);

    void UpdateLocomotion()
    {
        if (WaitOrCelebrate()) return;
        if (m_figure.GetBool(Index.IS_MOVE)) m_figure.KeepPace();
        else Enter(STATE_COMBATREADY);
    }

    void UpdateStun()
    {
        if (!WaitOrCelebrate() && !IsHeld) Enter(m_hasAftermath ? STATE_STUNTOIDLE : STATE_COMBATREADY);
    }

    void UpdateStunToIdle()
    {
        if (!EnterOn(Index.THROW, STATE_THROWAIR) && IsHeld) Enter(STATE_STUN);
    }

    /// <summary>Whoever dies in the air still comes down.</summary>
    void UpdateThrowAir()
    {
        EnterOn(Index.DIE, STATE_DIE);
        EnterOn(Index.THROWDOWN, STATE_THROWDOWN);
    }
}
