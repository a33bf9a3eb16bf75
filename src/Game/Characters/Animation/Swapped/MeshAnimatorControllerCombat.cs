/*
 * Lets CombatStates drive a fighter whose mesh is swapped. The states call back through
 * ICombatFigure, where Play turns a state's name into a movement of the combat config, and the end
 * of a movement is passed on to them from the player.
 */
using static Quarnel.CombatWords;
using Index = Quarnel.CombatWords.Index;

namespace Quarnel;

/// <summary>A fighter who changes his mesh. He comes round at once, and stays as his fall has left him.</summary>
public sealed class MeshAnimatorControllerCombat : MeshAnimatorController, ICombatFigure
{
    MeshAnimatorConfigCombat? m_realConfig;
    CombatStates? m_states;

    public override string? State => m_states?.State;

    public override void Initialize(MeshAnimatorAdapter adapter)
    {
        base.Initialize(adapter);
        // Read after base.Initialize, which sets m_config, and before a state is entered, since
        // Play answers false while this is null.
        m_realConfig = m_config as MeshAnimatorConfigCombat;
        m_states = new(Node, this, hasAftermath: false);
        // OnEnabled enters idle only if the states already exist, so the first entry is made here.
        m_states.Enter(STATE_IDLE);
    }

    public MeshAnimation? GetLocomotionAnimation(float speedRatio) => GaitFor(m_realConfig?.locomotions, speedRatio);

    public MeshAnimation? RandomDefaultAttack() => AnyOf(m_realConfig?.defaultAttacks);

    public override void OnAnimationFinished() => m_states?.OnAnimationFinished();

    bool ICombatFigure.GetBool(Index index) => GetBool(NameOf(index));

    bool ICombatFigure.CheckTrigger(Index index) => CheckTrigger(NameOf(index));

    /// <summary>
    /// False tells the states that this model has no movement for the state. A name not listed gets
    /// the victory movement.
    /// </summary>
    bool ICombatFigure.Play(string state) => m_realConfig is { } config && Play(state switch
    {
        STATE_IDLE => config.idle,
        STATE_COMBATREADY => config.combatReady,
        STATE_LOCOMOTION => GetLocomotionAnimation(GetFloat(SPEED_RATIO)),
        STATE_ABILITY => config.ability,
        STATE_DEFAULTATTACK => RandomDefaultAttack(),
        STATE_STUN => config.stun,
        STATE_THROWAIR => config.throwAir,
        STATE_THROWDOWN => config.throwDown,
        STATE_DOWN => config.down,
        STATE_STANDUPDOWN => config.standUpDown,
        STATE_DIE => AnyOf(config.dies),
        STATE_TOVICTORY => config.toVictory,
        _ => config.victory,
    });

    /// <summary>
    /// Chooses the gait again from the current SPEED_RATIO, so a change of pace shows without
    /// entering a new state.
    /// </summary>
    void ICombatFigure.KeepPace() => Play(GetLocomotionAnimation(GetFloat(SPEED_RATIO)));

    protected override void OnEnabled()
    {
        base.OnEnabled();
        m_states?.Enter(STATE_IDLE);
    }
}
