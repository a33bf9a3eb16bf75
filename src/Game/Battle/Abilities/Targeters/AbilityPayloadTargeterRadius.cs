/*
 * Targets the armies within a circle whose middle GetInitialTarget decides: the primary target or
 * the owner. The plain circle hangs its effect under the commander in the middle and can put the
 * closest army first. The splash leaves out the army in the middle, and the ground circle fixes
 * its middle at the first question and plays its effect there. All three choose targets only on
 * the commander's side.
 */
using static net.quarnel.proto.AbilityTargetPoint;

namespace Quarnel;

/// <summary>Everybody in a circle that moves with the caster or with its target.</summary>
public class AbilityPayloadTargeterRadius(PayloadInfo info) : AbilityPayloadTargeter(info)
{
    protected readonly List<Army> m_inRadius = [];

    protected virtual string Kind => "Radius";

    public override Vector3 GetInitialTargetLocation() => PositionOf(GetInitialTarget());

    public override Vector3 GetAttackDirection() => OwnerForward;

    public override void FireFX()
    {
        if (TargetFX is { } effect && CommanderOf(GetInitialTarget()) is { } centre)
            m_fx = PlayedFX.Under(centre, effect, m_info.RenderLayer);
    }

    protected override void InternalGetTargets()
    {
        if (!m_info.IsCommander) return;
        var armies = GetCandidatesInRadius(m_inRadius);
        if (Data.FirstTargetMitigation
            && CombatMgr.Instance.GetClosestTarget(armies, GetCurrentTargetLocation()) is { } closest)
        {
            // Swaps the closest army into first place, so the order of the others may change: A,
            // B, C with C closest becomes C, B, A. An empty circle has no closest, so armies[0] is
            // there when it is read.
            armies[armies.IndexOf(closest)] = armies[0];
            armies[0] = closest;
        }
        foreach (var army in armies) Choose(army);
    }

    ICombatObject GetInitialTarget()
    {
        // ATP_Enemy with a primary target gives that target. All else falls back to the owner:
        // silently for ATP_Self, with an error logged for ATP_Invalid, for an enemy point without
        // a target and for other points.
        var point = Data.RadiusTargetPoint;
        if (point == ATP_Enemy && m_info.PrimaryTarget is { } target) return target;
        if (point == ATP_Invalid)
            Log.Error($"{Kind} type targeter has invalid target point specified.  Setting target point to player hero location.");
        else if (point != ATP_Self) Log.Error(NULL_TARGET);
        return m_info.Owner;
    }
}

/// <summary>A circle without the army in its middle.</summary>
public sealed class AbilityPayloadTargeterSplash(PayloadInfo info) : AbilityPayloadTargeterRadius(info)
{
    protected override void InternalGetTargets()
    {
        if (!m_info.IsCommander) return;
        ICombatObject? centre = null;
        if (TargetPointIsEnemy()) centre = m_info.PrimaryTarget;
        else if (TargetPointIsFriend()) centre = m_info.Owner;
        foreach (var army in GetCandidatesInRadius(m_inRadius))
        {
            // Without a centre the comparison is with null, which no id equals, so everybody in
            // the circle is chosen.
            if (army.ICO_Id != centre?.ICO_Id) Choose(army);
        }
    }
}

/// <summary>A circle that stays on the ground where its middle first stood.</summary>
public sealed class AbilityPayloadTargeterRadiusGround(PayloadInfo info) : AbilityPayloadTargeterRadius(info)
{
    Vector3? m_groundPoint;

    protected override string Kind => "Ground Radius";

    /// <summary>
    /// The first call sets the point for good; later moves of the owner or the target no longer
    /// matter.
    /// </summary>
    public override Vector3 GetInitialTargetLocation() => m_groundPoint ??= base.GetInitialTargetLocation();

    public override void FireFX() => m_fx = PlayedFX.At(GetInitialTargetLocation(), TargetFX, m_info.RenderLayer);

    protected override void InternalGetTargets()
    {
        if (!m_info.IsCommander) return;
        foreach (var army in GetCandidatesInRadius(m_inRadius)) Choose(army);
    }
}
