/*
 * Restarts up to three tweens at each appearance and reports through tweenFinishCallBackFuc when
 * the one ending last is done.
 */
namespace Quarnel;

/// <summary>Plays a widget's tweens each time it appears, and tells when the longest one is over.</summary>
public sealed class UIAutoPlayTweenHelper : Component
{
    public Widget? targetRect;
    public TweenAlpha? tweenAlpha;
    public TweenScale? tweenScale;
    public TweenPosition? tweenPosition;
    public Action tweenFinishCallBackFuc = static () => { };

    /// <summary>
    /// Reads the field when the tween ends, so the callback may be set after creation.
    /// </summary>
    public void HandleAllTweenFinished() => tweenFinishCallBackFuc();

    protected override void OnCreated()
    {
        // The end is delay plus duration: 0.5 + 0.2 outlasts 0 + 0.6. Looping tweens are passed
        // over, as they do not finish, and on a tie the earlier one in Tweens stays.
        WidgetTween? last = null;
        foreach (var tween in Tweens)
            if (tween != null && tween.Style == TweenStyle.Once && (last is null || End(tween) > End(last))) last = tween;
        last?.OnFinished.Add(HandleAllTweenFinished);
    }

    protected override void OnEnabled()
    {
        if (targetRect == null) return;
        foreach (var tween in Tweens)
        {
            if (tween == null) continue;
            tween.Play();
            tween.Reset();
        }
    }

    WidgetTween?[] Tweens => [tweenAlpha, tweenScale, tweenPosition];

    static float End(WidgetTween tween) => tween.Delay + tween.Duration;
}
