namespace Quarnel;

/// <summary>An attack on one of the opponent's two defences.</summary>
public sealed class BattleMgrTournament : BattleMgrLastSide
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_TOURNAMENT;
    public override string Title => UIUtility.GetLocal("COMBAT/PVP");
    public override GameThingInfo? Price => null;
}
