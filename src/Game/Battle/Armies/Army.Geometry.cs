/*
 * Derives what combat needs from the node's pose and the current target. SetTargetInfo stores
 * target, slot and kind of pairing and arms the flank bonus; GetFlankBonus then judges it by what
 * the target is doing when asked, and ClearFlankBonus spends it. UpdateAttackFormation turns the
 * target into a sum of compass flags for the formation on each call, but has the priorities
 * reckoned anew at intervals. Headings are passed on to the commander, who doesn't hang on this
 * node.
 */
namespace Quarnel;

/// <summary>Where it stands, whom it faces, and which side of its formation is the front.</summary>
public sealed partial class Army
{
    /// <summary>
    /// Measured on a direction of length 1, where 0.4 is about 24 degrees off an axis. Closer to
    /// the axis one side counts, further off two sides, which make a corner.
    /// </summary>
    const float k_directionThreshold = 0.4f;
    /// <summary>From the middle of a target to a slot at its corner, squared.</summary>
    const float ENGAGED_DISTANCE_SQUARED = 2 * TargetSlots.k_slotDistance * TargetSlots.k_slotDistance;
    const int NORTH = (int)AttackFormation.MigrateDirection.North, SOUTH = (int)AttackFormation.MigrateDirection.South;
    const int EAST = (int)AttackFormation.MigrateDirection.East, WEST = (int)AttackFormation.MigrateDirection.West;

    BoxCollider? m_collider;
    bool m_flankBonusAvailable;
    /// <summary>
    /// Time left until the priorities are reckoned again. It starts at 0, so the first update does
    /// it at once.
    /// </summary>
    float randomCalculateDT;

    public float Width { get; set; }
    /// <summary>As at the end of its last frame.</summary>
    public Vector3 CachedPosition { get; private set; }
    public Vector3 CachedForward { get; private set; } = Vector3.UnitZ;

    public Army? CurrentTarget { get; set; }
    public int CurrentTargetSlot { get; set; }
    public CombatPairType CurrentBonusType { get; set; }

    public Vector3 Position => Node.Position;
    public Vector3 Forward => Node.Forward;
    public Vector3 Right => Node.Right;
    public Quaternion Rotation => Node.Rotation;
    public Vector3 ForwardCenter => GetCenter() + Forward * Width;
    public bool IsOnBattleField => PathUtility.IsOnGrid(Position);

    /// <summary>Around all its figures.</summary>
    public Bounds ArmyBounds
    {
        get
        {
            // Without a commander or a collider the bounds shrink to the point where the army
            // stands.
            if (MyCommander == null || m_collider == null) return new(Position, Position);
            // A quarter to either side makes a box half as wide as the collider: 3.4 gives 0.85
            // each way, so 1.7. The figures then widen it as far as they stand.
            var reach = m_collider.Bounds.Size / 4;
            var bounds = new Bounds(Position - reach, Position + reach).With(MyCommander.Node.Position);
            foreach (var soldier in m_soldiers) bounds = bounds.With(soldier.Node.Position);
            return bounds;
        }
    }

    /// <summary>
    /// Without a collider it answers one unit above the node, the same height as the centre of the
    /// template's box.
    /// </summary>
    public Vector3 GetCenter() => m_collider != null ? Node.PointToWorld(m_collider.Centre) : Position + Vector3.UnitY;

    /// <summary>A thing that neither strikes nor walks.</summary>
    public bool IsMine() => DefaultAbility is null && ArmySpeed <= 0;

    public void FaceTarget(ICombatObject? target)
    {
        if (QUtility.IsNull(target) || IgnoresFaceTarget) return;
        var direction = (target.ICO_Position - Position).Unit();
        // A target on the very same spot gives no direction, and the army keeps its heading.
        if (direction == Vector3.Zero) return;
        Node.Rotation = Turn.Towards(direction);
        MyCommander.SetCurrentRotation(direction);
    }

    /// <summary>Has the commander follow.</summary>
    public void UpdateArmyPosition()
    {
        MyCommander.SetCurrentPosition(Position);
        MyCommander.SetCurrentRotation(Forward);
    }

