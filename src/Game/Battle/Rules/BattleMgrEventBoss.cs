/*
 * Serves the battle with an event boss, whose name and food cost are found by
 * Opening.campaignName. The last side standing wins, so the boss's death alone doesn't end it
 * while others of his side live.
 */
namespace Quarnel;

/// <summary>A guest who won't leave the fair.</summary>
public sealed class BattleMgrEventBoss : BattleMgrLastSide
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_EVENT;
    /// <summary>
    /// A boss without a name gets the general title for the unknown.
    /// </summary>
    public override string Title => NameOf(Opening.campaignName) ?? UIUtility.GetLocal("COMBAT/UNKNOWN");
    protected override GameThingInfo? PriceNow => Food(Boss?.foodCost);
    public override string? EnemyId => Opening.campaignName;

    ResEventBossInfo? Boss => MgrResEventBoss.GetInfo(Opening.campaignName);

    public override string? NameOf(string key) => Local(MgrResEventBoss.GetInfo(key)?.displayName);

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        new EventBossReportSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo, Mode) { lastPlayerInfo = Battle.Report.LastPlayerInfo };
}
