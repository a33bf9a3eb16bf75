/*
 * Holds the missions by id and guards what may be done with them. Take replaces them with the
 * realm's list, and Ripen marks running ones complete once their time is up. Start, Claim,
 * ClaimByGem and Abandon check the state and then go through Send, which leaves the state alone:
 * HandleAnswer applies the outcome, and an error makes QuestMgr ask for the quests again. The
 * public Ripen only returns whether something changed, so its caller must spread the news.
 */
using static net.quarnel.proto.MissionOperationType;
using static net.quarnel.proto.MissionStateType;

namespace Quarnel;

/// <summary>Heroes who leave the town for hours and bring something home. <see cref="QuestMgr"/> keeps it, and tells the screens of changes.</summary>
sealed partial class MissionBoard(Action changed)
{
    readonly Dictionary<string, MissionNode> m_missions = [];

    /// <summary>Somebody is back, and what he brings can be claimed.</summary>
    public bool HasReturned
    {
        // Looks at the stored states and not at the clock, so Ripen must have run for a mission
        // that has just ended to count.
        get
        {
            foreach (var mission in m_missions.Values)
                if (mission.state == MISSION_STATE_TYPE_COMPLETE) return true;
            return false;
        }
    }

    /// <summary>The realm's list takes the place of the one that was here.</summary>
    public void Take(List<MissionNode> missions)
    {
        // The old nodes leave the board here, so a node kept from before is no longer the one in
        // force. The ids in the new list must be unique, or Add throws.
        m_missions.Clear();
        foreach (var mission in missions) m_missions.Add(mission.id, mission);
    }

    /// <summary>Nobody needs to be told by the realm that the time is up.</summary>
    /// <returns>Whether anybody has come back.</returns>
    public bool Ripen()
    {
        var hasChanged = false;
        // The operator |= does not stop at the first true, so each mission gets its turn; with ||
        // the rest would stay unripened.
        foreach (var mission in m_missions.Values) hasChanged |= Ripen(mission);
        return hasChanged;
    }

    /// <summary>
    /// A missing mission is logged here, so callers just return on null.
    /// </summary>
    MissionNode? Find(string missionId)
    {
        if (m_missions.TryGetValue(missionId, out var mission)) return mission;
        Log.Error($"MissionBoard: there is no mission {missionId}");
        return null;
    }

    /// <summary>
    /// Heroes of a running or finished mission are away until it is claimed or abandoned. In any
    /// other state they count only while a request for that mission is awaited, which covers the
    /// time between Start and its answer.
    /// </summary>
    bool IsAway(string heroId) => m_missions.Values.Any(mission => mission.heroIds.Contains(heroId)
        && (mission.state is MISSION_STATE_TYPE_INPROGRESS or MISSION_STATE_TYPE_COMPLETE || IsAsked(mission)));

    /// <summary>What it costs to have them back now.</summary>
    int GetGemCost(string missionId) => Find(missionId) is { state: MISSION_STATE_TYPE_INPROGRESS } mission
        ? PlayerMgr.GetGemCurrencyCost((int)Math.Max(0, SecondsLeft(mission)), 0, 0)
        : 0;

    public void Start(string missionId, List<string>? heroIds)
    {
        if (heroIds is null || Find(missionId) is not { } mission || QuestMgr.GetResMissionInfo(missionId) is not { } design) return;
        if (mission.state != MISSION_STATE_TYPE_OPEN)
        {
            Log.Error($"QuestMgr.MissionStart() mission state error:{mission.state}");
            return;
        }
        // Emptied before the count is checked, so a refused party leaves no earlier heroes on the
        // mission. The caller must therefore pass a list other than the mission's own.
        mission.heroIds.Clear();
        // The party must fill the slots exactly; fewer heroes are refused just as more are.
        if (heroIds.Count != design.requireHeroSlot)
        {
            Log.Error($"QuestMgr.MissionStart() Hero slot error {design.requireHeroSlot} !={heroIds.Count}");
            return;
        }
        // Entered before the answer comes, because IsAway reads these ids while the request is
        // awaited.
        mission.heroIds.AddRange(heroIds);
        Send(mission, Mission_Operation_Start, mission.heroIds);
    }

