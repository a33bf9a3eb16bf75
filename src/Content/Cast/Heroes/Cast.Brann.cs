/*
 * Builds the smith as one Figure that is changed in place: the results of the chained calls are
 * dropped between statements, yet the next line goes on from the same f. Brann sets the build
 * first, adds body and clothes, then beard, hair and shoulder piece, and ends with the maul. The
 * helpers hang their pieces on bones by name. Beard and Mane collect their locks in one clay, and
 * nothing of it is on the figure until it is handed to Put.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The smith: broad, bearded, one great pauldron, a maul with a coal in it.</summary>
    public static Figure Brann()
    {
        Paint skin = "#D8A27E", hair = "#B4502A", red = "#9C3A30", iron = Metal("#7F889B", .55f), brass = Metal(BRASS, .7f);
        var f = Figure.Man(1.14f);
        f.Belly = .85f;
        f.Head(skin, "#C9761F", hair, 1.08f, 1.15f, .004f, .002f).Hands(skin, 1.15f).Shirt("#DCC9A6").Legs("#4B3F4E").Boots("#6B4631", "#CDB088", .16f);
        // Trim is given f.BodyShape as it stands at this call, so the build, Belly included, has
        // to be set above it.
        f.Vest(red, .013f, -.05f, .19f, .075f).Trim(brass, f.BodyShape, "hips", -.035f, .008f, .018f).Skirt(red, .26f, .07f, .035f, 26, .165f);
        // Points of the flap with x above 0 follow thighL. The rest follow thighR, and a point at
        // exactly x 0 is among them.
        f.Tabard(Outline.Mirrored(0, -.34f, .085f, -.31f, .110f, -.10f, .095f, .03f), .022f, .006f, LEATHER, new(0, 0, .196f), -15, .72f);
        f.Belt(DARK_LEATHER, brass, .035f, .032f, .024f).Beard(hair).Mane(hair);
        f.Pauldron("armL", iron, brass, 1.14f, 3).Strap(DARK_LEATHER, brass).FurCollar("#C9A878");
        // Each stud leans by its own x, -x * 480 + 8 degrees: x .118 gives about -48.6 and x -.040
        // gives 27.2, so they fan out over the shoulder.
        foreach (var (x, y) in new[] { (.045f, .125f), (.118f, .072f), (-.040f, .118f) })
            f.Put("armL", Rod(0, .055f, .019f, 6, .25f), brass, new(x, y, 0), new(0, 0, -x * 480 + 8), 30);
        return f.Cuffs(DARK_LEATHER, brass).Maul(brass);
    }

    /// <summary>A flap of cloth or leather that hangs in front and follows the thighs.</summary>
    static Figure Tabard(this Figure f, Vector2[] outline, float thick, float bevel, Paint cloth, Vector3 at, float lean, float still) =>
        f.Put("hips", Sawn(outline, thick, bevel), cloth, at, new(lean, 0, 0), follow: p => ("hips", p.X > 0 ? "thighL" : "thighR", still));

    /// <summary>Seven locks and a moustache.</summary>
    static Figure Beard(this Figure f, Paint hair)
    {
        var beard = f.Clay(hair, .008f, .005f).Carve(.0014f, 12);
        for (int i = -3; i <= 3; i++)
        {
            // side runs from -1 to 1, and mid is 0 at the outer locks and 1 at the centre. The
            // tips therefore hang to y -.16 in the middle but only to -.085 at the sides. odd
            // brings locks 1 and 3 on either side forward by .006, so that neighbours don't lie
            // level.
            float side = i / 3f, mid = 1 - side * side, odd = Abs(i) % 2 * .006f;
            beard.Lock("head", 1, new(side * .100f, .118f - .045f * mid, .030f + .066f * mid, .016f),
                new(side * .098f, .045f, .048f + .072f * mid + odd, .030f),
                new(side * .074f, -.035f - .03f * mid, .070f + .050f * mid + odd, .027f),
                new(side * .034f, -.085f - .075f * mid, .085f + .03f * mid, .005f));
        }
        const string moustache = ".004 .090 .132 .009 | .034 .082 .136 .016 | .068 .056 .122 .013 | .092 .020 .098 .003";
        return f.Put(beard).Put(f.Clay("#C9683A", .007f, .004f).Carve(.001f, 12).Strands(moustache));
    }

    static Figure Mane(this Figure f, Paint hair)
    {
        // The box cuts the face free from the ball of hair. The locks are added after that cut.
        var mane = f.Clay(hair, .009f, .006f).Carve(.0016f, 12).Ball("head", new(0, .212f, -.032f), new(.130f, .112f, .128f))
            .Box("head", new(0, .13f, .12f), new(.09f, .105f, .09f), .03f, op: Op.Cut, blend: .02f);
        // Each lock runs from the brow over the crown to the nape. The crest drops with the
        // distance from the middle: y .318 at i 0, .270 at i 3.
        for (int i = -3; i <= 3; i++)
            mane.Lock("head", 1, new(i * .030f, .275f - Abs(i) * .010f, .085f - Abs(i) * .006f, .012f),
                new(i * .036f, .318f - Abs(i) * .016f, .03f, .030f), new(i * .040f, .290f - Abs(i) * .018f, -.09f, .034f),
                new(i * .038f, .15f, -.150f, .030f), new(i * .030f, .02f, -.135f, .005f));
        return f.Put(mane);
    }

    static Figure FurCollar(this Figure f, Paint fur) =>
        f.Put(f.Clay(fur, .012f, .008f).Carve(.0030f, 10).Torus("chest", new(0, .175f, -.010f), .120f, .040f, new(-12, 0, 0), 1.15f));

    /// <summary>On both faces a coal glows behind a star.</summary>
    static Figure Maul(this Figure f, Paint brass)
    {
        // The star and the end bands below repeat this height of .60 as a literal, so moving the
        // head means changing them too.
        Vector3 head = new(0, .60f, 0);
        f.Tool("heldR", Rod(-.30f, .56f, .020f), WOOD).Tool("heldR", Rod(-.34f, -.28f, .032f), brass)
            .Tool("heldR", Box(new(.155f, .088f, .088f), .022f), Metal("#6A7284", .4f), head)
            .Tool("heldR", Box(new(.045f, .102f, .102f), .014f), brass, head);
        foreach (int s in new[] { 1, -1 })
            f.Tool("heldR", Sawn(Outline.Star(8, .048f, .024f), .012f, .003f), Paint.Of("#FF8A2A", 0, .3f, .8f), new(0, .60f, s * .104f))
                .Tool("heldR", Box(new(.020f, .098f, .098f), .012f), brass, new(.140f * s, .60f, 0));
        return f;
    }
}
