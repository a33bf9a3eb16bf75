/*
 * Tells FXAnimCtrl through Done whether an animated part has finished. Only FXEndEvent sets Done,
 * so until it is called the effect counts as moving; EndAnimator merely fires the trigger.
 */
namespace Quarnel;

/// <summary>An animated part of an effect, whose animation tells when it is over.</summary>
public sealed class FXAnimWatcher : Component
{
    const string kEndTrigger = "End";

    Animator? m_animator;

    public bool Done { get; private set; }

    public void FXEndEvent() => Done = true;

    public void EndAnimator() => m_animator.OrNone()?.SetTrigger(kEndTrigger);

    public void Pause() => SetSpeed(QUtility.ANIMATION_PAUSED_SPEED);

    public void Unpause() => SetSpeed(1);

    public void Restart()
    {
        // Cleared even without a ready animator, so the part counts as moving again.
        Done = false;
        if (m_animator.OrNone() is not { Initialised: true } animator) return;
        animator.Play(animator.State(0).Hash);
        animator.Evaluate(0);
    }

    protected override void OnCreated() => m_animator = Node.Get<Animator>();

    void SetSpeed(float speed)
    {
        if (m_animator.OrNone() is { } animator) animator.Speed = speed;
    }
}
