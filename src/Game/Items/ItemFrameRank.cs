namespace Quarnel;

/// <summary>The colour of an item's frame.</summary>
public sealed class ItemFrameRank
{
    public int rank;
    public Vector4 color;
    public string colorStr = "";
}
