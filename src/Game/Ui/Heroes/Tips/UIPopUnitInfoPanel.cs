namespace Quarnel;

/// <summary>The tip of one of the player's units.</summary>
public sealed class UIPopUnitInfoPanel : UIUnitTip
{
    public UIUnitDeployItem? unitItem;

    public void SetContent(UIHeroItemDetailInfo? info)
    {
        if (info is null) return;
        unitItem?.SetContent(info);
        ShowUnit(info, info.abilityDesc);
    }
}
