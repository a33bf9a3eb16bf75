namespace Quarnel;

/// <summary>A team of the arena.</summary>
public sealed class UIPVPPlayerTeamInfo : UIPVPTeamBaseInfo
{
    public string playerID = "";
    public int fightCost;
    public UIHeroItemDetailInfo? towerInfo;
}
