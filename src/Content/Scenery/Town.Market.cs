/*
 * Builds a roofed hall with crates under it and three stalls in front. Market works in a frame
 * shifted back by .7 for the hall, leaves it, then places each stall in a frame of its own and
 * calls Stall with its index. The hall is the same open or closed; the flag matters inside Stall,
 * where it decides between bare poles and an awning with goods and a lamp.
 */
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

public static partial class Town
{
    /// <summary>Oil, wax, keys and gossip.</summary>
    public static void Market(Carver k, bool open)
    {
        Paint teal = "#3FA79A", cream = "#F1E5CA";
        using (k.At(0, 0, -.7f))
        {
            foreach (float x in new[] { -1.25f, 0, 1.25f })
                foreach (int z in Sides)
                    k.Turned(new(x, 0, z * .62f), Dark, 6, (.11f, 0), (.11f, .14f), (.07f, .2f), (.065f, 1.3f), (.13f, 1.42f));
            k.Block(new(0, 1.45f, 0), new(1.5f, .06f, .78f), Dark);
            using (k.At(0, 1.48f, 0)) k.Hip(2.9f, 1.5f, 1.0f, teal, .24f, 1.5f);
            k.Block(new(0, 2.75f, 0), new(.2f, .28f, .2f), PLASTER);
            using (k.At(0, 2.98f, 0)) k.Hip(.46f, .46f, .5f, teal, .09f);
            k.Spark(new(0, 3.62f, 0), .15f, Brass);
            for (int i = 0; i < 4; i++)
                k.Crate(new(-1.0f + i * .62f, 0, -.1f), .26f, k.Of<Paint>("#DB5A33", "#F0C24B", "#6FA043"),
                k.Any(-15, 15));
        }
        // The stalls fan out at 14, 0 and -14 degrees; i % 2 * -.25f is subtracted, so the middle
        // one stands forward at 1.2 against .95.
        for (int i = 0; i < 3; i++)
            using (k.At(-1.45f + i * 1.45f, 0, .95f - i % 2 * -.25f, (1 - i) * 14)) Stall(k, i, open, teal, cream);
        k.Turned(new(2.15f, 0, .35f), "#C4572E", 8, (.14f, 0), (.28f, .26f), (.24f, .5f), (.1f, .62f), (.15f, .72f));
        k.Barrel(new(-2.1f, 0, .2f), .17f, Wood);
    }

    /// <summary>One stall: a counter, goods, and an awning when it is open.</summary>
    static void Stall(Carver k, int i, bool open, Paint teal, Paint cream)
    {
        // One roof per stall, so i must be 0, 1 or 2.
        Paint[] roofs = [teal, "#DB5A33", "#E0A93F"];
        k.Block(new(0, .2f, .08f), new(.48f, .2f, .17f), k.Vary(Wood));
        if (!open)
        {
            foreach (int s in Sides) k.Beam(new(s * .44f, 0, -.2f), new(s * .44f, .95f, -.2f), .05f, Wood);
            return;
        }
        k.Awning(default, 1.12f, .82f, .95f, roofs[i], cream);
        for (int j = 0; j < 4; j++)
            k.Lump(new(-.33f + j * .22f, .45f, .1f), new(.085f, .065f, .1f), k.Of<Paint>("#F0C24B", "#DB5A33", "#6FA043", "#8A5CC2"), 8);
        k.LampHead(new(0, .72f, .38f), .045f);
    }
}
