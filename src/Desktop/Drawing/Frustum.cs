/*
 * Tells whether a box may be in view, by testing it against six planes taken from a combined view
 * and projection matrix.
 */
namespace Quarnel.Desktop;

/// <summary>The space that a camera sees, as six planes that point inwards.</summary>
readonly struct Frustum
{
    readonly Vector4 m_left, m_right, m_low, m_high, m_near, m_far;

    public Frustum(in Matrix4x4 view)
    {
        // Columns, because System.Numerics multiplies a row vector by the matrix. A point is
        // inside while x lies between -w and w, hence w + x and w - x.
        var x = new Vector4(view.M11, view.M21, view.M31, view.M41);
        var y = new Vector4(view.M12, view.M22, view.M32, view.M42);
        var z = new Vector4(view.M13, view.M23, view.M33, view.M43);
        var w = new Vector4(view.M14, view.M24, view.M34, view.M44);
        m_left = w + x;
        m_right = w - x;
        m_low = w + y;
        m_high = w - y;
        m_near = w + z;
        m_far = w - z;
    }

    public bool Sees(in Bounds box)
    {
        var centre = new Vector4(box.Centre, 1);
        var half = new Vector4(box.Size / 2, 0);
        return Reaches(m_left, centre, half) && Reaches(m_right, centre, half) && Reaches(m_low, centre, half)
            && Reaches(m_high, centre, half) && Reaches(m_near, centre, half) && Reaches(m_far, centre, half);
    }

    /// <summary>
    /// Tests the box's corner that lies farthest along the plane's direction. Only the sign counts,
    /// so planes need no unit length.
    /// </summary>
    static bool Reaches(Vector4 plane, Vector4 centre, Vector4 half) => Vector4.Dot(plane, centre) + Vector4.Dot(Vector4.Abs(plane), half) >= 0;
}
