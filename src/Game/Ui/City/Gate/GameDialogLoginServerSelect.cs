/*
 * Lists server categories in one grid and the chosen category's servers in another, both read from
 * the provider given to OnOpen. The menu must be filled before the servers, because ShowMenuList
 * picks the first category when none is chosen yet and ShowServerList reads that choice.
 * ServerMenuItemSelect changes the category and redraws the servers, and the provider's update
 * event redraws them too. The provider is let go when the dialog is disabled or opened anew.
 */
namespace Quarnel;

/// <summary>The groups of servers that the player can log in to, by category.</summary>
public sealed class GameDialogLoginServerSelect : Component, IGameDialog<ILoginServerSelectInfoProvider>
{
    public Button? btnClose;
    public Grid? menuGrid, serverGrid;
    public ScrollView? menuScrollView, serverScrollView;
    public Template? menuPrefabItem, serverPrefabItem;

    ILoginServerSelectInfoProvider? m_infoProvider;

    /// <summary>The category that shows; the next opening shows it again.</summary>
    string m_defualtMenuId = "";

    public void OnOpen(ILoginServerSelectInfoProvider provider)
    {
        // Unsubscribes from the last provider first; opening twice without a disable in between
        // would otherwise leave the handler attached twice or to the old one.
        DropProvider();
        m_infoProvider = provider;
        provider.NotifyUpdateServerList += HandleServerListUpdate;
        ShowMenuList();
        ShowServerList();
    }

    protected override void OnCreated() => btnClose?.OnClick.Add(HandleBtnCloseClike);

    protected override void OnDisabled() => DropProvider();

    static void HandleBtnCloseClike() => GameUI.CloseDialog("LoginServerSelect");

    void DropProvider()
    {
        m_infoProvider?.NotifyUpdateServerList -= HandleServerListUpdate;
        m_infoProvider = null;
    }

    public void ServerMenuItemSelect(string menuId)
    {
        m_defualtMenuId = menuId;
        MarkMenu();
        ShowServerList();
    }

    public void ServerItemSelect(string serverId)
    {
        // The dialog closes only if the provider returns true; otherwise it stays open for another
        // choice.
        if (m_infoProvider?.LoginServer(serverId) == true) HandleBtnCloseClike();
    }

    void HandleServerListUpdate()
    {
        // With no category chosen there is no list to redraw. The menu itself is not read again
        // here.
        if (m_defualtMenuId != "") ShowServerList();
    }

    void ShowMenuList()
    {
        var menus = m_infoProvider?.GetMenuList() ?? [];
        if (m_defualtMenuId == "" && menus is [var first, ..]) m_defualtMenuId = first.menuId;
        RowList.Fill(menuGrid, menuPrefabItem, menus,
            static (UIServerMenuItem row, UIServerMenuItemInfo menu) => row.SetInfo(menu), menuScrollView);
        MarkMenu();
    }

    void MarkMenu()
    {
        foreach (var item in menuGrid?.Node.GetAllDown<UIServerMenuItem>() ?? []) item.MarkIfIt(m_defualtMenuId);
    }

    void ShowServerList()
    {
        if (serverGrid is null) return;
        // Hidden rows are included so that they can be used again: with 5 rows, 3 servers fill
        // three and hide two, and 8 servers add three new ones.
        var rows = serverGrid.Node.GetAllDown<UIServerListItem>(inactiveToo: true);
        var servers = m_infoProvider?.GetServerList(m_defualtMenuId) ?? [];
        for (var i = 0; i < servers.Count; i++)
        {
            // If no row can be made, this server is left out and the loop goes on.
            if ((rows.ElementAtOrDefault(i) ?? Make<UIServerListItem>(serverPrefabItem, serverGrid)) is not { } row) continue;
            row.Node.Active = true;
            row.SetInfo(servers[i]);
        }
        foreach (var spare in rows.Skip(servers.Count)) spare.Node.Active = false;
        Call(nameof(LayOutServers));
    }

    void LayOutServers()
    {
        // The grid is laid out before the scroll view goes back to its start, so the reset works
        // with the new positions.
        serverGrid?.Reposition();
        serverScrollView?.ResetPosition();
    }

    static T? Make<T>(Template? template, Grid grid) where T : Component
    {
        var made = template?.Make(grid.Node);
        if (made?.Get<T>() is { } item) return item;
        // What was made without a T on it is destroyed, or it would stay in the grid as a useless
        // child.
        Node.Destroy(made);
        return null;
    }
}
