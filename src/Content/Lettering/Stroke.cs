using System.Globalization;

namespace Quarnel.Content.Lettering;

/// <summary>
/// One cut of the knife, as letters.txt describes it: places, joined by straight pieces as broad as the pen
/// is in their direction, and what the two ends look like. The result is a heap of convex polygons.
/// </summary>
sealed class Stroke
{
    /// <summary>Raw is the table's place, where the ink must end; Centre is the middle of the stroke there.</summary>
    readonly record struct Node(Point Raw, double Percent, Point Centre, double Width);

    /// <summary>The stroke's two sides at a place.</summary>
    readonly record struct Sides(Point Left, Point Right);

    const double FOOT_REACH = 28, FOOT_HEIGHT = 76;
    const double FLAG_REACH = 42, FLAG_FALL = 0.34, FLAG_DEPTH = 70;

    readonly List<Node> m_nodes = [];
    readonly string m_start = "", m_end = "";
    readonly Pen m_pen;
    readonly double m_width, m_height, m_stretch;

    public List<Point[]> Shapes { get; } = [];

    /// <param name="stretch">How much wider the letter is in this weight than in the table.</param>
    public Stroke(string text, Pen pen, double width, double height, double stretch)
    {
        m_pen = pen;
        m_width = width;
        m_height = height;
        m_stretch = stretch;
        foreach (var word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (char.IsDigit(word[^1])) m_nodes.Add(Parse(word));
            else if (m_nodes.Count == 0) m_start = word;
            else m_end = word;
        }
        if (m_start == "dot") Dot();
        else if (m_start == "fill") Shapes.Add([.. m_nodes.Select(n => n.Raw with { X = n.Raw.X * stretch })]);
        else Cut();
    }

    static Node Parse(string word)
    {
        var n = Array.ConvertAll(word.Split(','), s => double.Parse(s, CultureInfo.InvariantCulture));
        return new(new(n[0], n[1]), n.Length > 2 ? n[2] / 100 : 1, default, 0);
    }

    bool Ring => m_start == "ring";
    int Last => Ring ? m_nodes.Count : m_nodes.Count - 1;
    Node At(int i) => m_nodes[(i + m_nodes.Count) % m_nodes.Count];

    /// <summary>The directions in which the stroke comes to a place and leaves it.</summary>
    (Point In, Point Out) Along(int i, Func<Node, Point> place)
    {
        Point comes = (place(At(i)) - place(At(i - 1))).Unit, leaves = (place(At(i + 1)) - place(At(i))).Unit;
        if (!Ring && i == 0) return (leaves, leaves);
        if (!Ring && i == Last) return (comes, comes);
        return (comes, leaves);
    }

    static bool IsCorner(Point comes, Point leaves) => Point.Dot(comes, leaves) < 0.12;

    void Cut()
    {
        for (var i = 0; i < m_nodes.Count; i++) m_nodes[i] = Place(i);
        var arrivals = new Sides[m_nodes.Count];
        var departures = new Sides[m_nodes.Count];
        for (var i = 0; i < m_nodes.Count; i++) (arrivals[i], departures[i]) = Joint(i);
        if (!Ring)
        {
            departures[0] = End(departures[0], arrivals[1], 0, 1, m_start);
            arrivals[Last] = End(arrivals[Last], departures[Last - 1], Last, Last - 1, m_end);
        }
        for (var i = 0; i < Last; i++)
        {
            Sides a = departures[i], b = arrivals[(i + 1) % m_nodes.Count];
            Shapes.Add(Point.Hull(a.Left, b.Left, b.Right, a.Right));
        }
    }

    /// <summary>
    /// Moves a place inwards by half the pen, so that the ink ends where the table says:
    /// wholly at the edge of the letter's frame, not at all in its middle.
    /// </summary>
    Node Place(int i)
    {
        var node = m_nodes[i];
        var (comes, leaves) = Along(i, n => n.Raw);
        var along = (comes + leaves).Unit;
        var width = m_pen.Width(along) * node.Percent;
        var half = along.Left * (width / 2 / Math.Max(0.5, Point.Dot(along, leaves)));
        double x = Math.Abs(half.X), y = Math.Abs(half.Y);
        if (IsCorner(comes, leaves))
        {
            double before = m_pen.Width(comes) * At(i - 1).Percent / 2, after = m_pen.Width(leaves) * node.Percent / 2;
            x = IsUpright(comes) ? before : IsUpright(leaves) ? after : width / 4;
            y = IsLevel(comes) ? before : IsLevel(leaves) ? after : width / 4;
        }
        var end = Ring ? "" : i == 0 ? m_start : i == Last ? m_end : "";
        if (end is "flat" or "foot" or "heel" or "flag") y = 0;
        if (end is "wall" or "/" or "\\" && !IsUpright(along)) x = 0;
        x *= 1 - 2 * Math.Clamp(node.Raw.X / m_width, 0, 1);
        y *= 1 - 2 * Math.Clamp(node.Raw.Y / m_height, 0, 1);
        return node with { Width = width, Centre = new(node.Raw.X * m_stretch + x, node.Raw.Y + y) };
    }

