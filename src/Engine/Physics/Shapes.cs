/*
 * Gives Collider its three shapes, each with bounds, a ray test and a touch test in its own space.
 * Setters call MarkChanged, or Follow would keep the old world bounds while the node stands still.
 * Distances count in lengths of the local direction, which scaling may have changed, so it must
 * not be normalized here.
 */
using System.Numerics;

namespace Quarnel.Engine;

public sealed class BoxCollider : Collider
{
    [Authored] Vector3 m_centre;
    [Authored] Vector3 m_size = Vector3.One;

    public Vector3 Centre { get => m_centre; set { m_centre = value; MarkChanged(); } }
    public Vector3 Size { get => m_size; set { m_size = value; MarkChanged(); } }

    /// <summary>
    /// Abs keeps low below high for a negative size: -2 reaches from -1 to 1.
    /// </summary>
    protected override Bounds LocalBounds => new(m_centre - Vector3.Abs(m_size) / 2, m_centre + Vector3.Abs(m_size) / 2);

    protected override bool Meets(in Ray local, float length, out float distance) =>
        LocalBounds.Enter(local, out distance) && distance >= 0 && distance <= length;
}

public sealed class SphereCollider : Collider
{
    [Authored] Vector3 m_centre;
    [Authored] float m_radius = 0.5f;

    public Vector3 Centre { get => m_centre; set { m_centre = value; MarkChanged(); } }
    public float Radius { get => m_radius; set { m_radius = value; MarkChanged(); } }

    protected override Bounds LocalBounds => new(m_centre - new Vector3(m_radius), m_centre + new Vector3(m_radius));

    protected override bool Meets(in Ray local, float length, out float distance)
    {
        var way = local.Origin - m_centre;
        // Solves a·t² + 2b·t + c = 0 for the nearer crossing. From 3 before the centre with radius
        // 1 and a unit direction, a = 1, b = -3, c = 8, root = 1, distance 2. From inside, c is
        // negative and so is the result: no hit.
        var (a, b, c) = (local.Direction.LengthSquared(), Vector3.Dot(way, local.Direction), way.LengthSquared() - m_radius * m_radius);
        var root = b * b - a * c;
        distance = root >= 0 && a > 0 ? (-b - MathF.Sqrt(root)) / a : -1;
        return distance >= 0 && distance <= length;
    }

    /// <summary>
    /// Clamping the centre into the box gives the box's nearest point to it.
    /// </summary>
    protected override bool Touches(in Bounds local) =>
        Vector3.DistanceSquared(Vector3.Clamp(m_centre, local.Low, local.High), m_centre) <= m_radius * m_radius;
}

public sealed class MeshCollider : Collider
{
    [Authored] Mesh? m_mesh;

    public Mesh? Mesh { get => m_mesh.OrNone(); set { m_mesh = value; MarkChanged(); } }

    protected override Bounds LocalBounds => Mesh?.Bounds ?? Bounds.None;

    protected override bool Meets(in Ray local, float length, out float distance)
    {
        // Starts as the limit; the tree only ever shortens it.
        distance = length;
        return Mesh?.Triangles.Meets(local, ref distance) ?? false;
    }

    protected override bool Touches(in Bounds local) => Mesh?.Triangles.Touches(local) ?? false;
}
