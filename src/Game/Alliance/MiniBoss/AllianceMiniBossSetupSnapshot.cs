namespace Quarnel;

/// <summary>What the set-up screen shows of the house's boss. All of it lies with the manager.</summary>
public sealed class AllianceMiniBossSetupSnapshot : IBattleAllianceMiniBossSetupInfoProvider
{
    /// <summary>The screen listens to the manager instead.</summary>
    public event Action? OnDataUpdate { add { } remove { } }

    public int food => Boss.FoodCurrency;
    public int foodCapacity => Boss.FoodCapacity;

    static AllianceMiniBossMgr Boss => AllianceMiniBossMgr.Instance;

    public void ReqUpdate() => Boss.ReqUpdate();

    public bool EnterRanking() => Boss.OpenScreenRanking();

    public bool EnterRewards()
    {
        GameUI.OpenDialog("AllianceRaidsBonusReward", new AllianceMiniBossBonusSnapshot());
        return true;
    }

    public bool EnterEdit() => Boss.OpenEditTeam();

    public UICampaignBaseInfo? GetCampaignInfo()
    {
        if (Boss.CampaignInfo is not { } row) return null;
        var info = new UIAllianceMiniBoss
        {
            loots = row.GetLoots(),
            foodCost = Boss.GetFoodCost(),
            campaignName = row.nameKey ?? "",
            campaignDescription = row.descKey ?? "",
            resetTime = (int)Boss.GetRemainingTime(),
            regionBg = CampaignMgr.GetChapterInfo(Boss.GetCurrentBossChapter())?.icon ?? "",
        };
        info.armyHeros = EnemyCard.AllOf(row.encounterId, out info.enemiesPower);
        return info;
    }

    public UICombatRewardDetail? GetRewardDetail(string id)
    {
        if (SnapshotUtility.GetRewardDetail(id) is not { } detail) return null;
        if (Boss.CampaignInfo is { } row) detail.dropRateDesc = SnapshotUtility.GetCampaignDropRateLocTag(row.GetDropRate(id));
        detail.context = "campaign";
        return detail;
    }

    public bool Back()
    {
        ClientContext.Instance.SwitchOutToRegions("screen_alliance_miniboss_campaign_setup_btn_back");
        return true;
    }
}
