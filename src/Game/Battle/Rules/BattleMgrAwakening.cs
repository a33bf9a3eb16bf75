/*
 * Serves the trial of a hero's awakening. Two keys are at work: Opening.campaignName finds the
 * trial's definition, Opening.awakeningId the player's own record of it. The battle is won when
 * the bosses are dead, with their hit points on the bar.
 */
namespace Quarnel;

/// <summary>A try at the trial that awakens a hero.</summary>
public sealed class BattleMgrAwakening : BattleMgrBossHealth
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_AWAKENING;
    public override string Title => NameOf(Opening.campaignName) ?? UIUtility.GetLocal("COMBAT/AWAKENING");
    /// <summary>
    /// The cost depends on the tries so far, and a trial without a record counts as 0 tries.
    /// Without a definition Food gets null.
    /// </summary>
    protected override GameThingInfo? PriceNow => Food(Trial?.GetFoodCost(AwakeningMgr.GetAwakeningTrialById(Opening.awakeningId)?.tryCount ?? 0));
    public override string? EnemyId => Opening.awakeningId;
    public override bool HasBossFlags => false;
    public override string? ShareKey => Opening.campaignName;

    ResAwakeningTrial? Trial => MgrResAwakeningTrial.GetAwakeningTrial(Opening.campaignName);

    public override string? NameOf(string key) => Local(MgrResAwakeningTrial.GetAwakeningTrial(key)?.nameKey);

    /// <summary>The hero's awakening tells of the last blow.</summary>
    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        verdict.awakeningResult?.progress == QUtility.PRECISION_PERCENTAGE
            ? null
            : new CombatReportAwakeningSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo);

    /// <summary>
    /// Goes back to the hero choice after a fight, and to no particular node otherwise.
    /// </summary>
    public override void LeaveField() => Context.SwitchOut(HasFought ? ContextNodeType.HeroTempleSelect : ContextNodeType.None);
}
