/*
 * Pick refuses a design that does not aim at friends or names no locations, logs it and leaves the
 * list empty. Otherwise it takes each friend whose place in the deployment grid, seen from the
 * owner, is one that the design lists.
 */
using static net.quarnel.proto.AbilityDeployTargetLoc;

namespace Quarnel;

/// <summary>The friends who were deployed in the cells beside the caster.</summary>
public sealed class AbilityPayloadTargeterDeploy(PayloadInfo info) : AbilityPayloadTargeterPicking(info)
{
    protected override void Pick()
    {
        if (Data.TargetType != AbilityTargetType.ATT_Friend)
        {
            Log.Error($"Error in payload {Data.Name}.  Target Type must be {AbilityTargetType.ATT_Friend} for Deploy Targeter.");
            return;
        }
        if (Data.DeployTargetLocations.Count == 0)
        {
            Log.Error($"Error in payload {Data.Name}.  No target locations specified for Deploy Targeter.");
            return;
        }
        foreach (var army in GetPotentialTargets())
        {
            if (Data.DeployTargetLocations.Contains(SideOf(army))) m_currentTargets.Add(army);
        }
    }

    AbilityDeployTargetLoc SideOf(ICombatObject other)
    {
        var owner = m_info.Owner;
        // Columns count towards the rear: an owner in column 2 has column 1 in front, which gives
        // -1.
        var behind = other.ICO_DeployCol - owner.ICO_DeployCol;
        // Rows are mirrored for the other team: one row higher is right for TEAM_FRIEND and left
        // otherwise.
        var toTheRight = (other.ICO_DeployRow - owner.ICO_DeployRow) * (owner.ICO_Team == Team.TEAM_FRIEND ? 1 : -1);
        // Diagonals, farther cells and the owner's own cell at (0, 0) match no side and become
        // ADTL_Invalid.
        return (behind, toTheRight) switch
        {
            (-1, 0) => ADTL_Forward,
            (1, 0) => ADTL_Back,
            (0, 1) => ADTL_Right,
            (0, -1) => ADTL_Left,
            _ => ADTL_Invalid,
        };
    }
}
