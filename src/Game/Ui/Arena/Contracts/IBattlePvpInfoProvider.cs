/*
 * Supplies a screen with the player's tickets, prices, own team and possible opponents, and takes
 * the actions chosen there. Fight and SelectOpponent name an opponent by a string key.
 */
namespace Quarnel;

/// <summary>The arena before a fight.</summary>
public interface IBattlePvpInfoProvider
{
    int ticketCost { get; }
    int ticket { get; }
    int maxTicket { get; }
    int gold { get; }
    int refreshCost { get; }
    int refillCost { get; }
    int rating { get; }
    /// <summary>Of the ground, and of the marks that others cost.</summary>
    Element element { get; }
    UIPVPPlayerTeamInfo? GetOwnTeam();
    List<UIPVPPlayerTeamInfo> GetMatchList();
    bool History();
    bool Refill();
    bool Rankings();
    bool Refresh();
    bool Back();
    bool Rule();
    bool EditTeam();
    bool Redeem();
    bool Fight(string key);
    bool SelectOpponent(string key);
    bool EditTower();
    bool towerNotice { get; }
    bool towerLock { get; }
    void OnScreenVisable();
    /// <summary>
    /// These events carry no data, so a handler has to read the lists and values again.
    /// </summary>
    event Action? OnPvpMatchRefresh;
    event Action? OnPvpMatchSelectViewRefresh;
}
