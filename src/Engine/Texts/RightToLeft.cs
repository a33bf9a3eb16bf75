namespace Quarnel.Engine;

static class RightToLeft
{
    const char ISOLATE = '\u2067', END = '\u2069';

    /// <summary>
    /// Text drawing orders letters by itself, but digits and signs beside a right-to-left text would be drawn into its order:
    /// set apart, it keeps to itself wherever it is put in.
    /// </summary>
    public static string Fix(string text)
    {
        foreach (var c in text) if (RunsLeft(c)) return ISOLATE + text + END;
        return text;
    }

    /// <summary>Hebrew, Arabic and their neighbours, with the forms kept for old files.</summary>
    static bool RunsLeft(char c) => c is >= '\u0590' and <= '\u08FF' or >= '\uFB1D' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFC';
}
