/*
 * Builds the barrel-bodied cooper on a skeleton of his own proportions instead of a stock man's.
 * Cooper makes the rig from a Stature, adds head and hands, then chains Barrel, BeardOfShavings,
 * CoopersLimbs and BarrelMaul, all of which change the one figure and return it. Staves, lids,
 * hoops and tap are placed from the chest bone, and their numbers must agree with the bulge that
 * Stave computes.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>He made every barrel in the cellar, and at last one that fits himself.</summary>
    public static Figure Cooper()
    {
        Paint skin = "#D8A07C", beard = "#B0562E", iron = Metal("#7A7F90", .5f);
        var broad = new Stature
        {
            Hip = .48f, Waist = .12f, Trunk = .24f, Neck = .30f, Throat = .03f, Shoulder = .40f, ShoulderUp = .10f,
            Upper = .24f, Fore = .23f, Stride = .16f, Thigh = .19f, Shin = .18f, Sizes = "head 1.25|hand 1.6|foot 1.5|held 1.3"
        };
        var f = new Figure(broad.Rig(), 1.2f);
        f.Rig.LiesOn("hips .34|chest .40|head .12|foot* .14|fore* .07");
        f.Head(skin, "#4A6A3A", beard, jaw: 1.12f, nose: 1.35f, browTilt: -.012f, lid: .006f).Hands(skin, 1.1f);
        return f.Barrel(iron).BeardOfShavings(beard).CoopersLimbs(skin).BarrelMaul(iron);
    }

    /// <summary>Sixteen staves and three hoops, with a tap where others have a buckle.</summary>
    static Figure Barrel(this Figure f, Paint iron)
    {
        const int staves = 16;
        string[] oak = ["#A87444", "#9A6A3E", "#B27E4C"];
        for (int i = 0; i < staves; i++)
        {
            float mid = i * 2 * PI / staves;
            Vector3 Stave(float u, float t)
            {
                // A stave takes 94% of its 22.5 degrees, about 21.2, which leaves a gap of 1.3 to
                // its neighbour. The sine gives the bulge: radius .315 at both ends and .445
                // halfway down.
                float a = mid + PI / staves * .94f * (1 - 2 * u), r = .315f + .13f * Sin(t * PI);
                return new(Sin(a) * r, .24f - .66f * t, Cos(a) * r);
            }
            f.Put("chest", Sheet(1, 6, .030f, Stave), oak[i % 3], crisp: 25);
        }
        // At this height the staves are about .358 from the axis, so a lid of .325 fits inside
        // them, and they rise past it to .24.
        f.Put("chest", Turned(staves, ".17 .02 | .175 .325 | .20 .325 | .205 .02"), "#7A5230", crisp: 20);
        f.Put("chest", Turned(staves, "-.39 .10 | -.39 .31 | -.38 .31 | -.38 .10"), "#5E3E28", crisp: 20);
        // Repeats the radius and height of Stave, plus .018 to lie outside the wood. For t = .10
        // that is radius .373 at height .174; change the curve in both places or the hoops float
        // or sink.
        foreach (float t in new[] { .10f, .40f, .62f, .90f })
            f.Put("chest", Hoop(.315f + .13f * Sin(t * PI) + .018f, .020f, 20, 4), iron, new(0, .24f - .66f * t, 0));
        Model tap = Join(Rod(0, .11f, .030f, 8).To(0, 0, 0, 90), Rod(-.05f, .05f, .014f, 6).To(0, .035f, .085f, 0, 0, 90), Rod(-.055f, 0, .018f, 6).To(0, 0, .10f));
        return f.Put("chest", tap, Metal(BRASS, .7f), new(0, -.20f, .44f));
    }

    /// <summary>Long curls, as they come off the plane.</summary>
    static Figure BeardOfShavings(this Figure f, Paint beard)
    {
        const string locks = ".035 -.05 .12 .055 | .05 -.09 .22 .055 | .055 -.16 .32 .050 | .05 -.28 .36 .036 | .08 -.36 .37 .010";
        const string cheeks = ".085 .00 .06 .045 | .105 -.07 .12 .045 | .12 -.11 .22 .040 | .14 -.20 .32 .022";
        f.Carved(beard, c => c.Strands(locks).Strands(cheeks).Strands(".02 -.005 .135 .022 | .075 -.03 .135 .018 | .12 -.01 .115 .006"), .010f, .006f, 12);
        f.Put("head", Turned(12, ".085 .140 | .10 .165 | .13 .150 | .20 .135 | .215 .06"), "#5E7048", crisp: 22);
        return f.Put("head", Rod(-.06f, .10f, .013f, 6).To(.15f, .13f, .02f, 70, 20), "#E2C48A");
    }

    /// <summary>
    /// These sizes are written by hand and do not read the Stature, so new limb lengths in Cooper
    /// have to be matched here.
    /// </summary>
    static Figure CoopersLimbs(this Figure f, Paint skin) => f
        .Carved("#C9B48C", c => c.Ball("arm*", new(0, 0, 0), new Vector3(.115f)).Cone("arm*", new(0, -.04f, 0), new(0, -.20f, 0), .090f, .078f), .014f, .01f)
        .Carved(skin, c => c.Cone("fore*", new(0, .01f, 0), new(0, -.20f, 0), .076f, .066f), .014f, .01f)
        .Carved("#5A4A3A", c => c.Cone("thigh*", new(0, .05f, 0), new(0, -.17f, 0), .125f, .105f).Cone("shin*", new(0, .02f, 0), new(0, -.14f, 0), .100f, .086f), .014f, .01f)
        .Carved(DARK_LEATHER, c => c.Ball("foot*", new(0, -.04f, 0), new(.076f, .058f, .075f))
            .Ball("foot*", new(0, -.05f, .080f), new(.082f, .048f, .090f)).Soles(), .012f, .02f);

    static Figure BarrelMaul(this Figure f, Paint iron)
    {
        f.Tool("heldR", Rod(-.30f, .46f, .026f, 7), WOOD);
        // The quarter turn lays the head across the handle, whose end at .46 is buried in it, as
        // the head's underside is at .372. RigPoints.Tip seeks the far end among what the held
        // bone carries, so a move here can shift where projectiles begin.
        f.Tool("heldR", Turned(10, "-.17 .08 | -.16 .115 | 0 .128 | .16 .115 | .17 .08").To(0, .50f, 0, 90), "#8A5E3C", crisp: 20);
        return f.Tool("heldR", Join(Hoop(.124f, .014f, 12).To(0, .50f, .10f, 90), Hoop(.124f, .014f, 12).To(0, .50f, -.10f, 90)), iron);
    }
}
