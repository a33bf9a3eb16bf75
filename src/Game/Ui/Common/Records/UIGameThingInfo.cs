namespace Quarnel;

/// <summary>Which presentation a thing gets.</summary>
public enum UIItemType
{
    Item, Stone, Rune, Resource, Hero, Chest, Common, EXP, HeroSkin, Spell, HeroPromo, Shard, Scroll, vipPoints, trap, barrier, Tactics, Artifact,
}

/// <summary>A reward, cost or item as every tile, list and tip shows it.</summary>
public class UIGameThingInfo
{
    public string? id, icon;
    public int count;
    public string? name;         // a text's key
    public bool isHideFrame = true, isHideCount = true;
    public string frameIcon = "";
    public GameThing thing;
    public int heroStar;
    public string? itemId;
    public bool isFragment, bgFx;
    public int colorRank;
    public UIItemType itemType;
    public ResourceType resourceType;
    public UnitType unitType;
    public UnitClass unitClass;
    public Rarity rarity;
    public UIRuneItemInfo? runeInfo;
    public string context = "", speicalTexTOverride = "", modelStr = "";
    public int abilityId, frameSize = 180;
    public UITacticsItemInfo? tacticInfo;

    /// <summary>Lists show equal rewards as one, by this key.</summary>
    public string? uniqueId => string.IsNullOrEmpty(id) && string.IsNullOrEmpty(name) ? null : string.Join('_', thing.ToString(), id, name);

    /// <summary>The same thing in another number.</summary>
    public UIGameThingInfo WithCount(int number)
    {
        var other = (UIGameThingInfo)MemberwiseClone();
        other.count = number;
        return other;
    }

    public bool IsEqualWith(UIGameThingInfo? other) => other is not null && id == other.id && thing == other.thing && count == other.count;
}

/// <summary>Knows what the player had before.</summary>
public sealed class UIGameThingGainInfo : UIGameThingInfo
{
    public int oldCount;

    /// <summary>A thing that the local player gets.</summary>
    public static UIGameThingGainInfo Of(GameThingInfo thing, bool playerIsUpdated)
    {
        var gain = new UIGameThingGainInfo();
        gain.oldCount = SnapshotUtility.GtToCombatReward(thing, gain, PlayerMgr.GetLocalPlayer(), playerIsUpdated);
        return gain;
    }
}

/// <summary>A package's good with a note of its own.</summary>
public sealed class UIPackageItemInfo : UIGameThingInfo
{
    public string? overTimeStr, shareStr;
}
