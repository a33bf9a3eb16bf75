/*
 * Joins a baked soldier to CombatStates, which decides the state and calls back through
 * ICombatFigure to have a clip played. Triggers and flags pass as bits numbered by Index. Finished
 * clips go to the states through OnAnimationFinished. Entering locomotion and leaving a blow or an
 * ability are told to the ISoldierAnimationEvent listener from here.
 */
using static Quarnel.CombatWords;
using Index = Quarnel.CombatWords.Index;

namespace Quarnel;

/// <summary>A baked soldier in battle. His clips don't tell when he sets out or ends a blow, so his states do.</summary>
public sealed class GIAnimatorControllerCombat : GIAnimatorController, ICombatFigure
{
    /// <summary>
    /// GIAnimationEvent.Fire uses these same constants as case labels, so both sides change
    /// together.
    /// </summary>
    public const string MSG_EXIT_DEFAULT_ABILITY = "ANM_DefaultAbilityExit", MSG_ENTER_LOCOMOTION = "ANM_LocomotionEnter",
        MSG_EXIT_ACTIVE_ABILITY = "ANM_ActiveAbilityExit";

    CombatStates? m_states;
    ISoldierAnimationEvent? m_ISoldierAnimationEvent;

    public override string? State => m_states?.State;

    GIAnimationConfig.Combat? Combat => Config?.combat;

    public bool GetBool(Index index) => GetBool((int)index);

    public bool CheckTrigger(Index index) => CheckTrigger((int)index);

    public GIAnimationClip? GetLocomotionAnimation(float speedRatio) => GaitFor(Combat?.locomotions, speedRatio);

    public GIAnimationClip? RandomDefaultAttack() => AnyOf(Combat?.defaultAttacks);

    public override void OnAnimationFinished() => m_states?.OnAnimationFinished();

    /// <summary>
    /// False if there is no config or no valid clip for the state. Any state not listed plays the
    /// victory clip, so a new state needs an arm of its own.
    /// </summary>
    bool ICombatFigure.Play(string state) => Combat is { } clips && Play(state switch
    {
        STATE_IDLE => clips.idle,
        STATE_COMBATREADY => clips.combatReady,
        STATE_LOCOMOTION => GetLocomotionAnimation(GetFloat(SPEED_RATIO)),
        STATE_ABILITY => clips.ability,
        STATE_DEFAULTATTACK => RandomDefaultAttack(),
        STATE_STUN => clips.stun,
        STATE_STUNTOIDLE => clips.stunToIdle,
        STATE_THROWAIR => clips.throwAir,
        STATE_THROWDOWN => clips.throwDown,
        STATE_DOWN => clips.down,
        STATE_STANDUPDOWN => clips.standUpDown,
        STATE_DIE => clips.die,
        STATE_DEAD => clips.dead,
        STATE_TOVICTORY => clips.toVictory,
        _ => clips.victory,
    });

    void ICombatFigure.KeepPace()
    {
        // Starts a gait only if it differs from the clip now playing; otherwise each call would
        // set the stride back to its start. Without a gait the present clip goes on.
        if (GetLocomotionAnimation(GetFloat(SPEED_RATIO)) is var gait && gait != m_animator?.Current) Play(gait);
    }

    protected override void Initialize(GIAnimationUnified? animator)
    {
        // Must come first: it sets the animator from which Play and Config get their clips, and
        // Enter below may already play one.
        base.Initialize(animator);
        m_states = new(Node, this, hasAftermath: true);
        // GetState must find these three states, for a missing one would fail here on null.
        m_states.Machine.GetState(STATE_LOCOMOTION)!.onEntry += Telling(MSG_ENTER_LOCOMOTION, unless: STATE_LOCOMOTION);
        m_states.Machine.GetState(STATE_ABILITY)!.onExit += Telling(MSG_EXIT_ACTIVE_ABILITY, unless: STATE_ABILITY);
        m_states.Machine.GetState(STATE_DEFAULTATTACK)!.onExit += Telling(MSG_EXIT_DEFAULT_ABILITY, unless: STATE_DEFAULTATTACK);
        m_states.Enter(STATE_IDLE);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The base has cleared the parameters by now, so idle begins without old triggers. Before
        // Initialize there are no states and nothing happens.
        m_states?.Enter(STATE_IDLE);
    }

    protected override int NameToIndex(string name) => (int)IndexOf(name);

    /// <param name="unless">A state that only begins anew is no news.</param>
    Action<string> Telling(string message, string unless) => other =>
    {
        // other is the state at the far end of the change. A blow that follows a blow has
        // STATE_DEFAULTATTACK there and stays silent; a blow broken off by a stun has STATE_STUN
        // and is told.
        if (other != unless && CheckAnimationEventObject() is { } listener) GIAnimationEvent.Fire(message, listener);
    };

    /// <summary>The listener comes later than the controller, and another one with each use of the model.</summary>
    ISoldierAnimationEvent? CheckAnimationEventObject() =>
        m_ISoldierAnimationEvent = m_ISoldierAnimationEvent.OrNone() ?? Node.Get<ISoldierAnimationEvent>();
}
