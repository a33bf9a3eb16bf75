/*
 * Shows the icon of a set and opens popInfo while the button is held. OnCreated puts the hold
 * handlers on the button's Trigger, adding one if needed, and LinkPopInfo chooses the node they
 * open.
 */
namespace Quarnel;

/// <summary>The sign of a complete set. A held finger shows what it gives.</summary>
public sealed class UIRuneSetBtnItem : Component
{
    public Button? btn;
    public Picture? icon, mask;
    public Node? popInfo;

    public void SetInfo(bool active, UIRuneStatsInfo? statsInfo)
    {
        Node.Active = active;
        mask.Show(!active);
        icon.Show(active);
        if (statsInfo is not null) UIUtility.SetTexture(icon, statsInfo.icon);
    }

    public void LinkPopInfo(Node? obj) => popInfo = obj;

    protected override void OnCreated() => btn?.Node.GetOrAdd<Trigger>().WhileHeld(OnPress, OnRelease);

    void OnPress() => popInfo.Show(true);

    void OnRelease() => popInfo.Show(false);
}
