namespace Quarnel;

/// <summary>The team against a boss of the raid; each boss has his own.</summary>
public sealed class AllianceCampaignEditTeamSnapshot : BattleEditTeamCostTroopSnapshot
{
    const BattleTeamType TEAM = BattleTeamType.BattleTeam_AllianceCampaign;

    sealed class Shared { public AllianceCampaignEditTeamSnapshot? Last; }

    readonly string campaignName;
    string m_infoTitle = "";

    public AllianceCampaignEditTeamSnapshot(string campaignName) : base(Heroes?.GetTeam(TEAM, campaignName))
    {
        battleModel = BattleMode.BATTLE_MODE_ALLIANCE_CAMPAIGN;
        m_isDefense = false;
        this.campaignName = campaignName;
        World.State<Shared>().Last = this;
    }

    public static AllianceCampaignEditTeamSnapshot? s_allianceCampaignEditTeamSnapshot => World.State<Shared>().Last;

    static HeroMgr? Heroes => PlayerMgr.GetLocalPlayer()?.HeroMgr;

    public override List<string> GetUsedIds() => AllianceCampaignMgr.Instance.GetUsedUnits();

    public bool IsFightable()
    {
        m_infoTitle = FindObstacle() ?? "";
        return m_infoTitle == "";
    }

    public override bool TurnForward()
    {
        if (AllianceCampaignMgr.GetAllianceCampaignInfo(campaignName) is not { } row) return false;
        Heroes?.UpdateBattleTeams(TEAM, GetTeamBase(), false, campaignName);
        if (IsFightable()) return SideBattle.Ask(TEAM, campaignName, () => CombatMessage.SendAllianceCampaignCombatInitReq(row, 0));
        GameUI.MessageBox(UIUtility.GetLocal(m_infoTitle));
        return false;
    }

    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOutParam("Snapshot", AllianceMgr.Instance, "BI", "screen_alliance_campaign_editteam_btn_back", "doTrans", false);
        AllianceCampaignMgr.Instance.DataReady();
        return true;
    }

    string? FindObstacle()
    {
        if (AllianceCampaignMgr.GetAllianceCampaignInfo(campaignName) is null) return "ERROR/CAMPAIGN_IS_NONE";
        if (Heroes?.GetTeam(TEAM, campaignName)?.IsValidTeam() != true) return "ERROR/CAMPAIGN_NO_COMMANDER";
        return AllianceCampaignMgr.Instance.food < AllianceMgr.Instance.GetInprocessCampaignFoodCost() ? "ERROR/CAMPAIGN_LACK_FOR_FOOD" : null;
    }
}
