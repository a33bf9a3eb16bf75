/*
 * Compares artifacts for sorting, best first. The rules form a chain of like, power, level,
 * rarity, name and id, and starting at any of them runs through the rest. Comparing b with a puts
 * higher values first; only names run upwards.
 */
namespace Quarnel;

/// <summary>The order of lists; each rule leaves ties to the next.</summary>
public static partial class ArtifactMgr
{
    public static int SortByLike(Artifact a, Artifact b)
    {
        var order = b.like.CompareTo(a.like);
        return order != 0 ? order : SortByPower(a, b);
    }

    public static int SortByPower(Artifact a, Artifact b)
    {
        var order = EvaluateArtifactPower(b).CompareTo(EvaluateArtifactPower(a));
        return order != 0 ? order : SortByLevel(a, b);
    }

    public static int SortByLevel(Artifact a, Artifact b)
    {
        var order = b.level.CompareTo(a.level);
        return order != 0 ? order : SortByRarity(a, b);
    }

    public static int SortByRarity(Artifact a, Artifact b)
    {
        var order = RarityOf(b).CompareTo(RarityOf(a));
        return order != 0 ? order : SortByName(a, b);
    }

    /// <summary>
    /// The invariant culture keeps the order the same whatever language the system uses.
    /// </summary>
    public static int SortByName(Artifact a, Artifact b)
    {
        var order = string.Compare(a.name, b.name, StringComparison.InvariantCulture);
        return order != 0 ? order : SortByInstanceId(a, b);
    }

    /// <summary>
    /// Ends the chain, so two artifacts tie only if their ids are equal.
    /// </summary>
    public static int SortByInstanceId(Artifact a, Artifact b) => b.id.CompareTo(a.id);

    static Rarity RarityOf(Artifact artifact) => GetArtifactDef(artifact.name)?.rarity ?? Rarity.N;
}
