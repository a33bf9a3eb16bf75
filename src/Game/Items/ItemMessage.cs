/*
 * Sends item requests to the server and applies what it answers to the local player. Requests go
 * out through Tell without naming an answer, except the opening of a chest, which names the
 * response message and can take a callback for the error code. Counts from the server are totals,
 * not changes, so HandleItemUpdate compares them with what is held and raises game events with the
 * difference.
 */
namespace Quarnel;

/// <summary>What the client tells the server about items, mostly after it has shown it, and what comes back.</summary>
public static class ItemMessage
{
    public static void SendCombineReq(string item) => Tell(MessageId.MSG_ITEM_COMBINE_REQ, new() { combineItemReq = new() { combine = item } });

    public static void SendSellReq(string item, int count) => Tell(MessageId.MSG_ITEM_SELL_REQ, new() { sellItemReq = new() { id = item, count = count } });

    public static void SendMutiSellReq(List<string> items)
    {
        // The single id comes from the first entry, so the list must not be empty: items[0] throws
        // on one. The first entry also goes into mutiSellList with the rest.
        var request = new MsgSellItemReq { id = items[0], count = 1 };
        request.mutiSellList.AddRange(items);
        Tell(MessageId.MSG_ITEM_SELL_REQ, new() { sellItemReq = request });
    }

    public static void SendChestOpenReq(string chest, int number, Action<ErrorCode>? answered = null) =>
        PreCalcClient.RequestServer(MessageId.MSG_OPEN_CHEST_REQ, new() { openChestReq = new() { chest = chest, number = number } }, MessageId.MSG_OPEN_CHEST_RSP, answered);

    public static void SendChestBuyKey(string chest, int number) =>
        Tell(MessageId.MSG_CHEST_KEY_PURCHASE, new() { chestKeyPurchase = new() { chest = chest, number = number } });

    public static void SendPurchaseMarkReq(List<PurchaseMarkSource> sources)
    {
        var request = new MsgPurchaseMarkReq();
        request.sources.AddRange(sources);
        Tell(MessageId.MSG_PURCHASE_MARK_REQ, new() { purchaseMarkReq = request });
    }

    public static void SendPurchaseXpItemReq(string item, int count) =>
        Tell(MessageId.MSG_PURCHASE_XPITEM_REQ, new() { purchaseXpItemReq = new() { itemName = item, count = count } });

    public static void HandleChestOpen(MsgOpenChestRsp? rsp)
    {
        if (rsp is null) return;
        // The rewards are handed out and announced before the event for the spent key is raised.
        ItemMgr.TriggerChestReceived(rsp.rewards);
        Trigger(GameEventType.GAME_EVENT_TYPE_USEITEM, rsp.keyName ?? "", rsp.keyCount);
    }

    /// <summary>The server says how many of an item the player has.</summary>
    public static void HandleItemUpdate(MsgItemUpdate? get)
    {
        if (get is null || PlayerMgr.GetLocalPlayer() is not { } player) return;
        // Read before anything changes, since the events report the difference: 3 held and 5 told
        // gives GETITEM with 2, 5 held and 3 told gives USEITEM with 2.
        var old = player.GetItem(get.id)?.number ?? 0;
        // ApplyCount only sets the number of an entry that exists, so an item not yet held is
        // entered first.
        if (player.GetItem(get.id) is null) player.ModItem(get.id, get.count);
        // Zero takes the entry away instead of keeping it with number 0. The event carries the
        // whole former count, and the return avoids a second event below.
        if (get.count == 0)
        {
            player.RemoveItem(get.id);
            player.TriggerPlayerItemChanged(get.id, ItemEvent.CountChanged);
            Trigger(GameEventType.GAME_EVENT_TYPE_USEITEM, get.id, old);
            return;
        }
        if (old != get.count) ApplyCount(player, get, old);
        Trigger(get.count > old ? GameEventType.GAME_EVENT_TYPE_GETITEM : GameEventType.GAME_EVENT_TYPE_USEITEM, get.id, Math.Abs(get.count - old));
    }

    static void ApplyCount(Player player, MsgItemUpdate get, int old)
    {
        // Sets the total instead of adding, so an item entered a moment ago with the same count is
        // not doubled.
        if (player.GetItem(get.id) is { } item) item.number = get.count;
        if (ItemMgr.GetInfo(get.id) is { IsStone: true } && PlayerCouncilSnapshot.HeroCanBeSummonedByStone(get.id)) PlayerSnapshot.Instance.ResetCurrentHero();
        player.TriggerPlayerItemChanged(get.id, ItemEvent.CountChanged);
        // Only a gain counts as acquiring a relic; spending troop stones ends with the
        // item-changed notice.
        if (get.count > old && ItemMgr.GetInfo(get.id) is { IsTroopStone: true })
            Trigger(GameEventType.GAME_EVENT_TYPE_ACQUIRETROOPRELIC, get.id, get.count - old);
    }

    static void Trigger(GameEventType type, string item, int count) => EventTriggerMgr.Instance.NotifyGameEventTrigger(type, new(item, Count: count));

    static void Tell(MessageId id, MessageBody body) => PreCalcClient.RequestServer(id, body);
}
