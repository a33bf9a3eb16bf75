namespace Quarnel.Content;

/// <summary>How far a build is; any thread may read it.</summary>
/// <param name="Share">0 to 1, by the assets' costs.</param>
/// <param name="Name">The asset begun last.</param>
public sealed record BuildProgress(float Share, string Name, bool IsPlayable, bool IsDone);
