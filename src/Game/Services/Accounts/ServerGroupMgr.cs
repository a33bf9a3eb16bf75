/*
 * Finds the server group for a login. SelectServerGroup goes straight to the remembered group or
 * asks the server for the list, whose text OpenServerGroups reads. A single group is normally
 * taken at once; several are offered in a dialog that gets this object as its source. These ways
 * end in LoginServer, which notes the group and lets ClientControl go on. LoadPlayer later stores
 * the group that the server names, and ReselectServerGroup raises a flag and restarts, so that the
 * list is asked for again.
 */
using System.Globalization;

namespace Quarnel;

/// <summary>Says which of the server's worlds the player logs in to: the one he played last, or the one he picks.</summary>
public sealed class ServerGroupMgr : Component, ILoginServerSelectInfoProvider
{
    /// <summary>
    /// The second setting is a flag: 0 goes back to the last group, 1 asks for the list although a
    /// last group is known.
    /// </summary>
    const string LAST_SERVER_GROUPID = "LastServerGroupId", SELECT_SERVER_GROUP = "SelectServerGroup";

    /// <summary>How a player's number is laid out.</summary>
    const long FIRST_ID = 10_000_000_000, IDS_A_GROUP = 10_000_000;

    sealed class Shared { public ServerGroupMgr? s_instance; }

    sealed class ServerGroups
    {
        public List<ServerGroupInfo>? groups = null;
        public List<PlayerGroupInfo>? playerGroups = null;
    }

    sealed class ServerGroupInfo { public string key = "", id = "", name = "", tag = ""; }

    sealed class PlayerGroupInfo
    {
        /// <summary>
        /// The key is compared with that of a ServerGroupInfo to find the player's own entry for a
        /// group.
        /// </summary>
        public string key = "", name = "";
        public int level = 0;
    }

    /// <summary>
    /// Rows by the name of their menu. OpenServerGroups replaces the whole dictionary with one that
    /// holds a single menu.
    /// </summary>
    Dictionary<string, List<UIServerListItemInfo>> m_serverGroups = [];

    /// <summary>
    /// Handlers are not kept, so a subscriber never hears of a new list.
    /// </summary>
    public event Action? NotifyUpdateServerList { add { } remove { } }

    public static ServerGroupMgr Instance =>
        World.State<Shared>().s_instance.OrNone() ?? (World.State<Shared>().s_instance = Node.Kept("ServerGroupMgr").Add<ServerGroupMgr>());

    public string SelectedGroupId { get; private set; } = "";
    public bool MultipleServerGroups { get; private set; }

    /// <summary>Empty for players of the first world, and for what is no number.</summary>
    public static string GetGroupId(string? userid)
    {
        // A sign may lead, but spaces and separators are refused. Null and numbers too large for a
        // long fail too.
        if (!long.TryParse(userid, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var id)) return "";
        // 10_025_000_000 leaves 25_000_000, which is group "2"; 10_009_999_999 leaves 9_999_999,
        // less than one group's worth, and gives "".
        var serial = id - FIRST_ID;
        return serial >= IDS_A_GROUP ? (serial / IDS_A_GROUP).ToString() : "";
    }

    public void SelectServerGroup()
    {
        // Empty before any group has been stored; the list is then needed whatever the flag says.
        var last = Settings.Text(LAST_SERVER_GROUPID);
        if (Settings.Int(SELECT_SERVER_GROUP) == 0 && last != "") LoginServer(last);
        else AskForGroups();
    }

    public void OpenServerGroups(string sgString)
    {
        // Unreadable text, a missing list and an empty one all end here, so below there is at
        // least one group.
        if (Read(sgString) is not { groups: { Count: > 0 } groups } document)
        {
            HandleNoGroups();
            return;
        }
        // With one group there is nothing to choose, unless the configuration wants the dialog
        // shown all the same.
        if (groups.Count == 1 && !GameCore.Configuration.GetBool("ShowSelectGroupOnLogin", false))
        {
            LoginServer(groups[0].id);
            return;
        }
        // Has to be filled before the dialog opens, as the dialog is handed this object. A player
        // without any entries counts as an empty list.
        m_serverGroups = new() { [UIUtility.GetLocal("SERVER_GROUP_DESC")] = groups.ConvertAll(group => CreateServerItemInfo(group, document.playerGroups ?? [])) };
        GameUI.OpenDialog("LoginServerSelect", this);
    }

