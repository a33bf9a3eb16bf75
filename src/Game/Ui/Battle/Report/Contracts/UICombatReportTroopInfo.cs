namespace Quarnel;

/// <summary>What is left of a troop after a battle.</summary>
public sealed class UICombatReportTroopInfo
{
    public UnitType type;
    public int remainingCount, originalCount;
}
