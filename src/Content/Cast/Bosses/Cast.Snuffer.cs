using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>A cone on a pole that once put out candles. Then somebody left it alone in the dark with a piece of the Spark.</summary>
    public static Figure TheSnuffer()
    {
        Paint pewter = Metal("#8D93A8", .6f), dark = Metal("#4C4A66", .5f), flame = Glow("#9A6CFF", .9f);
        var f = Figure.Man(.84f, "wisp heldR 0 .74 .17 spin");
        f.Carries(.10f);
        f.Shirt("#3A3156").Hands("#57506E", 1.05f).Coat("#4A3E70").Gown("#4A3E70", .62f, .20f, "#2C2646", .05f).WideBelt(DARK_LEATHER, pewter);
        f.Cape(DUSK_CLOTH, .88f).Collar("#2C2646", dark, .13f, .07f);
        return f.ConeOfHead(pewter, dark, flame).LongSnuffer(pewter, flame);
    }

    /// <summary>His head is the cone, upside up, and under its rim two lights that are none of his own.</summary>
    static Figure ConeOfHead(this Figure f, Paint pewter, Paint dark, Paint flame)
    {
        f.Put("head", Turned(14, "-.02 .215 | .00 .250 | .03 .246 | .62 .045 | .66 .030 | .67 .01"), pewter, crisp: 24);
        f.Put("head", Join(Hoop(.236f, .020f, 18).To(0, .035f, 0), Hoop(.150f, .014f, 14).To(0, .30f, 0)), dark);
        f.Put("head", Turned(11, "-.10 .08 | -.06 .135 | .02 .185 | .03 .10"), SOOT, crisp: 40);
        f.Put("head", Both(Spark(.042f, .03f).To(.068f, -.035f, .150f, 8, 16)), flame);
        return f.Put("head", Hoop(.055f, .014f, 10).To(0, .70f, 0, 90), dark);
    }

    static Figure LongSnuffer(this Figure f, Paint pewter, Paint flame)
    {
        f.Tool("heldR", Rod(-.72f, .72f, .021f, 7), "#3E3048");
        Model hook = Bent(6, 3, "0 .68 0 .018 | 0 .86 .04 .018 | 0 .92 .15 .016 | 0 .84 .22 .015");
        f.Tool("heldR", Join(hook, Turned(10, "-.20 .120 | -.19 .128 | 0 .026 | .02 .012").To(0, .84f, .22f)), pewter, crisp: 20).Tag("keep");
        return f.Tool("heldR", Turned(7, "-.13 .010 | -.09 .045 | -.04 .034 | .02 .004").To(0, .72f, .22f), flame);
    }
}
