/*
 * Passes chat requests to Unbuilt.Note by name and drops their arguments; setting ChatServer
 * stores the value and saves the settings at once.
 */
namespace Quarnel;

public sealed partial class ChatMgr
{
    public static ChatMgr Instance => World.State<ChatMgr>();

    public static string ChatServer
    {
        set
        {
            Settings.Set("ChatServer", value);
            Settings.Save();
        }
    }

    public void Initialize() => Unbuilt.Note("ChatMgr.Initialize");

    public void EnterAllianceRoom() => Unbuilt.Note("ChatMgr.EnterAllianceRoom");

    public void ExitAllianceRoom(bool locally) => Unbuilt.Note("ChatMgr.ExitAllianceRoom");

    public void ClearMessagesBySource(MessageSource source) => Unbuilt.Note("ChatMgr.ClearMessagesBySource");

    public void Connect(string domain) => Unbuilt.Note("ChatMgr.Connect");

    /// <summary>
    /// ChatLink.ParseMsgParameters reads this back, so no value may hold ':' or '&gt;'. Kind hero
    /// with a and b gives &lt;hero:a:b&gt;, and no values at all give &lt;hero:&gt;.
    /// </summary>
    public static string ContructData(string typeName, string[] parameters) => $"<{typeName}:{string.Join(':', parameters)}>";

    public void SendWorldNotify(string text, string? sender) => Unbuilt.Note("ChatMgr.SendWorldNotify");

    public void SendMsg(string userId, string text) => Unbuilt.Note("ChatMgr.SendMsg");
}
