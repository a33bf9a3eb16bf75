/*
 * Keeps track of which visiting merchants are in town, when they leave and when the scheduled ones
 * come. Records enter merchantList through LoadPlayer and UpdateTimeMerchant, and IsMerchantWork
 * judges presence from a record's arrival and its row's keepTime. When an update turns present
 * into absent or the reverse, the town's figure follows and NotifyTimeMerchantUpdate is raised.
 * The list methods describe ships and stalls for the screen from the same records and the sheet's
 * rows.
 */
namespace Quarnel;

// A visitor's record carries his arrival in autoRefreshTime.
public sealed partial class StoreMgr
{
    const string NOTICE_KEY = "ScheduleMerchant_";

    /// <summary>A merchant has come or gone.</summary>
    public event Action? NotifyTimeMerchantUpdate;

    /// <summary>The player has not looked at this visit yet.</summary>
    static bool IsNewVisit(Store store) => Told.IsNew(NOTICE_KEY + store.name, $"{store.autoRefreshTime}");

    /// <summary>
    /// Must build key and value as IsNewVisit does, or a visit already seen would count as new.
    /// </summary>
    public static void NoteVisit(string storeName, long refreshTime) => Told.Note(NOTICE_KEY + storeName, $"{refreshTime}");

    /// <summary>
    /// With keepTime 3600, a time merchant who arrived 3599 seconds ago is here, and at 3600 he is
    /// gone. A trigger merchant also needs a slot of 0 or more; other stores with a row count as
    /// working.
    /// </summary>
    public bool IsMerchantWork(Store? store)
    {
        if (store is null || GetResStoreInfo(store.name) is not { } row) return false;
        if (row.IsTriggerMerchant && store.merchantSlot < 0) return false;
        return !row.IsTimeMerchant || SecondsSinceArrival(store) < row.keepTime;
    }

    bool HasMerchantInTown()
    {
        foreach (var store in merchantList.Values)
            if (IsMerchantWork(store)) return true;
        return false;
    }

    /// <summary>
    /// A keepTime of 3600 and an arrival 600 seconds ago leave 3000.
    /// </summary>
    public int GetMerchantLeaveTime(Store store) =>
        GetResStoreInfo(store.name) is { IsTimeMerchant: true } row ? Math.Max(0, row.keepTime - SecondsSinceArrival(store)) : 0;

    /// <summary>Seconds until he comes; 0 for one who is there or due.</summary>
    public int GetScheduledMerchantComeInTime(string scheduleMerchantName) =>
        merchantList.TryGetValue(scheduleMerchantName, out var store) && TimeUntil(store) is { } wait ? Math.Max(0, (int)wait.TotalSeconds) : 0;

    public void UpdateTimeMerchant(Store store)
    {
        // Read before the record is replaced, since both answers use the present clock and differ
        // through the record. A renewed record for one who is still here passes without a
        // greeting.
        var wasHere = IsMerchantWork(merchantList.GetValueOrDefault(store.name));
        merchantList[store.name] = store;
        if (wasHere == IsMerchantWork(store)) return;
        if (wasHere) MerchantLeave(store.name);
        else Welcome(store);
        NotifyTimeMerchantUpdate?.Invoke();
    }

    public List<UIAirshipListItemInfo> GetAirShipList() => [.. S.s_resStoreInfos.Values.Where(static row => row.IsAirship).Select(DescribeShip)];

    /// <summary>The everyday stall, and those that take marks.</summary>
    public List<UIAirshipListItemInfo> GetElementStoreList() =>
        [.. S.s_resStoreInfos.Values.Where(static row => row.IsElementStore || row.storeName == NORMAL_MERCHANT_NAME).Select(DescribeStall)];

