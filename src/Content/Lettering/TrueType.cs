/*
 * Turns the glyphs, kerning and pen of a face into font tables and joins them into one file. Write
 * has each table built on its own, and Pack then puts the directory in front and fills in the
 * checksums. A glyph's index in the face's list is its number in the whole font: outlines, widths,
 * character map, kerning classes and figure substitution rely on the same order.
 */
namespace Quarnel.Content.Lettering;

/// <summary>Writes a face as a TrueType file: the same bytes each time.</summary>
static class TrueType
{
    const string FAMILY = "Quarnel Carved";
    const int ASCENT = 950, DESCENT = -250;

    public static byte[] Write(Face face)
    {
        var glyphs = face.Glyphs;
        var (glyf, loca) = Outlines(glyphs);
        var box = Box(glyphs.SelectMany(g => g.Knots));
        // Ordinal order puts capitals before small letters, so the directory comes out sorted by
        // tag as the format demands.
        return Pack(new(StringComparer.Ordinal)
        {
            ["GPOS"] = Layout("kern", 2, Pairs(new Kerning(face))),
            ["GSUB"] = Layout("pnum", 1, Figures(glyphs)),
            ["OS/2"] = Os2(glyphs, face.Pen),
            ["cmap"] = Cmap(glyphs),
            ["gasp"] = new Table().Short(1, 1, 0xFFFF, 0b1010),
            ["glyf"] = glyf,
            ["head"] = Head(box),
            ["hhea"] = Hhea(glyphs, box),
            ["hmtx"] = Hmtx(glyphs),
            ["loca"] = loca,
            ["maxp"] = Maxp(glyphs),
            ["name"] = Names(face.Pen),
            ["post"] = new Table().Long(0x30000, 0).Short(-100, 60).Long(0, 0, 0, 0, 0),
        });
    }

    /// <summary>
    /// Min and Max throw on an empty sequence, so Outlines skips empty glyphs before it asks for
    /// their box.
    /// </summary>
    static int[] Box(IEnumerable<Knot> knots)
    {
        var all = knots.ToList();
        return [all.Min(k => k.X), all.Min(k => k.Y), all.Max(k => k.X), all.Max(k => k.Y)];
    }

    static (Table Glyf, Table Loca) Outlines(List<Glyph> glyphs)
    {
        Table glyf = new(), loca = new();
        foreach (var glyph in glyphs)
        {
            // Noted before the check for emptiness: an empty glyph gets the same offset as the one
            // after it, which means it has no outline.
            loca.Long(glyf.Length);
            if (glyph.IsEmpty) continue;
            glyf.Short(glyph.Contours.Length).Short(Box(glyph.Knots));
            var last = -1;
            // Contours are stored by the index of their last knot: lengths 4 and 3 give 3 and 6.
            foreach (var contour in glyph.Contours) glyf.Short(last += contour.Length);
            glyf.Short(0);
            // Only the on-curve bit is set, so readers expect every coordinate as a two-byte
            // difference from the knot before, the first one from 0.
            foreach (var knot in glyph.Knots) glyf.Byte(knot.OnCurve ? 1 : 0);
            var at = 0;
            foreach (var knot in glyph.Knots) { glyf.Short(knot.X - at); at = knot.X; }
            at = 0;
            foreach (var knot in glyph.Knots) { glyf.Short(knot.Y - at); at = knot.Y; }
            glyf.Pad();
        }
        // One offset more than there are glyphs, since a glyph's length is the gap to the next
        // offset.
        loca.Long(glyf.Length);
        return (glyf, loca);
    }

    /// <summary>
    /// The third value, at byte 8, must stay 0 until Pack sets it. The 1 near the end announces the
    /// four-byte offsets that Outlines writes.
    /// </summary>
    static Table Head(int[] box) => new Table()
        .Long(0x10000, 0x10000, 0, 0x5F0F3CF5).Short(0b11, 1000)
        .Long(0, 0xDA000000, 0, 0xDA000000)                     // made, changed: a fixed day of 2019
        .Short(box).Short(0, 8, 2, 1, 0);

    static Table Hhea(List<Glyph> glyphs, int[] box) => new Table()
        .Long(0x10000).Short(ASCENT, DESCENT, 0, glyphs.Max(g => g.Advance), box[0], 0, box[2])
        .Short(1, 0, 0, 0, 0, 0, 0, 0, glyphs.Count);

    static Table Maxp(List<Glyph> glyphs) => new Table()
        .Long(0x10000).Short(glyphs.Count, glyphs.Max(g => g.Knots.Count()), glyphs.Max(g => g.Contours.Length))
        .Short(0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0);

    static Table Hmtx(List<Glyph> glyphs)
    {
        var table = new Table();
        foreach (var glyph in glyphs) table.Short(glyph.Advance, glyph.IsEmpty ? 0 : glyph.Knots.Min(k => k.X));
        return table;
    }

    static Table Os2(List<Glyph> glyphs, Pen pen) => new Table()
        .Short(4, (int)glyphs.Average(g => g.Advance), pen.Class, 5, 0)
        .Short(650, 600, 0, 75, 650, 600, 0, 350, 60, 300, 0)   // small figures above and below, strike-out
        .Short(0, 0, 0, 0, 0).Long(0x80000007, 0x22, 0, 0).Text("QRNL")
        .Short(0xC0, ' ', glyphs.Max(g => g.Code), ASCENT, DESCENT, 0, ASCENT, -DESCENT)
        .Long(0x93, 0).Short(Face.SMALL, Face.CAPITALS, 0, ' ', 2);

