namespace Quarnel;

/// <summary>Drives any figure by the same names, whether bones move it or baked movements.</summary>
public sealed class AnimatorProxy
{
    Animator? m_animator;
    GIAnimatorController? m_giAnimationController;

    public AnimatorProxy(Node model) => FindAnimator(model);

    public bool IsValid => Baked is not null || Boned is not null;

    public string DebugAnimatorState => Baked is not null ? "GI Animation Controller - ok" : Boned switch
    {
        null => "Animator is null - Error",
        { Node.ActiveInScene: false } => "Animator is not active - Error",
        { Enabled: false } => "Animator is not enabled - Error",
        _ => "Animator - ok",
    };

    public float speed
    {
        get => Baked?.speed ?? Boned?.Speed ?? 0;
        set
        {
            if (Baked is { } baked) baked.speed = value;
            else if (Boned is { } boned) boned.Speed = value;
        }
    }

    GIAnimatorController? Baked => m_giAnimationController.OrNone();
    Animator? Boned => m_animator.OrNone();

    /// <summary>Looks on the node itself first.</summary>
    public void FindAnimator(Node model)
    {
        (m_animator, m_giAnimationController) = (null, null);
        if ((m_giAnimationController = model.Get<GIAnimatorController>()) is not null) return;
        if ((m_animator = model.Get<Animator>()) is not null) return;
        if ((m_giAnimationController = model.GetDown<GIAnimatorController>(inactiveToo: true)) is not null) return;
        m_animator = model.GetDown<Animator>(inactiveToo: true);
    }

    public bool IsState(string? stateName, int layer)
    {
        if (string.IsNullOrEmpty(stateName)) return false;
        return Baked is { } baked ? baked.State == stateName : Boned?.IsState(stateName, layer) ?? false;
    }

    public void SetTrigger(string name)
    {
        if (Baked is { } baked) baked.SetTrigger(name);
        else Boned?.SetTrigger(name);
    }

    public void ResetTrigger(string name)
    {
        if (Baked is { } baked) baked.ResetTrigger(name);
        else Boned?.ResetTrigger(name);
    }

    public void SetBool(string name, bool value)
    {
        if (Baked is { } baked) baked.SetBool(name, value);
        else Boned?.Set(name, value);
    }

    public bool GetBool(string name) => Baked?.GetBool(name) ?? Boned?.IsSet(name) ?? false;

    public void SetFloat(string name, float value)
    {
        if (Baked is { } baked) baked.SetFloat(name, value);
        else Boned?.Set(name, value);
    }

    public float GetFloat(string name) => Baked?.GetFloat(name) ?? Boned?.Get(name) ?? 0;
}
