/*
 * Fills the current targets one by one, nearest first, up to MaxTargets. The picking base calls
 * Pick, which asks GetNearest again and again over a shrinking list of candidates. Qualifies is
 * the filter that a subclass narrows.
 */
using static net.quarnel.proto.AbilityTargetType;

namespace Quarnel;

/// <summary>
/// The friends nearest to the caster, or the enemies nearest to its target. Of two as near, the earlier comes first.
/// </summary>
public class AbilityPayloadTargeterNearest(PayloadInfo info) : AbilityPayloadTargeterPicking(info)
{
    protected virtual bool Qualifies(Army army) => !IsOwner(army);

    protected override void Pick()
    {
        if (Data.TargetType is not (ATT_Friend or ATT_Enemy))
        {
            Log.Warn($"Invalid TargetType specifier ({Data.TargetType}) for Nearest Targeter.  Type must be ATT_Friend or ATT_Enemy.");
            return;
        }
        if (!m_info.IsCommander) return;
        var candidates = GetPotentialTargets();
        var point = GetInitialTargetLocation();
        // Ends early when nobody suitable is left: with MaxTargets 3 and two fitting armies, two
        // are chosen. Each one chosen leaves the list, or the same army would be nearest again.
        while (m_currentTargets.Count < Data.MaxTargets && GetNearest(point, candidates) is { } nearest)
        {
            Choose(nearest);
            candidates.Remove(nearest);
        }
    }

    Army? GetNearest(Vector3 point, List<Army> candidates)
    {
        var isUnique = Data.TargetShape == AbilityTargetShape.ATS_NearestUnique;
        Army? nearest = null;
        var least = float.MaxValue;
        foreach (var army in candidates)
        {
            var distance = Vector3.DistanceSquared(point, army.ICO_Position);
            // The strict bound gives the earlier of two equals. For the unique shape, armies that
            // were already targeted are passed over.
            if (distance >= least || !Qualifies(army) || (isUnique && WasTargeted(army))) continue;
            nearest = army;
            least = distance;
        }
        return nearest;
    }
}

/// <summary>
/// Keeps the base's rule that leaves out the caster, and lets only armies below full health
/// through.
/// </summary>
public sealed class AbilityPayloadTargeterNearestDamaged(PayloadInfo info) : AbilityPayloadTargeterNearest(info)
{
    protected override bool Qualifies(Army army) => base.Qualifies(army) && army.ICO_Stats.CurrentHp < army.ICO_Stats.MaxHp;
}
