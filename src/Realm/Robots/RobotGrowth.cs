/*
 * Rewrites a robot's player data from its card. Grow sets name, level and house, refills the unit
 * lists, and then derives the battle team, an arena defence for each chapter through Defend and
 * LineUp, and the campaign history through RoadOf. The lots for defence and road come from
 * FixedDice seeded with the card's index, so a second look at the same card finds the same
 * choices.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>Makes the whole player of a card, at each look. What play has given him, such as hearts, a house or letters, stays.</summary>
static class RobotGrowth
{
    /// <summary>
    /// Column numbers for DefenderUnit and also indexes of LineUp's counters. Their order matters,
    /// since a full column spills into the next higher number.
    /// </summary>
    const int FRONT = 0, SECOND = 1, BACK = 2, LAST = 3;

    static ReadOnlySpan<int> CENTRE_OUT => [3, 2, 4, 1, 5, 0, 6];

    public static void Grow(Player robot, RobotCard card)
    {
        var data = robot.Data;
        // A card's level is at least 5 and is stored just below, so this runs for a new player
        // alone, and later looks leave his belongings as they are.
        if (data.level == 0) StartKit.GiveBasics(robot, card.Name);
        data.name = card.Name;
        data.portrait = card.Portrait;
        data.portraitFrame = card.Frame;
        data.level = card.Level;
        data.exp = Player.ExpAfter(card.Level - 1);
        data.teamPower = card.Power;
        data.allianceId = Houses.NumberOf(robot.Turn, robot.Id);
        if (Houses.Glance(robot.Turn, data.allianceId) is { } house) Houses.ShowOn(robot, house);
        robot.Set("HideHeroStatsFromPublic", (card.Index % 3 == 0).ToString());

        var company = RobotCompany.Of(card.Index, card.Level);
        data.unitLists.Clear();
        foreach (var unit in company) robot.ListOf(Growth.ClassOf(unit.id)).units.Add(unit);
        data.battleTeam.Clear();
        data.battleTeam.Add(StartKit.TeamOf(Growth.BestTeam(company, card.Level)));
        for (var chapter = 1; chapter <= Robots.CHAPTERS; chapter++) Defend(robot, card, chapter);
        data.campaignHistory.Clear();
        data.campaignHistory.AddRange(RoadOf(card));
    }

    static void Defend(Player robot, RobotCard card, int chapter)
    {
        var arenas = robot.Data.pvpChapters;
        if (arenas.Find(arena => arena.chapter == chapter) is not { } own) arenas.Add(own = new() { chapter = chapter });
        own.rating = card.Ratings[chapter - 1];
        own.defensePoint = Design.Setting("PVPDefenseMaxPoint");
        own.hasDefense = true;
        own.defendTeam = new();

        var units = robot.Company.Where(unit => Growth.IsArmy(unit.id)).ToArray();
        // The shuffle decides who defends: GroupBy keeps the mixed order, so Take picks the first
        // few of each class. With the chapter in the seed, chapters can differ from each other.
        FixedDice.For("defence", card.Index, chapter).Shuffle(units);
        var chosen = units.GroupBy(unit => Growth.ClassOf(unit.id)).SelectMany(kind => kind.Take(Growth.Slots(card.Level, kind.Key))).ToList();
        own.defendTeam.power = chosen.Sum(Growth.Power);
        own.defendTeam.units.AddRange(LineUp(chosen));
    }

    /// <summary>From the middle of each column outwards.</summary>
    public static List<DefenderUnit> LineUp(IEnumerable<MemHero> units)
    {
        var filled = new int[LAST + 1];
        var places = new List<DefenderUnit>();
        foreach (var unit in units.OrderBy(ColumnOf))
        {
            var column = ColumnOf(unit);
            // An eighth INFANTRY finds 7 in filled[0] and goes to column 1, row 3. Thanks to the
            // sort he comes before that column's own units, who go on from row 2.
            if (filled[column] == CENTRE_OUT.Length) column++;
            places.Add(new() { id = unit.id, column = column, row = CENTRE_OUT[filled[column]++] });
        }
        return places;
    }

    /// <summary>A wall of foot in front; behind it those who shoot, troops before heroes; the tower last.</summary>
    static int ColumnOf(MemHero unit) => Growth.Definition(unit.id)["Hero Class"] switch
    {
        "INFANTRY" => FRONT,
        "ARCHER" => Growth.ClassOf(unit.id) == UnitClass.TROOP ? SECOND : BACK,
        _ => LAST,
    };

    /// <summary>He wins a stop with each level from the one that opens its chapter on, give or take one.</summary>
    static IEnumerable<CampaignRecord> RoadOf(RobotCard card)
    {
        var dice = FixedDice.For("road", card.Index);
        var lead = dice.Next(-1, 2);
        foreach (var chapter in Road.Stops.GroupBy(stop => stop["Chapter"]))
            foreach (var (place, stop) in chapter.Index())
            {
                // Ends the whole road, not just this chapter. With an opening level of 10, a lead
                // of 0 and level 12, places 0 to 2 are won and place 3 would need 13. Scores are
                // drawn in road order, so a higher level adds stops without changing earlier
                // scores.
                if (card.Level + lead < OpeningLevel(stop) + place) yield break;
                yield return new() { name = Road.NameOf(stop["Name"], 1), score = dice.Next(3) == 0 ? 70 : 90 };
            }
    }

    static int OpeningLevel(SheetRow stop) => Design.Row("CampaignChapterInfo", stop["Chapter"]).Int("Min Player Lv");
}
