using static net.quarnel.proto.MessageId;

namespace Quarnel;

/// <summary>What the realm is asked, and what it and the chat tell.</summary>
public sealed partial class AllianceMiniBossMgr
{
    const string NOTICE_KEY = "AllianceMiniBoss";

    public void ReqUpdate()
    {
        if (MiniBossMgr.Instance.MiniEventActived) QNetworkClient.Instance?.RequestServer(MSG_ALLIANCE_MINI_UPDATE_REQ, new());
    }

    /// <summary>Whoever comes back from the last blow finds him gone, without a question.</summary>
    public void ReqSetup()
    {
        if (CheckPlayerAlliance()) QNetworkClient.Ask(MSG_ALLIANCE_MINI_BOSS_SETUP_REQ, new MsgWorldBossRecordReq());
        else Call(nameof(SetupDataUpdate), 0);
    }

    public void ReqRecord()
    {
        if (!CheckPlayerAlliance())
        {
            Call(nameof(RecordDataUpdate), 0);
            return;
        }
        var most = GameCore.Configuration.GetInt("WorldBossRankingMaxCount", 0);
        QNetworkClient.Ask(MSG_ALLIANCE_MINI_RECORD_REQ, new MsgWorldBossHistoryReq { maxCount = most }, MSG_ALLIANCE_MINI_RECORD_RSP, _ => RecordDataUpdate());
    }

    /// <returns>Whether the realm has been asked.</returns>
    public bool ReqLoot(GameThingInfo? info, Action<ErrorCode>? answered = null) => info is not null && QNetworkClient.Ask(
        MSG_ALLIANCE_MINI_LOOT_REQUEST_REQ, new MsgWorldBossLootRequestReq { loot = info }, MSG_ALLIANCE_MINI_LOOT_REQUEST_RSP, answered);

    public void HandleUpdateRsp(MsgAllianceMiniBossUpdateRsp? rsp)
    {
        if (rsp is { tryCount: 0, campaignId: { Length: > 0 } id } && !GetMiniBossActive())
        {
            m_campaignId = id;
            if (CampaignInfo is { } row && rsp.usedTime < row.lifeTime) Announce(row, rsp.startTime);
        }
        if (rsp is null) Forget();
        else Reload(rsp.campaignId ?? "", rsp.usedTime, rsp.tryCount, rsp.allianceId, rsp.startTime, rsp.chapter);
        DataUpdate();
    }

    public void HandleSetupRsp(MsgWorldBossRecordRsp? rsp)
    {
        TakeRecord(rsp);
        SetupDataUpdate();
    }

    public void HandleRecordRsp(MsgWorldBossHistoryRsp? rsp) => TakeBoards(rsp);

    /// <summary>The chat tells that one has come.</summary>
    /// <param name="startTime">Tells one visit from the next.</param>
    public void SpawnNotify(string campaignId, long startTime, long allianceId, int chapter)
    {
        if (GetMiniBossActive() || MgrResAllianceMiniEventCampaign.GetCampaign(campaignId) is not { } row) return;
        Announce(row, startTime);
        Reload(campaignId, 0, 0, allianceId, startTime, chapter);
        DataUpdate();
    }

    /// <summary>The chat tells that he is beaten or gone. A battle against him ends with that.</summary>
    public void EndBattle()
    {
        if (GetMiniBossActive())
        {
            Forget();
            DataUpdate();
            SetupDataUpdate();
        }
        BattleMgr.CallOff(BattleMode.BATTLE_MODE_ALLIANCE_MINIBOSS);
    }

    /// <summary>Once for each visit, also after a restart.</summary>
    static void Announce(ResAllainceMiniEventCampaign row, long startTime)
    {
        if (!Told.NoteIfNew(NOTICE_KEY, $"{startTime}")) return;
        GameUI.CenterMessage("MINIEVENT/MESSAGE_ALLIANCE_MINIBOSS_TRIGGER_TEXT", "MINIEVENT/MESSAGE_ALLIANCE_MINIBOSS_TRIGGER_TITLE", row.icon, duration: 3);
    }
}
