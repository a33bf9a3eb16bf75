/*
 * Moves armies: a march, a path, an approach to another army, a stop or a teleport. Path and
 * target moves are held back by CheckPreconditions while the army has an active ability in
 * progress, and the whole queue waits with them. After 0.5 seconds CommandRunner runs the move
 * regardless. The other moves have no such check here.
 */
using static net.quarnel.proto.CombatCommandId;

namespace Quarnel;

public sealed class CommandArmyMarch(int armyId) : CommandBase(COMBAT_COMMAND_ARMY_MARCH, armyId)
{
    public override void Process() => Army?.March();
}

public sealed class CommandArmyMovePath(int armyId, List<Vector3>? path) : CommandBase(COMBAT_COMMAND_ARMY_MOVE_PATH, armyId)
{
    /// <summary>
    /// Holds the caller's list itself, so the caller must not change it after posting: the move and
    /// the later record both read it. Null becomes an empty path.
    /// </summary>
    readonly List<Vector3> m_path = path ?? [];

    public override bool CheckPreconditions()
    {
        // An empty path never waits, even during an ability; nor does a command whose army is
        // gone.
        if (m_path.Count == 0 || Army is not { ActiveAbilityInProgress: true }) return true;
        Log.Warn("CommandArmyMovePath.CheckPreconditions - tried to move while we are running an active ability");
        return false;
    }

    /// <summary>The army uses its path up, so it gets a copy.</summary>
    public override void Process() => Army?.MovePath([.. m_path]);

    protected override CombatCommandBody SerializeBody()
    {
        var record = new CombatCommandArmyMovePath();
        record.path.AddRange(m_path.Select(SerializeVector3));
        return new() { cmdArmyMovePath = record };
    }
}

public sealed class CommandArmyMoveTarget(int armyId, int targetId, Vector3 offset) : CommandBase(COMBAT_COMMAND_ARMY_MOVE_TARGET, armyId)
{
    public override bool CheckPreconditions()
    {
        // A missing target returns true because Process will then do nothing, and holding the
        // queue for it would only delay the commands behind.
        if (Army is not { ActiveAbilityInProgress: true } || FindArmy(targetId) is null) return true;
        Log.Warn("CommandArmyMoveTarget.CheckPreconditions - tried to move while we are running an active ability");
        return false;
    }

    public override void Process()
    {
        // The target is looked up again here, as it may have gone while the command waited.
        if (FindArmy(targetId) is { } target) Army?.MoveTarget(target, offset);
    }

    protected override CombatCommandBody SerializeBody() =>
        new() { cmdArmyMoveTarget = new() { targetId = targetId, offset = new() { x = offset.X, y = offset.Y, z = offset.Z } } };
}

public sealed class CommandArmyMoveStop(int armyId, Vector3 position) : CommandBase(COMBAT_COMMAND_ARMY_MOVE_STOP, armyId)
{
    public override void Process() => Army?.MoveStop(position);

    protected override CombatCommandBody SerializeBody() => new() { cmdArmyMoveStop = new() { position = SerializeVector3(position) } };
}

public sealed class CommandArmyTeleport(int armyId, Vector3 teleportLocation) : CommandBase(COMBAT_COMMAND_ARMY_TELEPORT_POINT, armyId)
{
    public override void Process() => Army?.MoveTeleport(teleportLocation);

    protected override CombatCommandBody SerializeBody() =>
        new() { cmdArmyTeleportPoint = new() { location = SerializeVector3(teleportLocation) } };
}
