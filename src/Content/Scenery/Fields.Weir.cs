/*
 * Builds the battlefield of a river gone dry: the shape and colour of its ground, its plants, and
 * the weir behind it. WeirColour and WeirHeight both read Bank and Puddle, so a border moves in
 * colour and height together. Weir hands these functions to the Soil, and Fields.Build carves that
 * ground before it calls DressWeir. DressWeir asks WeirHeight again, so that plants, reeds and
 * stones meet the same ground.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

/// <summary>The Long Weir: there was a river here. Somebody has put it away.</summary>
public static partial class Fields
{
    /// <summary>Ripples that the water left behind.</summary>
    static float Ripple(Vector2 p) => Sin(p.Y * 2.1f + Sin(p.X * .38f) * 1.3f + Noise(p, 4) * 2) * .45f + .12f;

    /// <summary>The foot of the banks.</summary>
    static float Bank(Vector2 p) => Outside(p) - .5f + (Noise(p, 2.2f, 2) - .5f) * .9f;

    /// <summary>Puddles that did not hear the order.</summary>
    static float Puddle(Vector2 p) => Bank(p) < -.2f && Outside(p) < -.9f ? 9 : .7f - Noise(p, 1.7f, 9);

    /// <summary>
    /// The order of the tests decides: bank beats puddle, and puddle beats mud. Puddle gives 9 well
    /// inside the floor, so no water is coloured there; nearer the edge it falls below zero where
    /// its noise passes .7.
    /// </summary>
    static Vector3? WeirColour(Vector2 p)
    {
        if (Bank(p) > 0) return Vector3.Lerp(Paint.Hex("#7C9A52"), Paint.Hex("#5C8250"), Math.Clamp(Noise(p, 2.6f) * 1.5f - .3f, 0, 1));
        if (Puddle(p) < 0) return Paint.Hex("#6FA3A8");
        var mud = Vector3.Lerp(Paint.Hex("#A8977C"), Paint.Hex("#9A8A74"), Noise(p, 3));
        return Ripple(p) > 0 ? mud : mud * .93f;
    }

    /// <summary>
    /// The bank's own rise starts from nothing at its foot: a Bank of .3 adds .15, and from .5
    /// outward the addition stays at .25.
    /// </summary>
    static float WeirHeight(Vector2 p) => Bank(p) > 0 ? Bowl(p) + Min(Bank(p), .5f) * .5f : Puddle(p) < 0 ? -.04f : 0;

    public static readonly Field Weir = new("field_river", "field_meadow@river", "The Long Weir",
        new Weather("#6AA5C4", "#C4D8D4", 24, 100),
        new Soil(.58f, WeirHeight, WeirColour, Bank, Puddle, Ripple),
            ["#6E9458", "#4F7D5A", "#5F9060", "#4C7A52"], DressWeir);

    /// <summary>
    /// Each row lies beyond Fields.Floor, 9.3 by 5.2 from the middle, in x or in z. The order
    /// matters too, as Plant picks the leaf colour by row number.
    /// </summary>
    static readonly (char Kind, float X, float Z, float Size)[] WEIR_PLANTS =
    [
        ('o', -12.8f, -4.6f, 1.05f), ('o', -13.6f, -1.2f, 1.1f), ('b', -11.6f, -2.6f, .8f),
        ('r', -10.6f, -4.8f, .7f), ('o', -12.9f, 2.6f, 1.0f),
        ('o', 12.9f, -4.4f, 1.0f), ('o', 13.8f, -1.0f, 1.1f), ('b', 11.8f, -2.4f, .8f), ('r', 10.8f, .6f, .8f),
        ('o', 13.0f, 2.8f, 1.1f),
        ('r', -5.2f, 7.0f, .35f), ('b', -6.6f, 6.6f, .55f), ('b', 4.0f, 7.2f, .45f), ('r', 6.4f, 6.4f, .4f),
        ('b', 8.4f, 6.0f, .6f)
    ];

    static void DressWeir(Carver k)
    {
        Plant(k, WEIR_PLANTS, WeirHeight, ["#7E9E52", "#5F9060", "#9AAE56"], "#4C7A52", "#98929E");
        Dam(k);
        k.Boat(new(-10.0f, .25f, -1.4f), 40, 1.7f, "#B5413F", true);
        k.Boat(new(9.9f, .18f, -3.0f), -110, 1.5f, "#3E93C4");
        using (k.At(10.1f, .15f, 1.9f, -30)) Landing(k);
        foreach (var (x, z) in new[] { (-9.7f, -4.4f), (-10.6f, 1.2f), (10.9f, -1.0f), (10.0f, 4.0f),
            (-9.4f, 4.4f), (-3.4f, 6.9f), (1.2f, 7.4f), (5.2f, 6.7f), (-7.6f, 6.0f) })
            k.Reeds(new(x, WeirHeight(new(x, z)), z), .55f, 13, z > 5 ? .55f : .95f, "#8AA052");
        Scatter(k, 1300, WeirHeight, (at, i) =>
        {
            Vector2 p = new(at.X, at.Z);
            if (Bank(p) > .15f) k.Tuft(at, k.Any(.12f, .24f), k.Of<Paint>("#7FA04C", "#6E9458", "#A5AE5E"));
            else if (i % 9 == 0) k.Lump(at + new Vector3(0, .02f, 0), new(k.Any(.06f, .13f), .05f, k.Any(.05f, .1f)), "#B5ADB0", 10);
        });
    }

    /// <summary>The weir with its gates, the wheel that stands still, and the water, told to sit.</summary>
    public static void Dam(Carver k)
    {
        Paint stone = "#A79FA8", cap = "#C6BEC4";
        // Flight's first two lenses look at z -7, so moving this frame takes the weir out of their
        // middle. Water and GreatWheel are called inside it and move along.
        using var _ = k.At(0, 0, -7.0f);
        for (int i = -6; i <= 6; i++)
            using (k.At(i * 2.1f, -.05f, -Abs(i) * .06f, -i * 1.6f))
            {
                // Odd pieces from -5 to 5 become six gates, the seven even ones pillars. In C# -5
                // % 2 is -1, so the test must be against zero and not for 1.
                bool gate = i % 2 != 0 && Abs(i) < 6;
                k.Stones(2.14f, 1.35f, stone, .46f, .08f);
                k.Block(new(0, 1.42f, -.22f), new(1.07f, .1f, .34f), k.Vary(cap, .05f));
                if (gate) Gate(k);
                else
                {
                    k.Block(new(0, .8f, .16f), new(.26f, .8f, .24f), k.Vary(stone));
                    k.Block(new(0, 1.68f, .16f), new(.32f, .1f, .3f), cap);
                }
            }
        Water(k);
        using (k.At(0, 1.42f, .72f)) GreatWheel(k);
    }

    /// <summary>A sluice: boards, a rack, a small wheel to turn.</summary>
    public static void Gate(Carver k)
    {
        using var _ = k.At(0, 0, .08f);
        for (int i = 0; i < 4; i++) k.Board(-.36f + i * .24f, .58f, .23f, 1.1f, .09f, k.Vary("#8A6A4A"));
        foreach (int s in Sides) k.Block(new(s * .56f, .9f, .06f), new(.08f, .9f, .09f), Dark);
        k.Block(new(0, 1.82f, .06f), new(.7f, .08f, .11f), Dark);
        k.Beam(new(0, 1.1f, .1f), new(0, 2.0f, .1f), .07f, Brass);
        k.Wheel(new(0, 1.45f, .2f), .2f, "#B5413F", 4);
    }

    /// <summary>Water that was told to sit, and sits: its front leans on the wall like dough.</summary>
    static void Water(Carver k)
    {
        (float Out, float Up)[] front = [(-.25f, .9f), (.12f, 1.5f), (.34f, 1.78f), (.24f, 2.1f), (-.2f, 2.28f), (-1.5f, 2.3f), (-6, 2.15f)];
        // Detail above zero means a coarser mesh: a strip is 1.05 wide at 0 and 1.68 at 1.
        float step = 1.05f * (1 + k.Detail * .6f);
        // A corner depends on x and i alone, so neighbouring quads meet without a gap. Only rows
        // from 2 up swell, by at most .29, and the foot keeps its height.
        Vector3 P(float x, int i)
        {
            var (z, y) = front[i];
            float swell = Sin(x * 1.1f) * .13f + Sin(x * .43f + 1) * .16f;
            return new(x, y + (i > 1 ? swell : 0), z + (i is > 0 and < 5 ? Sin(x * 1.7f) * .12f : 0) - .62f);
        }
        for (float x = -14; x < 14; x += step)
            for (int i = 0; i + 1 < front.Length; i++)
            {
                k.Dip(i == 3 ? "#DDF2F0" : Paint.Of(i < 2 ? "#2F86B0" : "#44A6C4", 0, .9f), 0, 2.6f);
                k.Quad(P(x, i), P(x + step, i), P(x + step, i + 1), P(x, i + 1), i == 4 ? .6f : 0, 0);
            }
        foreach (var (x, y, s) in new[] { (-5.1f, 1.72f, 1), (3.6f, 1.9f, -1), (8.0f, 1.7f, 1) })
            Fish(k, new(x, y + .12f, -.22f), s);
    }

    /// <summary>A fish that would like to know how long this will take.</summary>
    public static void Fish(Carver k, Vector3 at, int side)
    {
        using var _ = k.At(at, side > 0 ? 0 : 180);
        k.Lump(default, new(.34f, .17f, .1f), "#F08A3C", 18, .03f);
        k.Cloth("#DB5A33", new Vector3(-.24f, 0, .04f), new Vector3(-.54f, -.17f, .04f), new Vector3(-.46f, .0f, .04f), new Vector3(-.54f, .18f, .04f));
        k.Lump(new(.17f, .05f, .07f), new(.03f, .03f, .03f), "#2A1A26", 8);
    }

    /// <summary>The great wheel of Dame Sluice.</summary>
    public static void GreatWheel(Carver k)
    {
        k.Wheel(new(0, 0, .1f), 1.25f, "#9A6A40", 8);
        k.Wheel(new(0, 0, -.28f), 1.25f, "#8A5A36", 8);
        // The paddles sit at z -.09, halfway between the rims at .1 and -.28, and their half depth
        // of .24 spans both. They reach 1.33 from a hub that Dam hangs at 1.42, so they stay above
        // the weir's y 0.
        for (int i = 0; i < 12; i++)
            using (k.At(0, 0, -.09f, 0, 0, i * 30 + 15)) k.Block(new(0, 1.16f, 0), new(.07f, .17f, .24f), k.Vary("#B07A48"));
        k.Spark(new(0, 0, .3f), .42f, Brass, 0, .1f);
    }

    /// <summary>The ferry's landing stage. The ferry is somewhere else, and so is the water.</summary>
    public static void Landing(Carver k)
    {
        // Block takes half sizes, so planks .27 deep on a pitch of .3 leave gaps of .03. Their row
        // is centred on z -.05, as the posts are.
        for (int i = 0; i < 6; i++)
            k.Block(new(0, .34f, i * .3f - .8f), new(.62f, .035f, .135f), k.Vary("#A8784E", .1f), k.Any(-3, 3));
        foreach (int s in Sides)
            foreach (float z in new[] { -.7f, .6f })
                k.Beam(new(s * .54f, -.1f, z), new(s * .54f, .75f, z), .1f, Wood);
        k.Beam(new(.9f, 0, -.6f), new(.9f, 1.25f, -.6f), .08f, Wood);
        k.Block(new(.9f, 1.1f, -.54f), new(.36f, .17f, .03f), "#E9DCC0", 6);
    }
}
