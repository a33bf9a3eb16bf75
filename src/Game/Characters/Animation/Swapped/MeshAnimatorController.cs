/*
 * Links a player that swaps meshes to the states of a city or combat model: subclasses choose a
 * movement, and Play passes its name to the player. Initialize has to come first, as it takes over
 * the adapter's player and config and subscribes to the end of movements.
 */
namespace Quarnel;

/// <summary>Steers a model that changes its mesh. A name holds a flag or a number, whichever was written last.</summary>
public abstract class MeshAnimatorController : FigureController
{
    protected MeshAnimator? m_animator;
    protected MeshAnimatorConfig? m_config;
    readonly Dictionary<string, (bool Flag, float Number)> m_parameters = [];

    public override float speed
    {
        get => m_animator.OrNone()?.speed ?? 0;
        set => m_animator.OrNone()?.speed = value;
    }

    public override float PlayRatio => GetPlayRatio(m_animator);

    /// <summary>
    /// Frame 5 of 20 gives 0.25 and the last frame 0.95. A movement that does not loop can rest
    /// beyond its end, so 1 or more is possible, and less than 0 when it runs backwards.
    /// </summary>
    public static float GetPlayRatio(MeshAnimator? animator) =>
        animator.OrNone()?.CurrentAnimation is { } animation ? (float)animator!.CurrentFrame / animation.Frames : 0;

    public virtual void Initialize(MeshAnimatorAdapter adapter)
    {
        (m_animator, m_config) = (adapter.animator.OrNone(), adapter.config);
        if (m_animator is null) return;
        m_animator.Play();
        m_animator.OnAnimationFinished += OnAnimationFinished;
    }

    public override void SetBool(string name, bool value) => m_parameters[name] = (value, 0);

    public override bool GetBool(string name) => m_parameters.GetValueOrDefault(name).Flag;

    public override void SetFloat(string name, float value) => m_parameters[name] = (false, value);

    public override float GetFloat(string name) => m_parameters.GetValueOrDefault(name).Number;

    /// <summary>
    /// True says that there was a movement to ask for; it is true even when there is no player.
    /// </summary>
    protected bool Play(MeshAnimation? animation)
    {
        if (animation == null) return false;
        m_animator.OrNone()?.Play(animation.Name);
        return true;
    }

    protected override void OnEnabled() => m_parameters.Clear();
}
