/*
 * Filters typing one UTF-16 unit at a time, answering the unit itself or zero. An emoji beyond the
 * basic plane comes as two units in two calls, so the state held by World remembers whether the
 * last one was a prefix; calls have to follow the order of typing.
 */
using System.Collections.Immutable;

namespace Quarnel;

/// <summary>Keeps emoji and pictographs out of what players type.</summary>
public static class CharacterValidator
{
    public readonly record struct CharRange(int fromChar, int toChar)
    {
        public bool Contains(char c) => c >= fromChar && c <= toChar;
    }

    static readonly ImmutableArray<CharRange> EMOJI_CHARS = [new(0x2122, 0x2FFF), new(0x3100, 0x312F), new(0x3190, 0x3299)];
    static readonly ImmutableArray<CharRange> EMOJI_PREFIXES = [new(0xD83C, 0xD83D)];

    sealed class Shared { public bool s_isPrefixed; }

    /// <summary>Answers the character to insert, or zero to drop it.</summary>
    public static char OnInputValidateCommon(string text, int charIndex, char addedChar)
    {
        var s = World.State<Shared>();
        var isSecondHalf = s.s_isPrefixed;
        s.s_isPrefixed = IsIn(EMOJI_PREFIXES, addedChar);
        // U+1F600 comes as D83D, then DE00: the first matches a prefix, the second is a low
        // surrogate behind it, and both are dropped.
        return s.s_isPrefixed || isSecondHalf && char.IsLowSurrogate(addedChar) || IsIn(EMOJI_CHARS, addedChar) ? '\0' : addedChar;
    }

    static bool IsIn(ImmutableArray<CharRange> ranges, char c)
    {
        foreach (var range in ranges) if (range.Contains(c)) return true;
        return false;
    }
}
