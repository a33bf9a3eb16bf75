/*
 * Holds a stop's numbers and names as plain fields, while its methods do no work: the name lookup
 * gives null and the food cost is 0, whatever is passed in.
 */
namespace Quarnel;

public sealed partial class ResCampaignInfo
{
    public int chapter;
    public string encounterId = "";
    public bool isBoss;

    public static void Reset() { }

    public string numstr = "", uname_tier1 = "";

    public static string? GetLocalizedFullName(string? name) => null;

    public int GetFoodCost(int count, int tier) => 0;
}
