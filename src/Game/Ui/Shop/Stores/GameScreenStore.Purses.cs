/*
 * Decides which currency counters stand above the store and redraws what depends on the player's
 * money. UpdateStoreResourceTitle hides all counters, then shows those that PursesOf names for the
 * store's kind. SetResource refreshes the panel and the refresh price, and after a change of funds
 * the goods as well.
 */
namespace Quarnel;

public sealed partial class GameScreenStore
{
    const string EVENT_ICON = "icon_reseventcurrency1";

    public UIGameResourcePanel? resPanel;
    public Grid? resRoot;

    static ItemDef? UsualEventCurrency => ItemMgr.GetInfo(ItemMgr.UsualEventCurrencyId);

    public void SetResource(bool isInit)
    {
        resPanel?.SetResource(isInit);
        UpdateRefreshCost();
        // At the first filling SetInfo has just made the widgets, so there is nothing stale to
        // refresh.
        if (isInit) return;
        foreach (var widget in m_itemDict.Values) widget.OrNone()?.Refresh();
    }

    /// <summary>Shows the purses that this store is paid from, but for gems: those stand above every store.</summary>
    public void UpdateStoreResourceTitle(UIStoreInfo? info)
    {
        if (resPanel is not { } bar) return;
        // Hidden first, or the counters of the store shown before would remain.
        bar.HideAll();
        if (info?.resStore is { } row)
            foreach (var value in PursesOf(KindOf(row), bar)) value?.Node.Parent.Show(true);
        resRoot?.RepositionNow = true;
    }

    /// <summary>
    /// Expects a name already passed through KindOf. The event stores show no counter when their
    /// currency is unknown, while the mini event store shows its counter regardless.
    /// </summary>
    static UIReportLabelControl?[] PursesOf(string store, UIGameResourcePanel bar) => store switch
    {
        StoreMgr.EVENT_STORE_NAME or StoreMgr.SPECIAL_CHALLENGE_STORE =>
            ItemMgr.GetInfo(ItemMgr.EventCurrencyId) is { } currency ? [WithIconOf(currency, bar.eventValue)] : [],
        StoreMgr.MINI_BOSS_STORE_NAME => [bar[GameThing.GameFoodCurrency]],
        StoreMgr.MINI_EVENT_STORE_NAME => [WithIconOf(UsualEventCurrency, bar.miniBossCoinValue)],
        StoreMgr.EARTH_STORE_NAME => [bar[GameThing.GameEarthCurrency]],
        StoreMgr.AIR_STORE_NAME => [bar[GameThing.GameAirCurrency]],
        StoreMgr.WATER_STORE_NAME => [bar[GameThing.GameWaterCurrency]],
        StoreMgr.FIRE_STORE_NAME => [bar[GameThing.GameFireCurrency]],
        StoreMgr.VOID_STORE_NAME => [bar[GameThing.GameVoidCurrency]],
        StoreMgr.NORMAL_MERCHANT_NAME or StoreMgr.S_PVE_MERCHANT_NAME or StoreMgr.S_SCHEDULED_MERCHANT1_NAME or StoreMgr.S_SCHEDULED_MERCHANT2_NAME =>
            [bar[GameThing.GameGoldCurrency]],
        _ => [],
    };

    static UIReportLabelControl? WithIconOf(ItemDef? currency, UIReportLabelControl? value)
    {
        // An unknown currency leaves the icon alone, and the counter is still returned.
        if (currency is not null) UIUtility.SetImage(value?.Node.Parent?.Child("icon"), currency.icon, EVENT_ICON);
        return value;
    }
}
