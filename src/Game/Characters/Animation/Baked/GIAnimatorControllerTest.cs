namespace Quarnel;

/// <summary>Walks at another speed every few seconds, for seeing that a change of speed makes no jump.</summary>
public sealed class GIAnimatorControllerTest : GIAnimatorController
{
    const float INTERVAL = 3;

    public void SwitchSpeed()
    {
        Log.Warn("SwitchSpeed");
        speed = Rand.Float(0.25f, 3);
        CancelCalls(nameof(SwitchSpeed));
        Call(nameof(SwitchSpeed), INTERVAL);
    }

    protected override void Initialize(GIAnimationUnified? animator)
    {
        base.Initialize(animator);
        Play(Config?.combat.locomotions.FirstOrDefault());
        SwitchSpeed();
    }
}
