namespace Quarnel.Tests;

/// <summary>A player in the chat, and all that reaches him there.</summary>
sealed class ChatHearing
{
    /// <summary>Frames run much faster than the other program on a busy machine.</summary>
    const int PATIENCE = 10_000;

    public ChatHearing(Game game)
    {
        Game = game;
        game.Do(() => ChatMgr.Instance.onMessageReceived += Heard.Add);
    }

    public Game Game { get; }

    public List<ChatMgr.MsgInfo> Heard { get; } = [];
    public string Id => Game.Read(() => QNetworkClient.Instance!.UserId);

    public void Do(Action what) => Game.Do(what);

    public void Say(string text) => Game.Do(() =>
    {
        Game.Step(70);        // the chat wants people to take their time
        ChatMgr.Instance.SendWorldMsg("<P>" + text);
    });

    public void Write(ChatHearing reader, string text) => Game.Do(() => ChatMgr.Instance.SendMsg(reader.Id, "<P>" + text));

    public int Count(string text) => Heard.Count(message => message.msg == "<P>" + text);

    /// <summary>His message with this text, which has to come once.</summary>
    public ChatMgr.MsgInfo Hear(string text)
    {
        Game.Do(() =>
        {
            Game.Until(() => Count(text) > 0, PATIENCE);
            Game.Step(20);
        });
        return Assert.Single(Heard, message => message.msg == "<P>" + text);
    }

    public void UntilSeated() => Game.Do(() =>
    {
        Game.Until(() => ChatMgr.Instance.IsWorking, PATIENCE);
        Game.Step(40);
    });
}
