/*
 * Shows the sender of one message in two labels and keeps the message, so that Id can tell later
 * whose it is.
 */
namespace Quarnel;

/// <summary>Names who has sent a message.</summary>
public sealed class GamePanelChatMenu : Component
{
    public Label? labelName, labelInfo;

    public ChatMgr.MsgInfo? Msg { get; private set; }
    public string? Id => Msg?.sender;

    public void SetInfo(ChatMgr.MsgInfo msg)
    {
        Msg = msg;
        labelName.Write(UIChatMessage.GetName(msg));
        labelInfo.Write(UIChatMessage.GetInfo(msg, true));
    }
}
