/*
 * Settles the direction of one isolating run sequence and raises its levels accordingly. The
 * constructor works out the directions at both edges; Resolve then runs the weak, bracket and
 * neutral rules in order, each step rewriting the classes that the next one reads. The arrays
 * cover the whole paragraph and are shared with the caller and the other sequences, so results are
 * written in place. All sequences must be constructed before any is resolved, since the edges
 * depend on levels that Resolve changes.
 */
using System.Globalization;
using HarfBuzzSharp;

namespace Quarnel.Ui;

/// <summary>Characters of one level that see each other as neighbours: weak and neutral ones take their direction from the strong ones.</summary>
readonly struct BidiSequence
{
    const int DEEPEST_BRACKET = 63;

    /// <summary>
    /// Positions in the paragraph, in text order and never empty. In the methods below, k counts
    /// within this list and i within the paragraph.
    /// </summary>
    readonly List<int> m_at;
    readonly int[] m_codes;
    readonly BidiClass[] m_original, m_classes;
    readonly byte[] m_levels;
    readonly BidiClass m_before, m_after;

    public BidiSequence(List<int> at, int[] codes, BidiClass[] original, BidiClass[] classes, byte[] levels, byte baseLevel)
    {
        m_at = at;
        m_codes = codes;
        m_original = original;
        m_classes = classes;
        m_levels = levels;
        var level = levels[at[0]];
        // The higher level at an edge sets the direction there: level 0 next to level 1 gives R.
        m_before = Direction(Math.Max(level, Neighbour(at[0], -1, baseLevel)));
        // An isolate's start at the very end has no matching end, so what follows it in the text
        // lies inside; the base level stands in for it.
        var endsInIsolate = original[at[^1]] is BidiClass.LRI or BidiClass.RLI or BidiClass.FSI;
        m_after = Direction(Math.Max(level, endsInIsolate ? baseLevel : Neighbour(at[^1], 1, baseLevel)));
    }

    /// <summary>
    /// The order is fixed: separators need the numbers settled, brackets must turn before the
    /// neutrals, and the levels rise last because the steps before read them.
    /// </summary>
    public void Resolve()
    {
        ResolveMarks();
        ResolveNumbers();
        ResolveSeparators();
        ResolveBrackets();
        ResolveNeutrals();
        // At level 0, R goes to 1 and numbers to 2; at level 1, L and numbers go to 2. By now only
        // L, R, EN and AN are left.
        foreach (var i in m_at) m_levels[i] += Rise(m_levels[i], m_classes[i]);
    }

    /// <summary>I1 and I2: what runs against its level goes one deeper; numbers are read from left to right everywhere.</summary>
    static byte Rise(byte level, BidiClass kind) => (level % 2, kind) switch
    {
        (0, BidiClass.L) or (1, BidiClass.R) => 0,
        (0, not BidiClass.R) => 2,
        _ => 1,
    };

    static BidiClass Direction(int level) => level % 2 == 0 ? BidiClass.L : BidiClass.R;

    /// <summary>
    /// The level of the nearest character that isn't removed, or the base level at the paragraph's
    /// edge.
    /// </summary>
    byte Neighbour(int i, int step, byte baseLevel)
    {
        for (i += step; i >= 0 && i < m_levels.Length; i += step)
            if (m_original[i] is not (BidiClass.BN or >= BidiClass.LRE and <= BidiClass.PDF)) return m_levels[i];
        return baseLevel;
    }

    /// <summary>W1.</summary>
    void ResolveMarks()
    {
        var last = m_before;
        foreach (var i in m_at)
        {
            if (m_classes[i] == BidiClass.NSM) m_classes[i] = last;
            // A mark after an isolate's start or end becomes ON. The original class is asked,
            // since an override may have replaced the current one. Several marks in a row all
            // follow the same character.
            last = m_original[i] is >= BidiClass.LRI and <= BidiClass.PDI ? BidiClass.ON : m_classes[i];
        }
    }

    /// <summary>W2 and W3.</summary>
    void ResolveNumbers()
    {
        var strong = m_before;
        foreach (var i in m_at)
        {
            // Notes AL before the last line turns it into R, so that digits further on still
            // become AN.
            if (m_classes[i] is BidiClass.L or BidiClass.R or BidiClass.AL) strong = m_classes[i];
            if (m_classes[i] == BidiClass.EN && strong == BidiClass.AL) m_classes[i] = BidiClass.AN;
            if (m_classes[i] == BidiClass.AL) m_classes[i] = BidiClass.R;
        }
    }

    /// <summary>W4 to W7.</summary>
    void ResolveSeparators()
    {
        for (var k = 1; k + 1 < m_at.Count; k++)
        {
            var (before, after) = (m_classes[m_at[k - 1]], m_classes[m_at[k + 1]]);
            ref var kind = ref m_classes[m_at[k]];
            // A single separator between two numbers of one kind joins them: in "1,2" the comma
            // becomes EN. In "1,,2" each comma has another beside it, and both stay.
            var joins = before == BidiClass.EN && kind is BidiClass.ES or BidiClass.CS || before == BidiClass.AN && kind == BidiClass.CS;
            if (joins && before == after) kind = before;
        }
        for (var k = 0; k < m_at.Count; k++)
        {
            if (m_classes[m_at[k]] != BidiClass.ET) continue;
            var end = k;
            while (end < m_at.Count && m_classes[m_at[end]] == BidiClass.ET) end++;
            var touches = k > 0 && m_classes[m_at[k - 1]] == BidiClass.EN || end < m_at.Count && m_classes[m_at[end]] == BidiClass.EN;
            // Signs beside a European number join it, as in "$10" or "10%". The loop leaves k at
            // the end of the run, and the outer step may pass over that entry, as it is no ET.
            for (; k < end; k++) m_classes[m_at[k]] = touches ? BidiClass.EN : BidiClass.ON;
        }
        var strong = m_before;
        // Runs last, as the steps above need EN to find the separators and signs of a number; only
        // then may digits after L become L.
        foreach (var i in m_at)
        {
            if (m_classes[i] is BidiClass.ES or BidiClass.CS) m_classes[i] = BidiClass.ON;
            if (m_classes[i] is BidiClass.L or BidiClass.R) strong = m_classes[i];
            if (m_classes[i] == BidiClass.EN && strong == BidiClass.L) m_classes[i] = BidiClass.L;
        }
    }

    /// <summary>N0: a pair of brackets goes the same way at both ends.</summary>
    void ResolveBrackets()
    {
        var along = Direction(m_levels[m_at[0]]);
        foreach (var (open, close) in Brackets())
        {
            var inside = Inside(open, close, along);
            if (inside == BidiClass.ON) continue;
            // Strong text against the sequence's direction wins only if the text before the
            // bracket goes that way too. With R along, "(a)" after Hebrew turns R, but after a
            // Latin word it turns L.
            if (inside != along && Before(open) != inside) inside = along;
            Turn(open, inside);
            Turn(close, inside);
        }
    }

    /// <summary>
    /// Returns pairs of places within the sequence, sorted by the opening bracket, so that a pair
    /// is settled before those inside it and Before sees the result.
    /// </summary>
    List<(int Open, int Close)> Brackets()
    {
        var pairs = new List<(int Open, int Close)>();
        var open = new List<(int Closing, int At)>();
        for (var k = 0; k < m_at.Count; k++)
        {
            if (m_classes[m_at[k]] != BidiClass.ON) continue;
            var code = Plain(m_codes[m_at[k]]);
            var category = CharUnicodeInfo.GetUnicodeCategory(code);
            // A bracket without a mirror image, such as a low quotation mark, gives its own code
            // back and is no bracket here.
            if (category == UnicodeCategory.OpenPunctuation && UnicodeFunctions.Default.GetMirroring(code) is var closing && closing != code)
            {
                // Too many open at once gives up on all pairs of the sequence, also those already
                // found.
                if (open.Count == DEEPEST_BRACKET) return [];
                open.Add((Plain(closing), k));
            }
            else if (category == UnicodeCategory.ClosePunctuation && open.FindLastIndex(o => o.Closing == code) is >= 0 and var found)
            {
                pairs.Add((open[found].At, k));
                // Drops the match and whatever was opened after it: in "([)" the round pair counts
                // and the square bracket stays single.
                open.RemoveRange(found, open.Count - found);
            }
        }
        pairs.Sort();
        return pairs;
    }

    /// <summary>The old angle brackets count as the new ones.</summary>
    static int Plain(int code) => code switch { 0x2329 => 0x3008, 0x232a => 0x3009, _ => code };

    /// <summary>
    /// One strong character along the sequence's direction decides at once; otherwise the opposite
    /// one if there is any, or ON if nothing strong is inside.
    /// </summary>
    BidiClass Inside(int open, int close, BidiClass along)
    {
        var found = BidiClass.ON;
        for (var k = open + 1; k < close; k++)
            if (Strong(m_classes[m_at[k]]) is not BidiClass.ON and var strong)
            {
                if (strong == along) return along;
                found = strong;
            }
        return found;
    }

    BidiClass Before(int open)
    {
        for (var k = open - 1; k >= 0; k--) if (Strong(m_classes[m_at[k]]) is not BidiClass.ON and var strong) return strong;
        return m_before;
    }

    void Turn(int bracket, BidiClass to)
    {
        m_classes[m_at[bracket]] = to;
        // Marks on a bracket became ON with it, so they must turn with it as well.
        for (var k = bracket + 1; k < m_at.Count && m_original[m_at[k]] == BidiClass.NSM; k++) m_classes[m_at[k]] = to;
    }

    /// <summary>N1 and N2.</summary>
    void ResolveNeutrals()
    {
        var along = Direction(m_levels[m_at[0]]);
        for (var k = 0; k < m_at.Count; k++)
        {
            if (Strong(m_classes[m_at[k]]) != BidiClass.ON) continue;
            var end = k;
            while (end < m_at.Count && Strong(m_classes[m_at[end]]) == BidiClass.ON) end++;
            var before = k > 0 ? Strong(m_classes[m_at[k - 1]]) : m_before;
            var after = end < m_at.Count ? Strong(m_classes[m_at[end]]) : m_after;
            // Neutrals between equal directions take that direction, otherwise the sequence's own:
            // at level 0 a blank between R and a number becomes R, between L and R it becomes L.
            for (; k < end; k++) m_classes[m_at[k]] = before == after ? before : along;
        }
    }

    /// <summary>Numbers count as running from right to left.</summary>
    static BidiClass Strong(BidiClass kind) => kind switch
    {
        BidiClass.L => BidiClass.L,
        BidiClass.R or BidiClass.EN or BidiClass.AN => BidiClass.R,
        _ => BidiClass.ON,
    };
}
