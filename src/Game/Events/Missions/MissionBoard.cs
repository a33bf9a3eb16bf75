using static net.quarnel.proto.MissionOperationType;
using static net.quarnel.proto.MissionStateType;

namespace Quarnel;

/// <summary>Heroes who leave the town for hours and bring something home.</summary>
public sealed partial class QuestMgr
{
    public MissionNode? GetMissionNode(string missionId)
    {
        if (m_missions.TryGetValue(missionId, out var mission)) return mission;
        Log.Error($"QuestMgr.GetMissionNode() can not find mission inst by id={missionId}");
        return null;
    }

    public bool IsInMissionProgress(string heroId) => m_missions.Values.Any(mission =>
        mission.state is MISSION_STATE_TYPE_INPROGRESS or MISSION_STATE_TYPE_COMPLETE && mission.heroIds.Contains(heroId));

    /// <summary>What it costs to have them back now.</summary>
    public int GetGemCost(string missionId) => GetMissionNode(missionId) is { state: MISSION_STATE_TYPE_INPROGRESS } mission
        ? PlayerMgr.GetGemCurrencyCost((int)Math.Max(0, SecondsLeft(mission)), 0, 0)
        : 0;

    public void MissionStart(string missionId, List<string>? heroIds)
    {
        if (heroIds is null || GetMissionNode(missionId) is not { } mission || GetResMissionInfo(missionId) is not { } design) return;
        if (mission.state != MISSION_STATE_TYPE_OPEN)
        {
            Log.Error($"QuestMgr.MissionStart() mission state error:{mission.state}");
            return;
        }
        mission.heroIds.Clear();
        if (heroIds.Count != design.requireHeroSlot)
        {
            Log.Error($"QuestMgr.MissionStart() Hero slot error {design.requireHeroSlot} !={heroIds.Count}");
            return;
        }
        mission.heroIds.AddRange(heroIds);
        Send(mission, Mission_Operation_Start, mission.heroIds);
    }

    public void MissionClaim(string missionId)
    {
        if (GetMissionNode(missionId) is not { } mission) return;
        if (mission.state == MISSION_STATE_TYPE_COMPLETE) Send(mission, Mission_Operation_Claim);
        else Log.Error($"QuestMgr.MissionClaim() mission state error:{mission.state}");
    }

    public void MissionClaimByGem(string missionId)
    {
        if (FindRunning(missionId, nameof(MissionClaimByGem)) is not { } mission) return;
        if (gemCurrency >= GetGemCost(missionId)) Send(mission, Mission_Operation_Claim_By_Gem);
        else Shortage.Offer(GameThing.GameGemCurrency, "mission_claim_by_gem");
    }

    public void MissionAbandon(string missionId)
    {
        if (FindRunning(missionId, nameof(MissionAbandon)) is { } mission) Send(mission, Mission_Operation_Abandon);
    }

    public void MissionRule(string missionId)
    {
        if (GetResMissionInfo(missionId) is not { } design) return;
        var favoured = UIUtility.Format(UIUtility.GetLocal("QUEST/MISSION_DESCRIPTION"), TagOf(design));
        GameUI.OpenDialog("Rule", new UIRuleInfo
        {
            title = UIUtility.GetLocal("RULE/MISSION_TITLE"),
            content = $"{UIUtility.GetLocal(design.locTagRuleDesc)}\n\n{favoured}",
            needLoc = false,
        }, "screen_mission_btn_rule");
    }

    static string TagOf(ResMissionInfo design) => UIUtility.GetLocal($"QUEST/MISSION_TAG_{design.requireType}");

    static long SecondsLeft(MissionNode mission) => (mission.endTime - QUtility.NowMilliSec + QUtility.MISC_PER_SECOND - 1) / QUtility.MISC_PER_SECOND;

    /// <summary>One that has ended meanwhile is no longer running, and the screen then offers its claim.</summary>
    MissionNode? FindRunning(string missionId, string operation)
    {
        if (GetMissionNode(missionId) is not { } mission) return null;
        CheckMissionState(mission);
        if (mission.state == MISSION_STATE_TYPE_INPROGRESS) return mission;
        if (mission.state == MISSION_STATE_TYPE_COMPLETE) OnCurrenQuestUpdate?.Invoke();
        else Log.Error($"QuestMgr.{operation}() mission state error:{mission.state}");
        return null;
    }

    /// <summary>A second tap before the answer does nothing.</summary>
    static void Send(MissionNode mission, MissionOperationType operation, List<string>? heroIds = null)
    {
        if (QNetworkClient.IsAwaited(MessageId.MSG_MISSION_OPERATION_REQ)) return;
        QuestMessage.SendMissionOperationReq(mission.id, operation, heroIds, error =>
        {
            if (error != ErrorCode.NONE) Instance.SendQuestUpdateReq();     // the screen shows what holds
        });
    }

    void TakeMissions(List<MissionNode> missions)
    {
        m_missions.Clear();
        foreach (var mission in missions) m_missions.Add(mission.id, mission);
    }
}
