/*
 * Makes what surrounds the hill: the sea, the distant lands and the clouds. Sea and Lands each
 * fill a Carver of their own, which Ground cuts into the place as separate models without shadows.
 * The water takes its shoreline from the edge of step 0, so reshaping that step moves the foam
 * with it.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

public static partial class City
{
    /// <summary>The sea, lighter where it breaks.</summary>
    public static Carver Sea(int detail)
    {
        var k = new Carver(4, detail);
        // Distance from the edge of step 0, made uneven by noise; a Noise of .5 leaves it
        // unchanged.
        float Shore(Vector2 p) => Steps[0].Outside(p) + (Noise(p, 1.5f) - .5f) * .7f;
        Vector3? Near(Vector2 p)
        {
            float far = Shore(p);
            if (far < -1.6f) return null;
            var water = Vector3.Lerp(Paint.Hex("#3F8FA8"), Paint.Hex("#2C6C92"), Math.Clamp(far / 7 + Noise(p, 3) * .5f - .2f, 0, 1));
            // Foam up to .45 from the shore, a paler mix up to 1.2, then open water. The same two
            // numbers go to Soil below as border lines and must match.
            return far < .45f ? Paint.Hex("#CFE6E2") : far < 1.2f ? Vector3.Lerp(water, Paint.Hex("#8CC8CC"), .5f) : water;
        }
        // Leaves a hole under the near sheet, which reaches 8 units past it on every side; this
        // sheet lies at -.1, so the near one covers the overlap.
        Vector3? Wide(Vector2 p) => Abs(p.X) < 22 && p.Y > -12 && p.Y < 22 ? null
            : Vector3.Lerp(Paint.Hex("#2C6C92"), Paint.Hex("#3A7F9E"), Noise(p, 9));
        float Swell(Vector2 p) => (Noise(p, 2.1f, 3) - .5f) * .12f;
        k.Ground(new(-30, -20), new(30, 30), new Soil(1.0f, Swell, Near, p => Shore(p) - .45f, p => Shore(p) - 1.2f), .7f);
        k.Ground(new(-230, -170), new(230, 60), new Soil(10, _ => -.1f, Wide), .7f);
        k.Swell(.06f);
        return k;
    }

    /// <summary>Degrees to the right of the Spark, height, size.</summary>
    static readonly (float Bearing, float Y, float Size)[] CLOUDS =
    [
        (-58, 17, 4), (-43, 13.5f, 2.6f), (-18, 12, 3), (-9, 17, 2.4f), (8, 18, 2), (17.5f, 12.5f, 2.8f), (41, 14, 2.8f), (56, 17.5f, 4.2f)
    ];

    /// <summary>The lands on the horizon, in the order of the road: green, red, dark, white.</summary>
    public static Carver Lands(int detail)
    {
        var k = new Carver(12, detail);
        void Hills(float x, float z, float wide, float high, int count, Paint p, Paint cap)
        {
            for (int i = 0; i < count; i++)
            {
                // t runs from -1 to 1 along the row, and a single hill gets 0 to avoid dividing by
                // zero. Height falls to .3 of high at both ends, before chance.
                float t = count > 1 ? i / (count - 1f) * 2 - 1 : 0, h = high * (1 - t * t * .7f) * k.Any(.7f, 1.1f);
                // Wide enough to overlap: for wide 30 and count 8, centres are about 8.6 apart and
                // each hill reaches 7.1 to either side.
                k.Lump(new(x + t * wide, -.5f, z + k.Any(-6, 6)), new(wide / count * 1.9f, h, 7), k.Vary(i % 3 == 1 ? cap : p, .05f), 14, .16f, .15f);
            }
        }
        Hills(-84, -122, 30, 6, 8, "#5F8F66", "#7DA25E");
        Hills(-24, -146, 34, 6.5f, 9, "#A0584C", "#8A4A58");
        Hills(36, -148, 26, 6, 8, "#4A5680", "#4A6E78");
        Hills(88, -124, 30, 8.5f, 8, "#A9BCCE", "#C6D4E0");
        // What only the ends of the camera's way show.
        using (k.At(-148, 0, -88, 35)) Hills(0, 0, 36, 7, 9, "#5F8F66", "#4F7F6A");
        using (k.At(-196, 0, -36, 60)) Hills(0, 0, 32, 5, 8, "#6F9468", "#7DA25E");
        using (k.At(150, 0, -90, -35)) Hills(0, 0, 36, 6.5f, 9, "#93A8C2", "#C6D4E0");
        using (k.At(197, 0, -38, -60)) Hills(0, 0, 32, 5, 8, "#7F9AB0", "#A9BCCE");
        // The minus sign turns a positive bearing to the right: 17.5 puts the cloud near x = 41, z
        // = -129.
        foreach (var (bearing, y, size) in CLOUDS)
            using (k.At(0, 0, 0, -bearing)) Cloud(k, new(0, y, -135), size);
        return k;
    }

    /// <summary>A cloud, cut like everything else.</summary>
    static void Cloud(Carver k, Vector3 at, float size)
    {
        for (int i = 0; i < 5; i++)
        {
            // Size 4 gives radii 2.2, 3.1, 4, 3.1 and 2.2.
            float t = i / 2f - 1, r = size * (1 - Abs(t) * .45f);
            k.Lump(at + new Vector3(t * size * 1.7f, k.Any(-.1f, .15f) * size, k.Any(-1, 1)), new(r, r * .55f, r * .6f), Paint.Of("#F4EEE6", 0, .1f, .12f), 15, .08f);
        }
    }
}