    static bool IsLevel(Point along) => Math.Abs(along.Y) < 0.2;
    static bool IsUpright(Point along) => Math.Abs(along.X) < 0.2;

    /// <summary>The sides of the stroke as it comes to a place and as it leaves it.</summary>
    (Sides, Sides) Joint(int i)
    {
        var node = m_nodes[i];
        var c = node.Centre;
        var (comes, leaves) = Along(i, n => n.Centre);
        if (!IsCorner(comes, leaves))
        {
            var normal = (comes + leaves).Unit.Left;
            normal *= node.Width / 2 / Point.Dot(normal, leaves.Left);
            var sides = new Sides(c + normal, c - normal);
            return (sides, sides);
        }

        // At a corner the inner sides meet; the outer ones are cut level where the ink must end.
        var half = Point.Cross(comes, leaves) > 0 ? 0.5 : -0.5;
        var before = comes.Left * (half * m_pen.Width(comes) * At(i - 1).Percent);
        var after = leaves.Left * (half * m_pen.Width(leaves) * node.Percent);
        var inner = Point.Meet(c + before, comes, c + after, leaves) ?? c;
        var tip = Point.Meet(c - before, comes, c - after, leaves) ?? c;
        Point first = tip, second = tip;
        if ((tip.Y - node.Raw.Y) * (node.Raw.Y - c.Y) > 0)
        {
            first = Point.Meet(c - before, comes, node.Raw, new(1, 0)) ?? tip;
            second = Point.Meet(c - after, leaves, node.Raw, new(1, 0)) ?? tip;
            Shapes.Add(Point.Hull(inner, first, second));
        }
        return half > 0 ? (new(inner, first), new(inner, second)) : (new(first, inner), new(second, inner));
    }

    /// <summary>Cuts an end along the level, the plumb line or the blade, and adds what it carries.</summary>
    Sides End(Sides end, Sides inner, int at, int next, string how)
    {
        if (how == "") return end;
        var centre = m_nodes[at].Centre;
        var along = (centre - m_nodes[next].Centre).Unit;
        var line = how switch
        {
            "/" or "\\" => Pen.Blade(how == "/", along),
            "wall" => new Point(0, 1),
            _ => new Point(1, 0),
        };
        Point left = Point.Meet(inner.Left, end.Left - inner.Left, centre, line) ?? end.Left;
        Point right = Point.Meet(inner.Right, end.Right - inner.Right, centre, line) ?? end.Right;
        var swapped = left.X > right.X;
        if (swapped) (left, right, inner) = (right, left, new(inner.Right, inner.Left));
        if (how is "foot") Foot(left, right, inner, FOOT_REACH);
        if (how is "heel") Foot(left, right, inner, 0);
        if (how is "flag") left = Flag(left, right);
        return swapped ? new(right, left) : new(left, right);
    }

    /// <summary>An end that spreads to both sides, or only to the right.</summary>
    void Foot(Point left, Point right, Sides inner, double leftReach)
    {
        var rise = left.Y < inner.Left.Y ? FOOT_HEIGHT : -FOOT_HEIGHT;
        Point Up(Point end, Point to) => end + (to - end) * (rise / (to.Y - end.Y));
        Point spreadLeft = left - new Point(leftReach, 0), spreadRight = right + new Point(FOOT_REACH, 0);
        Shapes.Add(Point.Hull(spreadLeft, spreadRight, Up(right, inner.Right), Up(left, inner.Left)));
    }

    /// <summary>The wedge at the head of a stem; returns where the stem's left side now ends.</summary>
    Point Flag(Point left, Point right)
    {
        var width = right.X - left.X;
        var tip = new Point(left.X - FLAG_REACH, right.Y - (width + FLAG_REACH) * FLAG_FALL);
        var under = tip.Y - FLAG_DEPTH;
        Shapes.Add(Point.Hull(right, tip, new(left.X, under), new(right.X, under)));
        return left - new Point(0, width * FLAG_FALL);
    }

    /// <summary>A four-cornered cut, kin to the game's Spark, standing on its place.</summary>
    void Dot()
    {
        var node = m_nodes[0];
        var r = m_pen.Stem * 0.64 * node.Percent;
        var x = node.Raw.X * m_stretch + m_pen.Stem * (0.5 - Math.Clamp(node.Raw.X / m_width, 0, 1));
        var c = new Point(x, node.Raw.Y + r);
        Shapes.Add([c + new Point(0, r), c + new Point(-r, r * 0.1), c + new Point(0, -r), c + new Point(r, -r * 0.1)]);
    }
}
