/*
 * Builds the walking kiln on a squat rig of its own. KingClinker makes the rig, with an added jaw
 * bone, then chains Bricks, FireDoor, Brows, Chimneys, StoveLimbs, Ermine and Tongs, which add to
 * the same figure and return it. Most of the body hangs on the chest bone, and the face is fitted
 * by number to the brick courses, so a new outline in Bricks means moving door, eyes and moustache
 * too.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>A kiln that learned to walk: chimneys for a crown, a fire door for a mouth, always hungry.</summary>
    public static Figure KingClinker()
    {
        Paint iron = Metal("#5E6474", .45f), gold = Metal("#E0A93F", .7f), clay = "#B0583A";
        // More adds the jaw at (0, -.10, .42) from the chest. FireDoor places the lower lip from
        // that bone, so it needs the jaw to exist.
        var kiln = new Stature
        {
            Hip = .42f, Waist = .10f, Trunk = .22f, Neck = .53f, Throat = 0, Shoulder = .47f, ShoulderUp = .10f,
            Upper = .235f, Fore = .225f, Stride = .20f, Thigh = .16f, Shin = .15f,
            Sizes = "hand 1.7|foot 1.7|held 1.3", More = "jaw chest 0 -.10 .42"
        };
        var f = new Figure(kiln.Rig(), 1.2f);
        f.Rig.LiesOn("hips .36|chest .44|head .02|foot* .14|fore* .07");
        return f.Bricks().FireDoor(iron).Brows().Chimneys(clay, gold).StoveLimbs(iron, gold, clay).Ermine().Tongs(iron);
    }

    /// <summary>Nine courses, each a little out of line with the last.</summary>
    static Figure Bricks(this Figure f)
    {
        // Ten widths for nine courses: the last one is only the width that the top course narrows
        // towards.
        float[] wide = { .38f, .43f, .465f, .475f, .465f, .435f, .385f, .320f, .255f, .22f };
        string[] fired =
        {
            "#8E4630", "#A8523A", "#9A4A34", "#B25C3E", "#A24E36", "#B8623F", "#9C4A32", "#AE5838", "#94472F"
        };
        const float foot = -.43f, high = .106f, mortar = .010f;
        for (int i = 0; i < fired.Length; i++)
        {
            // A course goes just 55% of the way to the next width. The first runs from .38 to
            // about .41 while the second starts at .43, and that step keeps the courses apart to
            // the eye.
            float low = wide[i], up = float.Lerp(low, wide[i + 1], .55f);
            Model course = Turned(11, 0, low - .02f, mortar, low + .006f, high - mortar, up + .012f, high, up - .025f);
            // An eleven-sided course repeats every 32.7 degrees, so half of that, on every second
            // one, staggers the corners like laid brick.
            f.Put("chest", course, fired[i], new(0, foot + i * high, 0), new(0, i % 2 * 16.4f, 0), 18);
        }
        return f;
    }

    /// <summary>An arch with fire behind it; the lower lip is a shovel on a hinge.</summary>
    static Figure FireDoor(this Figure f, Paint iron)
    {
        f.Put("chest", Sawn(Outline.Arch(.44f, .30f), .10f, .02f), iron, new(0, -.235f, .430f));
        f.Put("chest", Sawn(Outline.Arch(.35f, .245f), .12f, .01f), Glow("#FF7A22", .9f), new(0, -.215f, .435f));
        Model Upper(int i) => Leaf(.10f, .062f, .012f).To(-.118f + i * .079f, .005f - Abs(i - 1.5f) * .018f, .500f);
        // Measured from the jaw, unlike the upper teeth, which are measured from the chest. Height
        // -.12 and depth .085 come to -.22 and .505 on the chest, just below and level with the
        // upper row at .500.
        Model Lower(int i) => Leaf(.085f, .058f, .012f).To(0, 0, 0, 0, 0, 180).To(-.130f + i * .065f, -.12f, .085f);
        f.Put("chest", Join(Count(4, Upper)), iron).Put("jaw", Join(Count(5, Lower)), iron);
        return f.Put("jaw", Box(new(.205f, .035f, .045f), .012f), iron, new(0, -.135f, .070f));
    }

    /// <summary>Draught holes for eyes, two angry bricks, a moustache of soot.</summary>
    static Figure Brows(this Figure f)
    {
        Model eye = Sawn("-.055 -.035 | .055 -.035 | .055 .030 | -.055 .030", .05f, .01f).To(.155f, .235f, .405f, -16, 18);
        f.Put("chest", Both(eye), Glow("#FFB23E", .9f));
        f.Put("chest", Both(Box(new(.095f, .034f, .055f), .012f).To(.155f, .300f, .385f, -16, 18, 14)), "#7E3E2C");
        const string moustache = ".02 .115 .475 .030 | .12 .085 .485 .034 | .235 .12 .44 .026 | .27 .20 .41 .008";
        return f.Put("chest", Both(Bent(6, 3, moustache)), SOOT);
    }

    /// <summary>One tall pot and six round it, all smoking.</summary>
    static Figure Chimneys(this Figure f, Paint clay, Paint gold)
    {
        f.Put("head", Turned(12, "-.05 .22 | -.04 .285 | .055 .300 | .065 .23"), gold, crisp: 20);
        f.Put("head", Round(6, i => Spark(.065f, .02f).To(0, .005f, .300f)), Glow("#FF9A3C", .6f));
        float[] high = { .62f, .30f, .42f, .26f, .38f, .24f, .46f };
        for (int i = 0; i < high.Length; i++)
        {
            // Index 0 is the tall pot in the middle. The others stand 60 degrees apart from 20
            // round to 320, so none is straight in front.
            float a = (i * 60 - 40) * PI / 180, r = i == 0 ? 0 : .205f, h = high[i], w = i == 0 ? .105f : .071f;
            Vector3 at = new(Sin(a) * r, 0, Cos(a) * r);
            float rim = h - .08f, lip = h - .01f;
            Model pot = Turned(8, -.03f, w * .95f, rim, w * .80f, rim + .005f, w * 1.12f, lip, w * 1.18f, h, w * .95f);
            f.Put("head", pot, clay, at, crisp: 20);
            // The glow is narrower than the pot's mouth, .85 against .95 of its width, and rises
            // .012 above it, so it shows inside a rim of clay.
            f.Put("head", Turned(7, lip, w * .85f, h + .012f, w * .5f), Glow("#FF8A2A", .9f), at);
        }
        return f;
    }

    static Figure StoveLimbs(this Figure f, Paint iron, Paint gold, Paint clay)
    {
        f.Carved(iron, c => c
            .Ball("arm*", new(0, 0, 0), new Vector3(.105f)).Cone("arm*", new(0, -.05f, 0), new(0, -.20f, 0), .066f, .066f)
            .Ball("fore*", new(0, 0, 0), new Vector3(.082f)).Cone("fore*", new(0, -.04f, 0), new(0, -.16f, 0), .064f, .070f),
            .014f, .004f);
        // Two bands .05 apart, the lower one at the wrist end of the forearm.
        f.Put("fore*", Join(Hoop(.078f, .016f, 10), Hoop(.078f, .016f, 10).To(0, .05f, 0)), gold, new(0, -.15f, 0)).Hands("#6E3E30", 1.05f);
        f.Put("thigh*", Turned(8, "-.17 .115 | -.02 .125 | .06 .11"), clay, crisp: 20);
        f.Put("shin*", Turned(8, "-.13 .13 | -.12 .140 | -.04 .125 | .02 .11"), "#8E4630", crisp: 20);
        return f.Carved(iron, c => c.Ball("foot*", new(0, -.04f, 0), new(.076f, .055f, .075f))
            .Ball("foot*", new(0, -.05f, .075f), new(.082f, .045f, .085f)).Soles(), .012f, .02f);
    }

    /// <summary>A royal cloak with a collar that used to be white.</summary>
    static Figure Ermine(this Figure f)
    {
        Vector3 At(float u, float t)
        {
            // The cloak wraps 78 degrees to either side of the back at the shoulders and 66 at the
            // hem, while its radius grows from .43 to .59. The folds are scaled by t, so the cloth
            // is smooth at the collar and waves most at the hem.
            float a = (180 + (u * 2 - 1) * (78 - 12 * t)) * PI / 180, r = .43f + .16f * t + .012f * Sin(u * 38) * t;
            return new(-Sin(a) * r, .22f - .80f * t, Cos(a) * r + .14f);
        }
        (string, string, float) Follow(Vector3 q)
        {
            // Here the height is the figure's own, not the chest's: t is 0 at .95 and above, 1 at
            // .35 and below. The clamp holds the shares between 0 and 1.
            float t = Math.Clamp((.95f - q.Y) / .6f, 0, 1);
            // Hands the cloth from chest to cape and then to cape2. At t = .4, height .71, both
            // branches mean cape alone, so the cloth does not tear where they meet.
            return t < .4f ? ("cape", "chest", t / .4f) : ("cape2", "cape", (t - .4f) / .6f);
        }
        f.Put("cape", Sheet(18, 8, .018f, At), "#A8382E", crisp: 50, follow: Follow);
        return f.Carved(BONE, c =>
        {
            // Nine tufts from 100 to 260 degrees go round the back and leave the front open for
            // the face.
            for (int i = 0; i <= 8; i++)
            {
                float a = (100 + i * 20) * PI / 180;
                c.Ball("chest", new(Sin(a) * .415f, .385f, Cos(a) * .415f), new Vector3(.066f));
            }
        }, .016f, .02f, 10);
    }

    static Figure Tongs(this Figure f, Paint iron)
    {
        // Between heights .46 and .58 the mirrored arms stand .085 from the middle, which leaves
        // room for the coal at .57, .082 at its widest; the tips then close to .030 above it.
        const string arm = ".020 -.46 0 .014 | .016 .30 0 .016 | .085 .46 0 .015 | .085 .58 0 .014 | .030 .70 0 .008";
        f.Tool("heldR", Both(Bent(5, 2, arm)), iron);
        Model coal = Turned(6, "-.085 .02 | -.04 .078 | .03 .082 | .085 .03").To(0, .57f, 0, 15, 0, 20);
        return f.Tool("heldR", coal, Glow("#FF6A1E", .85f), crisp: 20);
    }
}
