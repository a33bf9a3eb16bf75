using static net.quarnel.proto.CombatPairType;

namespace Quarnel;

/// <summary>Holds the battle's pairs, at most one for each attacker, and the rules that make, change and drop them.</summary>
public sealed partial class TargetMatchMaker
{
    readonly List<TargetInfo> m_targetPairs = [];
    readonly HashSet<ArmyAI> m_clearPath = [];
    readonly LosTargetFinder myLosTargetFinder;
    readonly WanderTargetFinder myWanderFinder;
    readonly GridTargetFinder myGridTargetFinder;
    readonly DirectTargetFinder myDirectTargetFinder;
    readonly SelectiveTargetFinder mySelectiveTargetFinder;
    readonly TargetMgr myMgr;
    bool m_postProcess;

    public TargetMatchMaker(TargetMgr mgr)
    {
        myMgr = mgr;
        myLosTargetFinder = new(mgr, this);
        myWanderFinder = new(mgr, this);
        myGridTargetFinder = new(mgr, this);
        myDirectTargetFinder = new(mgr, this);
        mySelectiveTargetFinder = new(mgr, this);
    }

    /// <summary>The march is over. Until then the pairs come from the deploy grid.</summary>
    public bool EnableTargeting { get; set; }
    public bool HasTargetPairs => m_targetPairs.Count > 0;

    public void Reset()
    {
        ClearAllTargets();
        myLosTargetFinder.Reset();
        EnableTargeting = false;
    }

    public void Update()
    {
        RemoveInvalidPairs();
        myLosTargetFinder.Update(single: true);
        if (m_postProcess)
        {
            m_postProcess = false;
            PostProcess();
            ProcessBonus();
        }
        if (!EnableTargeting) myGridTargetFinder.Update();
    }

    public bool HasTarget(ArmyAI ai) => PairOf(ai) is { IsValid: true };

    public bool IsTarget(ArmyAI source, ArmyAI target) => PairOf(source) is { } pair && pair.Target == target;

    /// <summary>The live pair of which this is a copy.</summary>
    public TargetInfo? FindTargetInfo(TargetInfo? info) =>
        info is not null && PairOf(info.Owner) is { } pair && pair.IsEqual(info) ? pair : null;

    public bool IsSlotOpen(ArmyAI target, int slot)
    {
        foreach (var pair in m_targetPairs)
            if (pair.SlotNum == slot && pair.Target == target && pair.IsValid) return false;
        return true;
    }

    /// <summary>Whether the unit's way to the point would cross the way of somebody's charge.</summary>
    public bool IsCrossingPath(ArmyAI unit, Vector3 endPoint)
    {
        var start = unit.Position;
        foreach (var pair in m_targetPairs)
            if (pair.IsValid && !pair.Owner.IsRanged && pair.DoesLineCrossPath(start, endPoint, pair.Target != unit))
                return true;
        return false;
    }

    /// <summary>
    /// Single figures share a slot side by side, in the order of their pairs. Who duels with the target keeps the middle:
    /// a step aside, the two could never both reach their places, and would chase each other off the field.
    /// </summary>
    public int GetAttackerNumber(ArmyAI target, int slot, ArmyAI owner)
    {
        if (owner.MyArmy == null || owner.IsRanged || owner.MyArmy.IsTroop) return 0;
        var duellist = PairOf(target)?.Target;
        if (duellist == owner) return 0;

        var number = 0;
        var isPastOwner = false;
        foreach (var pair in m_targetPairs)
        {
            if (pair.SlotNum != slot || pair.Target != target) continue;
            if (pair.Owner == owner) isPastOwner = true;
            else if (pair.Owner.MyArmy == null || pair.Owner.MyArmy.IsTroop) continue;
            else if (!isPastOwner || pair.Owner == duellist) number++;
        }
        return number;
    }

    public void ClearAllTargets()
    {
        m_targetPairs.Clear();
        m_clearPath.Clear();
    }

    public void CancelTargetFor(ArmyAI ai)
    {
        RemoveFromDeploy(ai);
        RemoveInvalidPairs();
    }

    public void PurgeTheDead(ArmyAI ai) => CancelTargetFor(ai);

    /// <param name="exclusion">The unit's own pair: its target may go on attacking it.</param>
    public void CancelAttackersFor(ArmyAI ai, TargetInfo? exclusion)
    {
        m_targetPairs.RemoveAll(pair => pair.Target == ai && (exclusion is null || pair.Owner != exclusion.Target));
        RemoveInvalidPairs();
    }

    public void ClearManualTargetFor(ArmyAI ai)
    {
        if (PairOf(ai) is { } pair) m_targetPairs.Remove(pair);
    }

    public void LogTargets()
    {
        Log.Info("Target Pairing ------------------------------------------");
        foreach (var pair in m_targetPairs)
        {
            var source = pair.Owner.MyArmy;
            var target = pair.Target.MyArmy;
            Log.Info($"-- Source: ({source.ArmyId}) {source.Node.Name} Target: ({target.ArmyId}) {target.Node.Name}"
                + $" Slot: {pair.SlotNum} Type: {pair.TargetType}");
        }
    }

    public TargetInfo? PairOf(ArmyAI ai)
    {
        foreach (var pair in m_targetPairs)
            if (ReferenceEquals(pair.Owner, ai)) return pair;
        return null;
    }

    TargetInfo AddPair(ArmyAI owner, ArmyAI target, int slot, CombatPairType type = COMBAT_PAIR_FLANK)
    {
        var pair = new TargetInfo { Owner = owner, Target = target, SlotNum = slot, TargetType = type };
        m_targetPairs.Add(pair);
        m_postProcess = true;
        return pair;
    }

    void RemoveInvalidPairs() => m_targetPairs.RemoveAll(static pair => !pair.IsValid);
}
