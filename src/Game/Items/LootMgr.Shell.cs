/*
 * Answers loot queries with nothing: the caller's list or dictionary stays as it was, and Init
 * leaves a note with Unbuilt.
 */
namespace Quarnel;

public sealed partial class LootMgr
{
    public static void Init() => Unbuilt.Note("LootMgr.Init");

    public static void Reset() { }

    public static LootMgr Instance => World.State<LootMgr>();

    public void GetPossibleLootItemsWithoutNest(List<string> loots, List<ResEndNode> items, bool sort) { }

    public void GetPossibleLootItemsWithoutNest(string name, Dictionary<string, ResEndNode> items, bool sort) { }
}
