namespace Quarnel.Tests;

public sealed class BidiTests
{
    [Theory]
    [InlineData("abc 12", "000000")]
    [InlineData("אבג abc", "1111222")]                  // the first letter decides where the line starts
    [InlineData("abc אבג 12 x", "000011112200")]        // a number after Hebrew belongs to it, and runs its own way inside
    [InlineData("ב 1+2", "11222")]
    [InlineData("ب 25%", "11221")]                      // after Arabic the sign is no part of the number
    [InlineData("a (ב) c", "0001000")]
    [InlineData("ב (a b) ג", "111222111")]              // both brackets go with the line, not with what they hold
    [InlineData("a \u2067ב 1\u2069 2", "000112000")]    // an isolate keeps its number to itself
    [InlineData("ב, \u202eabc\u202c ג", "1111333311")]
    public void Levels_follow_the_standard(string text, string levels) => Assert.Equal(levels, string.Concat(Bidi.Levels(text)));
}
