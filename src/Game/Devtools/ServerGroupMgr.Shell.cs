namespace Quarnel;

public sealed partial class ServerGroupMgr
{
    public static ServerGroupMgr Instance => World.State<ServerGroupMgr>();

    public string? SelectedGroupId => null;

    public void SelectServerGroup() => ClientControl.Instance?.OnReadyToLogin();

    public void SaveSelectedGroupId(string groupId) => Unbuilt.Note("ServerGroupMgr.SaveSelectedGroupId");

    public void OpenServerGroups(string groups) => Unbuilt.Note("ServerGroupMgr.OpenServerGroups");
}
