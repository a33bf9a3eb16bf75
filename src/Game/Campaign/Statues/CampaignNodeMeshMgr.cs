namespace Quarnel;

public sealed record MeshFilterInfo(string name, MeshRenderer meshFilter);

/// <summary>Holds the shapes that a stop's base may take, so that they stay loaded with the board.</summary>
public sealed class CampaignNodeMeshMgr : Component
{
    public MeshFilterInfo[] meshInfos = [];
}
