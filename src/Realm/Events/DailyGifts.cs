/*
 * Gives one gift a day from a calendar, which is the run of sheet rows under one table name. The
 * player's data hold the table, the date of the last claim and the number of gifts claimed, which
 * is also the index of the next row. Prepare fills these in for a new player, so Claim and Reset
 * both call it before reading them. The welcome table gives way to the usual one when it is used
 * up or when the player asks for a reset.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>The calendars of gifts. A new player has one of his own, which he may change for the usual one.</summary>
static class DailyGifts
{
    const string SHEET = "DailyLoginReward", WELCOME = "Welcome", USUAL = "DailyReward";
    const int SLOTS = 3;

    public static void Prepare(Player player)
    {
        var data = player.Data;
        if (data.lastDailyLoginClaimDate is { } last)
        {
            // A clock that was ahead has been set right: nobody waits for that date.
            if (new DateOnly(last.year, last.month, last.day) > player.Today) data.lastDailyLoginClaimDate = DateOf(player.Today);
            return;
        }
        // Yesterday, so that the record does not show today's gift as claimed.
        data.lastDailyLoginClaimDate = DateOf(player.Today.AddDays(-1));
        data.lastDailyLoginClaimCount = 0;
        data.dailyRewardTableId = WELCOME;
    }

    [Answers(MSG_DAILY_REWARD_REQ, MSG_DAILY_REWARD_RSP)]
    static MsgDailyRewardRsp Claim(Turn turn, MsgDailyRewardReq request)
    {
        var player = turn.Player;
        if (request.debug != 0) turn.DemandCommands();
        var data = player.Data;
        Prepare(player);
        // OnceToday is not asked until the stop on the road is won. A debug claim asks it too, but
        // goes on whatever the answer.
        if (!Road.IsWon(player, Design.Row("GameConfig", "DailyLoginRewardUnlock")["Value"]) || (!player.OnceToday(nameof(DailyGifts)) && request.debug == 0))
            throw new Refusal(ErrorCode.CLAIM_DATE_ERROR);
        var reply = new MsgDailyRewardRsp { date = DateOf(player.Today) };
        // Without this the index below would run past the last row. After 7 claims from 7 rows the
        // count returns to 0, and the first usual gift is given as day 1.
        if (data.lastDailyLoginClaimCount >= DaysOf(data.dailyRewardTableId).Count)
        {
            data.lastDailyLoginClaimCount = 0;
            reply.table = data.dailyRewardTableId = USUAL;
        }
        reply.rewards.AddRange(player.Give(GiftOf(player, DaysOf(data.dailyRewardTableId)[data.lastDailyLoginClaimCount])));
        // Raised only after the gift is picked: a count of 0 picks the first row and is reported
        // as 1.
        reply.dayOfMonth = ++data.lastDailyLoginClaimCount;
        data.lastDailyLoginClaimDate = reply.date;
        return reply;
    }

    /// <summary>What was claimed today stays claimed.</summary>
    [Answers(MSG_DAILY_REWARD_RESET_REQ, MSG_DAILY_REWARD_RESET_RSP)]
    static MsgDailyRewardResetRsp Reset(Turn turn)
    {
        Prepare(turn.Player);
        var data = turn.Player.Data;
        if (data.dailyRewardTableId == USUAL) throw new Refusal(ErrorCode.CLAIM_DATE_ERROR);
        data.dailyRewardTableId = USUAL;
        // The count is an index into the table, so a new table must start from zero.
        data.lastDailyLoginClaimCount = 0;
        return new() { newDailyRewardSheetId = USUAL };
    }

    static List<SheetRow> DaysOf(string table) => [.. Design.Rows(SHEET).Where(row => row.Tab == table)];

    static List<GameThingInfo> GiftOf(Player player, SheetRow day)
    {
        // Slots for which ThingOf returns null are dropped by OfType.
        List<GameThingInfo> things =
        [
            .. Enumerable.Range(1, SLOTS).Select(slot => Loot.ThingOf(day[$"Reward {slot}"], day.Int($"Reward Qty {slot}"))).OfType<GameThingInfo>(),
            .. Loot.Roll(day["Loot Table"], 1, player.Turn.Dice),
        ];
        // The cast cuts off the fraction, so a factor of 1.5 still gives the gift once.
        var times = (int)Guests.Factor(player, "Login Reward Times");
        foreach (var thing in things) thing.count *= times;
        return things;
    }

    static QDate DateOf(DateOnly day) => new() { year = day.Year, month = day.Month, day = day.Day };
}
