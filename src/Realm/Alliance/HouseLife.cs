using System.Globalization;
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>What the townsfolk do in houses, minute by minute: their own houses, and players' houses in which some of them live.</summary>
static class HouseLife
{
    const int HOUR = 60, MINUTES_TO_ACCEPT = 1, MINUTES_TO_OFFICER = 10, MINUTES_BETWEEN_GUESTS = 10, HOMELESS = 8, EXP_AN_HOUR = 5, EXP_A_VICTORY = 10, FIRST_OFFICERS = 2;

    /// <summary>Townsfolk give half of the gold for a level, in so many hours.</summary>
    const int HOURS_TO_GIVE = 10;

    public const int MOST_OFFICERS = 4;

    /// <summary>In minutes. Where nobody has looked for longer, life has stood still before.</summary>
    const int LONGEST_ABSENCE = 30 * 24 * HOUR;

    /// <summary>Those who keep pace with the players have no house until these found one.</summary>
    public static void FoundFirst(Turn turn)
    {
        var free = Robots.All(turn).Where(card => !Robots.KeepsPace(card.Index)).ToArray();
        FixedDice.For("houses").Shuffle(free);
        var waiting = free.ToList();
        foreach (var row in Design.Rows("RobotHouses"))
        {
            var house = Houses.Found(turn, row["Name"]);
            Furnish(house, row);
            var members = waiting.Where(card => card.Level >= house.LevelReq).Take(row.Int("Members")).OrderByDescending(static card => card.Level).ToList();
            waiting.RemoveAll(members.Contains);
            foreach (var (place, card) in members.Index()) Houses.Admit(turn, house, card.Id, PositionAt(place));
        }
    }

    public static void CatchUp(Turn turn, House house)
    {
        if (house.IsCaughtUp) return;
        house.IsCaughtUp = true;
        var now = turn.Second / 60;
        if (turn.IsFromWrongClock(DateTimeOffset.FromUnixTimeSeconds(house.Minute * 60))) SetBack(house, now);
        house.Minute = Math.Max(house.Minute, now - LONGEST_ABSENCE);
        var before = house.Residents.Count;
        while (house.Minute < now)
        {
            house.Minute++;
            if (house.Minute % HOUR == 0) PassHour(house);
            if (house.IsRobots) Decide(turn, house);
            else if (house.Minute >= house.NextGuest) Visit(turn, house);
        }
        // After a long sleep one speaks for all who have come.
        if (house.Residents.Count > before) Houses.TellOfMove(turn, house, "ALLIANCE/MSG_JOIN", house.Residents[^1].Id);
        HouseRoutine.CatchUp(turn, house);
    }

    /// <summary>The clock was once ahead: nobody waits for the minutes that it has shown.</summary>
    static void SetBack(House house, int minute)
    {
        house.Minute = minute;
        house.NextGuest = Math.Min(house.NextGuest, minute);
        foreach (var applicant in house.Applicants) applicant.Since = Math.Min(applicant.Since, minute);
        foreach (var resident in house.Residents) resident.Since = Math.Min(resident.Since, minute);
    }

    /// <summary>One of the townsfolk who live there says a kind word at the table.</summary>
    public static void Greet(Turn turn, House house, Player newcomer)
    {
        if (house.Residents.Find(static resident => Robots.Is(resident.Number)) is not { } host) return;
        var words = Design.Rows("ChatLines").Where(static row => row.Tab == "Welcome").ToList();
        var line = words[FixedDice.For("welcome", house.Id, newcomer.Number).Next(words.Count)]["Line"];
        Rooms.Say(turn, Rooms.Alliance(house.Id), host.Id, TownTalk.BodyOf("<P>" + string.Format(CultureInfo.InvariantCulture, line, newcomer.Data.name)));
    }

    /// <summary>Every battle that a member wins helps his house.</summary>
    public static void NoteVictory(Player player)
    {
        if (Houses.Of(player) is { } house) Earn(house, house.Find(player.Id)!, EXP_A_VICTORY);
    }

    public static SheetRow LevelOf(House house) => Design.Row("AllianceInfo", house.Level.ToString(), "Level");

