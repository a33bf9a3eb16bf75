/*
 * Builds a four-legged boar from the ready beast rig, whose forelegs are the arm, fore and hand
 * bones. Thornback carves the hide, jaw and mouth glow, puts on the hooves, then chains the
 * methods for face, hedge, briars and star, each adding to the same figure. Clay suits what must
 * melt together or be cut, and models suit what keeps its edges. The hedge takes its scatter from
 * seeded dice, so the order of the throws is part of its look.
 */
using System.Numerics;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>A boar with a clipped hedge on his back. In the hedge shines the star that he swallowed.</summary>
    public static Figure Thornback()
    {
        Paint hide = "#6E5348", dark = "#3A2D34";
        var f = new Figure(Rig.Beast("head 1.28|jaw 1.28|hand 1.1|foot 1.1"));
        // One clay for trunk, head and legs lets them run into one skin. The upper legs ask for a
        // wide blend of .05 where they meet the body, the lower legs for .02 so that they stay
        // lean.
        f.Carved(hide, c => c
            .Ball("chest", new(0, .02f, 0), new(.245f, .285f, .28f)).Ball("spine", new(0, 0, -.03f), new(.215f, .225f, .28f))
            .Ball("hips", new(0, 0, .02f), new(.180f, .200f, .21f)).Ball("neck", new(0, -.02f, .02f), new(.200f, .225f, .20f))
            .Ball("head", new(0, 0, .05f), new(.145f, .150f, .18f))
            .Cone("head", new(0, -.01f, .14f), new(0, -.045f, .32f), .100f, .066f)
            .Cone("arm*", new(0, .04f, 0), new(0, -.17f, -.01f), .145f, .092f, blend: .05f)
            .Cone("fore*", new(0, 0, 0), new(0, -.12f, 0), .090f, .066f, blend: .02f)
            .Cone("thigh*", new(-.01f, .04f, .01f), new(0, -.17f, .02f), .150f, .090f, blend: .05f)
            .Cone("shin*", new(0, 0, 0), new(0, -.13f, -.03f), .086f, .060f, blend: .02f), .016f, .07f);
        // Carved apart from the hide, so that the jaw does not melt into the snout above it.
        f.Carved(hide, c => c.Cone("jaw", new(0, -.05f, .04f), new(0, -.055f, .22f), .070f, .042f), .011f, .02f);
        // The glow hangs on the head, not on the jaw, and so stays in place when the jaw bone
        // moves.
        f.Carved(Glow("#FFC24A", .7f), c => c.Cone("head", new(0, -.085f, .12f), new(0, -.095f, .25f), .045f, .034f), .011f);
        foreach (var hoof in new[] { "hand*", "foot*" })
            f.Put(hoof, Turned(7, "-.085 .085 | -.075 .094 | -.01 .072 | .02 .064"), dark, new(0, 0, .012f), crisp: 25);
        return f.BoarFace(dark, "#E4D7B8").Bush().Briars().Star();
    }

    static Figure BoarFace(this Figure f, Paint dark, Paint tusk)
    {
        Vector3 nostril = new(.013f, .019f, .014f), eye = new(.016f, .017f, .020f);
        // The cuts must follow the disc, for they take away from what is already there. The disc's
        // face is near .396 at the nostrils and the pits reach back to .388, which leaves hollows
        // about .008 deep.
        f.Carved("#A8705E", c => c.Ball("head", new(0, -.040f, .365f), new(.070f, .062f, .034f))
            .Ball("head", new(.027f, -.036f, .402f), nostril, op: Op.Cut, blend: .006f)
            .Ball("head", new(-.027f, -.036f, .402f), nostril, op: Op.Cut, blend: .006f), .008f, .012f);
        f.Carved(Glow("#FFB52E", .6f), c => c.Ball("head", new(.108f, .045f, .165f), eye).Ball("head", new(-.108f, .045f, .165f), eye), .005f, .004f);
        f.Carved(dark, c => c.Strands(".055 .085 .225 .014 | .105 .078 .175 .020 | .135 .060 .11 .008"), .007f);
        const string great = ".055 -.03 .16 .030 | .130 -.01 .22 .030 | .165 .09 .24 .022 | .130 .20 .21 .003";
        // The great tusks sit on the jaw and swing with it, while the smaller pair below belongs
        // to the head.
        f.Put("jaw", Both(Bent(6, 3, great)), tusk);
        f.Put("head", Both(Bent(5, 3, ".070 -.05 .25 .022 | .125 -.03 .30 .020 | .130 .05 .33 .003")), tusk);
        // The leaf is turned over about its own root first and carried to the skull second; in the
        // other order the half turn would swing it away from its place.
        Model ear = Leaf(.17f, .11f, .02f).To(0, 0, 0, 180).To(.10f, .10f, -.03f, 0, 20, -52);
        return f.Put("head", Both(ear), "#5A4238", crisp: 20);
    }

    /// <summary>Lumps like the crowns of trees. Somebody has clipped top and back as far as he dared; ivy and roses did the rest.</summary>
    static Figure Bush(this Figure f)
    {
        // The two cuts come last so that they shear the finished mass. The top one has its
        // underside near .585 where the tallest spine ball reaches .65, and the back one starts at
        // -.22 where the hip ball reaches -.25.
        f.Carved("#587C3C", c => c
            .Ball("hips", new(0, .22f, -.05f), new(.25f, .24f, .20f)).Ball("hips", new(.09f, .36f, .06f), new(.20f, .18f, .19f))
            .Ball("spine", new(-.08f, .34f, -.10f), new(.23f, .25f, .22f))
            .Ball("spine", new(.08f, .40f, .08f), new(.23f, .25f, .22f))
            .Ball("spine", new(0, .22f, .05f), new(.29f, .24f, .30f))
            .Ball("chest", new(-.07f, .42f, -.04f), new(.22f, .24f, .20f))
            .Ball("chest", new(.06f, .34f, .10f), new(.23f, .22f, .19f))
            .Box("spine", new(0, 1.085f, -.2f), new(1, .5f, .62f), .01f, new(-7, 0, 3), op: Op.Cut, blend: .02f)
            .Box("hips", new(0, .2f, -.72f), new(1, 1, .5f), .01f, new(-6, 0, 0), op: Op.Cut, blend: .02f), .030f, .05f, 7);

        // Leaves and roses draw from this one sequence in turn, so an added Roll or another count
        // shifts whatever is thrown after it.
        var any = new Dice(11); // its dice: the same throw every time
        foreach (var (bone, y, z) in new[] { ("hips", .16f, 0f), ("spine", .10f, -.02f), ("chest", .16f, .02f) })
        {
            Model Ivy(int i)
            {
                // Even i gives -1 and odd i gives 1, so the fourteen leaves of a bone fall seven
                // to a side.
                int s = i % 2 * 2 - 1;
                Model leaf = Leaf(any.Roll(.13f, .18f), .11f, .018f).To(0, 0, 0, any.Roll(-30, -4)).To(0, 0, 0, 0, s * any.Roll(60, 120));
                return leaf.To(s * any.Roll(.235f, .275f), y + any.Roll(-.02f, .14f), z + any.Roll(-.17f, .17f));
            }
            // The two roses go one to each side. Their height starts at .40 whatever the bone, so
            // of the bone's own numbers they use z alone.
            Model Rose(int i) => Turned(6, "-.05 .02 | -.01 .060 | .03 .052 | .055 .015")
                .To((i * 2 - 1) * any.Roll(.14f, .2f), .40f + any.Roll(0, .06f), z + any.Roll(-.1f, .1f));
            f.Put(bone, Join(Count(14, Ivy)), "#86A84A", crisp: 20).Put(bone, Join(Count(2, Rose)), "#C8506A", crisp: 20);
        }
        return f;
    }

    const string BRIAR = "#5E3844";

    /// <summary>Over the head like antlers, and in a row down the back.</summary>
    static Figure Briars(this Figure f)
    {
        // The side shoots begin on the main stem: .17 .54 .12 is the exact middle of its first two
        // points. Move the stem and they must move with it. Joining before Both mirrors the whole
        // antler at once.
        f.Put("chest", Both(Join(
            Bent(6, 3, ".10 .42 .08 .050 | .24 .66 .16 .042 | .30 .80 .36 .028 | .18 .84 .56 .004"),
            Bent(5, 1, ".25 .67 .17 .026 | .38 .82 .12 .003"), Bent(5, 1, ".30 .79 .34 .022 | .40 .92 .40 .003"),
            Bent(5, 1, ".17 .54 .12 .026 | .10 .72 .20 .003"))), BRIAR);
        // Each thorn stands .13 further back and .01 lower than the last, and i % 3 sways the row:
        // x runs -.07, 0, .07, -.07, 0.
        Model Thorn(int i) => Bent(5, 2, "0 .50 .16 .040 | .03 .68 .15 .026 | 0 .79 .08 .003").To((i % 3 - 1) * .07f, -i * .01f, -i * .13f);
        return f.Put("spine", Join(Count(5, Thorn)), BRIAR);
    }

    /// <summary>On each side a wreath of twigs, and the star looks out.</summary>
    static Figure Star(this Figure f)
    {
        // Parts are built facing forward; this turns them to face sideways, sets them .29 out on
        // the flank and mirrors them. For the calls below, z therefore means outward.
        void Add(Model m, Paint p) => f.Put("spine", Both(m.To(0, 0, 0, 0, 90).To(.29f, .28f, .06f)), p, crisp: 25);
        Add(Join(Hoop(.150f, .030f, 11, 5), Hoop(.168f, .016f, 9, 4).To(0, .02f, 0, 6)).To(0, 0, 0, 90), BRIAR);
        Add(Turned(9, "-.05 .145 | 0 .135").To(0, 0, 0, 90), "#2A2030");
        // Lifted .015 so that the star stands before the dark disc, whose face is at 0. Its .165
        // reaches past the .150 ring into the twigs.
        Add(Spark(.165f, .05f).To(0, 0, .015f), Glow("#FFD257", .9f));
        return f;
    }
}
