namespace Quarnel;

/// <summary>A guest who won't leave the fair.</summary>
public sealed class BattleMgrEventBoss : BattleMgrLastSide
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_EVENT;
    public override string Title => UIUtility.GetLocal(MgrResEventBoss.GetInfo(Battle.CampaignName)?.displayName ?? "COMBAT/UNKNOWN");
}
