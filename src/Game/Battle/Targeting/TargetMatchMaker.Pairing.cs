/*
 * Makes and turns pairs once armies choose targets for themselves. GetTargetFor answers from the
 * list, then from the unit's attackers, and only then starts a line of sight search, whose finding
 * DynamicTargetPairing records. When an owner strikes, TargetHasBeenEngaged may still redirect its
 * victim. Pairs are added through AddPair, which also requests the clean-up in the next Update,
 * and Match marks both halves of a duel.
 */
using static net.quarnel.proto.CombatPairType;

namespace Quarnel;

// How pairs come about in open battle.
public sealed partial class TargetMatchMaker
{
    /// <summary>
    /// Scratch list for the two TurnOn methods. Each clears it before use, so its content must not
    /// be relied on after they return.
    /// </summary>
    readonly List<TargetInfo> m_attackers = [];

    /// <summary>The unit's pair. Without one it turns on an attacker, or else waits for a search that answers later.</summary>
    public TargetInfo? GetTargetFor(ArmyAI ai, bool enableSearch)
    {
        if (ai.MyArmy.IsMine()) return null;
        if (PairOf(ai) is { } own)
        {
            if (own.IsValid) return own;
            // A dead target or otherwise invalid pair has to leave the list, or it would hide the
            // pair added below.
            m_targetPairs.Remove(own);
        }
        if (ai.MarchPhase || !enableSearch) return null;

        // Ranged attackers are considered only if no melee attacker was answered. Each of the two
        // calls adds a pair when it succeeds, so running both could give the unit two.
        var answer = TurnOnMeleeAttacker(ai) ?? TurnOnRangedAttacker(ai);
        if (answer is null) myLosTargetFinder.FindTargetsFor(ai);
        return answer;
    }

    /// <summary>The valid pair whose owner is nearest to the unit.</summary>
    public static TargetInfo? FindClosestTargetInfo(ArmyAI ai, List<TargetInfo> pairs)
    {
        TargetInfo? closest = null;
        var least = float.MaxValue;
        foreach (var pair in pairs)
        {
            if (!pair.IsValid) continue;
            var distance = Vector3.DistanceSquared(ai.Position, pair.Owner.Position);
            if (distance >= least) continue;
            least = distance;
            closest = pair;
        }
        return closest;
    }

    /// <summary>Records what a search has found. A melee target that is free and sees its way turns to fight back.</summary>
    public CombatPairType DynamicTargetPairing(ArmyAI source, ArmyAI? target, int slot)
    {
        m_postProcess = true;
        if (target == null)
        {
            Log.Error("TargetMarchMaker:   --------------  Search finished, SetTargetPairing has null target");
            return COMBAT_PAIR_NONE;
        }
        // Slot 0 is exempt from the check because any number of ranged armies may aim at the same
        // target from it.
        if (PairOf(source) is not null || (slot != 0 && !IsSlotOpen(target, slot))) return COMBAT_PAIR_NONE;

        var pair = AddPair(source, target, slot);
        var targetsOwn = PairOf(target);
        // No return pair is made here for a shot or for a ranged target; two melee armies that
        // already chase each other are merely marked as a duel.
        if (slot == 0 || target.IsRanged)
        {
            if (targetsOwn is not null && targetsOwn.Target == source && !source.IsRanged && !target.IsRanged)
                Match(pair, targetsOwn);
        }
        else if (targetsOwn is null && IsSlotOpen(source, slot) && myLosTargetFinder.IsClearLOS(target, source, slot))
        {
            // The target answers in the same slot number, so that both halves of the duel agree
            // and need no smoothing.
            Match(pair, AddPair(target, source, slot));
        }
        return pair.TargetType;
    }

