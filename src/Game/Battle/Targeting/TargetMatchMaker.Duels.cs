/*
 * Repairs pairs after the list has changed. Update runs PostProcess and then ProcessBonus when
 * m_postProcess is set, while SafetyCheck repairs a single pair on demand. Both ways lead through
 * TargetSmoothingDualingFlank, which edits the live pairs in place.
 */
namespace Quarnel;

// Putting new pairs in order: duels face to face, and who earns the flank bonus.
public sealed partial class TargetMatchMaker
{
    /// <summary>The live pair of this copy, put in order.</summary>
    public TargetInfo? SafetyCheck(TargetInfo? info)
    {
        // A copy whose target, slot or bonus no longer agrees with the live pair finds nothing,
        // and the answer is null.
        var live = FindTargetInfo(info);
        if (live is not null) TargetSmoothingDualingFlank(live);
        return live;
    }

    void PostProcess()
    {
        var hasChanged = false;
        foreach (var pair in m_targetPairs) hasChanged |= TargetSmoothingDualingFlank(pair);
        if (hasChanged) m_targetPairs.RemoveAll(static pair => pair.TargetType == CombatPairType.COMBAT_PAIR_NONE);
    }

    void ProcessBonus()
    {
        foreach (var pair in m_targetPairs)
        {
            // A target that has no pair, or that fights this very owner, earns the owner no bonus.
            var isBusyElsewhere = PairOf(pair.Target) is { } targetsOwn && targetsOwn.Target != pair.Owner;
            var flanks = isBusyElsewhere && !pair.Owner.IsRanged;
            pair.BonusType = flanks ? CombatPairType.COMBAT_PAIR_FLANK : CombatPairType.COMBAT_PAIR_NONE;
        }
    }

    /// <summary>Answers whether it had to change a slot.</summary>
    bool TargetSmoothingDualingFlank(TargetInfo pair)
    {
        if (pair.Owner.IsRanged)
        {
            if (pair.SlotNum == 0) return false;
            Log.Warn($"TargetMM Safety Check, Ranged slot was not zero: {pair.SlotNum}");
            pair.SlotNum = 0;
            return true;
        }

        if (PairOf(pair.Target) is not { } reverse || reverse.Target != pair.Owner || reverse.Owner.IsRanged) return false;
        Match(pair, reverse);
        if (pair.SlotNum == reverse.SlotNum) return false;

        Log.Warn($"TargetMM Safety Check, Melee chasing different slots: {pair.SlotNum} {reverse.SlotNum}");
        var slot = CommonSlot(pair, reverse);
        pair.SlotNum = slot;
        reverse.SlotNum = slot;
        return true;
    }

    int CommonSlot(TargetInfo pair, TargetInfo reverse)
    {
        // Each slot is tested on the ring where the other duellist would have to take it. With
        // slots 2 and 4, both get 2 if nobody holds 2 round the pair's owner, or else 4 if that is
        // free round the target.
        if (IsSlotOpen(pair.Owner, pair.SlotNum)) return pair.SlotNum;
        if (IsSlotOpen(pair.Target, reverse.SlotNum)) return reverse.SlotNum;
        for (var slot = 1; slot <= TargetSlots.TotalSlots; slot++)
            if (IsSlotOpen(pair.Owner, slot) && IsSlotOpen(pair.Target, slot)) return slot;
        return 1;
    }
}
