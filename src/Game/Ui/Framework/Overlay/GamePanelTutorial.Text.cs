/*
 * Shows and hides the tutorial's words and passes taps on them to onTutorialTextTap. Without a
 * text object, showing and hiding do nothing and IsTextShown is false.
 */
namespace Quarnel;

public sealed partial class GamePanelTutorial
{
    public event Action? onTutorialTextTap;

    /// <summary>Types the text that shows now.</summary>
    public Typewriter? LastTypewriter => text.OrNone()?.lastTypewriter;

    public bool IsTextShown => text != null && text.Node.ActiveInScene;

    public void ShowText(string content, UITutorialText.Position pos, UITutorialText.Style style, string? tip, string? portrait, float rotateAngle, bool showBg, bool showBgGrandian)
    {
        if (text == null) return;
        // A hiding begun by HideText may still be running and would otherwise carry on over the
        // new words.
        text.StopTween();
        text.Node.Active = true;
        text.SetInfo(content, pos, style, tip, portrait, rotateAngle, showBg, showBgGrandian);
    }

    public void HideText() => text.OrNone()?.HideByTween();

    /// <summary>Adds a handler; none removes all.</summary>
    public void SetTextTapHandler(Action? handler) => onTutorialTextTap = handler is null ? null : onTutorialTextTap + handler;

    /// <summary>
    /// Without a handler the tap has no effect.
    /// </summary>
    public void HandleTutorialTextTap() => onTutorialTextTap?.Invoke();
}
