/*
 * Fills a tips box from a loot table with one certain currency drop and the names of the possible
 * runes.
 */
namespace Quarnel;

/// <summary>Tells what may lie in a stage's chest beside its fixed reward.</summary>
static class DungeonDrops
{
    public static void Tell(string table, UIRolTipsInfo tips)
    {
        var loot = LootMgr.Instance;
        var drops = new List<ResEndNode>();
        loot.GetPossibleLootItems(table, drops);
        // Names that have loot info of their own are taken out before both searches below.
        drops.RemoveAll(drop => loot.GetResLootInfo(drop.name) is not null);

        // Only the first match is shown; as its minimum and maximum are equal, countMin is the
        // exact amount.
        var sure = drops.Find(drop => drop.countMin == drop.countMax && Currency.Of(drop.name) is not null && loot.GetLootDropRatio(table, drop.name) == LootMgr.CERTAIN);
        if (sure is not null)
        {
            tips.lootItem = DungeonSetupSnapshot.Describe(SnapshotUtility.GameThingGen(sure.countMin, sure.name));
            tips.resourceDesc = UIUtility.GetLocal(SnapshotUtility.GetCampaignDropRateLocTag(LootMgr.CERTAIN));
        }
        var runes = drops.Select(static drop => RuneMgr.GetRuneGenTemplate(drop.name)?.locTag).OfType<string>().Select(static key => UIUtility.GetLocal(key));
        // Drops that share a text are named once, as in "A / B".
        tips.runeDesc = string.Join(" / ", runes.Distinct());
        tips.needDescLoc = false;
    }
}
