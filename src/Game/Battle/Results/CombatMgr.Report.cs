/*
 * Supplies reports and replays with their texts, figures and button states, and carries out the
 * buttons. Much depends on IsPlayback, m_replayMode and m_replayBattleInfo: a replay with a record
 * works through the callbacks stored in it, while an instant replay goes by BattleId and
 * m_replayOwner. The Handle methods pass requests to BattleHistoryMgr or raise events, whereas
 * Revenge, CheatReport, Share and Replay return whether the press was dealt with. The mana effect
 * of fallen campaign enemies is played here too.
 */
using static net.quarnel.proto.BattleMode;

namespace Quarnel;

/// <summary>What reports and replays read, and what their buttons do.</summary>
public sealed partial class CombatMgr : ICombatReportStatsInfoProvider, ICombatReplayInfoProvider
{
    const string CAMPAIGN_DROP_MANA_FX = "fx_default_mana_acquisition";
    const float MANA_FX_SECONDS = 5;

    public bool isShareOnline;

    public event Action? onCheatReported, OnShareGreyClickHandle, OnReplayGreyClickHandle, OnShareClickHandle, OnReplayClickHandle;

    public ReplayMode replayMode => m_replayMode;
    public ICombatReplayInfoProvider replayInfoProvider => this;
    public bool canShareAndReplay { get; set; } = true;
    public bool showShare => true;
    public bool displayShare => true;

    /// <summary>An entry of the arena's history is shown.</summary>
    public bool isPvpHistory => IsPlayback && m_replayMode == ReplayMode.RM_HistoryReplay && m_replayBattleInfo is not null;

    /// <summary>
    /// False without a record, after a revenge was taken, for a missing or empty revengeId, and
    /// when that id is the player's own.
    /// </summary>
    public bool revengeable => m_replayBattleInfo is { hasBeenRevenged: false, revengeId: { Length: > 0 } foe } && foe != LocalUserId;

    static string? LocalUserId => QNetworkClient.Instance?.UserId;

    bool IsInstantReplay => m_replayMode == ReplayMode.RM_InstantReplay;

    public UICombatReportStats GetReportStats()
    {
        var stats = BattleStatistics.Gather(spellBots);
        stats.battleId = BattleId;
        stats.playerName = PlayerMgr.LocalPlayerName;
        // The general name for an enemy stands until something better is known: in playback the
        // recorded defender or the shared description, otherwise the opponent named in the
        // server's reply.
        stats.opponentName = UIUtility.GetLocal("CAMPAIGN/ENEMY_NAME");
        if (IsPlayback)
        {
            if (!string.IsNullOrEmpty(m_replayOwner.Name)) stats.playerName = m_replayOwner.Name;
            if (m_replayBattleInfo is { mode: BATTLE_MODE_PVP, defender.name: { Length: > 0 } defender }) stats.opponentName = defender;
            else if (IsInstantReplay && IsPvP && ShareDescId is { Length: > 0 } opponent) stats.opponentName = opponent;
            // Playback ends here, so its statistics get no shareInfo.
            return stats;
        }
        if (Report.Reply?.pvpOpponent is { } rival) stats.opponentName = rival.userName;
        // A battle against oneself, or one whose kind has no share key, gets no shareInfo.
        if (OpponentId != LocalUserId && GetShareDescId() is { Length: > 0 } descId)
            stats.shareInfo = new() { battleMode = BattleMode, descId = descId };
        return stats;
    }

    public string? GetShareDescId() => Kind.ShareKey;

    /// <summary>
    /// Without a record an empty one is used, so the verdict still lists the heroes on the field,
    /// but result, score and players keep their defaults.
    /// </summary>
    public MsgCombatEndRsp GetReplayEndData() => BattleStatistics.GetReplayEndData(m_replayBattleInfo ?? new());

    public void HandleReplay()
    {
        BattleHistoryMgr.Instance.RequestCombatReplay(ReplayMode.RM_InstantReplay, BattleId);
        OnReplayClickHandle?.Invoke();
    }

    public void HandleShare()
    {
        // Arena history is shared through BattleHistoryMgr; for other battles the event is all
        // that happens, and its subscribers do the rest.
        if (isPvpHistory) BattleHistoryMgr.Instance.RequestPvPCombatShare(m_replayBattleInfo);
        OnShareClickHandle?.Invoke();
    }

