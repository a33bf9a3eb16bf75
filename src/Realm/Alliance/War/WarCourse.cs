/*
 * Plays a war forward from its stored state whenever Wars.Of asks for it. CatchUp moves war.Minute
 * on, and PassMinute books yields, tests for a win, tells of new rounds and sends townsfolk, whose
 * attacks end in Capture or Hold. Yields, captures and holds all add to WarSide.Points, and a
 * large enough total ends the war early. A capture or hold can therefore end it, so IsOn has to be
 * tested again afterwards.
 */
namespace Quarnel.Realm;

/// <summary>What happens on the Heath by itself, minute by minute: points, the townsfolk's attacks, rounds, the end.</summary>
static class WarCourse
{
    const int ROUNDS = 3, POINTS_FOR_HOLDING = 5, FIRST_FORT = 3, HIGHEST_FORT = 10, EASY_TIERS = 3;
    const long SHIELD = 90_000;

    public static int EndMinute => Wars.PrepareMinutes + Wars.FightingMinutes;

    /// <summary>The same whether the clock has moved in one jump or in many small steps.</summary>
    public static void CatchUp(Turn turn, War war)
    {
        // Minutes pass one by one, each at its own time and not the turn's. Started at 0 and asked
        // at 150,000, a war passes minutes 1 and 2 and leaves minute 3 for 180,000.
        while (war.IsOn && war.Minute < EndMinute && TimeOf(war, war.Minute + 1) <= turn.Millisecond)
        {
            war.Minute++;
            PassMinute(turn, war);
        }
        if (war.IsOn && turn.IsFromWrongClock(TimeOf(war, war.Minute))) End(turn, war, turn.Millisecond);
        // Wars.RestUntil counts from End, so an ended war must not keep an End ahead of the turn's
        // clock.
        if (!war.IsOn) war.End = Math.Min(war.End, turn.Millisecond);
    }

    public static long TimeOf(War war, int minute) => war.Start + (long)minute * Wars.MINUTE;

    public static AllianceWarPhase PhaseOf(War war)
    {
        var fought = war.Minute - Wars.PrepareMinutes;
        // Whole division cuts the fighting into rounds. If it lasts 60 minutes, minute 19 gives 1
        // + 57 / 60 = 1 and minute 20 gives 1 + 60 / 60 = 2; minute 60 would give 4, which Min
        // holds at 3.
        return fought < 0 ? AllianceWarPhase.AllianceWarPhaseNone : (AllianceWarPhase)Math.Min(ROUNDS, 1 + fought * ROUNDS / Wars.FightingMinutes);
    }

    public static bool IsFighting(War war) => war.IsOn && war.Minute >= Wars.PrepareMinutes;

    /// <summary>Somebody has to be there for a place to bring points.</summary>
    public static int YieldOf(WarPlace place) => place.Defender == "" ? 0 : Wars.TierOf(place).Int("Point Generation");

    public static int RateOf(War war, WarSide side, Element element) =>
        war.Places.Where(place => place.Owner == side.House && Wars.ElementOf(place) == element).Sum(YieldOf);

    public static int WorthOf(WarPlace place) => Wars.TierOf(place).Int("Capture Point") * (HasBounty(place) ? 2 : 1);

    public static bool HasBounty(WarPlace place) => place.Fort >= Design.Setting("AllianceWarBountyBuffLevel");

    /// <summary>A fortification loses a level with each period since its place was taken.</summary>
    public static void Weather(WarPlace place, long time)
    {
        if (place.Captured == 0 || place.Captured > time) return;
        // FortSteps holds the periods already charged, so a second call in the same period takes
        // nothing. Level 3 falls to 1 after two periods; if a hold lifts it to 2, the third period
        // takes one more level, not three.
        var steps = (int)((time - place.Captured) / (Design.Setting("AllianceWarBuffDecayTime") * 1000L));
        place.Fort = Math.Max(0, place.Fort - (steps - place.FortSteps));
        place.FortSteps = steps;
    }

    /// <summary>Answers the points that it has brought.</summary>
    public static int Capture(Turn turn, War war, WarPlace place, WarSide side, WarFighter fighter, int power, DefenderInfo? defence, long time)
    {
        Weather(place, time);
        // Read after weathering and before Fort is set back to FIRST_FORT, because the bounty that
        // doubles the worth depends on the old level.
        var points = WorthOf(place);
        side.Points[(int)Wars.ElementOf(place)] += points;
        fighter.Points += points;
        fighter.HasFought = true;
        place.Owner = side.House;
        place.Defender = fighter.Id;
        place.Defence = defence;
        place.Power = power;
        place.Captured = time;
        place.ShieldedUntil = time + SHIELD;
        place.Fort = FIRST_FORT;
        place.FortSteps = 0;
        place.Captures++;
        WarNotices.TellPlace(turn, war, place, "captured", time);
        EndIfWon(turn, war, time);
        return points;
    }