    /// <summary>Runs of characters whose glyphs follow each other (format 4).</summary>
    static Table Cmap(List<Glyph> glyphs)
    {
        // A run grows only while code and glyph number both rise by one, so a single shift, glyph
        // number less code, serves all of it.
        var runs = new List<(int First, int Last, int Shift)>();
        foreach (var (glyph, i) in glyphs.Select((g, i) => (g, i)).Where(p => p.g.Code > 0).OrderBy(p => p.g.Code))
        {
            var code = glyph.Code;
            if (runs.Count > 0 && runs[^1].Last == code - 1 && runs[^1].Shift == i - code)
                runs[^1] = runs[^1] with { Last = code };
            else runs.Add((code, code, i - code));
        }
        // The format requires a last run at 0xFFFF; its shift of 1 wraps round to glyph 0.
        runs.Add((0xFFFF, 0xFFFF, 1));
        // Figures for a reader's binary search: 5 runs give log 2, range 8 and a remainder of 2.
        int log = (int)Math.Log2(runs.Count), range = 2 << log;
        var table = new Table().Short(0, 1, 3, 1).Long(12)
            .Short(4, 16 + runs.Count * 8, 0, runs.Count * 2, range, log, runs.Count * 2 - range);
        foreach (var run in runs) table.Short(run.Last);
        table.Short(0);
        foreach (var run in runs) table.Short(run.First);
        foreach (var run in runs) table.Short(run.Shift);
        foreach (var _ in runs) table.Short(0);
        return table;
    }

    static Table Names(Pen pen)
    {
        string full = $"{FAMILY} {pen.Name}", file = $"QuarnelCarved-{pen.Name}";
        (int Id, string Text)[] names =
        [
            (1, full), (2, "Regular"), (3, file), (4, full), (5, "Version 1.000"), (6, file),
            (16, FAMILY), (17, pen.Name),
        ];
        // The texts follow the records, and their offsets count from the end of these: 8 names
        // give 6 + 8 * 12 = 102. Each character takes two bytes.
        Table table = new Table().Short(0, names.Length, 6 + names.Length * 12), text = new();
        foreach (var (id, name) in names)
        {
            table.Short(3, 1, 0x409, id, name.Length * 2, text.Length);
            foreach (var c in name) text.Short(c);
        }
        return table.Add(text);
    }

    /// <summary>A layout table with one feature, always of one lookup, for all scripts.</summary>
    static Table Layout(string feature, int kind, Table lookup) => new Table()
        .Long(0x10000).Short(10, 30, 44)
        .Short(1).Text("DFLT").Short(8, 4, 0, 0, 0xFFFF, 1, 0)
        .Short(1).Text(feature).Short(8, 0, 1, 0)
        .Short(1, 4, kind, 0, 1, 8).Add(lookup);

    /// <summary>
    /// Glyph numbers must ascend; both callers take them from a rising range.
    /// </summary>
    static Table Coverage(IEnumerable<int> glyphs)
    {
        int[] covered = [.. glyphs];
        return new Table().Short(1, covered.Length).Short(covered);
    }

    static Table Pairs(Kerning kerning)
    {
        // Eight shorts and the square of values come before the coverage: 3 classes give 16 + 18 =
        // 34. Offsets have only 16 bits, so the number of classes must stay below 181.
        int count = kerning.Values.GetLength(0), at = 16 + count * count * 2;
        var covered = Coverage(Enumerable.Range(0, kerning.Classes.Length).Where(i => kerning.Classes[i] > 0));
        var classes = at + covered.Length;
        var table = new Table().Short(2, at, 4, 0, classes, classes, count, count);
        foreach (var value in kerning.Values) table.Short(value);
        return table.Add(covered).Short(1, 0, kerning.Classes.Length).Short(kerning.Classes);
    }

    /// <summary>Figures in columns give way to fitted ones.</summary>
    static Table Figures(List<Glyph> glyphs)
    {
        var columns = Enumerable.Range(0, glyphs.Count).Where(i => glyphs[i].Code is >= '0' and <= '9').ToList();
        // Replacements stand in the same order as the coverage, as they are matched by position.
        // Each figure needs a glyph of its name plus .pnum, since FindIndex would otherwise give
        // -1.
        var fitted = columns.Select(i => glyphs.FindIndex(g => g.Name == glyphs[i].Name + ".pnum"));
        return new Table().Short(2, 6 + columns.Count * 2, columns.Count).Short([.. fitted]).Add(Coverage(columns));
    }

    static byte[] Pack(SortedDictionary<string, Table> tables)
    {
        int count = tables.Count, log = (int)Math.Log2(count), range = 16 << log, head = 0;
        Table file = new Table().Long(0x10000).Short(count, range, log, count * 16 - range), body = new();
        foreach (var (tag, table) in tables)
        {
            // The length is taken before Pad, because the directory wants it without the filling,
            // while the padded body keeps the next table on a multiple of four.
            int length = table.Length, at = 12 + count * 16 + body.Length;
            if (tag == "head") head = at;
            file.Text(tag).Long(table.Pad().Sum(), at, length);
            body.Add(table);
        }
        // The body is added before the sum is taken, and the sum must see the field in head still
        // at 0. Set keeps the low 32 bits, so a negative difference wraps as the checksum needs.
        file.Add(body).Set(head + 8, 0xB1B0AFBA - file.Sum());
        return file.Bytes;
    }
}
