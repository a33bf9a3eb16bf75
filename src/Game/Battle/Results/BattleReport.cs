using static net.quarnel.proto.BattleMode;

namespace Quarnel;

/// <summary>Takes the server's verdict, has it booked, and opens the report that fits the mode.</summary>
public sealed class BattleReport(CombatMgr battle)
{
    BattleBooking? m_booking;

    public MsgCombatEndRsp? Reply { get; private set; }
    public ErrorCode Error { get; private set; }

    /// <summary>What the screen "CombatReport" shows.</summary>
    public CombatReportSnapshot? combatReportInfo { get; private set; }

    public void Clear()
    {
        Reply = null;
        Error = ErrorCode.NONE;
        m_booking = null;
    }

    public void Receive(MsgCombatEndRsp? result, ErrorCode error)
    {
        Reply = result;
        Error = error;
        ItemMgr.TowerRankExpTransCache.Clear();
        ItemMgr.TowerUpdate.Clear();
        if (result is null || error != ErrorCode.NONE || PlayerMgr.GetLocalPlayer() is not { } player) return;
        m_booking = new(battle, player, result);
        m_booking.Book();
    }

    public void CallReportScreen(bool playAnimation)
    {
        if (CombatMgr.IsPlayback || Reply is not { } reply) return;
        var mode = battle.BattleMode;
        var snapshot = SnapshotOf(reply, playAnimation);
        combatReportInfo = mode is BATTLE_MODE_PVP or BATTLE_MODE_DUNGEON ? null : snapshot;
        if (mode == BATTLE_MODE_PVP)
        {
            if (reply.result == CombatResult.CombatResult_Victory) TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.PvpCombatWin);
            ClientContext.Instance.SwitchIn(ContextNodeType.PvpReport, new() { Snapshot = snapshot, BI = "screen_combat_replayend" });
        }
        else if (mode == BATTLE_MODE_DUNGEON) GameUI.SwitchScreen("RolReport", true, snapshot, "screen_combat_replayend");
        else if (snapshot is not null)
            ClientContext.Instance.SwitchIn(ContextNodeType.CombatReport, new()
            {
                Snapshot = snapshot, DoTrans = false, BI = "screen_combat_end",
            });

        if (mode is BATTLE_MODE_CAMPAIGN or BATTLE_MODE_DUNGEON or BATTLE_MODE_RANDOM_DUNGEON && AllianceMgr.isInAlliance)
            AllianceMessage.SendAllianceGuardiansHireableReq(BATTLE_MODE_CAMPAIGN);
        if (reply.merchantNotice) AnnounceMerchant(mode);
    }

    static void AnnounceMerchant(BattleMode mode)
    {
        var name = mode switch
        {
            BATTLE_MODE_PVP => StoreMgr.S_PVP_MERCHAN_NAME,
            BATTLE_MODE_DUNGEON => StoreMgr.S_ROL_MERCHAN_NAME,
            _ => StoreMgr.S_PVE_MERCHANT_NAME,
        };
        if (StoreMgr.GetResStoreInfo(name) is { } store)
            GameUI.CenterMessage($"STORE/{name.ToUpperInvariant()}_ARRIVED", "STORE/NOTICE_MERCHANT_ARRIVE", store.dockedIcon, duration: 3);
    }

    CombatReportSnapshot? SnapshotOf(MsgCombatEndRsp rsp, bool play)
    {
        var mode = battle.BattleMode;
        var from = play ? m_booking?.LevelUpFrom ?? 0 : 0;
        var to = play ? m_booking?.LevelUpTo ?? 0 : 0;
        var before = m_booking?.LastPlayerInfo;
        return mode switch
        {
            BATTLE_MODE_PVP => new CombatReportPvpSnapshot(rsp, play, from, to, battle.IsTestBattle),
            BATTLE_MODE_DUNGEON => new CombatReportRolSnapshot(rsp, play, from, to),
            BATTLE_MODE_RANDOM_DUNGEON => new CombatReportRandomDungeonSnapshot(rsp, play, from, to),
            BATTLE_MODE_SPECIAL_CHALLENGE => new SpecialChallengeReportSnapshot(rsp, play, from, to, mode),
            BATTLE_MODE_AWAKENING when rsp.awakeningResult?.progress == QUtility.PRECISION_PERCENTAGE => null,
            BATTLE_MODE_AWAKENING => new CombatReportAwakeningSnapshot(rsp, play, from, to),
            BATTLE_MODE_WORLDBOSS => new CombatReportWorldBossSnapshot(rsp, play, from, to),
            BATTLE_MODE_MINIBOSS => new MiniBossReportSnapshot(rsp, play, from, to, mode) { lastPlayerInfo = before },
            BATTLE_MODE_ALLIANCE_MINIBOSS => new CombatReportAllianceMiniBossSnapshot(rsp, play, from, to),
            BATTLE_MODE_ALLIANCE_CAMPAIGN => new CombatReportAllianceSnapshot(rsp, play, from, to),
            BATTLE_MODE_ALLIANCE_WAR => new CombatReportAllianceWarSnapshot(rsp, play, from, to, mode),
            BATTLE_MODE_TOURNAMENT => new CombatReportTournamentSnapshot(rsp, play, from, to, mode),
            _ => new CombatReportNormalSnapshot(rsp, play, from, to, mode) { lastPlayerInfo = before },
        };
    }
}
