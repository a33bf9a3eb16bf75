namespace Quarnel;

/// <summary>The ways to run an alliance. The screen says which are open to the player.</summary>
public sealed class UIAllianceManageMenu : Component
{
    public Button? btnClose, btnApplications, btnRecord, btnSettings, btnMembers, btnMail, btnDisband, btnLeave;
    public Node? applicationNotice;

    public void CloseMenu() => Node.Active = false;

    protected override void OnCreated() => btnClose?.OnClick.Add(CloseMenu);
}
