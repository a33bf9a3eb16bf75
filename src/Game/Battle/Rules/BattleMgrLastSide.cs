namespace Quarnel;

/// <summary>The side that is left has won; when time is up, the one with more armies.</summary>
public abstract class BattleMgrLastSide : BattleKind
{
    CombatResult m_result;
    int m_score;

    public override float BattleEndDelay => 2.5f;

    public override void SetRetreat()
    {
        // The pause dialog can still be open when the last enemy falls: a late retreat must not undo the win.
        if (IsComplete()) return;
        m_result = CombatResult.CombatResult_Retreat;
        BattleMgr.SignalWinner(Team.TEAM_ENEMY);
    }

    public override void UpdateBattle()
    {
        if (IsComplete()) return;
        if (!Battle.HasEnemies(Team.TEAM_FRIEND)) DoBattleResult(win: true);
        else if (!Battle.HasEnemies(Team.TEAM_ENEMY)) DoBattleResult(win: false);
        else if (Battle.IsTimeOut()) DoBattleResult(CountLiving(Team.TEAM_FRIEND) > CountLiving(Team.TEAM_ENEMY));
    }

    public override bool IsComplete() => m_result != CombatResult.CombatResult_Unknown;

    public override void GetFinalResults(out CombatResult result, out int score, out float progress)
    {
        result = m_result;
        score = m_score;
        progress = 0;
    }

    protected void DoBattleResult(bool win)
    {
        m_result = win ? CombatResult.CombatResult_Victory : CombatResult.CombatResult_Defeat;
        m_score = win ? EvaluateScore() : 0;
        BattleMgr.SignalWinner(win ? Team.TEAM_FRIEND : Team.TEAM_ENEMY);
    }

    static int EvaluateScore()
    {
        var fallenHeroes = CombatObjMgr.Instance.GetAllArmies()
            .Count(army => army.Team == Team.TEAM_FRIEND && army.ICO_HeroUnitClass == UnitClass.HERO && !army.IsAlive);
        return fallenHeroes switch { 0 => 90, 1 => 70, _ => 40 };
    }

    static int CountLiving(Team team) => CombatObjMgr.Instance.GetAllArmies().Count(army => army.Team == team && army.IsAlive);
}
