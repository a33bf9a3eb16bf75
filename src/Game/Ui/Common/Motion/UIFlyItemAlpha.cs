/*
 * Fades a part of a screen between FadeOutValue and NormalValue by setting the tween's two ends
 * and restarting it.
 */
namespace Quarnel;

public class UIFlyItemAlpha : UIFlyItemBase
{
    public TweenAlpha? tweenAlpha;
    public Widget? rectTarget;
    public float FadeOutValue = 0.1f, NormalValue = 1;

    public override float TweenTime => tweenAlpha.OrNone()?.Duration ?? 0;

    public override void PlayFlyIn() => Play(FadeOutValue, NormalValue);

    public override void PlayToBack() => Play(NormalValue, FadeOutValue);

    public override void Revert()
    {
        // The tween stops first, or its next update could overwrite the alpha set below.
        Stop(tweenAlpha);
        if (rectTarget != null) rectTarget.Alpha = NormalValue;
    }

    void Play(float from, float to)
    {
        if (tweenAlpha == null) return;
        (tweenAlpha.From, tweenAlpha.To) = (from, to);
        Restart(tweenAlpha);
    }
}
