/*
 * Places a node relative to its parent and derives its world placement from that. World setters
 * convert through the parent into local values, and local setters end in Moved, which marks the
 * matrices here and below as stale. ToWorld rebuilds a stale matrix only when asked, and asks the
 * parent for its own.
 */
using System.Numerics;

namespace Quarnel.Engine;

public sealed partial class Node
{
    Matrix4x4 m_toWorld = Matrix4x4.Identity;
    bool m_hasMoved = true;

    public Vector3 LocalPosition { get; set { field = value; Moved(); } }
    /// <summary>
    /// All zeros is no rotation and would turn products with it to zero, so identity is stored.
    /// </summary>
    public Quaternion LocalRotation { get; set { field = value == default ? Quaternion.Identity : value; Moved(); } } = Quaternion.Identity;
    public Vector3 LocalScale { get; set { field = value; Moved(); } } = Vector3.One;

    public Vector3 Position
    {
        get => ToWorld.Translation;
        // Under an unturned parent at (10, 0, 0) with scale 2, a position of (14, 0, 0) is stored
        // as (2, 0, 0).
        set => LocalPosition = m_parent is null ? value : m_parent.PointToLocal(value);
    }

    public Quaternion Rotation
    {
        get => m_parent is null ? LocalRotation : m_parent.Rotation * LocalRotation;
        // The conjugate undoes the parent's rotation only while that has length 1.
        set => LocalRotation = m_parent is null ? value : Quaternion.Conjugate(m_parent.Rotation) * value;
    }

    /// <summary>Exact as long as no ancestor is both turned and scaled unevenly.</summary>
    public Vector3 WorldScale
    {
        get => m_parent is null ? LocalScale : m_parent.WorldScale * LocalScale;
        set => LocalScale = m_parent is null ? value : Divide(value, m_parent.WorldScale);
    }

    /// <summary>Degrees, in 0..360.</summary>
    public Vector3 LocalAngles { get => Turn.Degrees(LocalRotation); set => LocalRotation = Turn.By(value); }
    public Vector3 Angles { get => Turn.Degrees(Rotation); set => Rotation = Turn.By(value); }

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Matrix4x4 ToWorld
    {
        get
        {
            if (!m_hasMoved) return m_toWorld;
            // Vectors are rows here, so the leftmost factor acts first: scale, turn, move, then
            // the parent.
            var turned = Matrix4x4.CreateScale(LocalScale) * Matrix4x4.CreateFromQuaternion(LocalRotation);
            m_toWorld = turned * Matrix4x4.CreateTranslation(LocalPosition);
            if (m_parent is { m_isRoot: false }) m_toWorld *= m_parent.ToWorld;
            m_hasMoved = false;
            return m_toWorld;
        }
    }

    public Vector3 PointToWorld(Vector3 local) => Vector3.Transform(local, ToWorld);

    /// <summary>Along an axis that an ancestor has scaled to 0 the answer is 0.</summary>
    public Vector3 PointToLocal(Vector3 world)
    {
        if (m_isRoot) return world;
        if (Matrix4x4.Invert(ToWorld, out var toLocal)) return Vector3.Transform(world, toLocal);
        // A scale of 0 leaves no inverse, so move, turn and scale are undone one by one.
        return Divide(Vector3.Transform(world - Position, Quaternion.Conjugate(Rotation)), WorldScale);
    }

    public void LookAt(Vector3 point, Vector3? up = null) => Rotation = Turn.Towards(point - Position, up);

    void Moved()
    {
        m_hasMoved = true;
        // Below a stale child all is stale already, since building a matrix brings those of its
        // ancestors up to date too, so the walk can stop there.
        foreach (var child in m_children) if (!child.m_hasMoved) child.Moved();
    }

    static Vector3 Divide(Vector3 a, Vector3 b) => new(b.X == 0 ? 0 : a.X / b.X, b.Y == 0 ? 0 : a.Y / b.Y, b.Z == 0 ? 0 : a.Z / b.Z);
}
