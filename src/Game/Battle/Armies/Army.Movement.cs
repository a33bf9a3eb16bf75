/*
 * Carries out the orders that move an army. The public methods store what a move needs (path,
 * target with offset, or teleport values) and then ask the state machine for the matching state,
 * whose update handler shifts the node step by step. Walking and following share WalkTowards;
 * marching checks its own way and speed. MoveStop ends these moves and, if a broadcast sync
 * touched the move, puts the army where the command says.
 */
namespace Quarnel;

/// <summary>Marching, walking, following and teleporting.</summary>
public sealed partial class Army
{
    /// <summary>So much slower than whoever marches ahead of it.</summary>
    const float MARCH_SPEED_GAP = 0.05f;
    /// <summary>
    /// Used twice in a jump, after vanishing and again after arriving.
    /// </summary>
    const float TELEPORT_DELAY = 0.1f;

    sealed class TeleportValues
    {
        public Vector3 location;
        public string fxOutName = "", fxInName = "", soundName = "";
        public bool complete;
    }

    readonly TeleportValues m_teleportValues = new();
    /// <summary>
    /// Points still to be reached, in order. OnUpdateMovePath removes them from the front, and null
    /// or empty ends the walk.
    /// </summary>
    List<Vector3>? m_movePath;
    Army? m_targetArmy;
    Vector3 m_offset;
    /// <summary>A broadcast that catches up outruns the walk, so its end puts the army in its place.</summary>
    bool m_moveDuringSync;

    public bool IsMoving { get; private set; }

    Quaternion MarchRotation => Turn.Towards(CombatMgr.Instance.GetMarchDirection(m_team));

    public void March()
    {
        m_moveDuringSync = TVMgr.Instance.TvIsSyncing;
        m_sm.Transition(k_marchState);
    }

    /// <param name="path">Becomes the army's own.</param>
    public void MovePath(List<Vector3> path)
    {
        // The old path goes first, so an order refused below leaves no stale points to walk.
        m_movePath = null;
        if (path.Count == 0)
        {
            // An empty path halts a walk or a march, while an army that follows a target goes on.
            if (ArmyState is k_movePathState or k_marchState) m_sm.Transition(k_idleState);
            return;
        }
        m_moveDuringSync = TVMgr.Instance.TvIsSyncing;
        if (ActiveAbilityInProgress)
        {
            Log.Warn("MovePath - tried to move while we are running an active ability");
            return;
        }
        m_movePath = path;
        m_sm.Transition(k_movePathState);
    }

    public void MoveStop(Vector3 position)
    {
        m_movePath = null;
        // Other states stay as they are: a stop order that reaches a stunned army must not end the
        // stun.
        if (ArmyState is k_movePathState or k_marchState or k_moveTargetState) m_sm.Transition(k_idleState);
        // Or-ed, not assigned: the move counts as synced if the sync was running at its start or
        // is running at its end.
        m_moveDuringSync |= TVMgr.Instance.TvIsSyncing;
        if (m_moveDuringSync) RelocateArmy(position, Rotation, updateGrid: false);
    }

    public void MoveTarget(Army? target, Vector3 offset)
    {
        m_moveDuringSync = TVMgr.Instance.TvIsSyncing;
        m_targetArmy = target;
        m_offset = offset;
        if (target == null)
        {
            if (ArmyState is k_moveTargetState or k_marchState) m_sm.Transition(k_idleState);
        }
        else if (ActiveAbilityInProgress) Log.Warn("MoveTarget - tried to move while we are running an active ability");
        else m_sm.Transition(k_moveTargetState);
    }

    public void MoveTeleport(Vector3 location)
    {
        // Stored before the transition, because the entry handler already reads the effect and
        // sound names.
        m_teleportValues.location = location;
        m_teleportValues.fxOutName = GameCore.Configuration.Get("ArmyTeleportOutFx", "");
        m_teleportValues.fxInName = GameCore.Configuration.Get("ArmyTeleportInFx", "");
        m_teleportValues.soundName = GameCore.Configuration.Get("ArmyTeleportSound", "");
        m_sm.Transition(k_teleportState);
    }

    bool IsAt(Vector3 point) => CombatMgr.IsWithinRange(Position, point, 0);

    void OnEntryMove(string previous) => IsMoving = true;

    void OnExitMove(string next)
    {
        // Going from one walking state to another keeps the flag up without a gap. A march clears
        // it too and decides anew in each update.
        if (next is not (k_movePathState or k_moveTargetState)) IsMoving = false;
    }

