/*
 * Builds two cottages behind a fenced yard with a bench, a barrel, a goose and a line strung
 * between two poles. Yard places each Cottage in its own frame and keeps the line's ends a and b,
 * which go to both Rope and Washing. Washing runs when open is true; the rest is the same in both
 * states.
 */
using System.Numerics;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

public static partial class Town
{
    /// <summary>Benches, washing, one goose.</summary>
    public static void Yard(Carver k, bool open)
    {
        Paint straw = "#D2A648";
        using (k.At(-.85f, 0, -.6f)) Cottage(k, 1.9f, 1.4f, straw, "#DB8A5A");
        using (k.At(1.25f, 0, -.75f, 0)) Cottage(k, 1.3f, 1.1f, "#B9813E", "#6FA043", .75f);
        Vector3 a = new(-.3f, 1.25f, .95f), b = new(1.9f, 1.2f, .55f);
        foreach (var p in new[] { a, b }) k.Beam(p with { Y = 0 }, p + new Vector3(0, .06f, 0), .06f, Wood);
        k.Rope(a, b, .16f, .018f, "#D9C7A0", 4);
        if (open) Washing(k, a, b);
        k.Bench(new(-1.3f, 0, .62f), .8f);
        k.Barrel(new(1.75f, 0, .05f), .15f, Wood);
        k.Fence(Wood, .42f, new Vector3(-2.0f, 0, .3f), new Vector3(-2.0f, 0, 1.25f), new Vector3(-1.2f, 0, 1.5f), new Vector3(-.4f, 0, 1.55f));
        k.Goose(new(.45f, 0, 1.35f), 50);
    }

    static void Washing(Carver k, Vector3 a, Vector3 b)
    {
        Paint[] cloth = ["#F4EEE2", "#3E93C4", "#F4EEE2", "#DB5A33", "#F0C24B", "#F4EEE2"];
        for (int i = 0; i < 6; i++)
        {
            // The sag of .16 must match the Rope call or the cloth leaves the line. Each piece
            // spans .11 of the way with .04 between.
            Vector3 p = Hang(a, b, .16f, .08f + i * .15f), q = Hang(a, b, .16f, .19f + i * .15f);
            float l = i % 2 == 0 ? .58f : .42f;
            k.Cloth(cloth[i], p, p + new Vector3(.02f, -l, .05f), q + new Vector3(-.02f, -l + .03f, .08f), q);
        }
    }

    /// <summary>A plain small house.</summary>
    public static void Cottage(Carver k, float w, float d, Paint roof, Paint shutter, float h = .85f)
    {
        k.Stonework(w, d, .25f, Stone);
        using (k.At(0, .25f, 0)) k.Storey(w, d, h, PLASTER, Dark, 2);
        using (k.At(0, .25f + h, 0)) k.Gable(w, d, .62f * d, roof, Dark, PLASTER, .16f);
        using (k.At(0, 0, d / 2 + .03f))
        {
            k.Door(w * .24f, .38f, .7f, OAK, PALE, Brass);
            k.Window(-w * .22f, .25f + h * .55f, .26f, .3f, Dark, shutter);
        }
        // Tops the ridge, at .25 + h + .62 * d, by .2.
        k.Chimney(new(-w * .3f, 0, -d * .35f), .3f, .45f + h + .62f * d, Stone);
    }
}
