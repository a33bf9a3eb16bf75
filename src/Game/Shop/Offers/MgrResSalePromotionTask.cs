/*
 * Loads the SalePromotionCondition sheet into a dictionary keyed by task ID and hands out single
 * tasks. GetTasks loads the sheet on first use, so callers need no call before it. The dictionary
 * lives in the World's state and is filled once.
 */
namespace Quarnel;

public sealed class ResSalePromotionTask
{
    public int id { get; set; }
    public int promotionId { get; set; }
    public int gemBuy { get; set; }
    public int gemSpend { get; set; }
    public string titleKey { get; set; } = "";
    public string descKey { get; set; } = "";
    public string tierTag { get; set; } = "";
    public GameThing rewardThing1 { get; set; }
    public string rewardId1 { get; set; } = "";
    public int rewardCount1 { get; set; }

    /// <summary>
    /// Makes a new object on each call, so a caller that changes the reward does not change the
    /// task.
    /// </summary>
    public GameThingInfo GetFirstReward() => new() { thing = rewardThing1, key = rewardId1, count = rewardCount1 };

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        id = sheet.GetInt(tab, "ID", row, 0);
        promotionId = sheet.GetInt(tab, "PromotionId", row, 0);
        gemBuy = sheet.GetInt(tab, "GemBuy", row, 0);
        gemSpend = sheet.GetInt(tab, "GemSpend", row, 0);
        titleKey = sheet.GetString(tab, "TitleKey", row, "");
        descKey = sheet.GetString(tab, "DescKey", row, "");
        tierTag = sheet.GetString(tab, "TierTag", row, "");
        rewardThing1 = sheet.GetEnum(tab, "RewardThing1", row, GameThing.GameNone);
        rewardId1 = sheet.GetString(tab, "RewardID1", row, "");
        rewardCount1 = sheet.GetInt(tab, "RewardCount1", row, 0);
    }
}

/// <summary>The tasks of all sales.</summary>
public static class MgrResSalePromotionTask
{
    /// <summary>
    /// Null until the first load; that is how LoadFromDesignSheet knows whether it has work to do.
    /// </summary>
    sealed class Shared { public Dictionary<int, ResSalePromotionTask>? s_tasks; }
    static Shared S => World.State<Shared>();

    const string SHEET = "SalePromotionCondition";

    public static void LoadFromDesignSheet()
    {
        if (S.s_tasks is not null) return;
        S.s_tasks = [];
        var sheet = new Spreadsheet(SHEET);
        foreach (var row in sheet.RowsIn(SHEET))
        {
            var task = new ResSalePromotionTask();
            task.LoadFrom(sheet, SHEET, row);
            // If two rows have the ID 7, the upper one stays with its goals and reward, and the
            // lower one leaves only this warning.
            if (!S.s_tasks.TryAdd(task.id, task)) Log.Warn($"{SHEET} has the ID {task.id} twice; the first row holds.");
        }
    }

    /// <summary>
    /// Returns one task at most, or null for an ID that the sheet does not have.
    /// </summary>
    public static ResSalePromotionTask? GetTasks(int taskId)
    {
        LoadFromDesignSheet();
        return S.s_tasks!.GetValueOrDefault(taskId);
    }
}
