/*
 * Answers dungeon questions with fixed values: the list is disabled, nothing is to be notified,
 * food costs 0 and lookups give null. Init and the updates only call Unbuilt.Note, so records
 * handed in do not change those answers.
 */
namespace Quarnel;

public sealed partial class DungeonMgr
{
    public static void Init() => Unbuilt.Note("DungeonMgr.Init");

    public static void Reset() { }

    public static DungeonMgr Instance => World.State<DungeonMgr>();

    public void UpdateDungeons(List<Dungeon> list) => Unbuilt.Note("DungeonMgr.UpdateDungeons");

    public static bool IsDungeonListEnable() => false;

    public bool Notify() => false;

    public void UpdateDungeon(Dungeon dungeon) => Unbuilt.Note("DungeonMgr.UpdateDungeon");

    public Dungeon? this[string defId] => null;

    public ResDungeonTier? GetDungeonTier(string? realmId) => null;

    public int GetFoodCost(Dungeon? dungeon) => 0;

    public ResDungeonDef? GetUnlockDef(string campaignId) => null;

    public static ResDungeonDef? GetDungeonDef(string defId) => null;
}
