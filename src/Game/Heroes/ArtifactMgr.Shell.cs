namespace Quarnel;

public static partial class ArtifactMgr
{
    public static void Init() => Unbuilt.Note("ArtifactMgr.Init");
}
