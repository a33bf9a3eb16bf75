/*
 * Builds three merchants, each on a Figure of its own that is changed in place from body to
 * clothes to goods. All three wear the hat made by Brim, in a colour that each passes in. Drawers
 * and Stick serve the pedlar and Pan the tinker, while the finder's lantern hangs on a lamp bone
 * that is declared when the figure is made. What they carry on their backs is fixed to the chest
 * bone at negative z.
 */
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

// They wear the hats by which one knows them from below, when their ships come in.
public static partial class Cast
{
    /// <summary>The pedlar: a chest of drawers on his back, with a bedroll on top and a kettle at its side.</summary>
    public static Figure Pedlar()
    {
        Paint skin = "#E3B48E", hair = "#A8A09A", brass = Metal(BRASS, .7f);
        var f = Figure.Man(1.02f);
        f.Belly = 1.1f;
        f.Carries(.33f);
        f.Head(skin, "#5E7A8C", hair, jaw: 1.05f, nose: 1.35f, browTilt: -.004f, lid: .002f).Hands(skin, 1.02f);
        f.Shirt(LINEN).Legs("#5A4A44").Boots("#5E4030", "#8A6A4A", .18f);
        f.Coat(DUSK_CLOTH, .18f, vee: .05f).Gown(DUSK_CLOTH, .40f, .12f, EMBER, open: 8).WideBelt(DARK_LEATHER, brass).Scarf(EMBER);
        f.Carved(hair, c => c.Strands(".003 .089 .142 .009 | .035 .080 .142 .013 | .075 .092 .125 .003"), .006f, .004f);
        return f.Brim(EMBER).Drawers(brass).Stick();
    }

    /// <summary>The tinker: an apron, pans on his back, and a hammer that is older than he is.</summary>
    public static Figure Tinker()
    {
        Paint skin = "#B87E5E", hair = "#3A2A2E", iron = Metal("#5D6474", .5f), copper = Metal("#C9783C", .7f);
        var f = Figure.Man(1.1f);
        f.Carries(.27f);
        f.Head(skin, "#6A8A5A", hair, jaw: 1.1f, nose: 1.2f, browTilt: .004f).Hands(skin, 1.15f);
        f.Shirt(TIDE_CLOTH).Legs("#4B4A5E").Boots("#3A3038", "#6F788A", .15f);
        f.Gown(TIDE_CLOTH, .24f, .07f, TIDE).Apron("#7A5A40", .46f).Belt(DARK_LEATHER, copper, .04f, high: .05f);
        // Mitt is called after Hands and covers the left hand only.
        f.Mitt("L", LEATHER, LINEN, 1.15f);
        f.Brim(TIDE).Pan(copper, .02f, .10f, 14).Pan(iron, -.06f, -.22f, -10);
        f.Tool("heldR", Rod(-.16f, .34f, .018f, 7), WOOD);
        // The hammer head is centred at .36, so the handle, which ends at .34, stops inside it.
        return f.Tool("heldR", Box(new(.10f, .045f, .045f), .012f).To(0, .36f, 0), iron);
    }

