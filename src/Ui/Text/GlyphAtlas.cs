namespace Quarnel.Ui;

/// <summary>How a letter is drawn. Sizes in quarter pixels, so that nearly equal ones share a picture.</summary>
readonly record struct GlyphKey(Typeface Face, ushort Id, ushort Size, byte Phase, ushort Stroke, bool Thicken);

/// <summary>Where a drawn letter is, and where it belongs: pixels right of and above the pen.</summary>
sealed record GlyphPicture(Texture Page, Rect Cut, Rect Place);

/// <summary>Every letter on screen, drawn once at its true size. When all pages are full it starts anew and labels ask again.</summary>
sealed class GlyphAtlas
{
    const int SIZE = 1024, PAGES = 4;
    const string USUAL = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789.,:?!";

    readonly Dictionary<GlyphKey, GlyphPicture?> m_known = [];
    readonly List<Texture> m_pages = [];
    readonly HashSet<GlyphKey> m_expected = [];
    int m_page, m_left = 1, m_top = 1, m_row;

    public static GlyphAtlas Current => World.State<GlyphAtlas>();

    /// <summary>Grows when all pictures were thrown away.</summary>
    public int Version { get; private set; }

    /// <summary>None for blanks.</summary>
    public GlyphPicture? Find(in GlyphKey key)
    {
        if (!m_known.TryGetValue(key, out var picture))
        {
            picture = Draw(key);
            m_known[key] = picture;
        }
        return picture;
    }

    /// <summary>Has the letters of English texts drawn in one look, while nothing needs them yet.</summary>
    public void Expect(GlyphKey look, int phases)
    {
        if (!m_expected.Add(look)) return;
        var keys = new List<GlyphKey>();
        foreach (var letter in USUAL)
            for (byte phase = 0; phase < phases; phase++)
                if (look.Face.Font.TryGetNominalGlyph(letter, out var id)) keys.Add(look with { Id = (ushort)id, Phase = phase });
        GlyphShape.DrawAhead([.. keys]);
    }

    GlyphPicture? Draw(in GlyphKey key)
    {
        if (GlyphShape.Of(key) is not { Width: < SIZE - 1, Height: < SIZE - 1 } shape) return null;
        var (width, height) = (shape.Width, shape.Height);
        var (page, x, y) = Reserve(width, height);
        for (var row = 0; row < height; row++) shape.Coverage.AsSpan(row * width, width).CopyTo(page.Pixels.AsSpan((y + row) * SIZE + x));
        page.MarkChanged(x, y, width, height);
        var cut = new Rect((float)x / SIZE, 1 - (float)(y + height) / SIZE, (float)width / SIZE, (float)height / SIZE);
        return new(page, cut, new(shape.Left, -shape.Top - height, width, height));
    }

    /// <summary>Letters stand in rows, a pixel apart.</summary>
    (Texture Page, int Left, int Top) Reserve(int width, int height)
    {
        if (m_left + width + 1 > SIZE)
        {
            m_left = 1;
            m_top += m_row + 1;
            m_row = 0;
        }
        if (m_top + height + 1 > SIZE)
        {
            m_left = 1;
            m_top = 1;
            m_row = 0;
            if (++m_page == PAGES) StartAnew();
        }
        if (m_page == m_pages.Count) AddPage();
        var place = (m_pages[m_page], m_left, m_top);
        m_left += width + 1;
        m_row = Math.Max(m_row, height);
        return place;
    }

    /// <summary>The system hands out memory when it is first written: better now than while a dialog opens.</summary>
    void AddPage()
    {
        var pixels = GC.AllocateUninitializedArray<byte>(SIZE * SIZE);
        Array.Clear(pixels);
        m_pages.Add(new(SIZE, SIZE, TextureFormat.R8, pixels) { Name = $"Letters {m_page}" });
    }

    void StartAnew()
    {
        m_page = 0;
        Version++;
        m_known.Clear();
        foreach (var page in m_pages)
        {
            Array.Clear(page.Pixels!);
            page.MarkChanged(0, 0, SIZE, SIZE);
        }
    }
}
