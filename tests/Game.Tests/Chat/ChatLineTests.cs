using Quarnel.Realm;

namespace Quarnel.Tests;

/// <summary>What two players hear of each other.</summary>
public sealed class ChatLineTests : GameTest
{
    readonly List<ChatMgr.MsgInfo> m_heard = [];

    public ChatLineTests()
    {
        Game.Given(player => player.Data.level = 5);
        Game.ToCity();
        ChatMgr.Instance.onMessageReceived += m_heard.Add;
        Game.Until(() => ChatMgr.Instance.IsWorking);
        Game.Step(60);
    }

    [Fact]
    public void At_the_table_the_townsfolk_have_been_talking()
    {
        Assert.NotEmpty(ChatMgr.Instance.GetMessageLog(0)!);
        foreach (var m in ChatMgr.Instance.GetMessageLog(0)!) Console.WriteLine($"{m} {m.senderName} {m.senderLevel} {m.special} {m.time} {m.msg}");
    }
}
