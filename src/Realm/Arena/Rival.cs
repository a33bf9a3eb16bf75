using System.Text.RegularExpressions;

namespace Quarnel.Realm;

/// <summary>A company that fights in the arena when no player does: the one that waits at a stop of the road, under its leader's name.</summary>
sealed partial record Rival(int Chapter, int Number)
{
    const int FIRST_RATING = 900, STEP = 60;

    /// <summary>Fit for a user id: letters and digits.</summary>
    public string Id => $"rival{Chapter}e{Number}";
    public string Name => Growth.Definition(Leader.id)["GAME NAME"];
    public string Portrait => Growth.Definition(Leader.id)["Portrait"];
    public int Level => Fighters.Max(fighter => fighter.memHero!.level);
    public int Power => Fighters.Sum(fighter => Growth.Power(fighter.memHero!));
    public int Rating => FIRST_RATING + STEP * Number;
    public IReadOnlyList<BattleHero> Fighters { get; } = [.. Lineup.Encounter($"C{Chapter}_E{Number}")];

    MemHero Leader => Fighters.MaxBy(fighter => Growth.Power(fighter.memHero!))!.memHero!;

    public static Rival? Find(string id)
    {
        if (IdPattern().Match(id) is not { Success: true, Groups: [_, var chapter, var number] }) return null;
        var rival = new Rival(int.Parse(chapter.Value), int.Parse(number.Value));
        return rival.Fighters.Count > 0 ? rival : null;
    }

    /// <summary>One about as good as the player, and another than before.</summary>
    public static Rival For(int chapter, int rating, string before, Random dice)
    {
        var all = Enumerable.Range(1, Road.CountIn(chapter)).Select(number => new Rival(chapter, number)).Where(rival => rival.Id != before);
        return dice.GetItems(all.OrderBy(rival => Math.Abs(rival.Rating - rating)).Take(3).ToArray(), 1)[0];
    }

    public CombatOpponentInfo Describe()
    {
        var info = new CombatOpponentInfo { userId = Id, name = Name, level = Level, rating = Rating, cost = 1, power = Power, portrait = Portrait, pvpChapter = Chapter };
        foreach (var fighter in Fighters)
            if (fighter.memHero is { } unit)
                info.heros.Add(new()
                {
                    id = unit.id, level = unit.level, star = unit.star, power = Growth.Power(unit), mainAbilityLv = Growth.MainSkill(unit), row = fighter.row, col = fighter.column,
                });
        return info;
    }

    [GeneratedRegex(@"^rival([1-5])e(\d{1,2})$")]
    private static partial Regex IdPattern();
}
