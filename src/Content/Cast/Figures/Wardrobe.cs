using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

/// <summary>Painted pieces that more than one figure wears or carries.</summary>
public static class Wardrobe
{
    /// <summary>Something carved from solids: cell is the finest detail, blend how softly the solids run together.</summary>
    public static Figure Carved(this Figure f, Paint p, Action<Clay> shape,
        float cell = .010f, float blend = .010f, float crisp = 14) =>
        f.Put(f.Clay(p, cell, blend).Carve(cell * .18f, crisp).Use(shape));

    // ---------------------------------------------------------------- clothes

    /// <summary>
    /// Skirt, robe or coat tails with a painted hem, wide enough for the thighs whatever the build.
    /// open: degrees left free on both sides of the front.
    /// </summary>
    public static Figure Gown(this Figure f, Paint cloth, float length, float flare = .10f, Paint? hem = null, float folds = .035f, float open = 0)
    {
        const float belt = .050f, border = .86f;
        float top = .172f + .02f * Max(0, f.Bulk - 1);
        Vector3 At(float u, float t, float lift)
        {
            float a = (open > 0 ? 360 - open - (360 - 2 * open) * u : 180 - 360 * u) * PI / 180;
            float r = (top + flare * Pow(t, .8f)) * (1 + folds * t * Sin(a * 8)) + lift;
            return new(Sin(a) * r, belt - length * t, Cos(a) * r * (.80f + .12f * t));
        }
        (string, string, float) Follow(Vector3 q)
        {
            float low = Math.Clamp((.72f - q.Y) / Max(.50f, length * 1.3f), 0, 1);
            float side = Math.Clamp(Abs(q.X) / .10f, 0, 1);
            return (q.X > 0 ? "thighL" : "thighR", "hips", low * side * .66f);
        }
        f.Put("hips", Sheet(32, 6, .014f, (u, t) => At(u, t * .985f, 0)), cloth, crisp: 50, follow: Follow);
        if (hem is not Paint trim) return f;
        Model band = Sheet(32, 1, .014f, (u, t) => At(u, border + (1 - border) * t, .007f));
        return f.Put("hips", band, trim, crisp: 50, follow: Follow);
    }

    /// <summary>The body of a coat over the shirt, down to the belt.</summary>
    public static Figure Coat(this Figure f, Paint p, float top = .185f, float vee = 0) =>
        f.Vest(p, .014f, -.05f, top, vee);

    /// <summary>A belt that holds a gown.</summary>
    public static Figure WideBelt(this Figure f, Paint p, Paint metal) => f.Belt(p, metal, .04f, high: .034f);

    /// <summary>Things on the back are this thick: when the figure falls, it lies on them.</summary>
    public static void Carries(this Figure f, float thick) =>
        f.Rig.LiesOn(FormattableString.Invariant($"hips .13|chest {thick}|head .02|foot* .09|fore* .05"));

    /// <summary>Apron from the breast to the knees. band: a cloth belt tied over it.</summary>
    public static Figure Apron(this Figure f, Paint p, float low = .42f, Paint? band = null)
    {
        const float high = 1.04f, round = 62, waist = .735f, half = .036f;
        Vector3 At(float u, float y, float lift)
        {
            float bib = Math.Clamp(((y - low) / (high - low) - .6f) / .4f, 0, 1);
            float a = (u * 2 - 1) * round * (1 - .42f * bib) * PI / 180;
            float below = Max(0, .74f - y), r = .178f * f.Bulk + .034f + below * .20f + f.Belly * .012f + lift;
            return new(Sin(a) * r * 1.02f, y, Cos(a) * r * (.80f + below * .50f)); // over the gown, not through it
        }
        Matrix4x4.Invert(f.Rig.Bind[f.Rig["hips"]], out var home);
        Model cloth = Sheet(8, 9, .014f, (u, t) => At(u, float.Lerp(low, high, t), 0));
        f.Put("hips", cloth.Moved(home), p, crisp: 40, follow: Drape);
        if (band is not Paint tie) return f;
        Model strip = Sheet(8, 1, .014f, (u, t) => At(u, waist + half * (t * 2 - 1), .013f));
        return f.Put("hips", strip.Moved(home), tie, crisp: 40, follow: Drape);
    }

