/*
 * Keeps wandering armies from heading for the same slot. m_wanderTargets holds one claim per
 * owner: an army asks IsWanderTargetAvailable, claims with SetWanderTarget, which does not check
 * again, and lets go with ReleaseWanderTarget. Wander points are kept apart from these claims, by
 * the match maker.
 */
namespace Quarnel;

public sealed partial class TargetMgr
{
    /// <summary>The slot that a wandering army is on its way to.</summary>
    readonly record struct WanderTarget(ArmyAI TargtAi, int Slot);

    readonly Dictionary<ArmyAI, WanderTarget> m_wanderTargets = [];

    /// <summary>
    /// A new claim replaces the owner's former one.
    /// </summary>
    public void SetWanderTarget(ArmyAI owner, ArmyAI target, int slot) => m_wanderTargets[owner] = new(target, slot);

    public void ReleaseWanderTarget(ArmyAI owner) => m_wanderTargets.Remove(owner);

    /// <summary>
    /// The owner's own claim does not count against it, so it may ask again about the slot it
    /// holds.
    /// </summary>
    public bool IsWanderTargetAvailable(ArmyAI owner, ArmyAI target, int slot)
    {
        if (!IsSlotOpen(target, slot)) return false;
        foreach (var (other, claim) in m_wanderTargets)
            if (other != owner && claim.TargtAi == target && claim.Slot == slot) return false;
        return true;
    }

    public List<Vector3> GetEnemyWanderPoints(ArmyAI ai) => MyMatchMaker.GetEnemyWanderPoints(ai);
    public List<Vector3> GetFriendWanderPoints(ArmyAI ai) => MyMatchMaker.GetFriendWanderPoints(ai);
    public List<Vector3> GetMostNeededWanderPoints(ArmyAI ai) => MyMatchMaker.GetMostNeededWanderPoints(ai);
    public void ReserveWanderPoint(ArmyAI ai, Vector3 point) => MyMatchMaker.ReserveWanderPoint(ai, point);
    public void ReleaseWanderPoint(ArmyAI ai) => MyMatchMaker.ReleaseWanderPoint(ai);
}
