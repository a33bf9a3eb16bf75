namespace Quarnel;

/// <summary>Orders what a loot table gives by weight.</summary>
public sealed class UILootListSorter(bool asc) : IComparer<ResEndNode>
{
    public int Compare(ResEndNode? x, ResEndNode? y) => asc ? x!.weight - y!.weight : y!.weight - x!.weight;
}

/// <summary>Orders what several loot tables give by how likely it is.</summary>
public sealed class UILootListRateSorter(bool asc) : IComparer<ResEndNode>
{
    public int Compare(ResEndNode? x, ResEndNode? y) => asc ? x!.rate.CompareTo(y!.rate) : y!.rate.CompareTo(x!.rate);
}
