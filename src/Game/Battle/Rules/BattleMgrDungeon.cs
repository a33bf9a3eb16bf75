namespace Quarnel;

/// <summary>Each dungeon has rules of its own.</summary>
public sealed class BattleMgrDungeon : BattleKind
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_DUNGEON;
    public override string Title => UIUtility.GetLocal("COMBAT/DUNGEON");
    public override GameThingInfo? Price => DungeonMgr.GetDungeonTier(Battle.RealmId) is { } tier ? Food(DungeonMgr.GetFoodCost(DungeonMgr.Instance[tier.defId])) : null;
    public override BattleEditTeamBasicSnapshot? Editor => DungeonEditTeamSnapshot.s_dungeonEditTeamSnapshot;
    public override bool MayHaveGuests => true;
    public override string Merchant => StoreMgr.S_ROL_MERCHAN_NAME;
    public override float BattleEndDelay => 1.5f;
    public override bool ShowUIProgressBar => true;
    public override bool ShowUIProgressBarGradient => true;
    public override ProgressValueFormat ShowUIProgressBarTime => RealmMgr.Instance.ShowUIProgressBarTime();

    public override void SetRetreat() => RealmMgr.Instance.Retreat();

    public override void UpdateBattle() => RealmMgr.Instance.UpdateRealm();

    public override bool IsComplete() => RealmMgr.Instance.IsRealmComplete();

    public override void GetFinalResults(out CombatResult result, out int score, out float progress) =>
        RealmMgr.Instance.GetFinalResults(out result, out score, out progress);

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        new CombatReportRolSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo);

    public override void LeaveField()
    {
        if (Context.IsNodeAbove(ContextNodeType.RolSetup))
        {
            Context.SwitchOutParam(new() { Trigger = ContextNodeType.RolSetup });
            TutorialMgr.Instance.AddEventCondition(TutorialEventCondition.In_RolSetup);
        }
        else base.LeaveField();
    }
}