    public void HandleRevenge()
    {
        if (isPvpHistory) BattleHistoryMgr.Instance.RequestPvPCombatRevenge(m_replayBattleInfo);
    }

    public void HandleReplayGrey() => OnReplayGreyClickHandle?.Invoke();

    public void HandleShareGrey() => OnShareGreyClickHandle?.Invoke();

    /// <summary>
    /// An instant replay counts as dealt with although nothing is called. Otherwise the answer is
    /// false when the record has no callback.
    /// </summary>
    public bool Revenge() => IsInstantReplay || CallBack(m_replayBattleInfo?.revengeCallback);

    public bool CheatReport() => CallBack(m_replayBattleInfo?.cheatReportCallback);

    public bool Share()
    {
        // An instant replay has no need of a callback: the chat panel gets the battle's id, mode
        // and link key. True is returned even if there is no panel at the moment.
        if (!IsInstantReplay) return CallBack(m_replayBattleInfo?.shareCallback);
        GameUI.Common.OrNone()?.panelChat?._ShareInstantReplay(BattleId, BattleMode, Kind.LinkKey(ShareDescId, m_replayOwner.Name));
        return true;
    }

    public bool Replay()
    {
        // The flag below is cleared just when a replay was requested or its callback ran; a false
        // answer leaves it as it was.
        if (IsInstantReplay) BattleHistoryMgr.Instance.RequestCombatReplay(ReplayMode.RM_InstantReplay, BattleId);
        else if (!CallBack(m_replayBattleInfo?.replayCallback)) return false;
        isShareOnline = false;
        return true;
    }

    public void NotifyCheatRepored() => onCheatReported?.Invoke();

    public UICombatReplayInfo GetCombatReplayInfo()
    {
        // Without a record, the owner of the replay is shown as the attacker and the defender's
        // fields stay unset.
        if (m_replayBattleInfo is not { } replay) return CreateCombatCommonInfo();
        var isArena = replay.mode == BATTLE_MODE_PVP;
        // Someone who merely watches a battle of two others is not offered to share it.
        var tookPart = replay.userId == LocalUserId || replay.opponentUserId == LocalUserId;
        return new()
        {
            showRevenge = revengeable,
            showShare = isArena && tookPart && replay.shareCallback is not null,
            showCheatReport = isArena && replay.isDefender,
            cheatReported = replay.hasBeenReported,
            attackerName = replay.attacker.name,
            attackerIcon = replay.attacker.icon,
            attackerFrameIcon = replay.attacker.iconFrame,
            defenderName = replay.defender.name,
            defenderIcon = replay.defender.icon,
            defenderFrameIcon = replay.defender.iconFrame,
        };
    }

    UICombatReplayInfo CreateCombatCommonInfo() => new()
    {
        showShare = Kind.IsReplayShared && m_replayOwner.Id == LocalUserId,
        attackerName = m_replayOwner.Name,
        attackerIcon = m_replayOwner.Portrait,
        attackerFrameIcon = m_replayOwner.PortraitFrame,
    };

    bool CallBack(Action<UIReplayInfo>? callback)
    {
        // The null-forgiving mark holds because callers take the callback from m_replayBattleInfo
        // itself: if there is no record, the callback is null too and nothing is invoked.
        callback?.Invoke(m_replayBattleInfo!);
        return callback is not null;
    }

    void HandleCampaignUnitDied(int armyId)
    {
        if (!Kind.DropsMana || Settings.Has("ForbidCampaignManaDropFX")) return;
        // The pattern also rejects null, so an id for which no army is found ends here like a
        // friend's does.
        if (CombatObjMgr.Instance.GetArmy(armyId) is not { Team: Team.TEAM_ENEMY } army) return;
        // An effect that does not loop needs no timer. A looping one would play on, so a coroutine
        // stops it after MANA_FX_SECONDS.
        if (FXMgr.PlayFX(CAMPAIGN_DROP_MANA_FX, army.ICO_Center, Quaternion.Identity) is { IsLoop: true } fx) Run(KillCampaignUintDiedEffect(fx));
    }

    static IEnumerator<Wait> KillCampaignUintDiedEffect(IFXInstance fx)
    {
        yield return Wait.Seconds(MANA_FX_SECONDS);
        FXMgr.StopFX(fx);
    }
}
