/*
 * Knows no armies: GetArmy answers null, whereas GetAllArmies gives an empty list that can be
 * looped over unchecked.
 */
namespace Quarnel;

public sealed partial class CombatObjMgr
{
    public static CombatObjMgr Instance => World.State<CombatObjMgr>();

    public void Clear() => Unbuilt.Note("CombatObjMgr.Clear");

    public Army? GetArmy(int armyId) => null;

    public IReadOnlyList<Army> GetAllArmies() => [];

    public static void Reset() { }
}
