/*
 * Shows a campaign stop on the set-up screen and handles its tiers and raids. SetContent calls
 * SetCampaignContent for this mode; choosing another tier asks the provider through SelectTier
 * and, if it agrees, draws the screen anew. Raids go to the provider too, and its completion event
 * comes back to HandleRaidComplete, which refreshes costs and buttons.
 */
namespace Quarnel;

/// <summary>A stop of the road: its ways, its stars, and the raid that spares the fight.</summary>
public sealed partial class GameScreenBattlePveSetup
{
    /// <summary>
    /// InitGameButtons gives btnRaid this name and Raid asks ButtonMgr about it, so both must use
    /// the same text.
    /// </summary>
    const string RAID_GATE = "PveSetupRaid";

    public Node[] pveCampaignRoot = [];
    public StarRating? stars;
    public Node? tierRoot;
    public Button? btnLeft, btnRight, btnRaid, btnRaids;
    public Label? labelSelectTier;

    /// <summary>The buttons of a stop that can be raided, and those of any other.</summary>
    public Node? costNoramlTran, costOtherTran;

    IBattlePveInfoProvider? Campaign => m_baseInfoProvider as IBattlePveInfoProvider;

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
        tierRoot.Show(info.maxTier > 1);
        // With tiers 1 to 3 and 2 selected both arrows show; at 1 the left one goes, at 3 the
        // right.
        btnLeft.Show(info.minTier < info.selectTier);
        btnRight.Show(info.selectTier < info.maxTier);
        labelSelectTier.Write(CampaignMgr.NameOfTier(info.selectTier));
        labelSelectTier?.Color = info.isLock ? UIUtility.RED : UIUtility.WHITE;
    }

    void ShowCost(UICampaignInfo info)
    {
        costNoramlTran.Show(info.isRaidWork);
        costOtherTran.Show(!info.isRaidWork);
        ShowFoodCost(info);
        labelRaidFoodCost.Write(info.raidFoodCost.ToString());
        if (info.isRaidWork) ShowRaidOrBattle();
    }

    void ShowRaidOrBattle()
    {
        var canRaid = Campaign is { CanRaid: true };
        btnRaid.Show(canRaid);
        btnBossBattle.Show(!canRaid);
    }

    void HandleRaidComplete()
    {
        // Asked from the provider, as m_tempInfo may date from before the raid.
        if (Campaign?.GetCampaignInfo() is not UICampaignInfo info) return;
        ShowCost(info);
        // ShowCost skips this when isRaidWork is false.
        ShowRaidOrBattle();
    }

    void Raid()
    {
        if (Campaign is { } campaign && ButtonMgr.Instance.NotifyButtonActivate(RAID_GATE)) campaign.RaidCampaign(true);
    }

    void ChooseRaids()
    {
        if (Campaign?.GetCampaignInfo() is UICampaignInfo info) GameUI.OpenDialog("RaidCampaign", info);
    }

    void SelectPreviousTier()
    {
        if (m_tempInfo is not null) SelectTier(m_tempInfo.selectTier - 1);
    }

    void SelectNextTier()
    {
        if (m_tempInfo is not { } info) return;
        if (info.selectTier == info.maxTier) GameUI.Warn("CAMPAIGN/TIER_LOCKED");
        else SelectTier(info.selectTier + 1);
    }

    void SelectTier(int tier)
    {
        // The provider decides whether the tier can be selected; a false answer, or no campaign,
        // leaves the screen as it is.
        if (Campaign?.SelectTier(tier) == true) SetContent();
    }
}
