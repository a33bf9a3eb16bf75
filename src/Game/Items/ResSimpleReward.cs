/*
 * Reads packages whose rows list rewards in numbered columns. Load fills what the kinds of package
 * share; their day is not read there, and each kind builds its own UUID.
 */
namespace Quarnel;

/// <summary>A row that gives things: their keys and counts.</summary>
public abstract class ResSimpleReward
{
    public string id = "", abGroupId = "", loot = "";
    public readonly List<(string Key, int Count)> rewards = [];

    public IReadOnlyList<(string Key, int Count)> GetRewards() => rewards;

    public void Load(Spreadsheet sheet, string tab, int row)
    {
        id = sheet.GetString(tab, "Package", row, "");
        abGroupId = sheet.GetString(tab, "ab group id", row, "");
        loot = sheet.GetString(tab, "Loot Table", row, "");
        // Columns count from 1 up to the configured number, and with the fallback of 0 none is
        // read. Gaps are skipped: of three columns with the second empty, two rewards remain.
        // Entries are added to the list, so loading twice would double them.
        for (int n = 1, most = GameCore.Configuration.GetInt("SimpleRewardCount", 0); n <= most; n++)
        {
            var key = sheet.GetString(tab, $"Reward {n}", row, "");
            var count = sheet.GetInt(tab, $"Reward Qty {n}", row, 0);
            if (count > 0 && key != "") rewards.Add((key, count));
        }
    }
}

/// <summary>One day of a package that gives something every day.</summary>
public sealed class ResMonthlyPackage : ResSimpleReward
{
    public int day;

    public string UID => GetUID(id, day);
    public string UUID => ItemDef.GetUUID(UID, abGroupId);

    /// <summary>
    /// The day is part of the key, since all days of a package share its id: "pack" on day 3 is
    /// "pack_3".
    /// </summary>
    public static string GetUID(string id, int day) => $"{id}_{day}";
}

public sealed class ResPenpetualPackage : ResSimpleReward
{
    public string day = "";

    public string UUID => ItemDef.GetUUID(id, abGroupId);
}
