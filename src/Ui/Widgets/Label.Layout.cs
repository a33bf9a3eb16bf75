namespace Quarnel.Ui;

public partial class Label
{
    const int SMALLEST = 6;

    readonly TextLayout m_layout = new();
    ShapedText? m_shaped;
    bool m_isStale = true;
    Vector2 m_printed;
    int m_size;

    /// <summary>What the text covers, without outline and shadow.</summary>
    public Vector2 PrintedSize { get { Lay(); return m_printed; } }

    /// <summary>The font size after shrinking.</summary>
    public int PrintedFontSize { get { Lay(); return m_size; } }

    /// <summary>Whether lines are left out.</summary>
    internal bool IsCut { get { Lay(); return m_layout.IsCut; } }

    public override int Width { get { Lay(); return base.Width; } set => base.Width = value; }
    public override int Height { get { Lay(); return base.Height; } set => base.Height = value; }

    ShapedText Shaped => m_shaped ??= Shaper.Shape(m_text, Font, Bold, HasMarkup);

    protected override void OnResized() => Relay();

    /// <summary>Anchors leave alone what the text decides; else it would be laid out anew whenever it appears.</summary>
    private protected override void Fit(int width, int height)
    {
        if (Overflow != Overflow.ResizeFree) Width = width;
        if (Overflow is Overflow.Shrink or Overflow.Clamp) Height = height;
    }

    void Reshape()
    {
        m_shaped = null;
        Relay();
    }

    void Relay()
    {
        m_isStale = true;
        MarkChanged();
    }

    /// <summary>Breaks the lines and sizes the widget, if something changed since.</summary>
    void Lay()
    {
        if (!m_isStale) return;
        m_isStale = false;
        m_size = FontSize;
        if (Overflow == Overflow.Shrink) Shrink(base.Height);
        else if (Overflow == Overflow.ResizeHeight && MaxHeight > 0) Shrink(MaxHeight);
        else Break(m_size);
        m_layout.Place();
        m_printed = new(m_layout.Width, HeightOf(m_layout.Lines.Length, m_size));
        if (Overflow == Overflow.ResizeFree) base.Width = (int)MathF.Ceiling(m_printed.X);
        if (Overflow is Overflow.ResizeFree or Overflow.ResizeHeight) base.Height = Math.Max(MinHeight, (int)MathF.Ceiling(m_printed.Y));
        m_isStale = false;      // its own new size has asked for another round
    }

    float LineDistance(int size) => size * TextLayout.LINE + SpacingY;

    /// <summary>A line alone is as high as its font size.</summary>
    float HeightOf(int lines, int size) => size + (lines - 1) * LineDistance(size);

    /// <summary>The largest size at which everything fits.</summary>
    void Shrink(int height)
    {
        var (low, high) = (Math.Min(SMALLEST, FontSize), FontSize);
        if (Fits(high, height)) low = high;
        while (low < high)
        {
            var size = (low + high + 1) / 2;
            if (Fits(size, height)) low = size;
            else high = size - 1;
        }
        m_size = low;
        Break(low);
    }

    bool Fits(int size, int height)
    {
        Break(size);
        return !m_layout.IsCut && HeightOf(m_layout.Lines.Length, size) <= height + 0.5f && m_layout.Width <= base.Width + 0.5f;
    }

    void Break(int size)
    {
        var most = MaxLines > 0 ? MaxLines : int.MaxValue;
        if (Overflow == Overflow.Clamp)
        {
            var below = (int)((base.Height - size + 0.5f) / Math.Max(1, LineDistance(size)));
            most = Math.Min(most, Math.Max(1, 1 + below));
        }
        m_layout.Break(Shaped, size, SpacingX, Overflow == Overflow.ResizeFree ? float.PositiveInfinity : base.Width, most);
    }

    /// <summary>Where a line starts, round the node.</summary>
    Vector2 StartOf(int line)
    {
        var area = Area;
        var share = Pivot.Share();
        var align = Align switch
        {
            Align.Automatic => share.X,
            Align.Left => 0,
            Align.Center => 0.5f,
            _ => 1,
        };
        var top = area.Top - (area.Height - m_printed.Y) * (1 - share.Y);
        var middle = top - m_size * 0.5f - line * LineDistance(m_size);
        var face = Shaped.Face;
        return new(area.Left + (area.Width - m_layout.Lines[line].Width) * align, middle - (face.Ascent - face.Descent) / 2 * m_size);
    }
}
