/*
 * Carries a purchase from the click to the opened chest, with prices, items and time left read
 * from MapTreasureMgr on each call. A click checks the room for runes and then asks for
 * confirmation; OnBuyReq checks the gems, sends the request and listens for the answer.
 * HandleOnBuyRsp marks what was bought in the manager's own list and shows it once the opening has
 * had its time.
 */
using static net.quarnel.proto.GameThing;

namespace Quarnel;

/// <summary>Sells what is in the chest: asks whether the player is sure, and hands him what he gets.</summary>
public sealed class MapTreasureProvider : IMapTreasureSetupProvider
{
    const float OPENING_SECONDS = 1.5f;
    const int HERO_RANK = 4;

    /// <summary>
    /// Set when the finish handler has run after a request; HandleOnBuyRsp counts the opening time
    /// from here.
    /// </summary>
    float m_sendBuyFinishTime;
    Action? m_onBuyFinish;

    static MapTreasureMgr Treasure => MapTreasureMgr.Instance;
    static int Gems => PlayerMgr.GetLocalPlayer()?.gemCurrency ?? 0;

    public int PriceBuyOne => Treasure.unitPrice;
    public int PriceBuyAll => Treasure.totalPrice;
    public bool EnoughBuyOne => Gems >= PriceBuyOne;
    public bool EnoughBuyAll => Gems >= PriceBuyAll;
    public bool SellOut => MapTreasureMgr.IsSellOut(Treasure.items);
    public string regionMapTexture => CampaignMgr.GetChapterInfo(Treasure.TriggeredChapter)?.icon ?? "";

    public float GetActiveTime() => Treasure.RemainTime;

    /// <summary>
    /// Null before the first offer. Each call builds new infos, so a change to them does not reach
    /// the manager's items.
    /// </summary>
    public List<UITreasureThingInfo>? GetTreasureInfos() => Treasure.items?.ConvertAll(static entry =>
    {
        var info = new UITreasureThingInfo { isBuy = entry.isBuy };
        SnapshotUtility.GtToCombatReward(entry.item, info, PlayerMgr.GetLocalPlayer());
        if (info.itemType == UIItemType.Hero) info.colorRank = HERO_RANK;
        return info;
    });

    public void SetBuyFinishHandler(Action onBuyFinish) => m_onBuyFinish = onBuyFinish;

    public void OnBuyOneClick()
    {
        // The request names no item, so room for one rune is demanded whatever the chest will
        // give.
        if (DemandRoomForRunes(1)) Confirm(PriceBuyOne, "MAPTREASURE/CONFIRM_TITLE_BUY_ONE", "MAPTREASURE/CONFIRM_ONCE_CONTENT", isBuyAll: false);
    }

    public void OnBuyAllClick()
    {
        var runes = Treasure.items?.Count(static entry => entry.item?.thing == GameRune) ?? 0;
        if (DemandRoomForRunes(runes)) Confirm(PriceBuyAll, "MAPTREASURE/CONFIRM_TITLE_BUY_ALL", "MAPTREASURE/CONFIRM_ALL_CONTENT", isBuyAll: true);
    }

    static bool DemandRoomForRunes(int count)
    {
        // A count of 0 passes without a look at the player. With no local player the comparison
        // with null is false, so a purchase with runes is refused.
        if (count == 0 || PlayerMgr.GetLocalPlayer()?.GetRuneSpace() >= count) return true;
        RuneRoom.Warn(canAsk: false, count, null);
        return false;
    }

    void Confirm(int cost, string title, string content, bool isBuyAll) =>
        GameUI.PromptGemCost(title, content, cost, UIUtility.GetGemIcon(), () => OnBuyReq(isBuyAll), needLoc: true, canOffer: Gems >= cost);

    void OnBuyReq(bool isBuyAll)
    {
        // Price and gems are read again, because both may have changed while the prompt stood
        // open.
        var price = isBuyAll ? PriceBuyAll : PriceBuyOne;
        if (Gems < price)
        {
            Shortage.Offer(GameGemCurrency, "screen_map_treasure_buy_check");
            return;
        }
        if (!MapTreasureMgr.Buy(isBuyAll, _ => Treasure.onMapTreasureBuy -= HandleOnBuyRsp)) return;
        // Reached only if the request went out. The answer's callback above takes the handler off
        // again, so that the next purchase is not handled twice.
        Treasure.onMapTreasureBuy += HandleOnBuyRsp;
        if (m_onBuyFinish is null) return;
        m_onBuyFinish();
        m_sendBuyFinishTime = QUtility.realtimeSinceStartup;
    }

    void HandleOnBuyRsp(List<MapTreasureItem> items)
    {
        List<GameThingInfo> gains = [];
        // Pairs the answer with the stored items by position, so both lists must keep the same
        // order. Zip stops at the shorter one.
        foreach (var (bought, stored) in items.Zip(Treasure.items ?? []))
        {
            // Only what turns from unbought to bought counts as a gain; an item marked by an
            // earlier purchase is not granted again.
            if (stored.isBuy || !bought.isBuy || bought.item is not { } thing) continue;
            stored.isBuy = true;
            gains.Add(thing);
            HeroMgr.Enlist(thing);
        }
        // An answer 0.4 seconds after the stamp leaves 1.1 seconds to wait; one after 2 seconds
        // gives -0.5, and the chest opens at once.
        var wait = OPENING_SECONDS - (QUtility.realtimeSinceStartup - m_sendBuyFinishTime);
        if (wait <= 0) OpenChest(gains);
        else Invoker.Instance.Invoke(() => OpenChest(gains), wait);
    }

    static void OpenChest(List<GameThingInfo> gains)
    {
        // Only heroes and artifacts get the chest presentation; the dialog after it lists all
        // gains.
        var presented = MapTreasureChestSnapshot.GetOpenInfo(gains).items.FindAll(static item => item.thing is GameHero or GameArtifact);
        if (presented.Count > 0) ItemMgr.ChestGetRewards(presented);
        GameUI.OpenDialog("GameThingGains", new UIGameThingGainsSnapshot
        {
            title = "MAP_TREASURE_REWARD_CONFIRM_TITLE", needLoc = true,
            items = [.. gains.Select(static thing => UIGameThingGainInfo.Of(thing, playerIsUpdated: true))],
        });
    }
}

/// <summary>The things of one purchase, as chests show theirs.</summary>
public sealed class MapTreasureChestSnapshot : ChestSnapshot
{
    public static UIChestOpenInfo GetOpenInfo(List<GameThingInfo> rewards)
    {
        var items = GetChestItems(rewards);
        foreach (var item in items) item.hideSellBtn = true;
        return new() { infoProvider = new MapTreasureChestSnapshot(), items = items };
    }

    public override void ExitChestOpen() => ClientContext.Instance.SwitchOut(ContextNodeType.None);
}
