using System.Globalization;

namespace Quarnel.Ui;

/// <summary>Where a line may end: after blanks and hyphens, and between most signs of Chinese and Japanese.</summary>
static class LineBreaks
{
    const string CLOSING = "、。，．：；！？）］｝〉》」』】〕〗〙〛’”…‥々ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶー,.:;!?)]}%‰℃";
    const string OPENING = "（［｛〈《「『【〔〖〘〚‘“([{$¥￥£€";

    /// <summary>Whether a line may begin at a character that is no blank.</summary>
    public static bool MayBegin(string text, int at)
    {
        var (before, here) = (text[at - 1], text[at]);
        if (char.IsLowSurrogate(here) || IsBound(here) || before == '\u200d') return false;
        if (IsBlank(before)) return true;
        if (before is '-' or '\u2013') return char.IsLetter(here) && at > 1 && char.IsLetter(text[at - 2]);
        if (CLOSING.Contains(here) || OPENING.Contains(before)) return false;
        return before == '\u2014' || IsWide(text, at) || IsWide(text, char.IsLowSurrogate(before) ? at - 2 : at - 1);
    }

    public static bool IsBlank(char c) => c is ' ' or '\t' or '\u3000' or '\u200b' or >= '\u2000' and <= '\u200a' and not '\u2007';

    /// <summary>Accents, joiners and the like stay with the letter before.</summary>
    static bool IsBound(char c) => c > 0x2ff && (c is >= '\ufe00' and <= '\ufe0f' or '\u200d' or '\u2060' ||
        CharUnicodeInfo.GetUnicodeCategory(c) is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark or UnicodeCategory.SpacingCombiningMark);

    static bool IsWide(string text, int at) => text[at] is >= '\u2e80' and <= '\ua4cf' or >= '\uac00' and <= '\ud7a3' or >= '\uf900' and <= '\ufaff' or >= '\ufe30' and <= '\ufe4f'
        or >= '\uff00' and <= '\uffef' or MarkedText.PICTURE || char.IsHighSurrogate(text[at]);
}
