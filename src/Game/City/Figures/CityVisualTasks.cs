namespace Quarnel;

/// <summary>Looks for a free place. It does not claim it.</summary>
public sealed class CityVisualGetPoint : TreeTask
{
    public Shared<string> tag = new();
    public Shared<Node> owner = new(), result = new();

    protected override TaskResult OnTick()
    {
        if (owner.Value.OrNone()?.Get<CityVisualEntity>() is null || CityTroopVisualPoint.GetFilterFreePoint(tag.Value) is not { } free) return TaskResult.Failure;
        result.Value = free;
        return TaskResult.Success;
    }
}

/// <summary>Claims a place for somebody, or gives it back.</summary>
public sealed class CityVisualChangePointState : TreeTask
{
    public Shared<Node> target = new(), occupy = new();

    protected override TaskResult OnTick()
    {
        if (target.Value.OrNone()?.Get<CityTroopVisualPoint>() is not { } point) return TaskResult.Failure;
        point.SetOccupy(occupy.Value);
        return TaskResult.Success;
    }
}

/// <summary>Goes over to one of a place's neighbours, taken or not.</summary>
public sealed class CityVisualGetNeighborPoint : TreeTask
{
    public Shared<Node> nowPoint = new();
    public Shared<Vector3> IdleLookDir = new Var("IdleLookDir");

    protected override TaskResult OnTick()
    {
        if (nowPoint.Value.OrNone()?.Get<CityTroopVisualPoint>() is not { neighbors: { } near }) return TaskResult.Failure;
        if (near.Length > 0) nowPoint.Value = near[Rand.Int(0, near.Length)].Node;
        IdleLookDir.Value = nowPoint.Value.Angles;
        return TaskResult.Success;
    }
}

public sealed class CityPointIsFree : TreeTask
{
    public Shared<Node> point = new();

    protected override TaskResult OnTick() => point.Value.OrNone()?.Get<CityTroopVisualPoint>() is { Occupy: false } ? TaskResult.Success : TaskResult.Failure;
}

/// <summary>Stands exactly at a place and turns as it is turned.</summary>
public sealed class CityVisualSyncToPoint : TreeTask
{
    public Shared<Node> point = new(), target = new();
    public Shared<float> rotateTime = new();
    public float rotateTimeLeft;

    Quaternion m_from;      // it turns the figure itself: a tween for each arrival would be the town's only garbage

    protected override void OnStart()
    {
        if (point.Value.OrNone() is not { } place || target.Value.OrNone() is not { } figure) return;
        figure.Position = place.Position;
        m_from = figure.Rotation;
        rotateTimeLeft = rotateTime.Value;
    }

    protected override TaskResult OnTick()
    {
        if (point.Value.OrNone() is not { } place || target.Value.OrNone() is not { } figure) return TaskResult.Failure;
        rotateTimeLeft -= Tree.Delta;
        if (rotateTimeLeft > 0)
        {
            figure.Rotation = Quaternion.Slerp(m_from, place.Rotation, Ease.ExpoOut.At(1 - rotateTimeLeft / rotateTime.Value));
            return TaskResult.Running;
        }
        figure.Rotation = place.Rotation;
        return TaskResult.Success;
    }
}
