namespace Quarnel;

public enum ChatWindowType { World, Sessions, Alliance, Session, TV, None }

public sealed partial class GamePanelChat : Component
{
    public static void Init() => Unbuilt.Note("GamePanelChat.Init");

    public static void Reset() { }

    public static void Clear(ChatWindowType window) { }

    public void AppendToSession(ChatMgr.MsgInfo msg, bool showSessionNotifications) { }

    public void ChatToSomeone(string playerId, string name, int level, string portrait, string portraitFrame) => Unbuilt.Note("GamePanelChat.ChatToSomeone");

    public static void ShareReplay(string userId, long battleId, string battleName) => Unbuilt.Note("GamePanelChat.ShareReplay");

    public void ScheduleRepositionActiveWindow() { }

    public void _ShareInstantReplay(long battleId, BattleMode mode, string? modeKey) => Unbuilt.Note("GamePanelChat._ShareInstantReplay");
}
