namespace Quarnel;

/// <summary>A guest who won't leave the fair.</summary>
public sealed class BattleMgrEventBoss : BattleMgrLastSide
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_EVENT;
    public override string Title => NameOf(Battle.CampaignName) ?? UIUtility.GetLocal("COMBAT/UNKNOWN");
    public override GameThingInfo? Price => Food(Boss?.foodCost);
    public override string? EnemyId => Battle.CampaignName;

    static ResEventBossInfo? Boss => MgrResEventBoss.GetInfo(Battle.CampaignName);

    public override string? NameOf(string key) => Local(MgrResEventBoss.GetInfo(key)?.displayName);

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        new EventBossReportSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo, Mode) { lastPlayerInfo = Battle.Report.LastPlayerInfo };
}
