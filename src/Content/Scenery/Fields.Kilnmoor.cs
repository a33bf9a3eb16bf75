/*
 * Describes the Kilnmoor field and models its scenery. The Kilnmoor value carries the weather, the
 * ground functions and DressKilnmoor as delegates. AshRoad shapes both the road colour in
 * KilnColour and the strip that the scatter leaves bare, so the two keep the same outline.
 * DressKilnmoor opens a placement scope on the shared Carver for each large piece, and the piece
 * then models itself around its own origin with its front towards +Z.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

/// <summary>The red land: heather, ash, and forty chimneys. One of them is looking.</summary>
public static partial class Fields
{
    /// <summary>
    /// Distance from a winding centre line less a half-width, so it is negative on the road and
    /// grows away from it. p.Y is world z. At x = 0 the centre lies at .2 + sin(2) * .8, about z
    /// .93, and noise shifts the edge from .75.
    /// </summary>
    static float AshRoad(Vector2 p) => Abs(p.Y - .2f - Sin(p.X * .27f + 2) * .8f) - .75f - Noise(p, 1.9f) * .3f;

    /// <summary>
    /// Positive where the noise passes .54; raising that number shrinks the patches.
    /// </summary>
    static float Heather(Vector2 p) => Noise(p, 2.9f, 11) - .54f;

    static Vector3? KilnColour(Vector2 p)
    {
        // The road is tested first, so heather cannot tint it.
        if (AshRoad(p) < 0) return Vector3.Lerp(Paint.Hex("#978074"), Paint.Hex("#8A7268"), Noise(p, 2));
        // Outside(p) of 0 gives .6; it reaches 1 at .8 and 0 at -1.2. The heather blend below
        // therefore runs from .10 to .80, with .52 at Outside 0.
        float edge = Math.Clamp(Outside(p) / 2 + .6f, 0, 1);
        var moor = Vector3.Lerp(Paint.Hex("#786058"), Paint.Hex("#6E5852"), Noise(p, 3));
        return Heather(p) > 0 ? Vector3.Lerp(moor, Paint.Hex("#7C4C5E"), .10f + .7f * edge) : moor;
    }

    /// <summary>
    /// Static initialisers run from top to bottom, so KILN_PLANTS and KILNS are still null while
    /// this one runs. DressKilnmoor must not be called before they are filled.
    /// </summary>
    public static readonly Field Kilnmoor = new("field_cinder", "field_cinder", "Kilnmoor", new Weather("#A8647E", "#EDB089", 24, 100)
        {
            Key = new Vector3(1, .66f, .38f) * 3.5f, Zenith = new Vector3(.46f, .36f, .66f) * .6f,
            Horizon = new Vector3(.72f, .42f, .44f) * .55f, Lamplight = .35f
        },
        new Soil(.58f, Bowl, KilnColour, AshRoad, Heather), ["#8E5650", "#6E4458", "#A8503A", "#7A3F48"], DressKilnmoor);

    /// <summary>
    /// Rows hold no height: DressKilnmoor gives Plant the Bowl function along with them.
    /// </summary>
    static readonly (char Kind, float X, float Z, float Size)[] KILN_PLANTS =
    [
        ('o', -12.6f, -4.8f, 1.0f), ('o', -13.7f, -1.0f, 1.1f), ('b', -11.4f, -3.2f, .8f),
        ('r', -10.9f, -.4f, .8f), ('o', -12.8f, 2.8f, 1.0f), ('f', -14.6f, -6.2f, 1.2f),
        ('o', 13.2f, -4.9f, 1.0f), ('o', 13.6f, -.8f, 1.05f), ('b', 11.6f, 1.2f, .8f),
        ('r', 11.2f, -2.6f, .9f), ('o', 12.9f, 3.0f, 1.0f), ('f', 15.0f, -6.4f, 1.2f),
        ('r', -5.0f, 7.0f, .4f), ('b', -7.0f, 6.4f, .55f), ('b', 3.4f, 7.2f, .42f), ('r', 5.8f, 6.6f, .45f),
        ('b', 8.2f, 6.1f, .6f)
    ];

    /// <summary>Kilns: x, z, size, fire.</summary>
    static readonly (float X, float Z, float Size, bool Fire)[] KILNS =
    [
        (-10.4f, -7.6f, .85f, true), (-7.9f, -7.0f, 1.0f, true), (-5.2f, -7.9f, .8f, false),
        (-3.2f, -7.2f, .72f, true),
        (3.2f, -7.3f, .78f, true), (5.4f, -7.9f, .85f, false), (7.9f, -7.0f, 1.0f, true),
        (10.5f, -7.7f, .8f, true),
        (-8.9f, -10.6f, .8f, true), (-1.6f, -10.9f, .8f, true), (2.0f, -11.2f, .85f, false),
        (6.5f, -10.8f, .8f, true), (-5.4f, -11.2f, .8f, false)
    ];

    static void DressKilnmoor(Carver k)
    {
        Plant(k, KILN_PLANTS, Bowl, ["#C4572E", "#D08A3E", "#A8443A"], "#5A5A48", "#6F6474");
        // The scopes nest, so Kiln works in its own units and size scales it about the spot where
        // it stands. The base sinks .05 below the Bowl height to hide a gap on sloping ground.
        foreach (var (x, z, size, fire) in KILNS)
            using (k.At(x, Bowl(new(x, z)) - .05f, z, k.Any(-12, 12)))
            using (k.Sized(size)) Kiln(k, fire);
        using (k.At(0, 0, -7.0f)) OneThatLooks(k);
        using (k.At(-10.3f, .05f, -2.6f, 40)) Charcoal(k);
        using (k.At(10.2f, .05f, -4.2f, -35)) Bellows(k);
        using (k.At(-9.9f, 0, 3.6f)) Slag(k);
        Scatter(k, 1300, Bowl, (at, i) =>
        {
            // Keeps plants .1 clear of the road edge; the return drops this one spot only.
            if (AshRoad(new(at.X, at.Z)) < .1f) return;
            if (i % 3 == 0) Sprig(k, at);
            else k.Tuft(at, k.Any(.12f, .2f), k.Of<Paint>("#A8683C", "#8A5A4A", "#C08A4A"));
        });
    }

    /// <summary>A bottle of brick with a fire in it.</summary>
    public static void Kiln(Carver k, bool fire)
    {
        Paint brick = k.Of<Paint>("#A8604A", "#8E5A56", "#B07A56"), soot = "#5E4450";
        // Each pair is radius and height: the wall swells slightly at .1 and .55, then narrows to
        // a neck of .42 at 1.95.
        k.Turned(default, k.Vary(brick, .08f), 12, (1.0f, 0), (1.02f, .1f), (1.0f, .5f), (1.04f, .55f),
            (1.0f, .62f), (.82f, 1.15f), (.5f, 1.7f), (.42f, 1.95f));
        // Starts .03 below the top of the brick, so neck and lip overlap without a gap.
        k.Turned(new(0, 1.92f, 0), soot, 10, (.42f, 0), (.5f, .08f), (.47f, .22f), (.36f, .22f));
        using (k.At(0, 0, .96f))
        {
            k.Arch(.78f, .84f, .16f, "#7C6472");
            k.Arch(.54f, .68f, .18f, fire ? Paint.Of("#FF8A36", 0, .5f, .75f) : "#3A2430");
        }
        // A cold kiln has its dark mouth by now and goes without light and smoke.
        if (!fire) return;
        k.Shine(new(0, .4f, 1.5f), 1.7f);
        // Higher Detail means a coarser model: 0 gives three puffs, 1 two, 2 one, 3 none. They
        // grow as they rise, from scale 1 at y 2.42 to 1.7 at y 3.14.
        for (int i = 0; i < 3 - k.Detail; i++)
            k.Crown(new(.08f + i * .2f, 2.42f + i * .36f, 0), new Vector3(.36f, .3f, .34f) * (1 + i * .35f),
            k.Vary("#E3C6BC", .04f), 3);
    }

    /// <summary>Thirty-nine chimneys smoke. This one wears a crown of them.</summary>
    public static void OneThatLooks(Carver k)
    {
        Paint brick = "#B0563E", dark = "#7C3F3C", fire = Paint.Of("#FFA040", 0, .5f, .9f);
        k.Turned(default, brick, 14, (1.75f, 0), (1.8f, .12f), (1.72f, .8f), (1.78f, .88f), (1.68f, .98f), (1.35f, 1.55f), (1.1f, 1.75f));
        k.Turned(new(0, 1.72f, 0), dark, 12, (1.1f, 0), (1.2f, .08f), (1.1f, .14f));
        for (int i = 0; i < 7; i++)
        {
            // Seven chimneys, about 51 degrees apart. Radius .86 plus a foot of .22 makes 1.08,
            // just inside the 1.1 top. Even ones rise .7 and odd ones .9; since seven is odd, the
            // last and the first are both brick.
            float a = i * 2 * PI / 7;
            k.Turned(new(Sin(a) * .86f, 1.78f, Cos(a) * .86f), i % 2 == 0 ? brick : dark, 7, (.22f, 0),
                (.16f, .55f + i % 2 * .2f), (.21f, .6f + i % 2 * .2f), (.2f, .7f + i % 2 * .2f));
        }
        // Turn and roll change sign with s to mirror the eyes, while the -40 tilt is shared and
        // leans both back with the sloping shoulder.
        foreach (int s in Sides)
            using (k.At(s * .6f, 1.42f, 1.28f, s * 24, -40, s * -10))
            {
                // The dark slab is wider but .04 thinner than the fire slab, so it rims the glow
                // without sharing a front plane with it.
                k.Slab(Eye(.42f), .16f, dark);
                k.Slab(Eye(.29f), .2f, fire);
            }
        using (k.At(0, .08f, 1.66f))
        {
            k.Slab(Grin(1.0f), .2f, dark);
            k.Slab(Grin(.84f), .24f, fire);
            for (int i = -2; i <= 2; i++) k.Board(i * .25f, .34f, .1f, .42f, .29f, "#5B5562"); // the grate looks like teeth
        }
        k.Shine(new(0, .8f, 2.6f), 2.8f);
    }

    /// <summary>A half-moon eye, flat on top.</summary>
    static List<Vector2> Eye(float r) =>
        [.. Enumerable.Range(0, 8).Select(i =>
        (PI + i * PI / 7) is var a ? new Vector2(Cos(a) * r, Sin(a) * r * .8f) : default)];

    /// <summary>
    /// Counter-clockwise seen from +Z, as Eye is. The closing edge joins the two upper corners and
    /// makes the flat top.
    /// </summary>
    static List<Vector2> Grin(float r) =>
        [new(-r * .8f, .58f * r), new(-r * .72f, .16f * r), new(-r * .4f, 0), new(r * .4f, 0),
        new(r * .72f, .16f * r), new(r * .8f, .58f * r)];

    /// <summary>A heap of slag that has not gone out.</summary>
    public static void Slag(Carver k)
    {
        for (int i = 0; i < 5; i++)
            k.Lump(new(k.Any(-.9f, .9f), .15f, k.Any(-.6f, .6f)), new(.5f, .32f, .42f), k.Vary("#4A3A48", .1f), 12,
            .2f, .2f);
        // Embers get their own random spots, so slag may partly cover one. Their z starts at -.3
        // instead of -.6, which favours the front.
        for (int i = 0; i < 4; i++)
            k.Lump(new(k.Any(-.8f, .8f), .28f, k.Any(-.3f, .6f)), new(.14f, .1f, .12f),
            Paint.Of("#FF7A2E", 0, .5f, .8f), 8);
        k.Shine(new(0, .7f, .2f), 1.3f);
    }

    /// <summary>Wood on its way to becoming charcoal.</summary>
    public static void Charcoal(Carver k)
    {
        for (int i = 0; i < 12; i++)
        {
            float a = i * PI / 6;
            k.Beam(new(Sin(a) * .85f, 0, Cos(a) * .85f), new(Sin(a) * .12f, 1.25f, Cos(a) * .12f), .17f, k.Vary("#5A4248", .12f));
        }
        // The glowing tip ends at .95 + .45 = 1.40, above the beam ends at 1.25.
        k.Turned(new(0, .95f, 0), Paint.Of("#FF8A36", 0, .5f, .5f), 6, (.2f, 0), (0, .45f));
        // i / 2 is whole-number division: logs 0 and 1 lie at y .12, logs 2 and 3 at .32 on top of
        // them.
        for (int i = 0; i < 4; i++)
            k.Limb("#7A4E3C", 6, (new Vector3(1.25f, .12f + i / 2 * .2f, -.5f + i % 2 * .22f), .1f),
            (new Vector3(2.2f, .12f + i / 2 * .2f, -.4f + i % 2 * .22f), .1f));
    }

    /// <summary>Bellows for a very long breath.</summary>
    public static void Bellows(Carver k)
    {
        foreach (int s in Sides) k.Block(new(s * .55f, .35f, -.2f), new(.07f, .35f, .5f), Dark);
        // Pleats are .14 thick at steps of .15, each a little smaller and further back than the
        // one below.
        for (int i = 0; i < 4; i++)
            k.Hewn(new(0, .62f + i * .15f, -.3f - i * .02f), new(.6f - i * .02f, .07f, .85f - i * .05f),
            i % 2 == 0 ? "#8A3F3A" : "#C4835A", .5f);
        k.Block(new(0, 1.22f, -.3f), new(.62f, .05f, .85f), Wood, 0, -6);
        k.Turned(new(0, .68f, .5f), Brass, 7, (.05f, -.1f), (.16f, .1f));
        // The 90 tips the shape over, so its height runs forward as a pipe narrowing from .2 to
        // .08.
        using (k.At(0, .68f, .55f, 0, 90)) k.Turned(default, Brass, 8, (.2f, 0), (.08f, .7f));
        k.Beam(new(0, 1.25f, -1.0f), new(0, 1.5f, -1.9f), .08f, Wood);
    }

    /// <summary>A sprig of heather.</summary>
    public static void Sprig(Carver k, Vector3 at)
    {
        // Leaves before any colour or position is drawn. Detail 0 gives three stalks and 1 gives
        // two.
        if (k.Detail > 1) return;
        var p = k.Of<Paint>("#B5507A", "#C46A8A", "#9A4468");
        for (int i = 0; i < 3 - k.Detail; i++)
            k.Turned(at + new Vector3(k.Any(-.1f, .1f), 0, k.Any(-.1f, .1f)), k.Vary(p), 4, (.012f, 0), (.045f, .08f), (0, k.Any(.16f, .26f)));
    }
}
