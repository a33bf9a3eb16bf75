namespace Quarnel;

public static partial class TacticsMgr
{
    public static void Init() => Unbuilt.Note("TacticsMgr.Init");

    public static TacticsSetDef GetSetDef(int serialId) => new();

    public static TacticsSetDef GetSetDef(string id) => new();

    public static TacticsGenTemplate? GetTacticsGenTemplate(string id) => null;

    public static RuneLoc? GetFrameLoc(int rank) => null;

    public static int GetTacticsMaxColorRank(int star) => 1;

    public static int GetSellPrice(int star, int rank) => 0;

    public static int GetTacticsUpgradeCostTo(int rank, int star) => 0;

    public static RuneStatsDef GetStatsDef(int star, string id) => new();

    public static RuneStatsDef GetStatsDef(int star, int serial, bool isPercent) => new();
}
