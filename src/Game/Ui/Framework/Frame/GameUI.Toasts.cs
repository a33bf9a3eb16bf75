/*
 * Puts short coloured messages on the message panel; the overloads lead to the one that takes a
 * colour, which does the work.
 */
namespace Quarnel;

public static partial class GameUI
{
    public enum MessageType { Normal, Warning, Error, Success }

    static readonly Vector4 WHITE = Colours.Parse("FFF6DE"), YELLOW = Colours.Parse("F7CF5F"), RED = Colours.Parse("FF8A72"), GREEN = Colours.Parse("A8DE80");

    /// <summary>A short message that rises over the screen and fades.</summary>
    public static void Message(string msg, MessageType type = MessageType.Normal) => Message(msg, 3, type);

    /// <summary>Tells why something cannot be done.</summary>
    public static void Warn(string key) => Message(UIUtility.GetLocal(key), MessageType.Warning);

    /// <summary>
    /// Normal, and any value without a case of its own, comes out white.
    /// </summary>
    public static void Message(string msg, float duration, MessageType type) => Message(msg, duration, type switch
    {
        MessageType.Warning => YELLOW,
        MessageType.Error => RED,
        MessageType.Success => GREEN,
        _ => WHITE,
    });

    public static void Message(string msg, float duration, Vector4 color)
    {
        // Without a panel the message is lost, not kept for later.
        if (Common?.panelMessage.OrNone() is not { } panel) return;
        // Switched on before the text is added, whatever state the panel was in.
        panel.Node.Active = true;
        panel.Append(msg, duration, color);
    }
}
