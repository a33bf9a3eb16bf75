/*
 * Fills a UIGameThingInfo, which describes one reward on screen, from a GameThingInfo, with one
 * Describe method for each kind of thing. The methods write into the reward they are handed and
 * return nothing, so whatever they leave alone keeps the value it came with. When a definition is
 * not found, a method either returns early or goes on with a substitute name or icon. ShowUnit and
 * TakeLook hold what several kinds share, and DescribeItem passes stones, spells and traps on to
 * methods of their own.
 */
namespace Quarnel;

/// <summary>What each kind of thing adds to its reward.</summary>
public static partial class SnapshotUtility
{
    static void DescribeCurrency(Currency currency, GameThingInfo info, UIGameThingInfo reward)
    {
        Name(reward, info.thing, currency.Name, currency.Icon, info.count);
        reward.itemType = UIItemType.Resource;
        reward.resourceType = currency.Place;
    }

    /// <summary>
    /// The caller supplies the name, and the icon is the same for all experience, so info.key plays
    /// no part.
    /// </summary>
    static void DescribeExperience(GameThingInfo info, UIGameThingInfo reward, string name)
    {
        Name(reward, info.thing, name, UIUtility.GetEXPIcon(), info.count);
        reward.itemType = UIItemType.EXP;
    }

    static void DescribeHero(GameThingInfo info, UIGameThingInfo reward)
    {
        // An unknown hero leaves the reward wholly untouched, even its item type.
        if (HeroMgr.GetDef(info.key) is not { } unit) return;
        Name(reward, info.key, unit.DisplayName, null, info.count);
        reward.itemType = UIItemType.Hero;
        reward.isHideFrame = false;
        ShowUnit(reward, unit);
    }

    /// <summary>
    /// Replaces the icon with the unit's first portrait, so it has to run after whatever else sets
    /// an icon, as its callers do.
    /// </summary>
    static void ShowUnit(UIGameThingInfo reward, HeroDef unit)
    {
        reward.icon = unit.GetPortrait(0);
        reward.unitType = unit.type;
        reward.unitClass = unit.unitClass;
        reward.rarity = unit.rarity;
        reward.heroStar = unit.defaultStarRating;
    }

    static void DescribeRune(GameThingInfo info, UIGameThingInfo reward)
    {
        (reward.itemType, reward.isHideCount) = (UIItemType.Rune, true);
        // The template is asked for first, so a key that names one wins even if info.rune is set.
        // It passes a count of 0, where a concrete rune and the blank pass 1.
        if (RuneMgr.GetRuneGenTemplate(info.key) is not null) Name(reward, info.key, reward.name, RUNE_TAB, 0);
        else if (info.rune is { } rune)
        {
            var set = RuneMgr.GetSetDef(rune.setSerial);
            Name(reward, rune.id.ToString(), set.name, set.iconStr, 1);
            reward.runeInfo = GetRuneItemInfo(rune);
            reward.colorRank = reward.runeInfo!.frameRank;
        }
        else Name(reward, info.key, reward.name, RUNE_BLANK, 1);
    }

    static void DescribeTactic(GameThingInfo info, UIGameThingInfo reward)
    {
        // Set before the branches, so the template, the concrete tactic and the blank all end up
        // as tactics. The order of the branches is that of DescribeRune, but isHideCount is not
        // set here.
        reward.itemType = UIItemType.Tactics;
        if (TacticsMgr.GetTacticsGenTemplate(info.key) is not null) Name(reward, info.key, reward.name, RUNE_TAB, 0);
        else if (info.tactic is { } tactic)
        {
            var set = TacticsMgr.GetSetDef(tactic.setSerial);
            Name(reward, tactic.id.ToString(), set.name, set.iconStr, 1);
            reward.tacticInfo = GetTacticItemInfo(tactic);
            reward.colorRank = reward.tacticInfo!.frameRank;
        }
        else Name(reward, info.key, reward.name, RUNE_BLANK, 1);
    }

    static void DescribeArtifact(GameThingInfo info, UIGameThingInfo reward)
    {
        // Id, count and type come before the lookup, so an unknown artifact still counts as one
        // and only lacks its icon, stars and rarity.
        reward.id = info.key;
        reward.count = info.count;
        reward.itemType = UIItemType.Artifact;
        reward.isHideFrame = false;
        if (ArtifactMgr.GetArtifactDef(info.key) is not { } artifact) return;
        reward.icon = artifact.icon;
        reward.heroStar = artifact.defaultStar;
        reward.rarity = artifact.rarity;
        reward.frameIcon = HeroMgr.GetRarityDef(artifact.rarity)?.frameSquare ?? "";
    }

    static void DescribeBuff(GameThingInfo info, UIGameThingInfo reward)
    {
        var buff = PlayerBuffMgr.GetInfo(info.key);
        // A buff without a definition, or without a text key, goes by GAMETHING/UNKNOWN.
        Name(reward, info.thing, buff?.locTag ?? "GAMETHING/UNKNOWN", buff?.icon, info.count);
        reward.isHideCount = true;
    }

