/*
 * Keeps the bosses of the fair by name, with what a battle costs in food. The table is loaded at
 * first use through an AbTestDataContainer, which calls LoadSheet with a sheet name and hands out
 * the data set.
 */
namespace Quarnel;

/// <summary>A boss of the fair.</summary>
public sealed class ResEventBossInfo : ResBossInfo
{
    public int foodCost;

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        // The base class's overload with a prefix reads the shared boss columns; only the food
        // cost is added here.
        LoadFrom(sheet, tab, row, "EventBoss_");
        foodCost = sheet.GetInt(tab, "Food Cost", row, 0);
    }
}

public static class MgrResEventBoss
{
    sealed class Shared { public AbTestDataContainer<Dictionary<string, ResEventBossInfo>>? s_resEventBossInfos; }

    public static IEnumerable<ResEventBossInfo> All => Bosses.Values;

    static Dictionary<string, ResEventBossInfo> Bosses
    {
        get
        {
            var state = World.State<Shared>();
            if (state.s_resEventBossInfos is not null) return state.s_resEventBossInfos.GetDataSet();
            state.s_resEventBossInfos = new();
            state.s_resEventBossInfos.Load("EventBossCampaign", LoadSheet);
            return state.s_resEventBossInfos.GetDataSet();
        }
    }

    /// <summary>
    /// Checked first because a Dictionary throws on a null key.
    /// </summary>
    public static ResEventBossInfo? GetInfo(string? name) => name is null ? null : Bosses.GetValueOrDefault(name);

    static Dictionary<string, ResEventBossInfo> LoadSheet(string sheetName)
    {
        var bosses = new Dictionary<string, ResEventBossInfo>();
        Spreadsheet.ReadRows(sheetName, (sheet, tab, row) =>
        {
            var boss = new ResEventBossInfo();
            boss.LoadFrom(sheet, tab, row);
            // Of two rows with the same name the later one stays.
            bosses[boss.name] = boss;
        });
        return bosses;
    }
}
