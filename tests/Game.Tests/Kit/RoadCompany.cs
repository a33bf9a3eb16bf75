using Quarnel.Content;

namespace Quarnel.Tests;

/// <summary>Who a sensible player has with him at a stop of the road: a wall, a healer and blades, as strong as the plan expects.</summary>
public static class RoadCompany
{
    static readonly string[] WALLS = ["Hero_Orrin", "Hero_Brann", "Hero_Wenna"];
    static readonly string[] HEALERS = ["Hero_Maren", "Hero_Liss", "Hero_Tibb", "Hero_Ansel"];
    static readonly string[] BLADES = ["Hero_Kesh", "Hero_Vesper", "Hero_Ivo", "Hero_Pell", "Hero_Sorrel"];
    static readonly string[] TROOPS =
        ["Troop_Spearman", "Troop_HedgeArcher", "Troop_Boar", "Troop_Blank", "Troop_BlankSlinger", "Troop_CandleNovice", "Troop_WeirGuard", "Troop_KilnHand"];

    /// <summary>Who the road asks for, the most needed first.</summary>
    public static IReadOnlyList<IReadOnlyList<string>> Roles => [WALLS, HEALERS, BLADES];

    /// <summary>The stop after which each joins. All others are there from the start.</summary>
    static readonly (string Unit, string Stop)[] JOINS =
    [
        ("Hero_Tibb", "C1_E4"), ("Troop_Blank", "C1_E5"), ("Hero_Orrin", "C1_E7"), ("Troop_BlankSlinger", "C2_E1"),
        ("Hero_Wenna", "C2_E2"), ("Troop_CandleNovice", "C2_E4"), ("Troop_WeirGuard", "C2_E7"), ("Hero_Pell", "C3_E2"),
        ("Troop_KilnHand", "C3_E4"), ("Hero_Ansel", "C4_E3"), ("Hero_Vesper", "C4_E6"), ("Hero_Ivo", "C5_E1"),
        ("Hero_Kesh", "C5_E3"), ("Hero_Liss", "C5_E6"),
    ];

    /// <summary>The player's level at each chapter's first and last stop.</summary>
    static readonly (int First, int Last)[] PLAYER_LEVELS = [(1, 7), (8, 14), (15, 21), (22, 28), (29, 36)];

    public static IEnumerable<string> Stops => DesignSheets.Get("CampaignInfo").Rows.Where(stop => stop["Chapter"] != "0").Select(stop => stop["Name"]);

    public static Match At(string stop)
    {
        var chapter = Stops.Where(other => other[1] == stop[1]).ToList();
        var way = chapter.IndexOf(stop) / (chapter.Count - 1f);
        var pace = LineUps.ExpectedAt(stop[1] - '1', way);
        var (first, last) = PLAYER_LEVELS[stop[1] - '1'];
        var room = DesignSheets.Get("LevelInfo").Rows[(int)MathF.Round(float.Lerp(first, last, way)) - 1];

        var passed = Stops.TakeWhile(other => other != stop).ToList();
        string[] Has(string[] units) => Array.FindAll(units, unit => JOINS.All(join => join.Unit != unit || passed.Contains(join.Stop)));
        BattleHero Fighter(string unit, float stars) => Fighters.One(unit, level: (int)pace.Level, stars: (int)stars, skill: (int)pace.Skill);

        string[] heroes = [Has(WALLS)[0], Has(HEALERS)[0], Has(BLADES)[0], .. Has(WALLS).Skip(1).Take(1), .. Has(BLADES).Skip(1)];
        var company = heroes.Take(room.Int("HeroSlotCap")).Select(hero => Fighter(hero, pace.Stars))
            .Concat(Has(TROOPS).Take(room.Int("TroopSlotCap")).Select(troop => Fighter(troop, pace.TroopStars)));
        return new(Fighters.Drawn(company), Fighters.OfEncounter(stop)) { Scene = DesignSheets.Get("CampaignInfo").Rows.First(row => row["Name"] == stop)["Scene"] };
    }
}
