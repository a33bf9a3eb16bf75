/*
 * Hides from its callers which of three components moves a figure. FindAnimator, run by the
 * constructor, keeps the one it finds and clears the other two fields. Each member then asks the
 * baked controller first and the boned Animator second. With neither, setters do nothing and
 * getters answer false or 0, so IsValid is the way to tell a missing figure from an idle one.
 */
namespace Quarnel;

/// <summary>Drives any figure by the same names, whether bones move it, the graphics card, or a mesh for each frame.</summary>
public sealed class AnimatorProxy
{
    Animator? m_animator;
    MeshAnimatorController? m_meshAnimatorController;
    GIAnimatorController? m_giAnimationController;

    public AnimatorProxy(Node model) => FindAnimator(model);

    public bool IsValid => Baked is not null || Boned is not null;

    /// <summary>
    /// Counts the single baked attack state as well as the three numbered ones, on layer 0.
    /// </summary>
    public bool IsInDefaultAttack => IsState(CombatWords.STATE_DEFAULTATTACK, 0) || IsState(CombatWords.STATE_ATTACK_1, 0)
        || IsState(CombatWords.STATE_ATTACK_2, 0) || IsState(CombatWords.STATE_ATTACK_3, 0);

    /// <summary>
    /// The arms run from top to bottom: a baked controller settles it before the Animator is looked
    /// at, and the null arm stands before those that read its properties.
    /// </summary>
    public string DebugAnimatorState => (Baked, Boned) switch
    {
        (GIAnimatorController, _) => "GI Animation Controller - ok",
        (MeshAnimatorController, _) => "Mesh Animator Controller - ok",
        (_, null) => "Animator is null - Error",
        (_, { Node.ActiveInScene: false }) => "Animator is not active - Error",
        (_, { Enabled: false }) => "Animator is not enabled - Error",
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

    FigureController? Baked => (FigureController?)m_giAnimationController.OrNone() ?? m_meshAnimatorController.OrNone();
    Animator? Boned => m_animator.OrNone();

    /// <summary>Looks on the node itself first.</summary>
    public void FindAnimator(Node model)
    {
        // The node's own components win over those below it, even if the one below is of a kind
        // that is asked for earlier. Below finds inactive ones too.
        var found = model.Get<GIAnimatorController>() ?? model.Get<MeshAnimatorController>() ?? model.Get<Animator>() ?? Below(model);
        m_giAnimationController = found as GIAnimatorController;
        // At most one of the three casts succeeds, so a second call leaves nothing behind from the
        // model before.
        m_meshAnimatorController = found as MeshAnimatorController;
        m_animator = found as Animator;

        static Component? Below(Node model) => model.GetDown<GIAnimatorController>(inactiveToo: true)
            ?? model.GetDown<MeshAnimatorController>(inactiveToo: true) ?? (Component?)model.GetDown<Animator>(inactiveToo: true);
    }

    public bool IsState(string? stateName, int layer)
    {
        if (string.IsNullOrEmpty(stateName)) return false;
        // A baked figure has one state at a time, so the layer matters only to the Animator.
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

    /// <summary>
    /// The Animator is asked only if there is no baked controller; a baked false is an answer and
    /// does not fall through.
    /// </summary>
    public bool GetBool(string name) => Baked?.GetBool(name) ?? Boned?.IsSet(name) ?? false;

    public void SetFloat(string name, float value)
    {
        if (Baked is { } baked) baked.SetFloat(name, value);
        else Boned?.Set(name, value);
    }

    public float GetFloat(string name) => Baked?.GetFloat(name) ?? Boned?.Get(name) ?? 0;
}
