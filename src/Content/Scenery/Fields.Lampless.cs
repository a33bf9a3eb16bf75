/*
 * Describes the Lampless field and models its trees, drawers and hanging faces. LampRoad decides
 * both where the ground takes the road colour and where small plants are left out. DressLampless
 * walks the tables, places the pieces through Carver scopes and ends with the scatter. DarkTree,
 * DrawerTree and Drawer get their faces from Mask, which draws eyes and mouth through Hole, so a
 * change to Mask shows on all of them.
 */
using System.Numerics;
using Quarnel.Engine;
using static System.MathF;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

/// <summary>The Lampless Wood: forty lamps stood on this road. One still burns.</summary>
public static partial class Fields
{
    /// <summary>
    /// Negative on the road, positive beside it. At x = 0 the centre lies at .1 + sin(4) * .7,
    /// about z -.43.
    /// </summary>
    static float LampRoad(Vector2 p) => Abs(p.Y - .1f - Sin(p.X * .36f + 4) * .7f) - .68f - Noise(p, 1.8f) * .25f;

    static float Moss(Vector2 p) => Noise(p, 2.7f, 17) - .52f;

    static Vector3? LamplessColour(Vector2 p)
    {
        if (LampRoad(p) < 0) return Vector3.Lerp(Paint.Hex("#75727E"), Paint.Hex("#6B6876"), Noise(p, 2));
        // Ramps from 0 at Outside -1.2 to 1 at .8. The moss blend then runs from .45 to .95, with
        // .75 at Outside 0, so moss stays visible even where the ramp is 0.
        float edge = Math.Clamp(Outside(p) / 2 + .6f, 0, 1);
        var floor = Vector3.Lerp(Paint.Hex("#5F6E6A"), Paint.Hex("#566462"), Noise(p, 3));
        return Moss(p) > 0 ? Vector3.Lerp(floor, Paint.Hex("#4A6A58"), .45f + .5f * edge) : floor;
    }

    /// <summary>
    /// Besides the values Kilnmoor and Paleholt set, this weather sets KeyFrom, Rim and Ground, and
    /// its Lamplight of .85 is well above their .35 and .2.
    /// </summary>
    public static readonly Field Lampless = new("field_dusk", "field_cinder@dusk", "The Lampless Wood", new Weather("#2B2A55", "#6E5A8E", 20, 70)
        {
            KeyFrom = Lighting.Direction(48, 46), Key = new Vector3(.62f, .66f, 1) * 2.5f, Rim = new Vector3(.7f, .6f, 1) * 1.6f,
            Zenith = new Vector3(.24f, .26f, .62f) * .75f, Horizon = new Vector3(.44f, .34f, .60f) * .6f, Ground = new Vector3(.24f, .20f, .30f) * .5f,
            Lamplight = .85f
        },
        new Soil(.58f, Bowl, LamplessColour, LampRoad, Moss), ["#4A5A66", "#3D4560", "#3F4A6E", "#4A4478"], DressLampless);

    /// <summary>Trunks of the wood: x, z, size.</summary>
    static readonly (float X, float Z, float Size)[] TRUNKS =
    [
        (-13.6f, -5.2f, 1.1f), (-12.2f, -6.6f, 1.2f), (-10.6f, -5.9f, .9f), (-9.2f, -7.2f, 1.1f),
        (-7.7f, -6.4f, .85f), (-6.1f, -7.6f, 1.15f), (-4.3f, -6.9f, .9f), (-3.0f, -8.6f, 1.1f),
        (3.1f, -8.4f, 1.1f), (4.6f, -6.8f, .9f), (6.1f, -7.8f, 1.2f), (7.6f, -6.5f, .85f), (9.1f, -7.4f, 1.1f),
        (10.8f, -6.0f, .95f), (12.3f, -6.9f, 1.2f), (13.8f, -5.0f, 1.1f),
        (-11.2f, -9.0f, 1.2f), (-7.4f, -9.6f, 1.2f), (-4.9f, -10.4f, 1.2f), (-1.2f, -10.8f, 1.1f),
        (1.4f, -10.6f, 1.2f), (4.9f, -10.2f, 1.2f), (8.0f, -9.8f, 1.2f), (11.0f, -9.2f, 1.2f),
        (-12.9f, -2.6f, 1.0f), (-13.8f, .6f, 1.1f), (-12.4f, 3.4f, 1.0f), (13.0f, -2.2f, 1.0f),
        (13.9f, 1.0f, 1.1f), (12.5f, 3.8f, 1.0f)
    ];

