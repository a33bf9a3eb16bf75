namespace Quarnel;

/// <summary>Never decided: the lesson ends the battle.</summary>
public sealed class BattleMgrTutorial : BattleKind
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_TUTORIAL;
    public override string Title => UIUtility.GetLocal("COMBAT/TUTORIAL");
    protected override GameThingInfo? PriceNow => null;
    public override bool IsLesson => true;
    public override bool MustEarnAuto => true;
    public override bool EnemyFiresAbilities => false;
    public override TutorialEventCondition LessonCondition => TutorialEventCondition.In_Battle_TUTORIAL;
    public override float BattleEndDelay => 0;

    public override void SetRetreat() { }

    public override void UpdateBattle() { }

    public override bool IsComplete() => false;

    public override void GetFinalResults(out CombatResult result, out int score, out float progress)
    {
        result = CombatResult.CombatResult_Unknown;
        score = 0;
        progress = 0;
    }

    public override string? NameOf(string key) => Local(CampaignMgr.GetResCampaignInfo(key)?.DisplayName);

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        null;

    public override void LeaveDeploy() => Context.SwitchOut(ContextNodeType.None);

    /// <summary>The lesson leads on.</summary>
    public override void LeaveField() => Log.Info("Tutorial Result Confirm.");
}
