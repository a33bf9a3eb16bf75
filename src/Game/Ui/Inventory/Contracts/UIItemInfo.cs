/*
 * Holds plain item data, beside small interfaces for traits that only some kinds of item have.
 */
namespace Quarnel;

public sealed class UIItemInfo
{
    public string id = "", name = "", icon = "";
    public int amount;
}

public interface IUIItemInfoStone
{
    UnitType unitType { get; set; }
}

public interface IUIItemInfoRune
{
    int starRating { get; set; }
    int slotIndex { get; set; }
}

/// <summary>
/// Has no members, so it can only mark a type.
/// </summary>
public interface IUIItemInfoChest;

public interface IUIItemInfoHero
{
    UnitType unitType { get; set; }
}
