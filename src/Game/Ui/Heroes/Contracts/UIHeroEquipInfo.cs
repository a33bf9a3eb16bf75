namespace Quarnel;

/// <summary>What the hero screen hands over when an equipment slot is pressed.</summary>
public sealed class UIHeroEquipInfo
{
    public string heroId = "";
    public IInventoryInfoProvider? inventoryInfo;
    public IHeroInfoProvider? heroInfoProvider;
    public string itemId = "";
    public int slotIndex;
    public bool equiped;
}
