/*
 * Builds a figure whose trunk is one big sack, with short limbs and a lantern at the left hand.
 * SackThief turns a stature into a rig and sends the figure through a chain of extension methods
 * that add parts and hand it on. Seams, eyes, mouth and patches are placed by hand against the
 * sack's outline, so a change to that profile means moving them too.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>All sack and short legs. Nobody has ever seen what is inside, and he is not going to put it down to show you.</summary>
    public static Figure SackThief()
    {
        var stout = new Stature
        {
            Hip = .30f, Waist = .14f, Trunk = .24f, Neck = .42f, Throat = 0, Shoulder = .36f, ShoulderUp = .02f,
            Upper = .18f, Fore = .17f, Stride = .14f, Thigh = .12f, Shin = .11f, Sizes = "hand 1.3|foot 1.5|held 1.2"
        };
        var f = new Figure(stout.Rig(), 1.15f);
        f.Rig.LiesOn("hips .34|chest .40|head .05|foot* .12|fore* .06");
        return f.Sack().Peepholes().Patches().ThiefsLimbs().StolenLamp();
    }

    /// <summary>Full to the neck, where a rope holds it together, with two ears of cloth above.</summary>
    static Figure Sack(this Figure f)
    {
        Paint hemp = "#B08A56";
        // A point on a circle round the upright axis: turn is in radians with 0 at the front, wide
        // is the distance from the axis, and the fourth number is the cord's own radius.
        Vector4 Seam(float turn, float high, float wide) => new(Sin(turn) * wide, high, Cos(turn) * wide, .010f);
        // Nine seams .7 apart span 6.3, almost exactly a full turn, so the spacing closes evenly.
        // The widths trail the sack's profile by a few thousandths, such as .443 against .440 at
        // height .10; a fatter sack would swallow the stitches.
        Model Stitched(int i) => Bent(4, 3, Seam(i * .7f, -.40f, .39f), Seam(i * .7f, -.10f, .478f), Seam(i * .7f, .10f, .443f), Seam(i * .7f, .28f, .348f), Seam(i * .7f, .42f, .205f));
        f.Put("chest", Turned(13, "-.46 .20 | -.44 .34 | -.30 .455 | -.10 .475 | .10 .440 | .28 .345 | .42 .20 | .47 .125"), hemp, crisp: 55);
        f.Put("chest", Join(Count(9, Stitched)), "#967142");
        f.Put("head", Join(Hoop(.115f, .030f, 12, 6), Hoop(.118f, .026f, 12, 6).To(0, .045f, 0, 6)), "#6E4E30", new(0, .02f, 0));
        f.Put("head", Turned(9, ".05 .11 | .12 .16 | .24 .235 | .26 .21 | .14 .10"), hemp, crisp: 35);
        return f.Put("head", Both(Leaf(.26f, .13f, .03f).To(.10f, .18f, 0, 0, 0, -34)), "#BE9862");
    }

    static Figure Peepholes(this Figure f)
    {
        Model hole = Turned(9, "-.02 .075 | .02 .070 | .025 .02").To(0, 0, 0, 90);
        f.Put("chest", Both(hole.To(.135f, .17f, .385f, -14, 17)), SOOT);
        f.Put("chest", Both(Spark(.046f, .03f).To(.130f, .17f, .412f, -14, 17)), Glow("#FFD05A", .9f));
        // The corners lie higher than the middle, .015 against -.03, which makes it a smile. They
        // also lie further back, .445 against .468, to follow the round of the sack.
        const string grin = "-.15 .015 .445 .010 | -.07 -.03 .468 .014 | .07 -.03 .468 .014 | .15 .015 .445 .010";
        f.Put("chest", Bent(5, 4, grin), SOOT);
        // For i from 0 to 3 the stitches stand at -.09, -.03, .03 and .09; the middle two drop
        // another .010 to keep to the sag of the mouth.
        Model Stitch(int i) => Rod(-.028f, .028f, .008f, 4).To(-.09f + i * .06f, -.018f - (i is 1 or 2 ? .010f : 0), .472f);
        return f.Put("chest", Join(Count(4, Stitch)), LINEN);
    }

    static Figure Patches(this Figure f)
    {
        // This spot lies 40 degrees round from the front, hence the turn of 40. Its distance from
        // the axis is about .465 where the sack is .469 wide, so the .012 half thickness brings
        // the outer face just clear.
        f.Put("chest", Box(new(.085f, .075f, .012f), .006f).To(.30f, -.16f, .355f, 0, 40, 8), "#7E5A8E");
        return f.Put("chest", Box(new(.070f, .090f, .012f), .006f).To(-.27f, .07f, .335f, -8, -38, -10), TIDE_CLOTH);
    }

    static Figure ThiefsLimbs(this Figure f) => f
        .Carved("#8A6A42", c => c
            .Ball("arm*", new(0, 0, 0), new Vector3(.080f)).Cone("arm*", new(0, -.03f, 0), new(0, -.17f, 0), .062f, .052f)
            .Cone("fore*", new(0, 0, 0), new(0, -.14f, 0), .052f, .048f), .014f, .01f)
        .Hands("#6A4A3A", 1.0f)
        .Carved("#5E4630", c => c.Cone("thigh*", new(0, .04f, 0), new(0, -.10f, 0), .10f, .082f).Cone("shin*", new(0, .02f, 0), new(0, -.10f, 0), .080f, .070f), .014f, .01f)
        .Carved(DARK_LEATHER, c => c.Ball("foot*", new(0, -.04f, 0), new(.066f, .050f, .068f))
            .Ball("foot*", new(0, -.05f, .080f), new(.076f, .045f, .095f)).Soles(), .012f, .02f);

    /// <summary>It still burns, which is the trouble with stealing lamps.</summary>
    static Figure StolenLamp(this Figure f) => f.Lantern("heldL", Metal(BRASS, .6f), Glow("#FFC04A", .9f), 1.1f);
}
