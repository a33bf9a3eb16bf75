namespace Quarnel;

/// <summary>An attack on a place of the Heath.</summary>
public sealed class BattleMgrAllianceWar : BattleMgrLastSide
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_ALLIANCE_WAR;
    public override string Title => UIUtility.GetLocal("COMBAT/ALLIANCE_WAR");
    /// <summary>It takes a token besides.</summary>
    public override GameThingInfo? Price => Food(AllianceWarMgr.Instance.GetFoodCost(AllianceWarMgr.Instance.AttackingNode));
}
