namespace Quarnel;

/// <summary>A melee army at the front takes the nearest free slot that it can reach without crossing anybody's way.</summary>
sealed class GridTargetFindBySight(TargetMgr mgr, TargetMatchMaker matchMaker) : GridTargetProcess(mgr, matchMaker)
{
    const float MARCH_LINE_LENGTH = 1000;

    /// <summary>The line that an army marches along as long as it has no target.</summary>
    readonly record struct PathBlock(Vector3 m_startPoint, Vector3 m_endPoint);

    sealed record Place(TargetSlots Target, SlotInfo Slot);

    readonly Dictionary<ArmyAI, PathBlock> m_pathBlockers = [];

    public override void Start()
    {
        base.Start();
        m_requesters.RemoveAll(ai => ai.IsRanged || !IsAtFront(ai));
        foreach (var ai in m_requesters)
        {
            var ahead = CombatMgr.Instance.GetMarchDirection(ai.MyArmy.Team);
            m_pathBlockers[ai] = new(ai.Position, ai.Position + ahead * MARCH_LINE_LENGTH);
        }
    }

    /// <summary>Each army that is paired takes its line out of the others' way, so they get another look.</summary>
    public override void Update()
    {
        int waiting;
        do
        {
            waiting = m_requesters.Count;
            foreach (var ai in m_requesters) Serve(ai);
            m_requesters.RemoveAll(ai => !m_pathBlockers.ContainsKey(ai));
        }
        while (m_requesters.Count < waiting);
    }

    void Serve(ArmyAI ai)
    {
        if (FindClearTargets(ai).MinBy(place => CellsBetween(ai, place)) is not { } best) return;
        myMatchMaker.SetFlank(ai, best.Target.MyAI, best.Slot.SlotNumber);
        m_pathBlockers.Remove(ai);
    }

    IEnumerable<Place> FindClearTargets(ArmyAI ai) =>
        from ring in myTargetMgr.FindAttackSlotsFor(ai, [])
        where ring.MyAI.IsOnBattleField
        from slot in ring.PrimarySlots
        where myMatchMaker.IsSlotOpen(ring.MyAI, slot.SlotNumber)
        let endPoint = ring.MyPosition + slot.GetOffset(slot.SlotNumber)
        where IsClearOfBlockers(ai, endPoint) && !myMatchMaker.IsCrossingPath(ai, endPoint)
        select new Place(ring, slot);

    bool IsClearOfBlockers(ArmyAI ai, Vector3 endPoint)
    {
        foreach (var (other, line) in m_pathBlockers)
            if (other != ai && Vectors.CrossOnGround(ai.Position, endPoint, line.m_startPoint, line.m_endPoint)) return false;
        return true;
    }

    static (int Rows, int Columns) CellsBetween(ArmyAI ai, Place place)
    {
        var point = place.Slot.GetPosition(place.Target.MyPosition);
        var cell = CombatMgr.Instance.GetDeployRelativePos(place.Target.MyTeam, point);
        return (Math.Abs(cell.y - Row(ai)), Math.Abs(cell.x - Column(ai)));
    }
}
