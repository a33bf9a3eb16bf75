/*
 * Lists the chests open to the player, sells keys for gems and opens chests. OpenChests takes the
 * keys, remembers the chest and sends the request. The rewards come back through
 * ItemMgr.onChestOpenReceived into TriggerChestOpenCompleted, which stores them and sets
 * IsHandledChestOpen. NotifyChestOpen then hands them to the views with the remembered chest, so
 * it has to come after the rewards. A refused request raises openChestReqOverTime instead.
 */
namespace Quarnel;

/// <summary>The chests that keys open. Keys and gems change here before the realm hears of it.</summary>
public class ChestSnapshot : IChestInfoProvider
{
    sealed class Shared { public ChestSnapshot? s_instance; }

    List<GameThingInfo>? m_lastOpenReady;
    string lastOpenChest = "";
    string? m_keyId;

    public event Action<bool, UIChestInfo, List<UIChestItemInfo>>? openChestsCompleted;
    public event Action<bool, UIChestInfo>? purchaseKeyCompleted;

    /// <summary>An opening has come to nothing: the realm has refused it or can't be reached.</summary>
    public event Action? openChestReqOverTime;

    /// <summary>
    /// The instance and its subscription to ItemMgr are made together, so one instance listens
    /// once.
    /// </summary>
    public static ChestSnapshot Instance => World.State<Shared>().s_instance ??= Listening();

    public bool IsChestOpenReady { get; set; }

    /// <summary>Rewards have come, and the view has not been told yet.</summary>
    public bool IsHandledChestOpen { get; set; }

    static Player owner => PlayerMgr.GetLocalPlayer()!;

    public static List<UIChestItemInfo> GetChestItems(List<GameThingInfo> obj) => obj.ConvertAll(static reward => SnapshotUtility.Shown<UIChestItemInfo>(reward));

    public void SetCurrentChest(string keyId) => m_keyId = keyId;

    /// <summary>
    /// Without a definition for the key item the chest is returned early, with its key fields
    /// unset.
    /// </summary>
    public UIChestInfo? GetChestInfo(ResChestInfo? info)
    {
        if (info is null) return null;
        var chest = new UIChestInfo
        {
            id = info.id, name = info.locKey, icon = info.icon, tip = info.locTipKey, keyCostCount = info.keyCost,
            locRuleDesc = info.locRuleDesc, locRuleTitle = info.locRuleTitle,
        };
        if (ItemMgr.GetInfo(info.keyItemId) is not { } key) return chest;
        chest.keyPrice = info.keyValue;
        chest.keyCount = CountKeys(info);
        chest.keyIcon = key.icon;
        chest.keyName = key.name;
        // What is left of the key's id names the chest: ChestGoldKey becomes Gold. ShoudlLockChest
        // looks for such words in it.
        chest.chestUid = info.keyItemId.Replace("Chest", "").Replace("Key", "");
        return chest;
    }

    /// <summary>
    /// Both level limits are inclusive: a chest for levels 5 to 10 is listed at 5 and at 10. The
    /// key id set by SetCurrentChest narrows the list further.
    /// </summary>
    public List<UIChestInfo> GetChests() =>
    [
        .. ItemMgr.GetAllChestInfo()
            .Where(chest => owner.level >= chest.playerLvMin && owner.level <= chest.playerLvMax && chest.keyItemId.Contains(m_keyId ?? ""))
            .Select(chest => GetChestInfo(chest)!),
    ];

    public bool OpenChests(string chestId, int batchCount)
    {
        // A second opening is turned away while the first is unanswered, because lastOpenChest has
        // room for one chest.
        if (Find(chestId) is not { } chest || QNetworkClient.IsAwaited(MessageId.MSG_OPEN_CHEST_REQ)) return false;
        if (chest.keyItemId != "")
        {
            // Having exactly keyCost keys is enough. A chest that names no key item skips this
            // check and is opened without payment.
            if (CountKeys(chest) < chest.keyCost)
            {
                Log.Error($"Chest open: not enough key = {chest.keyItemId}");
                return false;
            }
            owner.ModItem(chest.keyItemId, -chest.keyCost);
        }
        // Both are set before the request goes out, so that an answer finds the right chest and a
        // cleared flag.
        lastOpenChest = chestId;
        IsHandledChestOpen = false;
        ItemMessage.SendChestOpenReq(chestId, batchCount, error =>
        {
            if (error != ErrorCode.NONE) TriggerChestOpenOverTime();
        });
        return true;
    }