    /// <summary>Lamps along the road: x, z, burning.</summary>
    static readonly (float X, float Z, bool Lit)[] ROAD_LAMPS =
    [
        (-10.1f, -1.2f, false), (-10.4f, 2.4f, false), (-8.3f, -5.8f, false), (-5.0f, -5.9f, false),
        (2.7f, -5.9f, true), (6.0f, -5.8f, false), (9.2f, -5.2f, false), (10.3f, -.9f, false),
        (10.3f, 2.6f, false), (-4.4f, 6.7f, false), (3.3f, 6.9f, false)
    ];

    static void DressLampless(Carver k)
    {
        // Counts trunks so that every fourth wears a mask: rows 1, 5, 9 and so on, counted from 0.
        // Adding or moving a row in TRUNKS shifts the masks on the rows after it.
        int n = 0;
        foreach (var (x, z, size) in TRUNKS)
            using (k.At(x, Bowl(new(x, z)) - .05f, z, k.Any(0, 360)))
            using (k.Sized(size)) DarkTree(k, n++ % 4 == 1);
        using (k.At(0, 0, -7.6f)) DrawerTree(k);
        // Lamps beyond z 5 shrink to .7, in keeping with the small bushes and rocks placed there.
        foreach (var (x, z, lit) in ROAD_LAMPS) k.Lantern(new(x, Bowl(new(x, z)), z), z > 5 ? .7f : 1.25f, lit);
        // Repeats the x and z of the lit row in ROAD_LAMPS, .4 further forward. Nothing ties the
        // two together, so if that lamp moves, this light has to move with it.
        k.Shine(new(2.7f, 1.6f, -5.5f), 3.6f); // the one that burns, burns for all
        foreach (var (x, z, s) in new[] { (-5.6f, 6.6f, .5f), (4.4f, 7.1f, .42f), (-8.0f, 5.9f, .6f),
            (7.4f, 6.1f, .6f) }) k.Bush(new(x, 0, z), s, "#4F7060");
        foreach (var (x, z, s) in new[] { (-10.9f, -3.6f, .8f), (11.3f, -3.4f, .8f), (2.2f, 7.5f, .3f),
            (6.0f, 6.5f, .4f) }) k.Rocks(new(x, Bowl(new(x, z)), z), s, "#6C6680");
        Scatter(k, 1300, Bowl, (at, i) =>
        {
            // The .1 margin keeps tufts and toadstools off the road edge as well as the road.
            if (LampRoad(new(at.X, at.Z)) < .1f) return;
            if (i % 6 == 0) Toadstool(k, at);
            else k.Tuft(at, k.Any(.12f, .24f), k.Of<Paint>("#5E8672", "#6C7E96", "#4F7060"));
        });
    }

