/*
 * Describes a battle that never finishes by its own rules: IsComplete stays false, and the final
 * result is always unknown, with no score and no report. Whoever drives the lesson can read the
 * state of the fight from the static IsFought and IsDecided, which look at the current battle and
 * not at an instance of this class.
 */
namespace Quarnel;

/// <summary>Has no result: the lesson ends the battle.</summary>
public sealed class BattleMgrTutorial : BattleKind
{
    /// <summary>A lesson's fight is on, and one of its sides has fallen.</summary>
    public static bool IsDecided => IsFought && !(Battle.HasEnemies(Team.TEAM_FRIEND) && Battle.HasEnemies(Team.TEAM_ENEMY));

    /// <summary>The player is in a lesson's fight.</summary>
    public static bool IsFought => Battle is { IsInCombat: true, Kind.IsLesson: true };

    public override BattleMode Mode => BattleMode.BATTLE_MODE_TUTORIAL;
    public override string Title => UIUtility.GetLocal("COMBAT/TUTORIAL");
    protected override GameThingInfo? PriceNow => null;
    public override bool IsLesson => true;
    public override bool MustEarnAuto => true;
    public override bool EnemyFiresAbilities => false;
    public override TutorialEventCondition LessonCondition => TutorialEventCondition.In_Battle_TUTORIAL;
    /// <summary>
    /// Nothing is left to play out before a report, because ReportOn gives none.
    /// </summary>
    public override float BattleEndDelay => 0;

    public override void SetRetreat() { }

    public override void UpdateBattle() { }

    public override bool IsComplete() => false;

    /// <summary>
    /// The out values are fixed and say nothing about who stands; IsDecided tells whether a side
    /// has fallen.
    /// </summary>
    public override void GetFinalResults(out CombatResult result, out int score, out float progress)
    {
        result = CombatResult.CombatResult_Unknown;
        score = 0;
        progress = 0;
    }

    /// <summary>
    /// A key without a campaign record passes null on to Local.
    /// </summary>
    public override string? NameOf(string key) => Local(CampaignMgr.GetResCampaignInfo(key)?.DisplayName);

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        null;

    public override void LeaveDeploy() => Context.SwitchOut(ContextNodeType.None);

    /// <summary>The lesson leads on.</summary>
    public override void LeaveField() => Log.Info("Tutorial Result Confirm.");
}
