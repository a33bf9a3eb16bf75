namespace Quarnel;

public enum UIServerStatusType { Down, Busy, Normal }

/// <summary>A tab of the server list.</summary>
public sealed class UIServerMenuItemInfo
{
    public string menuId = "", displayName = "";
}

public sealed class UIServerListItemInfo
{
    public string serverKey = "", serverId = "";
    public bool isNotice;
    public string noticeStr = "", server = "", player = "";
    public UIServerStatusType statusType;
}

/// <summary>The servers a player can log in to.</summary>
public interface ILoginServerSelectInfoProvider
{
    List<UIServerMenuItemInfo> GetMenuList();
    List<UIServerListItemInfo> GetServerList(string menuId);
    bool LoginServer(string serverId);
    event Action? NotifyUpdateServerList;
}
