namespace Quarnel.Ui;

/// <summary>A corner while it is still being worked on.</summary>
record struct Spot(Vector2 Place, Vector2 Cut, Vector4 Colour)
{
    public static Spot Between(in Spot a, in Spot b, float share) =>
        new(Vector2.Lerp(a.Place, b.Place, share), Vector2.Lerp(a.Cut, b.Cut, share), Vector4.Lerp(a.Colour, b.Colour, share));
}

/// <summary>A convex outline that straight cuts make smaller. Eight cuts of a quad fit.</summary>
ref struct Outline
{
    public const int MOST = 12;

    readonly Span<Spot> m_spots, m_spare;
    int m_count;

    /// <summary>Both spans hold <see cref="MOST"/>.</summary>
    public Outline(Span<Spot> spots, Span<Spot> spare, ReadOnlySpan<Spot> from)
    {
        m_spots = spots;
        m_spare = spare;
        m_count = from.Length;
        from.CopyTo(spots);
    }

    public readonly ReadOnlySpan<Spot> Spots => m_spots[..m_count];

    /// <summary>Keeps what lies on the side to which the normal points.</summary>
    public void Cut(Vector2 normal, float distance)
    {
        var kept = 0;
        for (var i = 0; i < m_count; i++)
        {
            ref readonly var a = ref m_spots[i];
            ref readonly var b = ref m_spots[(i + 1) % m_count];
            var (da, db) = (Vector2.Dot(a.Place, normal) - distance, Vector2.Dot(b.Place, normal) - distance);
            if (da >= 0) m_spare[kept++] = a;
            if (da >= 0 != db >= 0) m_spare[kept++] = Spot.Between(a, b, da / (da - db));
        }
        m_spare[..kept].CopyTo(m_spots);
        m_count = kept;
    }

    public void Cut(float left, float bottom, float right, float top)
    {
        Cut(Vector2.UnitX, left);
        Cut(Vector2.UnitY, bottom);
        Cut(-Vector2.UnitX, -right);
        Cut(-Vector2.UnitY, -top);
    }
}
