namespace Quarnel;

/// <summary>A cost to confirm, shown as the things it takes.</summary>
public sealed class UIResourceCostSnapshot : UIMessageInfo
{
    public List<UIGameThingInfo> items = [];
    public string? noText;
    public bool needLoc = true;
    public Action<bool>? boolCallback;
}
