namespace Quarnel;

/// <summary>Plays all tweens of its node from their start whenever it appears, also while the game stands still.</summary>
public sealed class UIEntranceTweens : Component
{
    protected override void OnEnabled()
    {
        foreach (var tween in Node.GetAll<WidgetTween>())
        {
            tween.RealTime = true;
            tween.Play();
            tween.Reset();
        }
    }
}
