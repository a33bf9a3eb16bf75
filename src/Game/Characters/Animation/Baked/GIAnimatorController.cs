/*
 * Gives a baked figure the parameters that an Animator would have: floats by name, flags and
 * triggers as bits. Derived controllers translate names to bit numbers in NameToIndex, and their
 * states decide when to call Play. Initialize ties the controller to the GIAnimationUnified on its
 * node, whose finished clips come back through OnAnimationFinished. Enabling clears all
 * parameters.
 */
namespace Quarnel;

/// <summary>Steers a baked model. Its triggers and flags are the bits of one number; names that it does not know share the first.</summary>
public abstract class GIAnimatorController : FigureController
{
    protected GIAnimationUnified? m_animator;
    readonly Dictionary<string, float> m_parameters = [];
    int m_boolMask;

    public GIAnimationConfig? Config => m_animator.OrNone()?.config;

    public override float speed
    {
        get => m_animator.OrNone()?.Speed ?? 0;
        set => m_animator.OrNone()?.ChangeSpeed(value);
    }

    /// <summary>Only the graphics card knows it.</summary>
    public override float PlayRatio => 0;

    public override void SetBool(string name, bool value) => SetBool(NameToIndex(name), value);

    public override bool GetBool(string name) => GetBool(NameToIndex(name));

    public override void SetFloat(string name, float value) => m_parameters[name] = value;

    public override float GetFloat(string name) => m_parameters.GetValueOrDefault(name);

    /// <summary>
    /// With the mask at 5, setting index 3 adds 8 and gives 13; clearing index 0 then gives 12. An
    /// int has 32 bits and shifts wrap, so an index must lie from 0 to 31.
    /// </summary>
    public void SetBool(int index, bool value) => m_boolMask = value ? m_boolMask | 1 << index : m_boolMask & ~(1 << index);

    public bool GetBool(int index) => (m_boolMask & 1 << index) != 0;

    public void SetTrigger(int index) => SetBool(index, true);

    public void ResetTrigger(int index) => SetBool(index, false);

    /// <summary>
    /// Reading uses the trigger up: a second call answers false until it is set again.
    /// </summary>
    public bool CheckTrigger(int index)
    {
        var isSet = GetBool(index);
        ResetTrigger(index);
        return isSet;
    }

    protected virtual void Initialize(GIAnimationUnified? animator)
    {
        m_animator = animator;
        if (animator is not null) animator.OnAnimationFinished += OnAnimationFinished;
    }

    /// <summary>
    /// Without an override each name lands on bit 0, so setting one sets them all.
    /// </summary>
    protected virtual int NameToIndex(string name) => 0;

    protected bool Play(GIAnimationClip? clip)
    {
        // False tells the caller that the model has no playable clip for this.
        if (clip is not { IsValid: true }) return false;
        m_animator?.Play(clip, 0);
        return true;
    }

    protected override void OnCreated() => Initialize(Node.Get<GIAnimationUnified>());

    protected override void OnEnabled()
    {
        // A model that is used again must not start with the flags and triggers of its last use.
        m_parameters.Clear();
        m_boolMask = 0;
    }
}
