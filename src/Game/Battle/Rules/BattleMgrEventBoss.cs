namespace Quarnel;

/// <summary>A guest who won't leave the fair.</summary>
public sealed class BattleMgrEventBoss : BattleMgrLastSide
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_EVENT;
    public override string Title => UIUtility.GetLocal(Boss?.displayName ?? "COMBAT/UNKNOWN");
    public override GameThingInfo? Price => Food(Boss?.foodCost);

    static ResEventBossInfo? Boss => MgrResEventBoss.GetInfo(Battle.CampaignName);
}
