/*
 * Maps command words to methods that CommandDesk runs inside a change of the game, each taking the
 * turn and the trimmed value. Most act on the asking player's data, but passing time and beginning
 * Stray Week move a clock offset in the shared store, and a reset can also change the player's
 * house. A CommandFault thrown here becomes an error page for whoever typed the command.
 */
using System.Collections.Frozen;
using System.Globalization;

namespace Quarnel.Realm;

/// <summary>What developers can command. Each word changes the player who asks, and answers a line for the console.</summary>
static class CommandWords
{
    const int FULL_SCORE = 100, LONGEST_WAIT = 60 * 60 * 24 * 365;

    public static readonly FrozenDictionary<string, Func<Turn, string, string>> ALL = new Dictionary<string, Func<Turn, string, string>>
    {
        ["resetbyid"] = Reset,
        ["campaign"] = FinishStop,
        ["addplayerxp"] = GiveExperience,
        ["unawakened"] = TakeAwakening,
        ["minieventstarted"] = BeginStrayWeek,
        ["seasoneventstart"] = BeginSeason,
        ["setcontinuouspurchaseevent"] = BeginMarketDays,
        ["passtime"] = PassTime,
    }.ToFrozenDictionary(StringComparer.OrdinalIgnoreCase);

    /// <summary>A new town for the same account. His numbers go on, for recordings and chat still know the old ones.</summary>
    static string Reset(Turn turn, string value)
    {
        var player = turn.Player;
        // Read before ForgetEverything, because StartKit needs it for the new town.
        var name = player.Data.name;
        LeaveHouse(player);
        player.ForgetEverything();
        StartKit.Give(player, name, isBeginner: false);
        Ladder.Note(player);
        return $"{name} begins a new town";
    }

    static void LeaveHouse(Player player)
    {
        Houses.Withdraw(player);
        if (Houses.Of(player) is not { } house) return;
        var others = house.Residents.Where(resident => resident.Id != player.Id).ToList();
        // A house whose only resident leaves is closed, not left empty.
        if (others.Count == 0)
        {
            Houses.Close(player.Turn, house);
            return;
        }
        // The leader's place passes to the highest position among the others, the first of them on
        // a tie, before he is released.
        if (house.Find(player.Id)!.Position == AlliancePosition.AlliancePosLeader)
            others.MaxBy(static resident => resident.Position)!.Position = AlliancePosition.AlliancePosLeader;
        Houses.Release(player.Turn, house, player.Id);
    }

    static string FinishStop(Turn turn, string value)
    {
        // A bare stop name means its first tier; a value with "_Tier" in it is taken as the full
        // name.
        var name = value.Contains("_Tier", StringComparison.OrdinalIgnoreCase) ? value : Road.NameOf(value, 1);
        var row = Design.Rows("CampaignTierInfo").FirstOrDefault(row => Road.NameOf(row["Name"], row.Int("Tier")).Equals(name, StringComparison.OrdinalIgnoreCase))
            ?? throw new CommandFault($"no stop {value}");
        // Takes the sheet's spelling in place of what was typed, as the match ignores case but the
        // record is kept under this name.
        name = Road.NameOf(row["Name"], row.Int("Tier"));
        var player = turn.Player;
        // Asked before the record is added or changed, so that the triggers fire only for a stop
        // not yet won.
        var isFirst = !Road.IsWon(player, name);
        if (Road.Record(player, name) is not { } record) player.Data.campaignHistory.Add(record = new() { name = name });
        record.score = FULL_SCORE;
        record.time = turn.Millisecond;
        Quests.Note(player, GAME_EVENT_TYPE_CAMPAIGN, name, Road.ALL_STARS);
        if (isFirst) Road.FireTriggers(player, name);
        Dungeons.OpenCellar(player);
        return $"{name} is won with all stars";
    }

    static string GiveExperience(Turn turn, string value)
    {
        turn.Player.Earn(GameThing.GameExp, NumberIn(value, Player.ExpAfter(Player.LastLevel)));
        return $"level {turn.Player.Data.level}";
    }

    static string TakeAwakening(Turn turn, string value)
    {
        var hero = turn.Player.Heroes.FirstOrDefault(hero => hero.id.Equals(value, StringComparison.OrdinalIgnoreCase)) ?? throw new CommandFault($"no hero {value}");
        hero.awakening = null;
        return $"{hero.id} sleeps again";
    }

    static string BeginStrayWeek(Turn turn, string value)
    {
        var player = turn.Player;
        if (Strays.Phase(player) > 0) return "Stray Week is on";
        // Adds the days from today's place in the fortnight to FIRST_DAY: from day 3 to a first
        // day of 8 would be five days on.
        PassUntil(turn, player.StartOf(player.Today.AddDays(Strays.FIRST_DAY - Calendar.DayInFortnight(player.Today))));
        return "Stray Week begins";
    }

    static string BeginSeason(Turn turn, string value)
    {
        // Cleared first, so that CatchUp meets a player with no season under way.
        turn.Player.Data.seasonEvent = null;
        Season.CatchUp(turn.Player);
        return "the Lamp Round begins anew";
    }

    static string BeginMarketDays(Turn turn, string value)
    {
        Streak.BeginAnew(turn.Player);
        return "the seven Market Days begin anew";
    }

    static string PassTime(Turn turn, string value)
    {
        var seconds = NumberIn(value, LONGEST_WAIT);
        PassUntil(turn, turn.Now.AddSeconds(seconds));
        return $"{seconds} seconds have passed";
    }

    /// <summary>
    /// Adds to what has passed already, so calls pile up. Part of a second counts as a whole one,
    /// 0.2 as 1, lest the clock stop just short of the goal.
    /// </summary>
    static void PassUntil(Turn turn, DateTimeOffset then) => turn.Shared.Thing<PassedTime>().Seconds += (long)Math.Ceiling((then - turn.Now).TotalSeconds);

    /// <summary>
    /// NumberStyles.None admits digits only, so "+5", "1,000" and an empty value fail, as do 0 and
    /// numbers too large for an int.
    /// </summary>
    static int NumberIn(string value, int most) =>
        int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number >= 1 && number <= most
            ? number : throw new CommandFault($"{value} is no number from 1 to {most}");
}