    /// <summary>
    /// Drops points already reached, several in one update if need be, then walks on at once. With
    /// the army standing on A, the path A, B loses A and the step goes towards B.
    /// </summary>
    void OnUpdateMovePath()
    {
        IsMoving = true;
        while (m_movePath is { Count: > 0 } && IsAt(m_movePath[0])) m_movePath.RemoveAt(0);
        if (m_movePath is { Count: > 0 }) WalkTowards(m_movePath[0]);
        else m_sm.Transition(k_idleState);
    }

    /// <summary>
    /// The goal is worked out afresh in each update, so the army follows a moving target. It idles
    /// on arrival or once the target is gone.
    /// </summary>
    void OnUpdateMoveTarget()
    {
        if (m_targetArmy == null || IsAt(m_targetArmy.Position + m_offset)) m_sm.Transition(k_idleState);
        else WalkTowards(m_targetArmy.Position + m_offset);
    }

    /// <summary>Only once the commander's legs have set out, or he would slide.</summary>
    void WalkTowards(Vector3 point)
    {
        var speed = ArmySpeed;
        MyCommander.EnabledMove(speed);
        // EnabledMove must come before this test, as it is what sets the legs going; until they
        // move, the army stays put.
        if (!MyCommander.IsMoving) return;
        Node.Rotation = Turn.Towards(point - Position);
        Node.Position = Position.MovedTowards(point, speed * m_clock.DeltaTime);
        UpdateArmyPosition();
    }

    void OnUpdateMarch()
    {
        // Lowered first and raised only when a step is taken, so a blocked army counts as standing
        // although it remains in the march state and tries again.
        IsMoving = false;
        if (!CombatMgr.Instance.IsFowardMarchClear(this)) return;
        var speed = GetMarchSpeed();
        var direction = CombatMgr.Instance.GetMarchDirection(m_team);
        var next = Position.MovedTowards(Position + direction, speed * m_clock.DeltaTime);
        next.Y = QUtility.SampleTerrainHeight(next);
        if (!PathUtility.IsOnGrid(next)) return;
        IsMoving = true;
        Node.Position = next;
        Node.Rotation = Turn.Towards(direction);
        MyCommander.EnabledMove(speed);
        UpdateArmyPosition();
    }

    /// <summary>
    /// Keeps an army from running into slower ones of its team in the same row with a lower column.
    /// With a speed of 3 behind one of 2.5 it marches at 2.45; the slowest ahead decides.
    /// </summary>
    float GetMarchSpeed()
    {
        var speed = ArmySpeed;
        foreach (var other in CombatObjMgr.Instance.GetAllArmies())
        {
            var isAhead = other.m_team == m_team && other.DeployRow == DeployRow && other.DeployColumn < DeployColumn;
            // Armies no faster than the gap are passed over, or the result would be zero or
            // negative: 0.04 - 0.05 = -0.01.
            if (isAhead && other.ArmySpeed > MARCH_SPEED_GAP) speed = Math.Min(speed, other.ArmySpeed - MARCH_SPEED_GAP);
        }
        return speed;
    }

    void OnEntryTeleport(string previous)
    {
        FXMgr.PlayFX(m_teleportValues.fxOutName, Position, default);
        if (m_teleportValues.soundName != "") onMagicSound?.Invoke(m_teleportValues.soundName);
        m_sm.WaitTime = TELEPORT_DELAY;
        // The record is reused for each jump, so the mark of the last one must be wiped.
        m_teleportValues.complete = false;
        MyCommander.BeginHide();
    }

    void OnUpdateTeleport()
    {
        // The first update brings the commander to the new place; the second ends the state, and
        // leaving it moves the army itself.
        if (m_teleportValues.complete)
        {
            m_sm.Transition(k_idleState);
            return;
        }
        FXMgr.PlayFX(m_teleportValues.fxInName, m_teleportValues.location, default);
        m_sm.WaitTime = TELEPORT_DELAY;
        m_teleportValues.complete = true;
        // He goes ahead of the army, or he would flicker up where he was.
        MyCommander.SetLocation(m_teleportValues.location, MarchRotation);
        MyCommander.EndHide();
    }

    void OnExitTeleport(string next)
    {
        // Called away in mid-jump, he would stay invisible and deaf to orders.
        if (!m_teleportValues.complete) MyCommander.EndHide();
        // Runs for a finished and an interrupted jump alike, so the army ends up at the location
        // either way.
        RelocateArmy(m_teleportValues.location, MarchRotation, updateGrid: false);
    }
}
