namespace Quarnel;

/// <summary>A building that belongs to the board and rises with its stop.</summary>
public sealed class CampaignNodeAttachStatue : CampaignNodeAnimatorStatue
{
    protected override void Subscribe()
    {
        if (GameCore.Configuration.GetBool("EnableChpater6CrusaderNodeFixing", false)) node_owner.onBobEnd += UpStatue;
    }
}
