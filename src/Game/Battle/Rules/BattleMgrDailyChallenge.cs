/*
 * Serves a daily challenge, looked up by Opening.challengeId, under the rules of the last side
 * standing. The price hangs on the offer last held by DailyChallengeProvider: another player's
 * challenge costs food, one's own doesn't. When the verdict arrives, Book shares the challenge and
 * reports a win.
 */
namespace Quarnel;

/// <summary>The player's own visitor, or that of somebody who has called for help.</summary>
public sealed class BattleMgrDailyChallenge : BattleMgrLastSide
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_DAILY_CHALLENGE;
    public override string Title => UIUtility.GetLocal("COMBAT/DAILY_CHALLENGE");

    /// <summary>One's own visitor is free.</summary>
    protected override GameThingInfo? PriceNow =>
        DailyChallengeProvider.s_lastDailyChallengeProvider is { } offer && !offer.IsOwnChallenge() ? Food(offer.CostNum) : null;

    /// <summary>
    /// PriceNow gives null for one's own visitor, but also when no offer is held.
    /// </summary>
    public override bool IsForNothing => Price is null;
    public override string? EnemyId => Opening.challengeId;
    public override string? Encounter => Visitor?.campaignId;
    public override bool MarksBosses => true;
    public override bool TellsAllOfBosses => true;
    /// <summary>
    /// Null for an unknown visitor, which then sets no cooldown of its own.
    /// </summary>
    public override float? EnemyCooldown => Visitor?.abilityCD;

    ResDailyChallenge? Visitor => MgrResDailyChallenge.GetResDailyChallenge(Opening.challengeId);

    public override string? NameOf(string key) => Local(MgrResDailyChallenge.GetResDailyChallenge(key)?.nameKey);

    public override void Book(Player player, MsgCombatEndRsp verdict)
    {
        // Without a challenge id in the verdict there is nothing to share or report.
        if (!verdict.challengeIdSpecified) return;
        ChallengeSharing.ShareDaily(Battle.BattleId, player, verdict);
        // The event goes out for a win alone, whereas the sharing above is called for a defeat as
        // well.
        if (IsVictory(verdict)) Notify(GameEventType.GAME_EVENT_TYPE_DAILYCHALLENGE, new(verdict.challengeId));
    }

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        new DailyChallengeReportSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo, Mode) { lastPlayerInfo = Battle.Report.LastPlayerInfo };
}