    /// <summary>The chapter that the player has to reach before this store deals with him; none if it does.</summary>
    public static int? ChapterBefore(ResStoreInfo row)
    {
        // Requirements of other kinds, or a chapter that is no number, count as no hurdle.
        if (row.requirement != Requirement.CampaignChapterUnlock || !int.TryParse(row.requireParams, out var chapter)) return null;
        return CampaignMgr.CanDoChapter(chapter) ? null : chapter;
    }

    /// <summary>None for one who is there, or who keeps no hours.</summary>
    TimeSpan? TimeUntil(Store store)
    {
        if (IsMerchantWork(store) || GetResStoreInfo(store.name) is not { IsScheduled: true } row) return null;
        var now = QUtility.UserNow;
        // Negative once his hour has passed without a record of the new visit, which is how
        // LookOutFor knows he is due.
        return row.ArrivalAround(now) - now;
    }

    /// <summary>Asks the realm for one who is due.</summary>
    void LookOutFor(string merchant)
    {
        // The negated comparison matters: a null wait compares false and returns here, whereas >=
        // would let it through to the request.
        if (!merchantList.TryGetValue(merchant, out var store) || !(TimeUntil(store) < TimeSpan.Zero)) return;
        // A store update that is still awaited holds this back, so polling does not pile up
        // requests.
        if (!QNetworkClient.IsAwaited(MessageId.MSG_STORE_UPDATE_REQ)) AskForTimeAndStore(store.name);
    }

    static int SecondsSinceArrival(Store store) => -QUtility.SecondsUntil(store.autoRefreshTime);

    static UIAirshipListItemInfo CreateAirShipItemInfo(ResStoreInfo row) => new() { icon = row.dockedIcon, storeName = row.storeName };

    static UIAirshipListItemInfo DescribeStall(ResStoreInfo row)
    {
        var item = CreateAirShipItemInfo(row);
        item.empty = false;
        item.lockedNotice = WhyLocked(row);
        item.locked = item.lockedNotice != "";
        return item;
    }

    /// <summary>Empty if the stall deals with the player.</summary>
    static string WhyLocked(ResStoreInfo row)
    {
        // Level comes before chapter, so a stall barred by both names the level first.
        if (PlayerMgr.LocalPlayerLevel < row.unlockLevel) return UIUtility.Format(UIUtility.GetLocal("BUILDING/SHOP_LOCKED"), row.unlockLevel);
        if (ChapterBefore(row) is not { } chapter) return "";
        return UIUtility.Format(UIUtility.GetLocal("STORE/ELEMENT_MERCHANT_LOCKED_NOTICE"), UIUtility.GetLocal(CampaignMgr.GetChapterNameTag(chapter)));
    }

    UIAirshipListItemInfo DescribeShip(ResStoreInfo row)
    {
        var item = CreateAirShipItemInfo(row);
        item.empty = row.IsTimeMerchant;
        if (!row.IsTimeMerchant || !merchantList.TryGetValue(row.storeName, out var store)) return item;
        if (IsMerchantWork(store))
        {
            item.empty = false;
            item.leaveTime = GetMerchantLeaveTime(store);
            item.refreshTime = store.autoRefreshTime;
            item.notice = IsNewVisit(store);
        }
        else if (row.IsScheduled) item.comingTime = GetScheduledMerchantComeInTime(row.storeName);
        return item;
    }

    void Welcome(Store store)
    {
        var icon = GetResStoreInfo(store.name)?.dockedIcon;
        GameUI.CenterMessage($"STORE/{store.name.ToUpperInvariant()}_ARRIVED", "STORE/NOTICE_MERCHANT_ARRIVE", icon, duration: 3);
        if (IsInCity) ShowForHisStay(store);
    }

    internal static void LoadPlayer(Player player, MsgPlayerDataRsp data)
    {
        var known = Instance.merchantList;
        // Asked before the merge, because afterwards a first load would look like a reload too.
        var isReload = known.Count > 0;
        foreach (var store in data.timeMerchant) known[store.name] = store;
        if (isReload) Instance.DebugReViewMerchant();
    }
}
