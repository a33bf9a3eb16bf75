/*
 * Holds three texts, empty at first, and a cost starting at zero.
 */
namespace Quarnel;

public sealed partial class ResEventBossInfo
{
    public string name = "", encounterId = "";

    public string displayName = "";

    public int foodCost;
}
