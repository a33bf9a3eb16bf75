/*
 * Answers questions of geometry: on which side a point lies, what is nearest to it on a line, and
 * how high the ground is. Only SampleTerrainHeight keeps state, in an object held by World: after
 * the first hit, calls that use the cache get that height for any position.
 */
namespace Quarnel;

public static partial class QUtility
{
    public const float CELL_SIZE = 2;
    public static readonly Vector3 CELL_CENTER_OFFSET = new(-1, 0, 1);

    const float TERRAIN_SAMPLE_HEIGHT_DISTANCE = 100;
    /// <summary>
    /// Marks that nothing has been measured yet.
    /// </summary>
    const float TERRAIN_HEIGHT_INVALID = -100;
    static readonly Vector3 TERRAIN_SAMPLE_HEIGHT_OFFSET = new(0, 10, 0);

    sealed class Terrain
    {
        public int TERRAIN_LAYER = -1;
        public float s_cachedTerrainHeight = TERRAIN_HEIGHT_INVALID;
    }

    public static bool IsForwardOf(Vector3 origin, Vector3 direction, Vector3 point) => Vector3.Dot(direction, point - origin) >= 0;

    /// <summary>
    /// Turns forward a quarter around the Y axis: (0, 0, 1) becomes (-1, 0, 0), so a point at X =
    /// -3 is on the right of the origin.
    /// </summary>
    public static bool IsRightOf(Vector3 origin, Vector3 forward, Vector3 point) => IsForwardOf(origin, new(-forward.Z, forward.Y, forward.X), point);

    /// <summary>The direction's length has to be 1.</summary>
    public static float DistanceToLine(Vector3 origin, Vector3 direction, Vector3 point) => Vector3.Cross(direction, point - origin).Length();

    /// <summary>Goes on behind the ray's start.</summary>
    public static Vector3 ClosestPointOnRay(Ray ray, Vector3 point) => ray.Origin + ray.Direction * Vector3.Dot(ray.Direction, point - ray.Origin);

    public static Vector3 ClosestPointOnLine(Vector3 lineStart, Vector3 lineEnd, Vector3 point)
    {
        var line = lineEnd - lineStart;
        var length = line.LengthSquared();
        // On a line from X = 0 to 10, a point at 15 gives 1.5, clamped to 1, which is the end. A
        // line without length would divide by zero.
        return length == 0 ? lineStart : lineStart + line * Math.Clamp(Vector3.Dot(point - lineStart, line) / length, 0, 1);
    }

    /// <summary>
    /// Not clamped: from 0..10 to 20..40, 5 gives 30 and 15 gives 50.
    /// </summary>
    public static float Remap(float value, float from1, float to1, float from2, float to2) => (value - from1) / (to1 - from1) * (to2 - from2) + from2;

    /// <summary>The ground's height; battlefields are flat, so one measurement serves all.</summary>
    public static float SampleTerrainHeight(Vector3 position, bool useCache = true, bool useGrid = true)
    {
        var terrain = World.State<Terrain>();
        if (useCache && terrain.s_cachedTerrainHeight != TERRAIN_HEIGHT_INVALID) return terrain.s_cachedTerrainHeight;
        if (terrain.TERRAIN_LAYER == -1) terrain.TERRAIN_LAYER = Layers.Mask(useGrid ? "Path Grid" : "EnvTerrain");
        // Starting 10 above and reaching 100 down, it finds ground up to 90 below the position.
        var down = new Ray(position + TERRAIN_SAMPLE_HEIGHT_OFFSET, -Vector3.UnitY);
        // A miss is not cached, so the next call measures again.
        if (!Physics.Cast(down, TERRAIN_SAMPLE_HEIGHT_DISTANCE, terrain.TERRAIN_LAYER, out var hit)) return 0;
        terrain.s_cachedTerrainHeight = hit.Point.Y;
        return terrain.s_cachedTerrainHeight;
    }
}
