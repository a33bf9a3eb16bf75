/*
 * Picks a target for one army at once, without a queue. FindTarget goes through the enemy rings on
 * the field, drops those that IsBlocked finds hidden, and carries the nearest open slot from ring
 * to ring; the match maker then sets it as a manual target. The hit buffer and the enemy list are
 * reused by every search.
 */
namespace Quarnel;

/// <summary>Looks past its own friends: the nearest free slot on this side of an enemy whom no other enemy hides.</summary>
public sealed class SelectiveTargetFinder(TargetMgr myTargetMgr, TargetMatchMaker MyMatchMaker)
{
    const float SIGHT = 100;

    readonly Hit[] m_losResults = new Hit[10];
    readonly List<TargetSlots> m_enemies = [];

    /// <summary>
    /// Null means that no slot was found. Ranged armies are given slot 0, yet they too need an
    /// enemy with an open slot.
    /// </summary>
    public TargetInfo? FindTargetFor(ArmyAI inAi)
    {
        var found = FindTarget(inAi);
        if (found.Target is null) return null;
        return MyMatchMaker.SetManualTargetFor(inAi, found.Target, inAi.IsRanged ? 0 : found.Slot);
    }

    SlotChoice FindTarget(ArmyAI inAi)
    {
        var myPosition = inAi.Position;
        var best = SlotChoice.None;
        foreach (var ring in myTargetMgr.FindAttackSlotsFor(inAi, m_enemies))
            if (ring.MyAI.IsOnBattleField && !IsBlocked(myPosition, ring.MyPosition - myPosition, ring.MyAI.MyArmy))
                best = GetClosestSlot(myPosition, ring, best);
        return best;
    }

    bool IsBlocked(Vector3 startPos, Vector3 direction, Army targetArmy)
    {
        var count = Physics.CastAll(new(startPos, direction), SIGHT, myTargetMgr.CollisionLayerMask, m_losResults);
        // Only the first count entries belong to this cast; the rest may be left from earlier
        // ones.
        foreach (var hit in m_losResults.AsSpan(0, count))
        {
            var army = myTargetMgr.GetArmyForCollider(hit.Collider);
            // The first hit on the target's team decides. With a friend, then the target, the
            // friend is passed over and the answer is false. No such hit also means not blocked.
            if (army != null && army.Team == targetArmy.Team) return army != targetArmy;
        }
        return false;
    }

    SlotChoice GetClosestSlot(Vector3 myPosition, TargetSlots target, SlotChoice best)
    {
        var centre = target.MyPosition;
        foreach (var slot in target.AllSlots)
        {
            var point = slot.GetPosition(centre);
            if (!MyMatchMaker.IsSlotOpen(target.MyAI, slot.SlotNumber)) continue;
            if (!QUtility.IsForwardOf(centre, myPosition - centre, point)) continue;
            var length = Vector3.Distance(myPosition, point);
            // Plain distance, without DistancePad; on a tie the earlier slot stays.
            if (length < best.Length) best = new(target.MyAI, slot.SlotNumber, length);
        }
        return best;
    }
}
