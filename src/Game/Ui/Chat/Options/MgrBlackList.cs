/*
 * Fills the list of blocked players with rows each time GameDialogChatOptions.OnBlackListOpen
 * reports true. A row that is later unblocked removes itself, so this class only ever builds the
 * list whole.
 */
namespace Quarnel;

/// <summary>The players whom one no longer hears.</summary>
public sealed class MgrBlackList : Component
{
    public Template memberItemPrefab = null!;
    public Grid memberRoot = null!;

    public void HandleOnBlackListOpen(bool open)
    {
        if (!open) return;
        // The children are copied first because destroying them changes the collection being
        // walked. The old rows go at once, before new ones join the same grid.
        foreach (var row in memberRoot.Node.Children.ToArray()) Node.DestroyNow(row);
        // A missing black list is treated as an empty one and leaves no rows.
        foreach (var (_, info) in PlayerMgr.Instance.GetBlackInfo() ?? [])
            memberItemPrefab.Make<UIBlackListItem>(memberRoot.Node).SetContent(new() { userId = info.userId, userName = info.userName, icon = info.portrait, frameIcon = info.portraitFrame });
        memberRoot.Reposition();
    }

    protected override void OnCreated() => GameDialogChatOptions.OnBlackListOpen += HandleOnBlackListOpen;

    protected override void OnDestroyed() => GameDialogChatOptions.OnBlackListOpen -= HandleOnBlackListOpen;
}
