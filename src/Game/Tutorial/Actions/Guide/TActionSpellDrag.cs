namespace Quarnel;

/// <summary>Has the player drag the battle's spell from its card to a place on the field. It ends when the spell is used.</summary>
public sealed class TActionSpellDrag : TActionDeployDrag
{
    GameButton? spellBtn;

    public override TutorialAction MakeCopy() => CopyDragTo(new TActionSpellDrag());

    public override void Execute()
    {
        m_showNoticeOccupier = false;
        base.Execute();
        spellBtn = ButtonMgr.Instance.GetButton("CombatSpell");
        if (CombatMgr.Instance.BattleMode != BattleMode.BATTLE_MODE_CAMPAIGN)
        {
            Log.Info("Tutorial Action: TActionSpellDrag excute. not campaign!");
            EndReached();
            return;
        }
        if (HasReached()) EndReached();
        else if (spellBtn == null)
        {
            Log.Info("Tutorial Action: TActionSpellDrag excute. can not find CombatSpell!");
            EndAction();
        }
    }

    public override void OnEventTrigger(TutorialEventTrigger trigger)
    {
        switch (trigger)
        {
            case TutorialEventTrigger.CombatBeginMoveingSpell: m_state = State.Moving; break;
            case TutorialEventTrigger.CombatCancelSpell: m_state = State.None; break;
            case TutorialEventTrigger.CombatUsedSpell: EndAction(); break;
        }
    }

    protected override bool SelectPreHandler(int id, bool select) => false;

    protected override bool CanBegin() => CombatMgr.Instance.IsInCombat;

    /// <summary>Without a spell there is nothing to teach.</summary>
    protected override bool HasReached() => CombatMgr.Instance.spellBots is not { Count: > 0 } spells
        || spells.Find(spell => m_selectedHero == "" || spell.SpellBook == m_selectedHero) is { HasFireAbility: true };

    protected override void EndReached()
    {
        ForceAllComplete = true;
        EndAction();
    }

    protected override void StartProgress()
    {
        if (m_begin) return;
        if (DeployMgr.Existing.OrNone() is null) ActionComplete();
        else BeginGuide();
    }

    protected override void CreateIndicators()
    {
        if (spellBtn != null && DeployMgr.Existing.OrNone()?.SpellDeployArea is { } area) PointFrom(spellBtn.Node, area.GridToWorld(m_destPos));
    }
}
