namespace Quarnel.Ui;

public enum TweenStyle : byte { Once, Loop, PingPong }

/// <summary>Changes something on its node between two states. It runs exactly while it is enabled: a finished one switches itself off.</summary>
public abstract class WidgetTween : Component
{
    float m_wait;
    bool m_hasBegun;

    public float Duration { get; set; } = 1;
    public float Delay { get; set; }
    public Ease Curve { get; set; }
    public TweenStyle Style { get; set; }

    /// <summary>Goes on while the game's time stands still.</summary>
    public bool RealTime { get; set; }
    public HandlerSet<Action> OnFinished { get; } = new();

    /// <summary>The share of the time that is over, from 0 at the start values to 1 at the end values.</summary>
    public float Factor { get; set { field = Math.Clamp(value, 0, 1); } }
    public bool IsForward { get; private set; } = true;

    /// <summary>Goes on from where it stands.</summary>
    public void Play(bool forward = true)
    {
        IsForward = forward;
        Enabled = true;
    }

    /// <summary>Goes to the start of the present direction, and waits its delay again.</summary>
    public void Reset()
    {
        m_hasBegun = false;
        Factor = IsForward ? 0 : 1;
        Show(isFinished: false);
    }

    /// <summary>Turns round; from the start values it plays forward.</summary>
    public void Toggle() => Play(Factor <= 0 || !IsForward);

    public virtual void SetStartToCurrent() { }
    public virtual void SetEndToCurrent() { }

    /// <summary>Shows the state at a factor to which the curve has been applied.</summary>
    protected abstract void OnUpdate(float factor, bool isFinished);

    protected override void OnDisabled() => m_hasBegun = false;

    protected override void OnFrame()
    {
        var passed = RealTime ? Clock.RealDelta : Clock.Delta;
        if (!m_hasBegun)
        {
            m_hasBegun = true;
            m_wait = Delay;
            passed = 0;
        }
        m_wait -= passed;
        if (m_wait > 0) return;
        passed = Math.Min(passed, -m_wait);
        var at = Factor + (Duration > 0 ? passed / Duration : 1) * (IsForward ? 1 : -1);
        var isThere = IsForward ? at >= 1 : at <= 0;
        if (isThere && Style == TweenStyle.Once) Finish();
        else Go(at);
    }

    /// <summary>The node's tween of that kind, made if there is none, ready to run from the present state.</summary>
    private protected static T Begin<T>(Node node, float seconds) where T : WidgetTween, new()
    {
        var tween = node.GetOrAdd<T>();
        tween.Duration = seconds;
        tween.Delay = 0;
        tween.Style = TweenStyle.Once;
        tween.IsForward = true;
        tween.Factor = 0;
        tween.m_hasBegun = false;
        tween.SetStartToCurrent();
        tween.Enabled = true;
        return tween;
    }

    void Go(float at)
    {
        if (Style == TweenStyle.Loop) at -= MathF.Floor(at);
        else if (Style == TweenStyle.PingPong && at is < 0 or > 1)
        {
            IsForward = !IsForward;
            at = at < 0 ? -at : 2 - at;
        }
        Factor = at;
        Show(isFinished: false);
    }

    void Finish()
    {
        Factor = IsForward ? 1 : 0;
        Show(isFinished: true);
        Enabled = false;
        OnFinished.Raise();
    }

    void Show(bool isFinished) => OnUpdate(Curve.At(Factor), isFinished);
}
