namespace Quarnel;

/// <summary>The team against the world boss. Nobody fights him twice.</summary>
public sealed class WorldBossCampaignEditTeamSnapshot : BattleEditTeamCostTroopSnapshot
{
    const BattleTeamType TEAM = BattleTeamType.BattleTeam_WorldBoss;

    sealed class Shared { public WorldBossCampaignEditTeamSnapshot? Last; }

    string m_infoTitle = "";

    public WorldBossCampaignEditTeamSnapshot(string campaignId) : base(Heroes?.GetTeam(TEAM, campaignId))
    {
        battleModel = BattleMode.BATTLE_MODE_WORLDBOSS;
        m_isDefense = false;
        this.campaignId = campaignId;
        World.State<Shared>().Last = this;
    }

    public static WorldBossCampaignEditTeamSnapshot? s_worldBossCampaignEditTeamSnapshot => World.State<Shared>().Last;

    public string campaignId { get; }

    static HeroMgr? Heroes => PlayerMgr.GetLocalPlayer()?.HeroMgr;

    public override List<string> GetUsedIds() => WorldBossMgr.Instance.GetUsedUnits();

    public bool IsFightable()
    {
        if (FindObstacle() is not { } obstacle) return true;
        m_infoTitle = obstacle;
        return false;
    }

    public override bool TurnForward()
    {
        if (!WorldBossMgr.Instance.GetCampaignActive())
        {
            WorldBossMgr.ShowWarnningMessageBox();
            return false;
        }
        if (MgrResWorldBossCampaign.GetWorldBossCampaign(campaignId) is not { } row) return false;
        Heroes?.UpdateBattleTeams(TEAM, GetTeamBase(), false, campaignId);
        if (IsFightable()) return SideBattle.Ask(TEAM, campaignId, () => CombatMessage.SendWorldBossCampaignCombatInitReq(row, 0));
        GameUI.MessageBox(UIUtility.GetLocal(m_infoTitle));
        return false;
    }

    public override bool TurnBack()
    {
        var boss = WorldBossMgr.Instance;
        ClientContext.Instance.SwitchOutParam("BI", "screen_worldboss_campaign_editteam_btn_back", "doTrans", false, "Snapshot", boss);
        boss.DataUpdate();
        return true;
    }

    string? FindObstacle()
    {
        var boss = WorldBossMgr.Instance;
        if (MgrResWorldBossCampaign.GetWorldBossCampaign(campaignId) is null) return "ERROR/CAMPAIGN_IS_NONE";
        if (Heroes?.GetTeam(TEAM, campaignId)?.IsValidTeam() != true) return "ERROR/CAMPAIGN_NO_COMMANDER";
        return boss.food < boss.GetFoodCost() ? "ERROR/CAMPAIGN_LACK_FOR_FOOD" : null;
    }
}
