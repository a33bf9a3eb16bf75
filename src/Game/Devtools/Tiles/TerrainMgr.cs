/*
 * Lays a test ground on its first frame and owns the cache of tile nodes that the grid draws from.
 * CreateTestTerrain rolls tiles or takes testData and passes them to the grid, which calls back to
 * AllocateTile and ReturnTile. Those are static and find the manager and the cache through the
 * world's shared state, so a manager with a template must be up before the first tile is wanted.
 */
namespace Quarnel;

/// <summary>A sketch of a world made of tiles. It lays a ground of its own; no realm sends one.</summary>
public sealed class TerrainMgr : Component
{
    public sealed class TileTestData { public int x, y, bottomId; }

    const string TILE_KEY = "generic";
    const int MOST_TILE = 4, WOODS = 2, MOUNTAIN = 3;

    sealed class Shared
    {
        public TerrainMgr? s_instance;
        public GameObjectCache? s_tileCache;
    }

    static Shared S => World.State<Shared>();

    public Node? tileTemplate, cachedTileRoot;
    public TerrainGrid grid = null!;
    public int testExtentX = 10, testExtentY = 10;
    public TileTestData[] testData = [];
    public bool useTestData;

    public static Vector3 GetWorldPos(TerrainCoord coord) => GetWorldPos(coord.x, coord.y);
    /// <summary>
    /// A tile is one unit wide, and its y runs along the world's z.
    /// </summary>
    public static Vector3 GetWorldPos(int x, int y) => new(x, 0, y);
    public static Vector3 GetWorldPos(Vector2 place) => GetWorldPos((int)MathF.Round(place.X), (int)MathF.Round(place.Y));

    /// <summary>
    /// Undoes GetWorldPos by rounding to the nearest tile: 2.4 gives 2. An exact half goes to the
    /// even number, so 1.5 and 2.5 both give 2.
    /// </summary>
    public static TerrainCoord GetCoord(Vector3 place) => new() { x = (int)MathF.Round(place.X), y = (int)MathF.Round(place.Z) };

    public static TerrainTile? AllocateTile()
    {
        // The cache is made at the first request. Null comes back when there is no manager or no
        // template to copy.
        if ((S.s_tileCache ??= MakeCache()).Get(TILE_KEY, LoadTile) is not { } tile) return null;
        tile.Active = true;
        return tile.Get<TerrainTile>();
    }

    public static void ReturnTile(TerrainTile? tile)
    {
        // Callers may pass null, and nothing can be given back before the first tile was asked
        // for.
        if (S.s_tileCache is not { } cache || tile == null) return;
        tile.Node.Active = false;
        // Parked under the manager's root, so that it no longer hangs on the grid.
        tile.Node.SetParent(S.s_instance.OrNone()?.cachedTileRoot, keepWorld: false);
        cache.Return(TILE_KEY, tile.Node);
    }

    public void CreateTestTerrain()
    {
        grid.ClearTiles(eraseData: false);
        if (useTestData)
        {
            CreateTestDataTerrain();
            return;
        }
        // An extent of 10 gives 21 by 21, or 441 tiles. The grid refuses what goes beyond its own
        // extents.
        for (var x = -testExtentX; x <= testExtentX; x++)
            for (var y = -testExtentY; y <= testExtentY; y++) grid.UpdateTile(RollTile(x, y));
    }

    public void CreateTestDataTerrain()
    {
        foreach (var tile in testData) grid.UpdateTile(new() { coord = new() { x = tile.x, y = tile.y }, bottomId = tile.bottomId });
    }

    protected override void OnCreated()
    {
        S.s_instance = this;
        // Without a root of their own, unused tiles wait under the manager itself.
        cachedTileRoot ??= Node;
        TerrainTile.Initialize();
    }

    protected override void OnFirstFrame() => CreateTestTerrain();

    static TerrainTileData RollTile(int x, int y)
    {
        var data = new TerrainTileData { coord = new() { x = x, y = y }, bottom = Rand.Value > 0.5f ? TerrainType.TERRAIN_PLAIN : TerrainType.TERRAIN_DESERT };
        var tile = Rand.Int(0, MOST_TILE + 1);
        data.bottomId = TerrainUtility.CreateTileId(tile, Rand.Int(0, TerrainTile.TILE_ROTATIONS));
        // One roll decides the top: above 0.75 woods, above 0.5 up to 0.75 a mountain, otherwise
        // none. So 0.6 gives a mountain.
        var top = Rand.Value;
        if (top > 0.75f)
        {
            data.top = TerrainType.TERRAIN_WOODS;
            data.topId = WOODS;
        }
        else if (top > 0.5f)
        {
            data.top = TerrainType.TERRAIN_MOUNTAIN;
            data.topId = MOUNTAIN;
        }
        return data;
    }

    static Node? LoadTile(string key)
    {
        if (S.s_instance.OrNone()?.tileTemplate.OrNone() is not { } template) return null;
        var tile = template.Copy();
        tile.Name = key;
        tile.GetOrAdd<TerrainTile>();
        return tile;
    }

    static GameObjectCache MakeCache()
    {
        // Most limits are looked up under a key that ends in the device's memory class, so each
        // class can have its own.
        var (config, size) = (GameCore.Configuration, DeviceProbe.GetSystemMemoryClass());
        return new("TerrainTiles", config.GetInt($"TerrainTileCacheSize_{size}", 0), config.GetInt($"TerrainTileCacheSizeMin_{size}", 0),
            config.GetFloat($"TerrainTileCacheSizeShrinkFactor_{size}", 0.5f), config.GetInt($"TerrainTileInstanceSize_{size}", 0),
            config.GetInt("TerrainTileCacheReportInterval", 1000));
    }
}