    public void PurchaseKey(string chestId, int keyCount)
    {
        if (Find(chestId) is not { } chest) return;
        if (chest.keyItemId == "")
        {
            Log.Error($"Chest key purchase: not exist key of {chestId}");
            return;
        }
        // Three keys at 50 gems cost 150. With 149 gems the key dialog is closed and the player is
        // offered gems, with nothing booked.
        var price = keyCount * chest.keyValue;
        if (owner.gemCurrency < price)
        {
            GameUI.CloseDialog(GameDialogChestOutOfKeys.NAME);
            Shortage.Offer(GameThing.GameGemCurrency, "screen_chest_purchasekey_check");
            return;
        }
        owner.gemCurrency -= price;
        owner.ModItem(chest.keyItemId, keyCount);
        ItemMessage.SendChestBuyKey(chestId, keyCount);
        EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_GETITEM, new(chest.keyItemId, Count: keyCount));
        // Raised after gems and keys have changed, so the chest info handed over already shows the
        // new key count.
        purchaseKeyCompleted?.Invoke(true, GetChestInfo(chest)!);
    }

    /// <summary>
    /// The rewards are held back here rather than shown, leaving the view to choose the moment by
    /// calling NotifyChestOpen.
    /// </summary>
    public void TriggerChestOpenCompleted(List<GameThingInfo>? obj)
    {
        m_lastOpenReady = obj;
        IsHandledChestOpen = true;
    }

    public void TriggerChestOpenOverTime() => openChestReqOverTime?.Invoke();

    public void NotifyChestOpen()
    {
        // Nothing to tell before the first rewards have come.
        if (m_lastOpenReady is null) return;
        openChestsCompleted?.Invoke(true, GetChestInfo(ItemMgr.GetChestInfo(lastOpenChest)) ?? new(), GetChestItems(m_lastOpenReady));
    }

    /// <summary>
    /// True for a uid with Bronze and without Gold while the configured campaign stage is
    /// unfinished; other chests are not locked here.
    /// </summary>
    public bool ShoudlLockChest(string chestUid) => !chestUid.Contains("Gold") && chestUid.Contains("Bronze")
        && !CampaignMgr.IsCampaignFinished(GameCore.Configuration.Get("MysteyrChestUnlock", "C2_E2_Tier1"), checkStar: false);

    public void TurnBack() => ClientContext.Instance.SwitchOutParam(new() { DoTrans = true, BI = "screen_chest_btn_back" });

    public void ToKeyStore()
    {
        var id = GameCore.Configuration.Get("ChestOpenPackageId", "");
        // Without a known package the shop stays closed. The package is set before OpenShop is
        // called, so that the shop can find it when it opens.
        if (PremiumShopMgr.GetPremiumPackage(id) is not { } package) return;
        PremiumShopMgr.Instance.PreSetOpenPackage(id);
        PremiumShopMgr.Instance.OpenShop(package.category, "", false);
    }

    public virtual void ExitChestOpen() => GameUI.SwitchScreen("Chest", true, null, "screen_chestopen_btn_back");

    static ChestSnapshot Listening()
    {
        var chests = new ChestSnapshot();
        ItemMgr.onChestOpenReceived += chests.TriggerChestOpenCompleted;
        return chests;
    }

    static int CountKeys(ResChestInfo chest) => owner.GetItem(chest.keyItemId)?.number ?? 0;

    static ResChestInfo? Find(string chestId)
    {
        var chest = ItemMgr.GetChestInfo(chestId);
        if (chest is null) Log.Error($"Chest open: not exist chest info = {chestId}");
        return chest;
    }
}
