namespace Quarnel;

/// <summary>What the screen "CombatReportPvp" shows.</summary>
public interface ICombatReportPVPInfo : ICombatReportInfo
{
    UIPVPReportTeamInfo GetOwner();
    UIPVPReportTeamInfo GetOpponent();

    /// <summary>There is somebody to fight once more.</summary>
    bool ShowRetry();
    int ticket { get; }
    int ticketCost { get; }

    /// <summary>False if there are too few tickets.</summary>
    bool PvpRetry();

    /// <param name="query">Only asks for the price.</param>
    void SendRefillTicket(bool query, Action<ErrorCode>? answered = null);
    UIPVPRefillViewInfo? GetRefillInfo();
}

/// <summary>One side of a battle that has been fought.</summary>
public sealed class UIPVPReportTeamInfo : UIPVPTeamBaseInfo
{
    public int denfensePoint, addDefensePoint, addRating;
    public List<UIGameThingInfo>? rewards;
}
