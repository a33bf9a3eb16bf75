/*
 * Runs the chat options dialog: a menu and three further panels, of which Show leaves one visible.
 * Its static delegates live in World.State and link it to ChatChannel, MgrBlackList and the
 * receivers of server replies. To change channel, OnChannelsClick asks for the player counts,
 * ChatChannel shows them and reports the choice to HandleOnSelectFinish, which sends the request.
 * Only the reply, in OnChannelMessageReceive, changes the channel.
 */
namespace Quarnel;

/// <summary>The chat's own menu: whom the player no longer hears, the tables of the world's talk, and the notices.</summary>
public sealed class GameDialogChatOptions : UIPopBasePanel, IGameDialog
{
    public const string k_dialogName = "ChatOptions";

    const int LOW_MENU = 427;

    sealed class Shared
    {
        public GameDialogChatOptions? myInstance;
        public Action<bool>? OnBlackListOpen, OnWaitUpdateOpen;
        public Action<int>? HandleOnChannelMessageReceive;
        public Action<Dictionary<int, int>>? HandleOnChannelStateReceive;
    }

    static readonly Vector3 remoteUserMenuPosition = new(-295, 230, 0);

    public Node menu = null!;
    public Node? blackList, channelBackground, settingTrans, waitRoot;
    public Button? menuClose, btnBlackList, ChatChannels, chatChannelDisabled, btnSetting;
    public Button? btnBlackListClose, btnChannelClose, btnSettingClose;

    static Shared S => World.State<Shared>();

    public static GameDialogChatOptions? myInstance => S.myInstance.OrNone();

    /// <summary>The list of the players whom one no longer hears appears.</summary>
    public static Action<bool>? OnBlackListOpen { get => S.OnBlackListOpen; set => S.OnBlackListOpen = value; }

    /// <summary>The tables have been asked for, or have come.</summary>
    public static Action<bool>? OnWaitUpdateOpen { get => S.OnWaitUpdateOpen; set => S.OnWaitUpdateOpen = value; }

    /// <summary>The server has given the player a seat at another table.</summary>
    public static Action<int>? HandleOnChannelMessageReceive { get => S.HandleOnChannelMessageReceive; set => S.HandleOnChannelMessageReceive = value; }

    /// <summary>How many players sit at each table.</summary>
    public static Action<Dictionary<int, int>>? HandleOnChannelStateReceive { get => S.HandleOnChannelStateReceive; set => S.HandleOnChannelStateReceive = value; }

    public static void Open()
    {
        // The pattern also fails when there is no instance yet, so the dialog is opened both the
        // first time and after it was hidden.
        if (myInstance is not { Node.Active: true }) GameUI.OpenDialog(k_dialogName);
    }

    public static void Close()
    {
        if (myInstance is { Node.Active: true }) GameUI.CloseDialog(k_dialogName);
    }

    public bool OnOpen(object? passBy)
    {
        SetPopPosition(remoteUserMenuPosition);
        AttachButtons();
        // The menu is chosen before the node becomes active, so a reopened dialog starts there and
        // not at the panel last used.
        Show(menu);
        Node.Active = true;
        return true;
    }

    public bool OnClose()
    {
        Node.Active = false;
        return true;
    }

    public void OnChannelMessageReceive(int channel)
    {
        // A reply naming the channel the player is already in counts as failed, and
        // ChangeWorldChannel is then not called. Without a local player any channel counts as new.
        var isNew = channel != PlayerMgr.GetLocalPlayer()?.worldChannel;
        if (!isNew || !ChatMgr.Instance.ChangeWorldChannel(channel))
        {
            GameUI.Message(UIUtility.GetLocal("CHAT_CHANNEL_SWITCH_SUCCESSL_FAILED"), GameUI.MessageType.Error);
            return;
        }
        // The world window is emptied only after the change has succeeded; a failed one leaves the
        // old talk in place.
        GamePanelChat.Clear(ChatWindowType.World);
        GameUI.Message(UIUtility.Format(UIUtility.GetLocal("CHAT_CHANNEL_SWITCH_SUCCESS"), channel), GameUI.MessageType.Success);
    }

