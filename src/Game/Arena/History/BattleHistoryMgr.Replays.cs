/*
 * Asks the server for replays and battle summaries and passes the answers on to the combat manager
 * or to a dialog. Requests leave through CombatMessage; HandleCombatReplayRsp takes a replay's
 * answer, checks it and starts loading by its mode. Choosing a replay or the statistics of an
 * entry stores it in m_curReplayInfo, and the report's numbers and its replay, revenge and share
 * buttons all work on that entry, so a choice has to come before them.
 */
namespace Quarnel;

/// <summary>Replays, whoever asks for them, and the statistics of the battle that was chosen last.</summary>
public sealed partial class BattleHistoryMgr : ICombatReportStatsInfoProvider
{
    public bool isPvpHistory => true;
    public bool revengeable => false;
    public bool showShare => true;
    public bool IsPvpTestAll => false;
    public bool canShareAndReplay => true;
    public bool displayShare => true;

    public void RequestPvPCombatReplay(UIReplayInfo? info)
    {
        if (info is null) return;
        GameUI.CloseDialog("PVPNode");
        // Must be set before the request, which attaches the remembered entry only if its battle
        // id matches.
        m_curReplayInfo = info;
        RequestCombatReplay(ReplayMode.RM_HistoryReplay, info.battleId);
    }

    public void HandlePvPReplayClicked(UIReplayInfo replayInfo) => Replay(replayInfo.battleId);

    public bool Replay(long battleId)
    {
        RequestCombatReplay(ReplayMode.RM_HistoryReplay, battleId);
        return true;
    }

    /// <summary>
    /// With battle 7 remembered, asking for 7 sends the entry along, while asking for 8 sends null.
    /// With nothing remembered the comparison is false as well.
    /// </summary>
    public void RequestCombatReplay(ReplayMode mode, long battleId) =>
        CombatMessage.SendCombatReplayReq(mode, battleId, m_curReplayInfo?.battleId == battleId ? m_curReplayInfo : null);

    /// <param name="entry">Without one there is no revenge and no report.</param>
    public static void HandleCombatReplayRsp(MsgCombatReplayRsp? rsp, UIReplayInfo? entry)
    {
        if (QNetworkClient.IsAskerGone || QNetworkClient.IsAwaited(MessageId.MSG_MANOR_ENTER_REQ)) return;       // he may be on his way home
        if (!CheckReplayRsp(rsp))
        {
            Log.Error("Received Invalid Replay Response message from the server.");
            return;
        }
        switch (rsp!.replayMode)
        {
            case ReplayMode.RM_HistoryReplay:
                CombatMgr.Instance.HandleLoadReplay(entry, rsp);
                break;
            case ReplayMode.RM_InstantReplay: CombatMgr.Instance.HandleLoadReplay(null, rsp); break;
            default: Log.Error("Mismatched BattleId in ReplayInfo and CombatReplayRsp.  Replay not started."); break;
        }
    }

    /// <summary>
    /// A null at any step of the path makes the pattern false, so a true result also proves that
    /// the answer itself is not null.
    /// </summary>
    public static bool CheckReplayRsp(MsgCombatReplayRsp? rsp) =>
        rsp?.replayData?.header is { battleIdSpecified: true, modeSpecified: true, sceneSpecified: true };

    public void RequestCombatReplaySummary(string userId, long battleId) => CombatMessage.SendCombatReplaySummaryReq(userId, battleId);

    public void HandleCombatReplaySummaryRsp(MsgCombatReplaySummaryRsp? rsp)
    {
        if (rsp?.pvpBattleHistory is not { } record || QNetworkClient.IsAskerGone) return;
        // The initializer runs after the constructor and so replaces the revenge id copied from
        // the record.
        GameUI.OpenDialog("ReplayInfo", new UIReplayInfo(rsp.userId, record)
        {
            revengeId = "", replayCallback = RequestPvPCombatReplay, cheatReportCallback = RequestPvPCheatReport,
        });
    }

    public void RequestPvPCombatStats(UIReplayInfo info) => m_curReplayInfo = info;

    public UIReplayInfo? GetCurReplayInfo() => m_curReplayInfo;

    /// <summary>Nothing was counted in a battle that is only remembered: names without numbers.</summary>
    public UICombatReportStats? GetReportStats()
    {
        if (m_curReplayInfo is not { } entry) return null;
        // The entry keeps its sides as attacker and defender. For a battle that was defended, the
        // player is therefore read from the defender.
        var (own, other) = entry.isDefender ? (entry.defender, entry.attacker) : (entry.attacker, entry.defender);
        return new()
        {
            playerName = own.name, opponentName = other.name == "" ? UIUtility.GetLocal("CAMPAIGN/ENEMY_NAME") : other.name, battleId = entry.battleId,
        };
    }

    /// <summary>
    /// Does nothing before an entry was chosen, because the request returns on null.
    /// </summary>
    public void HandleReplay() => RequestPvPCombatReplay(m_curReplayInfo);

    public void HandleRevenge() => RequestPvPCombatRevenge(m_curReplayInfo);

    public void HandleShare() => RequestPvPCombatShare(m_curReplayInfo);

    public void HandleReplayGrey() { }

    public void HandleShareGrey() { }
}
