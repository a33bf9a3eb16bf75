/*
 * Shows one picture of an 8 by 8 atlas on a ground square. Initialize has to run before GetUVs or
 * UpdateData, for it fills the shared table of 256 corner sets that both read. UpdateData then
 * turns a tile's bottomId into corners, writes them into the mesh, and names and places the node
 * by its coordinate.
 */
namespace Quarnel;

/// <summary>One square of the ground.</summary>
public sealed class TerrainTile : Component
{
    public const int UV_DEVIDE = 8, TILE_COUNT = 64, TILE_ROTATIONS = 4;

    sealed class Shared { public Vector2[][] s_UVsArray = []; }
    static Shared S => World.State<Shared>();

    MeshRenderer? m_renderer;

    public TerrainTileData? Data { get; private set; }

    /// <summary>Works out the corners of all pictures in all turns.</summary>
    public static void Initialize() => S.s_UVsArray = [.. Enumerable.Range(0, TILE_COUNT * TILE_ROTATIONS).Select(static i => CornersOf(i % TILE_COUNT, i / TILE_COUNT))];

    /// <summary>For the four corners of the tile's mesh, counted from the picture's lower left.</summary>
    public static IReadOnlyList<Vector2> GetUVs(int id)
    {
        // Id 74 is tile 10 with rotation 1, which gives index 1 * 64 + 10 = 74.
        TerrainUtility.ParseTileId(id, out var tile, out var rotation);
        return S.s_UVsArray[rotation * TILE_COUNT + tile];
    }

    public void UpdateData(TerrainTileData? data)
    {
        // Without a coordinate the tile keeps its former data, picture and place.
        if (data?.coord is not { } coord) return;
        Data = data;
        Show(GetUVs(data.bottomId));
        Node.Name = TerrainUtility.Print(coord);
        Node.Position = TerrainMgr.GetWorldPos(coord);
    }

    protected override void OnCreated() => m_renderer = Node.Get<MeshRenderer>();

    static Vector2[] CornersOf(int tile, int rotation)
    {
        const float SIDE = 1f / UV_DEVIDE;
        // Tile 10 is in column 2 of row 1, so left is 0.25 and bottom 0.125.
        var (left, bottom) = (tile % UV_DEVIDE * SIDE, tile / UV_DEVIDE * SIDE);
        Vector2 leftBottom = new(left, bottom), rightBottom = new(left + SIDE, bottom), leftTop = new(left, bottom + SIDE), rightTop = new(left + SIDE, bottom + SIDE);
        // The order is lower left, lower right, upper left, upper right, as in the template's
        // mesh. Each step moves the picture's corners on by a quarter turn.
        return rotation switch
        {
            0 => [leftBottom, rightBottom, leftTop, rightTop],
            1 => [leftTop, leftBottom, rightTop, rightBottom],
            2 => [rightTop, leftTop, rightBottom, leftBottom],
            _ => [rightBottom, rightTop, leftBottom, leftTop],
        };
    }

    /// <summary>Every tile has a mesh of its own: the template's is everybody's.</summary>
    void Show(IReadOnlyList<Vector2> corners)
    {
        if (m_renderer?.Mesh is not { } mesh) return;
        var own = mesh.Corners.ToArray();
        // The table counts upwards from the bottom and the atlas's pixel rows from the top, hence
        // 1 - Y. A mesh with more than four corners would run past the set.
        for (var i = 0; i < own.Length; i++) own[i].Surface = new(corners[i].X, 1 - corners[i].Y, 0, 0);
        m_renderer.Mesh = new(own, mesh.Indices);
    }
}
