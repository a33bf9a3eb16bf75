namespace Quarnel.Content.Lettering;

/// <summary>
/// One weight of the face. Stem and Thin are the breadths of upright and level strokes, Spread is how
/// much the room between stems grows, Sides how far letters stand apart.
/// </summary>
sealed record Pen(string Name, int Class, double Stem, double Thin, double Spread, double Sides)
{
    public static readonly Pen SemiBold = new("SemiBold", 600, 142, 84, 1.00, 0.96);
    public static readonly Pen Black = new("Black", 900, 182, 94, 1.08, 0.90);

    /// <summary>Strokes along this line are the thinnest: bowls are heavy at lower left and upper right.</summary>
    static readonly Point Stress = new Point(4, 1).Unit;

    public double Width(Point along)
    {
        double across = Point.Cross(along, Stress) * Stem, with = Point.Dot(along, Stress) * Thin;
        return Math.Min(Stem, 1.06 * Math.Sqrt(across * across + with * with));
    }

    /// <summary>
    /// The blade leans one to two, to the right or the left, measured from the level or from the plumb line:
    /// whichever cuts the stroke squarer.
    /// </summary>
    public static Point Blade(bool right, Point along)
    {
        var side = right ? 1 : -1;
        Point steep = new Point(side, 2).Unit, low = new Point(2 * side, 1).Unit;
        return Math.Abs(Point.Cross(steep, along)) > 0.95 * Math.Abs(Point.Cross(low, along)) ? steep : low;
    }
}
