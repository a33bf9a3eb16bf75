namespace Quarnel;

public sealed partial class ServerGroupMgr
{
    public static ServerGroupMgr Instance => World.State<ServerGroupMgr>();

    public string? SelectedGroupId => null;

    public void SelectServerGroup() => ClientControl.Instance?.OnReadyToLogin();
}
