/*
 * Asks the city and every battlefield for the faults in their layout, and passes only when there
 * are none.
 */
using Quarnel.Content;

namespace Quarnel.Tests;

public sealed class PlaceTests
{
    [Fact]
    public void No_tree_stands_in_a_wall_or_on_a_path() => Assert.Empty(City.Faults());

    [Fact]
    public void Armies_have_level_and_empty_ground() => Assert.Empty(Fields.All.SelectMany(field => Fields.Faults(Fields.Build(field, detail: 2))));
}
