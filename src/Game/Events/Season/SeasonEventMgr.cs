/*
 * Keeps the client's copy of the running season and exchanges claims and updates with the server.
 * LoadPlayer fills the copy through InitQuest. Later answers reach the Handle methods, which
 * replace the copy through UpdateInfo or, for a daily claim, patch it through UpdateDailyInfo, and
 * then show rewards or raise events. UpdateCurrentEvent rebuilds the lookups from one list of
 * nodes. Instance makes the component on first use and hooks it to the real-time tick, which asks
 * for fresh data while the season dialog is open; Initialize registers it for game events.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel;

/// <summary>The season: a fortnight of tasks that give points, rewards for totals of them, and a hero at the end. The realm keeps it.</summary>
public sealed partial class SeasonEventMgr : Component, IGameEventHandler, ISeasonEventProvider
{
    /// <summary>
    /// The instance lies in World.State and not in a static field, so what Instance returns depends
    /// on that state.
    /// </summary>
    sealed class Shared { public SeasonEventMgr? s_instance; }
    static Shared S => World.State<Shared>();

    /// <summary>
    /// Pairs a task's static data with the server's node for it, so that users of the lookup need
    /// not search for either.
    /// </summary>
    readonly record struct NodeInfo(ResSeasonEventInfo info, SeasonNode node);

    readonly SeasonEventData m_seasonEvent = new();
    /// <summary>
    /// By task.Key, which several tasks may share; hence a list for each key.
    /// </summary>
    readonly Dictionary<string, List<NodeInfo>> m_currentEventNodeDict = [];
    /// <summary>
    /// By baseId, and only SET_TOTAL nodes that were unclaimed when the list was built. RedDot goes
    /// through these.
    /// </summary>
    readonly Dictionary<string, SeasonNode> m_totalEventNodeDict = [];
    /// <summary>
    /// The clock reading from Initialize or the latest full UpdateInfo. ReminingTime is not counted
    /// down here, so its age has to be measured from this reading.
    /// </summary>
    float initialTime;

    public event Action? OnCurrenEventUpdate, SeasonRedDotUpdate;

    public static SeasonEventMgr Instance
    {
        get
        {
            if (S.s_instance.OrNone() is { } known) return known;
            var made = Node.Kept("SeasonEventMgr").Add<SeasonEventMgr>();
            // Hooked once for each component made and unhooked in OnDestroyed; otherwise the tick
            // would go on calling a destroyed component.
            QUtility.OnRealTimeUpdate += made.HandleRealTimeUpdate;
            S.s_instance = made;
            return made;
        }
    }

    public Dictionary<string, SeasonNode>? currentEvent { get; private set; }
    public Dictionary<string, QuestHistoryNode>? historyEvent { get; private set; }
    public int GetCurrentActiveness => m_seasonEvent.playerActiveness;
    public float ReminingTime => m_seasonEvent.remainingTime;
    public float InitTime => initialTime;
    public bool AlreadyClaimFinalReward => m_seasonEvent.claimedReward;

    public static void SendClaimDailyActivenessRewardReq(string id, int day) => QNetworkClient.Ask(
        MSG_CLAIM_DAILY_ACTIVENESS_REWARD_REQ, new MsgClaimDailyActivenessRewardReq { id = id, day = day }, MSG_CLAIM_DAILY_ACTIVENESS_REWARD_RSP);

    public static void SendClaimTotalActivenessRewardReq(string id) =>
        QNetworkClient.Ask(MSG_CLAIM_TOTAL_ACTIVENESS_REWARD_REQ, new MsgClaimTotalActivenessRewardReq { id = id }, MSG_CLAIM_TOTAL_ACTIVENESS_REWARD_RSP, TakeBack);

    public static void SendClaimFinalRewardReq(string id) =>
        QNetworkClient.Ask(MSG_CLAIM_FINAL_REWARD_REQ, new MsgSendClaimFinalRewardReq { id = id }, MSG_CLAIM_FINAL_REWARD_RSP, TakeBack);

    public void Initialize()
    {
        EventTriggerMgr.Instance.AddTriggerHandler(GameEventType.GAME_EVENT_TYPE_ALL, this);
        initialTime = QUtility.realtimeSinceStartup;
    }

    /// <summary>The player's data has come. The season's own record, if there is one, has the last word.</summary>
    public void InitQuest(List<SeasonNode> nodes, List<QuestHistoryNode>? history, SeasonEventData? seasonData)
    {
        // The order matters: these nodes and the history below are the fallback, and UpdateInfo
        // replaces both when seasonData is there.
        UpdateCurrentEvent(nodes);
        // A missing history becomes an empty one. Two records with the same baseId would make
        // ToDictionary throw.
        historyEvent = (history ?? []).ToDictionary(static node => node.baseId);
        UpdateInfo(seasonData);
    }

    public void SendUpdateSeasonEventReq() => QNetworkClient.Ask(MSG_UPDATE_SEASON_REQ, new MsgUpdateSeasonReq(), MSG_UPDATE_SEASON_RSP, TakeBack);

    public void HandleUpdateSeasonEventRsp(MsgUpdateSeasonRsp? rsp)
    {
        // A missing answer or info leaves the copy as it was; the event is raised all the same.
        UpdateInfo(rsp?.info);
        OnCurrenEventUpdate?.Invoke();
    }

    public void HandleClaimDailyActivenessRewardRsp(MsgClaimDailyActivenessRewardRsp? rsp)
    {
        if (rsp is null) return;
        // This answer is applied as a patch: one task leaves the current list and one record joins
        // the history. Rewards are shown even if info is missing.
        if (rsp.info is not null) UpdateDailyInfo(rsp.info, rsp.removeKey, rsp.addHistory);
        if (rsp.rewards.Count > 0) Present(rsp.rewards);
    }

    public void HandleOnClaimTotalPackageRsp(MsgClaimTotalActivenessRewardRsp? rsp)
    {
        // The copy is renewed before the events are raised, so listeners that read this object see
        // the new history and points.
        UpdateInfo(rsp?.info);
        Present(rsp?.rewards ?? []);
        OnCurrenEventUpdate?.Invoke();
        SeasonRedDotUpdate?.Invoke();
    }

    public void HandleOnClaimFinalRewardRsp(MsgSendClaimFinalRewardRsp? rsp)
    {
        UpdateInfo(rsp?.info);
        Present(rsp?.reward ?? []);
        OnCurrenEventUpdate?.Invoke();
    }

    /// <summary>
    /// False as well while no history has come yet.
    /// </summary>
    public bool InRecord(string id) => historyEvent?.ContainsKey(id) ?? false;

    /// <summary>
    /// A total lights the dot when its points are reached and it is not in the history. With 60
    /// points, a total that requires 50 counts, one that requires 80 does not, and the first stops
    /// counting once its baseId is recorded.
    /// </summary>
    public bool RedDot() => m_totalEventNodeDict.Values.Any(node =>
        ResSeasonEventMgr.GetSeasonEventTotalDetial(node.baseId) is { type: SeasonEventType.SET_TOTAL } total
        && GetCurrentActiveness >= total.requirementCount && !InRecord(node.baseId));

    /// <summary>Whether what has to be done before it is done.</summary>
    public bool CheckPredecessorNode(string id) => ResSeasonEventMgr.GetSeasonEventDetial(id) is not { predecessorNode.Length: > 0 } task
        || ResSeasonEventMgr.GetSeasonEventDetial(task.predecessorNode) is not { } before || InRecord(before.id);

    protected override void OnDestroyed() => QUtility.OnRealTimeUpdate -= HandleRealTimeUpdate;

    /// <summary>After a refusal: what showed itself as claimed is to be had again.</summary>
    static void TakeBack(ErrorCode error)
    {
        // Sending a claim changes nothing in the copy, so raising the event is enough: listeners
        // draw again from data that still has the reward unclaimed.
        if (error != ErrorCode.NONE) Instance.OnCurrenEventUpdate?.Invoke();
    }

    void HandleRealTimeUpdate()
    {
        // Keeps the tick from sending a request while nobody is looking at the season.
        if (!GameUI.IsDialogOpened("SeasonEvent")) return;
        Log.Info("In Season Event Dialog!!!!!");
        SendUpdateSeasonEventReq();
    }

    void UpdateCurrentEvent(IEnumerable<SeasonNode> nodes)
    {
        // All three lookups start empty, so nodes absent from the new list do not linger.
        currentEvent = [];
        m_currentEventNodeDict.Clear();
        m_totalEventNodeDict.Clear();
        foreach (var node in nodes)
        {
            // Add throws if a baseId comes twice, so the list must hold each one once.
            currentEvent.Add(node.baseId, node);
            // A node without static data stays in currentEvent but gets into neither of the other
            // lookups, which need the task's Key and type.
            if (ResSeasonEventMgr.GetSeasonEventDetial(node.baseId) is not { } task) continue;
            // The first task of a Key creates the list and later ones join it: two tasks with one
            // Key end up as one entry holding two NodeInfo.
            if (!m_currentEventNodeDict.TryGetValue(task.Key, out var sameDeed)) m_currentEventNodeDict.Add(task.Key, sameDeed = []);
            sameDeed.Add(new(task, node));
            if (task.type == SeasonEventType.SET_TOTAL && !node.claimed) m_totalEventNodeDict.TryAdd(node.baseId, node);
        }
    }

    void UpdateInfo(SeasonEventData? info)
    {
        // Without info everything keeps its last value, which lets callers pass on an answer
        // unchecked.
        if (info is null) return;
        m_seasonEvent.playerActiveness = info.playerActiveness;
        m_seasonEvent.state = info.state;
        m_seasonEvent.eventStartTime = info.eventStartTime;
        m_seasonEvent.remainingTime = info.remainingTime;
        m_seasonEvent.claimedReward = info.claimedReward;
        m_seasonEvent.season = info.season;
        m_seasonEvent.currentDay = info.currentDay;
        // Taken anew because remainingTime has just been replaced; an old reading would make the
        // season seem nearer its end.
        initialTime = QUtility.realtimeSinceStartup;
        UpdateCurrentEvent(info.currentEventNode);
        historyEvent = info.historyEventNode.ToDictionary(static node => node.baseId);
    }

    void UpdateDailyInfo(SeasonEventData info, string? finished, QuestHistoryNode? record)
    {
        m_seasonEvent.playerActiveness = info.playerActiveness;
        m_seasonEvent.season = info.season;
        // With no finished task named, only the points and the season change.
        if (string.IsNullOrEmpty(finished)) return;
        currentEvent?.Remove(finished);
        // Creates the history if none has come yet. TryAdd leaves a record that is already there
        // untouched.
        if (record is not null && !InRecord(finished)) (historyEvent ??= []).TryAdd(record.baseId, record);
    }

    /// <summary>Heroes join the company and are celebrated alone; anything else is listed.</summary>
    static void Present(List<GameThingInfo> rewards)
    {
        List<UIChestItemInfo> heroes = [];
        foreach (var reward in rewards)
        {
            // A reward with a unit is a hero; the others are left for the list dialog.
            if (reward.unit is null) continue;
            // Made before Enlist, so what is shown cannot depend on the hero having joined
            // already.
            var shown = SnapshotUtility.Shown<UIChestItemInfo>(reward);
            HeroMgr.Enlist(reward);
            heroes.Add(shown);
        }
        // One hero is enough to choose this way: of a hero and two items, only the hero is passed
        // on to be shown.
        if (heroes.Count > 0) ItemMgr.ChestGetRewards(heroes);
        else GetRewords(rewards);
    }

    static void GetRewords(List<GameThingInfo> rewards) => GameUI.OpenDialog("GameThingGains", new UIGameThingGainsSnapshot
    {
        title = "ALLIANCE/LOOT/REWARD_TITLE",
        desc = "ALLIANCE/LOOT/REWARD_CONTENT",
        items = [.. rewards.Select(static reward => UIGameThingGainInfo.Of(new() { thing = reward.thing, key = reward.key, count = reward.count }, playerIsUpdated: false))],
    });

    /// <summary>
    /// Goes through Instance, so loading a player also creates the component if there is none.
    /// </summary>
    internal static void LoadPlayer(Player player, MsgPlayerDataRsp data) => Instance.InitQuest(data.seasons, data.seasonHistory, data.seasonEvent);
}
