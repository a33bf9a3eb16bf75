namespace Quarnel;

/// <summary>A stop of the road: its ways, its stars, and the raid that spares the fight.</summary>
public sealed partial class GameScreenBattlePveSetup
{
    const string RAID_GATE = "PveSetupRaid";

    public Node[] pveCampaignRoot = [];
    public StarRating? stars;
    public Node? tierRoot;
    public Button? btnLeft, btnRight, btnPreviosTier, btnEnterOtherBattle, btnRaid;
    public Label? labelSelectTier;
    public Grid? raidBattleButtonGrid, resTitleGrid;

    /// <summary>The price with a ticket, and that of food alone.</summary>
    public Node? costNoramlTran, costOtherTran;
    public Picture[] challengeCostIcons = [];

    bool m_costIconInit;

    IBattlePveInfoProvider? Campaign => m_baseInfoProvider as IBattlePveInfoProvider;

    void InitCostIcons()
    {
        if (m_costIconInit) return;
        m_costIconInit = true;
        if (ItemMgr.GetInfo(GameCore.Configuration.Get("Challenge Ticket Item", "")) is not { } ticket) return;
        foreach (var icon in challengeCostIcons) UIUtility.SetTexture(icon, ticket.icon);
    }

    void SetCampaignContent()
    {
        if (m_tempInfo is not UICampaignInfo info) return;
        ShowView(pveCampaignRoot);
        ShowTiers(info);
        ShowRegion(info);
        ShowCost(info);
        stars?.SetStars(info.starLevel);
        btnRank.Show(info.isFinal);
        btnRank?.OnClick.Set(() => GameUI.OpenDialog("CampaignRanking", info.chapter));
    }

    void ShowTiers(UICampaignInfo info)
    {
        var isBoss = Campaign is { isBossNode: true };
        var hasEasier = info.minTier < info.selectTier;
        var hasHarder = info.selectTier < info.maxTier;
        tierRoot.Show(info.maxTier > 1);
        btnLeft.Show(hasEasier);
        btnPreviosTier.Show(hasEasier);
        btnRight.Show(hasHarder);
        btnLastTierBattle.Show(!hasHarder && !isBoss);
        btnEnterOtherBattle?.Enabled = hasHarder;
        btnEnterOtherBattle.Show(isBoss || hasHarder);
        labelSelectTier.Write(UIUtility.Format(UIUtility.GetLocal("CAMPAIGN/TIER_INFO"), info.selectTier));
        labelSelectTier?.Color = info.isLock ? UIUtility.RED : UIUtility.WHITE;
        battleGrid?.Reposition();
    }

    void ShowCost(UICampaignInfo info)
    {
        costNoramlTran.Show(info.isRaidWork);
        costOtherTran.Show(!info.isRaidWork);
        ShowFoodCost(info);
        labelRaidFoodCost.Write(info.raidFoodCost.ToString());
        if (info.isRaidWork) ShowRaidOrBattle();
        resTitleGrid?.Reposition();
        raidBattleButtonGrid?.Reposition();
    }

    void ShowRaidOrBattle()
    {
        var canRaid = Campaign is { CanRaid: true };
        btnRaid.Show(canRaid);
        btnBossBattle.Show(!canRaid);
    }

    void HandleRaidComplete()
    {
        if (Campaign?.GetCampaignInfo() is not UICampaignInfo info) return;
        ShowCost(info);
        ShowRaidOrBattle();
    }

    void Raid()
    {
        if (Campaign is { } campaign && ButtonMgr.Instance.NotifyButtonActivate(RAID_GATE)) campaign.RaidCampaign(true);
    }

    void SelectPreviousTier()
    {
        if (m_tempInfo is not null) SelectTier(m_tempInfo.selectTier - 1);
    }

    void SelectNextTier()
    {
        if (m_tempInfo is not { } info) return;
        if (info.selectTier == info.maxTier) GameUI.Message(UIUtility.GetLocal("CAMPAIGN/TIER_LOCKED"), GameUI.MessageType.Warning);
        else SelectTier(info.selectTier + 1);
    }

    void SelectTier(int tier)
    {
        if (Campaign?.SelectTier(tier) == true) SetContent();
    }
}
