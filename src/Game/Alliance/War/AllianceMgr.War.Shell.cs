/*
 * Gives the alliance manager and its message class a war surface with no war behind it. Queries
 * answer with fixed values, subscriptions are dropped, and the notifying, updating and
 * reply-handling methods only pass their own name to Unbuilt.Note. No data flows from a reply into
 * the manager: the handlers do not read their argument, so null and filled replies end the same
 * way.
 */
namespace Quarnel;

public sealed partial class AllianceMgr
{
    /// <summary>
    /// Starts as an empty list that no method here refills, so GetWarRankList hands out this same
    /// empty list; its own fallback covers null.
    /// </summary>
    List<UIAllianceRankInfo>? m_warLeaderBoardCache = [];

    public bool WarEnable => false;

    public bool InWarProcess => false;

    public int AllianceWarRating => 0;

    public int WarLeftTime => 0;

    /// <summary>
    /// Empty accessors store no handler: subscribing compiles and runs but leads to no call, and
    /// unsubscribing has nothing to remove.
    /// </summary>
    public event Action? OnAllianceWarUpdate { add { } remove { } }
    public event Action? OnAllianceWarRankDataReady { add { } remove { } }
    public event Action<UIAllianceWarChooseInfo>? OnOpponentDataReady { add { } remove { } }
    public event Action<UIAllianceWarPrepareInfo>? OnWarPrepareDataReady { add { } remove { } }
    public event Action<UIAllianWarBattleInfo>? OnAllianWarDataReady { add { } remove { } }
    public event Action<UIAllianceWarResultInfo>? OnWarEndDataReady { add { } remove { } }
    public event Action? OnWarDataUpdateTrigger { add { } remove { } }

    public bool AllianceWar() => false;

    public void NotifyAllianceWarTimeUp() => Unbuilt.Note("AllianceMgr.NotifyAllianceWarTimeUp");

    /// <summary>
    /// No request is sent and no event follows, and false tells the caller so.
    /// </summary>
    public bool SendAllianceWarRankReq() => false;

    public List<UIAllianceRankInfo> GetWarRankList() => m_warLeaderBoardCache ?? [];

    public void ShowAllianceWarRankRuleInfo() => Unbuilt.Note("AllianceMgr.ShowAllianceWarRankRuleInfo");

    public void UpdateWarInfo(long warId, long startTime, AllianceWarState state) => Unbuilt.Note("AllianceMgr.UpdateWarInfo");
}

public static partial class AllianceMessage
{
    public static void SendAllianceWarSaveDefenseTeamReq(string node, DefenderInfo defender) => Unbuilt.Note("AllianceMessage.SendAllianceWarSaveDefenseTeamReq");

    public static void HandleAllianceWarDetailRsp(MsgAllianceWarDetailRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceWarDetailRsp");

    public static void HandleAllianceWarSaveDefenseTeamRsp(MsgAllianceWarSaveDefenseTeamRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceWarSaveDefenseTeamRsp");

    public static void HandleAllianceWarStartRsp(MsgAllianceWarStartRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceWarStartRsp");

    public static void HandleAllianceWarNodeDetailRsp(MsgAllianceWarNodeDetailRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceWarNodeDetailRsp");

    public static void HandleAllianceWarInfoRsp(MsgAllianceWarInfoRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceWarInfoRsp");

    public static void HandleAllianceWarLeaderBoardRsp(MsgAllianceWarLeaderBoardRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceWarLeaderBoardRsp");

    public static void HandleAllianceWarNodeRetreatRsp(MsgAllianceWarNodeDetailRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceWarNodeRetreatRsp");
}