    /// <summary>The player moves when the server has found him a seat.</summary>
    public void HandleOnSelectFinish(int val)
    {
        // No request goes out for the present channel or while the chat is not working, but the
        // panel closes in each case.
        if (val != PlayerMgr.GetLocalPlayer()?.worldChannel && ChatMgr.Instance.IsWorking) SystemMessage.SendChangeWorldChannelReq(val);
        OnChannelCloseClick();
    }

    public void OnWaitUpdate(bool open) => waitRoot.Show(open);

    protected override void OnCreated()
    {
        S.myInstance = this;
        HandleOnChannelMessageReceive += OnChannelMessageReceive;
        ChatChannel.HandleOnChannelSelect += HandleOnSelectFinish;
        OnWaitUpdateOpen += OnWaitUpdate;
    }

    protected override void OnFirstFrame() => AttachButtons();

    protected override void OnDestroyed()
    {
        // The delegates outlive this dialog in World.State, so each handler added in OnCreated has
        // to be taken off here, or it would be called on a destroyed dialog.
        S.myInstance = null;
        HandleOnChannelMessageReceive -= OnChannelMessageReceive;
        ChatChannel.HandleOnChannelSelect -= HandleOnSelectFinish;
        OnWaitUpdateOpen -= OnWaitUpdate;
    }

    void AttachButtons()
    {
        // The buttons for the black list and the settings are wired only if their panels exist,
        // since Show without a panel would leave the player with nothing.
        if (blackList != null) btnBlackList?.OnClick.Add(OnBlackListClick);
        if (settingTrans != null) btnSetting?.OnClick.Add(OnSettingClick);
        btnBlackListClose?.OnClick.Add(ShowMenu);
        btnSettingClose?.OnClick.Add(ShowMenu);
        btnChannelClose?.OnClick.Add(OnChannelCloseClick);
        menuClose?.OnClick.Add(OnMenuCloseClick);
        ShowChannelButton();
    }

    void ShowChannelButton()
    {
        // A ChatChannelMax of 1 means there is nothing to choose: both channel buttons vanish and
        // the menu's background shrinks to LOW_MENU. With any other value just one of the two
        // shows, depending on whether the chat works.
        var hasChannels = GameCore.Configuration.GetInt("ChatChannelMax", 1) != 1;
        var isWorking = ChatMgr.Instance.IsWorking;
        ChatChannels?.Node.Active = hasChannels && isWorking;
        chatChannelDisabled?.Node.Active = hasChannels && !isWorking;
        ChatChannels?.OnClick.Add(OnChannelsClick);
        if (!hasChannels && menu.Get<Sprite>() is { } background) background.Height = LOW_MENU;
    }

    /// <summary>One of the four panels at a time.</summary>
    void Show(Node? panel)
    {
        // A new panel must be added to this list, or it stays visible beside the others. waitRoot
        // is not in it and is switched separately.
        foreach (var other in (Node?[])[menu, blackList, channelBackground, settingTrans]) other.Show(other == panel);
    }

    void ShowMenu() => Show(menu);
    void OnSettingClick() => Show(settingTrans);

    void OnBlackListClick()
    {
        Show(blackList);
        // Tells MgrBlackList to rebuild its rows, after the panel has been made visible.
        OnBlackListOpen?.Invoke(true);
    }

    void OnChannelsClick()
    {
        // Asked again at the click, because the button's state was set when the buttons were
        // attached and the chat may have stopped since.
        if (!ChatMgr.Instance.IsWorking || PlayerMgr.GetLocalPlayer() is not { } player) return;
        Show(channelBackground);
        SystemMessage.SendChanelStatesReq(1, player.worldChannelMax);
        OnWaitUpdateOpen?.Invoke(true);
    }

    void OnChannelCloseClick()
    {
        ShowMenu();
        // Ends the waiting sign even if the counts have not come, as when the player leaves the
        // panel early.
        OnWaitUpdateOpen?.Invoke(false);
    }

    void OnMenuCloseClick()
    {
        // Show does not touch waitRoot, so it is hidden here; otherwise it could still be on when
        // the dialog opens again.
        waitRoot.Show(false);
        Close();
    }
}
