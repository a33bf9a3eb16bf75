namespace Quarnel;

/// <summary>No battle yet: the player places those who will defend for him. The protocol has no mode for that, so it passes for the road's.</summary>
public sealed class BattleMgrDefence : BattleMgrLastSide
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_CAMPAIGN;
    public override string Title => UIUtility.GetLocal("COMBAT/DEFEND_DEPLOY");
    protected override GameThingInfo? PriceNow => null;
    public override bool MustEarnAuto => true;

    public override string? NameOf(string key) => null;

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        null;
}
