namespace Quarnel.Engine;

public enum TweenRepeat : byte { Once, Again, BackAndForth }

/// <summary>Changes something over time on behalf of a node: it rests while the node is inactive and ends with it.</summary>
public sealed partial class Tween
{
    readonly float m_seconds;
    readonly Action<float> m_step;
    readonly int m_madeIn = Clock.Frame;
    Action? m_begin;
    Action? m_end;
    float m_time;
    float m_delay;
    Ease m_ease = Ease.ExpoOut;
    TweenRepeat m_repeat;
    bool m_isReal;
    bool m_hasBegun;

    Tween(Node on, float seconds, Action<float> step)
    {
        On = on;
        m_seconds = seconds;
        m_step = step;
        World.State<Tweens>().Add(this);
    }

    internal Node On { get; }
    internal string? Name { get; private set; }
    internal bool IsOver { get; private set; }

    public Tween Named(string name) { Name = name; return this; }
    public Tween After(float delay) { m_delay = delay; return this; }
    public Tween Eased(Ease ease) { m_ease = ease; return this; }
    public Tween Repeated(TweenRepeat repeat) { m_repeat = repeat; return this; }
    /// <summary>Goes on at its own pace while the game's time stands still or runs faster.</summary>
    public Tween RealTime() { m_isReal = true; return this; }
    /// <summary>Called when the delay is over, before the first step.</summary>
    public Tween Before(Action begin) { m_begin += begin; return this; }
    /// <summary>Called after the last step, not when the tween is stopped.</summary>
    public Tween Then(Action end) { m_end += end; return this; }

    /// <summary>Ends it where it stands, without its end call.</summary>
    public void Stop() => IsOver = true;

    /// <summary>Stops the tweens of a node, all or those of one name.</summary>
    public static void Stop(Node on, string? name = null) => World.State<Tweens>().Stop(on, name);

    public static bool IsRunning(Node on, string? name = null) => World.State<Tweens>().IsRunning(on, name);

    internal void Run(float delta, float realDelta, int frame)
    {
        if (On.IsGone) IsOver = true;
        if (IsOver || !On.ActiveInScene) return;
        if (frame != m_madeIn) m_time += m_isReal ? realDelta : delta;      // the frame that made it is no time of its own
        if (m_time < m_delay) return;
        Begin();
        var at = m_seconds > 0 ? (m_time - m_delay) / m_seconds : 1;
        if (at >= 1 && m_repeat == TweenRepeat.Once) Finish();
        else if (!IsOver) m_step(m_ease.At(Share(at)));
    }

    void Begin()
    {
        if (m_hasBegun) return;
        m_hasBegun = true;
        m_begin?.Invoke();
    }

    void Finish()
    {
        if (IsOver) return;     // its own beginning has stopped it
        IsOver = true;
        m_step(1);
        m_end?.Invoke();
    }

    float Share(float at)
    {
        if (m_repeat == TweenRepeat.Once) return at;
        var round = MathF.Floor(at);
        at -= round;
        return m_repeat == TweenRepeat.BackAndForth && round % 2 != 0 ? 1 - at : at;
    }
}
