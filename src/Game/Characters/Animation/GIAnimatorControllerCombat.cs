/*
 * Connects a soldier's named triggers and flags to the bits that the base keeps, and owns the
 * state machine that reads them. Initialize takes the model first, then builds the machine and
 * enters idle; each later enabling clears the parameters and returns to idle. While a state runs,
 * its update decides on interruptions, and OnAnimationFinished decides what follows a clip that
 * has run out.
 */
namespace Quarnel;

/// <summary>What a soldier does in battle.</summary>
public sealed partial class GIAnimatorControllerCombat : GIAnimatorController
{
    public const string TRIGGER_ATTACKDEFAULT = "AttackDefault", TRIGGER_ABILITY = "Ability01", TRIGGER_MOVE = "MoveStart", TRIGGER_THROW = "Throw",
        TRIGGER_THROWDOWN = "ThrowDown", TRIGGER_DIE = "Die", TRIGGER_STANDUP = "StandUp", TRIGGER_RESET = "Reset", TRIGGER_VICTORY = "Victory";
    public const string BOOL_MOVE = "Move", BOOL_STUN = "Stun", BOOL_TURTLE = "Turtle", BOOL_VANISH = "Vanish";
    public const string STATE_IDLE = "Idle", STATE_COMBATREADY = "CombatReady", STATE_LOCOMOTION = "Locomotion", STATE_ABILITY = "Ability01",
        STATE_DEFAULTATTACK = "DefaultAttack", STATE_STUN = "Stun", STATE_STUNTOIDLE = "StunToIdle", STATE_THROWAIR = "ThrowAir", STATE_THROWDOWN = "ThrowDown",
        STATE_DOWN = "Down", STATE_STANDUPDOWN = "StandUpDown", STATE_DIE = "Die", STATE_DEAD = "Dead", STATE_TOVICTORY = "ToVictory", STATE_VICTORY = "Victory";
    const string SPEED_RATIO = "SpeedRatio";

    /// <summary>
    /// The numbers are bit positions in the base's mask, so they must stay below 32. INVALID is 0,
    /// the number that unknown names get.
    /// </summary>
    enum Index { INVALID, ATTACKDEFAULT, ABILITY, MOVE, THROW, THROWDOWN, DIE, STANDUP, RESET, VICTORY, IS_MOVE, IS_STUN, IS_TURTLE, IS_VANISH }

    static readonly FrozenDictionary<string, int> s_indices = new Dictionary<string, Index>
    {
        [TRIGGER_ATTACKDEFAULT] = Index.ATTACKDEFAULT, [TRIGGER_ABILITY] = Index.ABILITY, [TRIGGER_MOVE] = Index.MOVE, [TRIGGER_THROW] = Index.THROW,
        [TRIGGER_THROWDOWN] = Index.THROWDOWN, [TRIGGER_DIE] = Index.DIE, [TRIGGER_STANDUP] = Index.STANDUP, [TRIGGER_RESET] = Index.RESET,
        [TRIGGER_VICTORY] = Index.VICTORY, [BOOL_MOVE] = Index.IS_MOVE, [BOOL_STUN] = Index.IS_STUN, [BOOL_TURTLE] = Index.IS_TURTLE, [BOOL_VANISH] = Index.IS_VANISH,
    }.ToFrozenDictionary(pair => pair.Key, pair => (int)pair.Value);

    SimpleStateMachine? m_sm;
    /// <summary>
    /// Kept from the first successful lookup, and looked up again once OrNone no longer yields it.
    /// </summary>
    ISoldierAnimationEvent? m_ISoldierAnimationEvent;

    public override string? State => m_sm.OrNone()?.State;

    GIAnimationConfig.Combat? Clips => Config?.combat;

    /// <summary>The figure that hears what its states begin and end; it may come later than the controller.</summary>
    ISoldierAnimationEvent? Figure => m_ISoldierAnimationEvent = m_ISoldierAnimationEvent.OrNone() ?? Node.Get<ISoldierAnimationEvent>();

    protected override void Initialize(GIAnimationUnified? animator)
    {
        // The base must come first: it sets the model through which the idle state finds its clips
        // and plays them.
        base.Initialize(animator);
        m_sm = CreateStateMachine();
        m_sm.Transition(STATE_IDLE);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The mask is already empty here, so no trigger from before can pull him out of idle.
        m_sm.OrNone()?.Transition(STATE_IDLE);
    }

    /// <summary>
    /// An unknown name gives 0 and so sets only the INVALID bit, for which no state asks.
    /// </summary>
    protected override int NameToIndex(string name) => s_indices.GetValueOrDefault(name);

    protected override void OnAnimationFinished()
    {
        // Null keeps the state, for those that last until a trigger or flag ends them. The default
        // covers the ability, the default attack, coming round and standing up, which all lead to
        // combat ready; a thrown soldier goes from ThrowDown to Down and lies there until StandUp.
        var next = State switch
        {
            STATE_THROWDOWN => STATE_DOWN,
            STATE_DIE => STATE_DEAD,
            STATE_TOVICTORY => STATE_VICTORY,
            STATE_IDLE or STATE_COMBATREADY or STATE_LOCOMOTION or STATE_STUN or STATE_THROWAIR or STATE_DOWN or STATE_DEAD or STATE_VICTORY => null,
            _ => STATE_COMBATREADY,
        };
        if (next is not null) Enter(next);
    }
}
