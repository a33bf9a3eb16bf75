/*
 * Defines the army's states and runs those in which it does not move or fight. Commands such as
 * StunArmy or Die only request a transition; the entry handler then passes the change to the
 * commander and soldiers, and the exit handler takes it back. CreateStateMachine must run before
 * any command and ties in the handlers for moving and abilities as well. Victory and death have no
 * exit handler and lock the machine.
 */
namespace Quarnel;

/// <summary>What it is doing, and the states that hold it still: stun, turtle, hiding, victory and death.</summary>
public sealed partial class Army
{
    public const string k_idleState = "IdleState";
    public const string k_deathState = "DeathState";
    public const string k_victoryState = "VictoryState";
    public const string k_stunState = "StunState";
    public const string k_turtleState = "TurtleState";
    public const string k_movePathState = "MovePathState";
    public const string k_moveTargetState = "MoveTargetState";
    public const string k_startActiveAbilityState = "StartActiveAbilityState";
    public const string k_activeAbilityState = "ActiveAbilityState";
    public const string k_defaultAbilityState = "DefaultAbilityState";
    public const string k_marchState = "MarchState";
    public const string k_teleportState = "TeleportState";
    public const string k_hideState = "HideState";

    /// <summary>
    /// Seconds that the bar outlasts its army.
    /// </summary>
    const float DEATH_WAIT = 0.5f, TRAP_DEATH_WAIT = 5;

    SimpleStateMachine m_sm = null!;
    PlayedFX m_stunFx;
    /// <summary>
    /// Set while the wait after death is running, so that OnDestroyed can cancel it.
    /// </summary>
    InvokerEntry? m_deathWait;

    /// <summary>Null until its first command.</summary>
    public string? ArmyState => m_sm.State;
    /// <summary>
    /// Also true before the first command, when the state is still null.
    /// </summary>
    public bool IsAlive => ArmyState != k_deathState;
    public bool IsIdle => ArmyState == k_idleState;
    public bool IsHidden => ArmyState == k_hideState;

    public void HideArmy(bool hide) => Hold(k_hideState, hide);

    public void StunArmy(bool activate) => Hold(k_stunState, activate);

    public void TurtleArmy() => m_sm.Transition(k_turtleState);

    public void Die() => m_sm.Transition(k_deathState);

    public void Victory() => m_sm.Transition(k_victoryState);

    /// <summary>
    /// Switching off works only from the very state it names. If a stunned army has since gone into
    /// turtle, StunArmy(false) leaves it there.
    /// </summary>
    void Hold(string state, bool on)
    {
        if (on) m_sm.Transition(state);
        else if (m_sm.IsState(state)) m_sm.Transition(k_idleState);
    }

    /// <summary>
    /// A new state needs its name above and an entry here. Null stands for a step with nothing to
    /// do.
    /// </summary>
    void CreateStateMachine()
    {
        m_sm = SimpleStateMachine.CreateSSM(Node, "Army");
        m_sm.AddState(new(k_idleState, update: () => FaceTarget(CurrentTarget)));
        // No entry handler: whether a marching army moves is settled in each update.
        m_sm.AddState(new(k_marchState, null, OnUpdateMarch, OnExitMove));
        m_sm.AddState(new(k_movePathState, OnEntryMove, OnUpdateMovePath, OnExitMove));
        m_sm.AddState(new(k_moveTargetState, OnEntryMove, OnUpdateMoveTarget, OnExitMove));
        m_sm.AddState(new(k_teleportState, OnEntryTeleport, OnUpdateTeleport, OnExitTeleport));
        m_sm.AddState(new(k_startActiveAbilityState, null, OnUpdateStartActiveAbility, OnExitStartActiveAbility));
        m_sm.AddState(new(k_activeAbilityState, OnEntryActiveAbility, OnUpdateActiveAbility, OnExitActiveAbility));
        m_sm.AddState(new(k_defaultAbilityState, OnEntryDefaultAbility, OnUpdateDefaultAbility, OnExitDefaultAbility));
        m_sm.AddState(new(k_stunState, OnEntryStun, null, OnExitStun));
        m_sm.AddState(new(k_turtleState, OnEntryTurtle, null, OnExitTurtle));
        m_sm.AddState(new(k_hideState, OnEntryHide, null, OnExitHide));
        m_sm.AddState(new(k_victoryState, OnEntryVictory));
        m_sm.AddState(new(k_deathState, OnEntryDeath));
    }

