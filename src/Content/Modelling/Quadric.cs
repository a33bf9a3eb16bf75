using System.Numerics;

namespace Quarnel.Content;

/// <summary>A sum of planes: tells how far a point strays from all of them, and where it strays least.</summary>
public struct Quadric
{
    // The upper half of a symmetric 4 x 4 matrix, row by row.
    double m_xx, m_xy, m_xz, m_x, m_yy, m_yz, m_y, m_zz, m_z, m_1;

    public static Quadric Plane(Vector3 normal, float distance)
    {
        double x = normal.X, y = normal.Y, z = normal.Z, d = distance;
        return new()
        {
            m_xx = x * x, m_xy = x * y, m_xz = x * z, m_x = x * d, m_yy = y * y, m_yz = y * z, m_y = y * d,
            m_zz = z * z, m_z = z * d, m_1 = d * d
        };
    }

    public static Quadric operator +(Quadric a, Quadric b) => new()
    {
        m_xx = a.m_xx + b.m_xx, m_xy = a.m_xy + b.m_xy, m_xz = a.m_xz + b.m_xz, m_x = a.m_x + b.m_x, m_yy = a.m_yy + b.m_yy,
        m_yz = a.m_yz + b.m_yz, m_y = a.m_y + b.m_y, m_zz = a.m_zz + b.m_zz, m_z = a.m_z + b.m_z, m_1 = a.m_1 + b.m_1
    };

    public static Quadric operator *(Quadric a, double by) => new()
    {
        m_xx = a.m_xx * by, m_xy = a.m_xy * by, m_xz = a.m_xz * by, m_x = a.m_x * by, m_yy = a.m_yy * by,
        m_yz = a.m_yz * by, m_y = a.m_y * by, m_zz = a.m_zz * by, m_z = a.m_z * by, m_1 = a.m_1 * by
    };

    /// <summary>The squared distances of a point from all planes.</summary>
    public readonly double At(Vector3 point)
    {
        double x = point.X, y = point.Y, z = point.Z;
        return m_xx * x * x + 2 * m_xy * x * y + 2 * m_xz * x * z + 2 * m_x * x + m_yy * y * y + 2 * m_yz * y * z + 2 * m_y * y
            + m_zz * z * z + 2 * m_z * z + m_1;
    }

    /// <summary>The point closest to all planes; none where they run side by side.</summary>
    public readonly bool Best(out Vector3 point)
    {
        double volume = m_xx * (m_yy * m_zz - m_yz * m_yz) - m_xy * (m_xy * m_zz - m_yz * m_xz) + m_xz * (m_xy * m_yz - m_yy * m_xz);
        point = default;
        if (Math.Abs(volume) < 1e-9) return false;
        double x = -m_x, y = -m_y, z = -m_z;
        point = new(
            (float)((x * (m_yy * m_zz - m_yz * m_yz) - m_xy * (y * m_zz - m_yz * z) + m_xz * (y * m_yz - m_yy * z)) / volume),
            (float)((m_xx * (y * m_zz - m_yz * z) - x * (m_xy * m_zz - m_yz * m_xz) + m_xz * (m_xy * z - y * m_xz)) / volume),
            (float)((m_xx * (m_yy * z - y * m_yz) - m_xy * (m_xy * z - y * m_xz) + x * (m_xy * m_yz - m_yy * m_xz)) / volume));
        return true;
    }
}
