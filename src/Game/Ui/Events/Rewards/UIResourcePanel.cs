/*
 * Hands the gem amount to its own indicator and finds the others by their resType.
 */
namespace Quarnel;

/// <summary>A row of currencies.</summary>
public sealed class UIResourcePanel : Component
{
    public UIResourceIndicator[] resources = [];
    public UIResourceIndicator? resGem;

    public void SetInfo(int gem, IEnumerable<UIResourceInfo> reses)
    {
        resGem?.ResValue = gem;
        foreach (var resource in reses)
        {
            // A currency without an indicator in this row is skipped.
            if (FindResourceIndicator(resource.resType) is not { } indicator) continue;
            indicator.ResValue = resource.resValue;
            if (resource.resType == ResourceType.ResFoodCurrency) indicator.CapacityValue = resource.capacity;
        }
    }

    /// <summary>
    /// The first match wins if two indicators share a type; no match gives null.
    /// </summary>
    public UIResourceIndicator? FindResourceIndicator(ResourceType resType) =>
        Array.Find(resources, indicator => indicator.resType == resType);
}
