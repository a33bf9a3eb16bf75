namespace Quarnel.Content;

/// <summary>What a weapon asks of the body: how it is carried, when it lands (seconds), and the keys of its strike.</summary>
public sealed record Arm(string Stance, float Blow, params string[] Strike)
{
    /// <summary>Keys of a special way to stand idle, 2.4 seconds long; most weapons need none.</summary>
    public string[] Idle { get; init; } = [];
}
