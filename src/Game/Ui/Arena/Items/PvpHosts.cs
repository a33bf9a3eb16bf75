namespace Quarnel;

/// <summary>Shows a board whose players can be challenged.</summary>
public interface IPvpRankHost
{
    void HandlePvpRankChallenge(string playerId);
}

/// <summary>Offers more tickets for the ring.</summary>
public interface IPvpRefillHost
{
    void OnRefillConfirmClick();
}
