namespace Quarnel;

/// <summary>Plays the tweens of its node whenever it appears. A report that is shown again has them at their end.</summary>
public sealed class ReportAnimator : Component
{
    bool m_animates;

    public static void Set(Node? part, bool animates)
    {
        if (part == null) return;
        var animator = part.GetOrAdd<ReportAnimator>();
        animator.m_animates = animates;
        if (animator.IsLive) animator.Restart();
    }

    protected override void OnEnabled() => Restart();

    void Restart()
    {
        foreach (var tween in Node.GetAll<WidgetTween>())
        {
            // Backwards a tween starts at its end.
            tween.Play(forward: m_animates);
            tween.Reset();
            tween.Enabled = m_animates;
        }
    }
}
