/*
 * Builds the green battlefield: its ground, hedges, hives and mill, and a hedge shaped like a
 * boar. WendleColour and WendleHeight read functions of a ground point that change sign at a
 * border, and the Soil receives these too. Fields.Build carves the ground first and then calls
 * DressWendle, which puts plants and scattered grass at WendleHeight and the larger pieces at
 * fixed places. Plant serves the Weir's table as well, so a change to it shows on both fields.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

/// <summary>The green land: hedges, a brook, and something that snores.</summary>
public static partial class Fields
{
    static readonly Paint LEAF = "#6E9440", LEAF2 = "#8AA944", AUTUMN = "#C77F38", HEDGEROW = "#5C8A40";

    /// <summary>The lane that both armies came by.</summary>
    static float Lane(Vector2 p) => Abs(p.Y - .3f - Sin(p.X * .32f) * .55f) - .62f - Noise(p, 1.7f) * .2f;

    /// <summary>The brook behind the field.</summary>
    static float Brook(Vector2 p) => Abs(p.Y + 8.3f - Sin(p.X * .4f + 1) * .5f) - .62f;

    /// <summary>Where the grass is longer: a second, calmer green.</summary>
    static float Longer(Vector2 p) => Noise(p, 3.4f, 5) - .56f;

    /// <summary>
    /// The first test that holds wins, so water and sand cover the crops, the lane and the grass.
    /// The cut at z -8 stays hidden: brook and sand reach .84 to each side of a middle that swings
    /// between -8.8 and -7.8, so -8 lies within them at any x.
    /// </summary>
    static Vector3? WendleColour(Vector2 p)
    {
        if (Brook(p) < 0) return Paint.Hex("#4E9DB4");
        if (Brook(p) < .22f) return Paint.Hex("#B9A77E");
        if (p.Y < -8) return Vector3.Lerp(Crop(p), Paint.Hex("#6F9348"), .25f);
        if (Lane(p) < 0) return Vector3.Lerp(Paint.Hex("#AE9263"), Paint.Hex("#A08358"), Noise(p, 2));
        float edge = Math.Clamp(Outside(p) / 2 + .6f, 0, 1);
        return Vector3.Lerp(Paint.Hex("#688B46"), Longer(p) > 0 ? Paint.Hex("#557D45") : Paint.Hex("#688B46"), .45f + .55f * edge) * (1 - .06f * edge);
    }

    /// <summary>Fields beyond the brook, each sown with something else.</summary>
    static Vector3 Crop(Vector2 p)
    {
        string[] sown = ["#D9B84A", "#7C9E48", "#A8794C", "#93AE56", "#B7C46A"];
        // The double modulo keeps the index from 0 to 4 below zero as well: -2 % 5 is -2, and plus
        // 5 that is 3. Floor is MathF's here, as a call passes over the Vector2 field of that
        // name.
        return Paint.Hex(sown[((int)Floor(Furrow(p) / 4) % 5 + 5) % 5]);
    }

    /// <summary>
    /// A slanted x, in which every 4 units are one sown field. The 40 keeps it positive over the
    /// near ground behind the brook, which Balk needs because % keeps the sign.
    /// </summary>
    static float Furrow(Vector2 p) => p.X + (p.Y + 9) * (.35f + p.X * .05f) + 40;
    /// <summary>
    /// Signed distance, in units of Furrow, to the nearest border between crops: a Furrow of 41
    /// gives 1 and 43 gives -1. It is zero where Crop changes colour, and the 9 keeps such borders
    /// out of the meadow.
    /// </summary>
    static float Balk(Vector2 p) => Furrow(p) / 4 % 1 is var t && p.Y < -8 ? (t < .5f ? t : t - 1) * 4 : 9;

    /// <summary>
    /// The cut reaches to .4, past the sand's edge at .22, so water and sand both lie in it, at
    /// -.07 or lower.
    /// </summary>
    static float WendleHeight(Vector2 p) => Brook(p) < .4f ? Min(Bowl(p), .05f) - .12f : Bowl(p);

    public static readonly Field Wendle = new("field_meadow", "field_meadow", "The Wendle",
        new Weather("#6FA3CF", "#C3D3C4", 24, 100),
        new Soil(.58f, WendleHeight, WendleColour, Lane, Brook, p => Brook(p) - .22f, Longer, Balk),
            ["#6E9450", "#4F7D50", "#5F8A44", "#4C7A52"], DressWendle);

    /// <summary>Kind, x, z, size: o round tree, p poplar, f fir, b bush, r rocks.</summary>
    static readonly (char Kind, float X, float Z, float Size)[] WENDLE_PLANTS =
    [
        ('o', -12.2f, -4.4f, 1.0f), ('o', -11.0f, -6.9f, 1.0f), ('p', -8.6f, -7.6f, .85f),
        ('b', -10.6f, -4.3f, .9f), ('o', -13.4f, -1.4f, 1.25f), ('r', -11.4f, -.4f, .8f),
        ('o', -12.4f, 2.4f, 1.15f), ('b', -10.9f, 3.9f, .8f),
        ('o', 12.6f, -5.6f, 1.3f), ('p', 10.7f, -7.2f, 1.1f), ('b', 11.2f, -3.4f, .9f),
        ('o', 13.6f, -2.4f, 1.1f), ('r', 11.7f, -.6f, .9f), ('o', 12.9f, 1.6f, 1.2f),
        ('b', 11.2f, 3.6f, .9f),
        ('f', -15.0f, -6.4f, 1.5f), ('f', 15.2f, -7.4f, 1.5f), ('f', -6.6f, -10.2f, .9f),
        ('f', -5.4f, -10.8f, .8f), ('o', 4.6f, -10.3f, .85f), ('o', -2.9f, -11.2f, .8f),
        ('o', 1.9f, -11.6f, .85f), ('f', 12.4f, -10.4f, 1.0f), ('f', -12.9f, -9.8f, 1.0f),
        ('o', -9.4f, -10.6f, .9f), ('p', 6.2f, -12.5f, .7f), ('p', 7.0f, -12.8f, .75f),
        ('p', 7.8f, -13.1f, .7f),
        ('b', -5.6f, 6.5f, .5f), ('r', -4.6f, 7.2f, .3f), ('b', 3.6f, 7.0f, .45f), ('r', 2.6f, 7.5f, .28f),
        ('b', -8.2f, 5.9f, .6f), ('b', 7.0f, 6.0f, .6f), ('r', 5.6f, 6.4f, .4f), ('b', 9.9f, 5.0f, .8f)
    ];

    /// <summary>Puts a table of plants on the ground, their leaves in turn.</summary>
    static void Plant(Carver k, (char Kind, float X, float Z, float Size)[] table, Func<Vector2, float> height,
        Paint[] leaves, Paint fir, Paint stone)
    {
        for (int i = 0; i < table.Length; i++)
        {
            var (kind, x, z, size) = table[i];
            Vector3 at = new(x, height(new(x, z)) - .03f, z);
            // The row number counts firs and rocks too, so a row put in between shifts the leaves
            // of those after it. An empty leaves array would divide by zero here.
            var leaf = leaves[i % leaves.Length];
            if (kind == 'o') k.Tree(at, size, leaf, null, 6);
            if (kind == 'p') k.Poplar(at, size, leaf);
            if (kind == 'f') k.Fir(at, size, fir);
            if (kind == 'b') k.Bush(at, size, leaf);
            if (kind == 'r') k.Rocks(at, size, stone);
        }
    }

    static void DressWendle(Carver k)
    {
        Plant(k, WENDLE_PLANTS, WendleHeight, [LEAF, LEAF2, LEAF, AUTUMN, LEAF2], "#4C7A52", "#8E8A9A");
        k.Hedge(HEDGEROW, .85f, .95f, new Vector3(-9.2f, .05f, -6.1f), new Vector3(-6.6f, 0, -6.5f), new Vector3(-2.4f, 0, -6.6f));
        // The gap between the two hedges, x -2.4 to 2.5, belongs to the boar, whose body reaches
        // 2.4 to each side.
        k.Hedge(HEDGEROW, .85f, .95f, new Vector3(2.5f, 0, -6.6f), new Vector3(5.8f, 0, -6.4f));
        using (k.At(0, 0, -7.0f, -4)) HedgeBoar(k);
        using (k.At(-10.0f, .1f, -2.3f, 50)) Hives(k);
        using (k.At(8.2f, 0, -7.3f, -12)) Mill(k);
        k.Fence(Wood, .42f, new Vector3(10.0f, .1f, -4.6f), new Vector3(10.2f, .05f, -3.2f), new Vector3(10.2f, .1f, -1.8f));
        Scatter(k, 1500, WendleHeight, (at, i) =>
        {
            if (Lane(new(at.X, at.Z)) < .1f || Brook(new(at.X, at.Z)) < .3f) return;
            if (i % 5 == 0) k.Flower(at, k.Any(.12f, .2f), k.Of<Paint>("#F4EEE2", "#F0C24B", "#DB5A33"));
            else k.Tuft(at, k.Any(.12f, .22f), k.Of<Paint>("#7FA04C", "#6E9440", "#93AE56"));
        });
    }

    /// <summary>The Old Hedge: clipped into a boar long ago. Then it fell asleep, and grew.</summary>
    public static void HedgeBoar(Carver k)
    {
        Paint green = "#5F8F3E", light = "#93B552", deep = "#3A5F30", tusk = "#F7EBD2";
        k.Lump(new(0, 1.0f, -1.0f), new(2.4f, 1.35f, 1.2f), green, 80, .04f);
        k.Lump(new(0, .98f, .3f), new(1.35f, 1.02f, .8f), green, 70, .04f);
        using (k.At(0, .55f, 1.0f, 0, 80))
        {
            k.Turned(default, "#83A848", 12, (.64f, -.3f), (.58f, .26f), (.52f, .34f), (.47f, .34f));
            foreach (int s in Sides) k.Turned(new(s * .2f, .32f, -.03f), deep, 8, (.13f, 0), (.11f, .07f));
        }
        foreach (int s in Sides) Cheek(k, s, light, deep, tusk);
        // The middle bristle is set once, as s * 0 would put its twin in the same place. That
        // makes 13 in all, falling from 2.2 at the crest to about .98 at x 1.74.
        for (int i = 0; i < 7; i++)
            foreach (int s in i == 0 ? [1] : Sides)
                k.Turned(new(s * i * .29f, 2.2f - Sq(i) * .034f, -.8f), i % 2 == 0 ? light : deep, 5,
                    (.21f, -.25f), (.21f, .1f), (0, .6f - i * .03f));
        for (int i = 0; i < 44; i++) // flowers have settled on its back
        {
            // Solves the body's ellipsoid for y, with 1.3 instead of its 1.35 so that the flowers
            // start within the green. Max guards the root: at x 1.8 and z -.1 the squares add up
            // to 1.125, and y falls back to 1.
            float x = k.Any(-1.8f, 1.8f), z = k.Any(-1.1f, -.1f), y = 1.0f + 1.3f * Sqrt(Max(0, 1 - Sq(x / 2.4f) - Sq((z + 1) / 1.2f)));
            k.Flower(new(x, y, z), .16f, k.Of<Paint>("#F4EEE2", "#F0C24B", "#E9897C"));
        }
    }

    /// <summary>Half of its face: an ear, a tusk, an eye that is shut, and a foot.</summary>
    static void Cheek(Carver k, int s, Paint light, Paint deep, Paint tusk)
    {
        // The sign s mirrors x and the two turns that have a side; the 14 tips both ears alike.
        using (k.At(s * 1.05f, 1.72f, .2f, s * 18, 14, -s * 28)) k.Turned(default, light, 6, (.4f, -.2f), (.34f, .2f), (0, .8f));
        k.Limb(tusk, 7, (new Vector3(s * .66f, .36f, 1.1f), .15f), (new Vector3(s * 1.12f, .46f, 1.4f), .14f),
            (new Vector3(s * 1.28f, .98f, 1.42f), .09f), (new Vector3(s * 1.08f, 1.42f, 1.36f), .01f));
        k.Limb(deep, 5, (new Vector3(s * .92f, 1.46f, .82f), .04f), (new Vector3(s * .62f, 1.31f, 1.0f), .085f),
            (new Vector3(s * .32f, 1.46f, 1.02f), .04f));
        k.Lump(new(s * 1.5f, .2f, .85f), new(.55f, .3f, .45f), deep, 20);
    }

    static float Sq(float x) => x * x;
    /// <summary>Tibb's hives on their bench.</summary>
    public static void Hives(Carver k)
    {
        // The board's top is at .2 + .04, just where the hives begin, and the legs end at .18,
        // inside the board.
        k.Block(new(0, .2f, 0), new(1.05f, .04f, .26f), Wood);
        foreach (float x in new[] { -.85f, .85f }) k.Block(new(x, .09f, 0), new(.05f, .09f, .2f), Wood);
        for (int i = 0; i < 3; i++)
            k.Turned(new(-.66f + i * .66f, .24f, 0), k.Vary("#D9A84E", .06f), 8, (.25f, 0), (.28f, .14f),
                (.25f, .16f), (.26f, .3f), (.2f, .32f), (.19f, .44f), (0, .55f));
    }

    /// <summary>The mill on the brook. The miller has not come down yet.</summary>
    public static void Mill(Carver k)
    {
        Town.Cottage(k, 2.0f, 1.4f, "#B5633A", "#6FA043", .95f);
        using (k.At(-1.35f, .55f, -.2f, 90)) k.Wheel(default, .85f, Wood, 8);
        Peg(k, new(.35f, 1.95f, .1f), "#E9DCC0");
    }

    /// <summary>A person of one piece, far away.</summary>
    public static void Peg(Carver k, Vector3 at, Paint coat, float size = .55f)
    {
        // All measures hang on size, which is the full height, since the head's top comes to .82 +
        // .18. The head starts at .64, a little below the body's end at .66, so no gap shows.
        k.Turned(at, coat, 6, (size * .2f, 0), (size * .24f, size * .1f), (size * .15f, size * .62f), (size * .08f, size * .66f));
        k.Lump(at + new Vector3(0, size * .82f, 0), new(size * .17f, size * .18f, size * .17f), "#E8B98E", 10, .03f);
    }
}
