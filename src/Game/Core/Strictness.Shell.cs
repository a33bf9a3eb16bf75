namespace Quarnel;

public static partial class Strictness
{
    /// <summary>What is missing only because its feature is still a shell. Whoever builds the feature takes its lines out.</summary>
    static readonly FrozenSet<string> AWAITED =
    [
    ];
}
