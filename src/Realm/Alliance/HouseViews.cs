/*
 * Builds the messages in which the client reads of houses, residents and applicants. Townsfolk and
 * real players meet here: a person's id is first tried with Robots.Card, and only when that gives
 * no card is the player's own data read, so the order of the two must stay. Power is worked out
 * anew on each call from the people in a house, and Ranking and Detail both rest on those sums.
 * Nothing is kept between calls; the only thing taken from the clock is when somebody was last
 * about.
 */
namespace Quarnel.Realm;

/// <summary>Houses and their people as the client is told of them.</summary>
static class HouseViews
{
    /// <summary>
    /// How many places at the top of Ranking earn the rankTop100 mark in Detail.
    /// </summary>
    public const int BEST = 100;
    /// <summary>
    /// How far back LastSeen searches, and also its answer when no hour within that span fits.
    /// </summary>
    const int HOURS_REMEMBERED = 48;

    /// <summary>
    /// A reader who has asked nowhere gives 0 in AppliedTo, which matches no house, as their
    /// numbers start at 1.
    /// </summary>
    public static AllianceBrief Brief(House house, Player reader) => new()
    {
        allianceId = house.Id, logo = house.Logo, country = house.Country, name = house.Name, memberCount = house.Residents.Count, levelReq = house.LevelReq,
        ratingReq = house.RatingReq, type = house.Type, applied = Houses.AppliedTo(reader) == house.Id, declaration = house.Declaration,
    };

    public static AllianceDetail Detail(Turn turn, House house, Player reader)
    {
        // The rankTop100 mark needs the power of everybody in every house, so a detail costs far
        // more than a brief.
        var detail = new AllianceDetail
        {
            allianceId = house.Id, logo = house.Logo, country = house.Country, name = house.Name, type = house.Type, levelReq = house.LevelReq,
            ratingReq = house.RatingReq, declaration = house.Declaration, notice = house.Notice, applications = house.Applicants.Count,
            alliancePoint = house.Residents.Sum(static resident => resident.Activity), bCommunityRequested = house.WantsCommunity,
            rankTop100 = Ranking(turn).Take(BEST).Any(entry => entry.House.Id == house.Id), level = house.Level, exp = house.Exp, donateGold = house.Gold,
        };
        detail.members.AddRange(house.Residents.Select(resident => Member(turn, resident, reader)));
        // Gifts of experience and of gold go out in the same shape, in two lists; whoever has
        // given nothing is left out of that list.
        detail.contributes.AddRange(house.Residents.Where(static resident => resident.Exp > 0).Select(static resident => Gift(resident, resident.Exp)));
        detail.donates.AddRange(house.Residents.Where(static resident => resident.Gold > 0).Select(static resident => Gift(resident, resident.Gold)));
        // Comes last, so that it is handed a detail whose lists are already filled.
        HouseRoutine.BeforeTelling(turn, house, detail);
        return detail;
    }

    /// <param name="reader">Is there at this moment.</param>
    public static AllianceMember Member(Turn turn, Resident resident, Player reader)
    {
        var member = new AllianceMember { userId = resident.Id, position = resident.Position, activityPoint = resident.Activity };
        if (Robots.Card(turn, resident.Id) is { } card)
        {
            member.name = card.Name;
            member.portrait = card.Portrait;
            member.portraitFrame = card.Frame;
            member.level = card.Level;
            member.rating = card.Power;
            member.activeTime = LastSeen(turn, card);
            return member;
        }
        // Only real players get this far, so the number can be looked up among them.
        var data = turn.Look(resident.Number);
        member.name = data.name;
        member.portrait = data.portrait;
        member.portraitFrame = data.portraitFrame;
        member.level = data.level;
        member.rating = PowerOf(turn, resident.Id);
        // The reader is asking right now, so he counts as present whatever was noted of him
        // before.
        member.activeTime = resident.Id == reader.Id ? turn.Millisecond : Names.LastSeen(turn, resident.Id);
        return member;
    }

    /// <summary>
    /// The same split as in Member. The id is parsed only after the card has been ruled out,
    /// because long.Parse throws on anything but a number.
    /// </summary>
    public static AllianceApplicationInfo Application(Turn turn, Applicant applicant)
    {
        if (Robots.Card(turn, applicant.Id) is { } card)
            return new() { userId = card.Id, name = card.Name, portrait = card.Portrait, portraitFrame = card.Frame, level = card.Level, teampower = card.Power };
        var data = turn.Look(long.Parse(applicant.Id));
        return new()
        {
            userId = applicant.Id, name = data.name, portrait = data.portrait, portraitFrame = data.portraitFrame, level = data.level, teampower = PowerOf(turn, applicant.Id),
        };
    }

    /// <summary>All houses, the strongest first.</summary>
    public static IEnumerable<(House House, int Power)> Ranking(Turn turn) =>
        Houses.All(turn).Select(house => (House: house, Power: PowerOf(turn, house))).OrderByDescending(static entry => entry.Power);

    /// <summary>
    /// An empty house has power 0. Townsfolk count with the power on their card, players with that
    /// of their best team.
    /// </summary>
    public static int PowerOf(Turn turn, House house) => house.Residents.Sum(resident => PowerOf(turn, resident.Id));

    /// <summary>Of his best team.</summary>
    static int PowerOf(Turn turn, string player) => Robots.Card(turn, player)?.Power ?? Matching.BestPower(turn.Other(player));

    /// <summary>A third of the townsfolk are about in any hour.</summary>
    static long LastSeen(Turn turn, RobotCard card)
    {
        // The dice depend on the card and the hour alone, not on who looks, so the search asks
        // about the same past hours again on the next look. It goes backwards from the present
        // hour.
        var hour = turn.Second / 3600;
        var away = Enumerable.Range(0, HOURS_REMEMBERED).FirstOrDefault(ago => FixedDice.For("about", card.Index, hour - ago).Next(3) == 0, HOURS_REMEMBERED);
        // The end of the hour in which he was last about. In hour 1000 with away at 2 that is the
        // start of hour 999; with away at 1 it is the start of hour 1000, so the time never lies
        // ahead.
        return away == 0 ? turn.Millisecond : (hour - away + 1) * 3_600_000L;
    }

    static AllianceRaidsContribution Gift(Resident resident, int amount) => new() { userId = resident.Id, contribution = amount };
}