    static void Earn(House house, Resident resident, int exp)
    {
        resident.Activity += exp;
        var missing = Math.Max(0, LevelOf(house).Int("Require Exp") - house.Exp);
        var counted = Math.Min(exp, missing);
        resident.Exp += counted;
        house.Exp += counted;
    }

    static void Furnish(House house, SheetRow row)
    {
        house.Country = row["Country"];
        house.Logo = row.Int("Logo");
        house.Type = Enum.Parse<AllianceType>(row["Type"]);
        house.LevelReq = row.Int("Level Req");
        house.Level = row.Int("Level");
        house.Exp = LevelOf(house).Int("Require Exp") / 2;
        house.Declaration = row["Declaration"];
        house.Notice = row["Notice"];
    }

    static AlliancePosition PositionAt(int place) => place switch
    {
        0 => AlliancePosition.AlliancePosLeader,
        <= FIRST_OFFICERS => AlliancePosition.AlliancePosOfficer,
        _ => AlliancePosition.AlliancePosMember,
    };

    static void PassHour(House house)
    {
        var townsfolk = house.Residents.Where(static resident => Robots.Is(resident.Number)).ToList();
        if (townsfolk.Count == 0) return;
        var level = LevelOf(house);
        if (house.Exp < level.Int("Require Exp"))
        {
            foreach (var resident in townsfolk) Earn(house, resident, EXP_AN_HOUR);
            return;
        }
        foreach (var resident in townsfolk) resident.Activity += EXP_AN_HOUR;
        var theirs = level.Int("Require Gold") / 2;
        var left = Math.Min(theirs - townsfolk.Sum(static resident => resident.Gold), level.Int("Require Gold") - house.Gold - 1);
        foreach (var resident in townsfolk)
        {
            var gift = Math.Clamp(theirs / HOURS_TO_GIVE / townsfolk.Count, 0, Math.Max(0, left));
            resident.Gold += gift;
            house.Gold += gift;
            left -= gift;
        }
    }

    /// <summary>What townsfolk who keep a house decide: whom to let in, and which player has a say.</summary>
    static void Decide(Turn turn, House house)
    {
        if (house.Applicants.Count > 0) foreach (var applicant in house.Applicants.Where(applicant => house.Minute >= applicant.Since + MINUTES_TO_ACCEPT).ToList())
        {
            if (house.IsFull) Houses.DropApplication(turn, house, applicant.Id);
            else Houses.Accept(turn, house, house.Leader.Id, applicant.Id);
        }
        foreach (var resident in house.Residents)
        {
            if (resident.Position != AlliancePosition.AlliancePosMember || Robots.Is(resident.Number)) continue;
            if (house.Minute < resident.Since + MINUTES_TO_OFFICER || Houses.OfficersIn(house) >= MOST_OFFICERS) continue;
            resident.Position = AlliancePosition.AlliancePosOfficer;
            Houses.WriteDown(turn, house, AllianceMemberOperation.AMO_PROMOTE_OFFICER, house.Leader.Id, resident.Id);
        }
    }

    /// <summary>One of those without a house comes to the door.</summary>
    static void Visit(Turn turn, House house)
    {
        house.NextGuest = house.Minute + MINUTES_BETWEEN_GUESTS;
        if (house.Type == AllianceType.AT_CLOSE || house.IsFull) return;
        var homeless = Robots.All(turn).Where(card => Robots.KeepsPace(card.Index) && card.Index > 0).Take(HOMELESS)
            .Where(card => card.Level >= house.LevelReq && Houses.NumberOf(turn, card.Id) == 0)
            .Where(card => !house.Refused.Contains(card.Id) && !house.Applicants.Exists(applicant => applicant.Id == card.Id)).ToList();
        if (homeless.Count == 0)
        {
            house.NextGuest += (turn.Second / 60 - house.Minute) / MINUTES_BETWEEN_GUESTS * MINUTES_BETWEEN_GUESTS;       // nor will there be one before somebody acts
            return;
        }
        var guest = homeless[FixedDice.For("guest", house.Id, house.Minute).Next(homeless.Count)];
        if (house.Type == AllianceType.AT_OPEN) Houses.Admit(turn, house, guest.Id);
        else house.Applicants.Add(new() { Id = guest.Id, Since = house.Minute });
    }
}
