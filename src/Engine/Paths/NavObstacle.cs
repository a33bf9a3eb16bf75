namespace Quarnel.Engine;

/// <summary>While it is live, paths go round the sphere collider of its node, wherever that stands when they are searched.</summary>
public sealed class NavObstacle : Component
{
    /// <summary>The kinds of walkers that it lets through.</summary>
    public int Exceptions;

    internal float Radius => Node.Get<SphereCollider>()?.Radius ?? 0;

    protected internal override void OnEnabled() => World.State<Paths.Ground>().Obstacles.Add(this);
    protected internal override void OnDisabled() => World.State<Paths.Ground>().Obstacles.Remove(this);
}
