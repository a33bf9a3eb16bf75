/*
 * Carries a barrack's troop counts, costs and training times to the view.
 */
namespace Quarnel;

/// <summary>The troops of a barrack. Times are in seconds.</summary>
public sealed class UITroopInfo
{
    public UnitType type;
    public int currentCount, maxCount, maxCountNext, trainingCount, trainCostPerUnit, trainTimePerUnit;
    public float trainTimeRemainingCurrent;
    public int trainTimeTotal, instantCostTotal;
    public string desc = "";

    /// <summary>
    /// Only the unit in training has partial time left: with 3 queued, 12.5 left and 30 each, 12.5
    /// + 2 * 30 = 72.5.
    /// </summary>
    public float trainTimeRemainingTotal => trainingCount < 1 ? 0 : trainTimeRemainingCurrent + (trainingCount - 1) * trainTimePerUnit;
    public bool IsFull => currentCount == maxCount;
}
