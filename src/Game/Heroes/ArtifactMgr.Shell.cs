/*
 * Answers with nothing: no design, no artifacts, names unchanged, and Init only leaves a note.
 */
namespace Quarnel;

public static partial class ArtifactMgr
{
    public static ArtifactDef? GetArtifactDef(string name) => null;
    public static string GetNameByNameId(string nameId) => nameId;

    public static void Init() => Unbuilt.Note("ArtifactMgr.Init");

    public static List<Artifact> GetAllArtifact() => [];
}
