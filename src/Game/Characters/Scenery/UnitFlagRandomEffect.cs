namespace Quarnel;

/// <summary>Lets a flag change its way of waving every few seconds, each flag to a beat of its own.</summary>
public sealed class UnitFlagRandomEffect : Component
{
    public float randomStepRandomOffset = 0.5f;
    public float randomStep = 3;
    public ClipPlayer? flagAnimation;
    public List<AnimationClip> clips = [];

    protected override void OnFirstFrame()
    {
        if (flagAnimation == null || clips.Count == 0) return;
        flagAnimation.Clips = [.. flagAnimation.Clips.Union(clips)];
        randomStep += Whim.Float(-randomStepRandomOffset, randomStepRandomOffset);
        Call(nameof(RandomFlag), randomStep);
    }

    void RandomFlag()
    {
        flagAnimation.OrNone()?.CrossFade(clips[Whim.Int(0, clips.Count)].Name, Whim.Float(0, randomStep));
        Call(nameof(RandomFlag), randomStep);
    }
}