    /// <summary>A tall tree with its crown far up; some have a face hung on them.</summary>
    public static void DarkTree(Carver k, bool masked)
    {
        Paint bark = k.Of<Paint>("#574860", "#4C4258", "#63506A");
        // Trunk and crown share this lean. The crown is centred at 3.5 and reaches .85 down, so it
        // swallows the trunk tip at 3.0.
        float lean = k.Any(-.18f, .18f);
        k.Limb(bark, 7, (new Vector3(0, -.1f, 0), .42f), (new Vector3(0, .25f, 0), .25f), (new Vector3(lean * .5f, 1.6f, 0), .19f),
            (new Vector3(lean, 3.0f, 0), .12f));
        // Three roots at 20, 140 and 260 degrees, each ending just under the ground.
        for (int i = 0; i < 3; i++)
            using (k.At(0, 0, 0, i * 120 + 20)) k.Limb(bark, 5, (new Vector3(0, .22f, .12f), .12f), (new Vector3(0, -.04f, .62f), .03f));
        k.Crown(new(lean, 3.5f, 0), new(1.25f, .85f, 1.2f), k.Of<Paint>("#4A5A78", "#5A4E80", "#45687A"), 5);
        if (!masked) return;
        k.Limb(bark, 4, (new Vector3(0, 1.5f, .1f), .07f), (new Vector3(.5f, 1.75f, .35f), .025f));
        // The cord drops from the twig to y 1.42. The mask is centred at 1.2 with size .24, so its
        // top at 1.44 covers the cord's end.
        k.Beam(new(.46f, 1.74f, .33f), new(.46f, 1.42f, .33f), .02f, "#D9C7A0");
        using (k.At(.46f, 1.2f, .36f, k.Any(-20, 20))) Mask(k, .24f, "#F1E9DC");
    }

    /// <summary>A face to borrow. They all smile, and it is the same smile.</summary>
    public static void Mask(Carver k, float size, Paint p)
    {
        // Nine points, counter-clockwise from the top as seen from +Z, .78 times as wide as high.
        // The features below are also fractions of size, so the face scales as a whole.
        List<Vector2> oval = [.. Enumerable.Range(0, 9).Select(i =>
            new Vector2(-Sin(i * 2 * PI / 9) * size * .78f, Cos(i * 2 * PI / 9) * size))];
        k.Slab(oval, size * .22f, p, size * .16f);
        // Moves the features to .23, just in front of the .22 slab; level with it or behind, they
        // would flicker or vanish. The scope lasts to the end of the method.
        using var _ = k.At(0, 0, size * .23f);
        // Mirroring by s also reverses the corner order of one eye, which Hole puts right.
        foreach (int s in Sides)
            Hole(k, [new Vector3(s * size * .12f, size * .16f, 0), new Vector3(s * size * .48f, size * .16f, 0),
            new Vector3(s * size * .30f, size * .34f, 0)]);
        Hole(k, [new Vector3(-size * .42f, -size * .22f, 0), new Vector3(0, -size * .52f, 0), new Vector3(size * .42f, -size * .22f, 0),
            new Vector3(0, -size * .36f, 0)]);
    }

    /// <summary>A dark hole, whichever way its corners run.</summary>
    static void Hole(Carver k, Vector3[] c)
    {
        // Fan takes no paint of its own, so the colour has to be set before it.
        k.Dip("#2A1F38", -1, 1);
        k.Stay = true;
        // A negative Z means the corners run clockwise seen from the front, and the face would
        // point backwards. Only the first three corners are tested. The reversal changes the
        // caller's array, which is harmless here because Mask passes new ones.
        if (Vector3.Cross(c[1] - c[0], c[2] - c[0]).Z < 0) Array.Reverse(c);
        k.Fan(c);
        // Stay belongs to the Carver, not to this hole; left on, it would carry over to later
        // shapes.
        k.Stay = false;
    }

