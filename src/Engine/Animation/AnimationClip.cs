namespace Quarnel.Engine;

/// <summary>Something that a clip tells its figure at a moment: a method's name, with or without a text for it.</summary>
public readonly record struct ClipEvent(float Time, string Name, string? Text = null);

/// <summary>A movement: its length, its events, and the bones' poses at a fixed rate. Without poses it still keeps time.</summary>
public sealed class AnimationClip(float length, bool loops = false) : Asset
{
    public const int RATE = 30;

    public float Length { get; } = length;
    public bool Loops { get; } = loops;

    /// <summary>In the order of their times.</summary>
    public ClipEvent[] Events { get; init => field = [.. value.OrderBy(e => e.Time)]; } = [];

    /// <summary>Poses a second.</summary>
    public int Rate { get; init; } = RATE;

    /// <summary>All bones of the first moment in the skeleton's order, then all of the next; the last moment is the clip's end.</summary>
    public BonePose[] Poses { get; init; } = [];
}
