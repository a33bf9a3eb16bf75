/*
 * Reads the "DailyChallenge" table into row objects and finds one of them by id. The manager loads
 * the whole table at the first lookup and keeps the list in World.State, so later lookups only
 * search memory. A row's Load is virtual and takes a flag, because special challenge tiers extend
 * the row and share its columns.
 */
namespace Quarnel;

/// <summary>A visitor: who comes along with him, and what he leaves behind.</summary>
public class ResDailyChallenge
{
    public string id = "";
    public string campaignId = "";          // the encounter
    public float abilityLevelScale = 1;     // of the boss
    public string nameKey = "", descKey = "";
    public int abilityCD;
    public string lootTable = "", guarenteedLootTable = "";
    public int guarenteedRollScale;

    /// <param name="isSpecialChallenge">A floor of the stair: what is certain there comes from the realm.</param>
    public virtual void Load(Spreadsheet sheet, string tab, int row, bool isSpecialChallenge)
    {
        id = sheet.GetString(tab, "ID", row, "");
        campaignId = sheet.GetString(tab, "CampaignId", row, "");
        abilityLevelScale = sheet.GetFloat(tab, "AbilityLevelScale", row, 1);
        nameKey = sheet.GetString(tab, "NameKey", row, "");
        descKey = sheet.GetString(tab, "DescKey", row, "");
        abilityCD = sheet.GetInt(tab, "AbilityCD", row, 0);
        lootTable = sheet.GetString(tab, "LootTable", row, "");
        // With the flag set, guarenteedLootTable and guarenteedRollScale keep their field
        // defaults, "" and 0.
        if (isSpecialChallenge) return;
        guarenteedLootTable = sheet.GetString(tab, "GuarteedLootTable", row, "");
        guarenteedRollScale = sheet.GetInt(tab, "GuarteedRollScale", row, 0);
    }
}

public static class MgrResDailyChallenge
{
    sealed class Shared { public List<ResDailyChallenge>? s_list; }

    /// <summary>
    /// An unknown id gives null; of two rows with the same id the first one read wins.
    /// </summary>
    public static ResDailyChallenge? GetResDailyChallenge(string? challengeId) =>
        (World.State<Shared>().s_list ??= LoadRes()).Find(row => row.id == challengeId);

    static List<ResDailyChallenge> LoadRes()
    {
        var rows = new List<ResDailyChallenge>();
        Spreadsheet.ReadRows("DailyChallenge", (sheet, tab, row) =>
        {
            rows.Add(new());
            rows[^1].Load(sheet, tab, row, isSpecialChallenge: false);
        });
        return rows;
    }
}
