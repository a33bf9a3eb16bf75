namespace Quarnel;

/// <summary>A sprite's pictures from the last to the first.</summary>
public sealed class UISpriteReveseAnimation : SpriteAnimation
{
    public void SetSnap(bool snap) => Snap = snap;

    protected override void FindFrames()
    {
        base.FindFrames();
        Frames.Reverse();
    }
}
