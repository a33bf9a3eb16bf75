namespace Quarnel;

/// <summary>A try at the trial that awakens a hero.</summary>
public sealed class BattleMgrAwakening : BattleMgrBossHealth
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_AWAKENING;
    public override string Title => UIUtility.GetLocal(MgrResAwakeningTrial.GetAwakeningTrial(Battle.CampaignName)?.nameKey ?? "COMBAT/AWAKENING");
}
