/*
 * Turns a code into rewards by one of three ways, chosen by the source that the request names.
 * Codes from the design sheet are handled here and remembered for each player; chat codes go to
 * GiftCodes and broadcast ones to BroadcastAnswers. Whichever way answers, Use stamps the source
 * on the reply.
 */
using System.Globalization;
using Quarnel.Content;
using static net.quarnel.proto.ErrorCode;

namespace Quarnel.Realm;

/// <summary>Words that are worth something, once for each player.</summary>
static class PromoAnswers
{
    sealed class SaidWords { public List<string> Words = []; }

    [Answers(MSG_USE_PROMO_CODE_REQ, MSG_USE_PROMO_CODE_RSP)]
    static MsgUsePromoCodeRsp Use(Turn turn, MsgUsePromoCodeReq request)
    {
        // Codes are compared in upper case without outer blanks, so " abc " counts as "ABC"; keys
        // in the PromoCode sheet must match that form.
        var code = request.id.Trim().ToUpperInvariant();
        if (code == "") throw new Refusal(PROMO_CODE_IS_EMPTY);
        var reply = request.source switch
        {
            UsePromoCodeSource.UPCS_NORMAL => Say(turn, code),
            UsePromoCodeSource.UPCS_CHAT => GiftCodes.Take(turn, code),
            UsePromoCodeSource.UPCS_TV => BroadcastAnswers.TakeGem(turn, request),
            _ => throw new Refusal(PROMO_CODE_NOT_EXIST),
        };
        reply.source = request.source;
        return reply;
    }

    [Answers(MSG_GENERATE_PROMO_CODE_REQ, MSG_GENERATE_PROMO_CODE_RSP)]
    static MsgGeneratePromoCodeRsp Share(Turn turn, MsgGeneratePromoCodeReq request) => GiftCodes.Make(turn, request.itemId);

    /// <summary>A page outside grants these, and nobody here could know who wrote its words.</summary>
    [Answers(MSG_PROMO_AWARD_REQ, MSG_PROMO_AWARD_RSP)]
    static MsgPromoAwardRsp Award(Turn turn) => throw new Refusal(PROMO_AWARD_USE_FAIL);

    static MsgUsePromoCodeRsp Say(Turn turn, string code)
    {
        if (Design.Find("PromoCode", code) is not { } row) throw new Refusal(PROMO_CODE_NOT_EXIST);
        // The last day still counts, since only a later day is refused; an empty "Until" means no
        // end.
        if (row["Until"] is { Length: > 0 } until && turn.Player.Today > DateOnly.Parse(until, CultureInfo.InvariantCulture)) throw new Refusal(PROMO_CODE_TIMEOUT);
        var said = turn.Player.Thing<SaidWords>().Words;
        if (said.Contains(code)) throw new Refusal(PROMO_CODE_USED);
        // Noted only after all checks have passed, so a refused code is not used up.
        said.Add(code);
        return Reward(turn.Player, row);
    }

    static MsgUsePromoCodeRsp Reward(Player player, SheetRow row)
    {
        var reply = new MsgUsePromoCodeRsp();
        reply.rewards.AddRange(player.Give(Enum.Parse<GameThing>(row["Thing"]), row.Int("Count"), row["Key"]));
        // An empty "Announced" leaves the reply's rare item unset; otherwise its text serves as
        // the name shown.
        if (row["Announced"] == "") return reply;
        reply.includeRareItem = true;
        reply.rareItemName = row["Announced"];
        reply.rareItemCount = row["Count"];
        return reply;
    }
}
