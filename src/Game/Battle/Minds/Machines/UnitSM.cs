/*
 * Runs an army that stands for a spell, with display and blocking switches taken from its unit
 * info. Initialize reads the bot and the switches and then enters idle at once; entering idle
 * applies the switches. Each idle update refreshes the target, and once the bot has fired, the
 * army is sent to its death.
 */
namespace Quarnel;

/// <summary>An army that stands for a spell on the field. Its bot fires the spell, and that is its end.</summary>
public sealed class UnitSM() : StandingSM("Unit SM")
{
    SpellAbilityBot? m_bot;
    bool m_disableSreach, m_hideHud, m_hideSelf, m_disableBlocker;

    public override void Initialize(ArmyAI inAi)
    {
        base.Initialize(inAi);
        m_bot = inAi.MyArmy.Node.Get<SpellAbilityBot>();
        ReadUnitInfo(inAi.MyArmy);
        // Must come last: OnEntryIdle uses the switches that ReadUnitInfo has just filled.
        SM.Transition(k_idleState);
    }

    /// <summary>
    /// Runs on each entry into idle, also after an active ability, so it has to bear being
    /// repeated.
    /// </summary>
    protected override void OnEntryIdle(string previous)
    {
        var army = MyAI.MyArmy;
        CombatMgr.Instance.HideArmy(army.ArmyId, m_hideSelf);
        MyAI.DisableTargeting = m_disableSreach;
        MyAI.DisableSearch = m_disableSreach;
        army.ArmyHud?.SetHudActive(!m_hideHud);
        if (m_disableSreach) TargetMgr.Instance.UnRegister(MyAI);
        if (m_disableBlocker)
        {
            PathFinder.Instance.DisableBlocker(army);
            PathFinder.Instance.UnRegisterBlocker(army);
        }
    }

    protected override void OnUpdateIdle()
    {
        UpdateTarget();
        // Raises the flag just before TryEnd reads it, so the death follows in the same update.
        // Without a bot this never applies.
        if (m_bot is { HasFireAbility: true }) TriggerDeath();
        if (!TryEnd()) TryActiveAbility();
    }

    // No command is posted: the controller finds the new pair by itself.
    protected override void DropTarget() => TargetMgr.Instance.ClearManualTarget(MyAI);

    protected override void SetTarget(Army target)
    {
        // UpdateTarget calls this again as long as the controller has no current pair, so a match
        // that is already made is left alone.
        if (CombatObjMgr.Instance.GetAI(target.ArmyId) is { } ai && TargetMgr.Instance.MyMatchMaker.IsTarget(MyAI, ai)) return;
        TargetMgr.Instance.SetManualTarget(MyAI, target);
    }

    void ReadUnitInfo(Army army)
    {
        // Without a definition or info the switches stay false, and nothing is hidden or disabled.
        if (HeroMgr.GetDef(army.unitKey) is not { } def || MgrResUnitsInfo.GetInfo(def.type) is not { } info) return;
        m_disableSreach = info.disableSreach;
        m_hideHud = info.hideHud;
        m_disableBlocker = info.disableBlocker;
        // Only the enemy's team may be hidden; for others m_hideSelf stays false.
        if (army.Team != Team.TEAM_ENEMY) return;
        m_hideSelf = info.hideInEnemy;
        army.HideArmy(m_hideSelf);
    }
}
