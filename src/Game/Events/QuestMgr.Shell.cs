/*
 * Answers the quest calls without doing quest work: the handlers and setup only hand their own
 * names to Unbuilt.Note, so arguments go unread, no list is kept, and the common notice is false.
 */
namespace Quarnel;

public sealed partial class QuestMgr
{
    public static QuestMgr Instance => World.State<QuestMgr>();

    public void Initialize() => Unbuilt.Note("QuestMgr.Initialize");

    public static void Reset() { }

    public static void HandleQuestUpdateRsp(MsgQuestUpdateRsp? rsp) => Unbuilt.Note("QuestMgr.HandleQuestUpdateRsp");

    public void HandleMissionOpRsp(MsgMissionOperationRsp? rsp) => Unbuilt.Note("QuestMgr.HandleMissionOpRsp");

    public void InitQuest(List<QuestNode> quests, List<QuestHistoryNode> questHistory, List<MissionNode> missions, long lastRefreshTime) => Unbuilt.Note("QuestMgr.InitQuest");

    public bool GetCommonNotice() => false;

    public static void ShowCampaignTutorial() { }
}
