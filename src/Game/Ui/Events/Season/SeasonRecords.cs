namespace Quarnel;

/// <summary>A reward for a total of points.</summary>
public sealed class SeasonClaimInfo
{
    public bool canClaim;
    public string name = "";
    public int needActiveness;
    public string claimIcon = "";
    public bool hasNext, claimed;
    public int rewardCount = 1;
}

/// <summary>A season's mission with its tasks.</summary>
public sealed class SeasonEventItemInfo
{
    public string id = "", conditionLoc = "";
    /// <summary>Points that it has given, and all that it gives.</summary>
    public int count, totalCount;
    public string icon = "";
    public List<SeasonEventMoreInfo> detalis = [];
    public bool showMore;
}

public sealed class SeasonEventMoreInfo
{
    public ResSeasonEventInfo detailInfo = null!;
    public bool canClaim, claimed;
    public int myProgress;
}
