namespace Quarnel;

public static partial class GameUI
{
    public enum MessageType { Normal, Warning, Error, Success }

    /// <summary>A short message that rises over the screen and fades.</summary>
    public static void Message(string msg, MessageType type = MessageType.Normal) => Message(msg, 3, type);

    public static void Message(string msg, float duration, MessageType type) => Message(msg, duration, type switch
    {
        MessageType.Warning => UIUtility.YELLOW,
        MessageType.Error => UIUtility.RED,
        MessageType.Success => UIUtility.GREEN,
        _ => UIUtility.WHITE,
    });

    public static void Message(string msg, float duration, Vector4 color)
    {
        if (Common?.panelMessage.OrNone() is not { } panel) return;
        panel.Node.Active = true;
        panel.Append(msg, duration, color);
    }
}
