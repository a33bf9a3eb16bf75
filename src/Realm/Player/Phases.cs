using System.Collections.Immutable;

namespace Quarnel.Realm;

/// <summary>
/// What begins and ends by the clock or with a level. A player is told whenever a phase is not the one that he was told last,
/// and the whole town hears at its tables. A feature with phases adds its line.
/// </summary>
static class Phases
{
    /// <param name="Number">Tells one phase from the next.</param>
    /// <param name="IsInData">At his start the player reads of it in his data.</param>
    sealed record Phase(string Name, Func<Player, int> Number, Action<Player> Tell, bool IsInData = false);

    /// <summary>There is none for those who have not loaded their data yet.</summary>
    sealed class PhasesTold
    {
        public Dictionary<string, int> Numbers = [];
    }

    sealed class TownClock
    {
        public int Minute;
    }

    static readonly ImmutableArray<Phase> OF_PLAYERS =
    [
        new(nameof(Road), static player => player.Today.DayNumber, Road.TellDay, IsInData: true),
        new(nameof(Quests), static player => player.Today.DayNumber, QuestAnswers.Tell, IsInData: true),
        new("Wheel", static player => player.Today.DayNumber, WheelAnswers.Tell, IsInData: true),
        new(nameof(Season), static player => Calendar.FortnightOf(player.Today), Season.Tell, IsInData: true),
        new(nameof(Visitors), Visitors.Phase, Visitors.Tell, IsInData: true),
        new(nameof(Stalls), Stalls.CountVisitors, Stalls.TellVisitors, IsInData: true),
        new(nameof(MarketWeek), static player => Calendar.WeekOf(player.Today), MarketWeek.Announce),
        new(nameof(Streak), static player => player.Today.DayNumber, Streak.Announce),
        new(nameof(GoodDay), static player => player.Today.DayNumber, GoodDay.Announce),
        new(nameof(Stair), Stair.Phase, Stair.Tell),
        new(nameof(Strays), static player => Calendar.WeekOf(player.Today) * Calendar.WEEK + Strays.Phase(player), static player => Strays.Tell(player)),
    ];

    static readonly ImmutableArray<Action<Turn>> OF_THE_TOWN = [static turn => WorldBoss.Now(turn), static turn => TournamentHall.Now(turn)];

    /// <summary>After his data has been loaded.</summary>
    public static void TellAll(Player player)
    {
        player.Keep(new PhasesTold { Numbers = OF_PLAYERS.ToDictionary(static phase => phase.Name, phase => phase.Number(player)) });
        foreach (var phase in OF_PLAYERS)
            if (!phase.IsInData) phase.Tell(player);
    }

    public static void TellNew(Player player)
    {
        if (player.Find<PhasesTold>() is not { } told) return;
        foreach (var phase in OF_PLAYERS)
        {
            var number = phase.Number(player);
            if (told.Numbers.TryGetValue(phase.Name, out var last) && last == number) continue;
            told.Numbers[phase.Name] = number;
            phase.Tell(player);
        }
    }

    /// <summary>Whoever looks first in a minute sees who has come and gone.</summary>
    public static void LookAround(Turn turn)
    {
        var clock = turn.Shared.Thing<TownClock>();
        var minute = turn.Second / 60;
        if (clock.Minute == minute) return;
        clock.Minute = minute;
        foreach (var look in OF_THE_TOWN) look(turn);
    }
}
