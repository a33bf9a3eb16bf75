namespace Quarnel;

/// <summary>A boss of the fair.</summary>
public sealed class ResEventBossInfo
{
    public string name = "", encounterId = "", preCampaign = "";
    public int chapter;
    public bool isFinal;
    public string sceneName = "", icon = "", displayName = "", description = "", lootTable = "";
    public int foodCost;

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        name = sheet.GetString(tab, "Name", row, "");
        encounterId = "EventBoss_" + name;
        preCampaign = sheet.GetString(tab, "Pre Campaign", row, "");
        chapter = sheet.GetInt(tab, "Chapter", row, 0);
        isFinal = sheet.GetBool(tab, "Is Final", row, false);
        sceneName = sheet.GetString(tab, "Scene Name", row, "");
        icon = sheet.GetString(tab, "Icon", row, "");
        displayName = sheet.GetString(tab, "LocTagName", row, "");
        description = sheet.GetString(tab, "LocTagDesc", row, "");
        lootTable = sheet.GetString(tab, "Loot Table", row, "");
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

    public static ResEventBossInfo? GetInfo(string? name) => name is null ? null : Bosses.GetValueOrDefault(name);

    public static void Reset() => World.State<Shared>().s_resEventBossInfos = null;

    static Dictionary<string, ResEventBossInfo> LoadSheet(string sheetName)
    {
        var bosses = new Dictionary<string, ResEventBossInfo>();
        Spreadsheet.ReadRows(sheetName, (sheet, tab, row) =>
        {
            var boss = new ResEventBossInfo();
            boss.LoadFrom(sheet, tab, row);
            bosses[boss.name] = boss;
        });
        return bosses;
    }
}
