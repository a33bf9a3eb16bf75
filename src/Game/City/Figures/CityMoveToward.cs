/*
 * Moves its object one step per tick in a straight line to the target, and turns it along the
 * ground as it goes. It fails when the target is gone and runs until it is near enough.
 */
namespace Quarnel;

/// <summary>Walks straight to a place, looking ahead.</summary>
public sealed class CityMoveToward : TreeTask
{
    public Shared<Node> targetTransform = new();
    public Shared<float> speed = new(), maxLookAtRotationDelta = new();

    /// <summary>Compared with the squared distance.</summary>
    public Shared<float> arriveDistance = 0.1f;

    public Shared<bool> lookAtTarget = true;

    protected override TaskResult OnTick()
    {
        if (targetTransform.Value.OrNone() is not { } target) return TaskResult.Failure;
        var way = target.Position - Object.Position;
        // The default of 0.1 is reached at a distance of about 0.32.
        if (way.LengthSquared() < arriveDistance.Value) return TaskResult.Success;
        var step = speed.Value * Tree.Delta;
        // With 0.3 left and a step of 0.5 it lands on the target instead of passing it.
        Object.Position = way.Length() <= step ? target.Position : Object.Position + Vector3.Normalize(way) * step;
        if (lookAtTarget.Value) TurnTowards(way with { Y = 0 });
        return TaskResult.Running;
    }

    void TurnTowards(Vector3 direction)
    {
        // A target straight above or below leaves no direction to face.
        if (direction != default) Object.Rotation = Turn.Step(Object.Rotation, Turn.Towards(direction), maxLookAtRotationDelta.Value);
    }
}
