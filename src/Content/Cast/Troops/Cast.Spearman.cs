/*
 * Builds the line soldier from a stock man, clothing first, then shield and spear. KettleHat,
 * LineShield and Spear each add their pieces to the figure they are given and return it, so they
 * can stand anywhere in a chain. Several pieces take the Team paint, so one figure serves either
 * side.
 */
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The man of the line: kettle hat, tabard and shield in the colour of his side, a spear.</summary>
    public static Figure Spearman()
    {
        Paint steel = Metal("#8E98AA", .5f), brass = Metal(BRASS);
        var f = Figure.Man(.98f);
        f.Head("#CF9A78", "#5A4634", "#5B3B28", 1, 1.05f, .002f, .001f).Hands("#7A5638", 1.05f).Shirt(Metal("#77808F", .25f)).Legs("#5A4A48");
        f.Boots("#5E3F2C", "#8A6A4A", .13f).Vest(Team, .014f, -.05f, .185f).Skirt(Team, .25f, .06f, .03f, 34, .152f);
        f.Belt(DARK_LEATHER, brass, .03f, .024f, .022f).Cuffs(LEATHER, DARK_LEATHER).KettleHat(steel, "#5A3A28");
        // The tilted box cuts away the lower part of the ball and leaves a cap of steel over the
        // shoulder.
        f.Put(f.Clay(steel, .011f, .02f).Carve(.002f, 14).Ball("arm*", new(.012f, 0, 0), new(.100f, .092f, .096f))
            .Box("arm*", new(0, -.13f, 0), new(.3f, .1f, .3f), .01f, new(0, 0, 12), Op.Cut, .01f));
        return f.LineShield(steel).Spear(steel);
    }

    static Figure KettleHat(this Figure f, Paint steel, Paint band)
    {
        const string hat = "0 .185 0 .200 .215 | 0 .200 0 .212 .228 | 0 .222 0 .150 .158 | 0 .290 -.004 .132 .138 | 0 .345 -.006 .085 .09 | 0 .385 -.006 .012";
        // Follows the crown of the hat: at height .246 that is about .144 by .151 wide, so the
        // ribbon's .152 by .160 stands out by some .009. Reshape the two together, or the ribbon
        // sinks into the steel.
        const string ribbon = "0 .216 0 .158 .166 | 0 .220 0 .164 .172 | 0 .246 -.002 .152 .160 | 0 .250 0 .142 .15";
        return f.Put("head", Loft(12, hat), steel, crisp: 24).Put("head", Loft(12, ribbon), band, crisp: 24);
    }

    /// <summary>Lies on the outer forearm.</summary>
    static Figure LineShield(this Figure f, Paint steel)
    {
        var outline = Outline.Mirrored(0, -.36f, .10f, -.20f, .165f, .02f, .170f, .15f, .12f, .20f, 0, .215f);
        // A larger out1 lifts a layer further off the arm; the quarter turn makes the flat shapes
        // face that way.
        void Add(Model m, Paint paint, float out1) => f.Put("foreL", m, paint, new(.075f + out1, -.13f, .02f), new(0, 90, 0));
        Add(Sawn(outline, .03f, .010f, .045f), steel, 0);
        // At 86 percent the widest point falls from .170 to .146, which leaves a steel rim of .024
        // round the colour.
        Add(Sawn([.. outline.Select(p => p * .86f)], .03f, .006f, .045f), Team, .010f);
        Add(Sawn(Outline.Star(8, .080f, .034f), .02f, .006f, .008f), "#EADBB8", .068f);
        return f.Tag("keep");
    }

    /// <summary>
    /// The blade starts at .74, inside a shaft that ends at .78, so no gap shows. The coloured ring
    /// from .72 to .78 is wider than both and covers the joint.
    /// </summary>
    static Figure Spear(this Figure f, Paint steel) => f.Tool("heldR", Rod(-.62f, .78f, .015f, 7), WOOD).Tag("keep")
        .Tool("heldR", Loft(4, "0 .74 0 .020 | 0 .80 0 .022 | 0 .85 0 .052 .014 | 0 1.02 0 .002"), steel, crisp: 20).Tag("keep")
        .Tool("heldR", Rod(.72f, .78f, .024f, 7), Team);
}
