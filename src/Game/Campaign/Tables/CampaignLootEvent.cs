/*
 * Looks up the hint for a stop by its id. The sheet is read on the first lookup or by an earlier
 * call to LoadFromSheet, and the result stays in World.State, so later calls do not read it again.
 */
namespace Quarnel;

/// <summary>What a locked stop promises.</summary>
public sealed record ResCampaignLootEvent(string node, string desc, bool enable);

/// <summary>The hints of locked stops, under their unique ids in capitals.</summary>
public static class CampaignLootEvent
{
    const string SHEET = "CampaignLootEvent";

    sealed class Shared { public Dictionary<string, ResCampaignLootEvent>? m_campaignEvent; }

    static Shared S => World.State<Shared>();

    public static ResCampaignLootEvent? GetCampaignEvent(string? node)
    {
        if (string.IsNullOrEmpty(node)) return null;
        LoadFromSheet();
        // Only the id asked for is put in capitals. The sheet's ids are stored as written, so they
        // must be in capitals to be found. Hints that are not enabled are returned too, and the
        // caller has to check enable.
        return S.m_campaignEvent!.GetValueOrDefault(node.ToUpperInvariant());
    }

    public static void LoadFromSheet()
    {
        if (S.m_campaignEvent is not null) return;
        var hints = S.m_campaignEvent = [];
        var sheet = new Spreadsheet(SHEET);
        foreach (var row in sheet.RowsIn(SHEET))
        {
            var node = sheet.GetString(SHEET, "Node", row, "");
            var hint = new ResCampaignLootEvent(node, sheet.GetString(SHEET, "EventDesc", row, ""), sheet.GetBool(SHEET, "Enable", row, false));
            // The first row for a stop counts. A later one is logged and left out.
            if (!hints.TryAdd(node, hint)) Log.Error($"The sheet {SHEET} has a second row for {node}: take one out.");
        }
    }
}
