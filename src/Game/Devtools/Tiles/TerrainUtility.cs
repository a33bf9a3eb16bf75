namespace Quarnel;

/// <summary>A tile's number: which picture of the atlas it shows, and how often that is turned.</summary>
public static class TerrainUtility
{
    public static int CreateTileId(int tile, int rotation) => (tile & 0x3F) | (rotation << 6 & 0xC0);

    public static void ParseTileId(int id, out int tile, out int rotation)
    {
        tile = id & 0x3F;
        rotation = id >> 6 & 3;
    }

    public static string Print(TerrainCoord coord) => UIUtility.Format("<{0},{1}>", coord.x, coord.y);
}
