namespace Quarnel;

public static partial class RuneMgr
{
    public static void Init() => Unbuilt.Note("RuneMgr.Init");

    public static void Reset() { }

    public static RuneSetDef GetSetDef(int serialId) => new();

    public static RuneSetDef GetSetDef(string id) => new();

    public static RuneGenTemplate? GetRuneGenTemplate(string id) => null;

    public static RuneLoc? GetLoc(int rank) => null;

    public static RuneLoc GetBindLoc() => new() { colorRank = 13, frameRank = 7, textColor = QUtility.ToColor("FF8800FF") };

    public static int GetRuneMaxColorRank(int star) => 1;

    public static int GetSellPrice(int star, int rank) => 0;

    public static int GetRemoveCost(int star) => 0;

    public static int GetRuneUpgradeCostTo(int rank, int star) => 0;

    public static RuneStatsDef GetStatsDef(int star, string id) => new();

    public static RuneStatsDef GetStatsDef(int star, int serial, bool isPercent) => new();
}
