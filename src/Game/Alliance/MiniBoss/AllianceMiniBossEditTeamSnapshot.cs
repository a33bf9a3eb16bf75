namespace Quarnel;

/// <summary>The team against the house's boss. Nobody fights him twice.</summary>
public sealed class AllianceMiniBossEditTeamSnapshot : BattleEditTeamCostTroopSnapshot
{
    const BattleTeamType TEAM = BattleTeamType.BattleTeam_AllianceMiniBoss;

    sealed class Shared { public AllianceMiniBossEditTeamSnapshot? Last; }

    string m_infoTitle = "";

    public AllianceMiniBossEditTeamSnapshot(string? campaignId = null) : base(Heroes?.GetTeam(TEAM, campaignId))
    {
        battleModel = BattleMode.BATTLE_MODE_ALLIANCE_MINIBOSS;
        m_isDefense = false;
        World.State<Shared>().Last = this;
    }

    public static AllianceMiniBossEditTeamSnapshot? s_editTeamSnapshot => World.State<Shared>().Last;

    static HeroMgr? Heroes => PlayerMgr.GetLocalPlayer()?.HeroMgr;

    public override List<string> GetUsedIds() => AllianceMiniBossMgr.Instance.GetUsedUnits();

    public bool IsFightable()
    {
        m_infoTitle = FindObstacle() ?? "";
        return m_infoTitle == "";
    }

    public override bool TurnForward()
    {
        var boss = AllianceMiniBossMgr.Instance;
        if (boss.CampaignInfo is not { } row) return false;
        Heroes?.UpdateBattleTeams(TEAM, GetTeamBase(), false, null);
        if (IsFightable()) return SideBattle.Ask(TEAM, null, () => CombatMessage.SendAllianceMiniBossCampaignCombatInitReq(row, 0, boss.miniBossKey));
        GameUI.MessageBox(UIUtility.GetLocal(m_infoTitle));
        return false;
    }

    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOutParam("Snapshot", new AllianceMiniBossSetupSnapshot(),
            "BI", "screen_alliance_miniboss_campaign_editteam_btn_back", "doTrans", false);
        AllianceMiniBossMgr.Instance.DataUpdate();
        return true;
    }

    static string? FindObstacle()
    {
        var boss = AllianceMiniBossMgr.Instance;
        if (boss.CampaignInfo is null) return "ERROR/CAMPAIGN_IS_NONE";
        if (Heroes?.GetTeam(TEAM, null)?.IsValidTeam() != true) return "ERROR/CAMPAIGN_NO_COMMANDER";
        return boss.FoodCurrency < boss.GetFoodCost() ? "ERROR/CAMPAIGN_LACK_FOR_FOOD" : null;
    }
}
