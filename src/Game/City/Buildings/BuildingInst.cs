namespace Quarnel;

/// <summary>A building as the server reports it.</summary>
public sealed class BuildingInst(BuildingInfo info)
{
    public readonly BuildingType type = info.type;
    public readonly int rating = 1;
    public readonly BuildingInfo instInfo = info;
    public bool isLock = info.isLock;

    public ResBuildingInfo? StaticInfo => BuildingBehavior.GetStatic(type, rating);

    /// <summary>Unlocks it if that level and the campaign allow it; answers whether they did.</summary>
    public bool CheckUnLock(int playerLevel)
    {
        if (!isLock || StaticInfo is not { playerLevel: >= 1 } design || playerLevel < design.playerLevel) return false;
        if (design.pveReq != "" && !CampaignMgr.IsCampaignFinished(design.pveReq, false)) return false;
        isLock = false;
        return true;
    }
}
