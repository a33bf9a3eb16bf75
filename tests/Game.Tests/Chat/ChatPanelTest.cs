namespace Quarnel.Tests;

/// <summary>A player who reads the chat, and others who write there, on the realm's own server.</summary>
public abstract class ChatPanelTest : HouseTest
{
    protected ChatPanelTest()
    {
        GrowUp("anna");
        Home();
        Anna = new(Game);
        Anna.UntilSeated();
        Game.Step(30);
    }

    private protected ChatHearing Anna { get; }

    private protected static GamePanelChat Panel => GameUI.Common!.panelChat!;

    /// <summary>Somebody else in the town, at the same table.</summary>
    private protected ChatHearing Meet(string player)
    {
        GrowUp(player);
        var hearing = new ChatHearing(Game.Meet(player));
        hearing.UntilSeated();
        return hearing;
    }

    private protected static void Open(Game game)
    {
        game.Click("chatToggle");
        game.Step(10);
        Assert.True(GameUI.Common!.ChatPanelActive);
    }

    private protected static List<UIChatMessage> Rows(ChatWindowType window) =>
        [.. Panel.GetWindow(window)!.messageRoot!.Node.Children.Where(static child => child.Active).Select(static child => child.Get<UIChatMessage>()!)];

    private protected static UIChatMessage? Newest(ChatMessageType kind) =>
        Rows(ChatWindowType.World).Where(row => row.MsgType == kind).MaxBy(static row => row.Msg!.time);

    /// <summary>Who speaks with this text, and how he is called there.</summary>
    private protected static UIChatMessage RowSaying(string text, ChatWindowType window = ChatWindowType.World) =>
        Assert.Single(Rows(window), row => row.labelMsg!.Text == text);

    void GrowUp(string player) => Game.Realm.Change(Game.Realm.Admit(player).Account, static turn =>
    {
        turn.Player.AtLevel(LEVEL);
        turn.Player.DropAllNews();
    });
}
