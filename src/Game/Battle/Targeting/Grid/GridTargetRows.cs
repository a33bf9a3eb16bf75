namespace Quarnel;

/// <summary>Whoever leads a row has a clear way ahead.</summary>
sealed class GridTargetFindClear(TargetMgr mgr, TargetMatchMaker matchMaker) : GridTargetProcess(mgr, matchMaker)
{
    public override void Update()
    {
        foreach (var ai in m_allUnits.Where(IsAtFront)) myMatchMaker.SetClearPath(ai);
    }
}

/// <summary>A melee army at the front meets the foremost enemy of its row head on.</summary>
sealed class GridTargetFindFacing(TargetMgr mgr, TargetMatchMaker matchMaker) : GridTargetProcess(mgr, matchMaker)
{
    const int FRONT_SLOT = 1;

    public override void Update()
    {
        foreach (var ai in UnpairedAtFront())
        {
            if (ai.IsRanged || FindFacing(ai) is not { } enemy) continue;
            if (enemy.IsRanged) myMatchMaker.SetFlank(ai, enemy, FRONT_SLOT);
            else myMatchMaker.SetMatchedPair(ai, enemy, FRONT_SLOT);
        }
    }

    /// <summary>If the foremost is met by somebody already, one behind him may still do, though only if he entered the battle later.</summary>
    ArmyAI? FindFacing(ArmyAI ai)
    {
        ArmyAI? facing = null;
        foreach (var enemy in EnemiesOf(ai))
            if (Row(enemy) == Row(ai) && (facing is null || Column(enemy) < Column(facing)))
                facing = myMatchMaker.IsSlotOpen(enemy, FRONT_SLOT) ? enemy : null;
        return facing;
    }
}

/// <summary>A melee army at the front of a row without enemies falls into the flank of one in the next row.</summary>
sealed class GridTargetFindAdjacent(TargetMgr mgr, TargetMatchMaker matchMaker) : GridTargetProcess(mgr, matchMaker)
{
    public override void Update()
    {
        foreach (var ai in UnpairedAtFront())
        {
            if (ai.IsRanged || EnemiesOf(ai).Any(enemy => Row(enemy) == Row(ai))) continue;
            var adjacent = EnemiesOf(ai).Where(enemy => RowsBetween(ai, enemy) == 1);
            if (FindBestTarget(ai, adjacent) is { } target) myMatchMaker.SetFlank(ai, target, GetSlot(ai, target));
        }
    }

    static int GetSlot(ArmyAI source, ArmyAI target)
    {
        var comesFromItsLeft = source.MyArmy.Team == Team.TEAM_FRIEND ? Row(target) < Row(source) : Row(source) < Row(target);
        return comesFromItsLeft ? 4 : 2;
    }
}

/// <summary>A ranged army at the front shoots at the enemy that is nearest by rows.</summary>
sealed class GridTargetFindRanged(TargetMgr mgr, TargetMatchMaker matchMaker) : GridTargetProcess(mgr, matchMaker)
{
    public override void Update()
    {
        foreach (var ai in UnpairedAtFront())
            if (ai.IsRanged && FindBestTarget(ai, EnemiesOf(ai)) is { } target) myMatchMaker.SetFlank(ai, target, 0);
    }
}
