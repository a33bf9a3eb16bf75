/*
 * Dresses a woman's figure as the candle novice, then adds her two props. Candle stacks saucer,
 * wax, drips and flame on the head bone, with all heights counted from that bone, and Snuffer puts
 * the pole and its cone on heldR.
 */
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The candle novice: a lit candle for a hat, with a saucer, because one never drips on others.</summary>
    public static Figure CandleNovice()
    {
        Paint skin = "#E0B490", hair = "#7A5230", brass = Metal(BRASS, .65f);
        var f = Figure.Woman(.98f);
        f.Head(skin, "#8A6A3A", hair, browTilt: -.003f).Hands(skin, .9f).Shirt(LINEN).Boots("#6E5040", LINEN, .05f);
        f.Coat(DAWN_CLOTH).Gown(DAWN_CLOTH, .56f, .16f, LINEN, .04f).Sash(.05f).Swept(hair);
        f.Carved(LINEN, c => c.Torus("chest", new(0, .175f, -.005f), .130f, .040f, new(-12, 0, 0), 1.15f), .012f, .01f, 10);
        return f.Candle(brass).Snuffer(brass);
    }

    static Figure Candle(this Figure f, Paint brass)
    {
        Paint wax = "#E8DCC0";
        f.Put("head", Turned(10, ".270 .10 | .262 .215 | .280 .235 | .305 .240 | .300 .215 | .285 .10"), brass, crisp: 20);
        f.Put("head", Turned(9, ".28 .125 | .33 .112 | .62 .104 | .645 .088 | .635 .03"), wax, crisp: 20);
        Model Drip(int i)
        {
            // The minus binds before the remainder, and C# keeps its sign, so low runs 0, -.05,
            // -.10, 0, -.05 and the drips differ in length.
            float low = -i % 3 * .05f;
            Model drip = Turned(5, low - .10f, .018f, low - .06f, .026f, 0, .020f, .02f, .008f);
            // Moved out to the wax's edge first and turned second, so each drip goes round the
            // candle rather than spinning in place.
            return drip.To(0, .62f, .106f).To(0, 0, 0, 0, i * 77);
        }
        f.Put("head", Join(Count(5, Drip)), wax);
        return f.Put("head", Turned(6, ".635 .012 | .67 .045 | .72 .052 | .79 .026 | .86 .002"), Glow("#FFB84A", .9f));
    }

    /// <summary>A long pole with a little cone for putting out what should be out.</summary>
    static Figure Snuffer(this Figure f, Paint brass)
    {
        f.Tool("heldR", Rod(-.56f, .62f, .019f, 6), WOOD);
        Model hook = Bent(5, 2, "0 .58 0 .016 | 0 .72 .03 .015 | 0 .76 .12 .014 | 0 .70 .17 .013");
        // Turned about its own axis, then moved to y .70 and z .17, where the hook ends; shift the
        // hook and the cone must follow.
        Model cone = Turned(7, "-.15 .082 | -.14 .088 | 0 .020 | .02 .010").To(0, .70f, .17f);
        return f.Tool("heldR", Join(hook, cone), brass, crisp: 20).Tag("keep");
    }
}
