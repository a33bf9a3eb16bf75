namespace Quarnel;

/// <summary>A region of the battle-mode hub. They stand in the order of their numbers.</summary>
public class UIRegionInfo : IComparable
{
    public int regionId;
    public string regionMap = "", regionNameTag = "";
    public int unlockedLv;

    public int CompareTo(object? o) => o is UIRegionInfo other ? regionId - other.regionId : 1;
}

public sealed class UIRegionDetailInfo : UIRegionInfo
{
    public List<UIRegionNodeInfo> nodeList = [];
}
