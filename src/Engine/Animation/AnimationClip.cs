namespace Quarnel.Engine;

/// <summary>Something that a clip tells its figure at a moment: a method's name, with or without a text for it.</summary>
public readonly record struct ClipEvent(float Time, string Name, string? Text = null);

/// <summary>A movement: its length, its events, and the bones' poses. Without poses it still keeps time.</summary>
public sealed class AnimationClip(float length, bool loops = false) : Asset
{
    /// <summary>Poses a second that are worth keeping.</summary>
    public const int RATE = 30;

    public float Length { get; } = length;
    public bool Loops { get; } = loops;

    /// <summary>In the order of their times.</summary>
    public ClipEvent[] Events { get; init => field = [.. value.OrderBy(e => e.Time)]; } = [];

    /// <summary>All bones of a moment in the skeleton's order, then all of the next. The moments lie evenly from the clip's start to its end, both included.</summary>
    public BonePose[] Poses { get; init; } = [];

    /// <summary>Answers the pose at a share of the clip, 0 to 1; false when the clip has none for so many bones.</summary>
    public bool Sample(float share, Span<BonePose> into)
    {
        var moments = into.Length > 0 ? Poses.Length / into.Length : 0;
        if (moments == 0 || moments * into.Length != Poses.Length) return false;
        var at = Math.Clamp(share, 0, 1) * (moments - 1);
        var first = Math.Min((int)at, Math.Max(0, moments - 2));
        var from = Poses.AsSpan(first * into.Length, into.Length);
        var to = moments > 1 ? Poses.AsSpan((first + 1) * into.Length, into.Length) : from;
        BonePose.Mix(from, to, at - first, into);
        return true;
    }
}
