namespace Quarnel;

/// <summary>Has the player drag the battle's spell from its card to a place on the field. It ends when the spell is used.</summary>
public sealed class TActionSpellDrag : TActionDrag
{
    protected override DeployAreaArmy? Area => Deploy?.SpellDeployArea;

    protected override bool CanBegin => CombatMgr.Instance.IsInCombat;

    /// <summary>Without a spell there is nothing to teach.</summary>
    protected override bool HasReached => CombatMgr.Instance.spellBots is not { Count: > 0 } spells
        || spells.Find(spell => m_id == "" || spell.SpellBook == m_id) is { HasFireAbility: true };

    public override void Execute()
    {
        base.Execute();
        if (CombatMgr.Instance.BattleMode != BattleMode.BATTLE_MODE_CAMPAIGN || HasReached) EndReached();
    }

    public override void OnEventTrigger(TutorialEventTrigger trigger)
    {
        if (trigger == TutorialEventTrigger.CombatUsedSpell) EndAction();
    }

    protected override bool SelectPreHandler(int id, bool select) => false;

    protected override Node? FindThing() => ButtonMgr.Instance.GetButton("CombatSpell").OrNone()?.Node;

    protected override void EndReached()
    {
        ForceAllComplete = true;
        EndAction();
    }
}
