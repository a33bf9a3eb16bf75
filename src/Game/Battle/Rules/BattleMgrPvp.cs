namespace Quarnel;

/// <summary>An attack in the Ring, a friendly fight, or a trial of one's own defence.</summary>
public sealed class BattleMgrPvp : BattleMgrLastSide
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_PVP;
    public override string Title => UIUtility.GetLocal("COMBAT/PVP");
    public override GameThingInfo? Price => Battle.IsTestBattle || Battle.IsPvpTestAll ? null : new() { thing = GameThing.GamePvpTicket, count = 1 };
}
