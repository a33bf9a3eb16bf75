/*
 * Passes the tutorial's requests for masks, texts, arrows, effects and fades on to the tutorial
 * panel in Common. Nearly all go through the Tutorial property, which logs an error when the panel
 * is missing; the call then does nothing and returns null, false or an empty value. No state is
 * kept here, so what is masked or shown is known to the panel alone.
 */
using ArrowType = Quarnel.UITutorialArrow.ArrowType;

namespace Quarnel;

/// <summary>The way of the tutorial's lessons to the panel above every screen.</summary>
public static partial class GameUI
{
    /// <summary>
    /// Looks the panel up at each use, so each call made without one logs its own error.
    /// </summary>
    static GamePanelTutorial? Tutorial
    {
        get
        {
            var panel = Common?.panelTutorial.OrNone();
            if (panel is null) Log.Error("Tutorial panel not set");
            return panel;
        }
    }

    /// <summary>
    /// Goes round the Tutorial property, so that asking without a panel gives false and logs
    /// nothing.
    /// </summary>
    public static bool IsOpMasked => Common?.panelTutorial.OrNone() is { IsOpMasked: true };

    /// <summary>Lets the player tap in one rectangle only.</summary>
    public static void BasicEnableOpMask(Vector3 pos, Vector2 size, ArrowType arrow = ArrowType.Down, bool hideBlackMask = false, Action? maskTapHandler = null) =>
        Tutorial?.EnableOpMask(pos, size, arrow, hideBlackMask, maskTapHandler);

    /// <summary>
    /// Takes the opening from the bounds' centre and their X and Y size; depth is left out, so a
    /// size of (200, 80, 5) gives 200 by 80. Unlike BasicEnableOpMask it also hides the options
    /// first.
    /// </summary>
    public static void EnableOpMask(Bounds bounds, ArrowType arrow = ArrowType.Down, bool hideBlackMask = false, Action? maskTapHandler = null)
    {
        Common?.SetOptionsVisiable(false);
        BasicEnableOpMask(bounds.Centre, new(bounds.Size.X, bounds.Size.Y), arrow, hideBlackMask, maskTapHandler);
    }

    /// <summary>
    /// Passes a rectangle of zero size at the origin and no arrow, so no opening is asked for.
    /// </summary>
    public static void FullScreenOpMask(Action? maskTapHandler) => BasicEnableOpMask(default, default, ArrowType.None, false, maskTapHandler);

    public static void BasicUpdateOpMaskPos(Vector3 pos) => Tutorial?.SetOpMaskPos(pos);
    public static void SetBlackMask(bool value) => Tutorial?.SetBlackMask(value);
    public static void OpMaskFollow3dObject(Node? obj) => Tutorial?.OpMaskFollow(obj);
    /// <summary>
    /// A null target is what ends the following.
    /// </summary>
    public static void OpMaskCancelFollow() => Tutorial?.OpMaskFollow(null);

    /// <summary>The whole screen stays blocked for a moment longer, so that a second tap does no harm.</summary>
    public static void DisableOpMask(bool immediately = false) => Tutorial?.DisableOpMask(false, immediately ? 0.2f : 1);

    public static void SetTextHandler(Action? handler) => Tutorial?.SetTextTapHandler(handler);
    public static void ClearTextHandler() => Tutorial?.SetTextTapHandler(null);
    public static Typewriter? GetCurrentTextTypewriter() => Tutorial?.LastTypewriter;

    public static void ShowText(string content, UITutorialText.Position pos = UITutorialText.Position.Center, UITutorialText.Style style = UITutorialText.Style.Text,
        string? tip = null, string? portrait = null, float rotateAngle = 0, bool showBg = false, bool showBgGrandian = false) =>
        Tutorial?.ShowText(content, pos, style, tip, portrait, rotateAngle, showBg, showBgGrandian);

    public static void HideText() => Tutorial?.HideText();
    /// <summary>
    /// Also true when there is no panel, since no text can be shown then.
    /// </summary>
    public static bool IsTextHidden() => Tutorial is not { IsTextShown: true };

    public static UITutorialArrow? CreateArrow(Vector3 pos, ArrowType type = ArrowType.Down, float offset = 50, bool removePluse = true) =>
        Tutorial?.CreateArrow(pos, type, offset, removePluse);

    /// <summary>
    /// Without a panel this is an empty Bounds of zero size, not null, so a caller cannot see the
    /// failure from the type.
    /// </summary>
    public static Bounds GetFullScreenBounds() => Tutorial?.GetFullScreenBounds() ?? default;
    public static Node? CreateDeployTragetEffect() => Tutorial?.CreateDeployTarget();
    public static Node? CreateRemindFW(Bounds from, Bounds to) => Tutorial?.CreateRemind(from, to);
    public static UITutorialFinger? CreateFinger() => Tutorial?.CreateFinger();
    public static Node? CreateTapEffect() => Tutorial?.CreateTapEffect();

    /// <summary>
    /// False means that nothing was started and finishCallback will not run, so whoever waits for
    /// it must look at the result.
    /// </summary>
    public static bool SlideShow(string slideShowName, float fadeInTime = 1, float fadeInPause = 1, float fadeOutTime = 1, float fadeOutPause = 1, Action? finishCallback = null)
    {
        if (Tutorial?.slideShow.OrNone() is not { } player) return false;
        player.Begin(slideShowName, fadeInTime, fadeInPause, fadeOutTime, fadeOutPause, finishCallback);
        return true;
    }

    /// <summary>
    /// Without a panel this gives false and finishedCallback is not called; the same holds for
    /// ScreenFadeOut.
    /// </summary>
    public static bool ScreenFadeIn(float duration, Vector4 color = default, Action? finishedCallback = null) => Tutorial?.ScreenFadeIn(duration, color, finishedCallback) ?? false;
    public static bool ScreenFadeOut(float duration, Action? finishedCallback = null) => Tutorial?.ScreenFadeOut(duration, finishedCallback) ?? false;
    public static bool StopScreenFade() => Tutorial?.AbortScreenFade() ?? false;
}
