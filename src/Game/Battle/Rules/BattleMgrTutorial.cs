namespace Quarnel;

/// <summary>Never decided: the lesson ends the battle.</summary>
public sealed class BattleMgrTutorial : IBattleMgr
{
    public BattleMode Mode => BattleMode.BATTLE_MODE_TUTORIAL;
    public float BattleEndDelay => 0;
    public bool ShowUIProgressBar => false;
    public bool ShowUIProgressBarGradient => false;
    public ProgressValueFormat ShowUIProgressBarTime => ProgressValueFormat.None;

    public List<Army>? needShowHeroes() => null;

    public void SetRetreat() { }

    public void UpdateBattle() { }

    public bool IsComplete() => false;

    public void GetFinalResults(out CombatResult result, out int score, out float progress)
    {
        result = CombatResult.CombatResult_Unknown;
        score = 0;
        progress = 0;
    }
}