    /// <summary>The finder: a sack that is never full, and a lantern for what rolls under things.</summary>
    public static Figure Finder()
    {
        Paint skin = "#D8A27E", hair = "#8C4A2E", brass = Metal(BRASS, .7f);
        // The lamp bone hangs from heldR. Lantern names it again at the end of the method, so
        // rename both or neither.
        var f = Figure.Woman(1f, "lamp heldR 0 -.05 .30 hang");
        f.Carries(.26f);
        f.Head(skin, "#5E8438", hair, jaw: .95f, nose: .95f, browTilt: -.001f).Hands(LINEN, .95f);
        f.Shirt(LINEN).Legs("#5E5040").Boots("#6E4A30", "#9A7A50", .20f);
        f.Coat(GROVE_CLOTH, vee: .05f).Gown(GROVE_CLOTH, .30f, .10f, GROVE).WideBelt(DARK_LEATHER, brass).Strap(LEATHER, brass);
        f.Swept(hair).Carved(hair, c => c.Strand(1, ".06 .10 -.12 .045 | .13 0 -.05 .040 | .15 -.12 .03 .034 | .14 -.24 .06 .008"));
        f.Carved(HEMP, c => c.Ball("chest", new(-.04f, -.10f, -.30f), new(.19f, .24f, .15f)).Cone("chest", new(-.03f, .10f, -.26f), new(-.01f, .22f, -.24f), .07f, .10f), .016f);
        // The hoop ties the sack's neck: it lies close to the cone's narrow start, and its radius
        // of .075 is a little more than the cone's .07.
        f.Put("chest", Hoop(.075f, .016f, 10), LEATHER, new(-.02f, .125f, -.255f), new(10, 0, 0));
        return f.Brim(GROVE).Lantern("lamp", brass, Glow("#FFC061"), 1.05f);
    }

    /// <summary>
    /// Brim, crown and ribbon are three turned pieces with the same shift and the same tilt of -6.
    /// Change these in all three, or the hat comes apart.
    /// </summary>
    static Figure Brim(this Figure f, string colour)
    {
        f.Put("head", Turned(16, ".200 .13 | .195 .265 | .215 .275 | .225 .15").To(0, 0, -.01f, -6), colour, crisp: 20);
        f.Put("head", Turned(14, ".215 .142 | .30 .128 | .40 .085 | .43 .02").To(0, 0, -.01f, -6), colour, crisp: 20);
        return f.Put("head", Turned(14, ".222 .150 | .262 .146 | .270 .136").To(0, 0, -.01f, -6), LINEN, crisp: 20);
    }

    static Figure Drawers(this Figure f, Paint brass)
    {
        const float back = -.30f;
        f.Put("chest", Box(new(.20f, .30f, .11f), .02f), WOOD, new(0, .02f, back));
        for (var row = 0; row < 3; row++)
        {
            // The fronts are at y .20, .02 and -.16, on the side of the chest that faces away from
            // the back he carries it on.
            var at = new System.Numerics.Vector3(0, .20f - row * .18f, back - .11f);
            f.Put("chest", Box(new(.165f, .070f, .014f), .008f), RAW_WOOD, at);
            // The knob is turned on an upright axis, and -90 points it out of the drawer.
            f.Put("chest", Turned(6, "0 .018 | .02 .014 | .026 .004").To(0, 0, 0, -90), brass, at);
        }
        // The bedroll's centre is .38 above that of the chest, and its radius is .075. The chest
        // reaches up .30, so the roll rests just above its lid.
        f.Put("chest", Turned(10, "-.24 .02 | -.23 .075 | .23 .075 | .24 .02").To(0, 0, 0, 0, 0, 90), EMBER_CLOTH, new(0, .40f, back));
        return f.Put("chest", Turned(9, "-.07 .03 | -.06 .07 | .02 .075 | .05 .04 | .06 .012"), brass, new(.26f, -.16f, back), crisp: 20);
    }

    static Figure Stick(this Figure f) =>
        f.Tool("heldR", Bent(7, 2, "0 -.74 0 .017 | .01 .2 0 .019 | -.01 .62 .01 .018 | .02 .76 .03 .026"), WOOD);

    /// <summary>Hangs by its handle, its bottom to the world.</summary>
    static Figure Pan(this Figure f, Paint metal, float side, float high, float tilt)
    {
        // The handle starts at .13, inside the pan's widest radius of .145, so the two join
        // without a gap.
        var pan = Join(Turned(12, "0 .02 | 0 .125 | .045 .145 | .05 .135").To(0, 0, 0, -90), Rod(.13f, .36f, .014f, 5));
        return f.Put("chest", pan, metal, new(side, high, -.22f), new(0, 0, tilt), 20);
    }
}
