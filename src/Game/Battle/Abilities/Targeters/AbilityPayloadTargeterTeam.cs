/*
 * Chooses all potential targets of the side that the target type names, without a limit on their
 * number. An invalid type is warned of and chooses nobody.
 */
using static net.quarnel.proto.AbilityTargetType;

namespace Quarnel;

/// <summary>A whole side, or the caster's kin; the caster itself only if the shape says so.</summary>
public sealed class AbilityPayloadTargeterTeam(PayloadInfo info) : AbilityPayloadTargeter(info)
{
    public override Vector3 GetInitialTargetLocation() => OwnerPosition;

    protected override void InternalGetTargets()
    {
        if (!m_info.IsCommander) return;
        if (Data.TargetType is not (ATT_Friend or ATT_Enemy or ATT_OurRace))
        {
            Log.Warn($"Ability Team Targeter:  Invalid target type \"{Data.TargetType}\".  "
                + $"Only Target types of \"{ATT_Friend}\" or \"{ATT_Enemy}\" are allowed for team targeters.");
            return;
        }
        foreach (var army in GetPotentialTargets())
        {
            // ATS_TeamWithCaster lets everybody through; with any other shape the caster is passed
            // over.
            if (Data.TargetShape == AbilityTargetShape.ATS_TeamWithCaster || !IsOwner(army)) Choose(army);
        }
    }
}
