using Quarnel.Content;

namespace Quarnel.Tests;

public sealed class PlaceTests
{
    [Fact]
    public void Tables_say_where_things_are_carved()
    {
        foreach (var (name, text) in PlaceTables.All)
        {
            var stored = DesignSheets.Get(name);
            var carved = text.Split('\n', StringSplitOptions.RemoveEmptyEntries);
            Assert.Equal(carved[0], string.Join(',', stored.Headings));
            Assert.Equal(carved[1..], stored.Rows.Select(row => string.Join(',', row.Cells)));
        }
    }

    [Fact]
    public void No_tree_stands_in_a_wall_or_on_a_path() => Assert.Empty(City.Faults());

    [Fact]
    public void Armies_have_level_and_empty_ground() => Assert.Empty(Fields.All.SelectMany(field => Fields.Faults(Fields.Build(field, detail: 2))));
}
