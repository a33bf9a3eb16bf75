/*
 * Holds a corner and a size and works out the other edges from them, so the interface can place,
 * clip and compare areas in units or pixels alike.
 */
namespace Quarnel.Ui;

/// <summary>An upright rectangle; y grows upwards.</summary>
public readonly record struct Rect(float Left, float Bottom, float Width, float Height)
{
    public float Right => Left + Width;
    public float Top => Bottom + Height;
    public Vector2 Centre => new(Left + Width / 2, Bottom + Height / 2);
    public Vector2 Size => new(Width, Height);

    public static Rect Around(Vector2 centre, Vector2 size) => new(centre.X - size.X / 2, centre.Y - size.Y / 2, size.X, size.Y);
    /// <summary>
    /// Does not sort the edges: a right below left gives a negative width.
    /// </summary>
    public static Rect Between(float left, float bottom, float right, float top) => new(left, bottom, right - left, top - bottom);

    /// <summary>
    /// Left and bottom belong to it, right and top do not, so neighbours share no point.
    /// </summary>
    public bool Holds(Vector2 point) => point.X >= Left && point.X < Right && point.Y >= Bottom && point.Y < Top;
    public Rect Moved(Vector2 by) => this with { Left = Left + by.X, Bottom = Bottom + by.Y };

    /// <summary>What both cover; without common ground its size is 0.</summary>
    public Rect Cut(Rect other)
    {
        // From 0 to 10 and 15 to 20 give left 15 and width 0, not -5.
        var (left, bottom) = (Math.Max(Left, other.Left), Math.Max(Bottom, other.Bottom));
        return new(left, bottom, Math.Max(0, Math.Min(Right, other.Right) - left), Math.Max(0, Math.Min(Top, other.Top) - bottom));
    }
}
