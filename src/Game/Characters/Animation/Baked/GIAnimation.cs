namespace Quarnel;

/// <summary>
/// Plays baked movements. The graphics card moves the corners by the time and four properties, which change only with the clip and
/// the speed; what runs here each frame is one number, for the clip's events and its end.
/// </summary>
public class GIAnimation : Component
{
    /// <summary>
    /// Seconds kept clear of a clip's ends. The graphics card goes round by its own rounding, and a hair beyond either end
    /// it would show a dying man at the other.
    /// </summary>
    const float EDGE = 0.002f;

    /// <summary>The node that hears of the clip's events.</summary>
    public Node? eventReciever;

    readonly PropertyBlock m_block = new();
    Renderer? render;
    ISoldierAnimationEvent? m_SoldierAnimationEvent;
    float m_speed = 1, m_animTime;
    int m_plays;                // whoever hears of an event or the end may start a clip, even the same one
    double m_finishTime;        // 0: the clip comes to no end

    /// <summary>The clip has run through; one that repeats tells it each time.</summary>
    public event Action? OnAnimationFinished;

    public bool isFrezz { get; private set; }
    public float Speed => m_speed;
    public GIAnimationClip? Current { get; private set; }

    static double SinceLevel => World.Current.Time.SinceLevel;
    static double Now => World.Current.Time.Now;
    bool IsRunning => IsRunningAt(m_speed);

    public static float WrapOffset(double offset, float len)
    {
        if (len <= 0) return 0;
        var rest = (float)(offset % len);
        return rest < 0 ? rest + len : rest;
    }

    /// <param name="offset">Seconds into the clip.</param>
    public void Play(GIAnimationClip clip, float offset)
    {
        Write(clip, offset);
        m_finishTime = IsRunning && clip.IsValid ? Now + (clip.length - WrapOffset(offset, clip.length)) / m_speed : 0;
        (Current, m_animTime) = (clip, offset);
        m_plays++;
    }

    public void ChangeSpeed(float s)
    {
        if (s == m_speed) return;
        m_speed = s;
        if (Current is not { } clip) return;
        Write(clip, m_animTime);
        m_finishTime = IsRunning && clip.IsValid ? Now + (clip.length - WrapOffset(m_animTime, clip.length)) / s : 0;
    }

    public void Frezz() => isFrezz = true;

    public void Resume() => isFrezz = false;

    protected override void OnCreated() => render = Node.Get<Renderer>();

    protected override void OnFrame()
    {
        if (Current is not { } clip) return;
        if (isFrezz)
        {
            if (m_finishTime > 0) m_finishTime += Clock.Delta;
            Write(clip, m_animTime);
            return;
        }
        var (from, plays) = (m_animTime, m_plays);
        if (m_finishTime > 0 && m_finishTime <= Now + (IsRunning ? 2 * EDGE / m_speed : 0))
        {
            m_finishTime = IsRunning ? m_finishTime + clip.length / m_speed : 0;
            OnAnimationFinished?.Invoke();
        }
        var advance = IsRunning ? Clock.Delta * m_speed : 0;
        // A clip that has been left only plays out: a second pass would strike a second blow.
        var to = Advance(clip, from, plays == m_plays ? from + advance : clip.length);
        if (plays == m_plays) m_animTime = to;
    }

    static bool IsRunningAt(float speed) => speed > QUtility.ANIMATION_PAUSED_SPEED;

    /// <summary>Has the graphics card stand so far into the clip now.</summary>
    void Write(GIAnimationClip clip, float at)
    {
        if (render.OrNone() is null) return;
        var speed = IsRunning ? m_speed : 0;
        render!.Read(m_block);
        m_block.Set(Property.CLIP_START, clip.begin);
        m_block.Set(Property.CLIP_END, clip.end);
        m_block.Set(Property.CLIP_OFFSET, WrapOffset(at + EDGE - SinceLevel * speed, clip.length));
        m_block.Set(Property.CLIP_SPEED, speed);
        render.Write(m_block);
    }

    /// <summary>Fires the events of every pass that a long frame crosses, and answers where it ends.</summary>
    float Advance(GIAnimationClip clip, float from, float to)
    {
        if (!clip.IsValid) return 0;
        for (; to > clip.length; to -= clip.length, from = 0) TriggerEvents(clip, from, clip.length);
        TriggerEvents(clip, from, to);
        return to;
    }

    void TriggerEvents(GIAnimationClip clip, float from, float to)
    {
        if (from < 0 || from >= to || clip.events.Length == 0 || eventReciever.OrNone() is not { } receiver) return;
        foreach (var e in clip.events)
        {
            if (!(from == 0 && e.time == 0 || from < e.time && e.time <= to)) continue;
            try { e.FireEvent((m_SoldierAnimationEvent = m_SoldierAnimationEvent.OrNone() ?? receiver.Get<ISoldierAnimationEvent>())!); }
            catch (Exception failure) { Log.Warn($"Exception firing GIAnimation event \"{e.name}\": {failure}"); }
        }
    }
}
