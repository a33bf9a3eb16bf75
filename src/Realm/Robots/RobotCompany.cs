using System.Collections.Concurrent;
using Quarnel.Engine;

namespace Quarnel.Realm;

/// <summary>The units of a robot at a level. He keeps those that he had at a lower one.</summary>
static class RobotCompany
{
    const int SPELL_LEVEL = 10, TOWER_LEVEL = 16, RUNE_LEVEL = 30, RUNES = 4, MOST_LEVELS_BEHIND = 3, DEAR_STAR = 4;

    [ProcessWide("follows from the sheets alone")]
    static readonly ConcurrentDictionary<(int Index, int Level), (int Power, string Portrait)> s_summaries = new();

    public static (int Power, string Portrait) Summary(int index, int level) => s_summaries.GetOrAdd((index, level), static robot =>
    {
        var company = Of(robot.Index, robot.Level);
        // He wears the face of whoever came to him first. The strongest would be one of the same two with most of them.
        var portrait = Growth.Definition(company[0].id)["Portrait"];
        return (Growth.BestTeam(company, robot.Level).Sum(Growth.Power), portrait);
    });

    public static List<MemHero> Of(int index, int level)
    {
        var dice = FixedDice.For("company", index);
        var cap = Design.Row("LevelInfo", level.ToString()).Int("Unit Level Cap");
        // Like a player, he affords the dear stars for his heroes first.
        var star = Growth.LeastStarFor(cap);
        var lesserCap = star >= DEAR_STAR ? Growth.LevelCap(star - 1) : cap;
        var company = new List<MemHero>();
        Hire("Heroes", 4 + level / 6, cap);
        Hire("Troop", Growth.Slots(level, UnitClass.TROOP), lesserCap);
        Hire("Spell", level >= SPELL_LEVEL ? 1 : 0, lesserCap);
        foreach (var (place, unit) in company.Index()) Artifacts.GiveTool(unit, () => -1 - place);
        if (level >= TOWER_LEVEL) company.Add(Unit(Design.Row("GameConfig", "TowerUnlockReward")["Value"], lesserCap, level));
        if (level >= RUNE_LEVEL) company[0].runes.AddRange(Runes(company[0].star, dice));
        return company;

        // The dice are thrown as often at every level.
        void Hire(string tab, int count, int highest)
        {
            var kinds = Design.Rows("HeroDef").Where(row => row.Tab == tab && (tab == "Spell" || row["In Citadel"] == "Yes")).ToArray();
            dice.Shuffle(kinds);
            var behind = Array.ConvertAll(kinds, _ => dice.Next(MOST_LEVELS_BEHIND + 1));
            for (var i = 0; i < Math.Min(count, kinds.Length); i++) company.Add(Unit(kinds[i]["Identifier"], highest - behind[i], level));
        }
    }

    static MemHero Unit(string kind, int level, int ownersLevel)
    {
        var unit = Growth.NewUnit(kind, Growth.LeastStarFor(level), level);
        Growth.RaiseAbilities(unit, ownersLevel / 10);
        return unit;
    }

    static IEnumerable<Rune> Runes(int star, Random dice) => Enumerable.Range(1, RUNES).Select(place =>
    {
        var rune = Charms.NewRune($"Rune_Edge{star}", dice);
        rune.id = -place;       // apart from those that he may be given
        rune.slot = (RuneSlot)place;
        return rune;
    });
}
