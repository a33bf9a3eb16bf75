/*
 * Shows one blocked player and lifts the block when its button is pressed. MgrBlackList makes the
 * row and calls SetContent, which stores the id that the button later uses. Listeners to
 * onRemoveClick are kept in World.State, so they are shared by all rows and outlast them.
 */
namespace Quarnel;

public sealed class UIBlackUserInfo
{
    public string userId = "", userName = "", icon = "", frameIcon = "";
}

/// <summary>A player whom one no longer hears, and the way back.</summary>
public sealed class UIBlackListItem : Component
{
    sealed class Shared { public Action<string>? onRemoveClick; }

    public Button btnRemove = null!;
    public Label? UserName;
    public Picture? playerPortrait, playerFrame;

    string userId = "";

    /// <summary>The player can be heard again.</summary>
    public static event Action<string>? onRemoveClick
    {
        add => World.State<Shared>().onRemoveClick += value;
        remove => World.State<Shared>().onRemoveClick -= value;
    }

    /// <summary>
    /// Drops all listeners at once, for every row.
    /// </summary>
    public static void Reset() => World.State<Shared>().onRemoveClick = null;

    public bool SetContent(UIBlackUserInfo? itemInfo)
    {
        if (itemInfo is null) return false;
        userId = itemInfo.userId;
        // The second text is the name stored with the entry, or the id if that is empty: id "42"
        // without a name gives "42".
        UserName.Write(PlayerMgr.Instance.GetNameById(userId), itemInfo.userName == "" ? userId : itemInfo.userName);
        UIUtility.SetTexture(playerPortrait, itemInfo.icon, UIUtility.ICON_UNKNOWN);
        UIUtility.SetTexture(playerFrame, itemInfo.frameIcon, UIUtility.ICON_UNKNOWN);
        return true;
    }

    protected override void OnCreated() => btnRemove.OnClick.Add(HandleOnRemoveClick);

    void HandleOnRemoveClick()
    {
        // The local list decides: if it removes nothing, the server is not told, no listener is
        // called and the row stays.
        if (!PlayerMgr.Instance.RemoveUserFromLoaclBlackList(userId)) return;
        PlayerMessage.RemoveSomeOneFromBlackList(userId);
        World.State<Shared>().onRemoveClick?.Invoke(userId);
        // The grid is looked up while the row still hangs below it, then laid out again once the
        // row is switched off and destroyed, to close the gap.
        var grid = Node.GetUp<Grid>();
        Node.Active = false;
        Node.Destroy(Node);
        grid?.Reposition();
    }
}
