namespace Quarnel;

/// <summary>Only waits, for viewers and pictures.</summary>
public sealed class GIAnimatorControllerPreview : GIAnimatorController
{
    protected override void Initialize(GIAnimationUnified? animator)
    {
        base.Initialize(animator);
        Play(Config?.city.idle);
    }
}
