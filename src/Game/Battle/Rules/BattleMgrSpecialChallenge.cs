/*
 * Serves one floor of the special challenge: Opening.challengeId finds the challenge and
 * Opening.campaignTier the tier within it. The last side standing wins, or the one with more
 * living armies when time is up.
 */
namespace Quarnel;

/// <summary>A floor of the Long Stair.</summary>
public sealed class BattleMgrSpecialChallenge : BattleMgrLastSide
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_SPECIAL_CHALLENGE;
    public override string Title => UIUtility.GetLocal("COMBAT/SPECIAL_CHALLENGE");
    protected override GameThingInfo? PriceNow => Food(SpecialChallengeMgr.FoodCost);
    public override string? EnemyId => Opening.challengeId;
    /// <summary>
    /// Read per tier, so floors of one challenge can differ; null if the tier isn't found.
    /// </summary>
    public override float? EnemyCooldown => MgrResSpecialChallenge.GetChallengeTier(Opening.challengeId, Opening.campaignTier)?.abilityCD;

    public override string? NameOf(string key) => Local(MgrResSpecialChallenge.GetChallenge(key)?.GetNameKey(0));

    public override void Book(Player player, MsgCombatEndRsp verdict)
    {
        // Shares after a defeat too, unless the configuration turns it off; without an entry it is
        // on.
        if (GameCore.Configuration.GetBool("EnableSpecialChallengeAutoShare", true)) ChallengeSharing.ShareSpecial(Battle.BattleId, player, verdict);
    }

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        new SpecialChallengeReportSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo, Mode);
}
