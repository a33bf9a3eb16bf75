namespace Quarnel;

/// <summary>Won when the bosses have fallen, whoever else still stands. There is no time limit.</summary>
public abstract class BattleMgrBosses : BattleMgrLastSide
{
    List<Army>? m_bosses;

    /// <summary>Those who stood on the field in the first frame. The dead stay in the list.</summary>
    protected IReadOnlyList<Army> Bosses => m_bosses ?? [];

    public override bool HasSteadyBosses => true;

    public override List<Army>? needShowHeroes() => GetBosses();

    public override void UpdateBattle()
    {
        if (IsComplete()) return;
        m_bosses ??= GetBosses();
        ShowProgress();
        if (!HasBoss()) DoBattleResult(win: true);
        else if (!Battle.HasEnemies(Team.TEAM_ENEMY)) DoBattleResult(win: false);
    }

    public bool HasBoss() => m_bosses?.Exists(static boss => boss != null && boss.IsAlive) ?? false;

    public static List<Army> GetBosses() =>
        CombatObjMgr.Instance.GetAllArmies().FindAll(army => army != null && army.IsAlive && army.IsEnemy(Team.TEAM_FRIEND) && army.IsBoss);

    /// <summary>Whoever has watched one from the boss's board goes on reading there.</summary>
    public override void LeaveField()
    {
        if (Context.GetStackTopType() == ContextNodeType.WorldBossRanking) Context.SwitchOut(ContextNodeType.WorldBossRanking);
        else base.LeaveField();
    }

    protected virtual void ShowProgress() { }
}

/// <summary>The bar shows the bosses' hit points.</summary>
public abstract class BattleMgrBossHealth : BattleMgrBosses
{
    public override bool ShowUIProgressBar => true;
    public override ProgressValueFormat ShowUIProgressBarTime => ProgressValueFormat.Integer;

    public override List<Army>? needShowHeroes() => null;

    protected override void ShowProgress()
    {
        float current = 0, total = 0;
        for (var i = 0; i < Bosses.Count; i++)
        {
            current += Bosses[i].Health;
            total += Bosses[i].MaxHp;
        }
        if (total > 0) Battle.SetUIProgress(Math.Clamp(current / total, 0, 1), current);
    }
}
