namespace Quarnel;

/// <summary>The gift of one day in a calendar.</summary>
public sealed class ResDailyReward
{
    const int SLOTS = 3;

    public int dayOfMonth;
    public string abGroupId = "", loot = "";
    public readonly List<GameThingInfo> rewards = [];

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        dayOfMonth = sheet.GetInt(tab, "Day Of Month", row, 0);
        abGroupId = sheet.GetString(tab, "ab group id", row, "");
        loot = sheet.GetString(tab, "Loot Table", row, "");
        for (var slot = 1; slot <= SLOTS; slot++)
        {
            var drop = sheet.GetString(tab, $"Reward {slot}", row, "");
            var quantity = sheet.GetInt(tab, $"Reward Qty {slot}", row, 0);
            if (quantity > 0 && drop != "" && SnapshotUtility.GameThingGen(quantity, drop) is { } thing) rewards.Add(thing);
        }
    }

    /// <summary>What stands for the day in the calendar; null for a day without a gift.</summary>
    public UIGameThingInfo? GetDefault()
    {
        if (rewards is [var first, ..]) return SnapshotUtility.Shown(first);
        return loot == "" ? null : new() { icon = UIUtility.GetEquipItemCommonIcon() };
    }
}
