namespace Quarnel;

/// <summary>What the screen "RolCityEntrances" shows.</summary>
public interface IRolCityEntrancesInfoProvider
{
    /// <summary>The records have come from the realm.</summary>
    event Action? OnRolDataReady;

    void Play(string rolId);
    void TurnBack();
    List<UIRolListItemInfo> GetRolList();
}
