/*
 * Scales a part of a screen between ScaleOutValue and NormalValue by setting the tween's two ends
 * and restarting it.
 */
namespace Quarnel;

public class UIFlyItemScale : UIFlyItemBase
{
    public TweenScale? tweenScale;
    /// <summary>
    /// Both ends start equal, so no change of size shows until one is set.
    /// </summary>
    public Vector3 ScaleOutValue = Vector3.One, NormalValue = Vector3.One;

    public override float TweenTime => tweenScale.OrNone()?.Duration ?? 0;

    public override void PlayFlyIn() => Play(ScaleOutValue, NormalValue);

    public override void PlayToBack() => Play(NormalValue, ScaleOutValue);

    public override void Revert()
    {
        Stop(tweenScale);
        Node.LocalScale = NormalValue;
    }

    void Play(Vector3 from, Vector3 to)
    {
        if (tweenScale == null) return;
        (tweenScale.From, tweenScale.To) = (from, to);
        Restart(tweenScale);
    }
}
