/*
 * Draws the search icon at 64 pixels and reads row 24 across: two solid runs with a gap between
 * them mean that the glass is clear.
 */
using Quarnel.Content.Pictures;

namespace Quarnel.Tests;

public sealed class IconTests
{
    [Fact]
    public void One_looks_through_a_magnifying_glass_and_not_through_its_rim()
    {
        const int SIZE = 64;
        using var icon = new IconBook()["icon_sign_search"].Render(SIZE);
        var row = Enumerable.Range(0, SIZE).Select(x => icon.GetPixel(x, 24).Alpha > 128 ? '#' : ' ');

        Assert.Matches("^ *#+ +#+ *$", string.Concat(row));
    }
}
