namespace Quarnel;

/// <summary>The order of lists; each rule leaves ties to the next.</summary>
public static partial class ArtifactMgr
{
    public static int SortByLike(Artifact a, Artifact b) => b.like.CompareTo(a.like) is not 0 and var order ? order : SortByPower(a, b);

    public static int SortByPower(Artifact a, Artifact b) =>
        EvaluateArtifactPower(b).CompareTo(EvaluateArtifactPower(a)) is not 0 and var order ? order : SortByLevel(a, b);

    public static int SortByLevel(Artifact a, Artifact b) => b.level.CompareTo(a.level) is not 0 and var order ? order : SortByRarity(a, b);

    public static int SortByRarity(Artifact a, Artifact b) => RarityOf(b).CompareTo(RarityOf(a)) is not 0 and var order ? order : SortByName(a, b);

    public static int SortByName(Artifact a, Artifact b) =>
        string.Compare(a.name, b.name, StringComparison.InvariantCulture) is not 0 and var order ? order : SortByInstanceId(a, b);

    public static int SortByInstanceId(Artifact a, Artifact b) => b.id.CompareTo(a.id);

    static Rarity RarityOf(Artifact artifact) => GetArtifactDef(artifact.name)?.rarity ?? Rarity.N;
}
