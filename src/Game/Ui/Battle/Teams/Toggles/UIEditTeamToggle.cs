namespace Quarnel;

/// <summary>One tab of a group.</summary>
public sealed class UIEditTeamToggle : UIEditTeamSwitch
{
    public string toggleId = "";

    public bool Lock => buttonMask is { Node.Active: true };

    protected override string ButtonName => "editteam_" + toggleId;

    protected override void SendOnClick() => Node.SendUp("OnEditTeamToggleOnClick", toggleId);

    protected override void SendOffClick() => Node.SendUp("OnEditTeamToggleOffClick", toggleId);

    protected override void SendLockClick() => Node.SendUp("OnEditTeamButtonLockClick", toggleId);
}
