using System.Text;

namespace Quarnel.Ui;

/// <summary>The direction of every character by the Unicode bidirectional algorithm. Rule names are those of the standard, UAX 9.</summary>
sealed class Bidi
{
    readonly BidiClass[] m_original, m_classes;
    readonly byte[] m_levels;
    readonly int[] m_pairs;         // an isolate's start to its end and back, or -1
    readonly int[] m_codes;

    /// <summary>Even levels run from left to right, odd ones from right to left.</summary>
    public static byte[] Levels(ReadOnlySpan<char> paragraph) => IsPlain(paragraph) ? new byte[paragraph.Length] : new Bidi(paragraph).m_levels;

    Bidi(ReadOnlySpan<char> text)
    {
        m_codes = new int[text.Length];
        m_original = new BidiClass[text.Length];
        m_pairs = new int[text.Length];
        m_levels = new byte[text.Length];
        Read(text);
        m_classes = [.. m_original];
        PairIsolates();
        BaseLevel = FirstStrong(0, text.Length) == BidiClass.L ? (byte)0 : (byte)1;
        Embed();
        BidiSequence[] sequences = [.. Sequences().Select(at => new BidiSequence(at, m_codes, m_original, m_classes, m_levels, BaseLevel))];
        foreach (var sequence in sequences) sequence.Resolve();
        Finish();
    }

    byte BaseLevel { get; }

    static bool IsPlain(ReadOnlySpan<char> text) => !text.ContainsAnyExceptInRange('\0', '\u058f');

    /// <summary>The second half of a surrogate pair goes with the first.</summary>
    void Read(ReadOnlySpan<char> text)
    {
        for (var i = 0; i < text.Length; i++)
        {
            if (i > 0 && char.IsSurrogatePair(text[i - 1], text[i]))
            {
                m_original[i] = BidiClass.BN;
                continue;
            }
            Rune.DecodeFromUtf16(text[i..], out var rune, out _);
            m_codes[i] = rune.Value;
            m_original[i] = BidiClasses.Of(rune.Value);
        }
    }

    void PairIsolates()
    {
        Array.Fill(m_pairs, -1);
        var open = new Stack<int>();
        for (var i = 0; i < m_original.Length; i++)
            if (IsIsolate(m_original[i])) open.Push(i);
            else if (m_original[i] == BidiClass.PDI && open.TryPop(out var start)) (m_pairs[i], m_pairs[start]) = (start, i);
    }

    BidiClass FirstStrong(int from, int to)
    {
        for (var i = from; i < to; i++)
        {
            if (m_original[i] is BidiClass.L or BidiClass.R or BidiClass.AL) return m_original[i];
            if (!IsIsolate(m_original[i])) continue;
            if (m_pairs[i] < 0) break;
            i = m_pairs[i];
        }
        return BidiClass.L;
    }

    /// <summary>Gives each character the level of what is open round it.</summary>
    void Embed()
    {
        var embeddings = new BidiEmbeddings(BaseLevel);
        for (var i = 0; i < m_classes.Length; i++)
        {
            var kind = m_original[i] == BidiClass.FSI ? IsolateAt(i) : m_original[i];
            embeddings.Close(kind);
            m_levels[i] = kind == BidiClass.B ? BaseLevel : embeddings.Level;
            if (embeddings.Forced != BidiClass.ON && !IsRemoved(kind)) m_classes[i] = embeddings.Forced;
            embeddings.Open(kind);
        }
    }

    /// <summary>An isolate that goes by its first letter.</summary>
    BidiClass IsolateAt(int start) =>
        FirstStrong(start + 1, m_pairs[start] < 0 ? m_classes.Length : m_pairs[start]) == BidiClass.L ? BidiClass.LRI : BidiClass.RLI;

    /// <summary>X10: runs of one level, joined across the isolates between them.</summary>
    IEnumerable<List<int>> Sequences()
    {
        var byStart = new Dictionary<int, List<int>>();
        List<int>? run = null;
        for (var i = 0; i < m_levels.Length; i++)
        {
            if (IsRemoved(m_original[i])) continue;
            if (run is null || m_levels[run[^1]] != m_levels[i]) byStart.Add(i, run = []);
            run.Add(i);
        }
        foreach (var (start, first) in byStart)
        {
            if (m_original[start] == BidiClass.PDI && m_pairs[start] >= 0) continue;
            var whole = new List<int>(first);
            while (IsIsolate(m_original[whole[^1]]) && byStart.TryGetValue(m_pairs[whole[^1]], out var more)) whole.AddRange(more);
            yield return whole;
        }
    }

    /// <summary>Separators and the blanks before them take the base level (L1); removed characters go with the one before.</summary>
    void Finish()
    {
        for (var i = 0; i < m_levels.Length; i++) if (IsRemoved(m_original[i])) m_levels[i] = i == 0 ? BaseLevel : m_levels[i - 1];
        var isBlank = true;
        for (var i = m_levels.Length - 1; i >= 0; i--)
        {
            var kind = m_original[i];
            var goesAlong = kind is BidiClass.WS or BidiClass.PDI || IsIsolate(kind) || IsRemoved(kind);
            isBlank = kind is BidiClass.B or BidiClass.S || isBlank && goesAlong;
            if (isBlank) m_levels[i] = BaseLevel;
        }
    }

    static bool IsIsolate(BidiClass kind) => kind is BidiClass.LRI or BidiClass.RLI or BidiClass.FSI;
    static bool IsRemoved(BidiClass kind) => kind is BidiClass.BN or >= BidiClass.LRE and <= BidiClass.PDF;
}
