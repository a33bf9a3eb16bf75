/*
 * Keeps the player's board of errands full and works out what an errand pays. Fill drops errands
 * that the tables no longer hold, cuts back end times that are too late and deals new errands,
 * noting a number for each in Dealt. Roll builds its dice from that number, so the spoils are tied
 * to the dealing and not to the moment of asking.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>The errands on the player's board. One that is done makes room for another.</summary>
static class Missions
{
    const int BOARD = 4;
    const long HOUR = 3_600_000;

    /// <summary>Each errand has its luck from the start, so that calling it off changes nothing.</summary>
    sealed class Dealt
    {
        public int Count;
        public Dictionary<string, int> Numbers = [];
    }

    public static void Fill(Player player)
    {
        var (board, dealt) = (player.Data.missions, player.Thing<Dealt>());
        board.RemoveAll(mission => Design.Find("QuestMissionInfo", mission.id) is null);
        foreach (var mission in board)
        {
            // No errand may end later than one that is begun right now.
            var latest = EndFromNow(player, Design.Row("QuestMissionInfo", mission.id));
            if (mission.endTime > latest) mission.endTime = latest;     // the clock was once ahead
        }
        while (board.Count < BOARD)
        {
            // The count rises before it is used, so dealt numbers start at 1 and 0 is left for an
            // errand without one.
            var dice = FixedDice.For("missions", player.Number, ++dealt.Count);
            var row = Loot.Pick([.. Design.Rows("QuestMissionInfo").Where(IsNew)], dice);
            dealt.Numbers[row["QuestID"]] = dealt.Count;
            board.Add(new() { id = row["QuestID"], state = MissionStateType.MISSION_STATE_TYPE_OPEN });
        }

        bool IsNew(SheetRow row) => row.Int("RequireLevel") <= player.Data.level && !board.Exists(mission => mission.id == row["QuestID"]);
    }

    public static long EndFromNow(Player player, SheetRow errand) => player.Turn.Millisecond + (long)(errand.Float("NeedHourTime") * HOUR);

    public static bool IsAway(Player player, string hero) => Away(player).Contains(hero);

    /// <summary>The heroes on errands.</summary>
    public static IEnumerable<string> Away(Player player) =>
        player.Data.missions.Where(static mission => mission.state == MissionStateType.MISSION_STATE_TYPE_INPROGRESS).SelectMany(static mission => mission.heroIds);

    /// <summary>What they will bring home. The client shows it as soon as the time is up.</summary>
    public static IEnumerable<GameThingInfo> Roll(Player player, SheetRow row, List<MemHero> heroes)
    {
        // The dice are built when the result is enumerated, and they are drawn from in slot order,
        // so an added or dropped draw shifts all that follow.
        var dice = FixedDice.For("errand", player.Number, player.Thing<Dealt>().Numbers.GetValueOrDefault(row["QuestID"]));
        var favoured = heroes.Count(hero => Growth.Definition(hero.id)["Element"] == row["RequireType"]);
        var times = (int)Guests.Factor(player, "Mission Reward Times");
        for (var slot = 1; slot <= 3; slot++)
        {
            if (row[$"RewardThing{slot}"] == "") continue;
            var count = dice.Next(row.Int($"RewardCountMin{slot}"), row.Int($"RewardCountMax{slot}") + 1);
            // Each step works in whole numbers: 5 things with 3 favoured heroes give 5 * 13 / 10 =
            // 6, and times 2 makes 12, not 13.
            yield return Loot.Thing(Enum.Parse<GameThing>(row[$"RewardThing{slot}"]), count * (10 + favoured) / 10 * times, row[$"RewardID{slot}"]);
        }
        // With 1 favoured hero of 4, only a draw of 0 out of 0 to 3 goes on to the special find.
        if (dice.Next(heroes.Count) >= favoured) yield break;
        foreach (var find in Loot.Roll(row["RewardSpecial"], 1, dice))
        {
            find.note = "From_Mission_Special";
            yield return find;
        }
    }
}
