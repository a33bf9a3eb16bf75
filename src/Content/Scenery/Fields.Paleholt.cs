/*
 * Describes the Paleholt field, models its scenery and also builds the ice block, a model of its
 * own. Ice marks the frozen strip for both PaleColour and the scatter. DressPaleholt sets out the
 * plants, the three large pieces, the shavings and the small litter on one Carver, with the same
 * raw wood paint for shaved trees, shavings and sawdust. IceBlock stands apart from that path: it
 * makes its own Carver and returns a finished Model.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

/// <summary>Paleholt: ice, birches, and snow that is not snow. Somebody is still at work here.</summary>
public static partial class Fields
{
    /// <summary>
    /// Negative on the ice, positive beyond its edge. The + .1 moves the centre line towards -z: at
    /// x = 0 it lies at -.1 + sin(5) * .8, about z -.87.
    /// </summary>
    static float Ice(Vector2 p) => Abs(p.Y + .1f - Sin(p.X * .3f + 5) * .8f) - .72f - Noise(p, 2.1f) * .35f;

    static float Drift(Vector2 p) => Noise(p, 3.1f, 23) - .52f;

    static Vector3? PaleColour(Vector2 p)
    {
        if (Ice(p) < 0) return Vector3.Lerp(Paint.Hex("#7898AE"), Paint.Hex("#6E90A8"), Noise(p, 2));
        // Gives 0 at Outside -1.2, .6 at 0 and 1 from .8 up, so the sawdust tint runs from .35 to
        // .80.
        float edge = Math.Clamp(Outside(p) / 2 + .6f, 0, 1);
        var snow = Vector3.Lerp(Paint.Hex("#A9B0B6"), Paint.Hex("#A0A9B3"), Noise(p, 3));
        return Drift(p) > 0 ? Vector3.Lerp(snow, Paint.Hex("#C4B48E"), .35f + .45f * edge) : snow; // sawdust
    }

    /// <summary>
    /// PALE_PLANTS is filled after this initialiser, so DressPaleholt may run only once the class
    /// is set up.
    /// </summary>
    public static readonly Field Paleholt = new("field_frost", "field_frost", "Paleholt", new Weather("#7F9FD0", "#C4D2E4", 24, 95)
        {
            Key = new Vector3(1, .84f, .66f) * 2.9f, Zenith = new Vector3(.36f, .50f, .92f) * .66f,
            Horizon = new Vector3(.56f, .54f, .74f) * .55f, Lamplight = .2f
        },
        new Soil(.58f, Bowl, PaleColour, Ice, Drift), ["#A9B6C4", "#92A3BA", "#D9CDB4", "#7F97A8"], DressPaleholt);

    /// <summary>Kind, x, z, size: c shaved tree, i birch, r rocks.</summary>
    static readonly (char Kind, float X, float Z, float Size)[] PALE_PLANTS =
    [
        ('c', -12.6f, -5.2f, 1.0f), ('i', -11.4f, -6.4f, 1.1f), ('c', -9.6f, -6.9f, .85f),
        ('i', -8.4f, -7.9f, 1.0f), ('c', -13.6f, -1.4f, 1.1f), ('i', -12.0f, -2.6f, 1.0f),
        ('r', -10.8f, -4.2f, .7f), ('c', -12.6f, 2.8f, .95f), ('i', -11.6f, 4.0f, .9f),
        ('c', 12.7f, -5.0f, 1.05f), ('i', 11.3f, -6.6f, 1.1f), ('c', 9.9f, -7.3f, .85f),
        ('c', 13.8f, -1.6f, 1.1f), ('i', 12.1f, -2.4f, 1.0f), ('r', 11.0f, .2f, .8f),
        ('c', 12.8f, 2.6f, 1.0f), ('i', 11.7f, 4.2f, .9f),
        ('c', -6.6f, -9.8f, .9f), ('i', -4.6f, -10.2f, 1.0f), ('c', 5.0f, -10.0f, .9f),
        ('i', 6.8f, -9.6f, 1.0f), ('r', -5.2f, 7.0f, .4f), ('r', 5.4f, 6.6f, .45f), ('r', 2.6f, 7.5f, .25f)
    ];

    static void DressPaleholt(Carver k)
    {
        Paint raw = "#E6CFA6", stone = "#8C98B0";
        foreach (var (kind, x, z, size) in PALE_PLANTS)
        {
            // Sunk .04 below the Bowl height so that no foot hangs in the air on a slope.
            Vector3 at = new(x, Bowl(new(x, z)) - .04f, z);
            // A letter that none of the three tests knows places nothing and raises no error.
            if (kind == 'c') k.CurlTree(at, size, raw);
            if (kind == 'i') k.Birch(at, size, "#D9B45A");
            if (kind == 'r') k.Rocks(at, size, stone);
        }
        using (k.At(0, 0, -7.4f)) WorkshopDoor(k);
        using (k.At(-6.0f, 0, -6.4f, 14)) Ribs(k);
        using (k.At(7.2f, 0, -6.3f, -10)) Kite(k);
        // The turn of 55 to 125 degrees lays each shaving roughly crosswise, at a slightly
        // different angle.
        foreach (var (x, z, s) in new[] { (-3.2f, -5.9f, .5f), (3.6f, -5.9f, .6f), (-10.2f, .4f, .8f),
            (10.2f, -3.4f, .7f), (-4.0f, 6.6f, .42f), (1.2f, 7.2f, .36f), (4.2f, 6.9f, .4f),
            (-7.4f, 6.1f, .5f), (7.0f, 6.0f, .5f), (10.1f, 3.6f, .7f) })
            using (k.At(x, Bowl(new(x, z)), z, k.Any(55, 125))) Shaving(k, s, raw);
        Scatter(k, 900, Bowl, (at, i) =>
        {
            if (Ice(new(at.X, at.Z)) < .1f) return;
            // Of ten spots off the ice, 0 and 5 get sawdust, 2, 4, 6 and 8 get a tuft, and 1, 3, 7
            // and 9 stay bare. The test for 5 comes first, so spot 10 is sawdust although it is
            // even.
            if (i % 5 == 0) // sawdust, where it fell
            {
                float size = k.Any(.10f, .2f);
                k.Lump(at, new(size, size * .42f, size * .8f), k.Vary(raw, .06f), 12, .05f);
            }
            else if (i % 2 == 0) k.Tuft(at, k.Any(.1f, .18f), k.Of<Paint>("#8FA2B4", "#C4B890"));
        });
    }

    public const string ICE_BLOCK = "field_ice_block";

    /// <summary>It fills a cell of the deploy grid, and is low enough to hide nobody behind it.</summary>
    public static Model IceBlock()
    {
        var k = new Carver(11, 0);
        Paint ice = Paint.Of("#9CCBE8", 0, .9f, .08f), rime = Paint.Of("#DDEBF4", 0, .6f);
        // Half-extents again: the block reaches from -.07 to .47, so its foot is below ground, and
        // it is .88 by .84 across. The smaller piece above starts at .36 and sinks into it.
        // Growing either changes the footprint or the height that the summary promises.
        k.Hewn(new(0, .2f, 0), new(.44f, .27f, .42f), ice, .35f, 12, .12f);
        k.Hewn(new(.1f, .5f, -.08f), new(.24f, .14f, .22f), k.Vary(ice, .06f), .4f, -24, .14f);
        // Each lump is centred at .4 of its size but reaches .8 down, which leaves its lower part
        // in the ground around the block.
        foreach (var (x, z, size) in new[] { (-.46f, .4f, .15f), (.48f, .34f, .12f), (-.42f, -.42f, .13f), (.14f, .52f, .08f) })
            k.Lump(new(x, size * .4f, z), new(size, size * .8f, size), k.Vary(rime, .04f), 10, .2f);
        return Glaze.Finish(k, .6f);
    }

    /// <summary>A shaving as long as a boat, rolled up where the plane let go of it.</summary>
    public static void Shaving(Carver k, float size, Paint wood)
    {
        // Number of cross-sections. A size of .5 gives 17 at Detail 0, 13 at 1 and 9 at 2. The
        // floor of 6 keeps the curl round and keeps n - 1 in P from reaching zero.
        int n = Math.Max(6, (size > .3f ? 17 : 11) - k.Detail * 4);
        float wide = size * .34f;
        k.Dip(k.Vary(wood, .06f), 0, size * 1.2f);
        Vector3 P(int i, float side)
        {
            // t runs from 0 to 1 along the shaving. The angle ends at 9.2 radians, nearly one and
            // a half turns, while the radius falls from .62 to about .24 of size.
            float t = i / (n - 1f), a = t * 9.2f, r = size * .62f * (1 - t * .62f); // rolls inwards as it goes
            // At i = 0 the point lies on the ground, and the extra -.9 * size draws it back into a
            // flat tail. The t term in x slides the roll sideways, so its turns do not lie exactly
            // inside one another.
            return new(side * wide + t * size * .5f, size * .62f - Cos(a) * r, Sin(a) * r + (i == 0 ? -size * .9f : 0));
        }
        for (int i = 0; i + 1 < n; i++)
        {
            k.Quad(P(i, -1), P(i, 1), P(i + 1, 1), P(i + 1, -1), .4f, .4f);
            // The same four corners in reverse order give the strip a back, so it can be seen from
            // inside the roll too.
            k.Quad(P(i + 1, -1), P(i + 1, 1), P(i, 1), P(i, -1), .1f, .1f);
        }
    }

    /// <summary>The Old Hand's door: it stands open a hand's breadth, and the light is on.</summary>
    public static void WorkshopDoor(Carver k)
    {
        Paint ice = Paint.Of("#A9C6DC", 0, .8f), beam = "#8A6246", door = "#A87A50";
        foreach (var (x, y, z, a, b, c) in new[] { (-3.1f, 1.0f, -.6f, 1.5f, 1.25f, 1.3f),
            (3.1f, .95f, -.6f, 1.5f, 1.2f, 1.3f), (0, 2.0f, -1.6f, 3.4f, 1.0f, 1.4f),
            (-5.0f, .5f, -1.4f, 1.3f, .8f, 1.1f), (5.0f, .5f, -1.3f, 1.4f, .75f, 1.1f) })
            k.Lump(new(x, y, z), new(a, b, c), k.Vary(ice, .05f), 22, .16f, .12f);
        // Posts run from -.05 to 2.35 and the lintel starts at 2.18, so the joints overlap.
        foreach (int s in Sides) k.Hewn(new(s * 1.55f, 1.15f, .25f), new(.22f, 1.2f, .3f), beam, .3f);
        k.Hewn(new(0, 2.42f, .25f), new(2.0f, .24f, .36f), beam, .3f);
        k.Stay = true;
        // Quad carries no paint, so the glow colour is set first. Stay is on for this one face and
        // must go off again before the door leaves are drawn.
        k.Dip(Paint.Of("#FFC061", 0, .5f, .8f), 0, 2.2f);
        k.Quad(new(-1.35f, 0, .02f), new(1.35f, 0, .02f), new(1.35f, 2.2f, .02f), new(-1.35f, 2.2f, .02f));
        k.Stay = false;
        using (k.At(-1.35f, 0, .2f)) DoorLeaf(k, door, 1);
        // side -1 builds the leaf towards the middle from the right hinge, and 38 degrees swing it
        // forward. Its free edge ends near x .3, while the closed leaf stops just short of 0; the
        // glow shows through that gap, and both lights below stand at x .3.
        using (k.At(1.35f, 0, .2f, 38)) DoorLeaf(k, door, -1);
        k.Spark(new(0, 2.44f, .66f), .34f, Brass, 0, .08f);
        k.Shine(new(.3f, 1.0f, 1.6f), 3.0f);
        k.Shine(new(.3f, .6f, 3.0f), 2.2f);
    }

    /// <summary>One leaf of the door, hinged at x = 0.</summary>
    static void DoorLeaf(Carver k, Paint door, int side)
    {
        // Boards .326 wide at steps of .335 leave a thin dark line between them. The last one ends
        // at 1.338, just short of half the 2.7 opening.
        for (int i = 0; i < 4; i++)
            k.Block(new(side * (.17f + i * .335f), 1.08f, 0), new(.163f, 1.08f, .08f), k.Vary(door, .08f));
        foreach (float y in new[] { .4f, 1.75f })
            k.Block(new(side * .64f, y, .1f), new(.62f, .08f, .03f), "#6A7284");
        k.Block(new(side * 1.15f, 1.1f, .16f), new(.05f, .2f, .06f), Brass);
    }

    /// <summary>Something very large died here a long time ago and left the door open.</summary>
    public static void Ribs(Carver k)
    {
        Paint bone = "#EDE4D2";
        for (int i = 0; i < 4; i++)
            foreach (int s in Sides)
            {
                // Each pair further back is lower and narrower: height falls from 2.1 to 1.44 and
                // width from 1.15 to .94.
                float h = 2.1f - i * .22f, w = 1.15f - i * .07f;
                // Starts below the snow, bulges to 1.12 of w at half height and curves in. The
                // tips stop at .16 of w, so the two sides do not meet.
                k.Limb(bone, 6, (new Vector3(s * w * .75f, -.1f, -i * .75f), .14f),
                    (new Vector3(s * w * 1.12f, h * .5f, -i * .75f), .13f),
                    (new Vector3(s * w * .85f, h * .88f, -i * .75f + .05f), .10f),
                    (new Vector3(s * w * .16f, h * 1.04f, -i * .75f + .1f), .03f));
            }
    }

    /// <summary>A kite left in the snow, its tail round a post.</summary>
    public static void Kite(Carver k)
    {
        k.Beam(default, new(0, 1.3f, 0), .09f, Wood);
        k.Rope(new(0, 1.25f, 0), new(1.1f, 1.95f, -.2f), -.08f, .02f, "#F4EEE2", 4);
        // Post and rope are already drawn in the upright frame. From here to the end of the method
        // everything tilts with the kite, its tail included.
        using var _ = k.At(1.35f, 1.75f, -.2f, -12, -14, -24);
        // mid lies .06 in front of the other corners, which gives the four panels a shallow ridge
        // instead of one flat sheet.
        Vector3 top = new(0, .62f, 0), low = new(0, -.72f, 0), l = new(-.46f, .12f, 0), r = new(.46f, .12f, 0), mid = new(0, .12f, .06f);
        k.Cloth("#DB5A33", top, l, mid);
        k.Cloth("#F0C24B", top, mid, r);
        k.Cloth("#3E93C4", l, low, mid);
        k.Cloth("#F4EEE2", mid, low, r);
        // Corners are listed crosswise, so each outline crosses itself like a bow. Bows are .1
        // high at steps of .2, and the first begins .13 below the kite's lowest corner.
        for (int i = 0; i < 4; i++)
            k.Cloth(i % 2 == 0 ? "#DB5A33" : "#F0C24B", new Vector3(-.1f, -.85f - i * .2f, i * .05f),
            new Vector3(.1f, -.95f - i * .2f, i * .05f), new Vector3(.1f, -.85f - i * .2f, i * .05f),
            new Vector3(-.1f, -.95f - i * .2f, i * .05f));
    }
}
