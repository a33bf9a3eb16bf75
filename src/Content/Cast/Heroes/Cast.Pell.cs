using System.Numerics;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The glassblower: a stovepipe for a hat, hot glass on a long pipe, one very thick glove.</summary>
    public static Figure Pell()
    {
        Paint skin = "#E0A888", hair = "#9A4226", brass = Metal(BRASS, .7f), iron = Metal("#5D6474", .5f);
        var f = Figure.Man(.94f);
        f.Head(skin, "#4E8FA8", hair, jaw: .92f, nose: 1.35f, browTilt: .003f).Hands(skin, 1.05f);
        f.Shirt(EMBER_CLOTH).Legs("#4E424E").Boots("#4A3430", "#7A5A48", .14f);
        f.Gown(EMBER_CLOTH, .24f, .07f, EMBER, .008f).Apron("#8A5636", .44f).Belt(DARK_LEATHER, brass, .04f, high: .052f);
        f.Mitt("L", "#C9783C", LINEN, 1.42f);
        f.Carved(hair, c => c.Skullcap()
            .Strands(".10 .19 .02 .035 | .16 .15 0 .028 | .20 .17 -.02 .006")
            .Strands(".10 .14 -.03 .035 | .16 .09 -.04 .026 | .19 .09 -.06 .005"), .009f, .006f);
        return f.Stovepipe(iron, brass).Blowpipe(iron);
    }

    /// <summary>A chimney with a brim, a crooked pipe, embers in its mouth and a rain cap on three legs.</summary>
    static Figure Stovepipe(this Figure f, Paint iron, Paint brass)
    {
        Vector3 mouth = new(.03f, .62f, -.012f);
        f.Put("head", Turned(12, ".245 .10 | .245 .185 | .263 .185 | .275 .12").To(0, 0, 0, -4), iron, crisp: 20);
        Model pipe = Bent(10, 2, "0 .245 0 .118 | 0 .38 -.008 .112 | .012 .50 -.012 .112 | .03 .62 -.012 .116");
        f.Put("head", pipe, iron, crisp: 25);
        f.Put("head", Turned(10, ".285 .120 | .295 .130 | .325 .130 | .335 .120"), brass, crisp: 20);
        f.Put("head", Turned(10, "0 .098 | .012 .05"), Glow("#FF7A1E"), mouth);
        f.Put("head", Round(3, i => Bent(4, 1, "0 -.03 .108 .010 | 0 .085 .108 .010")), iron, mouth);
        Model cap = Turned(10, "0 .10 | 0 .178 | .012 .178 | .10 .02 | .12 .02");
        return f.Put("head", cap, iron, mouth + new Vector3(.004f, .085f, 0), new(0, 0, -5), 20);
    }

    /// <summary>Held near the mouth end; the gather of glass glows at the far end.</summary>
    static Figure Blowpipe(this Figure f, Paint iron)
    {
        f.Tool("heldR", Rod(-.34f, .88f, .015f, 7), iron).Tool("heldR", Rod(-.20f, .08f, .024f, 7), WOOD);
        Model glass = Turned(9, ".80 .018 | .86 .05 | .95 .105 | 1.04 .112 | 1.12 .075 | 1.155 .02");
        f.Tool("heldR", glass, Glow("#EE6420", .42f), crisp: 20);
        return f.Tool("heldR", Turned(7, ".76 .018 | .80 .030 | .87 .056 | .90 .02"), Glow("#FFA23A", .6f));
    }
}
