namespace Quarnel.Engine;

/// <summary>How a walker wants its paths.</summary>
public sealed class PathOptions : Component
{
    /// <summary>Straight lines from corner to corner instead of a step for each cell.</summary>
    public bool Smooths = true;
}
