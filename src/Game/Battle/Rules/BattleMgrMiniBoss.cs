namespace Quarnel;

/// <summary>A stray on the road.</summary>
public sealed class BattleMgrMiniBoss : BattleMgrBosses
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_MINIBOSS;
    public override string Title => UIUtility.GetLocal("COMBAT/MINIBOSS");
    public override GameThingInfo? Price => Food(MgrResMiniBossInfo.GetResMiniBossInfo(Battle.CampaignUId)?.foodCost);
}
