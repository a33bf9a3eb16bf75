/*
 * Shows one blocked player and lifts the block on a click. SetContent must run first, because the
 * click works with the id it stored. After the click the row destroys itself and has the list
 * above it lay out the rest.
 */
namespace Quarnel;

public sealed class UIBlackUserInfo
{
    public string userId = "", userName = "", icon = "", frameIcon = "";
}

/// <summary>One blocked player, whom a touch lets speak again.</summary>
public sealed class UIBlackListItem : Component
{
    sealed class Shared { public Action<string>? onRemoveClick; }

    public Button? btnRemove;
    public Label? UserName;
    public Picture? playerPortrait, playerFrame;

    string userId = "";

    static Shared S => World.State<Shared>();

    /// <summary>Raised with the id of a player who is blocked no longer.</summary>
    public static event Action<string>? onRemoveClick { add => S.onRemoveClick += value; remove => S.onRemoveClick -= value; }

    /// <summary>
    /// Null leaves the row as it was and returns false.
    /// </summary>
    public bool SetContent(UIBlackUserInfo? itemInfo)
    {
        if (itemInfo is null) return false;
        userId = itemInfo.userId;
        // Three sources in turn: the name cached for the id, the name handed in, then the bare id.
        // A player "1002" with neither name shows as 1002.
        UserName.Write(PlayerMgr.Instance.GetNameById(userId) ?? (itemInfo.userName != "" ? itemInfo.userName : userId));
        UIUtility.SetTexture(playerPortrait, itemInfo.icon, "missing_texture");
        UIUtility.SetTexture(playerFrame, itemInfo.frameIcon, "missing_texture");
        return true;
    }

    public void HandleOnRemoveClick()
    {
        if (PlayerMgr.Instance.RemoveUserFromLoaclBlackList(userId))
        {
            PlayerMessage.RemoveSomeOneFromBlackList(userId);
            S.onRemoveClick?.Invoke(userId);
        }
        // The list is looked up while the node still hangs below it. Destroying at once, before
        // OnRowsChange, keeps the dead row out of the new layout.
        var list = Node.GetUp<MgrBlackList>();
        Node.DestroyNow(Node);
        list.OrNone()?.OnRowsChange();
    }

    protected override void OnCreated() => btnRemove?.OnClick.Add(HandleOnRemoveClick);
}
