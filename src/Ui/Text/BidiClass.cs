/*
 * Gives each code point its bidirectional class. Of answers from explicit ranges first and leaves
 * the rest to ByCategory, which goes by the Unicode category. Signs and letters whose category
 * doesn't settle it are decided by OfSign and OfLetter, from the blocks written right to left and
 * HarfBuzz's script data. The class is the starting point only; the rules that depend on
 * neighbours are applied elsewhere.
 */
using System.Globalization;
using HarfBuzzSharp;

namespace Quarnel.Ui;

/// <summary>What a character does to the direction of text, by the names of the Unicode standard.</summary>
enum BidiClass : byte { L, R, AL, EN, ES, ET, AN, CS, NSM, BN, B, S, WS, ON, LRE, LRO, RLE, RLO, PDF, LRI, RLI, FSI, PDI }

static class BidiClasses
{
    /// <summary>
    /// The ranges hold what the category would get wrong: a comma is plain punctuation by category
    /// and would become ON, but must be CS to join the digits of "1,000". The tab and line breaks
    /// are controls and would become BN.
    /// </summary>
    public static BidiClass Of(int c) => c switch
    {
        >= 'A' and <= 'Z' or >= 'a' and <= 'z' => BidiClass.L,
        ' ' or 0x0c or 0x2028 => BidiClass.WS,
        >= '0' and <= '9' or >= 0x6f0 and <= 0x6f9 or 0xb2 or 0xb3 or 0xb9 or 0x2070 or >= 0x2074 and <= 0x2079 or >= 0x2080 and <= 0x2089
            or >= 0x2488 and <= 0x249b or >= 0xff10 and <= 0xff19 or >= 0x102e1 and <= 0x102fb or >= 0x1d7ce and <= 0x1d7ff or >= 0x1f100 and <= 0x1f10a or >= 0x1fbf0 and <= 0x1fbf9 => BidiClass.EN,
        '\n' or '\r' or >= 0x1c and <= 0x1e or 0x85 or 0x2029 => BidiClass.B,
        '\t' or 0x0b or 0x1f => BidiClass.S,
        '+' or '-' or 0x207a or 0x207b or 0x208a or 0x208b or 0x2212 or 0xfb29 or 0xfe62 or 0xfe63 or 0xff0b or 0xff0d => BidiClass.ES,
        '#' or '%' or 0xb0 or 0xb1 or 0x609 or 0x60a or 0x66a or >= 0x2030 and <= 0x2034 or 0x212e or 0x2213 or 0xa839 or 0xfe5f or 0xfe6a or 0xff03 or 0xff05 => BidiClass.ET,
        ',' or '.' or '/' or ':' or 0xa0 or 0x60c or 0x202f or 0x2044 or 0xfe50 or 0xfe52 or 0xfe55 or 0xff0c or 0xff0e or 0xff0f or 0xff1a => BidiClass.CS,
        >= 0x600 and <= 0x605 or >= 0x660 and <= 0x669 or 0x66b or 0x66c or 0x6dd or 0x890 or 0x891 or 0x8e2 or >= 0x10d30 and <= 0x10d39 or >= 0x10e60 and <= 0x10e7e => BidiClass.AN,
        0x200e or 0x964 or 0x965 or >= 0x249c and <= 0x24e9 or >= 0x3190 and <= 0x33fe or >= 0x1f110 and <= 0x1f251 => BidiClass.L,
        0x606 or 0x607 or 0x60e or 0x60f or 0x6de or 0x6e9 or >= 0xfd3e and <= 0xfd4f or 0xfdcf or >= 0xfdfd and <= 0xfdff => BidiClass.ON,
        0x200f => BidiClass.R,
        0x61c or 0x70f => BidiClass.AL,
        0x202a => BidiClass.LRE,
        0x202b => BidiClass.RLE,
        0x202c => BidiClass.PDF,
        0x202d => BidiClass.LRO,
        0x202e => BidiClass.RLO,
        0x2066 => BidiClass.LRI,
        0x2067 => BidiClass.RLI,
        0x2068 => BidiClass.FSI,
        0x2069 => BidiClass.PDI,
        _ => ByCategory(c),
    };

    /// <summary>
    /// The order counts: currency signs outside the right-to-left blocks become ET here, while the
    /// others fall into the range of signs below, which includes their category. So the dollar sign
    /// is ET, but the Afghani sign U+060B goes through OfSign to OfLetter and becomes AL.
    /// </summary>
    static BidiClass ByCategory(int c) => CharUnicodeInfo.GetUnicodeCategory(c) switch
    {
        UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark => BidiClass.NSM,
        UnicodeCategory.Control or UnicodeCategory.Format => BidiClass.BN,
        UnicodeCategory.SpaceSeparator => BidiClass.WS,
        UnicodeCategory.CurrencySymbol when !IsRightToLeft(c) => BidiClass.ET,
        >= UnicodeCategory.ConnectorPunctuation and <= UnicodeCategory.OtherSymbol or UnicodeCategory.OtherNumber => OfSign(c),
        _ => OfLetter(c),
    };

    /// <summary>A sign that belongs to one script goes its way; the common ones follow their neighbours.</summary>
    static BidiClass OfSign(int c) => IsRightToLeft(c) || !IsShared(ScriptOf(c)) ? OfLetter(c) : BidiClass.ON;

    /// <summary>
    /// Outside the right-to-left blocks a letter is L whatever its script. Inside, Hebrew alef
    /// U+05D0 gives R and Arabic beh U+0628 gives AL; the difference matters later, as digits after
    /// AL become Arabic numbers.
    /// </summary>
    static BidiClass OfLetter(int c)
    {
        if (!IsRightToLeft(c)) return BidiClass.L;
        var script = ScriptOf(c);
        return script == Script.Arabic || script == Script.Syriac || script == Script.Thaana || IsShared(script) ? BidiClass.AL : BidiClass.R;
    }

    /// <summary>
    /// Characters used with many scripts, or taking that of the character before, name no script to
    /// go by.
    /// </summary>
    static bool IsShared(Script script) => script == Script.Common || script == Script.Inherited;

    /// <summary>
    /// Goes by block, as neither category nor script states a direction.
    /// </summary>
    static bool IsRightToLeft(int c) =>
        c is >= 0x590 and <= 0x8ff or >= 0xfb1d and <= 0xfdff or >= 0xfe70 and <= 0xfeff or >= 0x10800 and <= 0x10fff or >= 0x1e800 and <= 0x1efff;

    static Script ScriptOf(int c) => UnicodeFunctions.Default.GetScript(c);
}
