namespace Quarnel;

/// <summary>Plays the tweens of its node whenever it appears. A report that is shown again has them at their end.</summary>
public sealed class ReportAnimator : Component
{
    public bool Animates
    {
        get;
        set
        {
            field = value;
            if (IsLive) Restart();
        }
    }

    protected override void OnEnabled() => Restart();

    void Restart()
    {
        foreach (var tween in Node.GetAll<WidgetTween>())
        {
            // Backwards a tween starts at its end.
            tween.Play(forward: Animates);
            tween.Reset();
            tween.Enabled = Animates;
        }
    }
}
