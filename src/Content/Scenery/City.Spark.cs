/*
 * Builds the stone hand on the top step and the glow above it. Hand models base, palm, fingers and
 * thumb in one local frame and adds them to the hill's Carver. The Spark itself is a loose part
 * made elsewhere in City from the same SparkAt, so moving that point moves both star and glow.
 */
using System.Numerics;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

public static partial class City
{
    /// <summary>Where the Spark hangs.</summary>
    public static readonly Vector3 SparkAt = new(0, 11.3f, -5.9f);

    /// <summary>The Old Hand: all that is known of him, and it still holds the light up.</summary>
    static void Hand(Carver k)
    {
        using var _ = k.At(0, Steps[3].Y, -6.6f);
        // A height given twice with a smaller radius makes a flat tread, so this is a base of
        // three steps.
        k.Turned(default, "#BDB5C4", 12, (1.5f, 0), (1.5f, .22f), (1.25f, .22f), (1.25f, .44f), (1.0f, .44f), (1.0f, .62f));
        k.Turned(new(0, .6f, 0), Brass, 10, (.66f, 0), (.7f, .08f), (.66f, .2f));
        var clay = new Clay(Rig.Still, LIME, .055f, .16f).Carve(.022f * (1 + k.Detail), 10).Edge(0);
        clay.Cone("root", new(0, .5f, 0), new(0, 1.3f, 0), .5f, .42f, .8f).Box("root", new(0, 1.72f, 0), new(.66f, .55f, .26f), .2f);
        foreach (var (x, l, lean) in new[] { (-.52f, .95f, -.26f), (-.17f, 1.18f, -.08f), (.18f, 1.12f, .10f),
            (.51f, .86f, .28f) }) Finger(clay, x, l, lean);
        clay.Lock("root", 1, new(.5f, 1.35f, .05f, .24f), new(1.02f, 1.72f, .2f, .19f), new(1.16f, 2.2f, .42f, .15f));
        k.Add(clay.Build(), LIME.Worn, 10);
        // Turns SparkAt into the local frame, giving (0, 4, .7) before the shift forward; the
        // subtracted point must stay equal to the one in k.At above.
        k.Shine(SparkAt - new Vector3(0, Steps[3].Y, -6.6f) + new Vector3(0, 0, .5f), 3.4f);
    }

    /// <summary>
    /// Four points with shrinking radii, bending forward at the tip. With x = -.17 and l = 1.18 the
    /// tip is at height 3.42.
    /// </summary>
    static void Finger(Clay clay, float x, float l, float lean) =>
        clay.Lock("root", 1, new(x, 2.1f, 0, .19f), new(x + lean * .5f, 2.1f + l * .5f, -.04f, .17f),
            new(x + lean, 2.1f + l * .92f, .16f, .155f), new(x + lean * 1.1f, 2.1f + l * 1.12f, .44f, .13f));
}
