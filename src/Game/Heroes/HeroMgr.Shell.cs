namespace Quarnel;

public static partial class HeroMgr
{
    public static void Init() => Unbuilt.Note("HeroMgr.Init");

    public static HeroDef? GetDef(string? id) => null;

    public static HeroDef? GetRandomDef(UnitClass unitClass) => null;

    public static UnitClass GetUnitClass(string? id) => UnitClass.UC_NONE;

    public static string GetElementLoc(Element element) => "";
}
