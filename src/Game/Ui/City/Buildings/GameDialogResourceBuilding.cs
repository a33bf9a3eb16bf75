/*
 * Shows the output and capacity of buildings that produce something, in one base class for
 * information and one for upgrades. Both let their own base fill the common part first, then need
 * a UIBuildingInfoResource for their labels; any other record is logged as an error and leaves
 * those labels as they were. The sealed classes below add no code, only a name and a choice of
 * base.
 */
namespace Quarnel;

/// <summary>What a building brings in.</summary>
public abstract class GameDialogResourceBuildingInfo : GameDialogBuildingInfo
{
    public Label? labelResource, labelProduction, labelCapacity;

    public override void SetInfo(UIBuildingInfo? info)
    {
        base.SetInfo(info);
        if (info is not UIBuildingInfoResource resource)
        {
            Complain("ResourceBuildingInfo", nameof(UIBuildingInfoResource));
            return;
        }
        labelResource?.Text = resource.resourceCurrent.ToString();
        labelProduction?.Text = resource.productionCurrent.ToString();
        labelCapacity?.Text = resource.capacityCurrent.ToString();
    }
}

public abstract class GameDialogResourceBuildingUpgrade : GameDialogBuildingUpgrade
{
    public Label? labelProductionCurrent, labelCapacityCurrent, labelProductionNext, labelCapacityNext;

    public override void SetInfo(UIBuildingInfo? info)
    {
        base.SetInfo(info);
        if (info is not UIBuildingInfoResource resource)
        {
            Complain("ResourceBuildingUpgrade", nameof(UIBuildingInfoResource));
            return;
        }
        labelProductionCurrent?.Text = $"{resource.productionCurrent}/hr";
        // The next level appears as a gain: from 100 to 120 an hour reads "+20/hr".
        labelProductionNext?.Text = $"+{resource.productionNext - resource.productionCurrent}/hr";
        labelCapacityCurrent?.Text = resource.capacityCurrent.ToString();
        labelCapacityNext?.Text = $"+{resource.capacityNext - resource.capacityCurrent}";
    }
}

/// <summary>
/// The class name matters: DialogName cuts "GameDialog" off it, so this one closes as "MineInfo",
/// and renaming the class would change which dialog is closed.
/// </summary>
public sealed class GameDialogMineInfo : GameDialogResourceBuildingInfo;
public sealed class GameDialogFarmInfo : GameDialogResourceBuildingInfo;
public sealed class GameDialogTempleInfo : GameDialogResourceBuildingInfo;
public sealed class GameDialogMineUpgrade : GameDialogResourceBuildingUpgrade;
public sealed class GameDialogFarmUpgrade : GameDialogResourceBuildingUpgrade;
public sealed class GameDialogTempleUpgrade : GameDialogResourceBuildingUpgrade;
/// <summary>
/// The castle and the fortress take the general bases, so their records need not be a
/// UIBuildingInfoResource and nothing is logged for them.
/// </summary>
public sealed class GameDialogCastleInfo : GameDialogBuildingInfo;
public sealed class GameDialogCastleUpgrade : GameDialogBuildingUpgrade;
public sealed class GameDialogFortressUpgrade : GameDialogBuildingUpgrade;
