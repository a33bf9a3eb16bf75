/*
 * Binds the team editor to a war attack. AllianceWarMgr must have set its target first, because
 * AskForBattle sends AttackingNode with the request.
 */
namespace Quarnel;

/// <summary>The team for an attack on the heath. Whoever defends a place there stays where he is.</summary>
public sealed class AllianceWarEditTeamSnapshot() : ModeTeamSnapshot(BattleMode.BATTLE_MODE_ALLIANCE_WAR, BattleTeamType.BattleTeam_AllianceWar)
{
    /// <summary>
    /// Null frees no place, so the units on each place the player defends count as used.
    /// </summary>
    public override List<string> GetUsedIds() => AllianceWarMgr.Instance.GetUsedUnits(null);

    public override bool TurnBack()
    {
        TutorialMgr.Instance.AddEventCondition(TutorialEventCondition.In_AllianceWar);
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
        return true;
    }

    protected override void AskForBattle()
    {
        CombatObjMgr.Instance.Clear();
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.EditTeamConfirm);
        CombatMessage.SendAllianceCampaignCombatInitReq(AllianceWarMgr.Instance.AttackingNode);
    }

    /// <summary>
    /// All is true for an empty dictionary too, so no teams and only empty teams both give the
    /// error.
    /// </summary>
    protected override string? FindObstacle() =>
        SelectedUnitIdDic.Values.All(static units => units.Count == 0) ? "ERROR/BATTLE_TEAM_NOT_EXIST" : null;
}
