/*
 * Runs a wheel whose cards are the rows of one loot table. The only state of its own is the
 * player's list of won places; Draw adds to it, Refill empties it once all cards are gone, and
 * WonCards turns it into flags for the client. The free draw is counted by the day under
 * FREE_DRAW, apart from the wheel, so a refill doesn't bring it back.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>The Wheel of Wishes: each card can be won once, and the first draw of a day is free.</summary>
static class WheelAnswers
{
    const string TABLE = "Wishes", FREE_DRAW = "FreeWish";

    sealed class Wheel
    {
        /// <summary>Places in the loot table.</summary>
        public List<int> Won = [];
    }

    /// <summary>
    /// The order of the sheet is part of the saved state: Won holds places in this list, so moving
    /// rows changes which cards count as won.
    /// </summary>
    static List<SheetRow> Cards => [.. Design.Rows("LootInfo").Where(static row => row["Table"] == TABLE)];

    public static void Describe(Player player)
    {
        player.Data.fortuneTellerCount = FreeDraws(player);
        player.Data.fortuneTellerRefreshedTime = player.Turn.Second;
        player.Data.fortuneTellerLootStr = TABLE;
    }

    /// <summary>Whenever the client has built its wheel anew, it has to hear which cards are gone.</summary>
    public static void TellWonCards(Player player) => player.Push(MSG_FORTUNE_TELLER_SPIN_RSP, WonCards(player));

    public static void Tell(Player player)
    {
        player.Push(MSG_FORTUNE_TELLER_INFO_RSP, Info(player));
        TellWonCards(player);
    }

    [Answers(MSG_FORTUNE_TELLER_INFO_REQ, MSG_FORTUNE_TELLER_INFO_RSP)]
    static MsgFortuneTellerInfoRsp Show(Turn turn)
    {
        TellWonCards(turn.Player);
        return Info(turn.Player);
    }

    [Answers(MSG_FORTUNE_TELLER_DOREWARD_REQ, MSG_FORTUNE_TELLER_DOREWARD_RSP)]
    static MsgFortuneTellerDoRewardRsp Draw(Turn turn, MsgFortuneTellerDoRewardReq request)
    {
        var player = turn.Player;
        var won = player.Thing<Wheel>().Won;
        var cards = Cards;
        var inPlay = cards.Where((_, place) => !won.Contains(place)).ToList();
        if (inPlay.Count == 0) throw new Refusal(ErrorCode.FORTUNE_TELLER_LOOT_RUN_OUT);
        // The price rises with the cards won since the last refill, free draws included. Paying
        // with gems leaves the day's free draw untouched.
        if (request.costGem) player.Pay(GameThing.GameGemCurrency, PriceAfter(won.Count));
        else if (!player.OnceToday(FREE_DRAW)) throw new Refusal(ErrorCode.FORTUNE_TELLER_COUNT_NOT_ENOUGH);

        var card = Loot.Pick(inPlay, turn.Dice);
        // The place is looked up among all cards, since places in inPlay shift as cards are won.
        won.Add(cards.IndexOf(card));
        // A drop may name another table, which is rolled once. If that yields nothing, the drop is
        // taken as a thing itself, and its count is drawn from Min to Max; the 1 is added because
        // Next excludes its upper bound.
        var prize = Loot.Roll(card["Drop"], 1, turn.Dice).FirstOrDefault()
            ?? Loot.ThingOf(card["Drop"], turn.Dice.Next(card.Int("Min"), card.Int("Max") + 1))
            ?? throw new Refusal(ErrorCode.FORTUNE_TELLER_LOOT_FAIL);
        Quests.Note(player, GAME_EVENT_TYPE_FORTUNETELLER);
        TellWonCards(player);
        return new() { reward = player.Give([prize], unitsInReply: true)[0] };
    }

    [Answers(MSG_FORTUNE_TELLER_SPIN_REQ, MSG_FORTUNE_TELLER_SPIN_RSP)]
    static MsgFortunetellerSpinRsp Refill(Turn turn, MsgFortunetellerSpinReq request)
    {
        var player = turn.Player;
        var won = player.Thing<Wheel>().Won;
        if (!request.reset) return WonCards(player);
        if (won.Count < Cards.Count) throw new Refusal(ErrorCode.FORTUNE_TELLER_LOOT_FAIL);
        // The refill costs nothing while today's free draw is unused, and doesn't use it up.
        if (FreeDraws(player) == 0) player.Pay(GameThing.GameGemCurrency, Design.Setting("FortuneTellerResetGemCost"));
        won.Clear();
        return WonCards(player);
    }

    static int FreeDraws(Player player) => player.TimesToday(FREE_DRAW) == 0 ? 1 : 0;

    static int PriceAfter(int draws)
    {
        // The step stops at the maximum: if that is 5, no draws give step 1 and the plain key, 3
        // draws "FortuneTellerGemCost4", and 7 draws still "FortuneTellerGemCost5".
        var step = Math.Min(draws + 1, Design.Setting("FortuneTellerSpinChangeMax"));
        return Design.Setting(step > 1 ? $"FortuneTellerGemCost{step}" : "FortuneTellerGemCost");
    }

    static MsgFortuneTellerInfoRsp Info(Player player) => new() { refreshTime = player.Turn.Second, count = FreeDraws(player), lootStr = TABLE };

    static MsgFortunetellerSpinRsp WonCards(Player player)
    {
        var won = player.Thing<Wheel>().Won;
        var reply = new MsgFortunetellerSpinRsp { spinTime = won.Count };
        // One flag for each card in sheet order: 4 cards with place 2 won give false, false, true,
        // false.
        reply.sign.AddRange(Enumerable.Range(0, Cards.Count).Select(won.Contains));
        return reply;
    }
}
