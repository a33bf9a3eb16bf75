/*
 * Downloads the list of game servers, offers them as buttons and keeps the chosen address in the
 * settings. CheckToShow opens the dialog only where choosing is enabled and no address is stored;
 * otherwise it calls the continuation at once. OnOpen hides the old buttons and starts Fetch,
 * which hands the answer to SetUpList, and that makes buttons or closes. A click returns through
 * OnSelectServer with the index of an entry. Choice, failure and timeout all end in Close, which
 * calls the continuation, so that the caller goes on even without a choice.
 */
namespace Quarnel;

/// <summary>Lets the player choose his server before the first login, where the configuration offers several.</summary>
public sealed class GameDialogSelectServer : Component, IGameDialog
{
    public const int MAX_SERVER_BUTTON_NUM = 5;
    const string KEY_SERVER = "GameServer";
    /// <summary>
    /// Seconds of real time that Fetch waits for the list before it gives up.
    /// </summary>
    const float PATIENCE = 10;

    public Grid grid = null!;

    /// <summary>Serves the first entry; the others get copies of it.</summary>
    public GameDialogServerBtn buttonServer = null!;
    public Node? labelLoading;

    /// <summary>
    /// The entries behind the buttons, at the indices the buttons carry. OnSelectServer empties it,
    /// and an index that arrives later falls out of range.
    /// </summary>
    ServerList.Entry[] m_servers = [];
    Action? onServerSelectFinished;

    public static string? GameServer
    {
        get => Settings.Has(KEY_SERVER) ? Settings.Text(KEY_SERVER) : null;
        set
        {
            // Null or empty removes the key, so that the getter gives null again and CheckToShow
            // asks anew.
            if (string.IsNullOrEmpty(value)) Settings.Delete(KEY_SERVER);
            else Settings.Set(KEY_SERVER, value);
            Settings.Save();
        }
    }

    static bool IsOffered => GameCore.Configuration.GetBool("ServerSelectionEnabled", false);

    public static void CheckToShow(Action? onSelectServerEnd)
    {
        if (IsOffered && GameServer is null) Show(onSelectServerEnd);
        else onSelectServerEnd?.Invoke();
    }

    public static void Show(Action? onSelectServerEnd) => GameUI.OpenDialog("SelectServer", onSelectServerEnd);

    /// <summary>
    /// A stored address counts only while choosing is enabled; the key itself stays when it is
    /// switched off.
    /// </summary>
    public static string? GetServer() => IsOffered ? GameServer : null;

    /// <summary>Every opening asks anew: one that found no list must not leave the next without buttons.</summary>
    public bool OnOpen(object? passby)
    {
        onServerSelectFinished = passby as Action;
        RemoveButtons();
        labelLoading?.Active = true;
        Run(Fetch());
        return false;
    }

    public void Close()
    {
        GameUI.CloseDialog("SelectServer");
        onServerSelectFinished?.Invoke();
    }

    public void OnSelectServer(int index)
    {
        if (index < 0 || index >= m_servers.Length) return;
        var server = m_servers[index];
        m_servers = [];         // the buttons can still be hit while they fade
        GameServer = server.Address;
        QNetworkClient.Instance?.SetServerAddress(server.Address);
        Log.Info("Change game server to " + GameServer);
        ChatMgr.ChatServer = server.Chat;
        Log.Info("Change chat server to " + server.Chat);
        Close();
    }

    /// <summary>Shows a button for each of the first entries that have an address.</summary>
    internal void MakeButtons(ServerList.Entry[] servers)
    {
        m_servers = servers;
        // The index is taken before the filter and so still fits m_servers. Where the first of
        // three entries has no address, the others get 1 and 2, both as copies, and buttonServer
        // itself stays hidden.
        foreach (var (index, server) in servers.Index().Where(static entry => entry.Item.Address != "").Take(MAX_SERVER_BUTTON_NUM))
        {
            var button = index == 0 ? buttonServer.Node : buttonServer.Node.Copy(buttonServer.Node.Parent);
            if (index != 0) button.Name = $"{buttonServer.Node.Name}_{index}";
            button.Active = true;
            button.Get<GameDialogServerBtn>()!.Init(server.Address, server.Prefix, index);
        }
        grid.Reposition();
    }

    void RemoveButtons()
    {
        // The first button is only hidden, because MakeButtons needs it to copy from.
        foreach (var button in grid.Node.GetAllDown<GameDialogServerBtn>(inactiveToo: true))
            if (button != buttonServer) Node.DestroyNow(button.Node);
        buttonServer.Node.Active = false;
    }

    IEnumerator<Wait> Fetch()
    {
        yield return Wait.Frame;        // it cannot close while it opens
        var address = GameCore.Configuration["ServerSelectionAddress"];
        if (address == "")
        {
            GiveUp("[SelectServer] ServerSelectionAddress url is null.");
            yield break;
        }
        var expiry = QUtility.realtimeSinceStartup + PATIENCE;
        using var request = HttpCall.Get(address);
        while (!request.Done && QUtility.realtimeSinceStartup < expiry) yield return Wait.Frame;
        if (request.Done) SetUpList(request.Error == "" ? request.Text : "");       // an error page would be kept as the server's address
        else GiveUp("[SelectServer] request server list file time out.");
    }

    void GiveUp(string why)
    {
        GameUI.Message(why);
        Close();
    }

    void SetUpList(string text)
    {
        labelLoading?.Active = false;
        if (text == "") Log.Warn($"Failed to find server list config({text}).");
        var servers = text == "" ? [] : ServerList.Read(text);
        // A sole entry leaves nothing to choose: its address is stored and the dialog closes. A
        // longer list gets buttons only if some entry has an address, as the player would
        // otherwise face an empty dialog.
        if (servers is [var only]) GameServer = only.Address;
        if (servers.Length > 1 && servers.Any(static server => server.Address != "")) MakeButtons(servers);
        else Close();
    }
}
