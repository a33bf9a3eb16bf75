/*
 * Computes the sheets of five dungeons: their tiers, their stages, a realm sheet for each kind of
 * play, and the encounters that the realms name. Nothing changes between calls; what ties the
 * sheets together is spelling. A dungeon's id with its tier, such as goblins3, is the Realm ID in
 * Tiers and the ID of a row from Realms. With Dungeon_ before it, the same word names the
 * encounter, whose units AddEnemies reads from a text file.
 */
using System.Globalization;

namespace Quarnel.Content;

/// <summary>What is under the Root Cellar: five dungeons of five tiers. All tiers of one are alike but for strength and reward.</summary>
static class Dungeons
{
    const int TIERS = 5, STAGES = 4, LONGEST = 60;
    const string ENEMIES = "Dungeon", FOOD = "6;8;12;20";

    /// <param name="FreeDays">From 0, a Sunday.</param>
    sealed record Dungeon(string Id, string FreeDays, string FirstRune, string SecondRune);

    /// <summary>
    /// Each weekday from 0 to 6 is free in exactly one dungeon, so moving a day means changing two
    /// entries. The ids recur in the calls of Realms and must begin the lines of dungeons.txt, so
    /// they can only change together.
    /// </summary>
    static readonly Dungeon[] ALL =
    [
        new("goblins", "1;4", "Hearth", "Edge"),
        new("teleport", "2", "Needle", "Moth"),
        new("armored", "3;6", "Bark", "Wind"),
        new("defendlord", "5", "Well", "Wick"),
        new("sacks", "0", "Burr", "Hearth"),
    ];

    /// <summary>
    /// One level for each tier, in order: the index plus one is both the tier in the encounter's id
    /// and the skill. With fewer entries than TIERS, the last realms would name encounters that get
    /// no units here.
    /// </summary>
    static readonly int[] LEVELS = [12, 20, 28, 36, 44];

    /// <summary>Where the thieves of a heap may stand, and which ways they may look.</summary>
    const string SLOTS = "0_0_5;1_2_15;2_0_3;3_1_15;4_3_10;5_0_9;6_1_5;2_3_6;5_2_15";

    public static Sheet Tiers()
    {
        var sheet = new Sheet("DungeonTierDef", "ID", "Tier", "Stage Count", "Realm ID", "Food Cost", "Free DayOfWeek", "RuneIcon");
        ForEachTier((dungeon, tier) =>
            sheet.Add("Main", dungeon.Id, tier, STAGES, dungeon.Id + tier, FOOD, dungeon.FreeDays, $"{dungeon.FirstRune};{dungeon.SecondRune}"));
        return sheet;
    }

    /// <summary>Gold and marks first, then gems and a rune, and the same again with more of each.</summary>
    public static Sheet Stages()
    {
        var sheet = new Sheet("DungeonStageDef", "ID", "Tier", "Stage", "Loot Table", "Reward 1", "Reward Qty 1", "Reward LocTag");
        ForEachTier((dungeon, tier) =>
        {
            for (var stage = 1; stage <= STAGES; stage++)
            {
                var paysGold = stage % 2 == 1;
                // Gold falls on odd stages, so the halving loses nothing: tier 1 gives 250 * 2 * 2
                // / 2 = 500 at stage 1 and 1000 at stage 3. Its gems are 1 + 2 = 3, then 5.
                sheet.Add("Main", dungeon.Id, tier, stage, paysGold ? MarksOf(dungeon, tier) : RunesOf(dungeon, tier), paysGold ? "GameGoldCurrency" : "GameGemCurrency",
                    paysGold ? 250 * (tier + 1) * (stage + 1) / 2 : tier + stage, paysGold ? "ROL/REWARD_GOLD" : "ROL/REWARD_GEMS");
            }
        });
        return sheet;
    }

    public static Sheet Gather() => Realms("RealmGather", "Gather", "goblins",
        "Scene=field_cellar_lamps Encounter_ID Row1=1 Col1=6 Row2=5 Col2=6 End_Row=3 End_Col=11 Initial_Duration=10 Duration=20 "
        + "Hit_FX=fx_sack_hit Hit_Sound=fx_sack_hit Drop_FX=fx_sack_drop Drop_Sound=fx_sack_drop");

    public static Sheet Teleport() => Realms("RealmTeleport", "Teleport", "teleport",
        "Scene=field_cellar_rings Encounter_ID Row1=1 Col1=4 Row2=5 Col2=4 DurationMin=8 DurationMax=14 Active_Delay=2 Active_Chance=50 "
        + "Drop_FX=fx_sack_drop Drop_Sound=fx_sack_drop");

