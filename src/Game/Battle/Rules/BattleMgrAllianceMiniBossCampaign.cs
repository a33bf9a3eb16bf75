namespace Quarnel;

/// <summary>The stray whom a house wears down.</summary>
public sealed class BattleMgrAllianceMiniBossCampaign : BattleMgrBosses
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_ALLIANCE_MINIBOSS;
    public override string Title => UIUtility.GetLocal("COMBAT/ALLIANCE_MINIBOSS");
    public override GameThingInfo? Price => Food(AllianceMiniBossMgr.Instance.GetFoodCost());
    public override BattleEditTeamBasicSnapshot? Editor => AllianceMiniBossEditTeamSnapshot.s_editTeamSnapshot;

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        new CombatReportAllianceMiniBossSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo);
}
