using System.Text;
using System.Text.RegularExpressions;
using Letter = System.Text.Rune;

namespace Quarnel.Realm;

/// <summary>What one player writes and others read: without codes for colour and weight, and without what nobody sees.</summary>
static partial class PlayersText
{
    public static string Clean(string text, bool keepLines = false)
    {
        var plain = new StringBuilder();
        foreach (var letter in text.EnumerateRunes())
            if (letter != Letter.ReplacementChar && (!HiddenLetters.Has(letter) || keepLines && letter.Value == '\n')) plain.Append(letter);
        return WithoutCodes(plain.ToString()).Trim();
    }

    /// <summary>Also those that only appear when others are gone.</summary>
    static string WithoutCodes(string text)
    {
        for (var length = -1; length != text.Length;)
        {
            length = text.Length;
            text = Code().Replace(text, "");
        }
        return text;
    }

    [GeneratedRegex(@"\[(-|/?b|[0-9a-f]{6}([0-9a-f]{2})?)\]", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex Code();
}
