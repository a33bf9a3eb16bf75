/*
 * Passes the answers about arena and shops on to PvpMgr, StoreMgr and PremiumShopMgr, and adds
 * what the player sees of them: errors, the notice of a newly opened chapter, the dialog of bought
 * items. Both store answers meet in TakeStore, which shows the error before it touches the goods.
 */
namespace Quarnel;

public static partial class PlayerMessage
{
    public static void HandlePvpLeaderBoardRsp(MsgPvpLeaderBoardRsp? rsp) => PvpMgr.HandlePvpLeaderboardResponse(rsp);

    public static void HandlePvpRefillRsp(MsgPvpRefillRsp? rsp) => PvpMgr.HandlePvpRefillResponse(rsp);

    public static void HandlePvpNodeRetreatRsp(MsgPvpNodeRetreatRsp? rsp) => PvpMgr.HandlePvpNodeRetreatResponse(rsp);

    /// <summary>A chapter opens when its first opponents come; of several, the player is told of the last.</summary>
    public static void HandlePvpChangedNty(MsgPvpChangedNty? nty)
    {
        if (nty is null || PlayerMgr.GetLocalPlayer() is not { } player) return;
        var unlocked = 0;
        foreach (var chapter in nty.pvpChapters)
        {
            // Reads the player's old record, so it must run before UpdatePvpChapterInfo replaces
            // it. A chapter counts as opened if it was unknown or had no opponents and now has
            // some; if 3 and then 4 open in one message, unlocked ends at 4.
            if (player.GetPvpChapterInfo(chapter.chapter) is not { opponents.Count: > 0 } && chapter.opponents.Count > 0) unlocked = chapter.chapter;
            player.UpdatePvpChapterInfo(chapter);
        }
        // 0 means that no chapter has opened. HandleUpdate below runs either way, as known
        // chapters may have changed too.
        if (unlocked > 0)
            GameUI.CenterMessage(UIUtility.Format(UIUtility.GetLocal("PVP/PVP_NODE_UNLOCK_TEXT"), unlocked), UIUtility.GetLocal("PVP/PVP_NODE_UNLOCK_TITLE"),
                "icon_pvpsymbol", 3, useLoc: false);
        PvpMgr.HandleUpdate();
    }

    public static void HandleStoreUpdateRsp(MsgStoreUpdateRsp? rsp, ErrorCode err) => TakeStore(rsp?.store, err, refresh: false);

    public static void HandleStoreRefreshRsp(MsgStoreRefreshRsp? rsp, ErrorCode err) => TakeStore(rsp?.store, err, refresh: true);

    public static void HandleStoreBuyRsp(MsgStoreBuyRsp? rsp) => StoreMgr.Instance.Buy(rsp!.name, rsp.goodsIndex);

    public static void HandlePremiumShopUpdateRsp(MsgPremiumShopUpdateRsp? rsp, ErrorCode err)
    {
        if (rsp is not null) PremiumShopMgr.Instance.UpdateShop(rsp.records, rsp.discounts);
        ShowError(err);
    }

    /// <summary>
    /// The count already holds the purchase, so GameThingGains also fills in the old count for the
    /// dialog.
    /// </summary>
    public static void HandleOnSpecialItemBuyRsp(MsgSpecialItemBuy? rsp) =>
        GameThingGains.Open("STORE/BUY_RES_SUCCESS_TITLE", "STORE/BUY_RES_SUCCESS_DESC",
            [new() { thing = GameThing.GameItem, key = rsp!.itemId, count = rsp.count }], playerIsUpdated: true);

    public static void HandleWatchAdRsp(MsgWatchAdRsp? rsp, ErrorCode err)
    {
        var store = rsp!.store!;
        StoreMgr.Instance.UpdateStore(store, true);
        // The reward text puts the goods side by side, each in brackets, so two goods give two
        // bracketed names without a separator.
        Guard.Call(store, static store => QBi.TraceEvent("ad_end", new Dictionary<string, string>
        {
            ["reward"] = string.Concat(store.goods.Select(static goods => $"[{goods.goods!.thing}]")),
            ["ad_type"] = "rewardedVideo",
            ["context_of_offer"] = "End of run",
        }));
    }

    /// <summary>
    /// StoreMgr hears of the answer either way: without a store it is told to keep its goods.
    /// </summary>
    static void TakeStore(Store? store, ErrorCode err, bool refresh)
    {
        ShowError(err);
        if (store is not null) StoreMgr.Instance.UpdateStore(store, refresh);
        else StoreMgr.Instance.KeepGoods();
    }

    /// <summary>
    /// The code's name is part of the text's key: PLAYER_TIMEZONE_CHANGED_FREQUENTLY looks up
    /// "ERROR/PLAYER_TIMEZONE_CHANGED_FREQUENTLY". NONE shows nothing.
    /// </summary>
    static void ShowError(ErrorCode err)
    {
        if (err != ErrorCode.NONE) GameUI.Message(UIUtility.GetLocal($"ERROR/{err}"), GameUI.MessageType.Error);
    }
}
