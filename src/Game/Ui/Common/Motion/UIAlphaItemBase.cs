namespace Quarnel;

/// <summary>Something that fades in and out on request, now or later.</summary>
public sealed class UIAlphaItemBase : Component
{
    const float FADE_TIME = 0.5f, FAINT = 0.1f;

    public TweenAlpha? tween;
    public Widget? rect;

    public void OnShow() => Fade(FAINT, 1);

    public void OnHide()
    {
        Fade(1, 0);
        Call(nameof(HideGo), FADE_TIME);
    }

    public void OnDelayShow(float duration) => Call(nameof(OnShow), duration);

    public void OnDelayHide(float duration) => Call(nameof(OnHide), duration);

    /// <summary>Forgets all that was to happen later.</summary>
    public void ResetInvoke() => CancelCalls();

    public void HideGo() => Node.Active = false;

    protected override void OnCreated() => Prepare();

    void Prepare()
    {
        if (tween == null)
        {
            tween = Node.Get<TweenAlpha>();
            if (tween is null)
            {
                tween = Node.Add<TweenAlpha>();
                tween.Enabled = false;
            }
        }
        rect = rect.OrNone() ?? Node.Get<Widget>();
    }

    void Fade(float from, float to)
    {
        Prepare();      // may be called before it was ever shown
        Node.Active = true;
        if (rect != null) rect.Alpha = from;
        TweenAlpha.Begin(Node, FADE_TIME, to);
    }
}
