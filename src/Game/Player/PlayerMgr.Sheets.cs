/*
 * Reads the design sheets into tables that the whole class shares. Init runs the loaders one after
 * another, and each goes through its sheet row by row and writes to T. T belongs to Shared, which
 * World keeps and which also holds the manager's instance and the pending rating id. Init is meant
 * for empty tables: icons and time zones are simply appended, so a second run over the same tables
 * would list them twice.
 */
namespace Quarnel;

public sealed partial class PlayerMgr
{
    /// <summary>
    /// Titles count from 0 and levels from 1, so the two arrays below are sized and indexed
    /// differently.
    /// </summary>
    const int MAX_TITLE = 10, MAX_LEVEL = 50;

    sealed class Shared
    {
        public PlayerMgr? s_instance;
        public string? s_rateAppGameId;
        public Tables Tables = new();
    }

    sealed class Tables
    {
        /// <summary>
        /// Title 10 is valid too, hence eleven places, with each title at its own number.
        /// </summary>
        public readonly TitleStaticInfo?[] s_titleStaticInfos = new TitleStaticInfo?[MAX_TITLE + 1];
        /// <summary>
        /// Level n lies at n - 1: level 1 at 0 and level 50 at 49. A level without a row stays
        /// null.
        /// </summary>
        public readonly LevelStaticInfo?[] s_levelStaticInfos = new LevelStaticInfo?[MAX_LEVEL];
        public readonly List<ResPlayerDefaultIcon> s_defaultIcons = [];
        public readonly Dictionary<int, ResPlayerDefaultFrameIcon> s_framesDic = [];
        /// <summary>
        /// Holds the same frame objects as s_framesDic, found by icon name instead of id.
        /// </summary>
        public readonly Dictionary<string, ResPlayerDefaultFrameIcon> s_frameNameId = [];
        public readonly List<ResTimeZoneInfo> s_timeZoneInfos = [];
        public readonly Dictionary<string, string> s_languageSelsct = [];
    }

    /// <summary>
    /// Fetched from World at each use and not kept in a static field, so the state is whatever
    /// World holds at that moment.
    /// </summary>
    static Shared S => World.State<Shared>();
    static Tables T => S.Tables;

    public static void Init()
    {
        LoadTitleFromDesignSheets();
        LoadLevelFromDesignSheets();
        LoadDefaultIconFromDesignSheets();
        LoadTimeZoneInfoFromDesignSheets();
        LoadDefaultIconFrameFromDesignSheets();
        LoadLanguageInfoFromDesignSheets();
        MgrCreditRes.LoadFromDesignSheet();
    }

    static void LoadTitleFromDesignSheets() => Spreadsheet.ReadRows("TitleInfo", (sheet, tab, row) =>
    {
        // The range check guards the array: title 11 or -1 is skipped without a word. If a title
        // appears twice, the later row wins.
        if (sheet.GetInt(tab, "Title", row, 0) is >= 0 and <= MAX_TITLE and var title) T.s_titleStaticInfos[title] = new() { name = sheet.GetString(tab, "Name", row, "") };
    });

    static void LoadLevelFromDesignSheets() => Spreadsheet.ReadRows("LevelInfo", (sheet, tab, row) =>
    {
        // Rows outside 1 to 50 are skipped, among them those whose level reads as 0. Past this
        // line level is assigned and fits the array.
        if (sheet.GetInt(tab, "Level", row, 0) is not (>= 1 and <= MAX_LEVEL and var level)) return;
        int Cell(string column) => sheet.GetInt(tab, column, row, 0);
        // Experience is the step from this level to the next, not a running total. FillInfo relies
        // on that: with steps of 100 and 150, a level 3 player with 300 points has 300 - 100 - 150
        // = 50 towards level 4.
        T.s_levelStaticInfos[level - 1] = new()
        {
            exp = Cell("Xp To Next Level"),
            foodMax = Cell("FoodMax"),
            foodAmount = Cell("FoodAmount"),
            foodRate = Cell("FoodRate"),
            goldReward = Cell("RewardGold"),
            foodReward = Cell("RewardFood"),
            gemReward = Cell("RewardGem"),
            talentPointReward = Cell("TalentPoint"),
            unitLevelCap = Cell("Unit Level Cap"),
            heroSlotCap = Cell("HeroSlotCap"),
            troopSlotCap = Cell("TroopSlotCap"),
            spellSlotCap = Cell("SpellSlotCap"),
            structureSlotCap = Cell("StructureSlotCap"),
        };
    });

    static void LoadDefaultIconFromDesignSheets() => Spreadsheet.ReadRows("PlayerDefaultIcon", (sheet, tab, row) =>
        T.s_defaultIcons.Add(new() { icon = sheet.GetString(tab, "Icon", row, "") }));

    static void LoadTimeZoneInfoFromDesignSheets() => Spreadsheet.ReadRows("TimeZoneInfo", (sheet, tab, row) => T.s_timeZoneInfos.Add(new()
    {
        timeZoneOffset = sheet.GetInt(tab, "TimeZoneOffset", row, 0),
        locTagName = sheet.GetString(tab, "LocTagName", row, ""),
        pvpRankingSettleTime = sheet.GetInt(tab, "PVPRankingSettleTime", row, 0),
        pvpRankingSettleTimeLocTag = sheet.GetString(tab, "PVPRankingSettleTimeLocTag", row, ""),
    }));

    static void LoadDefaultIconFrameFromDesignSheets() => Spreadsheet.ReadRows("PlayerFrameIcon", (sheet, tab, row) =>
    {
        var frame = new ResPlayerDefaultFrameIcon
        {
            id = sheet.GetInt(tab, "ID", row, 0),
            frameIcon = sheet.GetString(tab, "IconName", row, ""),
            nameLocTag = sheet.GetString(tab, "NameLocTag", row, ""),
            descLocTag = sheet.GetString(tab, "DescLocTag", row, ""),
        };
        // The second TryAdd runs only if the first succeeded. A repeated id thus changes neither
        // table. A new id with a known icon name stays in s_framesDic, while the name still leads
        // to the earlier frame: after (1, "a") and (2, "a"), id 2 finds the second and "a" the
        // first. Both cases are logged.
        if (!T.s_framesDic.TryAdd(frame.id, frame) || !T.s_frameNameId.TryAdd(frame.frameIcon, frame))
            Log.Error($"PlayerFrameIcon holds frame {frame.id} ({frame.frameIcon}) twice.");
    });

    /// <summary>
    /// Of several rows with the same key the first counts, and the others are dropped without a log
    /// entry.
    /// </summary>
    static void LoadLanguageInfoFromDesignSheets() => Spreadsheet.ReadRows("LanguageInfo", (sheet, tab, row) =>
        T.s_languageSelsct.TryAdd(sheet.GetString(tab, "LanguageKey", row, ""), sheet.GetString(tab, "LanguageLoc", row, "")));
}
