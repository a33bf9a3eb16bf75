/*
 * Gives tutorial steps a text component to call. HideByTween switches the node off at once,
 * without any movement, while SetInfo and StopTween change nothing.
 */
namespace Quarnel;

public sealed partial class UITutorialText : Component
{
    public enum Position { Top, Center, Bottom, Left, Right, BottomLeft }

    public enum Style { Text, TextWithPortrait }

    public Typewriter? lastTypewriter;

    public void SetInfo(string content, Position pos, Style style, string? tip, string? portrait, float rotateAngle, bool showBg, bool showBgGrandian) { }
    public void HideByTween() => Node.Active = false;
    public void StopTween() { }
}
