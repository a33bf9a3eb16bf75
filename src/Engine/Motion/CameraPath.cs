using System.Numerics;

namespace Quarnel.Engine;

/// <summary>A point that a path leads through, seen from the path's node.</summary>
public sealed class PathPoint
{
    public Vector3 Place;
    public Quaternion Turn = Quaternion.Identity;
    public float FieldOfView = 60;
}

/// <summary>A smooth way through points, for cameras and for whatever else flies. A share of 0 is its start, 1 its end, and equal shares are equally long.</summary>
public sealed class CameraPath : Component
{
    const int CUTS = 16;        // in which the way from one point to the next is measured

    public List<PathPoint> Points = [];
    public bool IsClosed;

    float[] m_lengths = [];     // from the start to each cut

    public float Length => Measured[^1];

    int Legs => IsClosed ? Points.Count : Math.Max(0, Points.Count - 1);
    float[] Measured => m_lengths.Length == Legs * CUTS + 1 ? m_lengths : Measure();

    /// <summary>What lies past the end is the last point.</summary>
    public PathPoint Point(int index) => Points[Math.Clamp(index, 0, Points.Count - 1)];

    public Vector3 PointPosition(int index) => Node.PointToWorld(Point(index).Place);

    public void MovePoint(int index, Vector3 world)
    {
        Point(index).Place = Node.PointToLocal(world);
        Measure();
    }

    public Vector3 Position(float share)
    {
        var (leg, at) = Find(share);
        return Node.PointToWorld(Place(leg, at));
    }

    public Quaternion Rotation(float share)
    {
        var (leg, at) = Find(share);
        var near = Corner(leg).Turn;
        Vector4 TurnAt(int corner) => Near(Corner(corner).Turn, near);
        var turn = Curve(leg, at, TurnAt(leg - 1), TurnAt(leg), TurnAt(leg + 1), TurnAt(leg + 2));
        return Node.Rotation * Quaternion.Normalize(new(turn.X, turn.Y, turn.Z, turn.W));
    }

    public float FieldOfView(float share)
    {
        var (leg, at) = Find(share);
        return float.Lerp(Corner(leg).FieldOfView, Corner(leg + 1).FieldOfView, at);
    }

    /// <summary>Where the path leads at that place.</summary>
    public Vector3 Direction(float share)
    {
        const float STEP = 0.001f;
        var way = Position(Math.Min(share + STEP, 1)) - Position(Math.Max(share - STEP, 0));
        return way == default ? Node.Forward : Vector3.Normalize(way);
    }

    float[] Measure()
    {
        m_lengths = new float[Legs * CUTS + 1];
        for (var i = 1; i < m_lengths.Length; i++)
        {
            var (leg, cut) = Math.DivRem(i - 1, CUTS);
            m_lengths[i] = m_lengths[i - 1] + Vector3.Distance(Place(leg, cut / (float)CUTS), Place(leg, (cut + 1) / (float)CUTS));
        }
        return m_lengths;
    }

    (int Leg, float At) Find(float share)
    {
        var lengths = Measured;
        if (lengths.Length < 2) return (0, 0);
        var length = Math.Clamp(share, 0, 1) * lengths[^1];
        var after = Array.BinarySearch(lengths, 1, lengths.Length - 1, length);
        if (after < 0) after = Math.Min(~after, lengths.Length - 1);
        var cut = lengths[after] - lengths[after - 1];
        var at = after - 1 + (cut > 0 ? (length - lengths[after - 1]) / cut : 0);
        var leg = Math.Min((int)at / CUTS, Legs - 1);
        return (leg, at / CUTS - leg);
    }

    Vector3 Place(int leg, float at)
    {
        static Vector4 Wide(PathPoint point) => new(point.Place, 0);
        return Curve(leg, at, Wide(Corner(leg - 1)), Wide(Corner(leg)), Wide(Corner(leg + 1)), Wide(Corner(leg + 2))).AsVector3();
    }

    /// <summary>Smooth from b to c. How steep it passes them rests on how far their neighbours are, or the curve would run back on short legs.</summary>
    Vector4 Curve(int leg, float at, Vector4 a, Vector4 b, Vector4 c, Vector4 d)
    {
        var (before, length, after) = (Distance(leg - 1), Distance(leg), Distance(leg + 1));
        var start = Slope(a, b, c, before, length);
        var end = Slope(b, c, d, length, after);
        var rest = 1 - at;
        return b * (rest * rest * (1 + 2 * at)) + c * (at * at * (3 - 2 * at)) + (start * rest - end * at) * (rest * at * length);
    }

    float Distance(int leg) => Vector3.Distance(Corner(leg).Place, Corner(leg + 1).Place);

    static Vector4 Slope(Vector4 before, Vector4 here, Vector4 after, float way, float wayOn)
    {
        var slope = way > 0 ? (here - before) / way : default;
        var slopeOn = wayOn > 0 ? (after - here) / wayOn : default;
        if (way <= 0) return slopeOn;
        if (wayOn <= 0) return slope;
        return (slope * wayOn + slopeOn * way) / (way + wayOn);
    }

    PathPoint Corner(int index) => IsClosed ? Points[(index + Points.Count) % Points.Count] : Point(index);

    /// <summary>Of the two ways to write a turn, the one that is nearer to another turn.</summary>
    static Vector4 Near(Quaternion turn, Quaternion other) =>
        new Vector4(turn.X, turn.Y, turn.Z, turn.W) * (Quaternion.Dot(turn, other) < 0 ? -1 : 1);
}
