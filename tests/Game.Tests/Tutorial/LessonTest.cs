using System.Numerics;

namespace Quarnel.Tests;

/// <summary>A new player who clicks what the lesson lights up, and otherwise only where it says that a click goes on.</summary>
public abstract class LessonTest : GameTest
{
    const int BETWEEN_CLICKS = 12;

    protected override bool IsBeginner => true;

    protected static UIOperationMask Mask => GamePanelTutorial.Ins!.opMask!;

    /// <summary>The middle of what may be clicked, in pixels; null while nothing in particular is lit.</summary>
    protected static Vector2? Light => GameUI.IsOpMasked && Mask.top!.LocalPosition.Y > 0 ? Root.PixelsOf(Mask.root!.Position) : null;

    protected static Vector2 Corner => new(4, Screen.Height / 2f);

    protected static bool Knows(string lesson) => TutorialMgr.Instance.IsLessonCompleted(lesson);

    /// <summary>Does as he is told until it is so.</summary>
    protected void Follow(Func<bool> isSo, int frames = 9000)
    {
        for (var i = 0; i < frames && !isSo(); i += BETWEEN_CLICKS)
        {
            if (Light is { } place) Game.Hand.Click(place);
            else if (GameUI.IsOpMasked && !GameUI.IsTextHidden()) Game.Hand.Click(Corner);
            Game.Step(BETWEEN_CLICKS);
        }
        if (!isSo())
            Assert.Fail($"Not so after {frames} frames: the lesson is {Current}, the screen is {GameUI.CurrentScreen}, the dialog is {GameUI.GetCurDialogName()}, "
                + $"the light is at {Light}, the mask is {GameUI.IsOpMasked}, the text is {GamePanelTutorial.Ins?.text?.lastFrame?.labelContent?.Text}.");
    }

    protected static string Current => TutorialMgr.Instance.CurrentLessonId ?? "none";
}
