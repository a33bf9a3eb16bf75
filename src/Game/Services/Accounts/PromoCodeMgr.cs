/*
 * Sends promo codes to the server and shows what comes back. No request is remembered here: the
 * answer carries its own source, which decides between the broadcast's message and the window of
 * gains. Rare gains and newly made codes are also told to the world chat through TellWorld.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel;

/// <summary>Codes that the server turns into gifts: typed, tapped in the chat, or won at a broadcast.</summary>
public static class PromoCodeMgr
{
    public static void HandleUsePromoCodeReq(string promoCode, UsePromoCodeSource source) => Send(new() { id = promoCode, source = source });

    public static void HandleUsePromoCodeReq(string promoCode, int tvChannel) =>
        Send(new() { id = promoCode, source = UsePromoCodeSource.UPCS_TV, channelId = tvChannel });

    /// <summary>Asks for a code by which others can share a gift that this player has won.</summary>
    public static void GeneratePromoCode(string? itemId) =>
        QNetworkClient.Ask(MSG_GENERATE_PROMO_CODE_REQ, new MsgGeneratePromoCodeReq { itemId = itemId ?? "" }, MSG_GENERATE_PROMO_CODE_RSP);

    public static void HandlePromoCodeClaimRewardsRsp(ErrorCode code, MsgUsePromoCodeRsp? rsp)
    {
        if (code != ErrorCode.NONE)
        {
            // The error's name is part of the text key, so each ErrorCode that can arrive here
            // needs a text under ERROR/.
            GameUI.Warn($"ERROR/{code}");
            return;
        }
        if (rsp is null) return;
        // A broadcast's win returns before CloseDialog, so a code dialog that is open stays open.
        if (rsp.source == UsePromoCodeSource.UPCS_TV)
        {
            TellOfBroadcast(rsp);
            return;
        }
        GameUI.CloseDialog("InputPromoCode");
        GameThingGains.Open("SALE_PROMOTION_REWARD_CONFIRM_TITLE", "SALE_PROMOTION_REWARD_CONFIRM_DESC", rsp.rewards, playerIsUpdated: true);
        // The world hears of a rare item only if the server has set both its name and its count.
        if (rsp is { includeRareItem: true, rareItemNameSpecified: true, rareItemCountSpecified: true })
            TellWorld("received_rare_item", PlayerMgr.GetLocalPlayer()?.name ?? "", rsp.rareItemName, rsp.rareItemCount);
    }

    public static void HandleGeneratePromoCodeRsp(MsgGeneratePromoCodeRsp? rsp)
    {
        if (rsp is not { codeSpecified: true }) return;
        var player = PlayerMgr.GetLocalPlayer();
        // The parameters go by position, so their order must match what reads the link. The link
        // is sent even if the item is unknown below; only the message on the screen needs the
        // item.
        TellWorld("thanksgiving_code", player?.m_userId ?? "", rsp.code, rsp.times.ToString(), player?.name ?? "", rsp.itemId);
        if (ItemMgr.GetInfo(rsp.itemId) is { } item)
            GameUI.CenterMessage(item.longDesc, UIUtility.GetLocal(item.name), item.icon, 3, useLoc: false);
    }

    static void Send(MsgUsePromoCodeReq request) => QNetworkClient.Ask(MSG_USE_PROMO_CODE_REQ, request, MSG_USE_PROMO_CODE_RSP);

    static void TellOfBroadcast(MsgUsePromoCodeRsp rsp)
    {
        // Only the first reward is named. Without rewards or a known TV status nothing is shown.
        if (rsp.rewards is not [var first, ..] || TVMgr.Instance.TVStatusResponse is not { } status) return;
        var view = new TVUIData(status);
        // Whoever is not PlayerInfo counts as the enemy: with WinnerId equal to PlayerInfo's
        // userId the player is named, otherwise EnemyInfo.
        var winner = view.PlayerInfo?.userId == view.WinnerId ? view.PlayerInfo : view.EnemyInfo;
        GameUI.Message(UIUtility.Format(UIUtility.GetLocal("TV/TV_CHANNEL_REWARD_TIP"), first.count, winner?.name));
    }

    static void TellWorld(string type, params ReadOnlySpan<string> parameters) => ChatMgr.Instance.SendWorldLink(ChatMgr.ContructData(type, [.. parameters]));
}
