/*
 * Builds a figure that is a standing timber with a beam for a head. Prop makes a rig from a
 * stature, then passes one figure down a chain of extension methods, each of which hangs parts on
 * named bones and returns it. Post and face are ready-shaped models put on chest and head, while
 * the limbs are carved from clay. Part offsets are measured from their bone, so they depend on the
 * lengths in the stature.
 */
using System.Numerics;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>A pit prop. It has held the roof up for a hundred years and is not going to let anybody down now.</summary>
    public static Figure Prop()
    {
        var post = new Stature
        {
            Hip = .26f, Waist = .18f, Trunk = .36f, Neck = .44f, Throat = 0, Shoulder = .21f, ShoulderUp = .06f,
            Upper = .24f, Fore = .22f, Stride = .10f, Thigh = .10f, Shin = .10f, Sizes = "hand 1.3|foot 1.5|held 1.1"
        };
        var f = new Figure(post.Rig(), 1);
        f.Rig.LiesOn("hips .22|chest .24|head .20|foot* .10|fore* .05");
        return f.Post().PostsFace().PostsLimbs();
    }

    static Figure Post(this Figure f)
    {
        Paint bark = "#7E6248", cut = "#C9A878", iron = Metal("#6C7082", .5f);
        f.Put("chest", Turned(9, "-.58 .19 | -.56 .215 | -.20 .195 | .15 .205 | .42 .190 | .43 .10"), bark, crisp: 24);
        // The profile above is about .207 wide at -.42 and .195 at .33, so rings of .212 and .208
        // stand a little proud of the bark.
        f.Put("chest", Join(Hoop(.212f, .022f, 14, 4).To(0, -.42f, 0), Hoop(.208f, .022f, 14, 4).To(0, .33f, 0)), iron);
        // The beam it carries, with a wedge that somebody has driven in.
        f.Put("head", Box(new(.46f, .085f, .16f), .02f), "#94744E", new(0, .10f, 0));
        // The beam ends at .46; a plate centred at .462 with half thickness .010 shows .012 beyond
        // it, and Both mirrors it to the other end.
        f.Put("head", Both(Box(new(.010f, .070f, .142f), .004f).To(.462f, .10f, 0)), cut);
        f.Put("head", Both(Bent(6, 2, ".17 -.18 0 .050 | .36 .03 0 .050")), bark);
        return f.Put("head", Box(new(.08f, .022f, .15f), .006f).To(.05f, .005f, .03f, 0, 0, 5), cut);
    }

    /// <summary>Two knots, a split and a good deal of patience.</summary>
    static Figure PostsFace(this Figure f)
    {
        // The profile is first turned 90 degrees to face forward, then placed. The spot (.080,
        // .180) lies about 24 degrees off the front, so a turn of 22 sets the knot nearly square
        // on the round post.
        f.Put("chest", Both(Turned(9, "-.02 .055 | .015 .058 | .022 .03").To(0, 0, 0, 90).To(.080f, .15f, .180f, 0, 22)), "#5A4230");
        f.Put("chest", Both(Spark(.030f, .025f).To(.080f, .15f, .212f, 0, 22)), Glow("#FFD27A", .8f));
        f.Put("chest", Both(Box(new(.060f, .016f, .020f), .006f).To(.082f, .225f, .190f, 0, 22, -10)), "#5A4230");
        f.Put("chest", Turned(7, "-.05 .02 | -.02 .045 | .03 .036 | .06 .014").To(0, .07f, .205f, 14), "#8E7050");
        return f.Put("chest", Bent(5, 3, "-.09 -.04 .190 .012 | -.03 -.065 .208 .016 | .04 -.06 .208 .016 | .09 -.03 .190 .012"), SOOT);
    }

    static Figure PostsLimbs(this Figure f) => f
        .Carved("#6E5640", c => c.Ball("arm*", new(0, 0, 0), new Vector3(.062f)).Cone("arm*", new(0, -.02f, 0), new(0, -.22f, 0), .046f, .040f)
            .Cone("fore*", new(0, 0, 0), new(0, -.19f, 0), .042f, .046f), .014f, .01f)
        .Hands("#8E7050", 1.0f)
        .Carved("#6E5640", c => c.Cone("thigh*", new(0, .04f, 0), new(0, -.08f, 0), .075f, .066f).Cone("shin*", new(0, .02f, 0), new(0, -.09f, 0), .066f, .070f), .014f, .01f)
        .Carved("#5A4634", c => c.Ball("foot*", new(0, -.04f, 0), new(.070f, .050f, .070f)).Ball("foot*", new(0, -.05f, .06f), new(.076f, .042f, .080f)).Soles(), .012f, .02f);
}
