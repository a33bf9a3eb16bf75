/*
 * Checks which places on a small NavGrid count as on the grid, valid and walkable.
 */
namespace Quarnel.Tests;

public sealed class PathUtilityTests : WorldTest
{
    [Theory]
    [InlineData(1.5f, 0.5f, true, true, true)]
    [InlineData(-1.9f, -0.9f, true, true, false)]       // only flyers
    [InlineData(-0.5f, 0.5f, true, false, false)]       // a wall
    [InlineData(2.1f, 0, false, false, false)]
    [InlineData(0, -1.1f, false, false, false)]
    public void A_place_on_the_battlefield_knows_who_may_stand_there(float x, float z, bool isOn, bool isValid, bool isForWalkers)
    {
        const int WALKER = 1, FLYER = 2;
        // The 4 by 2 grid lies around the origin, from -2 to 2 in x and -1 to 1 in z. So (-1.9,
        // -0.9) falls into cell 0, 0 and (-0.5, 0.5) into cell 1, 1, while x = 2.1 is outside.
        var grid = new Node("ground").Add<NavGrid>();
        (grid.Columns, grid.Rows) = (4, 2);
        grid[0, 0] = FLYER;
        grid[1, 1] = NavGrid.NOBODY;
        var place = new System.Numerics.Vector3(x, 5, z);
        Assert.Equal((isOn, isValid, isForWalkers), (PathUtility.IsOnGrid(place), PathUtility.IsValidLocation(place), PathUtility.IsWalkableBy(place, WALKER)));
    }
}
