using System.Collections.Immutable;
using System.Globalization;
using Letter = System.Text.Rune;

namespace net.quarnel.proto;

/// <summary>What nobody sees in a text of other players. It would turn their neighbours' words round, or make two names look like one.</summary>
public static class HiddenLetters
{
    /// <summary>They have a say in how the letters beside them look, in Persian and in many an emoji.</summary>
    static bool IsJoiner(Letter letter) =>
        letter.Value is 0x200C or 0x200D or >= 0x180B and <= 0x180D or 0x180F or >= 0xFE00 and <= 0xFE0F or >= 0xE0100 and <= 0xE01EF;

    /// <summary>They count as letters or signs, but are empty.</summary>
    static readonly ImmutableArray<Letter> BLANKS = [new(0x034F), new(0x115F), new(0x1160), new(0x17B4), new(0x17B5), new(0x2800), new(0x3164), new(0xFFA0)];

    /// <summary>Line breaks too.</summary>
    public static bool Has(Letter letter) => !IsJoiner(letter) && (BLANKS.Contains(letter)
        || Letter.GetUnicodeCategory(letter) is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator);

    /// <summary>Whether nobody sees anything of it.</summary>
    public static bool IsBlank(string name) => Seen(name) == "";

    /// <summary>Whether one name could be taken for the other.</summary>
    public static bool LookAlike(string one, string other) => Seen(one).Equals(Seen(other), StringComparison.OrdinalIgnoreCase);

    static string Seen(string name) => string.Concat(name.EnumerateRunes().Where(static letter => !Has(letter) && !IsJoiner(letter) && !Letter.IsWhiteSpace(letter)));
}
