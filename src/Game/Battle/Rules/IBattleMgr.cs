namespace Quarnel;

/// <summary>The rules of one battle mode.</summary>
public interface IBattleMgr
{
    BattleMode Mode { get; }
    /// <summary>Seconds for which the decided battle plays on before its report.</summary>
    float BattleEndDelay { get; }
    bool ShowUIProgressBar { get; }
    bool ShowUIProgressBarGradient { get; }
    ProgressValueFormat ShowUIProgressBarTime { get; }
    /// <summary>Whose portraits could stand beside the bar. No screen draws them yet.</summary>
    List<Army>? needShowHeroes();
    void SetRetreat();
    void UpdateBattle();
    bool IsComplete();
    void GetFinalResults(out CombatResult result, out int score, out float progress);
}
