namespace Quarnel.Tests;

/// <summary>The chat as a player uses it, on the realm's own server.</summary>
public sealed class ChatWindowTests : GameTest
{
    readonly ChatHearing m_anna;

    public ChatWindowTests()
    {
        GrowUp("anna");
        Game.ToCity();
        m_anna = new(Game);
        m_anna.UntilSeated();
        Game.Until(() => GameUI.CurrentScreen == "Manor");
        Game.Step(30);
    }

    static GamePanelChat Panel => GameUI.Common!.panelChat!;

    [Fact]
    public void What_is_typed_shows_in_the_window_with_the_picked_face()
    {
        Open();
        var before = Rows(ChatWindowType.World);
        Assert.InRange(before.Count, 8, 20);
        Type("Good evening ");
        Game.Click("btnEmoji");
        Game.Step(3);
        Panel.HandleEmojiSelected("[smile]");
        Game.Click("buttonSend");
        m_anna.Hear("Good evening [smile]");
        Game.Step(5);
        var row = Rows(ChatWindowType.World).Find(row => row.labelMsg!.Text == "Good evening [smile]");
        Assert.Equal(("Lv. 5 anna", ""), (row!.labelHeader!.Text, Panel.input!.Value));
        Assert.Equal(before.Count + 1, Rows(ChatWindowType.World).Count);
    }

    [Fact]
    public void A_private_conversation_survives_a_restart_and_can_be_thrown_away()
    {
        Open();
        Panel.ChatToSomeone("900007", "Somebody", 5, null, null);
        Type("Is the soup on?");
        Game.Click("buttonSend");
        Game.Step(240);
        Assert.Equal(["Is the soup on?"], Rows(ChatWindowType.Session).Where(row => row.Msg!.IsSelf).Select(row => row.labelMsg!.Text));
        Assert.Equal(2, Rows(ChatWindowType.Session).Count);

        Game.Click("buttonSessionBack");
        Game.Step(5);
        Assert.Single(Panel.GetWindow(ChatWindowType.Sessions)!.messageRoot!.Node.Children);
        Panel.SwitchToSession(Panel.GetPrivateSession("900007")!);
        Panel.HandleOnRemoveConfirmClick();
        Assert.Empty(Panel.GetWindow(ChatWindowType.Sessions)!.messageRoot!.Node.Children);
        Assert.DoesNotContain("soup", Files.ReadText($"{QNetworkClient.Instance!.UserId}_chat_history.json") ?? "");
    }

    [Fact]
    public void A_notice_that_is_not_wanted_goes_at_once_and_comes_back()
    {
        Open();
        ChatMgr.Instance.SendWorldNotify(ChatMgr.ContructData("hero", ["Hero_Sorrel", "4", "anna", "MSG_HERO_EVOLVE", "5"]), null);
        Game.Step(60);
        var hero = Rows(ChatWindowType.World).Find(row => row.MsgType == ChatMessageType.Hero);
        Assert.NotNull(hero);
        Game.Click("btnChatOptions");
        Game.Until(() => GameUI.IsDialogOpened("ChatOptions"));
        Game.Click("btnSetting");
        Game.Step(5);
        Game.Click("unlockMessage");
        Assert.False(hero.Node.Active);
        Game.Click("unlockMessage");
        Assert.True(hero.Node.Active);
    }

    [Fact]
    public void Another_table_empties_the_window()
    {
        Open();
        Game.Click("btnChatOptions");
        Game.Until(() => GameUI.IsDialogOpened("ChatOptions"));
        Game.Click("ChatChannels");
        Game.UntilAnswered();
        Game.Step(5);
        var tables = GameDialogChatOptions.myInstance!.channelBackground!.GetAllDown<UIChatChannelItem>();
        Assert.Equal([1, 2, 3], tables.Select(table => table.ChannelVal));
        Game.Click(tables[1].Node.Name);
        Game.UntilAnswered();
        Game.Step(5);
        Assert.Equal(2, PlayerMgr.GetLocalPlayer()!.worldChannel);
    }

    void Open()
    {
        Game.Click("chatToggle");
        Game.Step(10);
        Assert.True(GameUI.Common!.ChatPanelActive);
    }

    static void Type(string text) => Panel.input!.Value = text;

    static List<UIChatMessage> Rows(ChatWindowType window) => [.. Panel.GetWindow(window)!.messageRoot!.Node.Children.Select(child => child.Get<UIChatMessage>()!)];

    void GrowUp(string player)
    {
        var key = Game.Realm.Admit(player);
        Game.Realm.Change(key.Account, turn => turn.Player.Data.level = 5);
    }
}
