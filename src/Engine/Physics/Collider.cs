using System.Numerics;

namespace Quarnel.Engine;

/// <summary>A shape that rays and triggers meet. It never pushes anything.</summary>
public abstract class Collider : Component
{
    Matrix4x4 m_toWorld;
    Matrix4x4 m_toLocal;
    Bounds m_bounds = Bounds.None;
    Vector3 m_middle;
    float m_radius;

    /// <summary>Tells its node "OnTriggerEntered" with each collider that comes to overlap it, when it or the other has a body.</summary>
    public bool IsTrigger;

    public Bounds Bounds
    {
        get
        {
            Follow();
            return m_bounds;
        }
    }

    protected abstract Bounds LocalBounds { get; }

    /// <summary>How far along a ray, in its own lengths, the shape is met from outside.</summary>
    protected abstract bool Meets(in Ray local, float length, out float distance);

    /// <summary>Whether a box in the shape's own space touches it.</summary>
    protected virtual bool Touches(in Bounds local) => LocalBounds.Overlaps(local);

    protected internal override void OnCreated() => World.State<Colliders>().Add(this);
    protected internal override void OnDestroyed() => World.State<Colliders>().Remove(this);

    /// <summary>After its shape has changed.</summary>
    protected void MarkChanged() => m_toWorld = default;

    internal bool Cast(in Ray ray, float length, out float distance)
    {
        Follow();
        distance = 0;
        if (!IsNear(ray, length)) return false;
        var local = new Ray(Vector3.Transform(ray.Origin, m_toLocal), Vector3.TransformNormal(ray.Direction, m_toLocal));
        return Meets(local, length, out distance);
    }

    internal bool Touches(Collider other)
    {
        if (!Bounds.Overlaps(other.Bounds)) return false;
        return Touches(other.LocalBounds.Through(other.m_toWorld * m_toLocal)) && other.Touches(LocalBounds.Through(m_toWorld * other.m_toLocal));
    }

    /// <summary>Whether a ray comes into the sphere round the shape.</summary>
    bool IsNear(in Ray ray, float length)
    {
        var way = m_middle - ray.Origin;
        var along = Math.Clamp(Vector3.Dot(way, ray.Direction), 0, length);
        return (way - ray.Direction * along).LengthSquared() <= m_radius * MathF.Abs(m_radius);
    }

    void Follow()
    {
        var now = Node.ToWorld;
        if (now == m_toWorld) return;
        m_toWorld = now;
        m_bounds = Matrix4x4.Invert(now, out m_toLocal) ? LocalBounds.Through(now) : Bounds.None;     // scaled to nothing: nothing meets it
        (m_middle, m_radius) = m_bounds.IsNone ? (default, -1) : (m_bounds.Centre, m_bounds.Size.Length() / 2);
    }
}
