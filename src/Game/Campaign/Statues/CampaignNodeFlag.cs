namespace Quarnel;

/// <summary>The flag on a stop that is won. Its tags are the tiers.</summary>
public sealed class CampaignNodeFlag : CampaignNodeBasicStatue
{
    static Vector4 RED => new(1, 0, 0, 1);

    protected override bool CtrlSymbols => node_owner.Info is not { isBossNode: true };

    protected override bool CtrlAnimation => CampaignMgr.SelectedTier != 1;

    protected override int CurrentStatue => CampaignMgr.SelectedTier;

    protected override void OnInitFinish(Node? asset, object? passby)
    {
        CharacterDef.SetBustDyeColor(asset, RED);
        base.OnInitFinish(asset, passby);
    }
}
