namespace Quarnel;

public sealed partial class CombatObjMgr
{
    public static CombatObjMgr? Instance => null;

    public IReadOnlyList<Army> GetAllArmies() => [];
}
