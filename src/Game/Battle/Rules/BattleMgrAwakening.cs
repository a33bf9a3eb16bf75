namespace Quarnel;

/// <summary>A try at the trial that awakens a hero.</summary>
public sealed class BattleMgrAwakening : BattleMgrBossHealth
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_AWAKENING;
    public override string Title => UIUtility.GetLocal(Trial?.nameKey ?? "COMBAT/AWAKENING");
    public override GameThingInfo? Price => Food(Trial?.GetFoodCost(AwakeningMgr.GetAwakeningTrialById(Battle.AwakeningId)?.tryCount ?? 0));

    static ResAwakeningTrial? Trial => MgrResAwakeningTrial.GetAwakeningTrial(Battle.CampaignName);
}
