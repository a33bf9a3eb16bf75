/*
 * Picks soldiers from an army and launches them until the wanted number has flown. Throw sets the
 * kind, the point and the direction, then KillEm launches whoever is due at once. A radius or
 * oneshot throw ends there. A swipe goes on through Update, which must be called each frame and
 * moves the throw point across the army until enough have flown or the distance is covered.
 */
namespace Quarnel;

/// <summary>Sends an army's losses through the air: all at once, away from a point, or one by one as a blow sweeps across them.</summary>
public sealed class SoldierThrower(Army m_parent)
{
    enum ThrowType { Invalid, Swipe, Radius, Oneshot }

    const float SPEED_SPREAD = 0.15f;
    const float SWIPE_LEAN = 0.8f, ONESHOT_LEAN = 0.5f;
    /// <summary>Degrees by which each pair of soldiers flies further aside.</summary>
    const int FAN = 2;

    readonly List<Soldier> m_deadGuys = [];
    ThrowType m_throwType;
    bool m_done;
    int m_numToThrow, m_numThrown;
    Vector3 m_initialPoint, m_throwPoint, m_forward;
    float m_speed, m_distance;

    /// <summary>
    /// Rests on the order of AbilityDeathType: every throwing kind must lie between these two.
    /// </summary>
    public static bool ShouldThrow(AbilityDeathType deathType) =>
        deathType is >= AbilityDeathType.AD_ThrowUp and <= AbilityDeathType.AD_ThrowRadius;

    public bool IsDone() => m_done;

    public Vector3 GetThrowPoint() => m_throwPoint;

    /// <param name="distance">How far a sweep goes.</param>
    public void Throw(int numToThrow, AbilityDeathType deathType, Vector3 throwPoint, Vector3 forward, float speed, float distance)
    {
        m_done = !ShouldThrow(deathType);
        if (m_done) return;
        if (forward == Vector3.Zero && deathType is not (AbilityDeathType.AD_ThrowUp or AbilityDeathType.AD_ThrowRadius))
            Log.Warn("Attempt to throw soldiers with zero direction vector.");
        m_numToThrow = numToThrow;
        m_numThrown = 0;
        m_throwPoint = throwPoint;
        m_forward = forward.Flat().Unit();
        m_speed = speed;
        m_distance = distance;
        m_throwType = deathType switch
        {
            AbilityDeathType.AD_ThrowLeft or AbilityDeathType.AD_ThrowRight => ThrowType.Swipe,
            AbilityDeathType.AD_ThrowRadius => ThrowType.Radius,
            _ => ThrowType.Oneshot,
        };
        if (m_throwType == ThrowType.Swipe)
        {
            GetFarthest(m_forward, throwPoint, out var left, out var right);
            var goesLeft = deathType == AbilityDeathType.AD_ThrowLeft;
            // A sweep to the left starts at the rightmost soldier and the other way round. With
            // men from -3 to 3 across, it starts at 3 and travels towards -3.
            m_throwPoint = goesLeft ? right : left;
            m_forward = m_forward.Yawed(goesLeft ? -90 : 90);
        }
        m_initialPoint = m_throwPoint;
        KillEm();
    }

    public void Update()
    {
        if (m_done) return;
        m_throwPoint += m_forward * m_speed * CombatTimebase.Instance.DeltaTime;
        // A long frame may take the sweep past its end; whom it has passed on the way flies all the same.
        KillEm();
        // Keeps the end that KillEm may have set. Squares are compared, which spares a root.
        m_done |= Vector3.DistanceSquared(m_initialPoint, m_throwPoint) > m_distance * m_distance;
    }

    /// <summary>The places of the outermost soldiers, seen along a direction.</summary>
    public void GetFarthest(Vector3 forward, Vector3 point, out Vector3 left, out Vector3 right)
    {
        var across = forward.Yawed(90);
        // An army without soldiers yields one zero vector, as MinBy and MaxBy would throw on an
        // empty list of vectors.
        var places = m_parent.Soldiers.Select(soldier => soldier.Node.Position).DefaultIfEmpty().ToList();
        left = places.MinBy(place => Vector3.Dot(place - point, across));
        right = places.MaxBy(place => Vector3.Dot(place - point, across));
    }

    void KillEm()
    {
        foreach (var soldier in m_parent.Soldiers)
        {
            if (m_numThrown >= m_numToThrow) break;
            var way = soldier.Node.Position - m_throwPoint;
            // A sweep takes those it has passed. Moving towards +x with the point at 5, a man at 3
            // gives -2 and flies, while one at 6 gives 1 and waits.
            if (soldier.IsDead || m_throwType == ThrowType.Swipe && Vector3.Dot(way, m_forward) >= 0) continue;
            // Each speed varies by 15 percent: a speed of 10 becomes 8.5 to 11.5.
            soldier.Throw(NextLaunchVector(way), m_speed * Rand.Float(1 - SPEED_SPREAD, 1 + SPEED_SPREAD));
            m_deadGuys.Add(soldier);
            m_numThrown++;
        }
        if (m_deadGuys.Count > 0) m_parent.PlayThrowSound(CombatMgr.GetArmySoundSize(m_deadGuys.Count));
        // The army is told after the loop, so a handler that changes Soldiers cannot upset the
        // walk over them.
        foreach (var soldier in m_deadGuys) m_parent.OnThrowSoldier(soldier);
        m_deadGuys.Clear();
        // A sweep without direction would never move on, so it ends at once like the other kinds.
        m_done = m_throwType != ThrowType.Swipe || m_forward == Vector3.Zero || m_numThrown >= m_numToThrow;
    }

    /// <param name="way">From the throw's point to the soldier.</param>
    Vector3 NextLaunchVector(Vector3 way)
    {
        if (m_throwType == ThrowType.Swipe) return Vector3.UnitY + SWIPE_LEAN * m_forward;
        // The further out he stands, the flatter he flies: 3 away in an army 6 wide leans him by
        // 0.5. The width counts as at least 1, which avoids dividing by zero.
        if (m_throwType == ThrowType.Radius) return Vector3.UnitY + way.Flat() / Math.Max(m_parent.Width, 1);
        var jitter = Rand.Int(-2, 2);
        // The whole-number half gives pairs the same step. With 4 thrown and a jitter of -1 the
        // turn is -1 - 4 = -5 degrees, and with a jitter of 1 it is 5. m_forward itself is turned,
        // so the next turn starts from here.
        m_forward = m_forward.Yawed(jitter + m_numThrown / 2 * (jitter < 1 ? -FAN : FAN)).Flat().Unit();
        return Vector3.UnitY + ONESHOT_LEAN * m_forward;
    }
}
