namespace Quarnel;

/// <summary>The team for an attack in the arena: on the chapter's opponent, on somebody challenged, or on the last victor once more.</summary>
public class PvpEditTeamSnapshot(int chapter, string challengeId, string retryId) : ModeTeamSnapshot(BattleMode.BATTLE_MODE_PVP, BattleTeamType.BattleTeam_Pvp)
{
    protected readonly int m_chapter = chapter;

    public override List<string> GetUsedIds() =>
        PvpMgr.Instance.ReusedUnitsEnable ? PlayerMgr.GetLocalPlayer()?.GetPvpUseUnitId(m_chapter) ?? [] : [];

    public override bool TurnBack()
    {
        TutorialMgr.Instance.AddEventCondition(TutorialEventCondition.In_PvpBuilding);
        ClientContext.Instance.SwitchOutParam(new() { Trigger = ContextNodeType.RegionSelect, UseCache = true });
        return true;
    }

    protected sealed override void AskForBattle()
    {
        ClearField();
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.EditTeamConfirm);
        AskForOpponent();
    }

    protected virtual void AskForOpponent()
    {
        if (challengeId != "") CombatMessage.SendPvpChallengeCombatInitReq(challengeId, m_chapter);
        else if (retryId != "") CombatMessage.SendPvpRetryChallengeCombatInitReq(retryId, m_chapter);
        else CombatMessage.SendPvpCombatInitReq(0, m_chapter);
    }

    protected override string? FindObstacle() => EditTeam.Count == 0 ? "ERROR/EMPTY_PVP_HERO_TEAM" : null;

    protected virtual void ClearField() => CombatObjMgr.Instance.Clear();
}

/// <summary>The team for a friendly fight against a member of the alliance.</summary>
public sealed class MgrAlliancePvpChallengeTest(string opponent, int chapter) : PvpEditTeamSnapshot(chapter, "", "")
{
    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOut(ContextNodeType.AllianceMain);
        return true;
    }

    protected override void AskForOpponent() => CombatMessage.SendPvpTestAllCombatInitReq(opponent);
}

/// <summary>The team for revenge on somebody who has beaten the player's defence.</summary>
public sealed class PvpRevengeEditTeamSnapshot(UIReplayInfo battle) : PvpEditTeamSnapshot(battle.chapter, "", "")
{
    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOut(ContextNodeType.RegionSelect);
        return true;
    }

    protected override void AskForOpponent() => CombatMessage.SendRevengeCombatInitReq(battle.battleId, battle.revengeId, battle.chapter);
}
