namespace Quarnel.Realm;

/// <summary>Words that are worth something, once for each player.</summary>
static class PromoAnswers
{
    [Answers(MSG_USE_PROMO_CODE_REQ, MSG_USE_PROMO_CODE_RSP)]
    static MsgUsePromoCodeRsp Use(Turn turn, MsgUsePromoCodeReq request) => request.source switch
    {
        UsePromoCodeSource.UPCS_TV => BroadcastAnswers.TakeGem(turn, request),
        _ => throw new Refusal(ErrorCode.PROMO_CODE_NOT_EXIST),
    };
}
