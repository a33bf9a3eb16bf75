/*
 * Clips textured quads to a panel with soft borders. Callers can ask Covers and Misses whether a
 * quad lies wholly inside or outside; Add handles those in between, cutting the quad along the
 * lines of both rectangles and weakening the colour of each new corner by its place. Y grows
 * upwards, and Full is expected to lie within Edge.
 */
namespace Quarnel.Ui;

/// <summary>What a panel leaves to see, in pixels. Between the edge and the full area things fade.</summary>
readonly record struct ClipArea(Rect Edge, Rect Full)
{
    public bool IsEmpty => Edge.Width <= 0 || Edge.Height <= 0;

    public ClipArea Cut(ClipArea other) => new(Edge.Cut(other.Edge), Full.Cut(other.Full));

    public bool Covers(Vector2 low, Vector2 high) => low.X >= Full.Left && low.Y >= Full.Bottom && high.X <= Full.Right && high.Y <= Full.Top;
    /// <summary>
    /// Tests against Edge, where Covers tests against Full: a quad in the fading border is neither
    /// covered nor missed.
    /// </summary>
    public bool Misses(Vector2 low, Vector2 high) => high.X <= Edge.Left || high.Y <= Edge.Bottom || low.X >= Edge.Right || low.Y >= Edge.Top;

    /// <summary>Adds what is left of a quad: the full middle and, where the edges are soft, the fading pieces round it.</summary>
    public void Add(ReadOnlySpan<UiCorner> quad, DrawList to)
    {
        Span<float> columns = [Edge.Left, Full.Left, Full.Right, Edge.Right];
        Span<float> rows = [Edge.Bottom, Full.Bottom, Full.Top, Edge.Top];
        Span<Spot> corners = stackalloc Spot[4], spots = stackalloc Spot[Outline.MOST], spare = stackalloc Spot[Outline.MOST];
        for (var i = 0; i < 4; i++) corners[i] = new(new(quad[i].X, quad[i].Y), new(quad[i].U, quad[i].V), Colours.Unpacked(quad[i].Colour));
        for (var x = 0; x < 3; x++)
            for (var y = 0; y < 3; y++)
            {
                // A hard side has Edge equal to Full, which leaves its strip without width.
                if (columns[x + 1] <= columns[x] || rows[y + 1] <= rows[y]) continue;
                var outline = new Outline(spots, spare, corners);
                outline.Cut(columns[x], rows[y], columns[x + 1], rows[y + 1]);
                Add(outline.Spots, quad[0], to);
            }
    }

    void Add(ReadOnlySpan<Spot> outline, in UiCorner like, DrawList to)
    {
        // Fans out from spot 0, two triangles to a quad. Five spots give 0,1,2,3 and 0,3,4,4, the
        // repeated corner making the second triangle empty; fewer than three give nothing.
        for (var i = 1; i + 1 < outline.Length; i += 2)
        {
            var corners = to.Take(1);
            Set(ref corners[0], outline[0], like);
            Set(ref corners[1], outline[i], like);
            Set(ref corners[2], outline[i + 1], like);
            Set(ref corners[3], outline[Math.Min(i + 2, outline.Length - 1)], like);
        }
    }

    void Set(ref UiCorner corner, in Spot spot, in UiCorner like)
    {
        corner = like;
        corner.X = spot.Place.X;
        corner.Y = spot.Place.Y;
        corner.U = spot.Cut.X;
        corner.V = spot.Cut.Y;
        corner.Colour = (spot.Colour with { W = spot.Colour.W * Strength(spot.Place) }).Packed();
    }

    /// <summary>
    /// Right and top are negated so that one rising ramp serves all sides: with Edge.Right 100 and
    /// Full.Right 90, x = 95 gives (-95 + 100) / 10 = 0.5.
    /// </summary>
    float Strength(Vector2 at) =>
        Ramp(at.X, Edge.Left, Full.Left) * Ramp(-at.X, -Edge.Right, -Full.Right)
        * Ramp(at.Y, Edge.Bottom, Full.Bottom) * Ramp(-at.Y, -Edge.Top, -Full.Top);

    static float Ramp(float at, float edge, float full) => full > edge ? Math.Clamp((at - edge) / (full - edge), 0, 1) : 1;
}
