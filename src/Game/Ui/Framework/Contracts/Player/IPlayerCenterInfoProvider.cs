/*
 * Contracts between the player screens and the game: profile and settings, the short player
 * record, opponents to attack and battle replays. Data is read by calls that return records, and
 * the events tell a view when to read again.
 */
namespace Quarnel;

/// <summary>The player's profile, statistics and settings.</summary>
public interface IPlayerCenterInfoProvider
{
    UIPlayerBehaviourInfo GetPlayerBehaviour();
    UIGameSettings GetCurGameSettings();
    List<UITimeZoneIteminfo> GetTimeZoneList();
    Dictionary<string, string> GetLanguageDic();
    bool UpdatePlayerIcon(string newIcon, string newFrameIcon);
    int updateNameCost { get; }
    bool UpdatePlayerName(string newName);
    /// <summary>
    /// Takes the same type that GetCurGameSettings returns, so a view can edit that record and hand
    /// it back.
    /// </summary>
    bool SaveGameSettings(UIGameSettings settings);
    void TurnBack();
    UIPlayerInfo? GetCurPlayer();
    List<string> GetSelectIconList();
    List<string> GetSelectFrameIconList();
    event Action? OnPlayerInfoChanged;
    event Action? OnPlayerBehaviourDataReady;
}

public interface IPlayerInfoProvider
{
    UIPlayerInfo? PlayerInfo { get; }
    event Action? onPlayerInfoChanged;
}

public interface IOpponentInfoProvider
{
    List<UIPlayerInfo> GetOpponentsInfo();
    /// <summary>
    /// The target is named by an index, not by a playerID.
    /// </summary>
    void RequestAttackOpponent(int index);
}

public interface IPowerRankInfoProvider
{
    void ReplayBattle(long battleId, PlayerRankType type);
}
