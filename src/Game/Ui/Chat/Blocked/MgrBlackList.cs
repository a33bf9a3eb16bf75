/*
 * Keeps a grid of blocked players in step with PlayerMgr. Rows are made anew when the options
 * dialog opens the list and when player data changes; a row that removes itself calls
 * OnRowsChange, which spares the refill.
 */
namespace Quarnel;

/// <summary>The players whom one no longer hears, in the chat's own menu.</summary>
public sealed class MgrBlackList : Component
{
    public Template? memberItemPrefab;
    public Grid? memberRoot;
    public Label? nobody;

    public void HandleOnBlackListOpen(bool open)
    {
        if (open) Fill();
    }

    void Fill()
    {
        RowList.Fill(memberRoot, memberItemPrefab, PlayerMgr.Instance.GetBlackInfo()?.Values, static (UIBlackListItem row, BlackMemberInfo player) =>
        {
            // The id is appended to the node's name, which tells rows of one template apart.
            row.Node.Name += player.userId;
            row.SetContent(new() { userId = player.userId, userName = player.userName ?? "", icon = player.portrait ?? "", frameIcon = player.portraitFrame ?? "" });
        });
        OnRowsChange();
    }

    public void OnRowsChange()
    {
        memberRoot?.Reposition();
        nobody.Show(PlayerMgr.Instance.GetBlackInfo() is null);
    }

    protected override void OnEnabled() => PlayerMessage.PlayerDataChanged += HandleReloaded;

    protected override void OnDisabled() => PlayerMessage.PlayerDataChanged -= HandleReloaded;

    void HandleReloaded(Player player) => Fill();

    /// <summary>
    /// Listens from creation to destruction, unlike the data event, so that the call to open is
    /// heard even while this component is disabled.
    /// </summary>
    protected override void OnCreated() => GameDialogChatOptions.OnBlackListOpen += HandleOnBlackListOpen;

    protected override void OnDestroyed() => GameDialogChatOptions.OnBlackListOpen -= HandleOnBlackListOpen;
}
