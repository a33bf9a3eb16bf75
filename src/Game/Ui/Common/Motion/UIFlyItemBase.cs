namespace Quarnel;

/// <summary>A part of a screen that comes in when the screen opens and goes out again before it closes.</summary>
public class UIFlyItemBase : Component
{
    public bool playOnEnable = true;

    /// <summary>Seconds.</summary>
    public virtual float TweenTime => 0;

    /// <summary>To its usual state at once.</summary>
    public virtual void Revert() { }

    public virtual void PlayToBack() { }

    public virtual void PlayFlyIn() { }

    public virtual bool IsWorkable() => IsLive;

    protected override void OnEnabled()
    {
        if (playOnEnable) PlayFlyIn();
    }

    protected override void OnDisabled() => Revert();

    protected static void Restart(WidgetTween tween)
    {
        tween.Play();
        tween.Reset();
    }

    protected static void Stop(WidgetTween? tween)
    {
        if (tween != null) tween.Enabled = false;
    }
}
