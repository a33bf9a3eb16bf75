/*
 * Answers questions about server groups with fixed values: none is selected and there are never
 * several. Selecting goes straight on to the login if there is a ClientControl, while the other
 * actions only leave a note.
 */
namespace Quarnel;

public sealed partial class ServerGroupMgr
{
    public static ServerGroupMgr Instance => World.State<ServerGroupMgr>();

    public string? SelectedGroupId => null;

    public static bool MultipleServerGroups => false;

    public static void ReselectServerGroup() => Unbuilt.Note("ServerGroupMgr.ReselectServerGroup");

    public void SelectServerGroup() => ClientControl.Instance?.OnReadyToLogin();

    public void SaveSelectedGroupId(string groupId) => Unbuilt.Note("ServerGroupMgr.SaveSelectedGroupId");

    public void OpenServerGroups(string groups) => Unbuilt.Note("ServerGroupMgr.OpenServerGroups");

    public static string GetGroupId(string userId) => "";
}
