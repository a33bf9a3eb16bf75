namespace Quarnel.Realm;

/// <summary>The realm won't do what a message asks; everybody's things stay as they were before it.</summary>
sealed class Refusal(ErrorCode why) : Exception($"Refused: {why}")
{
    public ErrorCode Why { get; } = why;
}
