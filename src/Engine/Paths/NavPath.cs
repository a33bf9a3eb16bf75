using System.Numerics;

namespace Quarnel.Engine;

/// <summary>A way across the ground, from its start to its end.</summary>
public sealed class NavPath(List<Vector3> points)
{
    public List<Vector3> Points => points;

    public float Length
    {
        get
        {
            var length = 0f;
            for (var i = 1; i < points.Count; i++) length += Vector3.Distance(points[i - 1], points[i]);
            return length;
        }
    }
}
