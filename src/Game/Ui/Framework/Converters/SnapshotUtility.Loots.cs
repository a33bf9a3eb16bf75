/*
 * Lists what loot tables may drop as entries for display. Both public overloads let LootMgr fill a
 * collection of nodes and hand it to RewardsOf, which sends each named node to AddDrop. AddDrop
 * tries the name as a GameThing, then as an item, and leaves the rest to AddEquipment, which looks
 * among runes, units, tactics and artifacts. One set of ids, shownSets, travels through a whole
 * call, so that a rune or tactics set appears once however many drops lead to it.
 */
namespace Quarnel;

public static partial class SnapshotUtility
{
    /// <summary>Everything that may drop from these tables.</summary>
    /// <param name="makeCount">One of each, instead of the most that can drop.</param>
    public static List<UIGameThingInfo> GetCombatRewardsFromLoots(List<string> lootTables, bool makeCount, bool sort)
    {
        var drops = new List<ResEndNode>();
        LootMgr.Instance.GetPossibleLootItemsWithoutNest(lootTables, drops, sort);
        return RewardsOf(drops, makeCount);
    }

    public static List<UIGameThingInfo> GetCombatRewardsFromLoots(string lootTable, bool makeCount, bool sort)
    {
        var drops = new Dictionary<string, ResEndNode>();
        LootMgr.Instance.GetPossibleLootItemsWithoutNest(lootTable, drops, sort);
        return RewardsOf(drops.Values, makeCount);
    }

    static List<UIGameThingInfo> RewardsOf(IEnumerable<ResEndNode> drops, bool makeCount)
    {
        // shownSets is new for each call; rune and tactics set ids both go into it.
        var (rewards, shownSets) = (new List<UIGameThingInfo>(), new HashSet<string>());
        foreach (var drop in drops)
            if (!string.IsNullOrEmpty(drop.name)) AddDrop(drop, makeCount, rewards, shownSets);
        return rewards;
    }

    static void AddDrop(ResEndNode drop, bool makeCount, List<UIGameThingInfo> rewards, HashSet<string> shownSets)
    {
        // The order of the tests decides: a name that parses to a GameThing never reaches the item
        // lookup, and GameNone means go on. With makeCount such a thing carries 0, while items
        // carry 1.
        if (GlobalConfig.ParseContainEnum<GameThing>(drop.name) is var thing and not GameThing.GameNone)
            rewards.Add(Preview(new() { thing = thing, count = makeCount ? 0 : drop.countMax }));
        else if (ItemMgr.GetInfo(drop.name) is not null)
            rewards.Add(Preview(new() { thing = GameThing.GameItem, key = drop.name, count = makeCount ? 1 : drop.countMax }));
        else AddEquipment(drop, makeCount ? 1 : drop.countMax, rewards, shownSets);
    }

    static UIGameThingInfo Preview(GameThingInfo thing)
    {
        var reward = new UIGameThingInfo();
        GtToCombatReward(thing, reward);
        // Must come after GtToCombatReward, which resets isHideCount to false.
        reward.isHideCount = true;
        return reward;
    }

    static void AddEquipment(ResEndNode drop, int count, List<UIGameThingInfo> rewards, HashSet<string> shownSets)
    {
        var runes = RuneMgr.GetRuneGenTemplate(drop.name);
        // One template may name several sets, each giving its own entry. HashSet.Add is false for
        // an id already shown, so the count of the first drop stays and later ones are not added
        // to it. Without a template the loop has nothing to go through.
        foreach (var id in SetsOf(runes?.set))
            if (shownSets.Add(id)) rewards.Add(RuneSetReward(RuneMgr.GetSetDef(id), count));
        // Units are looked up only when the name has no rune template. A match ends the search, so
        // tactics and artifacts are not tried for it.
        if (runes is null && HeroMgr.GetDef(drop.name) is { } unit)
        {
            rewards.Add(UnitReward(unit));
            return;
        }
        // Reached by names with a rune template too, so one drop can add rune sets, tactics sets
        // and an artifact.
        foreach (var id in SetsOf(TacticsMgr.GetTacticsGenTemplate(drop.name)?.set))
            if (shownSets.Add(id)) rewards.Add(TacticsSetReward(TacticsMgr.GetSetDef(id)));
        if (ArtifactMgr.GetArtifactDef(drop.name) is { } artifact) rewards.Add(ArtifactReward(artifact));
    }

    /// <summary>
    /// Null and empty text both give an empty array, and stray separators are ignored: "a;;b" gives
    /// a and b.
    /// </summary>
    static string[] SetsOf(string? sets) => sets?.Split(';', StringSplitOptions.RemoveEmptyEntries) ?? [];

    /// <summary>
    /// Filled directly and not through GtToCombatReward, so a new rule there does not reach this
    /// entry or the three built below. The rune details are fixed at 1 because a set stands for no
    /// single rune.
    /// </summary>
    static UIGameThingInfo RuneSetReward(RuneSetDef set, int count) => new()
    {
        itemType = UIItemType.Rune, id = set.set, count = count, icon = set.iconStr, thing = GameThing.GameRuneGen,
        runeInfo = new() { rating = 1, runeAttach = 1, frameRank = 1, level = 1 },
    };

    static UIGameThingInfo TacticsSetReward(TacticsSetDef set) =>
        new() { itemType = UIItemType.Tactics, id = set.set, name = set.name, icon = set.iconStr, thing = GameThing.GameTacticsGen };

    static UIGameThingInfo UnitReward(HeroDef unit) => new()
    {
        itemType = UIItemType.Hero, id = unit.id, icon = unit.portrait, count = 1, heroStar = unit.defaultStarRating, rarity = unit.rarity,
        frameIcon = HeroMgr.GetRarityDef(unit.rarity)?.GetFrameName(unit.unitClass) ?? "", isHideFrame = false, unitClass = unit.unitClass, thing = GameThing.GameHero,
    };

    static UIGameThingInfo ArtifactReward(ArtifactDef artifact) => new()
    {
        itemType = UIItemType.Artifact, id = artifact.name, icon = artifact.icon, count = 1, heroStar = artifact.defaultStar, isHideFrame = false,
        frameIcon = ArtifactMgr.GetArtifactFrameIcon(artifact.rarity), frameSize = 200, unitClass = UnitClass.ARTIFACT, thing = GameThing.GameArtifact,
    };
}