    /// <summary>Answers a copy of the new pair.</summary>
    public TargetInfo? SetManualTargetFor(ArmyAI? ai, ArmyAI? targetAi, int slot)
    {
        if (ai == null) return null;
        ClearManualTargetFor(ai);
        if (targetAi == null) return null;
        var pair = AddPair(ai, targetAi, slot);
        // A pair that is not pursuing makes TargetHasBeenEngaged return at once, so this order
        // pulls nobody into a duel.
        pair.Pursuing = false;
        return new(pair);
    }

    public TargetInfo? FindSelectiveTargetFor(ArmyAI ai) => mySelectiveTargetFinder.FindTargetFor(ai);

    public void ForceTargetFor(ArmyAI ai) => myDirectTargetFinder.ForceTargetFor(ai);

    /// <summary>The owner has arrived and strikes its first blow.</summary>
    public void TargetHasBeenEngaged(TargetInfo? info)
    {
        if (info is not { Pursuing: true } || FindTargetInfo(info) is not { } live) return;
        // The caller may hold a copy, so both flags are lowered; otherwise the copy would still
        // pass the check above at the next blow.
        info.Pursuing = false;
        live.Pursuing = false;
        if (EnableTargeting && !live.Target.AmbushLock) TryToStealTarget(live);
    }

    /// <summary>A victim that is still on its way to somebody else is pulled into a duel.</summary>
    void TryToStealTarget(TargetInfo pair)
    {
        if (pair.TargetType != COMBAT_PAIR_FLANK || pair.Owner.IsRanged) return;
        var victim = pair.Target;
        var victimsOwn = GetTargetFor(victim, enableSearch: false);
        if (victimsOwn is not { Pursuing: true } || victim.IsRanged || victimsOwn.Target == pair.Owner) return;

        // The victim's pair is redirected in place, which keeps it to one pair. If A strikes B in
        // slot 3 while B walks towards C, B's pair now points at A in slot 3, and a pair of C
        // against B falls back to a flank.
        victimsOwn.Target = pair.Owner;
        victimsOwn.SlotNum = pair.SlotNum;
        Match(pair, victimsOwn);
        foreach (var other in m_targetPairs)
            if (other != pair && other.Target == victim) other.TargetType = COMBAT_PAIR_FLANK;
    }

    TargetInfo? TurnOnMeleeAttacker(ArmyAI ai)
    {
        m_attackers.Clear();
        foreach (var pair in m_targetPairs)
        {
            if (pair.Target != ai || pair.SlotNum == 0 || !pair.IsValid || !pair.Owner.IsOnBattleField) continue;
            if (pair.TargetType != COMBAT_PAIR_FLANK && !ai.IsRanged) Log.Warn("TargetMatchMaker:  Attacker was not flanking");
            m_attackers.Add(pair);
        }
        return FindClosestTargetInfo(ai, m_attackers) is { } attack ? Answer(attack, attack.SlotNum) : null;
    }

    TargetInfo? TurnOnRangedAttacker(ArmyAI ai)
    {
        m_attackers.Clear();
        foreach (var pair in m_targetPairs)
            if (pair.Target == ai && pair.SlotNum == 0) m_attackers.Add(pair);
        if (FindClosestTargetInfo(ai, m_attackers) is not { } attack) return null;
        if (myMgr.GetTargetSlots(attack.Owner) is not { } ring) return null;
        // A shot from slot 0 tells nothing of a side to approach from, so the unit needs a slot of
        // its own on the shooter's ring; below 1 there is no answer.
        myLosTargetFinder.FindAttackSlot(ai, ring, out var slot);
        return slot >= 1 ? Answer(attack, slot) : null;
    }

    TargetInfo Answer(TargetInfo attack, int slot)
    {
        var defender = attack.Target;
        // A ranged defender shoots back from slot 0, whatever slot was passed in.
        var answer = AddPair(defender, attack.Owner, defender.IsRanged ? 0 : slot);
        Match(attack, answer);
        return answer;
    }

    static void Match(TargetInfo one, TargetInfo other)
    {
        one.TargetType = COMBAT_PAIR_MATCHED;
        other.TargetType = COMBAT_PAIR_MATCHED;
    }
}
