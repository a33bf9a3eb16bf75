/*
 * Keeps the stack of open embeddings, overrides and isolates while the caller walks the text. For
 * each character the caller runs Close, reads Level and Forced, then runs Open, so that both an
 * opening and its closing character get the level outside. The bottom entry holds the base level
 * and is never popped, so Level and Forced always have an answer.
 */
namespace Quarnel.Ui;

/// <summary>The embeddings, overrides and isolates that are open at a character (X1 to X8). What is nested too deep is only counted.</summary>
sealed class BidiEmbeddings
{
    const int DEEPEST = 125;

    readonly record struct Status(byte Level, BidiClass Forced, bool IsIsolate);

    readonly Stack<Status> m_open = new();
    /// <summary>
    /// m_isolates counts the isolates on the stack; the other two count openings that found no room
    /// and whose ends must therefore pop nothing.
    /// </summary>
    int m_isolates, m_lostIsolates, m_lostEmbeddings;

    public BidiEmbeddings(byte baseLevel) => m_open.Push(new(baseLevel, BidiClass.ON, false));

    public byte Level => m_open.Peek().Level;

    /// <summary>The direction that an override gives to everything in it, or ON.</summary>
    public BidiClass Forced => m_open.Peek().Forced;

    public void Close(BidiClass kind)
    {
        if (kind == BidiClass.PDI) CloseIsolate();
        if (kind != BidiClass.PDF || m_lostIsolates > 0) return;
        if (m_lostEmbeddings > 0) m_lostEmbeddings--;
        else if (m_open.Count > 1 && !m_open.Peek().IsIsolate) m_open.Pop();
    }

    public void Open(BidiClass kind)
    {
        var isIsolate = kind is BidiClass.LRI or BidiClass.RLI;
        // FSI is ignored here; the caller must turn it into LRI or RLI first.
        if (!isIsolate && kind is not (BidiClass.LRE or BidiClass.RLE or BidiClass.LRO or BidiClass.RLO)) return;
        var runsLeft = kind is BidiClass.RLE or BidiClass.RLO or BidiClass.RLI;
        // The next odd or even level above the current one: from 0 to 1 or 2, from 1 to 3 or 2.
        var level = runsLeft ? Level + 1 | 1 : Level + 2 & ~1;
        // Once one opening is lost, those inside it are lost as well, even if their level would
        // fit; otherwise the ends would match the wrong openings.
        if (level <= DEEPEST && m_lostIsolates == 0 && m_lostEmbeddings == 0)
        {
            if (isIsolate) m_isolates++;
            m_open.Push(new((byte)level, kind switch { BidiClass.RLO => BidiClass.R, BidiClass.LRO => BidiClass.L, _ => BidiClass.ON }, isIsolate));
        }
        else if (isIsolate) m_lostIsolates++;
        else if (m_lostIsolates == 0) m_lostEmbeddings++;
    }

    void CloseIsolate()
    {
        if (m_lostIsolates > 0) m_lostIsolates--;
        else if (m_isolates > 0)
        {
            // Embeddings left open inside the isolate end with it, the lost ones here and the
            // stacked ones in the loop.
            m_lostEmbeddings = 0;
            // Stops before the stack runs empty, because m_isolates above zero means that an
            // isolate is on it.
            while (!m_open.Pop().IsIsolate) { }
            m_isolates--;
        }
    }
}
