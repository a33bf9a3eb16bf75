/*
 * Turns a list of clips into a one-layer animator controller in which each clip is a state of the
 * same name. OnCreated and the Clips setter both go through Build; playing and asking go on to the
 * animator it gets, and come to nothing while there is none.
 */
namespace Quarnel.Engine;

/// <summary>Plays clips by their names, for props that need no states.</summary>
public sealed class ClipPlayer : Component
{
    [Authored] AnimationClip[] m_clips = [];
    Animator? m_animator;

    /// <summary>
    /// Read only by Build, so it has to be set before Clips.
    /// </summary>
    public Skeleton? Skeleton;

    /// <summary>The first one plays by itself.</summary>
    public AnimationClip[] Clips
    {
        get => m_clips;
        set { m_clips = value; Build(); }
    }

    public IEnumerable<string> Names => m_clips.Select(clip => clip.Name);

    public bool IsPlaying(string clip) => m_animator.OrNone()?.IsState(clip, 0) ?? false;

    public void Play(string clip) => m_animator.OrNone()?.Play(clip, 0, at: 0);

    public void CrossFade(string clip, float seconds = 0.3f) => m_animator.OrNone()?.Play(clip, 0, at: 0, seconds);

    protected internal override void OnCreated() => Build();

    void Build()
    {
        // Without clips or on an inactive node nothing is built, and an animator from an earlier
        // call keeps its controller.
        if (m_clips.Length == 0 || !Node.ActiveInScene) return;
        var states = new AnimatorAsset { Layers = [new([.. m_clips.Select(clip => new AnimatorState(clip.Name, clip.Name))])] };
        foreach (var clip in m_clips) states.Clips[clip.Name] = clip;
        m_animator ??= Node.GetOrAdd<Animator>();
        m_animator.Skeleton = Skeleton;
        m_animator.Controller = states;
    }
}
