namespace Quarnel;

/// <summary>A way through a scene, from node to node.</summary>
public sealed class VisualPath : Component
{
    public Node?[] points = [];

    public Vector3 Destination => points[^1].OrNone()?.Position ?? default;
}

/// <summary>Holds such a way for a behaviour tree.</summary>
public sealed class SharedVisualPath : SharedVariable
{
    VisualPath? mValue;

    public VisualPath? Value { get => mValue; set => mValue = value; }

    public override object? GetValue() => mValue;
    public override void SetValue(object? value) => mValue = (VisualPath?)value;
    public override string ToString() => mValue.OrNone()?.ToString() ?? "null";
}

/// <summary>Walks anything along a way, a step in each tick of the tree, and turns it as the nodes are turned.</summary>
public sealed class VisualPathWalker : TreeTask
{
    public Shared<Node> target = new();
    public SharedVisualPath path = new();
    public Shared<float> speed = new(), maxDegreeDelta = new();
    public int currentIndex;

    protected override void OnStart() => currentIndex = 0;

    protected override TaskResult OnTick()
    {
        var (walker, points) = (target.Value, path.Value!.points);
        var next = points[currentIndex]!;
        var way = next.Position - walker.Position;
        var distance = way.Length();
        walker.Position = distance <= speed.Value ? next.Position : walker.Position + way / distance * speed.Value;
        walker.Rotation = Turn.Step(walker.Rotation, next.Rotation, maxDegreeDelta.Value);
        if (distance >= speed.Value) return TaskResult.Running;
        return ++currentIndex < points.Length ? TaskResult.Running : TaskResult.Success;
    }
}
