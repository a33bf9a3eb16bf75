/*
 * Sizes a preview stage to its picture and runs the tweens with which a window vanishes. Appear
 * must put them back to their start, since Vanish leaves them at their end.
 */
namespace Quarnel;

/// <summary>What the windows of abilities and of spells have in common.</summary>
static class VanishingWindow
{
    public static void Fit(PreviewStage? stage, Picture? picture)
    {
        if (stage == null || picture == null) return;
        var (width, height) = StagePictures.PixelsOf(picture, GameCore.Configuration.GetFloat("AbilityWindowQualityFactor", 1));
        stage.SetPixelSize(width, height);
    }

    public static void Appear(Node window, WidgetTween[] tweens)
    {
        window.Active = true;
        foreach (var tween in tweens) tween.Reset();
        Rest(tweens);
    }

    public static void Rest(WidgetTween[] tweens)
    {
        foreach (var tween in tweens) tween.Enabled = false;
    }

    public static void Vanish(WidgetTween[] tweens, Action hide)
    {
        // The window hides when the first tween finishes, so that one should be the longest;
        // without tweens it hides at once.
        if (tweens is [var first, ..]) first.OnFinished.Add(hide);
        else hide();
        foreach (var tween in tweens) tween.Play();
    }
}
