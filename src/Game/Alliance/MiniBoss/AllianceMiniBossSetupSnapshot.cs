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

    public UICampaignBaseInfo? GetCampaignInfo() => Boss.GetCampaignInfo();

    public UICombatRewardDetail? GetRewardDetail(string id) => Boss.GetRewardDetail(id);

    public bool Back()
    {
        ClientContext.Instance.SwitchOutToRegions("screen_alliance_miniboss_campaign_setup_btn_back");
        return true;
    }
}
