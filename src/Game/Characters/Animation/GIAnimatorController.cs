/*
 * Holds what a baked model's states ask for: numbers by name, and flags and triggers as bits of
 * one mask. OnCreated hands the node's animation component to Initialize, which subclasses extend
 * to start their clips or states. They also map names to bits through NameToIndex and hear the end
 * of a clip through OnAnimationFinished. OnEnabled empties the parameters, so a subclass must set
 * or enter what it needs after calling the base.
 */
namespace Quarnel;

/// <summary>Chooses a baked model's clips by parameters. A trigger waits until a state uses it up.</summary>
public abstract class GIAnimatorController : Component
{
    protected GIAnimationUnified? m_animator;
    readonly Dictionary<string, float> m_parameters = [];
    int m_boolMask;

    public GIAnimationConfig? Config => m_animator.OrNone()?.config;
    public virtual string? State => null;

    public float speed
    {
        get => m_animator.OrNone()?.Speed ?? 0;
        set => m_animator.OrNone()?.ChangeSpeed(value);
    }

    public void SetTrigger(string name) => SetBool(name, true);

    public void ResetTrigger(string name) => SetBool(name, false);

    public void SetBool(string name, bool value)
    {
        // Index 2 sets the bit of value 4. An int has 32 bits and the shift wraps, so indices must
        // stay from 0 to 31.
        if (value) m_boolMask |= 1 << NameToIndex(name);
        else m_boolMask &= ~(1 << NameToIndex(name));
    }

    public bool GetBool(string name) => GetBool(NameToIndex(name));

    public void SetFloat(string name, float value) => m_parameters[name] = value;

    public float GetFloat(string name) => m_parameters.GetValueOrDefault(name);

    protected virtual void Initialize(GIAnimationUnified? animator)
    {
        m_animator = animator;
        if (animator is not null) animator.OnAnimationFinished += OnAnimationFinished;
    }

    /// <summary>
    /// Names that map to the same number share one flag; here they all share bit 0 until a subclass
    /// tells them apart.
    /// </summary>
    protected virtual int NameToIndex(string name) => 0;

    protected virtual void OnAnimationFinished() { }

    protected bool GetBool(int index) => (m_boolMask & 1 << index) != 0;

    /// <summary>Uses a waiting trigger up.</summary>
    protected bool CheckTrigger(int index)
    {
        var isSet = GetBool(index);
        m_boolMask &= ~(1 << index);
        return isSet;
    }

    protected void Play(GIAnimationClip? clip)
    {
        // Without a clip the one before goes on.
        if (clip is not null) m_animator?.Play(clip, 0);
    }

    protected override void OnCreated() => Initialize(Node.Get<GIAnimationUnified>());

    protected override void OnEnabled()
    {
        m_parameters.Clear();
        m_boolMask = 0;
    }
}

/// <summary>Only waits, for viewers and pictures.</summary>
public sealed class GIAnimatorControllerPreview : GIAnimatorController
{
    protected override void Initialize(GIAnimationUnified? animator)
    {
        base.Initialize(animator);
        Play(Config?.city.idle);
    }
}
