namespace Quarnel;

public static partial class ArtifactMgr
{
    public static ArtifactDef? GetArtifactDef(string name) => null;

    public static string GetNameByNameId(string nameId) => nameId;

    public static void Init() => Unbuilt.Note("ArtifactMgr.Init");

    public static List<Artifact> GetAllArtifact() => [];

    public static Artifact? GetArtifact(int id) => null;

    public static int EvaluateArtifactPower(Artifact artifact) => 0;

    public static string GetArtifactFrameIcon(Rarity rarity) => "";

    public static string GetNameId(Artifact info) => $"{info.name}*{info.id}";

    public static HeroStatsDef? GetArtifactStat(Artifact artifact) => null;
}
