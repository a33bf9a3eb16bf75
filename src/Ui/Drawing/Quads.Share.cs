/*
 * Reduces a finished picture to the part that a fill share leaves visible, or mirrors it. Keep
 * copies the quads to a spare set, empties this one and adds back what the cuts leave of each
 * quad, with colours and texture places blended along the cut edges. The textures stay, so the
 * slots in the copied corners still hold. The spare set is shared and overwritten by each call.
 */
namespace Quarnel.Ui;

/// <summary>From where a picture that shows only in part is filled.</summary>
public enum FillDirection : byte
{
    /// <summary>
    /// The names tell where the filling grows to, not where it starts: Right keeps the left part.
    /// </summary>
    Right,
    Left,
    Up,
    Down,
    Round,      // clockwise from the top
}

public sealed partial class Quads
{
    sealed class Spare { public readonly Quads Quads = new(); }

    /// <summary>Turns the picture round about an upright line.</summary>
    internal void Mirror(float axis)
    {
        // Corners keep their order in the array, so the quad now runs the other way round.
        foreach (ref var corner in m_corners.AsSpan(0, Count * 4)) corner.X = axis * 2 - corner.X;
    }

    /// <summary>Cuts the picture down to a share of the area.</summary>
    internal void Keep(Rect area, FillDirection direction, float share)
    {
        if (share >= 1) return;
        var whole = World.State<Spare>().Quads;
        CopyTo(whole);
        Count = 0;
        if (direction == FillDirection.Round) KeepRound(whole, area, share);
        else KeepBelow(whole, Edge(area, direction, share));
    }

    /// <summary>
    /// The side to keep is where place · normal &gt;= distance. Right with Left 10, Width 100 and
    /// share 0.3 gives (-1, 0) and -40, thus x &lt;= 40.
    /// </summary>
    static (Vector2 Normal, float Distance) Edge(Rect area, FillDirection direction, float share) => direction switch
    {
        FillDirection.Right => (-Vector2.UnitX, -(area.Left + area.Width * share)),
        FillDirection.Left => (Vector2.UnitX, area.Right - area.Width * share),
        FillDirection.Up => (-Vector2.UnitY, -(area.Bottom + area.Height * share)),
        _ => (Vector2.UnitY, area.Top - area.Height * share),
    };

    void KeepBelow(Quads whole, (Vector2 Normal, float Distance) edge)
    {
        Span<Spot> corners = stackalloc Spot[4], spots = stackalloc Spot[Outline.MOST], spare = stackalloc Spot[Outline.MOST];
        for (var i = 0; i < whole.Count; i++)
        {
            whole.Read(i, corners);
            var outline = new Outline(spots, spare, corners);
            outline.Cut(edge.Normal, edge.Distance);
            Add(outline.Spots, whole, i);
        }
    }

    void KeepRound(Quads whole, Rect area, float share)
    {
        Span<Spot> corners = stackalloc Spot[4], spots = stackalloc Spot[Outline.MOST], spare = stackalloc Spot[Outline.MOST];
        var centre = area.Centre;
        // A sector beyond a half is not convex, so each quarter is cut by itself. A share of 0.6
        // visits three quarters, the last only up to 216 degrees.
        for (var quarter = 0; quarter < 4 && quarter < share * 4; quarter++)
        {
            var (sin, cos) = MathF.SinCos(Math.Min(share, (quarter + 1) / 4f) * MathF.Tau);
            // Points back against the clock, so what the hand has already passed is kept. In a
            // full quarter the hand lies on its border and takes nothing more.
            var hand = new Vector2(-cos, sin);
            var (right, up) = (quarter < 2 ? Vector2.UnitX : -Vector2.UnitX, quarter is 0 or 3 ? Vector2.UnitY : -Vector2.UnitY);
            for (var i = 0; i < whole.Count; i++)
            {
                whole.Read(i, corners);
                var outline = new Outline(spots, spare, corners);
                outline.Cut(right, Vector2.Dot(right, centre));
                outline.Cut(up, Vector2.Dot(up, centre));
                outline.Cut(hand, Vector2.Dot(hand, centre));
                Add(outline.Spots, whole, i);
            }
        }
    }
}
