/*
 * Sends the raid requests and hands their answers to the managers. A brief answer replaces the
 * list of chapters, a detail answer brings one chapter with the player's tries, and a reset answer
 * updates one brief after a gift or a fee. The handlers pass over an answer that is null or lacks
 * its chapter, so the managers keep what they had.
 */
using static net.quarnel.proto.MessageId;
using static Quarnel.QNetworkClient;

namespace Quarnel;

public static partial class AllianceMessage
{
    /// <summary>
    /// Value of the answer's notify field that keeps the news out of the chat.
    /// </summary>
    const int SILENT = 1;

    public static void SendAllianceRaidsBriefReq() => Ask(MSG_ALLIANCE_RAIDS_BRIEF_REQ, null, MSG_ALLIANCE_RAIDS_BRIEF_RSP);

    public static void SendAllianceRaidsChapterDetailReq(int chapter) =>
        Ask(MSG_ALLIANCE_RAIDS_CHAPTER_DETAIL_REQ, new MsgAllianceRaidsChapterDetailReq { chapter = chapter }, MSG_ALLIANCE_RAIDS_CHAPTER_DETAIL_RSP);

    /// <summary>
    /// Names no answer message, so the result comes back through the callback alone.
    /// </summary>
    public static bool SendAllianceRaidsLootRequestReq(string campaign, GameThingInfo item, Action<ErrorCode>? answered = null) =>
        Ask(MSG_ALLIANCE_RAIDS_LOOT_REQUEST_REQ, new MsgAllianceRaidsLootRequestReq { campaign = campaign, loot = item }, default, answered);

    /// <summary>A gift towards opening a chapter, or the entry fee of an open one.</summary>
    public static void SendAllianceRaidsChapterResetReq(int chapter, int contribution, Action<ErrorCode>? answered = null) =>
        PreCalcClient.RequestServer(MSG_ALLIANCE_RAIDS_CHAPTER_RESET_REQ, new() { allianceRaidsChapterResetReq = new() { chapter = chapter, contribution = contribution } },
            MSG_ALLIANCE_RAIDS_CHAPTER_RESET_RSP, answered);

    public static void HandleAllianceRaidsBriefRsp(MsgAllianceRaidsBriefRsp? rsp)
    {
        if (rsp is not null) AllianceMgr.Instance.UpdateRaidsChapters(rsp.chapters);
    }

    public static void HandleAllianceRaidsChapterDetailRsp(MsgAllianceRaidsChapterDetailRsp? rsp)
    {
        if (rsp?.chapter is not { } chapter) return;
        // The history goes in first: UpdateRaidsChapter raises OnViewDataReady, and a listener
        // that asks for the food cost then must find the new tries.
        AllianceCampaignMgr.Instance.ReloadHistory(rsp.campaignRecords);
        AllianceMgr.Instance.UpdateRaidsChapter(chapter);
    }

    /// <summary>Whoever has opened the chapter tells the others.</summary>
    public static void HandleAllianceRaidsChapterResetRsp(MsgAllianceRaidsChapterResetRsp? rsp)
    {
        if (rsp?.chapter is not { } brief) return;
        // A gift that leaves the chapter closed makes no news; the state has to be in process.
        if (brief.state == AllianceRaidsState.AllianceRaidsInProcess && rsp.notify != SILENT)
        {
            string?[] news = ["ALLIANCE/MSG_CAMPAIGN_UNLOCK", CampaignMgr.GetChapterInfo(brief.chapter)?.name, nameof(ChatCommand.ReloadAC)];
            ChatMgr.Instance.SendAllianceNotify(ChatMgr.ContructData(ChatLink.TYPE_ALLIANCECAMPAIGN, news), null);
        }
        AllianceMgr.Instance.UpdateRaidsChapter(brief);
    }
}
