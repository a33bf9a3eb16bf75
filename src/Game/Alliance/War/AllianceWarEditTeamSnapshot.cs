namespace Quarnel;

/// <summary>The team for an attack on the heath. Whoever defends a place there stays where he is.</summary>
public sealed class AllianceWarEditTeamSnapshot : BattleEditTeamCostTroopSnapshot
{
    const BattleTeamType TEAM = BattleTeamType.BattleTeam_AllianceWar;

    readonly Player? owner = PlayerMgr.GetLocalPlayer();

    public AllianceWarEditTeamSnapshot() : base(PlayerMgr.GetLocalPlayer()?.HeroMgr.GetTeam(TEAM, null))
    {
        battleModel = BattleMode.BATTLE_MODE_ALLIANCE_WAR;
        m_isDefense = false;
    }

    public void SaveTeam() => owner?.HeroMgr.UpdateBattleTeams(TEAM, GetTeamBase(), save: true, null);

    public override List<string> GetUsedIds() => AllianceWarMgr.Instance.GetUsedUnits(null);

    public override bool TurnForward()
    {
        if (SelectedUnitIdDic.Values.All(static units => units.Count == 0))
        {
            GameUI.MessageBox(UIUtility.GetLocal("ERROR/BATTLE_TEAM_NOT_EXIST"));
            return false;
        }
        if (QNetworkClient.IsAwaited(MessageId.MSG_COMBAT_INIT_REQ)) return false;
        SaveTeam();
        CombatObjMgr.Instance.Clear();
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.EditTeamConfirm);
        CombatMessage.SendAllianceCampaignCombatInitReq(AllianceWarMgr.Instance.AttackingNode);
        return true;
    }

    public override bool TurnBack()
    {
        TutorialMgr.Instance.AddEventCondition(TutorialEventCondition.In_AllianceWar);
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
        return true;
    }
}