    /// <summary>Cloth that hangs in front: the breast holds it above the belt, the thighs push it below.</summary>
    static (string, string, float) Drape(Vector3 q)
    {
        if (q.Y > .78f) return ("chest", "hips", (q.Y - .78f) / .14f);
        float side = Math.Clamp(Abs(q.X) / .08f, .3f, 1);
        return (q.X > 0 ? "thighL" : "thighR", "hips", (.72f - q.Y) * 1.5f * side);
    }

    /// <summary>A scarf or fur roll round the neck.</summary>
    public static Figure Scarf(this Figure f, Paint p, float thick = .038f, float wide = .105f, float up = .195f) =>
        f.Carved(p, c => c.Torus("chest", new(0, up, -.005f), wide, thick, new(-10, 0, 0), 1.12f), .012f, .008f, 10);

    /// <summary>A thick glove with a wide cuff, up to the elbow. side: "L", "R" or "*" for both.</summary>
    public static Figure Mitt(this Figure f, string side, Paint p, Paint cuff, float size = 1)
    {
        string hand = "hand" + side, fore = "fore" + side;
        f.Carved(p, c => c
            .Box(hand, new(0, -.045f, .004f), new Vector3(.036f, .052f, .048f) * size, .022f)
            .Cone(hand, new Vector3(0, -.02f, .042f) * size, new Vector3(-.012f, -.065f, .058f) * size, .020f * size, .017f * size)
            .Cone(fore, new(0, -.085f, 0), new(0, -.20f, 0), .066f * size, .050f * size), .010f, .020f);
        return f.Put(fore, Hoop(.068f * size, .013f, 12).To(0, -.085f, 0), cuff);
    }

    /// <summary>One sleeve (or bare arm), t thicker than the arm below it.</summary>
    public static Figure Sleeve(this Figure f, string side, Paint p, float t = 0)
    {
        string arm = "arm" + side, fore = "fore" + side;
        float b = f.IsWoman ? .78f : f.Bulk;
        return f.Carved(p, c => c
            .Ball(arm, new(-.005f, -.01f, 0), new Vector3(.076f, .078f, .072f) * b + new Vector3(t), blend: .05f)
            .Cone(arm, new(0, -.03f, 0), new(0, -.20f, 0), .058f * b + t, .050f * b + t)
            .Cone(fore, new(0, -.01f, 0), new(0, -.10f, .004f), .052f * b + t, .055f * b + t)
            .Cone(fore, new(0, -.10f, .004f), new(0, -.20f, 0), .055f * b + t, .040f * b + t), .013f, .03f);
    }

    // ---------------------------------------------------------------- hair

    /// <summary>Hair that lies close; the face stays free.</summary>
    public static Clay Skullcap(this Clay c) => c
        .Ball("head", new(0, .206f, -.018f), new(.134f, .134f, .140f))
        .Box("head", new(0, .112f, .13f), new(.088f, .115f, .09f), .05f, op: Op.Cut, blend: .02f);

    /// <summary>Hair combed back in locks from the brow to the neck.</summary>
    public static Figure Swept(this Figure f, Paint hair, float high = 1, float neck = .04f) => f.Carved(hair, c =>
    {
        c.Skullcap();
        for (int i = -3; i <= 3; i++)
        {
            float x = i / 3f, mid = 1 - x * x * .55f; // the middle lock lies highest
            c.Strand(1,
                x * .100f, .262f * (.86f + .14f * mid), .092f * mid, .012f,
                x * .118f, .300f * high * (.74f + .26f * mid), .035f, .032f,
                x * .124f, .260f * (.80f + .20f * mid), -.085f, .040f,
                x * .110f, .14f, -.142f * (.72f + .28f * mid), .036f,
                x * .085f, neck, -.120f, .016f);
        }
    }, .009f, .005f, 12);

    /// <summary>A lock of hair through points "x y z radius | ..."; mirrored when s is -1.</summary>
    public static Clay Strand(this Clay c, int s, string through) => c.Strand(s, Numbers(through));
    public static Clay Strand(this Clay c, int s, params float[] xyzr) =>
        c.Lock("head", 1, xyzr.Chunk(4).Select(p => new Vector4(s * p[0], p[1], p[2], p[3])).ToArray());

