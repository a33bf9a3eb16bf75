/*
 * Holds the reply to one battle between its arrival and the report. Receive stores reply and error
 * and, when there is no error and a local player exists, runs a BattleBooking; CallReportScreen
 * then hands the reply and the booked level change to the battle's kind, which makes the report.
 * Clear forgets the reply, the error and the booking.
 */
namespace Quarnel;

/// <summary>Takes the server's verdict, has it booked, and opens the report that its kind of battle has.</summary>
public sealed class BattleReport(CombatMgr battle)
{
    BattleBooking? m_booking;

    public MsgCombatEndRsp? Reply { get; private set; }
    public ErrorCode Error { get; private set; }

    public CombatReportSnapshot? combatReportInfo { get; private set; }

    /// <summary>Before the rewards.</summary>
    public UIPlayerInfo? LastPlayerInfo => m_booking?.LastPlayerInfo;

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
        // The booking copies the player's level and experience while it is constructed, so it must
        // be created before Book adds the rewards. Otherwise the report's bar would start from the
        // new values.
        m_booking = new(battle, player, result);
        m_booking.Book();
    }

    public void CallReportScreen(bool playAnimation)
    {
        if (CombatMgr.IsPlayback || Reply is not { } reply) return;
        combatReportInfo = battle.Kind.ReportOn(reply, playAnimation,
            playAnimation ? m_booking?.LevelUpFrom ?? 0 : 0, playAnimation ? m_booking?.LevelUpTo ?? 0 : 0);
        combatReportInfo?.Open();
        if (battle.Kind.MayHaveGuests && AllianceMgr.isInAlliance)
            AllianceMessage.SendAllianceGuardiansHireableReq(BattleMode.BATTLE_MODE_CAMPAIGN);
        if (reply.merchantNotice) Announce(battle.Kind.Merchant);
    }

    static void Announce(string merchant)
    {
        if (StoreMgr.GetResStoreInfo(merchant) is { } store)
            GameUI.CenterMessage($"STORE/{merchant.ToUpperInvariant()}_ARRIVED", "STORE/NOTICE_MERCHANT_ARRIVE", store.dockedIcon, duration: 3);
    }
}
