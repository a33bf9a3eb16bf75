/*
 * Shows the world channels as rows and lets the player pick another one. The list is rebuilt
 * whenever GameDialogChatOptions.HandleOnChannelStateReceive brings the player counts. A click
 * moves the mark at once and passes the number to HandleOnChannelSelect, where
 * GameDialogChatOptions asks the server for the move. m_currenectSelect is the marked row of the
 * present list.
 */
namespace Quarnel;

/// <summary>The tables of the world's talk, of which the player can choose one.</summary>
public sealed class ChatChannel : Component
{
    sealed class Shared { public Action<int>? HandleOnChannelSelect; }

    public Template? channelItems;
    public Grid? gridRoot;

    UIChatChannelItem? m_currenectSelect;

    static Shared S => World.State<Shared>();

    public static Action<int>? HandleOnChannelSelect { get => S.HandleOnChannelSelect; set => S.HandleOnChannelSelect = value; }

    public void HandleOnChannelDialogOpen(Dictionary<int, int> dic)
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player) return;
        // A reply with fewer entries than channels is filled up: with a maximum of 5 and counts
        // for 1 and 3 only, rows 1 to 5 appear and 2, 4 and 5 show no players.
        var channels = dic.Count >= player.worldChannelMax ? dic.Keys : Enumerable.Range(1, player.worldChannelMax);
        // The old selection belongs to the rows being replaced. It is set again below, after
        // SetContent, because InChannel compares the number stored there.
        m_currenectSelect = null;
        RowList.Fill(gridRoot, channelItems, channels, (UIChatChannelItem item, int channel) =>
        {
            item.Node.Name += channel;
            item.SetContent(new() { channel = channel, channelPlayer = dic.GetValueOrDefault(channel) });
            foreach (var button in item.Node.GetAllDown<Button>(inactiveToo: true)) button.OnClick.Add(OnChannelClick);
            if (item.InChannel) m_currenectSelect = item;
        });
    }

    protected override void OnCreated() => GameDialogChatOptions.HandleOnChannelStateReceive += HandleOnChannelDialogOpen;

    protected override void OnDestroyed() => GameDialogChatOptions.HandleOnChannelStateReceive -= HandleOnChannelDialogOpen;

    void OnChannelClick()
    {
        // The click brings no argument, so the row is found upwards from the current button.
        // Without a marked row, or on the marked row itself, nothing happens.
        if (UiInput.CurrentButton?.Node.GetUp<UIChatChannelItem>() is not { } item || m_currenectSelect == null || item.ChannelVal == m_currenectSelect.ChannelVal) return;
        m_currenectSelect.Mark(false);
        item.Mark(true);
        m_currenectSelect = item;
        S.HandleOnChannelSelect?.Invoke(item.ChannelVal);
        UIUtility.PlayUIFX("fx_ui_buttonpress01", null, item.Node);
    }
}
