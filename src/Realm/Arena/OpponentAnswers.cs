/*
 * Answers what the arena screens ask before a fight: the state of the open arenas, the list of
 * opponents, a challenge to one of the best, and a refill of tickets. Arenas.Of comes first
 * wherever a chapter is named in a request, since it refuses closed arenas and creates the
 * player's own on first use. Opponents are chosen in Arenas and described from their standing
 * defence, while DemandBetter judges challenges by the ladder.
 */
namespace Quarnel.Realm;

/// <summary>Whom a player may fight, and the tickets for it.</summary>
static class OpponentAnswers
{
    /// <summary>
    /// The day's refills are counted under this key, so reading and counting must use the same one.
    /// </summary>
    const string REFILLS = "ring tickets";

    [Answers(MSG_PVP_NTY_REQ)]
    static void TellState(Turn turn)
    {
        // Closed chapters are passed over beforehand, because Arenas.Of would refuse and end the
        // whole answer.
        for (var chapter = 1; chapter <= Robots.CHAPTERS; chapter++)
            if (Arenas.IsOpen(turn.Player, chapter)) Arenas.ReplaceMissing(turn.Player, Arenas.Of(turn.Player, chapter));
        turn.Player.News.Arena |= turn.Player.Data.pvpChapters.Count > 0;
    }

    /// <summary>The client has taken the price of another opponent already, and hears the totals.</summary>
    [Answers(MSG_COMBAT_OPPONENT_LIST_REQ, MSG_COMBAT_OPPONENT_LIST_RSP)]
    static MsgCombatOpponentListRsp TellOpponents(Turn turn, MsgCombatOpponentListReq request)
    {
        var arena = Arenas.Of(turn.Player, request.pvpChapter);
        // Looking at the present list is free. Opponents who no longer defend must be replaced
        // first, as Describe refuses anybody without a defence.
        if (request.isGetCurrent) Arenas.ReplaceMissing(turn.Player, arena);
        else
        {
            turn.Player.Pay(Growth.MarkOf(ArenaBattle.ElementOf(arena.chapter)), Design.Row("CampaignChapterInfo", arena.chapter.ToString()).Int("Refresh Cost"));
            turn.Player.News.Purse = true;
            Arenas.SeekOpponents(turn.Player, arena);
        }
        var reply = new MsgCombatOpponentListRsp();
        reply.opponents.AddRange(arena.opponents.Select(id => Arenas.Describe(turn.Other(id), arena.chapter)));
        return reply;
    }

    [Answers(MSG_COMBAT_PVP_CHALLENGE_OPPONENT_REQ, MSG_COMBAT_PVP_CHALLENGE_OPPONENT_RSP)]
    static MsgCombatPvpChallengeOpponentRsp TellChallenged(Turn turn, MsgCombatPvpChallengeOpponentReq request)
    {
        var chapter = Arenas.Of(turn.Player, request.pvpChapter).chapter;
        var opponent = Arenas.Describe(turn.Other(DemandBetter(turn, chapter, request.userId)), chapter);
        // Describe has filled in the price in tickets; a challenge costs gems instead.
        opponent.cost = ArenaBattle.CHALLENGE_GEMS;
        return new() { opponent = opponent };
    }

    /// <exception cref="Refusal">He is not among the best, or stands no higher than the player.</exception>
    public static string DemandBetter(Turn turn, int chapter, string id)
    {
        // Sorted as Ladder.Board sorts, so that the places here agree with those the player sees.
        var board = Ladder.Rows(turn, chapter).OrderByDescending(row => row.Rating).ThenBy(row => row.Id, StringComparer.Ordinal).ToList();
        var rank = Ladder.RankOf(board, id);
        var own = Ladder.RankOf(board, turn.Player.Id);
        // With a top rank of 10, a player in place 5 may challenge place 3 but not 7. One without
        // a rating has place 0 and may challenge any of the ten.
        var isBetter = rank > 0 && rank <= Design.Setting("PvpChallengeTopRank") && (own == 0 || rank < own);
        return isBetter ? id : throw new Refusal(ErrorCode.PVP_OPPONENT_NOT_EXIST);
    }

    /// <summary>Each refill of a day costs more than the last.</summary>
    [Answers(MSG_PVP_REFILL_REQ, MSG_PVP_REFILL_RSP)]
    static MsgPvpRefillRsp Refill(Turn turn, MsgPvpRefillReq request)
    {
        var player = turn.Player;
        if (!request.isQuery)
        {
            var missing = Design.Setting("PvpTicketMax") - player[GameThing.GamePvpTicket];
            if (missing <= 0) throw new Refusal(ErrorCode.NOT_ENOUGH_SPACE);
            var prices = Design.Row("GameConfig", "PvpRefillCost").List("Value");
            // The count before this refill picks the price, and the last price holds for all later
            // ones: with three prices, the fourth refill costs the third. The price is the same
            // however many tickets are missing.
            player.Pay(GameThing.GameGemCurrency, int.Parse(prices[Math.Min(player.TimesToday(REFILLS), prices.Length - 1)]));
            player.Earn(GameThing.GamePvpTicket, missing);
            player.CountToday(REFILLS);
        }
        // A query skips the purchase and hears the count as it stands; after a purchase the new
        // refill is included.
        return new() { nowCount = player.TimesToday(REFILLS) };
    }
}
