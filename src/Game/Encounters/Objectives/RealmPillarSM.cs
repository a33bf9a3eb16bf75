/*
 * Runs a prop through a state machine: a pause, a timed wait, hiding, showing itself, its active
 * ability, and then a loop of idling and healing. It comes out when PillarActive is set and the
 * boss is low, and hides again once he has recovered. Leaving the active state makes the prop a
 * target and shields the boss, and entering the hidden state turns both round. SetTarget must run
 * before a state reads the boss, since m_myTarget starts out null.
 */
namespace Quarnel;

/// <summary>
/// What drives a prop: hidden until it is its turn and the boss is nearly beaten, then it draws all blows on itself and mends him.
/// </summary>
public sealed class RealmPillarSM : AISMBAse
{
    const string k_pauseState = "Pause", k_beginCombatState = "BeginCombat", k_idleState = "Idle", k_hiddenState = "Hidden", k_showState = "Show",
        k_healingState = "Healing", k_fireActive = "FireActive", k_activeAbilityState = "Active", k_deathState = "Death";
    /// <summary>
    /// The wide gap keeps the prop from popping in and out: a boss healed from 15 to 60 percent is
    /// neither below 0.2 nor above 0.95, so nothing changes.
    /// </summary>
    const float IN_NEED = 0.2f, RECOVERED = 0.95f;

    ArmyAI m_myTarget = null!;
    bool m_triggerDeath;

    public RealmPillarSM() => SMName = "Realm Pillar SM";

    /// <summary>Seconds until it hides.</summary>
    public float CombatBeginWaitTime { get; set; }

    /// <summary>It is its turn to come out.</summary>
    public bool PillarActive { get; set; }

    Army Boss => m_myTarget.MyArmy;
    /// <summary>
    /// A boss with no maximum health counts as 0 instead of causing a division by zero.
    /// </summary>
    float BossHealth => Boss.MaxHp < 1 ? 0 : Boss.Health / (float)Boss.MaxHp;

    public void SetTarget(ArmyAI inAi)
    {
        m_myTarget = inAi;
        CombatMgr.Instance.SetArmyTarget(MyAI.MyArmy.ArmyId, inAi.MyArmy.ArmyId, 0, CombatPairType.COMBAT_PAIR_NONE);
    }

    public override void Initialize(ArmyAI inAi)
    {
        base.Initialize(inAi);
        SM.AddState(new(k_pauseState));
        // The third argument is the update step, and it asks for Hidden without a check of its
        // own, so the delay rests on the WaitTime set on entry.
        SM.AddState(new(k_beginCombatState, _ => SM.WaitTime = CombatBeginWaitTime, () => SM.Transition(k_hiddenState)));
        SM.AddState(new(k_idleState, update: OnUpdateIdle));
        // The blocker comes back on the way out, to match OnEntryHidden, which takes it down; the
        // two have to stay paired.
        SM.AddState(new(k_hiddenState, OnEntryHidden, OnUpdateHidden, _ => PathFinder.Instance.EnableBlocker(MyAI.MyArmy)));
        SM.AddState(new(k_showState, _ => Hide(false), OnUpdateShow));
        SM.AddState(new(k_healingState, _ => MyAI.FireDefault(MyAI.DefaultAbility!), OnUpdateHealing));
        // There is no update step here: the state waits for TriggerActive to carry it on.
        SM.AddState(new(k_fireActive, _ => CombatMgr.Instance.TriggerCommanderAbility(MyAI.MyArmy.ArmyId, false)));
        SM.AddState(new(k_activeAbilityState, OnEntryActive, OnUpdateActive, OnExitActive));
        SM.AddState(new(k_deathState, OnEntryDeath));
        SM.Transition(k_pauseState);
        inAi.DisableTargeting = true;
    }

    public override void BeginCombat() => SM.Transition(k_beginCombatState);

    public override void EndCombat()
    {
        // A locked machine has died, and must stay in Death.
        if (!SM.Lock) SM.Transition(k_pauseState);
    }

    /// <summary>The machine steps itself.</summary>
    public override void Update() { }

    public override void TriggerActive()
    {
        if (SM.IsState(k_fireActive)) SM.Transition(k_activeAbilityState);
    }

    public override void TriggerVictory()
    {
        if (SM.Lock) return;
        Hide(true);
        SM.Transition(k_pauseState);
        MyAI.CommandVictory();
    }

    public override void TriggerDeath() => m_triggerDeath = true;

    void Hide(bool hide) => CombatMgr.Instance.HideArmy(MyAI.MyArmy.ArmyId, hide);

    void ShieldBoss(bool isShielded)
    {
        m_myTarget.DisableTargeting = isShielded;
        m_myTarget.DisableSearch = isShielded;
    }

    void OnUpdateIdle()
    {
        // Death comes first and is looked for here alone, so a prop flagged dead while healing
        // finishes that state before it dies. A boss at 96 percent who is still curled up does not
        // send it into hiding.
        if (!MyAI.HasHP || m_triggerDeath) SM.Transition(k_deathState);
        else if (BossHealth > RECOVERED && !Boss.IsCombatTurtle) SM.Transition(k_hiddenState);
        else if (MyAI.DefaultAbility?.IsReady() == true) SM.Transition(k_healingState);
    }

    void OnEntryHidden(string previous)
    {
        Hide(true);
        MyAI.DisableTargeting = true;
        TargetMgr.Instance.CancelTargetFor(MyAI);
        ShieldBoss(false);
        PathFinder.Instance.DisableBlocker(MyAI.MyArmy);
    }

    void OnUpdateHidden()
    {
        if (PillarActive && BossHealth < IN_NEED) SM.Transition(k_showState);
    }

    void OnUpdateShow()
    {
        if (MyAI.MyArmy.IsIdle && MyAI.MyArmy.MyCommander.IsVisualIdle) SM.Transition(k_fireActive);
    }

    void OnUpdateHealing()
    {
        if (MyAI.DefaultAbility!.IsDone() && MyAI.MyArmy.IsIdle) SM.Transition(k_idleState);
    }

    void OnEntryActive(string previous)
    {
        if (MyAI.MyArmy.ActiveAbility is { } ability) MyAI.FireActive(ability);
        else SM.Transition(k_idleState);
    }

    /// <summary>A boss who has died meanwhile will never curl up, and nobody could strike a prop that waited for it.</summary>
    void OnUpdateActive()
    {
        var isDone = MyAI.MyArmy.ActiveAbility!.IsDone() && MyAI.MyArmy.IsIdle;
        if (isDone && (Boss.IsCombatTurtle || !Boss.IsAlive)) SM.Transition(k_idleState);
    }

    void OnExitActive(string next)
    {
        MyAI.DisableTargeting = false;
        ShieldBoss(true);
        // With one living friend or none, the boss's own target is cancelled; from two on, his
        // attackers are dealt with instead.
        if (CombatObjMgr.Instance.GetAllArmies().Count(static army => army.Team == Team.TEAM_FRIEND && army.IsAlive) < 2)
            TargetMgr.Instance.CancelTargetFor(m_myTarget);
        else TargetMgr.Instance.CancelAttackersFor(m_myTarget, m_myTarget.CurrentTarget);
    }

    void OnEntryDeath(string previous)
    {
        MyAI.CommandDied();
        SM.Lock = true;
        // The shield has to come off here too, or the boss would stay out of reach with no prop
        // left to strike.
        ShieldBoss(false);
    }
}
