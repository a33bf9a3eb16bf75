/*
 * Builds the tile template and the look of a city. TileTemplate makes a flat square and gives it
 * the picture from Atlas, which asks ColourAt for the colour of each pixel; ColourAt in turn asks
 * IsInk whether a digit covers it. The layout of the atlas and the order of the corners must agree
 * with TerrainTile, which picks its pictures by them.
 */
namespace Quarnel;

/// <summary>What the sketch of a tiled world is drawn with: an atlas whose tiles bear their numbers, and a house for a city.</summary>
static class TileSceneParts
{
    /// <summary>
    /// In pixels: a digit is 18 wide and 30 high in a cell of 64.
    /// </summary>
    const int CELL = 64, DOT = 6;

    /// <summary>Three dots wide and five high, a line of the digit in each three bits.</summary>
    static ReadOnlySpan<int> DIGITS =>
        [0b111101101101111, 0b010110010010111, 0b111001111100111, 0b111001111001111, 0b101101111001001, 0b111100111001111, 0b111100111101111, 0b111001010010010, 0b111101111101111, 0b111101111001111];

    public static Node TileTemplate()
    {
        var tile = Node.Template("Tile");
        var renderer = tile.Add<MeshRenderer>();
        Corner At(float x, float z) => new() { Place = new(x, 0, z), Normal = Vector3.UnitY, Colour = Vector4.One };
        // Corner order matters: TerrainTile writes its picture corners by index.
        renderer.Mesh = new([At(-.5f, -.5f), At(.5f, -.5f), At(-.5f, .5f), At(.5f, .5f)], [0, 2, 1, 1, 2, 3]);
        var material = new Material(new Shader(Shader.UNLIT) { IsTransparent = true });
        material.Set(Property.PICTURE, Atlas());
        renderer.Shared = [material];
        renderer.CastsShadow = false;
        return tile;
    }

    /// <summary>
    /// TerrainObjectPool asks for the city by this same name.
    /// </summary>
    [Template("city")]
    static void City(Node city) => BoardProps.Draw(city, "board_base", BoardProps.Paint("City", "#C46A4A"));

    static Texture Atlas()
    {
        const int SIDE = CELL * TerrainTile.UV_DEVIDE;
        var pixels = new byte[SIDE * SIDE * 4];
        for (var y = 0; y < SIDE; y++)
            for (var x = 0; x < SIDE; x++)
            {
                // The first pixel rows hold the highest tiles. Pixel (130, 400) is in cell column
                // 2 and cell row 6, so the tile is (7 - 6) * 8 + 2 = 10.
                var tile = (TerrainTile.UV_DEVIDE - 1 - y / CELL) * TerrainTile.UV_DEVIDE + x / CELL;
                var colour = ColourAt(tile, x % CELL, y % CELL);
                for (var channel = 0; channel < 4; channel++) pixels[(y * SIDE + x) * 4 + channel] = (byte)(colour[channel] * 255);
            }
        return new(SIDE, SIDE, pixels: pixels);
    }

    static Vector4 ColourAt(int tile, int x, int y)
    {
        if (x < 2 || y < 2) return new(0.25f, 0.2f, 0.22f, 1);
        // Tens begin at 12 and ones at 34, which leaves a gap of four pixels. Tiles below ten show
        // a leading zero.
        if (IsInk(tile / 10, x - 12, y - 17) || IsInk(tile % 10, x - 34, y - 17)) return new(0.12f, 0.09f, 0.13f, 1);
        // The fraction spreads the shades: tile 10 gives 3.7 and so 0.7.
        var shade = tile * 0.37f % 1;
        return new(0.55f + shade * 0.35f, 0.68f + shade * 0.12f, 0.38f + shade * 0.2f, 1);
    }

    /// <summary>
    /// The top left dot is bit 14 and the bottom right one bit 0. The range is tested first, since
    /// x = -3 would divide to column 0 and draw ink outside the digit.
    /// </summary>
    static bool IsInk(int digit, int x, int y) =>
        x >= 0 && y >= 0 && x < 3 * DOT && y < 5 * DOT && (DIGITS[digit] >> 14 - (y / DOT * 3 + x / DOT) & 1) != 0;
}
