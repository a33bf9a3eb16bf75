namespace Quarnel.Engine;

/// <summary>Moves a model by giving its renderer another mesh for each frame. How time turns into frames is up to the class that derives from it.</summary>
public abstract class MeshAnimator : Component
{
    public MeshAnimation? defaultAnimation;
    public MeshAnimation[] animations = [];
    public float speed = 1;
    /// <summary>Frames a second at which its animations were baked.</summary>
    public int FPS = 30;
    public bool updateWhenOffscreen, resetOnEnable = true;
    public Node? eventReciever;
    /// <summary>The one on its own node, unless another is given.</summary>
    public MeshRenderer? meshFilter;

    /// <summary>A pass of the animation is over.</summary>
    public event Action? OnAnimationFinished;
    public event Action? OnFrameUpdated;

    public MeshAnimation? CurrentAnimation => (uint)CurrentIndex < (uint)animations.Length ? animations[CurrentIndex].OrNone() : null;
    public int CurrentFrame { get; protected set; }
    public bool IsPaused { get; private set; }

    protected int CurrentIndex { get; set; } = -1;
    /// <summary>On the way back of a movement that goes to and fro.</summary>
    protected bool PingPong { get; set; }
    protected Queue<string> Queued { get; } = [];
    protected bool IsVisible => meshFilter.OrNone() is { IsSeen: true };

    /// <summary>Goes on after a pause.</summary>
    public virtual void Play() => IsPaused = false;

    public void Play(string? name) => Play(IndexOf(name));

    /// <summary>The animation that plays already goes on undisturbed.</summary>
    public virtual void Play(int index)
    {
        if (index == CurrentIndex || (uint)index >= (uint)animations.Length) return;
        Queued.Clear();
        CurrentIndex = index;
        CurrentFrame = 0;
        PingPong = false;
        IsPaused = false;
    }

    /// <summary>Plays it when the passes of those before it are over.</summary>
    public void PlayQueued(string name) => Queued.Enqueue(name);

    public void Pause() => IsPaused = true;

    protected internal override void OnCreated() => meshFilter = meshFilter.OrNone() ?? Node.Get<MeshRenderer>();

    protected internal override void OnFirstFrame()
    {
        if (CurrentAnimation is null) Play(defaultAnimation.OrNone()?.Name);
    }

    /// <summary>False when nothing waits.</summary>
    protected bool PlayNextQueued()
    {
        if (!Queued.TryDequeue(out var next)) return false;
        var later = Queued.ToArray();
        CurrentIndex = -1;
        Play(next);
        foreach (var name in later) Queued.Enqueue(name);
        return true;
    }

    protected void RaiseFinished() => OnAnimationFinished?.Invoke();

    protected void RaiseFrameUpdated() => OnFrameUpdated?.Invoke();

    int IndexOf(string? name)
    {
        for (var i = 0; i < animations.Length; i++) if (animations[i].Name == name) return i;
        return -1;
    }
}
