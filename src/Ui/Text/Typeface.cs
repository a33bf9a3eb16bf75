using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Quarnel.Ui;

/// <summary>One font file: HarfBuzz shapes with it, Skia draws its letters. Safe from every thread.</summary>
sealed class Typeface
{
    [ProcessWide("numbers typefaces for the glyph atlases")] static int s_count;

    readonly Face m_face;

    public Typeface(SKTypeface skia)
    {
        Skia = skia;
        Em = Math.Max(1, skia.UnitsPerEm);      // a system without fonts has an empty one
        m_face = new(ReadTable) { UnitsPerEm = Em };
        Font = new(m_face);
        Font.SetFunctionsOpenType();
        Font.SetScale(Em, Em);
        Font.TryGetHorizontalFontExtents(out var extents);
        Ascent = (float)extents.Ascender / Em;
        Descent = (float)-extents.Descender / Em;
    }

    public int Number { get; } = Interlocked.Increment(ref s_count);
    public SKTypeface Skia { get; }
    public HarfBuzzSharp.Font Font { get; }

    /// <summary>Above and below the base line, in parts of the font size.</summary>
    public float Ascent { get; }
    public float Descent { get; }

    /// <summary>The file's own units in a font size.</summary>
    public int Em { get; }

    public bool Has(int code) => Font.TryGetNominalGlyph(code, out var glyph) && glyph != 0;

    /// <summary>HarfBuzz keeps the memory as long as it wants it; a managed array would move under it.</summary>
    Blob ReadTable(Face face, Tag tag)
    {
        var size = Skia.GetTableSize(tag);
        if (size <= 0) return Blob.Empty;
        var memory = Marshal.AllocHGlobal(size);
        Skia.TryGetTableData(tag, 0, size, memory);
        return new(memory, size, MemoryMode.ReadOnly, () => Marshal.FreeHGlobal(memory));
    }
}
