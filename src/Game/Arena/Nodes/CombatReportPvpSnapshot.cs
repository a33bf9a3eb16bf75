/*
 * Builds the report of a finished battle between players from the server's end message and leads
 * on from there. Open switches to the report with this object as its snapshot, and GetOwner and
 * GetOpponent supply the two sides with ratings, defence points and hero rows. The player then
 * retries through the team editor or goes forward to one of three places. Refills are passed to
 * the latest PVPNodeSnapShot and do nothing if there is none.
 */
namespace Quarnel;

/// <summary>The report of a battle between players.</summary>
/// <param name="isTestPvp">The player has attacked his own defence.</param>
public sealed class CombatReportPvpSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo, bool isTestPvp)
    : CombatReportSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo), ICombatReportPVPInfo
{
    readonly string m_retryOpponentId = rsp.pvpRetryId ?? "";
    /// <summary>
    /// A retry costs one ticket if the message names no price; a price of 0 that was specified
    /// stays 0.
    /// </summary>
    readonly int m_pvpChapter = rsp.pvpChapter, m_cost = rsp.pvpRetryCostSpecified ? rsp.pvpRetryCost : 1;

    public int ticket => PlayerMgr.GetLocalPlayer()?.GetResource(ResourceType.ResPvpTicket) ?? 0;
    public int ticketCost => m_cost;

    public override void Open()
    {
        if (rsp.result == CombatResult.CombatResult_Victory) TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.PvpCombatWin);
        ClientContext.Instance.SwitchIn(ContextNodeType.PvpReport, new() { Snapshot = this, BI = "screen_combat_replayend" });
    }

    public bool ShowRetry() => m_retryOpponentId != "";

    public UIPVPReportTeamInfo GetOwner()
    {
        // The full record brings name, level and power along. The small one has only ratings, and
        // the rest is taken from the local player.
        var side = rsp.pvpSelf is { } self ? SideOf(self) : SideOf(rsp.pvpSelfMini);
        side.denfensePoint = rsp.orgDefensePoint;
        side.addDefensePoint = rsp.offsetDefensePoint;
        side.rewards = [.. rsp.rewards.Select(Describe)];
        side.heroes = RowsOf(rsp.resultHeroes.Select(static entry => entry.hero!), rsp.deadHeroes, isOwn: true);
        return side;
    }

    public UIPVPReportTeamInfo GetOpponent()
    {
        // Without an opponent's record the side stays blank and its points are 0, but the heroes
        // are still listed, as they come from the message itself.
        var side = rsp.pvpOpponent is { } opponent ? SideOf(opponent) : new();
        side.denfensePoint = rsp.pvpOpponent?.denfensePoint ?? 0;
        side.addDefensePoint = rsp.pvpOpponent?.offsetDefensePoint ?? 0;
        side.heroes = RowsOf(rsp.enemyHeroes, rsp.enemyDeadHeros, isOwn: false);
        return side;
    }

    /// <summary>Spends no ticket yet.</summary>
    public bool PvpRetry()
    {
        // Only compares: with 0 tickets and a cost of 1 the editor is not opened.
        if (ticket < m_cost) return false;
        ClientContext.Instance.SwitchIn(ContextNodeType.CampaignEditTeam, new()
        {
            Snapshot = new PvpEditTeamSnapshot(m_pvpChapter, "", m_retryOpponentId), BI = "pvp_battle_attack",
        });
        return true;
    }

    public void SendRefillTicket(bool query, Action<ErrorCode>? answered = null) => PVPNodeSnapShot.Instance?.SendRefill(query, answered);

    public UIPVPRefillViewInfo? GetRefillInfo() => PVPNodeSnapShot.Instance?.GetRefillInfo();

    public override void TurnForward()
    {
        // If the lock is not granted, neither the switch nor the tutorial's trigger happens.
        if (!TakeTurnForwardLock()) return;
        // The test against the own defence is asked first and wins if both tests apply.
        if (isTestPvp) ClientContext.Instance.SwitchOut(ContextNodeType.DefendDeploy);
        else if (rsp.isPvpTestAll) ClientContext.Instance.SwitchOut(ContextNodeType.AllianceMain);
        else ClientContext.Instance.SwitchOutParam(new() { Trigger = ContextNodeType.RegionSelect, UseCache = true });
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.CombatResultConfirm);
    }

    static UIPVPReportTeamInfo SideOf(CombatPvpEndPlayerData side) => new()
    {
        name = side.userName ?? "",
        level = side.level,
        power = side.power,
        playerIcon = side.portrait ?? "",
        playerFrameIcon = side.portraitFrame ?? "",
        rating = side.ratingNty?.orgRating ?? 0,
        addRating = side.ratingNty?.ratingOffset ?? 0,
    };

    /// <summary>
    /// A missing rating gives zeros, and without a local player nothing but the ratings is filled
    /// in.
    /// </summary>
    static UIPVPReportTeamInfo SideOf(CombatPvpRatingNty? rating)
    {
        var side = new UIPVPReportTeamInfo { rating = rating?.orgRating ?? 0, addRating = rating?.ratingOffset ?? 0 };
        if (PlayerMgr.GetLocalPlayer() is not { } player) return side;
        side.name = player.name;
        side.level = player.level;
        side.playerIcon = player.portrait;
        side.playerFrameIcon = player.portraitFrame;
        // The power is that of the attack team as it stands when the report is read, or 0 without
        // such a team.
        side.power = player.Teams.GetTeam(BattleTeamType.BattleTeam_Pvp, null)?.GetPower() ?? 0;
        return side;
    }

    /// <summary>
    /// Heroes whose id is among the fallen get the status Invalid, the others Common. OfType drops
    /// the heroes for which no row could be made, so the list may be shorter than its source.
    /// </summary>
    static List<UIBattlePlayerHeroInfo> RowsOf(IEnumerable<MemHero> heroes, List<string> fallen, bool isOwn) =>
    [
        .. heroes.Select(hero => SnapshotUtility.CreateUIBattlePvePlayerHeroInfo(
            fallen.Contains(hero.id) ? HeroItemStatus.Invalid : HeroItemStatus.Common, hero, isOwn, hpRate: 0)).OfType<UIBattlePlayerHeroInfo>(),
    ];
}
