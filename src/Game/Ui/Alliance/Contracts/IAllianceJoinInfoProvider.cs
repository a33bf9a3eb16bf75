/*
 * Serves the screens for finding, joining and founding an alliance. OnAllianceJoinUpdate carries
 * nothing, so its listeners read GetJoinList again, while OnSearchResult brings the alliances
 * found with it.
 */
namespace Quarnel;

/// <summary>The alliances a player can join, or found.</summary>
public interface IAllianceJoinInfoProvider
{
    bool JoinTurnBack();
    int createCost { get; }
    bool CreateAlliance(UIAllianceItemBaseInfo allianceInfo);
    bool JoinAlliance(string allianceID);
    /// <summary>
    /// Takes the same alliance id as JoinAlliance.
    /// </summary>
    bool WithdrawAlliance(string allianceID);
    UIAllianceJoinInfo? GetAllianceJoinInfo(string allianceID);
    void Search(string searchStr);
    IReadOnlyCollection<int> GetLogoList();
    IReadOnlyCollection<int> GetLogoList(string tag);
    IReadOnlyCollection<UIAllianceItemBaseInfo> GetJoinList();
    event Action? OnAllianceJoinUpdate;
    event Action<IReadOnlyCollection<UIAllianceItemBaseInfo>>? OnSearchResult;
    string InitialSearchWord { get; set; }
    void JoinViewOpened(Action<ErrorCode>? answered = null);
}
