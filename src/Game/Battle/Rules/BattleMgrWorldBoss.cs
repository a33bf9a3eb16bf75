/*
 * Gives the rules for a fight against the world boss on top of BattleMgrBosses. Title, encounter
 * and names are looked up in the boss's campaign record by the campaign name of the opening.
 */
namespace Quarnel;

/// <summary>The giant whom everybody wears down.</summary>
public sealed class BattleMgrWorldBoss : BattleMgrBosses
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_WORLDBOSS;
    /// <summary>
    /// The boss's own name comes first; the general label serves only when NameOf yields null.
    /// </summary>
    public override string Title => NameOf(Opening.campaignName) ?? UIUtility.GetLocal("COMBAT/WORLDBOSS");
    protected override GameThingInfo? PriceNow => Food(WorldBossMgr.Instance.GetFoodCost());
    public override string? Encounter => MgrResWorldBossCampaign.GetWorldBossCampaign(Opening.campaignName)?.encounterId;
    public override bool MarksBosses => true;
    public override bool HasBossPartners => true;
    public override string? ShareKey => Opening.campaignName;

    public override string? NameOf(string key) => Local(MgrResWorldBossCampaign.GetWorldBossCampaign(key)?.nameKey);

    /// <summary>
    /// Counts one try for every booked battle; the verdict is not read, so a lost fight counts like
    /// a won one.
    /// </summary>
    public override void Book(Player player, MsgCombatEndRsp verdict) => WorldBossMgr.Instance.AddTryCount();

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        new CombatReportWorldBossSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo);
}
