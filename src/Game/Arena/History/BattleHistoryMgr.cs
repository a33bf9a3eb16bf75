/*
 * Keeps the player's attack and defence records as the server sent them and turns them into
 * entries for the lists on demand. UpdateBattleList sends the request, HandleCombatBattleListRsp
 * stores the answer and raises onHistoryUpdateComplete, and listeners then read through
 * GetHistory. Entries are built anew at each call, and their callbacks lead back into this class.
 */
namespace Quarnel;

/// <summary>The arena's battles, those that the player has fought and those that his defences had to fight. Loads replays for everybody else too.</summary>
public sealed partial class BattleHistoryMgr : IPvpHistoryInfoProvider
{
    const int ANY_CHAPTER = 1;      // the answer holds all of them

    sealed class Shared { public BattleHistoryMgr? s_instance; }

    List<PvpBattleHistory>? m_attackList, m_defenseList;
    UIReplayInfo? m_curReplayInfo;

    public event Action? onHistoryUpdateComplete;

    /// <summary>
    /// Created at the first access and kept in the Shared state that World hands out.
    /// </summary>
    public static BattleHistoryMgr Instance => World.State<Shared>().s_instance ??= new();

    public int rank => LocalPlayer?.rank ?? 0;
    public int rating => LocalPlayer?.rating ?? 0;
    public int level => LocalPlayer?.level ?? 0;
    public string nameStr => LocalPlayer?.name ?? "";

    static Player? LocalPlayer => PlayerMgr.GetLocalPlayer();

    /// <summary>The player's place stands on the board, whose answer comes first.</summary>
    public void RequestUpdateHistory(Action<ErrorCode>? answered = null)
    {
        // Only the second request carries the callback, so it reports on the battle list and not
        // on the board.
        PlayerMessage.SendPvpLeaderBoardReq(PvpLeaderboardType.PvpLBBest);
        UpdateBattleList(answered);
    }

    public UIReplayInfo? GetDetail(long battleId) => null;

    public IReadOnlyCollection<UIReplayInfo> GetAttackHistoryList() => GetHistory(isAttack: true, chapter: null);

    public IReadOnlyCollection<UIReplayInfo> GetDefendHistoryList() => GetHistory(isAttack: false, chapter: null);

    public void UpdateBattleList(Action<ErrorCode>? answered = null) => CombatMessage.SendCombatBattleListReq(ANY_CHAPTER, answered);

    public void HandleCombatBattleListRsp(MsgCombatBattleListRsp? rsp)
    {
        // A missing or empty list leaves the earlier one in place. What arrives is copied into a
        // list of this class's own.
        if (rsp is { pvpAttackHistory.Count: > 0 }) m_attackList = [.. rsp.pvpAttackHistory];
        if (rsp is { pvpDefendHistory.Count: > 0 }) m_defenseList = [.. rsp.pvpDefendHistory];
        if (rsp is { pvpAttackHistory.Count: 0, pvpDefendHistory.Count: 0 }) Log.Info("No Battles found.  Get out there and fight!");
        // Raised even for a null answer, so that listeners hear of the end of every request that
        // gets here.
        onHistoryUpdateComplete?.Invoke();
    }

    /// <summary>
    /// Newest battle first. Without a chapter nothing is filtered out, and before the first answer
    /// the result is empty. Sorting follows the conversion because it reads the end time from the
    /// entry.
    /// </summary>
    public List<UIReplayInfo> GetHistory(bool isAttack, int? chapter)
    {
        var records = (isAttack ? m_attackList : m_defenseList) ?? [];
        return
        [
            .. records.Where(record => chapter is null || record.chapter == chapter)
                .Select(record => isAttack ? AttackEntry(record) : DefenceEntry(record))
                .OrderByDescending(static entry => entry.battleEndTime),
        ];
    }

    /// <summary>
    /// Not its own inverse: a retreat turns into a victory, and that would turn back into a defeat.
    /// Apply it once per entry.
    /// </summary>
    public static CombatResult InvertResult(CombatResult inResult) => inResult switch
    {
        CombatResult.CombatResult_Victory => CombatResult.CombatResult_Defeat,
        CombatResult.CombatResult_Defeat or CombatResult.CombatResult_Retreat => CombatResult.CombatResult_Victory,
        _ => CombatResult.CombatResult_Unknown,
    };

    UIReplayInfo AttackEntry(PvpBattleHistory record) => WithActions(new(LocalPlayer?.m_userId ?? "", record));

    UIReplayInfo DefenceEntry(PvpBattleHistory record)
    {
        // The entry is made out in the attacker's name, so userId and opponentUserId both hold the
        // opponent's id here.
        var entry = WithActions(new(record.opponentId, record));
        entry.isDefender = true;
        entry.revengeCallback = RequestPvPCombatRevenge;
        // The record tells the result from the attacker's side. After this step IsVictory means
        // that the defence has held.
        entry.result = InvertResult(entry.result);
        return entry;
    }

    UIReplayInfo WithActions(UIReplayInfo entry)
    {
        entry.replayCallback = RequestPvPCombatReplay;
        entry.shareCallback = RequestPvPCombatShare;
        entry.statsCallback = RequestPvPCombatStats;
        entry.cheatReportCallback = RequestPvPCheatReport;
        entry.subMenuCallback = RequestPvPSubMenu;
        return entry;
    }
}
