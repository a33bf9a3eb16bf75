/*
 * Works out which table the Top Branch offers this week, and rolls it for gems. ThisWeek derives
 * everything from the player's own day and the design sheets and stores nothing, so Shake calls it
 * again and compares the result with what the player was last shown. Payment comes before the
 * rolls, after all checks.
 */
namespace Quarnel.Realm;

/// <summary>The Top Branch: a hero and some splinters for gems, from a table that changes each Monday.</summary>
static class BranchAnswers
{
    const int RELIC_ROLLS = 2;

    public static MysteryChestData ThisWeek(Player player)
    {
        var week = Calendar.WeekOf(player.Today);
        // The remainder is the number of days since Monday: with a week of 7, day 9 of the
        // fortnight leaves 2, so Monday was two days ago.
        var monday = player.Today.AddDays(-(Calendar.DayInFortnight(player.Today) % Calendar.WEEK));
        var end = player.StartOf(monday.AddDays(Calendar.WEEK)).ToUnixTimeMilliseconds();
        var tables = Design.Row("GameConfig", "MysteryChestTables").List("Value");
        // The tables take turns and start over: with 3 of them, week 10 uses place 1 and week 12
        // place 0.
        var table = tables[week % tables.Length];
        return new()
        {
            id = table, heroLoot = table, heroRelicLoot = table + "_Splinters", heroRelicRollTimes = RELIC_ROLLS,
            heroCostCurrency = GameThing.GameGemCurrency, heroCost = Design.Setting("MysteryChestCost"),
            startTime = player.StartOf(monday).ToUnixTimeMilliseconds(), endTime = end, remainingTime = end - player.Turn.Millisecond,
        };
    }

    public static bool IsOpenTo(Player player) => player.Data.level >= Design.Setting("MythicalSpiritUnlockLevel");

    [Answers(MSG_MYSTERY_CHEST_REWARD_REQ, MSG_MYSTERY_CHEST_REWARD_RSP)]
    static MsgMysteryChestRewardRsp Shake(Turn turn, MsgMysteryChestRewardReq request)
    {
        var player = turn.Player;
        if (request.type != MysteryChestType.MCT_HERO) throw new Refusal(ErrorCode.MYSTERY_CHEST_TYPE_ERROR);
        if (request.number is not (1 or 10)) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        if (!IsOpenTo(player)) throw new Refusal(ErrorCode.CHEST_PLAYER_LEVEL_OUT_OF_RANGE);
        var chest = ThisWeek(player);
        // Someone whose screen still shows last week's table is refused before he pays for another
        // one. If none has been shown, there is nothing to compare.
        if (player.Data.mysteryChestData is { } shown && shown.id != chest.id) throw new Refusal(ErrorCode.STORE_GOODS_NOT_FOUND);
        player.Pay(chest.heroCostCurrency, chest.heroCost * request.number);
        var heroes = Loot.Roll(chest.heroLoot, request.number, turn.Dice);
        // Splinters are rolled beside the heroes, not instead of them: 10 shakes make 10 hero
        // rolls and 20 splinter rolls.
        var splinters = Loot.Roll(chest.heroRelicLoot, request.number * RELIC_ROLLS, turn.Dice);
        var reply = new MsgMysteryChestRewardRsp();
        reply.rewards.AddRange(player.Give(heroes.Concat(splinters), unitsInReply: true));
        return reply;
    }
}
