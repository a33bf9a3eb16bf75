/*
 * Keeps the tiles of the world by coordinate, from minus to plus the extent on both axes.
 * UpdateTile stores the data and fetches a node for it from TerrainMgr's cache, and ClearTiles
 * gives the nodes back. A cell is made at its first update and stays from then on.
 */
namespace Quarnel;

/// <summary>A place of the grid. Its tile may be missing while its data stays.</summary>
public sealed class TerrainTileInfo { public TerrainTile? tile; public TerrainTileData? data; }

/// <summary>Squares round the middle, as far as the extents to each side.</summary>
public sealed class TerrainGrid : Component
{
    public const int X_EXTENT = 100, Y_EXTENT = 100;

    int m_xExtent, m_yExtent;
    TerrainTileInfo?[,] m_grid = new TerrainTileInfo?[0, 0];

    public void Initialize(int xExtent, int yExtent)
    {
        m_xExtent = xExtent;
        m_yExtent = yExtent;
        // The 1 is for the middle. With an extent of 2 there are 5 places, and coordinate -2 lies
        // at index 0.
        m_grid = new TerrainTileInfo?[2 * xExtent + 1, 2 * yExtent + 1];
    }

    public bool IsValidCoord(int x, int y) => Math.Abs(x) <= m_xExtent && Math.Abs(y) <= m_yExtent;
    public bool IsValidCoord(TerrainCoord coord) => IsValidCoord(coord.x, coord.y);

    public TerrainTileInfo? GetTile(int x, int y) => IsValidCoord(x, y) ? m_grid[x + m_xExtent, y + m_yExtent] : null;
    public TerrainTileInfo? GetTile(TerrainCoord coord) => GetTile(coord.x, coord.y);

    public void UpdateTile(TerrainTileData? data)
    {
        // Data without a coordinate is passed over in silence.
        if (data?.coord is not { } coord) return;
        if (!IsValidCoord(coord))
        {
            Log.Error(UIUtility.Format("Invalid coord{0}.", TerrainUtility.Print(coord)));
            return;
        }
        var cell = m_grid[coord.x + m_xExtent, coord.y + m_yExtent] ??= new();
        cell.data = data;
        // The old tile goes back first, so the cache can hand the same one out again.
        TerrainMgr.ReturnTile(cell.tile);
        cell.tile = TerrainMgr.AllocateTile();
        // The data is already stored, so a square without a tile still knows what it is.
        if (cell.tile is not { } tile) return;
        tile.Node.SetParent(Node, keepWorld: false);
        tile.UpdateData(data);
    }

    public void UpdateTiles(IEnumerable<TerrainTileData> tiles)
    {
        foreach (var data in tiles) UpdateTile(data);
    }

    public void ClearTiles(bool eraseData)
    {
        foreach (var cell in m_grid)
        {
            if (cell is null) continue;
            TerrainMgr.ReturnTile(cell.tile);
            cell.tile = null;
            if (eraseData) cell.data = null;
        }
    }

    protected override void OnCreated() => Initialize(X_EXTENT, Y_EXTENT);
}
