/*
 * Describes one stop as read from a sheet row, with the names derived from it, its food cost and
 * its place in a sorted list. LoadFrom fills the fields and turns stop names into tier 1 ids
 * through CampaignMgr. Prices come from the list of tiers that CampaignMgr keeps under the stop's
 * name. Sorting also asks CampaignMgr whether a stop is open, so the order depends on the player's
 * progress and not on the sheet alone.
 */
namespace Quarnel;

/// <summary>A stop of the road.</summary>
public sealed class ResCampaignInfo : IComparable
{
    public string uname_tier1 = "";
    public bool isEnable;
    public string name = "", numstr = "";
    public string[] preCampaigns = [];
    public List<string> preCampaignsId = [];
    public int chapter;
    public string DisplayName = "", Description = "";
    public bool isFinal;            // ends its chapter
    public bool isUpperStart;       // needs all of the stops before it, not any one
    public bool isBossNode;
    public float bossDelay;
    public int temp;                // whoever sorts a list of stops puts his own key here
    public bool cheatDetection = true;

    /// <summary>
    /// A negative answer from IsChapterLvLocked means that the chapter is not locked. Without a
    /// CampaignMgr no stop counts as open.
    /// </summary>
    bool IsOpen => CampaignMgr.Exists && CampaignMgr.IsChapterLvLocked(chapter) < 0 && CampaignMgr.CanDoCampaign(uname_tier1);

    /// <summary>
    /// "abc" at tier 2 becomes "ABC_TIER2". A tier below 1 adds nothing, which gives the name for
    /// the stop as a whole.
    /// </summary>
    public static string GetLocalKey(string name, int tier) => name.ToUpperInvariant() + (tier >= 1 ? $"_TIER{tier}" : "");

    public static string GetDisplayName(string name, int tier) => $"CAMPAIGN/{GetLocalKey(name, tier)}_NAME";

    public static string? GetLocalizedFullName(string? name) =>
        string.IsNullOrEmpty(name) ? null : UIUtility.GetLocal(GetDisplayName(name, 0));

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        // Any text with a y in it enables the stop, in either case, so "Yes" and "y" both do. A
        // missing value counts as No.
        isEnable = sheet.GetString(tab, "Enable", row, "No").Contains('y', StringComparison.OrdinalIgnoreCase);
        name = sheet.GetString(tab, "Name", row, "");
        uname_tier1 = CampaignMgr.CorrectUnique(name, 1);
        numstr = sheet.GetString(tab, "NumStr", row, "");
        preCampaigns = sheet.GetString(tab, "Pre Campaigns", row, "").Split(';');
        // Splitting an empty cell gives one empty name, which preCampaigns keeps and this list
        // leaves out.
        preCampaignsId = [.. preCampaigns.Where(stop => stop != "").Select(stop => CampaignMgr.CorrectUnique(stop, 1))];
        chapter = sheet.GetInt(tab, "Chapter", row, 0);
        DisplayName = sheet.GetString(tab, "LocTagName", row, "");
        Description = sheet.GetString(tab, "LocTagDesc", row, "");
        isFinal = sheet.GetBool(tab, "Is Final", row, false);
        isBossNode = sheet.GetBool(tab, "Is Boss Node", row, false);
        bossDelay = sheet.GetFloat(tab, "BossDelay", row, 0);
        cheatDetection = sheet.GetBool(tab, "Cheat Detection", row, true);
    }

    /// <param name="tier">One that the stop lacks costs what its lowest does.</param>
    public int GetFoodCost(int count, int tier)
    {
        if (CampaignMgr.GetResCampaignTierList(name) is not { Count: > 0 } tiers) return 0;
        // Tiers count from 1 and the list from 0: of three tiers, 2 takes index 1, while 0 or 5
        // takes index 0. A stop without tiers costs 0.
        return tiers[tier >= 1 && tier <= tiers.Count ? tier - 1 : 0].GetFoodCost(count);
    }

    /// <summary>Open stops come first.</summary>
    public int CompareTo(object? o)
    {
        // Null or an object of another type sorts before any stop.
        if (o is not ResCampaignInfo other) return 1;
        var isOpen = IsOpen;
        if (isOpen != other.IsOpen) return isOpen ? -1 : 1;
        // The higher temp comes first, whereas the lower chapter comes first below.
        if (temp != other.temp) return other.temp.CompareTo(temp);
        if (chapter != other.chapter) return chapter.CompareTo(other.chapter);
        // The operands are swapped, so within a chapter names run backwards: "B" comes before "A".
        return string.CompareOrdinal(other.name, name);
    }
}
