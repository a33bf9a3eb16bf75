using System.Runtime.CompilerServices;

namespace Quarnel.Ui;

/// <summary>What one widget shows, in its own units round its node.</summary>
public sealed partial class Quads
{
    UiCorner[] m_corners = [];
    TextureSlots m_textures;
    int m_textureCount;
    UiCorner m_style;       // slot, ink, grey and glow of the quads that follow

    public int Count { get; private set; }

    /// <summary>The box round all of them, as it was when they were last measured.</summary>
    internal Rect Box { get; private set; }
    internal ReadOnlySpan<UiCorner> Corners => m_corners.AsSpan(0, Count * 4);
    internal ReadOnlySpan<Texture?> Textures => m_textures[..m_textureCount];

    /// <summary>Sets the picture for the quads that follow; none is plain white.</summary>
    public void Use(Texture? texture, Ink ink = Ink.Picture)
    {
        m_style.Ink = ink;
        texture = texture.OrNone() ?? Blank.Texture;
        for (m_style.Slot = 0; m_style.Slot < m_textureCount; m_style.Slot++) if (ReferenceEquals(m_textures[m_style.Slot], texture)) return;
        if (m_textureCount == TextureSlots.COUNT) throw new InvalidOperationException($"One widget shows at most {TextureSlots.COUNT} textures.");
        m_textures[m_textureCount++] = texture;
    }

    /// <summary>An upright quad. The cut is a part of the texture, from 0, 0 at its bottom left to 1, 1.</summary>
    public void Add(Rect place, Rect cut, Vector4 colour) => Add(place, cut, colour.Packed(), colour.Packed());

    /// <summary>Four corners in the order top left, bottom left, bottom right, top right, or any other way round; two may be the same.</summary>
    public void Add(ReadOnlySpan<Vector2> places, ReadOnlySpan<Vector2> cuts, Vector4 colour)
    {
        var corners = Take();
        var packed = colour.Packed();
        for (var i = 0; i < 4; i++) Set(ref corners[i], places[i].X, places[i].Y, cuts[i].X, cuts[i].Y, packed);
    }

    internal void Add(Rect place, Rect cut, uint top, uint bottom)
    {
        var corners = Take();
        Set(ref corners[0], place.Left, place.Top, cut.Left, cut.Top, top);
        Set(ref corners[1], place.Left, place.Bottom, cut.Left, cut.Bottom, bottom);
        Set(ref corners[2], place.Right, place.Bottom, cut.Right, cut.Bottom, bottom);
        Set(ref corners[3], place.Right, place.Top, cut.Right, cut.Top, top);
    }

    internal void Clear(float grey, float glow)
    {
        Count = m_textureCount = 0;
        m_style = new() { Grey = (byte)(Math.Clamp(grey, 0, 1) * 255), Glow = (byte)(Math.Clamp(glow, 0, 1) * 255) };
    }

    internal void Measure()
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (ref readonly var corner in Corners)
        {
            var at = new Vector2(corner.X, corner.Y);
            low = Vector2.Min(low, at);
            high = Vector2.Max(high, at);
        }
        Box = Rect.Between(low.X, low.Y, high.X, high.Y);
    }

    /// <summary>Makes room for so many at once, instead of growing step by step.</summary>
    internal void Reserve(int quads)
    {
        if (m_corners.Length < quads * 4) Array.Resize(ref m_corners, Math.Max(quads * 4, m_corners.Length * 2));
    }

    void CopyTo(Quads other)
    {
        if (other.m_corners.Length < Count * 4) other.m_corners = new UiCorner[Count * 4];
        Corners.CopyTo(other.m_corners);
        other.Count = Count;
    }

    void Read(int quad, Span<Spot> into)
    {
        for (var i = 0; i < 4; i++)
        {
            ref readonly var corner = ref m_corners[quad * 4 + i];
            into[i] = new(new(corner.X, corner.Y), new(corner.U, 1 - corner.V), Colours.Unpacked(corner.Colour));
        }
    }

    /// <summary>Adds an outline in the style of a quad of another set.</summary>
    void Add(ReadOnlySpan<Spot> outline, Quads from, int quad)
    {
        m_style = from.m_corners[quad * 4];
        for (var i = 1; i + 1 < outline.Length; i += 2)
        {
            var corners = Take();
            Set(ref corners[0], outline[0]);
            Set(ref corners[1], outline[i]);
            Set(ref corners[2], outline[i + 1]);
            Set(ref corners[3], outline[Math.Min(i + 2, outline.Length - 1)]);
        }
    }

    Span<UiCorner> Take()
    {
        Reserve(Count + 1);
        return m_corners.AsSpan(Count++ * 4, 4);
    }

    void Set(ref UiCorner corner, in Spot spot) => Set(ref corner, spot.Place.X, spot.Place.Y, spot.Cut.X, spot.Cut.Y, spot.Colour.Packed());

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void Set(ref UiCorner corner, float x, float y, float u, float v, uint colour)
    {
        corner = m_style;
        corner.X = x;
        corner.Y = y;
        corner.U = u;
        corner.V = 1 - v;
        corner.Colour = colour;
    }
}

/// <summary>White, for areas of one colour.</summary>
sealed class Blank
{
    readonly Texture m_texture = new(4, 4, TextureFormat.Rgba8, [.. Enumerable.Repeat((byte)255, 64)]) { Name = "Blank" };

    public static Texture Texture => World.State<Blank>().m_texture;
}
