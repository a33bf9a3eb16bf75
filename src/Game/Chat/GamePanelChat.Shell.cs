/*
 * Answers chat panel calls without showing anything: some pass their name to Unbuilt.Note, while
 * Reset, Clear, AppendToSession and ScheduleRepositionActiveWindow have empty bodies.
 */
namespace Quarnel;

public sealed partial class GamePanelChat : Component
{
    /// <summary>
    /// This is always null, so callers must check it before they use an instance method; a call
    /// through ?. is skipped.
    /// </summary>
    public static GamePanelChat? Instance => null;

    public void AppendAndSavePrivateMsg(string text, ChatWindowType activeWindowType, string userId) => Unbuilt.Note("GamePanelChat.AppendAndSavePrivateMsg");

    public static void Init() => Unbuilt.Note("GamePanelChat.Init");

    public static void Reset() { }

    public void ChatToSomeone(string playerId, string name, int level, string? portrait, string? portraitFrame) => Unbuilt.Note("GamePanelChat.ChatToSomeone");

    public static void Clear(ChatWindowType window) { }

    public void AppendToSession(ChatMgr.MsgInfo msg, bool showSessionNotifications) { }

    public static void ShareReplay(string userId, long battleId, string battleName) => Unbuilt.Note("GamePanelChat.ShareReplay");

    public void ScheduleRepositionActiveWindow() { }

    public void _ShareInstantReplay(long battleId, BattleMode mode, string? modeKey) => Unbuilt.Note("GamePanelChat._ShareInstantReplay");
}

public enum ChatWindowType { World, Sessions, Alliance, Session, TV, None }
