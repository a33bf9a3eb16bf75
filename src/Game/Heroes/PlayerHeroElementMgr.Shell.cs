/*
 * Init and Update keep none of their data and only pass their names to Unbuilt.Note.
 */
namespace Quarnel;

public static partial class PlayerHeroElementMgr
{
    public static void Init(PlayerArchetypeTreeData? data, bool flag) => Unbuilt.Note("PlayerHeroElementMgr.Init");

    public static void Update(PlayerElementInfo? data) => Unbuilt.Note("PlayerHeroElementMgr.Update");
}
