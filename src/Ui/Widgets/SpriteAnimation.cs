namespace Quarnel.Ui;

/// <summary>Shows, one after the other, the pictures of its sprite's atlas whose names start with the prefix.</summary>
public class SpriteAnimation : Component
{
    float m_time;
    int m_at;

    public string Prefix { get; set { if (field != value) { field = value; FindFrames(); } } } = "";
    public int FramesPerSecond { get; set; } = 30;
    public bool Loop { get; set; } = true;

    /// <summary>Each picture gives the widget its own size.</summary>
    public bool Snap { get; set; }
    public bool IsPlaying { get; private set; } = true;
    public HandlerSet<Action> OnFinished { get; } = new();

    protected Sprite? Sprite { get; private set; }
    protected List<string> Frames { get; } = [];

    public void Play() => IsPlaying = true;
    public void Pause() => IsPlaying = false;

    /// <summary>Starts again from the first picture.</summary>
    public void Reset()
    {
        IsPlaying = true;
        m_time = 0;
        Show(0);
    }

    protected override void OnFirstFrame()
    {
        FindFrames();
        Show(0);
        m_time = -Clock.Delta * FramesPerSecond;    // this frame belongs to the first picture
    }

    protected override void OnFrame()
    {
        if (!IsPlaying || Frames.Count < 2 || FramesPerSecond <= 0) return;
        m_time += Clock.Delta * FramesPerSecond;
        var steps = (int)m_time;
        if (steps == 0) return;
        m_time -= steps;
        var next = m_at + steps;
        if (next >= Frames.Count && !Loop)
        {
            Show(Frames.Count - 1);
            IsPlaying = false;
            OnFinished.Raise();
        }
        else Show(next % Frames.Count);
    }

    /// <summary>Collects the names of its pictures in their order.</summary>
    protected virtual void FindFrames()
    {
        Sprite = Sprite.OrNone() ?? Node?.Get<Sprite>();
        Frames.Clear();
        foreach (var sprite in Sprite?.Atlas.OrNone()?.Sprites ?? [])
            if (sprite.Name.StartsWith(Prefix, StringComparison.Ordinal)) Frames.Add(sprite.Name);
        Frames.Sort(StringComparer.Ordinal);
    }

    void Show(int frame)
    {
        m_at = frame;
        if (Sprite.OrNone() is not { } sprite || frame >= Frames.Count) return;
        sprite.SpriteName = Frames[frame];
        if (Snap) sprite.MakePixelPerfect();
    }
}
