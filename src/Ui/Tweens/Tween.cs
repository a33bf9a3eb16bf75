namespace Quarnel.Ui;

public enum TweenStyle : byte { Once, Loop, PingPong }

/// <summary>Changes something between two states. It runs exactly while it is enabled.</summary>
public abstract class Tween : Component
{
    public float Duration { get; set; } = 1;
    public float Delay { get; set; }
    public Curve Curve { get; set; } = Curve.Linear;
    public TweenStyle Style { get; set; }
    public bool RealTime { get; set; }
    public HandlerSet<Action> OnFinished { get; } = new();

    /// <summary>How far it is, from 0 at the start values to 1 at the end values.</summary>
    public float Factor { get; set; }
    public bool IsForward => true;

    public void Play(bool forward = true) { }
    /// <summary>Goes to the start of the present direction.</summary>
    public void Reset() { }
    public void Toggle() { }

    public virtual void SetStartToCurrent() { }
    public virtual void SetEndToCurrent() { }
    protected abstract void OnUpdate(float factor, bool isFinished);
}
