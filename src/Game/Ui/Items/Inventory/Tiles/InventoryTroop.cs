namespace Quarnel;

/// <summary>A unit in a ring of its stars' colour, never marked as a stone.</summary>
public sealed class InventoryTroop : UIInventoryTroop
{
    public override void SetInfo(UIGameThingInfo? reward)
    {
        base.SetInfo(reward);
        if (reward is not null) stoneTran.Show(false);
    }
}