    /// <summary>Without a list there is no way into the game, so the player may ask for it again.</summary>
    public void HandleNoGroups() => GameUI.MessageBoxTop(WhyNobodyAnswers(), UIUtility.GetLocal("LOGIN_FAILED_DLG_TITLE"),
        UIUtility.GetLocal("SERVER_GROUP_AGAIN"), AskForGroups);

    /// <summary>
    /// Shows just host and port of an address that can be parsed, and otherwise the address as it
    /// stands.
    /// </summary>
    public static string WhyNobodyAnswers()
    {
        var address = QNetworkClient.Instance?.ServerAddr;
        return UIUtility.Format(UIUtility.GetLocal("SERVER_GROUP_MISSING"), Uri.TryCreate(address, UriKind.Absolute, out var known) ? known.Authority : address);
    }

    /// <summary>
    /// Both properties are set before OnReadyToLogin, so that whatever runs there finds the new
    /// choice. Nothing is stored yet: that waits until LoadPlayer hears the group from the server.
    /// </summary>
    public bool LoginServer(string serverId)
    {
        SelectedGroupId = serverId;
        MultipleServerGroups = true;
        ClientControl.Instance?.OnReadyToLogin();
        Log.Info($"Request login server group:{serverId}");
        return true;
    }

    public List<UIServerMenuItemInfo> GetMenuList() => [.. m_serverGroups.Keys.Select(static name => new UIServerMenuItemInfo { menuId = name, displayName = name })];

    public List<UIServerListItemInfo> GetServerList(string menuId) => m_serverGroups.GetValueOrDefault(menuId) ?? [];

    /// <summary>
    /// The 0 also takes back an earlier wish to choose, so the next start goes straight to this
    /// group.
    /// </summary>
    public void SaveSelectedGroupId(string groupId) => Remember(SELECT_SERVER_GROUP, 0, groupId);

    public void ReselectServerGroup() =>
        GameUI.Prompt(UIUtility.GetLocal("RESELECT_SERVER_GROUP_CONTENT"), UIUtility.GetLocal("RESELECT_SERVER_GROUP_TITLE"), HandleReselectServerGroup);

    public void HandleReselectServerGroup(UIPromptInfo.CallbackDetail detail)
    {
        if (detail != UIPromptInfo.CallbackDetail.Yes) return;
        // Null keeps the last group as it is. The flag must be saved before the restart, because
        // SelectServerGroup reads it from the settings.
        Remember(SELECT_SERVER_GROUP, 1, null);
        GameCore.Restart();
    }

    static void Remember(string setting, int value, string? groupId)
    {
        if (groupId is not null) Settings.Set(LAST_SERVER_GROUPID, groupId);
        Settings.Set(setting, value);
        Settings.Save();
    }

    static void AskForGroups()
    {
        // Whoever is not logged in asks as "unknown" with empty proofs; the service name is sent
        // in both cases.
        var isKnown = QAccount.IsLogin;
        QNetworkClient.Instance?.RequestGroup(isKnown ? QAccount.AccountId : "unknown", isKnown ? QAccount.AccountKey : "",
            isKnown ? QAccount.AuthProvider : "", isKnown ? QAccount.SnsId : "", QAccount.ServiceName);
    }

    static ServerGroups? Read(string text)
    {
        // These three kinds of exception count as an unreadable list, and the null leads to
        // HandleNoGroups. Others pass through.
        try { return Json.Read<ServerGroups>(text); }
        catch (Exception e) when (e is FormatException or InvalidCastException or NullReferenceException)
        {
            Log.Warn($"The list of server groups can't be read: {e.Message}");
            return null;
        }
    }

    static UIServerListItemInfo CreateServerItemInfo(ServerGroupInfo group, List<PlayerGroupInfo> players)
    {
        // Matched by key, not by id; of several entries with one key the last counts. Without a
        // match the row's player text stays empty.
        var player = players.FindLast(player => player.key == group.key);
        return new()
        {
            serverKey = group.key, serverId = group.id, server = group.name, statusType = UIServerStatusType.Normal,
            player = player is null ? "" : UIUtility.Format("[FFD700]{0} (等级{1})", player.name, player.level),
            isNotice = group.tag != "", noticeStr = group.tag,
        };
    }

    internal static void LoadPlayer(Player player, MsgPlayerDataRsp data)
    {
        // When the server names no group, the remembered one stays.
        if (!data.groupIdSpecified) return;
        player.groupId = data.groupId;
        Instance.SaveSelectedGroupId(data.groupId);
    }
}
