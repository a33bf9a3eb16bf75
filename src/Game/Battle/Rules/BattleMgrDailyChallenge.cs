namespace Quarnel;

/// <summary>The player's own visitor, or that of somebody who has called for help.</summary>
public sealed class BattleMgrDailyChallenge : BattleMgrLastSide
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_DAILY_CHALLENGE;
    public override string Title => UIUtility.GetLocal("COMBAT/DAILY_CHALLENGE");
    /// <summary>One's own visitor is free.</summary>
    public override GameThingInfo? Price => Food(DailyChallengeProvider.s_lastDailyChallengeProvider is { } visitor && !visitor.IsOwnChallenge() ? visitor.CostNum : 0);
    public override BattleEditTeamBasicSnapshot? Editor => DailyChallengeEditTeamSnapshot.s_dailyChallengeEditTeamSnapshot;

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        new DailyChallengeReportSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo, Mode) { lastPlayerInfo = Battle.Report.LastPlayerInfo };
}
