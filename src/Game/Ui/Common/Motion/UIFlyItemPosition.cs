/*
 * Moves a part of a screen between OutsidePos and NormalPos by setting the tween's two ends and
 * restarting it.
 */
namespace Quarnel;

public class UIFlyItemPosition : UIFlyItemBase
{
    public Node? baseRoot;
    public Vector3 OutsidePos, NormalPos;
    public TweenPosition? tweenPosition;

    /// <summary>
    /// Without a tween this is 0, so the part does not lengthen the helper's wait.
    /// </summary>
    public override float TweenTime => tweenPosition.OrNone()?.Duration ?? 0;

    public override void PlayFlyIn() => Play(OutsidePos, NormalPos);

    public override void PlayToBack() => Play(NormalPos, OutsidePos);

    public override void Revert()
    {
        Stop(tweenPosition);
        if (baseRoot != null) baseRoot.LocalPosition = NormalPos;
    }

    protected void Play(Vector3 from, Vector3 to)
    {
        if (tweenPosition == null) return;
        (tweenPosition.From, tweenPosition.To) = (from, to);
        Restart(tweenPosition);
    }
}