    public static Sheet Healing() => Realms("RealmHealing", "Healing", "armored",
        "Scene=field_cellar Encounter_ID Drop_FX=fx_sack_drop Drop_Sound=fx_sack_drop");

    public static Sheet Escort() => Realms("RealmEscort", "Escort", "defendlord",
        "Scene=field_cellar_winch Escort_ID Row1=3 Col1=5 Encounter1=_1 Row2=3 Col2=6 Encounter2=_2 Row3=3 Col3=7 Encounter3=_3 Row4=3 Col4=8 Encounter4=_4 "
        + "Row5= Col5= Encounter5=");

    public static Sheet RandomGather()
    {
        var sheet = Realms("RealmRandomGather", "RandomGather", "sacks",
            $"Encounter_ID Encounter_Num=6 Duration={LONGEST} Encounter_Slots={SLOTS} Hit_FX=fx_sack_hit Hit_Sound=fx_sack_hit");
        // The carts go into the same sheet, one for each chapter. Their cells are matched to
        // headings by position, so they must keep the order of the text above.
        for (var chapter = 1; chapter <= TIERS; chapter++)
            sheet.Add("RandomGather", $"cart{chapter}", $"{ENEMIES}_cart{chapter}", 5, LONGEST, SLOTS, "", "");
        return sheet;
    }

    public static void AddEnemies(Sheet encounters)
    {
        foreach (var line in ContentFiles.Lines("Sheets/Computed/dungeons.txt").Where(line => line[0] != '#'))
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var name = words[0].Split('_');
            if (name[0] == "cart")
            {
                // The last character is the chapter as a single digit, made an index from 0:
                // cart_3 asks for 2. Level and skill come from there and not from LEVELS.
                var company = LineUps.ExpectedAt(words[0][^1] - '1', .5f);
                Add(encounters, "cart" + name[1], words[1..], company.Level, company.Skill);
                continue;
            }
            foreach (var (index, level) in LEVELS.Index())
            {
                var id = name[0] + (index + 1);
                Add(encounters, id, words[1..], level, index + 1);
                // Units under an ending are added twice: those of defendlord_2 go into
                // defendlord1_2 and also into defendlord1, which so gathers the units of all
                // endings.
                if (name.Length > 1) Add(encounters, $"{id}_{name[1]}", words[1..], level, index + 1);
            }
        }
    }

    static string MarksOf(Dungeon dungeon, int tier) => $"Cellar_{dungeon.Id}{tier}_Marks";

    static string RunesOf(Dungeon dungeon, int tier) => $"Cellar_{dungeon.Id}{tier}_Runes";

    static void ForEachTier(Action<Dungeon, int> act)
    {
        foreach (var dungeon in ALL)
            for (var tier = 1; tier <= TIERS; tier++) act(dungeon, tier);
    }

    /// <param name="cells">HEADING=CELL; a cell that begins with "_", or none, is the tier's encounter with that ending.</param>
    static Sheet Realms(string name, string tab, string dungeon, string cells)
    {
        // Spaces part the columns, so no cell may hold one. Encounter_ID has no equals sign and
        // gives one piece, which stands for the encounter; Row5= gives two, the second empty, and
        // leaves the cell empty. In tier 1, Encounter2=_2 becomes Dungeon_defendlord1_2.
        var columns = cells.Split(' ').Select(word => word.Split('=')).ToArray();
        var sheet = new Sheet(name, ["ID", .. columns.Select(column => column[0].Replace('_', ' '))]);
        for (var tier = 1; tier <= TIERS; tier++)
        {
            var encounter = $"{ENEMIES}_{dungeon}{tier}";
            sheet.Add(tab, [dungeon + tier, .. columns.Select(column =>
                column.Length == 1 ? encounter : column[1].StartsWith('_') ? encounter + column[1] : column[1])]);
        }
        return sheet;
    }

    static void Add(Sheet encounters, string id, IEnumerable<string> units, float level, float skill)
    {
        foreach (var unit in units)
        {
            // A unit is written name@number,number; both numbers must be there and be whole, or
            // this throws.
            var parts = unit.Split('@', ',');
            var (withinStars, stars) = LineUps.WithinStars(level, 1);
            encounters.Add(ENEMIES, id, parts[0], withinStars, stars, int.Parse(parts[1], CultureInfo.InvariantCulture), int.Parse(parts[2], CultureInfo.InvariantCulture),
                parts[0].StartsWith("Boss"), "", "", "", "", 1, skill, skill, "", "", "", "", "");
        }
    }
}
