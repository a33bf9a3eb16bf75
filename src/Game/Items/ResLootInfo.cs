namespace Quarnel;

/// <summary>Something that a loot table can give: a thing, or what another table gives.</summary>
public class ResEndNode
{
    public int countMin, countMax, weight;
    public string name = "";
    /// <summary>Its share of its own table, once a list has asked for it.</summary>
    public float rate;
}

public sealed class ResLootInfo : ResEndNode
{
    public List<ResEndNode> drops = [];
    public int totalWeight;
}
