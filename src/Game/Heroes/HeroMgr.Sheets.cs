/*
 * Fills the shared design tables from spreadsheets when Init calls LoadFromDesignSheets after
 * Reset. Most tables go through Load, which makes a new record for each row and hands it to a
 * callback that files it by its key, so a later row with the same key replaces the earlier. Stars
 * and levels are kept in arrays indexed by number instead, and their loaders check the numbers and
 * fill gaps with blank records.
 */
namespace Quarnel;

public sealed partial class HeroMgr
{
    const string LEVEL_XP_KEY = "Default";

    public static void LoadFromDesignSheets()
    {
        LoadAllHeroDef();
        // Must come before LoadStatsDef, because HeroStatsDef.LoadFrom walks the stats that this
        // registers in HeroStatsEnum.
        LoadStatsInfo();
        LoadStatsDef();
        LoadStarInfo();
        LoadAllXpInfo();
        LoadHeroSkinDef();
        LoadAllHeroRace();
        LoadAllHeroRarityDef();
        MgrResTroopCapacity.LoadRes();
        MgrResHeroElement.LoadFromDesignSheet();
    }

    static void LoadAllHeroDef() => Load<HeroDef>("HeroDef", static (def, sheet, tab, row) =>
    {
        def.LoadFrom(sheet, tab, row);
        S.m_heroDef[def.id] = def;
    });

    static void LoadStatsInfo()
    {
        var sheet = new Spreadsheet("HeroStatsInfo");
        // An empty Type cell becomes "Float" just as a missing one does. Force UI Percentage is on
        // for any text with a y in it, so "Yes" and "Y" both count.
        foreach (var (tab, row) in sheet.Rows)
            HeroStatsEnum.LoadSetting(
                sheet.GetString(tab, "Stats Name", row, ""),
                sheet.GetString(tab, "Type", row, "Float") is { Length: > 0 } type ? type : "Float",
                sheet.GetBool(tab, "Growth", row, false),
                sheet.GetInt(tab, "Serial Number", row, 0),
                sheet.GetString(tab, "Force UI Percentage", row, "").Contains('y', StringComparison.OrdinalIgnoreCase),
                sheet.GetFloat(tab, "Percentage Scale", row, 1));
    }

    static void LoadStatsDef() => Load<HeroStatsDef>("HeroStatsDef", static (def, sheet, tab, row) =>
    {
        def.LoadFrom(sheet, tab, row);
        S.m_heroStatsDef[def.id] = def;
    });

    /// <summary>Each tab replaces the one before. A star that its tab leaves out allows no level.</summary>
    static void LoadStarInfo()
    {
        var sheet = new Spreadsheet("HeroStarInfo");
        foreach (var tab in sheet.Categories)
        {
            // The number of rows sets the highest star that is accepted: five rows allow stars 1
            // to 5, and star 3 lies at index 2.
            var stars = new HeroStarInfo[sheet.GetNumRows(tab)];
            for (var row = 0; row < stars.Length; row++)
            {
                var info = new HeroStarInfo
                {
                    star = sheet.GetInt(tab, "Rarity Rank", row, 0),
                    summonCost = sheet.GetInt(tab, "Summon Cost", row, 0),
                    maxLevel = sheet.GetInt(tab, "Max Level", row, 0),
                    evolveCostHero = sheet.GetInt(tab, "Evolve Cost Hero", row, 0),
                    evolveCostOther = sheet.GetInt(tab, "Evolve Cost Other", row, 0),
                };
                if (info.star >= 1 && info.star <= stars.Length) stars[info.star - 1] = info;
                else Log.Error($"HeroStarInfo: star {info.star} is out of range");
            }
            // Leaves no null in the array, so a lookup by star gets a record even where its row
            // was missing or refused.
            for (var i = 0; i < stars.Length; i++) stars[i] ??= new() { star = i + 1 };
            S.m_heroStarInfo = stars;
        }
    }

    /// <summary>Entry 0 stands for no level; a level that the sheet leaves out needs nothing.</summary>
    static void LoadAllXpInfo()
    {
        var sheet = new Spreadsheet("HeroXpInfo");
        // Without this tab the table stays as it was, which after Reset is empty.
        if (!sheet.Categories.Contains(LEVEL_XP_KEY)) return;
        var rows = sheet.GetNumRows(LEVEL_XP_KEY);
        // One entry more than there are rows lets a level be its own index: 10 rows give indices 0
        // to 10. The blanks make every index usable before the rows are read.
        var levels = S.m_heroXpInfo = [.. Enumerable.Range(0, rows + 1).Select(_ => new HeroXpInfo())];
        var total = 0;
        for (var i = 1; i <= rows; i++)
        {
            var level = sheet.GetInt(LEVEL_XP_KEY, "Level", i - 1, 0);
            var info = new HeroXpInfo
            {
                xpToNextLevel = sheet.GetInt(LEVEL_XP_KEY, "Xp To Next Level", i - 1, 0),
                totalXp = sheet.GetInt(LEVEL_XP_KEY, "Total XP", i - 1, 0),
                powerUpXP = sheet.GetInt(LEVEL_XP_KEY, "Power Up XP", i - 1, 0),
            };
            // The running sum includes the row's own need, so needs of 100 and 150 must stand
            // beside totals of 100 and 250. A mismatch is only logged, and the row is kept.
            total += info.xpToNextLevel;
            if (level != i) Log.Error($"HeroXpInfo: Level is not contiguous at ({i})");
            if (total != info.totalXp) Log.Error($"HeroXpInfo: totalXp is wrong at ({i})");
            // Filed by the level that the row names rather than by its position; one outside the
            // array is dropped after the log above.
            if (level >= 0 && level <= rows) levels[level] = info;
        }
    }

    static void LoadHeroSkinDef() => Load<HeroSkinDef>("HeroSkinDef", static (skin, sheet, tab, row) =>
    {
        skin.LoadFrom(sheet, tab, row);
        S.m_heroSkinDef[skin.id] = skin;
        // Each skin is also filed under its hero, sorted by slot. Two skins with the same hero and
        // slot leave only the later one here, though both stay reachable by id.
        if (!S.m_heroSkinDefByHeroId.TryGetValue(skin.heroId, out var slots)) S.m_heroSkinDefByHeroId.Add(skin.heroId, slots = []);
        slots[skin.skinSlot] = skin;
    });

    /// <summary>
    /// Reset does not clear races or rarities, so loading again overwrites them key by key, and a
    /// key that has left the sheet remains.
    /// </summary>
    static void LoadAllHeroRace() => Load<HeroRaceInfo>("HeroRaceInfo", static (race, sheet, tab, row) =>
    {
        race.LoadFrom(sheet, tab, row);
        S.m_heroRace[race.Id] = race;
    });

    static void LoadAllHeroRarityDef() => Load<HeroRarityDef>("HeroRarityDef", static (look, sheet, tab, row) =>
    {
        look.LoadFrom(sheet, tab, row);
        S.m_rarityDef[look.rarity] = look;
    });

    /// <summary>
    /// Each row needs a new object, since the callbacks store the very one they are given.
    /// </summary>
    static void Load<T>(string name, Action<T, Spreadsheet, string, int> file) where T : new()
    {
        var sheet = new Spreadsheet(name);
        foreach (var (tab, row) in sheet.Rows) file(new(), sheet, tab, row);
    }
}
