/*
 * Builds the beacon from the ground up: a ring of stones, a post with eyes, rungs and a banner,
 * then a basket with wood and flames. The lower parts hang on root, while basket and fire hang on
 * top, so they can shake apart from the post.
 */
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The beacon: a fire basket on a post that has never once closed its eyes.</summary>
    public static Figure Beacon()
    {
        // Also the last height in the post's profile below; change both together, or basket and
        // post part.
        const float high = 1.62f;
        var f = Thing(high);
        f.Carved("#8E8798", c =>
        {
            for (int i = 0; i < 6; i++)
            {
                // Six stones, 60 degrees apart, by turns at .09 and .12 so that the ring looks
                // laid by hand.
                float a = i * PI / 3;
                c.Box("root", new(Sin(a) * .24f, .09f + i % 2 * .03f, Cos(a) * .24f), new(.15f, .12f, .12f), .03f, new(i * 7, i * 60, i * 5));
            }
        }, .022f, .02f, 8);
        const string post = "0 .13 | .30 .115 | .34 .145 | .40 .145 | .44 .105 | 1.28 .095 | 1.32 .13 | 1.40 .13 | 1.44 .09 | 1.62 .09";
        f.Put("root", Turned(8, post), "#8A5A36", crisp: 20).WideAwake();
        Model rungs = Join(Count(3, i => Rod(0, .17f, .018f, 5).To(.06f, .52f + i * .17f, 0, 0, 0, -90)));
        f.Put("root", Both(rungs), "#6E4630");
        f.Put("root", Folded("0 -.34 | .13 -.40 | .13 0", .02f), Team, new(0, .92f, .115f));
        f.Put("root", Spark(.060f, .02f), LINEN, new(0, .76f, .130f));
        return f.Basket().Fire(.24f);
    }

    static Figure WideAwake(this Figure f)
    {
        Model white = Turned(10, "-.02 .075 | .01 .072 | .03 .045").To(0, 0, 0, 90);
        Model pupil = Turned(8, "0 .030 | .012 .018").To(0, 0, 0, 90);
        // The white bulges .03 forward from .070, to about .10, which is where the pupil begins.
        // Set further back, the pupil would sink into it.
        f.Put("root", Both(white.To(.074f, 1.06f, .070f, 0, 20)), "#F0E8D8", crisp: 30).Tag("keep");
        f.Put("root", Both(pupil.To(.083f, 1.055f, .100f, 0, 14)), SOOT, crisp: 30).Tag("keep");
        return f.Put("root", Both(Box(new(.070f, .016f, .028f), .006f).To(.075f, 1.165f, .085f, 0, 20, 14)), "#5E3A26");
    }

    static Figure Basket(this Figure f)
    {
        // Bars pass radius .20 near the foot and .30 at height .32, where the two hoops below hold
        // them.
        Model bars = Round(8, i => Bent(4, 2, "0 0 .06 .014 | 0 .05 .20 .014 | 0 .32 .30 .014 | 0 .42 .285 .010"));
        Model low = Hoop(.20f, .020f, 12).To(0, .04f, 0), high = Hoop(.30f, .022f, 12).To(0, .32f, 0);
        f.Put("top", Join(bars, low, high), Metal("#5E6474", .5f));
        Model Firewood(int i) => Rod(-.22f, .22f, .045f, 6).To(0, .13f + i * .035f, 0, 0, i * 72, 84);
        return f.Put("top", Join(Count(5, Firewood)), "#4A2E2A");
    }

    /// <summary>Carved flames: one tall, one bright, four small.</summary>
    static Figure Fire(this Figure f, float y)
    {
        // Pairs of height and radius, as shares of h and r: widest at .22 of the height, then
        // drawn to a point.
        Model Flame(float h, float r) => Turned(6, 0, r * .6f, h * .22f, r, h * .55f, r * .62f, h, .002f);
        f.Put("top", Flame(.60f, .17f), Glow("#FF8A2A", .9f), new(0, y, 0), new(0, 0, 5), 20);
        f.Put("top", Flame(.34f, .09f), Glow("#FFD257", 1f), new(0, y + .06f, .115f), crisp: 20);
        // Each flame is first moved out and tilted, then turned about the middle; the other way
        // round they would not stand in a ring.
        Model small = Join(Count(4, i => Flame(.30f + i % 2 * .09f, .10f).To(0, 0, .15f, 12).To(0, 0, 0, 0, i * 90 + 40)));
        return f.Put("top", small, Glow("#E8541E", .9f), new(0, y, 0), crisp: 20);
    }
}
