namespace Quarnel;

/// <summary>Five values as one shape: a corner for each, the first at the top, in the one colour of its sprite's inside.</summary>
public sealed class PropertyGraph : Sprite
{
    static ReadOnlySpan<float> POINT_ANGLES => [90, 18, -54, -126, 162];

    /// <summary>Two quads: the first four corners, and the triangle that is left.</summary>
    static ReadOnlySpan<int> QUAD_CORNERS => [0, 1, 2, 3, 4, 0, 3, 4];

    /// <summary>1 reaches the edge, 0 is the middle; nothing is cut off.</summary>
    public float[] propertyValues = [1, 1, 1, 1, 1];

    readonly Vector2[] m_points = new Vector2[POINT_ANGLES.Length];

    /// <summary>From (0, 0) at the bottom left to (2, 2) at the top right.</summary>
    public IReadOnlyList<Vector2> Points => m_points;

    /// <summary>Corners for which there is no value lie in the middle.</summary>
    public void UpdateValues(float[] values)
    {
        propertyValues = values;
        for (var i = 0; i < m_points.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(POINT_ANGLES[i]));
            m_points[i] = new Vector2(cos, sin) * values.ElementAtOrDefault(i) + Vector2.One;
        }
        MarkChanged();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Atlas ??= Atlases.With(SpriteName);
        UpdateValues(propertyValues);
    }

    protected override void OnFill(Quads quads)
    {
        if (Atlas.OrNone() is not { } atlas || atlas.Find(SpriteName) is not { } sprite) return;
        var (origin, half) = (new Vector2(Area.Left, Area.Bottom), Area.Size / 2);
        Span<Vector2> places = stackalloc Vector2[QUAD_CORNERS.Length];
        for (var i = 0; i < places.Length; i++) places[i] = origin + half * m_points[QUAD_CORNERS[i]];

        // The middle of the inside: at its corner the filter would mix the border in.
        Span<Vector2> texel = stackalloc Vector2[4];
        texel.Fill(atlas.CutOf(sprite, sprite.Border.Left, sprite.Border.Top, sprite.Border.Right, sprite.Border.Bottom).Centre);
        quads.Use(atlas.Texture);
        quads.Add(places[..4], texel, Color);
        quads.Add(places[4..], texel, Color);
    }
}