    /// <summary>The Drawer Tree: whoever leaves a face here may take another.</summary>
    public static void DrawerTree(Carver k)
    {
        Paint bark = "#6A5472", drawer = "#9A7A86", gold = Brass;
        k.Limb(bark, 12, (new Vector3(0, -.1f, 0), 2.2f), (new Vector3(0, .35f, 0), 1.62f), (new Vector3(0, 1.3f, 0), 1.42f),
            (new Vector3(0, 2.2f, 0), 1.35f), (new Vector3(0, 3.4f, -.1f), 1.1f), (new Vector3(.1f, 4.6f, -.2f), .8f));
        // Seven roots at steps of 51 degrees add up to 357, close enough to a full turn. The 26
        // starts them to one side of the front.
        for (int i = 0; i < 7; i++)
            using (k.At(0, 0, 0, i * 51 + 26))
                k.Limb(bark, 6, (new Vector3(0, .5f, 1.2f), .36f), (new Vector3(0, .12f, 2.0f), .22f), (new Vector3(0, -.06f, 2.8f), .05f));
        // x, height and how far the drawer is pulled out. Four of the eight are open past .3 and
        // hold a face.
        foreach (var (x, y, open) in new[] { (-.78f, .62f, .1f), (0, .62f, .55f), (.78f, .62f, .1f),
            (-.78f, 1.18f, .62f), (0, 1.18f, .12f), (.78f, 1.18f, .4f), (-.6f, 1.74f, .15f),
            (.2f, 1.74f, .7f) })
            Drawer(k, x, y, open, drawer, gold);
        foreach (int s in Sides)
        {
            k.Limb(bark, 6, (new Vector3(s * .9f, 2.3f, 0), .4f), (new Vector3(s * 2.1f, 3.1f, .2f), .26f), (new Vector3(s * 3.2f, 3.2f, .5f), .1f));
            for (int i = 0; i < 3; i++)
            {
                // Hanging points follow the branch outwards at x 1.7, 2.32 and 2.94, rising .1
                // each time.
                Vector3 from = new(s * (1.7f + i * .62f), 2.85f + i * .1f, .3f + i * .08f);
                k.Beam(from, from - new Vector3(0, .55f + i % 2 * .35f, 0), .022f, "#D9C7A0");
                // The mask hangs .3 lower than the cord's end, and its .32 size brings its top
                // edge just over it. Both use the same i % 2 term, so the longer middle cord keeps
                // its mask. Subtracting -.04 moves the mask forward.
                using (k.At(from - new Vector3(0, .85f + i % 2 * .35f, -.04f), s * -8)) Mask(k, .32f, k.Of<Paint>("#F1E9DC", "#E9C0B0", "#C9D4E6"));
            }
        }
        k.Crown(new(0, 5.4f, -.3f), new(3.0f, 1.5f, 2.2f), "#5A4E80", 8, "#45687A");
    }

    /// <summary>A drawer in the trunk; the open ones hold faces.</summary>
    public static void Drawer(Carver k, float x, float y, float open, Paint front, Paint knob)
    {
        // Depth of a round trunk of radius 1.5 at this x: 1.5 in the middle, about 1.28 at x .78.
        // Max keeps the root real when x goes beyond the radius.
        float z = Sqrt(Max(.1f, 1.5f * 1.5f - x * x));
        using var _ = k.At(x, y, z - .12f, x * 30);
        k.Block(new(0, 0, open / 2), new(.30f, .2f, open / 2 + .05f), "#4A3A50");
        // Sizes are half-extents. With open at .55 the box ends at .60, the front spans .55 to
        // .65, and the knob at .69 sits partly in it.
        k.Block(new(0, 0, open + .05f), new(.35f, .245f, .05f), k.Vary(front));
        k.Lump(new(0, 0, open + .14f), new(.06f, .06f, .06f), knob, 8);
        // A drawer needs more than .3 of opening to show a face, which leans back to look upwards.
        if (open > .3f) using (k.At(0, .26f, open * .45f, 0, -35)) Mask(k, .24f, "#F1E9DC");
    }

    static void Toadstool(Carver k, Vector3 at)
    {
        if (k.Detail > 1) return;
        float h = k.Any(.07f, .14f);
        k.Turned(at, "#E3D9E6", 5, (h * .22f, 0), (h * .2f, h));
        // The cap begins at .8 of the stem height and so hides the stem's top; the whole stands
        // 1.42 * h high, about .10 to .20.
        k.Turned(at + new Vector3(0, h * .8f, 0), Paint.Of("#7FD0C4", 0, .4f, .35f), 6, (h * .7f, 0), (h * .55f, h * .35f), (0, h * .62f));
    }
}
