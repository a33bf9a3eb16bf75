namespace Quarnel;

/// <summary>One rule of the deploy pairing. Both sides count their columns from the front: smaller is nearer to the enemy.</summary>
abstract class GridTargetProcess(TargetMgr inMgr, TargetMatchMaker inMatchMaker)
{
    protected readonly TargetMgr myTargetMgr = inMgr;
    protected readonly TargetMatchMaker myMatchMaker = inMatchMaker;
    protected readonly List<ArmyAI> m_allUnits = [];
    /// <summary>Those who had no pair when this rule began.</summary>
    protected readonly List<ArmyAI> m_requesters = [];

    public virtual void Start()
    {
        m_allUnits.AddRange(CombatObjMgr.Instance.GetAllAIs().Where(ai => !ai.DisableTargeting && ai.DeployedOnBattleField()));
        m_requesters.AddRange(m_allUnits.Where(ai => !myMatchMaker.HasTarget(ai)));
    }

    public abstract void Update();

    protected static int Row(ArmyAI ai) => ai.MyArmy.DeployRow;

    protected static int Column(ArmyAI ai) => ai.MyArmy.DeployColumn;

    protected static int RowsBetween(ArmyAI one, ArmyAI other) => Math.Abs(Row(one) - Row(other));

    /// <summary>With the army itself.</summary>
    protected IEnumerable<ArmyAI> FriendsOf(ArmyAI ai) => m_allUnits.Where(other => other.MyArmy.Team == ai.MyArmy.Team);

    protected IEnumerable<ArmyAI> EnemiesOf(ArmyAI ai) => m_allUnits.Where(other => other.MyArmy.Team != ai.MyArmy.Team);

    protected bool IsAtFront(ArmyAI ai) => !FriendsOf(ai).Any(friend => Row(friend) == Row(ai) && Column(friend) < Column(ai));

    /// <summary>Asked one by one, since pairing one army may pair another.</summary>
    protected IEnumerable<ArmyAI> UnpairedAtFront() => m_requesters.Where(ai => !myMatchMaker.HasTarget(ai) && IsAtFront(ai));

    /// <summary>The nearest by rows, then the foremost; of equals, a later one that is faster or frailer than the army itself.</summary>
    protected static ArmyAI? FindBestTarget(ArmyAI ai, IEnumerable<ArmyAI> enemies)
    {
        ArmyAI? best = null;
        foreach (var enemy in enemies)
            if (best is null || IsBetter(ai, enemy, best)) best = enemy;
        return best;
    }

    static bool IsBetter(ArmyAI ai, ArmyAI enemy, ArmyAI best)
    {
        if (RowsBetween(ai, enemy) != RowsBetween(ai, best)) return RowsBetween(ai, enemy) < RowsBetween(ai, best);
        if (Column(enemy) != Column(best)) return Column(enemy) < Column(best);
        var own = ai.MyArmy.Stats;
        var its = enemy.MyArmy.Stats;
        return its.Speed != own.Speed ? its.Speed > own.Speed : its.Defense < own.Defense;
    }
}
