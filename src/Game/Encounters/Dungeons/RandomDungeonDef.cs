/*
 * Holds the sheet data of the roadside dungeons: a definition with its icon, and the tiers that
 * say what is fought and what is paid. Each Load reads a single row into its own object. It does
 * not link the two, so the caller has to add the tiers to m_tiers before GetTier can find them.
 */
namespace Quarnel;

/// <summary>Something that may lie by the road for a while.</summary>
public sealed class RandomDungeonDef
{
    public string id = "", icon = "";
    public int randomDefIndex;
    public readonly List<RandomDungeonTier> m_tiers = [];

    /// <summary>
    /// Searches by randomTierIndex and not by list position; the first match wins, and an unknown
    /// number gives null.
    /// </summary>
    public RandomDungeonTier? GetTier(int tierNum) => m_tiers.Find(tier => tier.randomTierIndex == tierNum);

    public void Load(Spreadsheet sheet, string tab, int row)
    {
        id = sheet.GetString(tab, "ID", row, "");
        icon = sheet.GetString(tab, "Dungeon Icon", row, "");
        randomDefIndex = sheet.GetInt(tab, "Random Index", row, 0);
    }
}

/// <summary>How it is found in one place: its enemies, its element and what it pays.</summary>
public sealed class RandomDungeonTier
{
    const int LOOT_TABLES = 5;

    public string realmId = "", nameLocKey = "", descKey = "", icon = "";
    public int randomTierIndex, glodPerTenPercent, bonusGlodPerSec, markCount, markPerTenPercent;
    public Element element;
    public List<string> loots = [];

    public void Load(Spreadsheet sheet, string tab, int row)
    {
        realmId = sheet.GetString(tab, "Realm ID", row, "");
        randomTierIndex = sheet.GetInt(tab, "Random Tier Index", row, 0);
        glodPerTenPercent = sheet.GetInt(tab, "Gold Per 10 Percent", row, 0);
        bonusGlodPerSec = sheet.GetInt(tab, "Bonus Gold Per Sec", row, 0);
        markCount = sheet.GetInt(tab, "Mark Count", row, 0);
        markPerTenPercent = sheet.GetInt(tab, "Mark Per 10 Percent", row, 0);
        element = sheet.GetEnum(tab, "Triggering Element", row, Element.NULL);
        // Reads the columns Loot Tier 1 to 5 and leaves out blank cells, so tables in columns 1
        // and 3 make a list of two, in column order.
        loots = [.. Enumerable.Range(1, LOOT_TABLES).Select(number => sheet.GetString(tab, $"Loot Tier {number}", row, "")).Where(static table => table != "")];
        nameLocKey = sheet.GetString(tab, "Name", row, "");
        descKey = sheet.GetString(tab, "DESC", row, "");
        icon = sheet.GetString(tab, "Icon", row, "");
    }
}
