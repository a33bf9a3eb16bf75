using System.Globalization;

namespace Quarnel.Content;

/// <summary>Who waits at each stop of the road, and beside it. lineups.txt says who; strength follows from the company that is expected there.</summary>
public static class LineUps
{
    /// <summary>A company: level of its units, stars of heroes and troops, level of abilities.</summary>
    public readonly record struct Company(float Level, float Stars, float TroopStars, float Skill);

    // What a company is like at a chapter's first and last stop.
    static readonly (Company First, Company Last)[] PACE =
    [
        (new(1, 1, 1, 1), new(10, 1, 1, 1)),
        (new(11, 1, 1, 1), new(19, 2, 1, 2)),
        (new(20, 2, 2, 2), new(27, 2, 2, 3)),
        (new(28, 3, 2, 3), new(34, 3, 3, 4)),
        (new(35, 3, 3, 4), new(42, 4, 3, 5)),
    ];

    const int FRONT = 0, SECOND = 1, BACK = 2;
    static readonly int[] CENTRE_OUT = [3, 2, 4, 1, 5, 0, 6];

    public static Sheet Make()
    {
        var sheet = new Sheet("Encounters", "Encounter ID", "Unit ID", "Level", "Star Rating", "Row", "Column", "Boss", "BossPartner", "Has Preview Layout",
            "Preview Row", "Preview Column", "Default Ability Level", "Active Ability Level", "Passive Ability Level", "Command Ability",
            "Artifact", "Artifact Level", "Artifact Star Rating", "Artifact Ability Level");
        var stops = Lines("lineups.txt");
        foreach (var chapter in stops.GroupBy(stop => stop[0].Split('_')[0]))
            foreach (var (index, stop) in chapter.Index())
                AddStop(sheet, stop, ExpectedAt(chapter.Key[1] - '1', index / (chapter.Count() - 1f)));
        foreach (var visitors in Lines("visitors.txt")) AddVisitors(sheet, visitors);
        foreach (var awakening in DesignSheets.Get("Awakening").Rows) AddTrial(sheet, awakening);
        Dungeons.AddEnemies(sheet);
        return sheet;
    }

    /// <summary>The hero's first carving stands alone. The finer awakening waits for the company of the last chapter.</summary>
    static void AddTrial(Sheet sheet, SheetRow awakening)
    {
        var company = awakening["AwakeningType"] == "KINDLED" ? ExpectedAt(3, 0) : ExpectedAt(4, 1);
        var boss = awakening["AwakenBoss"];
        var (level, stars) = WithinStars(company.Level, (int)company.Stars);
        sheet.Add("Awakening", awakening["CampaignId"], boss, level, stars, CENTRE_OUT[0], ColumnOf(boss), true, "", "", "", "", 1,
            company.Skill, company.Skill, "", "", "", "", "");
    }

    static void AddStop(Sheet sheet, string[] stop, Company company)
    {
        var stronger = int.Parse(stop[1], CultureInfo.InvariantCulture);
        AddUnits(sheet, stop[0], stop.Skip(2), company with { Level = company.Level + stronger });
    }

    /// <summary>Their strength stands in the file.</summary>
    static void AddVisitors(Sheet sheet, string[] words)
    {
        float Number(int index) => float.Parse(words[index], CultureInfo.InvariantCulture);
        AddUnits(sheet, words[0], words.Skip(4), new(Number(1), Number(2), Number(2), Number(3)));
    }

    static void AddUnits(Sheet sheet, string name, IEnumerable<string> units, Company company)
    {
        var (tab, encounter) = (name.Split('_')[0], name.Split('_')[1]);
        var taken = new HashSet<(int, int)>();
        foreach (var words in units.Select(word => word.Split('+')))
        {
            var isPartner = words[0][0] == '*';
            var unit = UnitOf(words[0].TrimStart('*'));
            if (Unit(unit) is null) throw new FormatException($"The line-up of {name}: HeroDef knows no {words[0]}.");
            var command = words.ElementAtOrDefault(1) ?? "";
            var column = ColumnOf(unit);
            var row = CENTRE_OUT.FirstOrDefault(row => taken.Add((column, row)), -1);
            if (row < 0) throw new FormatException($"The line-up of {name}: {words[0]} finds no place, a column has {CENTRE_OUT.Length}.");
            var (level, stars) = WithinStars(company.Level, (int)(unit.StartsWith("Troop") ? company.TroopStars : company.Stars));
            sheet.Add(tab, encounter, unit, level, stars, row, column, unit.StartsWith("Boss"), isPartner ? "true" : "", "", "", "", 1, company.Skill,
                company.Skill, command, "", "", "", "");
        }
    }

    static List<string[]> Lines(string file) => [.. ContentFiles.Lines("Sheets/Computed/" + file)
        .Where(line => line[0] != '#').Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))];

    /// <param name="chapter">From 0.</param>
    /// <param name="way">0 at its first stop, 1 at its last.</param>
    public static Company ExpectedAt(int chapter, float way)
    {
        var (a, b) = PACE[chapter];
        float Between(float first, float last) => first + (last - first) * way;
        static float Half(float value) => MathF.Floor(value + .5f);
        return new(MathF.Round(Between(a.Level, b.Level)), Half(Between(a.Stars, b.Stars)), Half(Between(a.TroopStars, b.TroopStars)), Half(Between(a.Skill, b.Skill)));
    }

    /// <summary>"!2" is the second boss; other words are names of troops or heroes.</summary>
    static string UnitOf(string word) => word[0] == '!' ? $"Boss_000{word[1]}" : Unit("Troop_" + word) is null ? "Hero_" + word : "Troop_" + word;

    /// <summary>Foot in front, bosses behind them, shooters last.</summary>
    static int ColumnOf(string unit) => Unit(unit)!["Hero Class"] == "ARCHER" ? BACK : unit.StartsWith("Boss") ? SECOND : FRONT;

    static SheetRow? Unit(string id) => DesignSheets.Get("HeroDef").Rows.FirstOrDefault(unit => unit["Identifier"] == id);

    /// <summary>A level beyond the cap of its stars becomes the next star at the level of equal strength; the last star is kept for the hard way.</summary>
    public static (int Level, int Stars) WithinStars(float level, int stars)
    {
        var caps = DesignSheets.Get("HeroStarInfo").Rows.Select(star => star.Float("Max Level")).ToArray();
        level = Math.Max(1, level);
        for (; level > caps[stars - 1] && stars < caps.Length - 1; stars++)
            level = ((.2f + .8f * level / caps[stars - 1]) * .64f - .2f) * caps[stars] / .8f;
        return ((int)Math.Min(MathF.Round(level), caps[stars - 1]), stars);
    }
}
