/*
 * Describes a stack of items as lists show it, with the categories and selection modes of the
 * inventory screen. Derived kinds add fields only where they need them, such as a stone's unit and
 * star.
 */
namespace Quarnel;

public enum UIInventoryItemCategory { All, Hide, Rune, Tactics, Misc, Emblem }

/// <summary>
/// None is the resting state, in which a click selects an entry but ticks nothing.
/// </summary>
public enum MutiSelectMode { None, Rune, Tactics }

/// <summary>A stack of items in a list; the kinds follow the item's tag.</summary>
public class UIInventoryItemInfo
{
    public string id = "";
    public int level;
    public string name = "", icon = "";
    public int quantity;
    public bool isFragment;
    /// <summary>
    /// Starts at 1, whereas level and quantity start at 0.
    /// </summary>
    public int colorRank = 1;
    public UIInventoryItemCategory category;
    public string requirements = "";
    public bool bgFx, isHideFrame;
}

public sealed class UIInventoryItemInfoStone : UIInventoryItemInfo
{
    public UIInventoryItemInfoStoneSpecific? unit;
    public int star;
}

public sealed class UIInventoryItemInfoShard : UIInventoryItemInfo;

public sealed class UIInventoryItemInfoScroll : UIInventoryItemInfo
{
    public string scrollId = "";
}

public sealed class UIInventoryItemInfoEquip : UIInventoryItemInfo;

public sealed class UIInventoryItemInfoTheme : UIInventoryItemInfo;

/// <summary>The kind of unit a stone belongs to.</summary>
public sealed class UIInventoryItemInfoStoneSpecific
{
    public UnitType unitType;
}
