/*
 * Holds a trial's texts, empty at first; its food cost is zero.
 */
namespace Quarnel;

public sealed partial class ResAwakeningTrial
{
    public string campaignId = "", encounterId = "";

    public string nameKey = "";

    public int GetFoodCost(int tryCount) => 0;
}
