/*
 * Serves armies that wait for a target, in two queues. FindTargetsFor adds an army, and Update
 * takes them out and searches: melee armies for a slot around an enemy on the field, ranged ones
 * for an enemy by distance alone. What is found goes to the match maker's DynamicTargetPairing,
 * and an army that finds nothing leaves the queue and must be added again. The melee search shares
 * m_enemies, so it must not be nested.
 */
namespace Quarnel;

/// <summary>Finds targets in open battle: the nearest free slot in sight for melee armies, the nearest enemy for ranged ones.</summary>
public sealed class LosTargetFinder(TargetMgr myTargetMgr, TargetMatchMaker myMatchMaker)
{
    const float HALF_CORRIDOR = 1.5f;

    readonly Queue<ArmyAI> m_meleeList = [];
    readonly Queue<ArmyAI> m_rangedList = [];
    readonly List<TargetSlots> m_enemies = [];

    /// <summary>
    /// An army stands in its queue at most once, however often it asks.
    /// </summary>
    public void FindTargetsFor(ArmyAI inAi)
    {
        var queue = inAi.IsRanged ? m_rangedList : m_meleeList;
        if (!queue.Contains(inAi)) queue.Enqueue(inAi);
    }

    /// <param name="single">Only the first of each kind is served, which spreads the searches over frames.</param>
    public void Update(bool single)
    {
        // Each pass serves one of each kind. With three melee armies and one ranged waiting,
        // single calls need three updates to empty the queues, while one full call does it all.
        while (m_meleeList.Count > 0 || m_rangedList.Count > 0)
        {
            if (m_meleeList.TryDequeue(out var melee)) ServeMelee(melee);
            if (m_rangedList.TryDequeue(out var ranged)) ServeRanged(ranged);
            if (single) return;
        }
    }

    public void Reset()
    {
        m_meleeList.Clear();
        m_rangedList.Clear();
    }

    /// <summary>The best primary slot of one target; 0 when there is none.</summary>
    public void FindAttackSlot(ArmyAI inAi, TargetSlots target, out int targetSlot) =>
        targetSlot = Improve(SlotChoice.None, inAi, target, target.PrimarySlots).Slot;

    /// <summary>
    /// A missing army counts as no clear line.
    /// </summary>
    public bool IsClearLOS(ArmyAI? srcAi, ArmyAI? dstAi, int slot)
    {
        if (srcAi == null || dstAi == null) return false;
        var way = myTargetMgr.GetSlotPosition(dstAi, slot, null) - srcAi.Position;
        return IsClearLOS(srcAi.Position, way.Unit(), way.Length());
    }

    public bool IsClearLOS(Vector3 inPosition, Vector3 inDirection, float inDistance) =>
        myTargetMgr.CastThreeRays(inPosition, inDirection, inDistance, HALF_CORRIDOR) is null;

    /// <summary>
    /// Checked again here, because the army may have died or found a target while it waited.
    /// </summary>
    void ServeMelee(ArmyAI ai)
    {
        if (ai == null || !ai.MyArmy.IsAlive || myMatchMaker.HasTarget(ai)) return;
        var found = FindLosTarget(ai);
        if (found.Target is not null) myMatchMaker.DynamicTargetPairing(ai, found.Target, found.Slot);
    }

    void ServeRanged(ArmyAI ai)
    {
        if (ai == null || !ai.MyArmy.IsAlive) return;
        var range = ai.MyArmy.Stats.AttackRange;
        // Distances are compared squared, which saves the roots. On the march a range of 30 gives
        // a limit of 900: an enemy at 25 (625) is taken, one at 31 (961) is not. Otherwise there
        // is no limit.
        var least = myTargetMgr.MarchEnabled ? range * range : float.MaxValue;
        Army? nearest = null;
        var all = CombatObjMgr.Instance.GetAllAIs();
        for (var i = 0; i < all.Count; i++)
        {
            var other = all[i];
            if (!TargetMgr.IsTargetable(other) || other.MyArmy.Team == ai.MyArmy.Team) continue;
            var distance = Vector3.DistanceSquared(ai.Position, other.Position);
            // An enemy exactly at the limit counts, and of two equally near the later in the list
            // wins.
            if (distance > least) continue;
            least = distance;
            nearest = other.MyArmy;
        }
        if (nearest is not null && myTargetMgr.FindAIFromId(nearest.ArmyId) is { } target)
            myMatchMaker.DynamicTargetPairing(ai, target, 0);
    }

    SlotChoice FindLosTarget(ArmyAI inAi)
    {
        // RemoveAll works on the returned list, while the loops below read m_enemies; this relies
        // on both being the same list.
        myTargetMgr.FindAttackSlotsFor(inAi, m_enemies).RemoveAll(static ring => !ring.MyAI.IsOnBattleField);
        var best = SlotChoice.None;
        foreach (var ring in m_enemies) best = Improve(best, inAi, ring, ring.PrimarySlots);
        // Any usable primary slot wins, even if a secondary one is nearer.
        if (best.Target is not null) return best;
        foreach (var ring in m_enemies) best = Improve(best, inAi, ring, ring.SecondarySlots);
        return best;
    }

    SlotChoice Improve(SlotChoice best, ArmyAI inAi, TargetSlots target, List<SlotInfo> slots)
    {
        // Starting from the best so far makes the result the nearest over all rings, not just this
        // one.
        var closestDistance = best.Length;
        foreach (var slot in slots)
            if (IsBetterTarget(inAi, target, slot, ref closestDistance))
                best = new(target.MyAI, slot.SlotNumber, closestDistance);
        return best;
    }

    // The cheap questions come first, the rays last.
    bool IsBetterTarget(ArmyAI inAi, TargetSlots target, SlotInfo slot, ref float closestDistance)
    {
        var from = inAi.Position;
        var centre = target.MyPosition;
        var point = slot.GetPosition(centre);
        var length = Vector3.Distance(from, point);
        // The pad makes a slot count as farther than it is: one at 8 with a pad of 3 counts as 11
        // and loses to an unpadded one at 10. The rays below still use the true 8.
        if (length + slot.DistancePad >= closestDistance) return false;
        if (!QUtility.IsForwardOf(centre, from - centre, point)) return false;
        if (!myMatchMaker.IsSlotOpen(target.MyAI, slot.SlotNumber)) return false;
        if (myMatchMaker.IsCrossingPath(inAi, point)) return false;
        if (!IsClearLOS(from, (point - from).Unit(), length)) return false;
        // Set only after every test has passed, so a rejected slot can't shut out a usable one
        // farther away.
        closestDistance = length + slot.DistancePad;
        return true;
    }
}
