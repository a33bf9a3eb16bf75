namespace Quarnel;

public static partial class ItemMgr
{
    public static ItemDef? GetInfo(string id) => null;
    public static ItemFrameRank? GetItemFrameInfo(int rank) => null;
}
