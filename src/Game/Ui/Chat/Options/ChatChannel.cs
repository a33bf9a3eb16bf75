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
        if (gridRoot == null) return;
        foreach (var item in gridRoot.Node.Children.ToArray()) Node.DestroyNow(item);
        CreatChannelItems(dic);
    }

    public void CreatChannelItems(Dictionary<int, int>? channelList)
    {
        if (channelList is null || channelItems is null || gridRoot == null || PlayerMgr.GetLocalPlayer() is not { } player) return;
        var channels = channelList.Count >= player.worldChannelMax ? channelList.Keys : Enumerable.Range(1, player.worldChannelMax);
        foreach (var channel in channels)
        {
            var item = channelItems.Make<UIChatChannelItem>(gridRoot.Node);
            if (item.SetContent(new() { channel = channel, channelPlayer = channelList.GetValueOrDefault(channel) })) item.Node.Name = $"{channelItems.Name}{channel}";
        }
        foreach (var button in gridRoot.Node.GetAllDown<Button>(inactiveToo: true)) button.OnClick.Add(OnChannelClick);
        var place = player.worldChannel - 1;
        m_currenectSelect = place >= 0 && place < gridRoot.Node.Children.Count ? gridRoot.Node.Children[place].Get<UIChatChannelItem>() : null;
        ScheduleRepositionActiveWindow();
    }

    public void ScheduleRepositionActiveWindow()
    {
        CancelCalls(nameof(RepositionActiveWindow));
        Call(nameof(RepositionActiveWindow));
    }

    public void RepositionActiveWindow() => gridRoot.OrNone()?.Reposition();

    protected override void OnCreated() => GameDialogChatOptions.HandleOnChannelStateReceive += HandleOnChannelDialogOpen;

    protected override void OnDestroyed() => GameDialogChatOptions.HandleOnChannelStateReceive -= HandleOnChannelDialogOpen;

    void OnChannelClick()
    {
        if (UiInput.CurrentButton?.Node.GetUp<UIChatChannelItem>() is not { } item || m_currenectSelect == null || item.ChannelVal == m_currenectSelect.ChannelVal) return;
        m_currenectSelect.Mark(false);
        item.Mark(true);
        m_currenectSelect = item;
        S.HandleOnChannelSelect?.Invoke(item.ChannelVal);
        UIUtility.PlayUIFX("fx_ui_buttonpress01", null, item.Node);
    }
}
