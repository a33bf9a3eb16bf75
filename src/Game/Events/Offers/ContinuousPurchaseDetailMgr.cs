/*
 * Keeps the latest state of the purchase streak in World.State and turns the server's messages
 * into dialogs. Both handlers call Store first, so listeners and dialogs meet the new data,
 * already sorted. A push that is no purchase goes on to raise onClaimed, close the package dialog
 * and present its rewards. Heroes get a dialog of their own, and what else there is gathers in one
 * list of gains.
 */
namespace Quarnel;

/// <summary>The streak of purchases as the server last told it, and what its steps bring.</summary>
public static class ContinuousPurchaseDetailMgr
{
    sealed class Shared
    {
        public ContinuousPurchaseData? spData;
        /// <summary>
        /// Set anew with each Store, so it belongs to the spData of the same moment.
        /// </summary>
        public float initRspTime;
        public Action? onClaimed;
    }
    static Shared S => World.State<Shared>();

    public static ContinuousPurchaseData? spData => S.spData;

    /// <summary>When the state came, on the clock since the start.</summary>
    public static float initRspTime => S.initRspTime;

    /// <summary>A parcel or a gift has been taken, or refused.</summary>
    public static event Action? onClaimed { add => S.onClaimed += value; remove => S.onClaimed -= value; }

    public static void NotifyPurchaseClaimed() => S.onClaimed?.Invoke();

    /// <summary>
    /// Tests the remaining time as it was received, not one counted down since; without data it is
    /// false.
    /// </summary>
    public static bool continuousPurchaseEnable => spData is { remainingTime: > 0 };

    public static void HandleContinuousPurchaseRewardRsp(ContinuousPurchasePush push)
    {
        Store(push.data);
        // For a purchase only the state is refreshed; the claim event and the dialogs below are
        // for gifts.
        if (push.isPurchase) return;
        NotifyPurchaseClaimed();
        GameUI.CloseDialog("StorePackage");
        var gains = new UIGameThingGainsSnapshot
        {
            title = "SALE_PROMOTION_REWARD_CONFIRM_TITLE", desc = "SALE_PROMOTION_REWARD_CONFIRM_DESC", items = [],
        };
        foreach (var reward in push.rewards) Present(reward, gains.items);
        // Heroes add nothing to the list, so a push that brings only heroes opens no dialog of
        // gains.
        if (gains.items.Count > 0) GameUI.OpenDialog("GameThingGains", gains);
    }

    public static void HandleContinuousPurchaseRsp(ContinuousPurchaseData data, bool openDialog)
    {
        Store(data);
        if (openDialog) GameUI.OpenDialog("ContinuousPurchase", data);
    }

    /// <summary>
    /// Sorts the received list in place by character code and not by number: "10" comes before "2",
    /// so numbered ids need equal length to keep their order.
    /// </summary>
    public static void Sort() => spData?.detailInfo.Sort(static (a, b) => a.idSpecified && b.idSpecified ? string.CompareOrdinal(a.id, b.id) : 0);

    /// <summary>
    /// One step that can be claimed and is expressly marked unclaimed is enough. A step whose
    /// claimed value was not sent does not light the dot.
    /// </summary>
    public static bool RedDot() =>
        spData?.detailInfo.Exists(static step => step is { canClaim: true, claimedSpecified: true, claimed: false }) ?? false;

    /// <summary>
    /// Null for a step that the design does not know. Title and text are the same for all steps;
    /// only picture and items differ, and canAfford carries whether the step can be claimed.
    /// </summary>
    public static UIStoreItemPremiumDetail? GetDetail(string id, bool canClaim)
    {
        if (MgrResContinuousPurchaseEvent.GetContinuousPurchaseEventInfo(id) is not { } step) return null;
        return new()
        {
            icon = step.texture, canAfford = canClaim,
            name = UIUtility.GetLocal("CONTINUOUSPURCHASE/PACKAGE_TITLE"), desc = UIUtility.GetLocal("CONTINUOUSPURCHASE/PACKAGE_DESC"),
            itemList = step.loots,
        };
    }

    /// <summary>
    /// Null is stored too and clears the streak, while the arrival time is still set; only the
    /// thanks are skipped then.
    /// </summary>
    static void Store(ContinuousPurchaseData? data)
    {
        S.spData = data;
        S.initRspTime = QUtility.realtimeSinceStartup;
        if (data is not null) PurchaseThanks.TakeFrom(data.detailInfo);
        Sort();
    }

    static void Present(GameThingInfo reward, List<UIGameThingInfo> gains)
    {
        HeroMgr.Enlist(reward);
        // An item names its hero in the note, a hero reward in the key. If no hero is known by
        // that id, the reward is listed as a plain gain.
        var heroId = reward.thing switch
        {
            GameThing.GameItem => reward.note,
            GameThing.GameHero => reward.key,
            _ => "",
        };
        if (HeroMgr.GetDef(heroId ?? "") is { } hero) ShowHero(reward, hero, gains);
        else gains.Add(UIGameThingGainInfo.Of(reward, playerIsUpdated: true));
    }

    /// <summary>An item may stand for a hero: it is shown as he is, with the splinters that it brings.</summary>
    static void ShowHero(GameThingInfo reward, HeroDef hero, List<UIGameThingInfo> gains)
    {
        var isHero = reward.thing == GameThing.GameHero;
        var info = new UIHeroSummonedInfo { id = reward.key ?? "", chestRelic = !isHero };
        info.SetDefInfo(hero);
        // Only an item brings splinters: their kind comes from the configuration, their number
        // from the reward. A hero himself leaves the list of gains untouched.
        if (!isHero)
        {
            info.itemStone = new();
            var stone = new GameThingInfo { thing = GameThing.GameItem, key = GameCore.Configuration.Get("WildCardHeroStone", ""), count = reward.count };
            SnapshotUtility.GtToCombatReward(stone, info.itemStone);
            // The same object goes into the hero's dialog and the list, so a later change to it
            // shows in both.
            gains.Add(info.itemStone);
        }
        GameUI.OpenHeroSummonedDialog(info, "continuous_purchase");
    }
}