    /// <summary>The same lock on both sides.</summary>
    public static Clay Strands(this Clay c, string through) => c.Strand(1, through).Strand(-1, through);

    // ---------------------------------------------------------------- things to hold

    /// <summary>Puts a thing where it should be when the figure stands ready, in metres from the floor between its feet.</summary>
    public static Figure Ready(this Figure f, string weapon, string bone, Model m, Paint p, Vector3 at, Vector3 rot = default)
    {
        var pose = new Pose(f.Rig).Set(Arms.All[weapon].Stance);
        Reach.Settle(pose);
        Matrix4x4.Invert(f.Rig.Joints(pose)[f.Rig[bone]], out var home);
        return f.Put(bone, m.To(at.X, at.Y, at.Z, rot.X, rot.Y, rot.Z).Moved(home), p, crisp: 30);
    }

    /// <summary>Bones that a bow needs: where the string is held, and the arrow on it.</summary>
    public const string ARCHERY = "nock heldL 0 .145 0\narrow nock 0 0 0 hide";

    /// <summary>A bow for the left hand. The string bends to wherever the right hand draws it.</summary>
    public static Figure Bow(this Figure f, Paint wood, Paint grip, float half = .62f)
    {
        const float back = -.130f, thin = .003f;
        Vector4 Limb(float t, float z, float r) => new(0, half * t, z, r);
        f.Tool("heldL", Bent(6, 3, Limb(-1, back, .006f), Limb(-.86f, -.145f, .010f), Limb(-.5f, -.085f, .015f),
            Limb(0, -.012f, .020f), Limb(.5f, -.085f, .015f), Limb(.86f, -.145f, .010f), Limb(1, back, .006f)), wood);
        f.Tool("heldL", Rod(-.07f, .07f, .028f, 7), grip, new(0, 0, -.012f));

        Vector3 nock = f.Rig.Bind[f.Rig["nock"]].Translation;
        Model line = Bent(4, 1, Limb(-1, back, thin), Limb(-.006f, back, thin), Limb(.006f, back, thin), Limb(1, back, thin));
        f.Put("heldL", line.To(0, 0, 0, 90), "#EFE6D0", follow: q => ("nock", "heldL", (q - nock).Length() < .05f ? 1 : 0));
        return f.Put("arrow", Arrow().To(0, 0, 0, 180), "#E8D9B4");
    }

    /// <summary>Along +y, nock at 0.</summary>
    static Model Arrow()
    {
        const float length = .62f;
        Model feather = Folded("0 .02 | .026 .03 | .026 .10 | 0 .12", .005f, .002f);
        Model tip = Turned(4, length, .016f, length + .06f, .001f);
        return Join(Rod(0, length, .006f, 5), tip, feather, feather.To(0, 0, 0, 0, 90));
    }

    /// <summary>A lantern that hangs from its bone: ring, cap, panes with a light behind them.</summary>
    public static Figure Lantern(this Figure f, string bone, Paint metal, Paint light, float size = 1, int sides = 6)
    {
        void Add(Model m, Paint p) => f.Put(bone, m.Moved(Matrix4x4.CreateScale(size)), p, crisp: 20);
        Add(Hoop(.030f, .007f, 8, 4).To(0, -.03f, 0, 90), metal);
        Add(Turned(sides, "-.165 .105 | -.150 .112 | -.105 .060 | -.085 .045 | -.065 .050 | -.050 .010"), metal);
        Add(Turned(sides, "-.335 .064 | -.165 .082"), light);
        Add(Turned(sides, "-.375 .060 | -.365 .082 | -.340 .082 | -.330 .068"), metal);
        Add(Round(sides, i => Bent(4, 1, "0 -.335 .072 .007 | 0 -.160 .090 .007")), metal);
        return f;
    }

    /// <summary>Chain links down from the bone, every other one turned.</summary>
    public static Figure Chain(this Figure f, string bone, Paint p, int links)
    {
        const float step = .036f;
        return f.Put(bone, Join(Count(links, i => Hoop(.017f, .0055f, 6, 4).To(0, -.02f - i * step, 0, 90, i * 90))), p);
    }
}
