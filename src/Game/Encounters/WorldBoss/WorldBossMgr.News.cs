/*
 * Exchanges messages about the boss with the server. Requests are sent only while
 * CanWorldBossCampaign holds; the handlers store an answer and then refresh the screens through
 * DataUpdate or the ranking snapshot. News of a boss can come by chat or in an update answer, and
 * both ways go through Announce, which tells it once.
 */
namespace Quarnel;

/// <summary>What the realm is asked, and what it tells.</summary>
public sealed partial class WorldBossMgr
{
    public void ReqUpdate() => Ask(MessageId.MSG_WORLDBOSS_UPDATE_REQ, new MsgWorldBossUpdateReq { campaignId = "" });

    public void ReqRanking() => Ask(MessageId.MSG_WORLDBOSS_HISTORY_REQ,
        new MsgWorldBossHistoryReq { maxCount = GameCore.Configuration.GetInt("WorldBossRankingMaxCount", 0) });

    /// <returns>Whether the realm has been asked.</returns>
    public bool ReqLoot(GameThingInfo? info, Action<ErrorCode>? answered = null) => info is not null && CanWorldBossCampaign() && QNetworkClient.Ask(
        MessageId.MSG_WORLDBOSS_LOOT_REQUEST_REQ, new MsgWorldBossLootRequestReq { loot = info }, MessageId.MSG_WORLDBOSS_LOOT_REQUEST_RSP, answered);

    public void ReqRecord() => Ask(MessageId.MSG_WORLDBOSS_RECORD_REQ, new MsgWorldBossRecordReq());

    /// <summary>The chat tells that a boss has come.</summary>
    /// <param name="startTime">Tells one visit from the next.</param>
    public void WorldBossTrigger(string id, string icon, string startTime, int chapter)
    {
        // A trigger that comes while a boss is active is ignored; otherwise Reload would set his
        // used time and tries back to 0.
        if (!CanWorldBossCampaign() || GetCampaignActive()) return;
        Announce(id, startTime, icon);
        Reload(id, 0, 0, chapter);
        DataUpdate();
    }

    /// <summary>The chat tells that he is dead or gone. A battle against him ends with that.</summary>
    public void WorldBossEnd()
    {
        if (CanWorldBossCampaign())
        {
            Forget();
            DataUpdate();
        }
        // Stands outside the test, so a running battle is called off even if CanWorldBossCampaign
        // no longer holds.
        BattleMgr.CallOff(BattleMode.BATTLE_MODE_WORLDBOSS);
    }

    public void HandleWorldBossCampaignRsp(MsgWorldBossUpdateRsp? rsp)
    {
        // Worked out before Reload stores the answer, so that it is compared with what was known
        // until now. A boss already tried is no news.
        var isNews = rsp is { tryCount: 0 } && CanWorldBossCampaign() && !GetCampaignActive();
        // A stay that is used up is not announced: with a lifeTime of 3600, a usedTime of 3599 is
        // told and 3600 is not.
        if (isNews && MgrResWorldBossCampaign.GetWorldBossCampaign(rsp!.campaignId) is { } row && rsp.usedTime < row.lifeTime)
            Announce(rsp.campaignId, rsp.startTime.ToString(), row.icon);
        // A null answer means that nobody is there.
        if (rsp is null) Forget();
        else Reload(rsp.campaignId ?? "", rsp.usedTime, rsp.tryCount, rsp.chapter);
        DataUpdate();
    }

    public void HandleWorldBossRankingRsp(MsgWorldBossHistoryRsp? rsp)
    {
        // The boards are stored first, so that the snapshot's update finds the new ones.
        TakeBoards(rsp);
        tiersSnapshot?.OnUpdate();
    }

    public void HandleWorldBossRecordRsp(MsgWorldBossRecordRsp? rsp)
    {
        TakeRecord(rsp);
        DataUpdate();
    }

    void Ask(MessageId id, ProtoRecord request)
    {
        if (CanWorldBossCampaign()) QNetworkClient.Ask(id, request);
    }

    static void Announce(string campaignId, string startTime, string? icon)
    {
        // The key joins boss and start, so "Hydra:500" is told once and a later visit,
        // "Hydra:900", is told again. Chat and update answer must write the same start time alike,
        // or one visit would be told twice.
        if (!Told.NoteIfNew("WorldBossReminder", $"{campaignId}:{startTime}")) return;
        GameUI.CenterMessage("WORLDBOSS/MESSAGE_TRIGGER_TEXT", "WORLDBOSS/MESSAGE_TRIGGER_TITLE", icon, duration: 3);
    }
}
