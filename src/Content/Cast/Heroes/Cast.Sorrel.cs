/*
 * Builds the archer by layering clothes, hair and gear onto one Figure: each call works on the
 * same f and hands it back, which is what lets the calls chain. Sorrel sets up the body and its
 * coverings, then passes it to Quiver and finally to Bow. Quiver hangs on the chest bone, with its
 * arrows placed from the same anchor and angles as the case.
 */
using System.Numerics;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The archer: hooded, in leaves, with a tall bow and a full quiver.</summary>
    public static Figure Sorrel()
    {
        Paint skin = "#E2B08C", hair = "#8A4B2A", moss = "#6E8B3D", dark = "#3F5A3C", tan = "#B98A56", brass = Metal(BRASS, .7f);
        var f = Figure.Woman(1, Wardrobe.ARCHERY);
        f.Head(skin, "#5E9A3C", hair, .95f, .85f, .002f, .0005f).Hands(skin, .9f).Shirt("#D9C7A0").Legs("#5B4636").Boots("#6E4A30", dark, .20f);
        f.Vest(tan, .013f, -.06f, .19f, .05f).Skirt(moss, .25f, .075f, .06f, 30, .150f).Belt(DARK_LEATHER, brass, .03f, .022f, .022f);
        f.Cuffs(DARK_LEATHER, tan).Hood(dark).Mantle(moss).Strap(DARK_LEATHER, brass, -1).Cape(dark, .62f, .20f, .10f, .02f);
        f.Put(f.Clay(hair, .008f, .006f).Carve(.0014f, 12)
            .Strands("-.01 .275 .105 .016 | .060 .245 .118 .024 | .105 .165 .085 .020 | .108 .07 .075 .014 | .095 0 .095 .003"));
        return f.Quiver().Bow("#8F5B2F", DARK_LEATHER);
    }

    static Figure Quiver(this Figure f)
    {
        Vector3 at = new(.06f, .04f, -.24f);
        const float lean = -6, side = -28;
        f.Put("chest", Loft(8, "0 -.20 0 .045 | 0 -.19 0 .055 | 0 .17 0 .068 | 0 .19 0 .060 | 0 .16 0 .052"), LEATHER, at, new(lean, 0, side));
        var feather = Sawn(Outline.Mirrored(0, .20f, .022f, .215f, .022f, .275f, 0, .29f), .006f, .002f);
        foreach (var (x, z) in new[] { (0f, .02f), (.028f, -.01f), (-.025f, -.015f), (0, -.03f) })
        {
            // The offset inside the quiver is rotated by the same lean and side as the case before
            // the anchor is added, so the four arrows stay grouped round its tilted axis. Adding a
            // bare (x, 0, z) would shift them off that axis.
            var arrow = at + Vector3.Transform(new(x, 0, z), Rotation(lean, 0, side));
            f.Put("chest", Rod(.1f, .30f, .007f, 5), WOOD, arrow, new(lean, 0, side));
            foreach (int turn in new[] { 0, 90 }) f.Put("chest", feather, "#F0E4C8", arrow, new(lean, turn, side));
        }
        return f;
    }
}
