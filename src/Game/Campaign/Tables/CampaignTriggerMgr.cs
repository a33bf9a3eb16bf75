namespace Quarnel;

/// <summary>The offers along the road.</summary>
public static class CampaignTriggerMgr
{
    const string SHEET = "CampaignFinishTrigger";

    sealed class Shared { public AbTestDataContainer<Dictionary<int, ResCampaignTrigger>> m_infos = new(); }

    static Shared S => World.State<Shared>();

    public static void Load() => S.m_infos.Load(SHEET, LoadSheet);

    public static ResCampaignTrigger? GetInfo(int id) => S.m_infos.GetDataSet().GetValueOrDefault(id);

    /// <summary>Every test group has the same offers, for the realm fires them from one sheet.</summary>
    static Dictionary<int, ResCampaignTrigger> LoadSheet(string sheetName)
    {
        var triggers = new Dictionary<int, ResCampaignTrigger>();
        Spreadsheet.ReadRows(SHEET, (sheet, tab, row) =>
        {
            var trigger = new ResCampaignTrigger();
            trigger.LoadFrom(sheet, tab, row);
            triggers[trigger.id] = trigger;
        });
        Log.Info(" Campaign Res Trigger Loaded.");
        return triggers;
    }
}
