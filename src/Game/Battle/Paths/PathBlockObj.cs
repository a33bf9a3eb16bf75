/*
 * Puts an obstacle on the grid that copies its owner's position and blocking wish in each frame.
 * PathFinder creates it, hands it the owner and the exception bits, and switches its whole node on
 * and off, whereas the code here switches just the obstacle.
 */
namespace Quarnel;

/// <summary>Anything that paths have to go round.</summary>
public interface IPathBlockOwner
{
    Vector3 IPBO_Position { get; }
    bool IPBO_ShouldBlock { get; }
}

/// <summary>The obstacle that follows an army across the grid.</summary>
public sealed class PathBlockObj : Component
{
    const float m_radius = 2.5f;

    public IPathBlockOwner? MyTracker { get; set; }
    public NavObstacle MyObstacle { get; private set; } = null!;

    public static PathBlockObj CreateBlocker() => new Node("PathBlockObj", CombatMgr.Root).Add<PathBlockObj>();

    public void SetPosition(Vector3 position) => Node.Position = position;

    public void SetException(int exception) => MyObstacle.Exceptions = exception;

    protected override void OnCreated()
    {
        Node.Add<SphereCollider>().Radius = m_radius;
        MyObstacle = Node.Add<NavObstacle>();
    }

    protected override void OnFrame()
    {
        // Once the owner is gone, the obstacle stays where it last was until its node is
        // destroyed.
        if (!Live.Exists(MyTracker)) return;
        SetPosition(MyTracker.IPBO_Position);
        MyObstacle.Enabled = MyTracker.IPBO_ShouldBlock;
    }
}
