/*
 * Passes taps on a lower-level tab, with its toggleId, to the manager above.
 */
namespace Quarnel;

/// <summary>One tab of a group.</summary>
public sealed class UIEditTeamToggle : UIEditTeamSwitch
{
    public string toggleId = "";

    /// <summary>
    /// Read off the mask that SetLock shows or hides, with no flag beside it; a toggle without a
    /// mask counts as open.
    /// </summary>
    public bool Lock => buttonMask is { Node.Active: true };

    protected override string ButtonName => "editteam_" + toggleId;

    protected override void SendOnClick() => Node.GetUp<MgrEditTeamToggle>()?.OnEditTeamToggleOnClick(toggleId);

    protected override void SendOffClick() => Node.GetUp<MgrEditTeamToggle>()?.OnEditTeamToggleOffClick(toggleId);

    protected override void SendLockClick() => Node.GetUp<MgrEditTeamToggle>()?.OnEditTeamButtonLockClick(toggleId);
}
