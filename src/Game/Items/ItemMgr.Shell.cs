namespace Quarnel;

public static partial class ItemMgr
{
    public static ItemDef? GetInfo(string id) => null;
    public static ItemFrameRank? GetItemFrameInfo(int rank) => null;

    public static void Init() => Unbuilt.Note("ItemMgr.Init");

    public static void Reset() { }

    public static string GetUnitIdByStone(string stoneId) => stoneId.Replace("Stone_", "");
}
