/*
 * Shows one group of servers in a row and passes a click, with the group's id, to the
 * GameDialogLoginServerSelect above it. Until SetInfo has run, a click does nothing.
 */
namespace Quarnel;

/// <summary>A group of servers: how full it is, and who the player is there.</summary>
public sealed class UIServerListItem : Component
{
    static readonly Vector4 DOWN = Colours.Parse("8E93A3"), BUSY = Colours.Parse("F0806A"), OPEN = Colours.Parse("9FD07A");

    public Button? btnTarget;
    public Label? serverName, labelNotice, playerName;
    public Widget? BusyIcon;

    /// <summary>Takes the name where the player is nobody yet.</summary>
    public Label? tempServerPos;

    UIServerListItemInfo? m_info;

    public void SetInfo(UIServerListItemInfo info)
    {
        m_info = info;
        // With tempServerPos and an empty player name, the server's name moves there and the two
        // usual labels are hidden. Without that label they stay visible, as the server's name
        // would otherwise show nowhere.
        var isStranger = tempServerPos is not null && info.player == "";
        Fill(serverName, info.server, !isStranger);
        Fill(playerName, info.player, !isStranger);
        Fill(tempServerPos, info.server, isStranger);
        Fill(labelNotice, info.noticeStr, info.isNotice);
        BusyIcon?.Color = info.statusType switch { UIServerStatusType.Down => DOWN, UIServerStatusType.Busy => BUSY, _ => OPEN };
    }

    protected override void OnCreated() => btnTarget?.OnClick.Add(Choose);

    void Choose()
    {
        if (m_info is not null) Node.GetUp<GameDialogLoginServerSelect>()?.ServerItemSelect(m_info.serverId);
    }

    static void Fill(Label? label, string text, bool isShown)
    {
        label.Write(text);
        label.Show(isShown);
    }
}