    /// <summary>
    /// Takes the state as it stands, without looking at the clock as FindRunning does.
    /// </summary>
    public void Claim(string missionId)
    {
        if (Find(missionId) is not { } mission) return;
        if (mission.state == MISSION_STATE_TYPE_COMPLETE) Send(mission, Mission_Operation_Claim);
        else Log.Error($"QuestMgr.MissionClaim() mission state error:{mission.state}");
    }

    public void ClaimByGem(string missionId)
    {
        if (FindRunning(missionId, nameof(QuestMgr.MissionClaimByGem)) is not { } mission) return;
        // Without a local player the comparison with null is false, so the shortage offer opens
        // and nothing is sent.
        if (PlayerMgr.GetLocalPlayer()?.gemCurrency >= GetGemCost(missionId)) Send(mission, Mission_Operation_Claim_By_Gem);
        else Shortage.Offer(GameThing.GameGemCurrency, "mission_claim_by_gem");
    }

    public void Abandon(string missionId)
    {
        if (FindRunning(missionId, nameof(QuestMgr.MissionAbandon)) is { } mission) Send(mission, Mission_Operation_Abandon);
    }

    /// <summary>
    /// Needs only the design, so the rule can be shown for a mission that is not on the board.
    /// </summary>
    public void ShowRule(string missionId)
    {
        if (QuestMgr.GetResMissionInfo(missionId) is not { } design) return;
        var favoured = UIUtility.Format(UIUtility.GetLocal("QUEST/MISSION_DESCRIPTION"), TagOf(design));
        GameUI.OpenDialog("Rule", new UIRuleInfo
        {
            title = UIUtility.GetLocal("RULE/MISSION_TITLE"),
            content = $"{UIUtility.GetLocal(design.locTagRuleDesc)}\n\n{favoured}",
            needLoc = false,
        }, "screen_mission_btn_rule");
    }

    static bool Ripen(MissionNode mission)
    {
        // The very millisecond of endTime already counts as ended.
        if (mission.state != MISSION_STATE_TYPE_INPROGRESS || QUtility.NowMilliSec < mission.endTime) return false;
        mission.state = MISSION_STATE_TYPE_COMPLETE;
        return true;
    }

    static string TagOf(ResMissionInfo design) => UIUtility.GetLocal($"QUEST/MISSION_TAG_{design.requireType}");

    /// <summary>
    /// Rounds up to whole seconds: at 1000 milliseconds a second, 1 left gives 1, 2001 gives 3, and
    /// 0 gives 0. Long after the end the result turns negative, which is why GetGemCost holds it at
    /// 0.
    /// </summary>
    static long SecondsLeft(MissionNode mission) => (mission.endTime - QUtility.NowMilliSec + QUtility.MISC_PER_SECOND - 1) / QUtility.MISC_PER_SECOND;

    /// <summary>One that has ended meanwhile is no longer running, and the screen then offers its claim.</summary>
    MissionNode? FindRunning(string missionId, string operation)
    {
        if (Find(missionId) is not { } mission) return null;
        // Brought up to date first, so that no gems are spent on, and nobody abandons, a mission
        // whose time has run out since the last check.
        Ripen(mission);
        if (mission.state == MISSION_STATE_TYPE_INPROGRESS) return mission;
        if (mission.state == MISSION_STATE_TYPE_COMPLETE) changed();
        else Log.Error($"QuestMgr.{operation}() mission state error:{mission.state}");
        return null;
    }

    /// <summary>
    /// Any operation on the mission counts, so an awaited start also holds back an abandon.
    /// </summary>
    static bool IsAsked(MissionNode mission) => QNetworkClient.IsAwaited<MsgMissionOperationReq>(request => request.missionId == mission.id);

    /// <summary>A second tap before the answer does nothing.</summary>
    static void Send(MissionNode mission, MissionOperationType operation, List<string>? heroIds = null)
    {
        if (IsAsked(mission)) return;
        // The node keeps its state here. Success is handled when the answer arrives, and only a
        // failure is dealt with in this callback.
        QuestMessage.SendMissionOperationReq(mission.id, operation, heroIds, error =>
        {
            if (error != ErrorCode.NONE) QuestMgr.Instance.SendQuestUpdateReq();     // the screen shows what holds
        });
    }
}
