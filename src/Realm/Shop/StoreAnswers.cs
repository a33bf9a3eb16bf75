namespace Quarnel.Realm;

static class StoreAnswers
{
    /// <summary>Nothing is sold for money here.</summary>
    [Answers(MSG_PREMIUM_SHOP_UPDATE_REQ, MSG_PREMIUM_SHOP_UPDATE_RSP)]
    static MsgPremiumShopUpdateRsp ShowPremium(Turn turn) => new();
}
