namespace Quarnel.Content.Lettering;

/// <summary>
/// Melts overlapping polygons into clean contours: cuts all edges where they meet, keeps those
/// with ink on one side only, and chains them with the ink on their right, as TrueType wants it.
/// </summary>
static class Union
{
    const double GRID = 0.25;

    readonly record struct Edge(Point A, Point B);

    public static List<List<Point>> Of(IEnumerable<Point[]> shapes)
    {
        var edges = Count(Split(Edges(shapes)));
        var border = new List<Edge>();
        foreach (var (edge, turns) in edges)
        {
            if (turns == 0) continue;
            var side = (edge.B - edge.A).Unit.Left * 0.03;
            var middle = (edge.A + edge.B) * 0.5;
            bool left = Winding(edges, middle + side) != 0, right = Winding(edges, middle - side) != 0;
            if (left != right) border.Add(right ? edge : new(edge.B, edge.A));
        }
        return Chain(border);
    }

    static Point Snap(Point p) => new(Math.Round(p.X / GRID) * GRID, Math.Round(p.Y / GRID) * GRID);

    /// <summary>All edges, every shape running counter-clockwise.</summary>
    static List<Edge> Edges(IEnumerable<Point[]> shapes)
    {
        var edges = new List<Edge>();
        foreach (var shape in shapes)
        {
            double area = 0;
            for (var i = 0; i < shape.Length; i++) area += Point.Cross(shape[i], shape[(i + 1) % shape.Length]);
            for (var i = 0; i < shape.Length; i++)
            {
                Point a = Snap(shape[i]), b = Snap(shape[(i + 1) % shape.Length]);
                if (a != b) edges.Add(area > 0 ? new(a, b) : new(b, a));
            }
        }
        return edges;
    }

    /// <summary>Cuts edges until none crosses another: cuts lie on the grid, which may make new crossings.</summary>
    static List<Edge> Split(List<Edge> edges)
    {
        while (true)
        {
            var pieces = new List<Edge>();
            foreach (var edge in edges)
            {
                var cuts = new List<Point> { edge.A, edge.B };
                foreach (var other in edges) AddCuts(edge, other, cuts);
                var along = edge.B - edge.A;
                cuts.Sort((p, q) => Point.Dot(p - q, along).CompareTo(0));
                for (var i = 1; i < cuts.Count; i++)
                    if (cuts[i] != cuts[i - 1]) pieces.Add(new(cuts[i - 1], cuts[i]));
            }
            if (pieces.Count == edges.Count) return pieces;
            edges = pieces;
        }
    }

    static void AddCuts(Edge edge, Edge other, List<Point> cuts)
    {
        var ((a, b), (c, d)) = (edge, other);
        if (Math.Max(a.X, b.X) < Math.Min(c.X, d.X) || Math.Max(c.X, d.X) < Math.Min(a.X, b.X)) return;
        if (Math.Max(a.Y, b.Y) < Math.Min(c.Y, d.Y) || Math.Max(c.Y, d.Y) < Math.Min(a.Y, b.Y)) return;
        if (Lies(c, edge, 0.6)) cuts.Add(c);
        if (Lies(d, edge, 0.6)) cuts.Add(d);
        if (Point.Meet(a, b - a, c, d - c) is not { } meeting) return;
        var p = Snap(meeting);
        if (Lies(p, edge, 1) && (p == c || p == d || Lies(p, other, 1))) cuts.Add(p);
    }

    /// <summary>Whether a place lies on an edge, between its ends, off by at most so many steps of the grid.</summary>
    static bool Lies(Point p, Edge edge, double steps)
    {
        if (p == edge.A || p == edge.B) return false;
        Point line = edge.B - edge.A, to = p - edge.A;
        double along = Point.Dot(to, line), length = line.Length;
        return along >= 0 && along <= length * length && Math.Abs(Point.Cross(line, to)) <= steps * GRID * length;
    }

    /// <summary>Equal edges become one, with the number of shapes that run along it less those against it.</summary>
    static KeyValuePair<Edge, int>[] Count(List<Edge> pieces)
    {
        var counts = new Dictionary<Edge, int>();
        foreach (var (a, b) in pieces)
        {
            var forward = a.X < b.X || a.X == b.X && a.Y < b.Y;
            var edge = forward ? new Edge(a, b) : new Edge(b, a);
            counts[edge] = counts.GetValueOrDefault(edge) + (forward ? 1 : -1);
        }
        return [.. counts];
    }

    /// <summary>How many shapes cover a place, counted along a ray to the right.</summary>
    static int Winding(KeyValuePair<Edge, int>[] edges, Point p)
    {
        var winding = 0;
        foreach (var ((a, b), turns) in edges)
        {
            if (a.Y <= p.Y == b.Y <= p.Y) continue;
            var x = a.X + (p.Y - a.Y) / (b.Y - a.Y) * (b.X - a.X);
            if (x > p.X) winding += b.Y > a.Y ? turns : -turns;
        }
        return winding;
    }

    static List<List<Point>> Chain(List<Edge> border)
    {
        var contours = new List<List<Point>>();
        while (border.Count > 0)
        {
            var edge = border[^1];
            border.RemoveAt(border.Count - 1);
            var contour = new List<Point> { edge.A };
            while (edge.B != contour[0])
            {
                var next = Next(border, edge);
                if (next < 0) break;
                contour.Add(edge.B);
                edge = border[next];
                border.RemoveAt(next);
            }
            if (contour.Count > 2) contours.Add(contour);
        }
        return contours;
    }

    /// <summary>Where contours touch in a corner, the sharpest right turn keeps them apart.</summary>
    static int Next(List<Edge> border, Edge edge)
    {
        var next = -1;
        var best = double.MinValue;
        var u = (edge.B - edge.A).Unit;
        for (var i = 0; i < border.Count; i++)
        {
            if (border[i].A != edge.B) continue;
            var v = (border[i].B - border[i].A).Unit;
            var ahead = Point.Dot(u, v);
            var right = Point.Cross(u, v) <= 0 ? 1 - ahead : ahead - 1;
            if (right > best) (best, next) = (right, i);
        }
        return next;
    }
}
