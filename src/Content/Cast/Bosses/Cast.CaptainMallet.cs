/*
 * Builds the hammer-headed drummer as one Figure. CaptainMallet dresses a stock man's body, then
 * passes it to HammerHead, HammerFace and Drum, which add their parts to that same figure and
 * return it for the next call. No Head call is made: the barrel on the head bone takes its place,
 * and the face finds the barrel through the two HAMMER constants.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>A tool that took it personally: the head is the hammer, the drum calls the others.</summary>
    public static Figure CaptainMallet()
    {
        Paint coat = DUSK_CLOTH, cream = "#E4D8BE", brass = Metal(BRASS, .7f);
        var f = Figure.Man(1.22f);
        f.Hands(cream, 1.15f).Shirt(coat).Legs(cream).Boots("#2E2636", brass, .23f).Vest(coat, .016f, -.05f, .20f);
        f.Gown(coat, .28f, .10f, brass, .02f, open: 34).Belt(cream, brass, .04f, high: .036f);
        f.Strap(cream, brass).Strap(cream, brass, -1).Cuffs(cream, brass).Collar(coat, brass, .09f, .03f, 40);
        Model brush = Join(Turned(10, "-.02 .115 | 0 .120 | .045 .06 | .055 .02"), Round(10, i => Rod(-.085f, .01f, .012f, 4).To(0, 0, .110f)));
        f.Put("arm*", brush, brass, new(.03f, .045f, 0), new(0, 0, -14));
        return f.HammerHead(brass).HammerFace().Drum(coat, brass);
    }

    /// <summary>
    /// The barrel's own profile is written out in HammerHead and peaks at .209, so a new radius has
    /// to be entered there as well as here.
    /// </summary>
    const float HAMMER_UP = .27f, HAMMER_ROUND = .205f; // the barrel's height above the neck, and its radius

    static Figure HammerHead(this Figure f, Paint brass)
    {
        f.Put("neck", Turned(8, "-.10 .062 | .30 .070"), WOOD, crisp: 20);
        Model barrel = Turned(11, "-.40 .148 | -.37 .197 | -.16 .209 | .16 .209 | .37 .197 | .40 .148").To(0, HAMMER_UP, 0, 0, 0, 90);
        f.Put("head", barrel, "#A9713F", crisp: 20);
        // The barrel has thinned to about .202 at .285 from its middle, so the band's .201 edges
        // meet the wood and its .221 crown stands .02 proud.
        Model band = Turned(11, "-.035 .201 | -.030 .221 | .030 .221 | .035 .201").To(.285f, HAMMER_UP, 0, 0, 0, 90);
        f.Put("head", Both(band), Metal(IRON, .5f), crisp: 20);
        Model badge = Join(Turned(7, "0 .05 | .05 .05 | .07 .03"), Spark(.10f, .03f).To(0, .15f, 0));
        return f.Put("head", badge, brass, new(0, HAMMER_UP + HAMMER_ROUND - .01f, 0));
    }

    /// <summary>Carved into the barrel: hard eyes, harder brows, a moustache.</summary>
    static Figure HammerFace(this Figure f)
    {
        // Parts are modelled around x 0 and mirrored before they move to the barrel's front, so
        // the eye at .085 also gives the one at -.085.
        void Add(Model m, Paint p) => f.Put("head", Both(m), p, new(0, HAMMER_UP, HAMMER_ROUND));
        Model eye = Sawn("-.052 -.020 | .040 -.028 | .052 .020 | -.052 .034", .03f);
        const string moustache = ".012 -.050 .018 .024 | .085 -.085 .016 .032 | .165 -.060 -.005 .024 | .205 0 -.03 .006";
        Add(eye.To(.085f, .035f, .004f), Glow("#B98AF0", .7f));
        Add(Box(new(.088f, .030f, .040f), .010f).To(.092f, .095f, -.014f, -14, 0, 17), "#6E4426");
        Add(Bent(6, 3, moustache), "#4E3222");
        Model nose = Turned(6, "-.01 .022 | .03 .040 | .05 .02");
        return f.Put("head", nose, "#8E5A32", new(0, HAMMER_UP - .01f, HAMMER_ROUND), new(90, 0, 0));
    }

    static Figure Drum(this Figure f, Paint coat, Paint brass)
    {
        const float r = .195f, high = .13f;
        void Add(Model m, Paint p) => f.Put("hips", m, p, new(.04f, 0, .36f), new(16, 0, -6), 35);
        // Pegs lie a fourteenth of a turn apart, even ones at the top and odd ones at the bottom.
        // The lacing closes only because 14 is even: peg 14 falls on peg 0 again.
        Vector3 Edge(int i) => new(Sin(i * PI / 7) * r, i % 2 == 0 ? high : -high, Cos(i * PI / 7) * r);
        Vector4 Peg(int i) => new(Edge(i) * 1.02f, .006f);
        Add(Turned(14, -high, r, high, r), coat);
        Add(Turned(14, high - .005f, r * .98f, high + .012f, r * .90f), "#EFE6D2");
        Add(Join(Hoop(r + .006f, .017f, 16).To(0, high, 0), Hoop(r + .006f, .017f, 16).To(0, -high, 0)), brass);
        Add(Join(Count(14, i => Bent(4, 1, Peg(i), Peg(i + 1)))), "#EFE6D2");
        Model stick = Join(Rod(-.08f, .32f, .013f, 6), Turned(6, ".30 .012 | .33 .030 | .37 .026 | .39 .006"));
        return f.Tool("heldL", stick, WOOD).Tool("heldR", stick, WOOD);
    }
}
