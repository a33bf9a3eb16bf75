/*
 * Keeps one reserved point for each army, which a later reservation replaces and
 * ReleaseWanderPoint frees. The finder behind the three lists calls back IsWanderPoint to leave
 * out places near a reserved point.
 */
namespace Quarnel;

// A wandering army reserves the point that it walks to, so that no second one goes there.
public sealed partial class TargetMatchMaker
{
    static readonly Vector3 m_wanderSize = new(3);

    readonly Dictionary<ArmyAI, Vector3> m_wanderPoints = [];

    public List<Vector3> GetEnemyWanderPoints(ArmyAI ai) => myWanderFinder.GetEnemyWanderSlots(ai);

    public List<Vector3> GetFriendWanderPoints(ArmyAI ai) => myWanderFinder.GetFriendSlots(ai);

    public List<Vector3> GetMostNeededWanderPoints(ArmyAI ai) => myWanderFinder.GetLowHealthFriend(ai);

    public void ReserveWanderPoint(ArmyAI ai, Vector3 point) => m_wanderPoints[ai] = point;

    public void ReleaseWanderPoint(ArmyAI ai) => m_wanderPoints.Remove(ai);

    public bool IsWanderPoint(Vector3 position)
    {
        // Half of the size is 1.5 on each axis: a position 1.5 away still counts as reserved, one
        // 1.6 away on a single axis does not.
        foreach (var point in m_wanderPoints.Values)
            if (Vector3.LessThanOrEqualAll(Vector3.Abs(position - point), m_wanderSize / 2)) return true;
        return false;
    }
}
