/*
 * Gives the screens of the player's own alliance their data and commands, from members and
 * applications to rankings and war. Events without an argument only signal a change, and the
 * listener then calls the matching getter; the war events at the end carry their data themselves.
 * Guardians, raids and blessings have providers of their own, reached from here.
 */
namespace Quarnel;

/// <summary>The player's own alliance.</summary>
public interface IAllianceMemberInfoProvider
{
    bool TurnBack();
    bool Leave();
    bool AllianceWar();
    bool WarEnable { get; }
    int WarLeftTime { get; }
    void NotifyAllianceWarTimeUp();
    event Action? OnAllianceWarUpdate;
    IReadOnlyCollection<string> GetCountryList();
    IReadOnlyCollection<int> GetLogoList();
    IReadOnlyCollection<int> GetLogoList(string tag);
    /// <summary>
    /// May be null, like the raid and blessing providers, so callers must check before use.
    /// </summary>
    IAllianceGuardInfoProvider? guardInfoProvider { get; }
    UIAllianceItemBaseInfo? GetOwnAllianceInfo();
    UIAllianceOwnManageMenuInfo? GetOwnManageMenuInfo();
    List<UIAllianceMemberItemInfo> GetAllMembers();
    event Action? OnAllianceUpdate;
    void ReqAllianceData(Action<ErrorCode>? answered = null);
    void RecruitAllies();
    void OpenAllianceTransactionRecordView();
    IAllianceRaidInfoProvider? allianceRaidInfoProvider { get; }
    event Action? TurnToRaidView;
    IReadOnlyCollection<UIAllianceMemberBaseInfo> GetApplicationList();
    void ApplicationOn(string playerId, Action<ErrorCode>? answered = null);
    void ApplicationOff(string playerId, Action<ErrorCode>? answered = null);
    void ReqApplicationData(Action<ErrorCode>? answered = null);
    event Action? OnApplicationDataReady;
    /// <summary>
    /// The bool returned here is separate from the one that OnSettingRsp brings later. A null
    /// allianceNotice in the argument leaves the notice unchanged.
    /// </summary>
    bool ModifySettingReq(UIAllianceItemBaseInfo allianceInfo);
    event Action<bool>? OnSettingRsp;
    UIAllianceManageMemberMenuInfo? GetMemberMenuInfo(string playerId);
    bool KickMember(string playerId);
    bool PassLeader(string playerId);
    bool PromoteMember(string playerId);
    bool DemoteMember(string playerId);
    bool Disband();
    /// <summary>
    /// Names the kind of change and the one member concerned, so a list can change a single row.
    /// </summary>
    event Action<UIAllianceMemberOperateType, UIAllianceMemberItemInfo>? OnAllianceMemberUpdate;
    bool SendAllianceRankReq();
    bool SendAllianceWarRankReq();
    /// <summary>
    /// Signals that GetRankList can be read; the war ranking has its own request, event and list.
    /// </summary>
    event Action? OnAllianceRankDataReady;
    event Action? OnAllianceWarRankDataReady;
    List<UIAllianceRankInfo> GetRankList();
    List<UIAllianceRankInfo> GetWarRankList();
    void ShowAllianceRankRuleInfo();
    void ShowAllianceWarRankRuleInfo();
    IAllianceBlessingInfoProvider? allianceBlessingInfoProvider { get; }
    event Action<UIAllianceWarChooseInfo>? OnOpponentDataReady;
    event Action<UIAllianceWarPrepareInfo>? OnWarPrepareDataReady;
    event Action<UIAllianWarBattleInfo>? OnAllianWarDataReady;
    event Action<UIAllianceWarResultInfo>? OnWarEndDataReady;
    event Action? OnWarDataUpdateTrigger;
}
