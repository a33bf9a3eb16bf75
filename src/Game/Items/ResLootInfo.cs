namespace Quarnel;

/// <summary>Something that a loot table can give: a thing, or what the table of that name gives.</summary>
public sealed class ResEndNode
{
    public int countMin, countMax, weight;
    public string name = "";
    /// <summary>Its share of its own table.</summary>
    public float rate;
}

public sealed class ResLootInfo
{
    public string name = "";
    public List<ResEndNode> drops = [];

    /// <summary>How likely one roll gives what, nested tables included. Filled by whoever asks first.</summary>
    internal Dictionary<string, double> Chances { get; } = [];

    internal void ShareOut()
    {
        var total = drops.Sum(static drop => drop.weight);
        foreach (var drop in drops) drop.rate = total > 0 ? (float)drop.weight / total : 0;
    }
}
