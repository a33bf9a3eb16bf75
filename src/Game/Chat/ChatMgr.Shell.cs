namespace Quarnel;

public sealed partial class ChatMgr
{
    public static ChatMgr Instance => World.State<ChatMgr>();

    public static string ChatServer { set => Settings.Set("ChatServer", value); }

    public void Initialize() => Unbuilt.Note("ChatMgr.Initialize");
}
