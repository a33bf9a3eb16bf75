/*
 * Pairs houses for war and keeps the wars in the shared store. A house's WarStanding holds the id
 * of its last war, and both houses of a war point to the same War. Of is the way in: it looks the
 * war up and lets WarCourse catch it up, so there is no timer here and a war moves when it is
 * asked for. Declare checks both houses, builds sides and places, stores the war and then tells of
 * it. The static lookups at the end read a place's rules from the design sheets.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>Who meets whom on the Heath, and when.</summary>
static class Wars
{
    public const int FIRST_RATING = 1000, MINUTE = 60_000;
    const int OFFERED = 3, REST = 10 * MINUTE;
    public const string MAP = "1";

    sealed class WarBook
    {
        public long Last;
    }

    public static int PrepareMinutes => Design.Setting("AllianceWarPrepareTime");
    public static int FightingMinutes => Design.Setting("AllianceWarLimitTime");
    public static int LeastMembers => Design.Setting("AllianceWarActiveMemberRequire");

    public static WarStanding StandingOf(Turn turn, long house) => turn.Shared.Thing<WarStanding>(house.ToString());

    /// <summary>The last one, with what the clock has brought it. Null before the first.</summary>
    public static War? Of(Turn turn, long house)
    {
        var war = turn.Shared.Find<War>(StandingOf(turn, house).War.ToString());
        // Catching up may end the war and hand out its prizes, so even a plain question such as
        // IsAtWar can change ratings and send letters.
        if (war is not null) WarCourse.CatchUp(turn, war);
        return war;
    }

    /// <summary>How a war has ended he learns wherever he is.</summary>
    public static void Hear(Player player)
    {
        if (player.Data.allianceId > 0) Of(player.Turn, player.Data.allianceId);
    }

    /// <summary>Whether his house does.</summary>
    public static bool IsFighting(Player player) =>
        player.Data.allianceId > 0 && Of(player.Turn, player.Data.allianceId) is { } war && WarCourse.IsFighting(war);

    public static bool IsAtWar(Turn turn, House house) => Of(turn, house.Id) is { IsOn: true };

    /// <summary>Both rest after a war. 0 before the first.</summary>
    public static long RestUntil(War? war) => war is { IsOn: false } ? war.End + REST : 0;

    /// <summary>The nearest in rating that are free; of equals, the nearest in power.</summary>
    public static List<House> Opponents(Turn turn, House house)
    {
        var rating = StandingOf(turn, house.Id).Rating;
        var power = HouseViews.PowerOf(turn, house);
        // With an own rating of 1000, houses at 1020, 990 and 990 come as the two at 990, sorted
        // by nearness in power, then 1020. IsFree asks for the last war of the houses it tests and
        // so catches those up as well.
        return
        [
            .. Houses.All(turn).Where(other => other.Id != house.Id && other.Residents.Count >= LeastMembers && IsFree(turn, other))
                .OrderBy(other => Math.Abs(StandingOf(turn, other.Id).Rating - rating)).ThenBy(other => Math.Abs(HouseViews.PowerOf(turn, other) - power)).Take(OFFERED),
        ];
    }

    /// <summary>Of those that are offered, the strongest.</summary>
    public static House? BonusTarget(Turn turn, List<House> opponents) => opponents.MaxBy(house => HouseViews.PowerOf(turn, house));

    /// <exception cref="Refusal">One of the houses cannot meet the other now.</exception>
    public static War Declare(Turn turn, House house, long opponent)
    {
        // Caught up first, so that a war whose time has run out is closed before it can stand in
        // the way.
        var last = Of(turn, house.Id);
        if (last is { IsOn: true }) throw new Refusal(ErrorCode.ALLIANCE_WAR_INPROCESS);
        if (RestUntil(last) > turn.Millisecond) throw new Refusal(ErrorCode.ALLIANCE_WAR_IN_CD);
        if (house.Residents.Count < LeastMembers) throw new Refusal(ErrorCode.ALLIANCE_WAR_NOT_ENOUGH_ACTIVE_MEMBER);
        var offered = Opponents(turn, house);
        // The opponent must be among those offered at this moment, not when the client last saw
        // the list. A free house outside the offer is refused as not found.
        if (offered.Find(other => other.Id == opponent) is not { } called)
        {
            var isBusy = Houses.Glance(turn, opponent) is { } other && !IsFree(turn, other);
            throw new Refusal(isBusy ? ErrorCode.ALLIANCE_WAR_OPPONENT_IN_WAR : ErrorCode.ALLIANCE_WAR_OPPONENT_NOT_FOUND);
        }
        // The counter is raised before it is read, so the first war has id 1.
        var war = new War { Id = ++turn.Shared.Thing<WarBook>().Last, Start = turn.Millisecond };
        // The order matters: WarCourse.End and the notices take side 0 for the caller and side 1
        // for the called house, and the bonus below goes to side 1.
        war.Sides.Add(SideOf(turn, house));
        war.Sides.Add(SideOf(turn, called));
        if (called == BonusTarget(turn, offered)) war.Sides[1].Bonus = Design.Setting("AllianceWarWinBonus");
        war.Places.AddRange(Design.Rows("AllianceWar").Where(static row => row["Template"] == MAP)
            .Select(static row => new WarPlace { Node = row["Node"], Power = GarrisonPower(TierOf(row)) }));
        // Stored before the standings point to it, since Of finds a war by that id.
        turn.Shared.Keep(war, war.Id.ToString());
        foreach (var side in war.Sides) StandingOf(turn, side.House).War = war.Id;
        WarNotices.TellState(turn, war, AllianceWarPhase.AllianceWarPhaseNone);
        return war;
    }

    public static SheetRow RowOf(WarPlace place) => Design.Rows("AllianceWar").First(row => row["Template"] == MAP && row["Node"] == place.Node);

    public static SheetRow TierOf(WarPlace place) => TierOf(RowOf(place));

    public static Element ElementOf(WarPlace place) => Enum.Parse<Element>(RowOf(place)["Element"]);

    /// <summary>Of the neighbours who stand there when nobody else does.</summary>
    public static int GarrisonPower(SheetRow tier) => Lineup.Encounter(tier["Encounter ID"]).Sum(static fighter => fighter.memHero!.power);

    static SheetRow TierOf(SheetRow place) => Design.Row("AllianceWarTier", place["Tier"], "Tier");

    /// <summary>
    /// A house is free again at the very millisecond its rest ends: ended at 0, it is free from
    /// 600,000.
    /// </summary>
    static bool IsFree(Turn turn, House house) => Of(turn, house.Id) is not { } war || !war.IsOn && RestUntil(war) <= turn.Millisecond;

    static WarSide SideOf(Turn turn, House house)
    {
        var side = new WarSide { House = house.Id };
        // Members and their powers are copied at the declaration. Who joins later is not in this
        // list, and a fighter's Power here does not follow his team.
        side.Fighters.AddRange(house.Residents.Select(resident => new WarFighter
        {
            Id = resident.Id, Power = Robots.Card(turn, resident.Id)?.Power ?? turn.Look(resident.Number).teamPower,
        }));
        return side;
    }
}
