/*
 * Builds the ferrywoman, then straps a boat to her chest bone and gives her an oar and a rope.
 * Hull is the one source of the boat's shape: Boat samples it for planks, lining, ribs, rims,
 * bench and stem, telling the layers apart by the lift it passes. Changing a curve in Hull
 * therefore moves all of those together.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The ferrywoman: an upturned boat on her back, its prow over her head, an oar and a coil of rope.</summary>
    public static Figure Wenna()
    {
        Paint skin = "#8A5B42", hair = "#3A2A2E", shirt = "#D9CBAE", scarf = "#C9603C";
        var f = Figure.Woman(1.22f);
        f.Rig.LiesOn("hips .34|chest .38|head .02|foot* .09"); // when she falls, she lies in her boat
        f.Head(skin, "#4FA7B8", hair, jaw: 1.04f, nose: 1.1f, browTilt: .001f).Hands(skin, 1.05f);
        f.Shirt(shirt).Legs("#4B4A5E").Boots("#5E4434", "#8A6A4A", .21f);
        f.Coat(TIDE_CLOTH, vee: .055f).Gown(TIDE_CLOTH, .30f, .09f, LINEN);
        f.WideBelt(DARK_LEATHER, Metal(BRASS, .7f)).Swept(hair);
        f.Carved(hair, c => c.Strand(1, ".06 .10 -.12 .045 | .13 0 -.05 .040 | .15 -.12 .03 .036 | .14 -.24 .06 .008"));
        f.Carved(scarf, c => c.Torus("head", new(0, .235f, -.015f), .132f, .022f, new(12, 0, 0)), .009f);
        return f.Boat().Oar().Rope();
    }

    /// <summary>The boat's side: t runs from the stern at her hips to the prow above her head, u from rim to rim.</summary>
    static Vector3 Hull(float u, float t, float lift)
    {
        // The stern factor grows from .74 at t = 0 to 1 at t = .5, and Min holds it there for the
        // rest of the length.
        float stern = .74f + .26f * Sin(Min(1, t / .5f) * PI / 2);
        // Half the width falls from about .25 at the stern to .006 at the prow, so the sides
        // nearly meet but never quite close.
        float half = .33f * Pow(Max(0, 1 - Pow(t, 2.4f)), .85f) * stern + .006f;
        float rim = -.165f + .42f * Pow(t, 4) + .03f * Pow(1 - t, 3), depth = .25f * (1 - .75f * Pow(t, 5));
        float a = (u * 2 - 1) * PI / 2;
        // At the rims the cosine should be zero but can come out a hair negative in floats, and
        // Pow of a negative number to .8 is NaN; Max prevents that. Lift thus fades from the depth
        // at the rims, where it widens the hull instead.
        float keel = (depth + lift) * Pow(Max(0, Cos(a)), .8f);
        return new(Sin(a) * (half + lift), -.40f + 1.50f * t, rim - keel);
    }

    /// <summary>Eight overlapping planks, bare wood inside, ribs, a rim, a bench and a stem post.</summary>
    static Figure Boat(this Figure f)
    {
        const int planks = 8;
        const float lap = .022f;
        for (int i = 0; i < planks; i++)
        {
            // On either side of the keel line at u = .5, a plank stands .022 proud at its edge
            // nearer the rim and lies flush at its edge nearer the keel. The lap therefore
            // mirrors, and planks 3 and 4 meet flush in the middle.
            float u0 = i / (float)planks, u1 = (i + 1f) / planks, low = i < planks / 2 ? lap : 0;
            Paint paint = i is 0 or planks - 1 ? LINEN : i % 2 == 0 ? TIDE : "#3683B2";
            Vector3 Plank(float u, float t) => Hull(float.Lerp(u1, u0, u), t, float.Lerp(lap - low, low, u));
            f.Put("chest", Sheet(1, 9, .016f, Plank), paint, crisp: 30);
        }
        f.Put("chest", Sheet(8, 7, .010f, (u, t) => Hull(.03f + .94f * u, t * .97f, -.018f)), "#9A6A42", crisp: 30);
        // Samples way at n + 1 points so that both ends, 0 and 1, are included; r is the same
        // thickness all along.
        Model Along(int sides, float r, int n, Func<float, Vector3> way) =>
            Bent(sides, 1, Count(n + 1, i => new Vector4(way(i / (float)n), r)).ToArray());
        foreach (float t in new[] { .24f, .50f, .72f, .86f })
            f.Put("chest", Along(4, .013f, 6, u => Hull(.04f + .92f * u, t, -.03f)), WOOD);
        foreach (int side in new[] { 0, 1 })
            f.Put("chest", Along(5, .020f, 10, t => Hull(side, t, .012f)), WOOD);

        // The prow point is taken at u = .5, where the sine is zero, so the stem sits on the
        // centre line at height 1.10.
        Vector3 bench = Hull(0, .80f, 0), prow = Hull(.5f, 1, 0);
        f.Put("chest", Box(new(bench.X, .050f, .013f), .006f), WOOD, bench with { X = 0, Z = bench.Z - .03f }, new(-20, 0, 0));
        return f.Put("chest", Bent(5, 2, "0 -.30 -.19 .022 | 0 -.06 -.045 .026 | 0 .10 .07 .016"), WOOD, prow);
    }

    static Figure Oar(this Figure f)
    {
        f.Tool("heldR", Rod(-.72f, .80f, .021f, 7), WOOD);
        Model blade = Folded("0 .70 | .035 .72 | .100 .90 | .105 1.20 | .07 1.28 | 0 1.30", .035f, .014f, .01f);
        f.Tool("heldR", blade, TIDE);
        return f.Tool("heldR", Folded("0 1.13 | .108 1.10 | .108 1.17 | 0 1.20", .040f), LINEN);
    }

    /// <summary>A coil over one shoulder.</summary>
    static Figure Rope(this Figure f)
    {
        // Each turn is .006 tighter and .034 higher than the last. The squash along z comes before
        // the 40 degree tilt, so the oval leans as a whole instead of being sheared.
        Model Turn(int i) => Hoop(.235f - i * .006f, .020f, 16).Moved(Matrix4x4.CreateScale(1, 1, .74f));
        return f.Put("chest", Join(Count(3, i => Turn(i).To(0, .03f + i * .034f, .01f, 0, 0, 40))), HEMP, crisp: 50);
    }
}
