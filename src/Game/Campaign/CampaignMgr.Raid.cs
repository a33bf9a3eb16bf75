namespace Quarnel;

/// <summary>A stop that has been won with all stars gives its loot without a fight. The food goes at once; the realm's totals follow.</summary>
public sealed partial class CampaignMgr
{
    UIInventoryItemDetailFrom? m_fromInfo;

    public bool CanRaid => CanRaidAt(m_campaignName, EncounterTier);

    public bool isBossNode => GetResCampaignInfo(m_campaignName) is { isBossNode: true };

    public bool CanAddResource => IsCampaignFinished(GameCore.Configuration.Get("PveAddResourceUnlock", ""), checkStar: false);

    public int raidTicket => CountOf(RaidTicketItem);

    static string RaidTicketItem => GameCore.Configuration.Get("Raid Ticket Item", "");

    /// <summary>How many raids the slips and the food allow at once.</summary>
    public static int GetCampaignRaidMaxCount(string campaignUname)
    {
        var most = Math.Min(GameCore.Configuration.GetInt("CampaignRaidsAtOnce", 10), Instance.raidTicket);
        if (GetResCampaignTierInfo(campaignUname) is { foodCost: > 0 } row) most = Math.Min(most, Instance.food / row.foodCost);
        return Math.Max(most, 1);
    }

    /// <returns>The request has gone out without a question to the player.</returns>
    public bool RaidCampaign(bool canDialogManaFull)
    {
        if (QNetworkClient.IsAwaited(MessageId.MSG_CAMPAIGN_RAID_REQ)) return false;
        if (!IsCampaignFinished(CampaignUID, checkStar: true)) return Decline("CAMPAIGN/STARS_LIMIT_FOR_RAID", GameUI.MessageType.Error);
        if (GetResCampaignTierInfo(m_campaignName, EncounterTier) is not { rechallenge: true }) return false;
        var price = GetRaidFoodCost(m_campaignName);
        if (!DemandFood(price)) return false;
        if (GetRaidCount(m_campaignName) == GameCore.Configuration.GetInt("CampaingRaidCount", 3))
        {
            GameUI.Prompt(UIUtility.GetLocal("CAMPAIGN/RAID_TIP_CONTENT"), UIUtility.GetLocal("CAMPAIGN/RAID_TIP_TITLE"),
                HandleCampaignRaidTip, UIUtility.GetLocal("PRE_BATTLE_RAID"), UIUtility.GetLocal("CANCEL"));
            return false;
        }
        SpendFood(price);
        SendRaid(m_campaignName, EncounterTier, 1);
        return true;
    }

    /// <summary>Raids the stop and tier that an item's list of sources names.</summary>
    public void RaidCampaign(UIInventoryItemDetailFrom? fromInfo)
    {
        if (fromInfo is null) return;
        m_fromInfo = fromInfo;
        var name = fromInfo.link;
        SplitTierFromCampaignId(ref name, out var tier);
        if (GetResCampaignInfo(name) is not { } stop) return;
        SetupCampaign(stop, tier);
        RaidCampaign(false);
    }

    /// <summary>Several raids at once take a slip each. Their price is that of battles, however often the day has seen a raid.</summary>
    public bool RaidCampaignWithName(int count, string campaignUname)
    {
        if (QNetworkClient.IsAwaited(MessageId.MSG_CAMPAIGN_RAID_REQ)) return false;
        if (!IsCampaignFinished(campaignUname, checkStar: true)) return Decline("CAMPAIGN/STARS_LIMIT_FOR_RAID", GameUI.MessageType.Error);
        if (raidTicket < count) return Decline("MSG_NOT_ENOUGH_RAID_TOKENS", GameUI.MessageType.Normal);
        if (GetResCampaignTierInfo(campaignUname) is not { rechallenge: true } row) return false;
        if (!DemandFood(row.foodCost * count)) return false;
        SpendFood(row.foodCost * count);
        SendRaid(row.name, row.tier, count);
        return true;
    }

    public static bool CanRaidAt(string campaignName, int tier) =>
        IsCampaignFinished(CorrectUnique(campaignName, tier), checkStar: true)
        && GetResCampaignInfo(campaignName) is { isBossNode: false }
        && IsCampaignFinished(GameCore.Configuration.Get("PveRaidUnlock", ""), checkStar: false);

    static int CountOf(string item) => PlayerMgr.GetLocalPlayer()?.GetItem(item)?.number ?? 0;

    static void SpendFood(int price) => PlayerMgr.GetLocalPlayer()?.AddResource(ResourceType.ResFoodCurrency, -price, overLimit: false);

    /// <summary>Whoever had come by the bag's "where to get it" finds back there.</summary>
    static void LeaveItem()
    {
        if (!GameUI.IsDialogOpened(ITEM_DIALOG)) return;
        var wayBack = PlayerSnapshot.Instance.States;
        if (!wayBack.Contains("AddHeroStoneLink")) wayBack.Add("BackItemLink");
        GameUI.CloseDialog(ITEM_DIALOG);
    }

    static bool DemandFood(int price) => SideBattle.DemandFood(price, "screen_pvesetup_raid_check", LeaveItem);

    void HandleCampaignRaidTip(bool confirm)
    {
        if (confirm) SendRaid(m_campaignName, EncounterTier, 1);
    }

    void SendRaid(string campaignName, int tier, int count)
    {
        CombatMessage.SendCampaignRaidReq(campaignName, tier, count);
        UpdateFromInfo();
    }

    void UpdateFromInfo()
    {
        if (m_fromInfo?.link != CampaignUID)
        {
            m_fromInfo = null;
            return;
        }
        ItemsSnapshot.UpdateFromTriesInfo(m_fromInfo);
        m_fromInfo.NotifyTriesUpdate();
    }
}
