/*
 * Serves a mini boss met on the map, won as soon as the bosses present in the first frame are
 * dead, with no time limit. CampaignUId finds price and name, while the encounter is built from
 * Opening.campaignName.
 */
namespace Quarnel;

/// <summary>A stray on the road.</summary>
public sealed class BattleMgrMiniBoss : BattleMgrBosses
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_MINIBOSS;
    public override string Title => UIUtility.GetLocal("COMBAT/MINIBOSS");
    protected override GameThingInfo? PriceNow => Food(MgrResMiniBossInfo.GetResMiniBossInfo(CampaignUId)?.foodCost);
    public override string? EnemyId => CampaignUId;
    public override string? Encounter => $"MiniBoss_{Opening.campaignName}";
    /// <summary>
    /// Turns off what the base class sets for boss battles.
    /// </summary>
    public override bool HasSteadyBosses => false;

    public override string? NameOf(string key) => Local(MgrResMiniBossInfo.GetResMiniBossInfo(key)?.name);

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        new MiniBossReportSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo, Mode) { lastPlayerInfo = Battle.Report.LastPlayerInfo };

    /// <summary>
    /// Switches straight to the region map, passing over the base class's return to the ranking
    /// board.
    /// </summary>
    public override void LeaveField() => Context.SwitchTo(ContextNodeType.RegionSelect);
}
