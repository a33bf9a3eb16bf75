/*
 * Supplies the war map with its phase, times and nodes, and takes the player's attacks and
 * deployments. Nodes are addressed by their slot: OnNodeClicked and OnNodeUpdated carry a string,
 * and GetNodeInfo or GetNodeDetail looks a node up by its slot. The second interface compares the
 * two alliances.
 */
namespace Quarnel;

/// <summary>The alliance war and its map.</summary>
public interface IAllianceWarInfoProvider
{
    UIAllianceWarMainInfo? GetWarInfo();
    bool TurnBack();
    bool ShowRule();
    bool HandleTimeOver();
    long prepareTimeLeft { get; }
    int food { get; }
    int warToken { get; }
    long finishTimeLeft { get; }
    long roundFinishTimeLeft { get; }
    long GetRoundLeftTime(AllianceWarPhase phase);
    AllianceWarPhase GetPhase();
    bool Attack(string nodeSlot);
    bool Deploy(string nodeSlot, AllianceWarPhase phase);
    /// <summary>
    /// Null is a possible answer, as it is for GetNodeInfo.
    /// </summary>
    UIAllianceWarNodeDetailInfo? GetNodeDetail(string nodeSlot);
    void RequestWarDetails(Action<ErrorCode>? answered = null);
    event Action? OnWarInfoUpdate;
    event Action<string>? OnNodeClicked;
    event Action<string>? OnNodeUpdated;
    List<UIAllianceWarNodeBaseInfo> GetAllNodeInfo();
    UIAllianceWarNodeBaseInfo? GetNodeInfo(string slot);
}

/// <summary>The nodes of both alliances side by side.</summary>
public interface IAllianceWarNodeOverViewInfo
{
    AllianceWarAlliance? GetOwnAllianceInfo();
    AllianceWarAlliance? GetOppAllianceInfo();
    int GetOwnTotalRealmPoint();
    int GetOppTotalRealmPoint();
    int GetOwnTotalGen();
    int GetOppTotalGen();
    int GetMaxWarPoint();
    /// <summary>
    /// Narrows the nodes by defender and tier.
    /// </summary>
    List<UIAllianceWarNodeOverViewInfo> GetAllianceWarNodeList(long defendId, int tier);
}