    public void SetTargetInfo(Army? target, int slot, CombatPairType pairType)
    {
        // Any other pairing takes an unused bonus away.
        m_flankBonusAvailable = pairType == CombatPairType.COMBAT_PAIR_FLANK;
        CurrentTarget = target;
        CurrentTargetSlot = slot;
        CurrentBonusType = pairType;
        // The fields above are stored even for null, so passing null is the way to drop a target.
        if (target == null || MyFormation is null) return;
        MyFormation.SetUseExtend(!target.IsTroop);
        if (pairType == CombatPairType.COMBAT_PAIR_MATCHED) target.MyFormation?.SetUseExtend(!target.IsTroop);
    }

    /// <summary>For falling on somebody who is busy with another.</summary>
    public FlankBonus GetFlankBonus()
    {
        if (!m_flankBonusAvailable || CurrentTarget == null) return FlankBonus.FLANK_BONUS_NONE;
        // If this army flanks B while B fights C, the bonus is FLANK when B stands and
        // PREEMPTIVE_STRIKE when B walks. If B has no target, or has turned on this army, there is
        // none.
        if (CurrentTarget.CurrentTarget == null || CurrentTarget.CurrentTarget == this) return FlankBonus.FLANK_BONUS_NONE;
        return CurrentTarget.IsMoving ? FlankBonus.FLANK_BONUS_PREEMPTIVE_STRIKE : FlankBonus.FLANK_BONUS_FLANK;
    }

    public void ClearFlankBonus() => m_flankBonusAvailable = false;

    /// <summary>
    /// A target towards +X gives WEST and one towards +Z gives SOUTH. A direction of (0.9, 0,
    /// -0.44) passes the threshold on both axes and gives WEST + NORTH; the army's own position
    /// gives 0.
    /// </summary>
    public int GetAttackDirection(Vector3 position)
    {
        var way = (position - Position).Unit();
        var across = way.X > k_directionThreshold ? WEST : way.X < -k_directionThreshold ? EAST : 0;
        var along = way.Z > k_directionThreshold ? SOUTH : way.Z < -k_directionThreshold ? NORTH : 0;
        return across + along;
    }

    /// <summary>
    /// Slots 1 to 4 are sides and mirrored between the teams: slot 1 is EAST for the player's army
    /// and WEST for the enemy's. Slots 5 to 8 are corners, the same for both; an unknown slot gives
    /// 0.
    /// </summary>
    public int GetAttackDirection(int slot) => slot switch
    {
        1 => IsPlayerArmy ? EAST : WEST,
        2 => IsPlayerArmy ? SOUTH : NORTH,
        3 => IsPlayerArmy ? WEST : EAST,
        4 => IsPlayerArmy ? NORTH : SOUTH,
        5 => SOUTH | EAST,
        6 => SOUTH | WEST,
        7 => NORTH | WEST,
        8 => NORTH | EAST,
        _ => 0,
    };

    public void UpdateAttackFormation()
    {
        if (MyFormation is null || m_stats.CurrentHp <= 0) return;
        var direction = FindAttackDirection();
        MyFormation.SetAttackDirection(direction);
        randomCalculateDT -= Clock.Delta;
        if (randomCalculateDT > 0) return;
        // A random wait keeps armies that started together from reckoning in the same frame for
        // long.
        randomCalculateDT = Rand.Float(1.5f, 2);
        MyFormation.CalculatePriority(MyFormation.GetPriorityType(direction));
    }

    int FindAttackDirection()
    {
        if (CurrentTarget == null) return 0;
        if (IsRanged) return GetAttackDirection(CurrentTarget.Position);
        // Melee armies on their way have no side yet and get 0. One counts as engaged when its
        // ability aims at the target, or when it is near enough: with a slot distance of 3 the
        // limit is 18 squared units, about 4.24.
        var isEngaged = AbilityTarget?.ICO_Id == CurrentTarget.ArmyId
            || Vector3.DistanceSquared(Position, CurrentTarget.Position) <= ENGAGED_DISTANCE_SQUARED;
        return isEngaged ? GetAttackDirection(CurrentTargetSlot) : 0;
    }
}
