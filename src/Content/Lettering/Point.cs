namespace Quarnel.Content.Lettering;

/// <summary>A place or a direction in font units: 1000 to the em, y upwards.</summary>
readonly record struct Point(double X, double Y)
{
    public static Point operator +(Point a, Point b) => new(a.X + b.X, a.Y + b.Y);
    public static Point operator -(Point a, Point b) => new(a.X - b.X, a.Y - b.Y);
    public static Point operator *(Point a, double k) => new(a.X * k, a.Y * k);

    public double Length => Math.Sqrt(X * X + Y * Y);
    public Point Unit => Length < 1e-9 ? this : this * (1 / Length);

    /// <summary>A quarter turn to the left.</summary>
    public Point Left => new(-Y, X);

    public static double Dot(Point a, Point b) => a.X * b.X + a.Y * b.Y;

    /// <summary>Positive when b points to the left of a.</summary>
    public static double Cross(Point a, Point b) => a.X * b.Y - a.Y * b.X;

    /// <summary>Where the line through a along u meets the line through b along v.</summary>
    public static Point? Meet(Point a, Point u, Point b, Point v)
    {
        var turn = Cross(u, v);
        return Math.Abs(turn) < 1e-9 ? null : a + u * (Cross(b - a, v) / turn);
    }

    /// <summary>The convex hull, counter-clockwise.</summary>
    public static Point[] Hull(params Point[] points)
    {
        var sorted = points.OrderBy(p => p.X).ThenBy(p => p.Y).ToList();
        var hull = new List<Point>();
        for (var pass = 0; pass < 2; pass++)
        {
            var start = hull.Count;
            foreach (var p in sorted)
            {
                while (hull.Count >= start + 2 && Cross(hull[^1] - hull[^2], p - hull[^1]) <= 0)
                    hull.RemoveAt(hull.Count - 1);
                hull.Add(p);
            }
            hull.RemoveAt(hull.Count - 1);
            sorted.Reverse();
        }
        return [.. hull];
    }
}