    /// <summary>An attack has failed.</summary>
    public static void Hold(Turn turn, War war, WarPlace place, long time)
    {
        if (place.Defender == "" || war.SideOf(place.Owner) is not { } side) return;
        Weather(place, time);
        place.Fort = Math.Min(HIGHEST_FORT, place.Fort + 1);
        place.Held++;
        place.HeldPoints += POINTS_FOR_HOLDING;
        side.Points[(int)Wars.ElementOf(place)] += POINTS_FOR_HOLDING;
        EndIfWon(turn, war, time);
    }

    /// <summary>His neighbours keep the flag, but gather nothing.</summary>
    public static void Retreat(Turn turn, War war, WarPlace place, long time)
    {
        // Kept for the notice, as the place names nobody by then. Owner stays, but without a
        // defender YieldOf gives 0.
        var leaver = place.Defender;
        place.Defender = "";
        place.Defence = null;
        place.Power = Wars.GarrisonPower(Wars.TierOf(place));
        place.ShieldedUntil = 0;
        WarNotices.TellPlace(turn, war, place, "retreat", time, leaver);
    }

    static void PassMinute(Turn turn, War war)
    {
        var time = TimeOf(war, war.Minute);
        var fought = war.Minute - Wars.PrepareMinutes;
        if (fought < 0) return;
        // The minute that opens the fighting brings no yield. The last one does, since points are
        // booked before the end is tested.
        if (fought > 0)
            foreach (var place in war.Places)
                if (war.SideOf(place.Owner) is { } side) side.Points[(int)Wars.ElementOf(place)] += YieldOf(place);
        EndIfWon(turn, war, time);
        if (!war.IsOn) return;
        if (war.Minute == EndMinute)
        {
            End(turn, war, time);
            return;
        }
        if (fought % (Wars.FightingMinutes / ROUNDS) == 0) WarNotices.TellState(turn, war, PhaseOf(war));
        // Odd and even minutes swap which house goes first. Its attack may end the war, hence the
        // test before the other's.
        foreach (var side in war.Minute % 2 == 0 ? war.Sides : Enumerable.Reverse(war.Sides))
            if (war.IsOn) SendTownsfolk(turn, war, side, time);
    }

    /// <summary>One of those who hold nothing tries his luck.</summary>
    static void SendTownsfolk(Turn turn, War war, WarSide side, long time)
    {
        // Keyed by war, minute and house, not by the moment of asking, so that catching up late
        // does not change the throw. The order of the draws below is part of the result.
        var dice = FixedDice.For("war", war.Id, war.Minute, side.House);
        var free = side.Fighters.Where(fighter => Robots.Is(fighter.Id) && !war.Places.Exists(place => place.Defender == fighter.Id)).ToList();
        var highest = PhaseOf(war) == AllianceWarPhase.AllianceWarPhaseFirstRound ? EASY_TIERS : int.MaxValue;
        // A place taken at minute 10 is shielded for 90 seconds, so townsfolk pass it over at
        // minute 11 and may choose it at minute 12.
        var goals = war.Places.Where(place => place.Owner != side.House && place.ShieldedUntil <= time && Wars.TierOf(place).Int("Tier") <= highest).ToList();
        if (free.Count == 0 || goals.Count == 0) return;
        var fighter = free[dice.Next(free.Count)];
        var goal = goals[dice.Next(goals.Count)];
        // The chance is the attacker's squared power over the sum of both squares: 200 against 100
        // wins 40,000 of 50,000, or 80%. Doubles keep the squares from overflowing an int.
        var (attack, defence) = ((double)fighter.Power * fighter.Power, (double)goal.Power * goal.Power);
        if (dice.NextDouble() * (attack + defence) < attack) Capture(turn, war, goal, side, fighter, fighter.Power, null, time);
        else Hold(turn, war, goal, time);
    }

    static void EndIfWon(Turn turn, War war, long time)
    {
        if (war.IsOn && war.Sides.Exists(static side => side.Total >= Design.Setting("AllianceWarTotalVictoryPoints"))) End(turn, war, time);
    }

    /// <summary>In a tie the house that was called has been the better host.</summary>
    static void End(Turn turn, War war, long time)
    {
        var (caller, called) = (war.Sides[0], war.Sides[1]);
        // One extra point breaks the tie, so 500 to 500 becomes 500 to 501 and the totals agree
        // with the winner named below.
        if (caller.Total == called.Total) called.Points[(int)Element.EARTH]++;
        // End and Winner are set first because WarPrizes reads both.
        war.End = time;
        war.Winner = caller.Total > called.Total ? caller.House : called.House;
        WarPrizes.Give(turn, war);
        WarNotices.TellEnd(turn, war);
    }
}
