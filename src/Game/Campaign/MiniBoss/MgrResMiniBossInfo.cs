/*
 * Reads the MiniBossInfo sheet and finds a stray's row for one difficulty. The first lookup that
 * finds the shared table empty fills it whole, and later ones only read it. Rows are keyed by what
 * CampaignMgr.CorrectUnique makes of id and difficulty, so a caller must build its key the same
 * way, as MiniBossProvider does. Callers get the stored row itself, so a change to it shows to the
 * next caller too.
 */
namespace Quarnel;

/// <summary>A stray in one of its difficulties.</summary>
public sealed class ResMiniBossInfo
{
    public string id = "";
    public int difficulty;          // from 1
    public float powerScale;
    public int foodCost, contributioin;
    public string lootTable = "";
    public LootType lootType;
    public int rollScale;
    public string guarteedLootTable = "";
    public LootType guarteedLootType;
    public int guarteedRollSacale;
    public string name = "", desc = "", sceneName = "";

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        id = sheet.GetString(tab, "ID", row, "");
        difficulty = sheet.GetInt(tab, "Difficulty", row, 0);
        powerScale = sheet.GetFloat(tab, "PowerScale", row, 0);
        foodCost = sheet.GetInt(tab, "FoodCost", row, 0);
        contributioin = sheet.GetInt(tab, "Contribution", row, 0);
        lootTable = sheet.GetString(tab, "LootTable", row, "");
        lootType = sheet.GetEnum(tab, "LootType", row, LootType.RegularLoot);
        rollScale = sheet.GetInt(tab, "LootRollScale", row, 0);
        // The headings are looked up as spelled here, so a new spelling has to go into the sheet
        // as well.
        guarteedLootTable = sheet.GetString(tab, "GuarteedLootTable", row, "");
        guarteedLootType = sheet.GetEnum(tab, "GuarteedLootType", row, LootType.RegularLoot);
        guarteedRollSacale = sheet.GetInt(tab, "GuarteedRollScale", row, 0);
        name = sheet.GetString(tab, "Name", row, "");
        desc = sheet.GetString(tab, "Desc", row, "");
        sceneName = sheet.GetString(tab, "SceneName", row, "");
    }
}

public static class MgrResMiniBossInfo
{
    sealed class Shared { public Dictionary<string, ResMiniBossInfo> s_miniBossInfo = []; }

    /// <param name="miniBossId">With its difficulty, as "StrayMask_Tier2".</param>
    public static ResMiniBossInfo? GetResMiniBossInfo(string miniBossId)
    {
        var rows = World.State<Shared>().s_miniBossInfo;
        if (rows.Count == 0) Load(rows);
        return rows.GetValueOrDefault(miniBossId);
    }

    static void Load(Dictionary<string, ResMiniBossInfo> rows) => Spreadsheet.ReadRows("MiniBossInfo", (sheet, tab, row) =>
    {
        var boss = new ResMiniBossInfo();
        boss.LoadFrom(sheet, tab, row);
        // Add throws if two rows come to the same key, so a pair of id and difficulty may stand in
        // the sheet once.
        rows.Add(CampaignMgr.CorrectUnique(boss.id, boss.difficulty), boss);
    });
}
