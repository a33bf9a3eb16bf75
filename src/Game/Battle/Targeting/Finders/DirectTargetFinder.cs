namespace Quarnel;

/// <summary>The last resort: the nearest slot of any enemy, on the field before off it, free before taken.</summary>
public sealed class DirectTargetFinder(TargetMgr myTargetMgr, TargetMatchMaker MyMatchMaker)
{
    readonly List<TargetSlots> m_enemies = [];

    public void ForceTargetFor(ArmyAI inAi)
    {
        var found = FindTargetNoRules(inAi);
        if (found.Target is not null) MyMatchMaker.SetManualTargetFor(inAi, found.Target, inAi.IsRanged ? 0 : found.Slot);
    }

    SlotChoice FindTargetNoRules(ArmyAI inAi)
    {
        myTargetMgr.FindAttackSlotsFor(inAi, m_enemies);
        return Search(inAi, isOnField: true, isOpen: true)
            ?? Search(inAi, isOnField: true, isOpen: false)
            ?? Search(inAi, isOnField: false, isOpen: true)
            ?? Search(inAi, isOnField: false, isOpen: false)
            ?? SlotChoice.None;
    }

    SlotChoice? Search(ArmyAI inAi, bool isOnField, bool isOpen)
    {
        var best = SlotChoice.None;
        foreach (var ring in m_enemies)
            if (ring.MyAI.IsOnBattleField == isOnField) best = GetClosestSlot(ring, inAi, isOpen, best);
        return best.Target is null ? null : best;
    }

    /// <summary>The nearest of the target's open slots, or of its taken ones, if it is nearer than the best so far.</summary>
    SlotChoice GetClosestSlot(TargetSlots target, ArmyAI inAi, bool preferOpenSlot, SlotChoice best)
    {
        foreach (var slot in target.AllSlots)
        {
            if (MyMatchMaker.IsSlotOpen(target.MyAI, slot.SlotNumber) != preferOpenSlot) continue;
            var length = Vector3.Distance(inAi.Position, slot.GetPosition(target.MyPosition)) + slot.DistancePad;
            if (length < best.Length) best = new(target.MyAI, slot.SlotNumber, length);
        }
        return best;
    }
}
