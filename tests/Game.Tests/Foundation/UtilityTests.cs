/*
 * Feeds fixed input to the helpers of QUtility, to the typing filter and to the delayed
 * destruction, and compares what comes back with values written out by hand; only the last test
 * needs frames to pass.
 */
namespace Quarnel.Tests;

public sealed class UtilityTests : WorldTest
{
    /// <summary>
    /// The parts count as numbers, so 10 beats 9; a missing part counts as 0, and '_' and '-'
    /// divide as '.' does.
    /// </summary>
    [Theory]
    [InlineData("1.2.10", "1.2.9", 1)]
    [InlineData("1.2", "1.2.0", 0)]
    [InlineData("1_3", "1-2-9", 1)]
    [InlineData("0.9", "1", -1)]
    public void Versions_are_compared_by_their_numbers(string first, string second, int expected) => Assert.Equal(expected, QUtility.CompareVersion(first, second));

    [Theory]
    [InlineData("PFB_hc0012_01", "char_hc0012")]
    [InlineData("RIG_HC0200", "add_char_hc0200")]
    [InlineData("hc0012", null)]
    public void A_figure_lies_in_the_bundle_of_its_stem(string model, string? bundle) => Assert.Equal(bundle, QUtility.GetCharacterAssetBundleName(model));

    /// <summary>
    /// A price with both separators, or a text without a number, comes back unchanged whatever the
    /// factor.
    /// </summary>
    [Theory]
    [InlineData("$4.99", 2, "$9.98")]
    [InlineData("4,99 €", 2, "9,98 €")]
    [InlineData("¥600", 2.5f, "¥1,500")]
    [InlineData("1.234,56 €", 2, "1.234,56 €")]
    [InlineData("free", 2, "free")]
    public void A_price_before_its_discount_is_written_as_the_price_is(string price, float factor, string expected) =>
        Assert.Equal(expected, QUtility.GetFakeDiscount(price, factor));

    [Fact]
    public void A_unit_grows_with_its_stars_and_levels() => Assert.Equal(40.96f, QUtility.CalcStatsValue(100, 3, 5, 10, 10), 0.0001f);

    /// <summary>
    /// U+1F600 is two chars, and each is validated alone, so both halves must be answered with
    /// '\0'.
    /// </summary>
    [Theory]
    [InlineData("a\U0001F600b", "ab")]
    [InlineData("\u2122\u2665\u3105", "")]
    [InlineData("\u2121\u3042\u30A2\u4E2D", "\u2121\u3042\u30A2\u4E2D")]
    public void Pictographs_can_not_be_typed(string typed, string kept) =>
        Assert.Equal(kept, string.Concat(typed.Select(letter => CharacterValidator.OnInputValidateCommon("", 0, letter)).Where(letter => letter != '\0')));

    [Fact]
    public void Later_destructions_all_come_also_those_of_one_moment()
    {
        var node = new Node("effect");
        var (first, second) = (node.Add<SoundSource>(), node.Add<SoundSource>());
        DelayedDestroy.Schedule(first, 0.1f);
        // Both fall due at the same moment; a schedule with one entry per moment would lose one of
        // them.
        DelayedDestroy.Schedule(second, 0.1f);
        Step(5);
        Assert.Empty(node.GetAll<SoundSource>());
    }
}
