/*
 * Builds the whaler by changing one Figure step by step: body, bare and sleeved arm, clothes, fur
 * and hair, then the ribs and the harpoon. The two arms are dressed differently, so Shirt is told
 * to leave the sleeves out and Sleeve is called once for each side. Tattoo goes on the right arm
 * after its skin sleeve. Ribs and Harpoon join small models and fix them to the chest and the
 * right hand.
 */
using System.Numerics;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The whaler: two ribs of a whale arch over him; a harpoon, one sleeve, no words.</summary>
    public static Figure Ivo()
    {
        Paint skin = "#B9825E", hair = "#E0DBD2", hide = "#2C5F84", fur = "#9097A6";
        var f = Figure.Man(1.2f);
        f.Head(skin, "#7FB4C8", hair, jaw: 1.1f, nose: 1.2f, browTilt: .004f, lid: .002f).Hands(skin, 1.15f);
        f.Shirt(skin, sleeves: false).Sleeve("R", skin).Sleeve("L", hide, .016f).Tattoo("#2E5F88");
        f.Legs("#3E4458").Boots("#4C4650", fur, .20f).Coat(hide, .19f).Gown(hide, .27f, .07f, fur);
        f.WideBelt(DARK_LEATHER, BONE).Strap(DARK_LEATHER, BONE, -1);
        // The ball puts fur on armL only, the arm that wears the hide sleeve.
        f.Carved(fur, c => c.Torus("chest", new(0, .18f, -.01f), .135f, .052f, new(-12, 0, 0), 1.15f)
            .Ball("armL", new(.01f, 0, 0), new(.115f, .085f, .11f)), .013f, .01f, 10);
        const string moustache = ".004 .092 .134 .012 | .038 .080 .140 .022 | .076 .038 .120 .021 | .090 -.035 .098 .004";
        f.Carved(hair, c => c.Strands(moustache), .007f, .004f);
        f.Carved(hair, c => c.Strand(1, "0 .30 -.06 .05 | 0 .36 -.12 .040 | 0 .30 -.21 .034 | 0 .12 -.22 .005"), .009f, .006f);
        return f.Ribs().Harpoon();
    }

    /// <summary>Two rings round the bare arm.</summary>
    static Figure Tattoo(this Figure f, Paint ink)
    {
        // Cone and Band get the same two heights, so the ink ends where the band does: Ring(-.10,
        // .012) covers y -.112 to -.088.
        void Ring(float y, float half) => f.Carved(ink, c =>
            c.Cone("armR", new(0, y - half, 0), new(0, y + half, 0), .070f, .070f).Band("armR", y - half, y + half));
        Ring(-.10f, .012f);
        Ring(-.135f, .007f);
        return f;
    }

    /// <summary>They cross above him and are tied together there.</summary>
    static Figure Ribs(this Figure f)
    {
        const string rib = ".08 -.12 -.17 .032 | .33 .08 -.22 .052 | .50 .46 -.21 .058 | " +
            ".42 .86 -.14 .050 | .10 1.13 -.07 .030 | -.10 1.22 -.05 .010";
        // The mirrored rib is moved back by .04, so the two pass one behind the other where they
        // cross instead of running through each other.
        Model left = Bent(6, 4, rib), right = left.Moved(Matrix4x4.CreateTranslation(0, 0, -.04f), mirror: true);
        f.Put("chest", left, BONE, crisp: 30).Put("chest", right, BONE, crisp: 30);
        Model knot = Join(Count(3, i => Hoop(.064f, .016f, 9).To(0, i * .03f - .03f, 0)));
        // Both ties sit halfway in depth between the ribs. Near the crossing one rib is at about z
        // -.06 and the other at -.10, hence -.08 for the upper knot.
        return f.Put("chest", Join(knot.To(0, -.10f, -.19f, 90), knot.To(0, 1.17f, -.08f, 0, 0, 90)), HEMP);
    }

    static Figure Harpoon(this Figure f)
    {
        var iron = Metal("#AEB8C6", .7f);
        // The iron starts at .66 while the wood ends at .72, an overlap that leaves no gap at the
        // joint.
        f.Tool("heldR", Rod(-.66f, .72f, .019f, 7), WOOD).Tool("heldR", Rod(.66f, .98f, .012f, 6), iron);
        f.Tool("heldR", Sawn("0 .92 | .095 .84 | .06 1.02 | 0 1.22 | -.03 1.05 | -.02 .96", .028f, .010f), iron);
        return f.Tool("heldR", Join(Count(5, i => Hoop(.028f, .011f, 8, 4).To(0, .50f + i * .024f, 0))), HEMP);
    }
}