    static void DescribePortraitFrame(GameThingInfo info, UIGameThingInfo reward)
    {
        // Frames are numbered: the key "12" looks up frame 12 and gives the id "Frame_12", while a
        // key that is no whole number leaves the reward as it was.
        if (!int.TryParse(info.key, out var number)) return;
        var frame = PlayerMgr.GetFrameIconDef(number);
        Name(reward, "Frame_" + info.key, frame?.nameLocTag ?? "PLAYER_FRAME_NAME", frame?.frameIcon, info.count);
        reward.isHideCount = true;
    }

    static void DescribeSpecialExperience(GameThingInfo info, UIGameThingInfo reward)
    {
        // Stands before the lookup, so the count is kept even when the item is unknown. The item
        // type is not set here.
        reward.count = info.count;
        if (ItemMgr.GetInfo(info.key) is not { } item) return;
        TakeLook(reward, item);
        (reward.id, reward.icon) = (info.key, item.icon);
    }

    /// <summary>
    /// Copies what item rewards have in common. Id and icon are left to the callers, and itemId may
    /// be replaced later by that of a unit.
    /// </summary>
    static void TakeLook(UIGameThingInfo reward, ItemDef item)
    {
        reward.bgFx = item.IsCraftable();
        reward.isFragment = item.IsFragment;
        reward.isHideFrame = item.HideFrame;
        reward.colorRank = item.colorRank;
        (reward.name, reward.itemId) = (item.name, item.id);
    }

    static void DescribeItem(GameThingInfo info, UIGameThingInfo reward)
    {
        if (!info.keySpecified || ItemMgr.GetInfo(info.key) is not { } item) return;
        TakeLook(reward, item);
        (reward.id, reward.icon) = (info.key, item.icon);
        // The first match wins, so an item that is both stone and shard is shown as a stone. Each
        // branch starts from what TakeLook and the item's icon have already set.
        if (item.IsHeroSkin) (reward.itemType, reward.count, reward.isHideCount) = (UIItemType.HeroSkin, info.count, true);
        else if (item.IsStone) DescribeStone(info, reward, item);
        else if (item.IsSpell || item.IsTrap) DescribeSpell(info, reward, item);
        else if (item.IsBarrier)
        {
            (reward.itemType, reward.isHideFrame) = (UIItemType.barrier, false);
            if (HeroMgr.GetDef(info.key) is { } unit) reward.heroStar = unit.defaultStarRating;
        }
        else if (item.IsScroll)
        {
            reward.itemType = UIItemType.Scroll;
            // The scroll's own picture becomes the frame, and the hero's portrait goes inside it.
            // The icon is emptied first, or a scroll without a hero would show its picture twice.
            reward.frameIcon = item.icon;
            reward.icon = null;
            if (MgrResAwakening.GetHeroIdFromScrollId(info.key) is { } heroId) reward.icon = HeroMgr.GetDef(heroId)?.portrait;
        }
        else if (item.IsShard) (reward.itemType, reward.frameIcon) = (UIItemType.Shard, ShardFrame(info.key));
        else (reward.itemType, reward.count) = (IsPass(info.key) ? UIItemType.Common : UIItemType.Item, info.count);
    }

    static void DescribeStone(GameThingInfo info, UIGameThingInfo reward, ItemDef item)
    {
        (reward.itemType, reward.count) = (UIItemType.Stone, info.count);
        // A stone that belongs to no hero keeps the item's look, with type and count already set.
        if (item.StoneHero is not { } unit) return;
        ShowUnit(reward, unit);
        // Replaces the item's id from TakeLook with the unit's.
        reward.itemId = unit.id;
        reward.isHideFrame = false;
        reward.frameIcon = UIUtility.GetRartiyFrameName(unit.id, isShard: true);
    }

    static void DescribeSpell(GameThingInfo info, UIGameThingInfo reward, ItemDef item)
    {
        // DescribeItem comes here only for spells and traps, so whatever is no spell is a trap.
        reward.itemType = item.IsSpell ? UIItemType.Spell : UIItemType.trap;
        reward.isHideFrame = false;
        reward.isHideCount = true;
        // The unit has the same key as the item; without one the item's icon stays.
        if (HeroMgr.GetDef(info.key) is not { } unit) return;
        ShowUnit(reward, unit);
        reward.itemId = unit.id;
    }

    /// <summary>
    /// Gives an empty name if the shard has no awakening type or the type has no frame.
    /// </summary>
    static string ShardFrame(string shardId) => MgrResAwakening.GetAwakeningTypeFromShardId(shardId) is { } type ? MgrResAwakeningInfo.GetShardFrame(type) ?? "" : "";

    /// <summary>Keys and tickets open something and are no goods.</summary>
    static bool IsPass(string id) => ItemMgr.IsItemChestKey(id) || ItemMgr.IsItemRaidTicket(id) || ItemMgr.IsItemChallengeTicket(id);
}
