/*
 * Describes one equipment slot for display; equiped is derived from status, so the two cannot
 * disagree.
 */
namespace Quarnel;

public enum HeroEquipItemStatus { None, Equiped, Available, CantEquip, Craft, Miss, End }

public sealed class UIHeroEquipSlotInfo
{
    public string itemId = "", icon = "";
    public int colorRank;
    /// <summary>
    /// Starts as None, the zero value of the enum.
    /// </summary>
    public HeroEquipItemStatus status;
    public int level;
    public string promotionItemFrame = "";

    public bool equiped => status == HeroEquipItemStatus.Equiped;
}
