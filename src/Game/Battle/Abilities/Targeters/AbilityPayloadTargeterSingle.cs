/*
 * Takes one target straight from the payload, without searching among candidates. Data.TargetType
 * decides between the primary target and the owner; a missing target or another type only leaves
 * log entries and chooses nobody.
 */
namespace Quarnel;

/// <summary>The army that the ability was aimed at, or the caster.</summary>
public sealed class AbilityPayloadTargeterSingle(PayloadInfo info) : AbilityPayloadTargeter(info)
{
    protected override void InternalGetTargets()
    {
        switch (Data.TargetType)
        {
            // The guard sends an enemy type without a target on to the later ATT_Enemy case, which
            // warns before the common error below.
            case AbilityTargetType.ATT_Enemy when !QUtility.IsNull(m_info.PrimaryTarget):
                Choose(m_info.PrimaryTarget);
                return;
            case AbilityTargetType.ATT_Self:
                m_currentTargets.Add(m_info.Owner);
                return;
            case AbilityTargetType.ATT_Enemy:
                Log.Warn("AbilityPayloadTargeterSingle: Attempt to set target to null Primary Target.");
                break;
            default:
                Log.Error("Invalid Target Point.  For single target, target point must be set to Self or Enemy.");
                break;
        }
        Log.Error($"Ability {m_info.AbilityData.Name}: Attempt to target a null object!");
    }
}
