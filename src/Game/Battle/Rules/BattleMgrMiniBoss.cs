namespace Quarnel;

/// <summary>A stray on the road.</summary>
public sealed class BattleMgrMiniBoss : BattleMgrBosses
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_MINIBOSS;
    public override string Title => UIUtility.GetLocal("COMBAT/MINIBOSS");
    public override GameThingInfo? Price => Food(MgrResMiniBossInfo.GetResMiniBossInfo(Battle.CampaignUId)?.foodCost);
    public override string? EnemyId => Battle.CampaignUId;
    public override string? Encounter => $"MiniBoss_{Battle.CampaignName}";
    public override bool HasSteadyBosses => false;

    public override string? NameOf(string key) => Local(MgrResMiniBossInfo.GetResMiniBossInfo(key)?.name);

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        new MiniBossReportSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo, Mode) { lastPlayerInfo = Battle.Report.LastPlayerInfo };

    public override void LeaveField() => Context.SwitchTo(ContextNodeType.RegionSelect);
}
