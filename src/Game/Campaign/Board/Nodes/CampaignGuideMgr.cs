/*
 * Reads the ids of stops that get a guide arrow from a sheet into a set, skipping blank ones.
 * CampaignNode.InitBaseObj asks it, so Load must come before the stops' Init; until then
 * IsContains answers false.
 */
namespace Quarnel;

/// <summary>The stops at which an arrow points while they are next.</summary>
public static class CampaignGuideMgr
{
    sealed class Shared { public HashSet<string>? s_guideSets; }

    static Shared S => World.State<Shared>();

    public static void Load()
    {
        var sheet = new Spreadsheet("CampaignGuideArrow");
        var ids = sheet.Rows.Select(at => sheet.GetString(at.Tab, "Campaign Id", at.Row, ""));
        S.s_guideSets = [.. ids.Where(static id => id != "")];
        Log.Info(" Campaign Res Guides Loaded.");
    }

    public static bool IsContains(string id) => S.s_guideSets?.Contains(id) ?? false;
}