    void OnEntryHide(string previous)
    {
        MyCommander.BeginHide();
        // While hidden it is not on offer as a target; OnExitHide enters it again.
        TargetMgr.Instance.UnRegister(this);
    }

    void OnExitHide(string next)
    {
        MyCommander.EndHide();
        TargetMgr.Instance.Register(this);
    }

    void OnEntryStun(string previous)
    {
        MyCommander.BeginStun();
        // Reaches those who stand and fight, not the flying or fallen, who are kept in the
        // mustered list alone.
        foreach (var soldier in m_soldiers) soldier.BeginStun();
        PlayStunFx();
    }

    void OnExitStun(string next)
    {
        MyCommander.EndStun();
        foreach (var soldier in m_soldiers) soldier.EndStun();
        StopStunFx();
    }

    void PlayStunFx()
    {
        // An empty name means that no effect is configured; the stun itself holds all the same.
        var name = GameCore.Configuration.Get("ArmyStunFX", "");
        if (name == "") return;
        // Hangs on the commander's HUD point, or on the army's node if his model has none.
        m_stunFx = new(FXMgr.PlayFX(name, MyCommander.GetAttachPoint(k_hudAttachPointName) ?? Node, default, default));
        if (m_stunFx.Node is { } effect) effect.SetLayer(MyCommander.Node.Layer);
        else Log.Warn($"Army, Unable to spawn Stun FX {name}.");
    }

    void StopStunFx()
    {
        // Comes here even if no effect was started; the field then holds its default value.
        // Resetting it keeps DestroyFigures from stopping an old effect again.
        m_stunFx.End();
        m_stunFx = default;
    }

    void OnEntryTurtle(string previous)
    {
        MyCommander.BeginTurtle();
        foreach (var soldier in m_soldiers) soldier.BeginTurtle();
    }

    void OnExitTurtle(string next)
    {
        MyCommander.EndTurtle();
        foreach (var soldier in m_soldiers) soldier.EndTurtle();
    }

    void OnEntryVictory(string previous)
    {
        // Locked on entry, as for death, since this state is meant to be the last.
        m_sm.Lock = true;
        MyCommander.Victory();
        foreach (var soldier in m_soldiers) soldier.Victory();
        onVictory?.Invoke();
    }

    void OnEntryDeath(string previous)
    {
        m_sm.Lock = true;
        // Health reports at least 1 until the death state is reached, so the stats are set to zero
        // here for those who read them directly.
        m_stats.CurrentHp = 0;
        TargetMgr.Instance.UnRegister(this);
        // A queued ability would otherwise wait on an army that can no longer cast it.
        CombatMgr.Instance.RemoveFromActiveAbilityQueue(ArmyId);
        // Listeners hear of the death before the commander and soldiers are told to die.
        ICO_OnDeath?.Invoke(this);
        MyCommander.Die();
        GiveClockBack();
        // While throwers remain the soldiers are not killed here.
        if (m_throwers.Count == 0) KillAllSoldiers();
        if (m_collider != null) m_collider.Enabled = false;
        UpdateUICombatArmyInfo();       // a bot may read it before the next frame does that
        CombatMgr.Instance.ForceArmyUpdateStatus(this);
        m_deathWait = Invoker.Instance.Invoke(OnDeathWaitOver, unitType == UnitType.UNIT_TRAP ? TRAP_DEATH_WAIT : DEATH_WAIT);
    }

    void OnDeathWaitOver()
    {
        // Cleared first, so that OnDestroyed does not cancel a call that has already run.
        m_deathWait = null;
        // In such a battle the boss's bar shows the mean with his partners, so it must outlive
        // him.
        if (!(IsBoss && IsBossBattle)) DisposeArmyHud();
    }
}
