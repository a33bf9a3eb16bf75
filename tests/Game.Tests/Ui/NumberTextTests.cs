/*
 * Holds UIUtility's number texts to exact examples: shortening stats and counts, reading such
 * texts back, and formatting with a broken pattern.
 */
namespace Quarnel.Tests;

public sealed class NumberTextTests : WorldTest
{
    /// <summary>
    /// 9.999 rounds up to 10 but 999.9 is cut to 999. The sign of -1500 is dropped, and with K or M
    /// an ability may show one decimal more.
    /// </summary>
    [Theory]
    [InlineData(0.5f, "0.5", "0.5")]
    [InlineData(9.999f, "10", "10")]
    [InlineData(12.34f, "12.3", "12.3")]
    [InlineData(100, "100", "100")]             // its zeros are no decimals
    [InlineData(999.9f, "999", "999")]
    [InlineData(1234, "1.2K", "1.23K")]
    [InlineData(-1500, "1.5K", "1.5K")]
    [InlineData(1234567, "1.23M", "1.235M")]
    [InlineData(100000000, "100M", "100M")]
    public void Stats_are_short(float value, string text, string ofAbility) =>
        Assert.Equal((text, ofAbility), (UIUtility.StatsFormat(value), UIUtility.StatsFormat(value, isAbility: true)));

    [Theory]
    [InlineData(10000, "10,000")]
    [InlineData(10001, "10K")]
    public void Counts_are_short_above_ten_thousand(int value, string text) => Assert.Equal(text, UIUtility.NumFormat(value));

    [Theory]
    [InlineData("1.5K", 1500)]
    [InlineData("12.35万", 123500)]
    [InlineData("1億", 100000000)]
    [InlineData("10,000", 10000)]
    public void Short_numbers_are_read_again(string text, float value) => Assert.Equal(value, UIUtility.ParseStats(text));

    [Fact]
    public void A_translators_mistake_shows_the_text_as_it_stands()
    {
        // One argument fills only {0}, so {1} makes the formatting fail; the raw pattern must come
        // back.
        Assert.Equal("{1} loaves", UIUtility.Format("{1} loaves", 3));
        Expect("Format Exception:");
    }
}
