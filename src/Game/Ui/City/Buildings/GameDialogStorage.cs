/*
 * Shows what a store holds and can hold, and how much its next level adds. As in the other
 * building dialogs, SetInfo fills the common part through the base class before it looks for a
 * UIBuildingInfoStorage. Each kind of store has an empty class of its own, since the dialog's name
 * comes from the class name.
 */
namespace Quarnel;

/// <summary>How full a store is.</summary>
public abstract class GameDialogStorageInfo : GameDialogBuildingInfo
{
    public Label? labelResource, labelCapacity;

    public override void SetInfo(UIBuildingInfo? info)
    {
        base.SetInfo(info);
        // Null fails this test too, so SetInfo(null) also logs an error, and the labels keep their
        // last text.
        if (info is not UIBuildingInfoStorage storage)
        {
            Complain("StorageBuildingInfo", nameof(UIBuildingInfoStorage));
            return;
        }
        labelResource?.Text = storage.resourceCurrent.ToString();
        labelCapacity?.Text = storage.capacityCurrent.ToString();
    }
}

public abstract class GameDialogStorageUpgrade : GameDialogBuildingUpgrade
{
    public Label? labelCapacityCurrent, labelCapacityNext;

    public override void SetInfo(UIBuildingInfo? info)
    {
        base.SetInfo(info);
        if (info is not UIBuildingInfoStorage storage)
        {
            Complain("StorageBuildingUpgrade", nameof(UIBuildingInfoStorage));
            return;
        }
        labelCapacityCurrent?.Text = storage.capacityCurrent.ToString();
        // Only the difference is shown: a capacity going from 1000 to 1500 reads "+500".
        labelCapacityNext?.Text = $"+{storage.capacityNext - storage.capacityCurrent}";
    }
}

public sealed class GameDialogWareHouseInfo : GameDialogStorageInfo;
public sealed class GameDialogManaWellInfo : GameDialogStorageInfo;
public sealed class GameDialogMarketInfo : GameDialogStorageInfo;
public sealed class GameDialogWareHouseUpgrade : GameDialogStorageUpgrade;
public sealed class GameDialogManaWellUpgrade : GameDialogStorageUpgrade;
public sealed class GameDialogMarketUpgrade : GameDialogStorageUpgrade;
