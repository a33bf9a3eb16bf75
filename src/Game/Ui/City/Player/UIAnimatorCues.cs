namespace Quarnel;

/// <summary>Gives an animation that is made of tweens the three events of a clip, at these seconds after it appears.</summary>
public sealed class UIAnimatorCues : Component
{
    public float first, second, third;

    protected override void OnEnabled() => Run(Cue(Node.GetOrAdd<UIAnimatorEndTrigger>()));

    IEnumerator<Wait> Cue(UIAnimatorEndTrigger trigger)
    {
        yield return Wait.RealSeconds(first);
        trigger.AnimationEndTrigger();
        yield return Wait.RealSeconds(second - first);
        trigger.AnimationEndTrigger2();
        yield return Wait.RealSeconds(third - second);
        trigger.AnimationEndTrigger3();
    }
}
