/*
 * Claims finished quests, asks the realm for fresh lists and takes in its answers. A claim is sent
 * and then booked here at once: the quest leaves m_curQuest, enters the history, and quests that
 * count claims hear of it. The realm's reply decides only whether the gains dialog opens. An
 * update reply goes to InitQuest, which replaces the lists.
 */
namespace Quarnel;

/// <summary>Claims, and what is asked of the realm.</summary>
public sealed partial class QuestMgr
{
    public int gold => PlayerMgr.GetLocalPlayer()?.GetResource(ResourceType.ResGoldCurrency) ?? 0;
    public int gemCurrency => PlayerMgr.GetLocalPlayer()?.gemCurrency ?? 0;
    public int food => PlayerMgr.GetLocalPlayer()?.GetResource(ResourceType.ResFoodCurrency) ?? 0;
    public int foodCapacity => PlayerMgr.GetResourceLimit(ResourceType.ResFoodCurrency);

    public bool FinishQuest(string id) => SendQuestCommit(id);

    /// <summary>False if there is nothing to claim.</summary>
    public bool SendQuestCommit(string id)
    {
        // The quest must be in the present list, complete, and known to the table.
        if (GetQuestNode(id) is not { state: QuestStateType.QUEST_STATE_TYPE_COMPLETE } || GetResQuestInfo(id) is not { } quest) return false;
        var gains = new UIGameThingGainsSnapshot
        {
            items = [.. quest.rewards.Select(static reward => UIGameThingGainInfo.Of(reward, playerIsUpdated: false))],
            needLoc = false,
            title = UIUtility.GetLocal("QUEST/COMPLETE"),
            desc = UIUtility.GetLocal(quest.locTagName),
        };
        QuestMessage.SendQuestCommitReq(id, error =>
        {
            if (error == ErrorCode.NONE) GameUI.OpenDialog("GameThingGains", gains);
        });
        HandleQuestCommit(id);
        return true;
    }

    /// <summary>Books the claim here. The rewards themselves come from the realm.</summary>
    public void HandleQuestCommit(string id)
    {
        m_curQuest?.Remove(id);
        // TryAdd fails for an id already in the history, and a missing history stops here too, so
        // one claim is not announced twice. The node is removed first, so those who hear the event
        // no longer find it in the list.
        if (m_historyQuest?.TryAdd(id, new() { baseId = id, completeTime = QUtility.NowSecond }) != true) return;
        EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_QUESTCOMPLETE, new(id));
        OnQuestUpdate?.Invoke();
    }

    /// <summary>Not while a mission is asked about: its answer brings what has changed.</summary>
    public void SendQuestUpdateReq()
    {
        if (QNetworkClient.IsAwaited(MessageId.MSG_MISSION_OPERATION_REQ)) return;
        QuestMessage.SendQuestUpdateReq(error =>
        {
            // Raised here only on an error; on success InitQuest raises it once the new lists are
            // in.
            if (error != ErrorCode.NONE) OnQuestUpdate?.Invoke();
        });
    }

    public static void HandleQuestUpdateRsp(MsgQuestUpdateRsp? rsp)
    {
        if (rsp is not null) Instance.InitQuest(rsp.quests, rsp.questHistory, rsp.missions, rsp.lastMissionsRefreshTime);
    }

    public void HandleMissionOpRsp(MsgMissionOperationRsp? rsp) => m_missions.HandleAnswer(rsp);

    /// <summary>The clock has been set right, and countdowns with it.</summary>
    void HandleRealTimeUpdate()
    {
        if (GameUI.CurrentScreen == "Quest") SendQuestUpdateReq();
    }

    /// <summary>
    /// True as soon as one reward would not fit.
    /// </summary>
    public bool IsQuestRewardOverCapacity(string id) =>
        GetResQuestInfo(id) is { } quest && !quest.rewards.TrueForAll(static reward => CheckQuestReward(reward.thing, reward.count));

    static bool CheckQuestReward(GameThing thing, int count)
    {
        var resource = GlobalConfig.TransResourceType(thing);
        // Food and things that are no resource pass without a check. For others the limit itself
        // still fits: 900 held and 100 more pass a limit of 1000, while 950 and 100 do not.
        return resource is ResourceType.ResNone or ResourceType.ResFoodCurrency
            || (PlayerMgr.GetLocalPlayer()?.GetResource(resource) ?? 0) + count <= PlayerMgr.GetResourceLimit(resource);
    }

    internal static UIGameThingInfo CreateRewardInfo(GameThing thing, string key, int count, string context)
    {
        var reward = SnapshotUtility.Shown(new() { thing = thing, key = key, count = count });
        reward.context = context;
        return reward;
    }
}
