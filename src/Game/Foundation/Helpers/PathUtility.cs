namespace Quarnel;

/// <summary>Whether a place lies on the battlefield, and who may stand there.</summary>
public static class PathUtility
{
    public static bool IsOnGrid(Vector3 position) => Paths.GridAt(position) is not null;

    public static bool IsValidLocation(Vector3 position) => WalkersAt(position) != NavGrid.NOBODY;

    /// <param name="attributeMask">The kinds of walkers that a unit counts as.</param>
    public static bool IsWalkableBy(Vector3 position, int attributeMask) => (WalkersAt(position) & attributeMask) != 0;

    static int WalkersAt(Vector3 position) =>
        Paths.GridAt(position) is { } grid && grid.Find(position, out var column, out var row) ? grid[column, row] : NavGrid.NOBODY;
}
