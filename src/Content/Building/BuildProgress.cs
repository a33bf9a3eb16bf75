namespace Quarnel.Content;

/// <summary>How far a build is; any thread may read it.</summary>
/// <param name="Share">0 to 1, by the assets' costs.</param>
/// <param name="Name">The asset begun last.</param>
public sealed record BuildProgress(float Share, string Name, bool IsPlayable, bool IsDone)
{
    /// <summary>0 to 1, of what the game needs to begin.</summary>
    public float ShareToPlay { get; init; }

    /// <summary>The bundle of the asset begun last.</summary>
    public string Bundle { get; init; } = "";
}
