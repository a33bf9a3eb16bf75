/*
 * Builds the stall: counter, posts and goods stand on the root bone, while the striped awning and
 * its brass spark hang on the top bone at 1.32 and can move apart from them.
 */
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The pedlar's stall: open as long as its awning is up.</summary>
    public static Figure Stall()
    {
        var f = Thing(1.32f);
        f.Put("root", Join(Box(new(.62f, .045f, .30f), .012f).To(0, .62f, 0), Box(new(.56f, .27f, .24f), .012f).To(0, .31f, 0)), WOOD);
        f.Put("root", Both(Join(Rod(0, 1.36f, .026f, 6).To(.56f, 0, .24f), Rod(0, 1.50f, .026f, 6).To(.56f, 0, -.24f))), "#6E4630");
        for (int i = 0; i < 8; i++)
        {
            // A lambda captures the loop variable itself, so this copy keeps each stripe's own
            // number whenever the sheet calls back.
            int stripe = i;
            // Eight stripes of .175 span -.70 to .70, and t * t makes the cloth drop faster
            // towards the front.
            f.Put("top", Sheet(1, 3, .018f, (u, t) => new(-.70f + (stripe + u) * .175f, .24f - .22f * t - .05f * t * t, -.36f + .78f * t)),
                i % 2 == 0 ? TIDE : LINEN, crisp: 20);
        }
        return f.Goods().Put("top", Spark(.10f, .03f), Metal(BRASS, .7f), new(0, .04f, .40f));
    }

    /// <summary>Jars, a loaf, and a lamp to see the prices by.</summary>
    static Figure Goods(this Figure f)
    {
        string[] honey = ["#E89A2A", "#C8506A", "#7FB04E"];
        // The goods stand at .66, just under the counter's top at .62 + .045, so no gap shows.
        for (int i = 0; i < honey.Length; i++)
            f.Put("root", Turned(7, "0 .055 | .01 .066 | .11 .066 | .13 .045 | .15 .050"), honey[i], new(-.42f + i * .17f, .66f, .06f + i % 2 * .08f),
                crisp: 20);
        f.Carved("#C48A4A", c => c.Ball("root", new(.16f, .70f, .08f), new(.12f, .065f, .075f)), .010f);
        return f.Put("root", Turned(6, "0 .05 | .02 .06 | .14 .05 | .17 .02"), Glow("#FFC061", .8f), new(.42f, .66f, 0), crisp: 20);
    }
}
