using System.Numerics;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>
    /// The first figure ever begun: a white giant, finished on one side, still a birch on the other.
    /// The chisel is where it was left.
    /// </summary>
    public static Figure Firstcut()
    {
        Paint white = "#E6DFD0", cloth = "#D8CCB2", gold = Metal("#E8B54A", .75f);
        var f = Figure.Man(1.16f);
        f.Head(white, "#E8B54A", "#CFC6B4", 1.02f, 1.05f, -.003f, .002f);
        f.Shirt(white, sleeves: false).Sleeve("L", white).Legs(white);
        f.Carved(white, c => c.Box("handL", new(0, -.045f, .004f), new(.030f, .048f, .045f), .018f)
            .Cone("handL", new(-.006f, -.03f, .04f), new(-.03f, -.066f, .046f), .018f, .016f)
            .Cone("footL", new(0, -.04f, -.01f), new(.004f, -.055f, .11f), .052f, .040f).Soles(), .010f, .016f);
        f.Carved(white, c => c
            .Strand(1, ".02 .30 .10 .02 | .07 .31 .04 .036 | .11 .25 -.06 .040 | .10 .10 -.11 .036 | .08 -.02 -.10 .010")
            .Strand(1, ".06 .28 .11 .014 | .115 .25 .05 .028 | .13 .15 -.02 .030 | .12 .03 -.03 .008")
            .Strand(1, "0 .31 .06 .02 | .02 .32 -.05 .04 | .04 .22 -.14 .04 | .03 .04 -.14 .012"), .009f, .005f, 12);
        f.Gown(cloth, .36f, .08f, gold, .08f).WideBelt(gold, gold);
        f.Shawl(cloth, .020f, .085f, new(.02f, .03f, 0)).Shawl(gold, .030f, .011f, new(-.045f, -.045f, 0));
        return f.Uncut().Pencilled().LostChisel(gold);
    }

    /// <summary>A strip of cloth across the chest, lying t above it.</summary>
    static Figure Shawl(this Figure f, Paint p, float t, float half, Vector3 at) => f.Carved(p, c => c
        .Use(f.BodyShape).Grow(t)
        .Box("chest", at, new(1, half, 1), .004f, new(0, 0, 38), op: Op.Clip, blend: .005f), .012f, .03f);

    const string BIRCH = "#EFECE6", BIRCH_WOOD = "#CFAE7A";

    /// <summary>The half that is still tree: half logs for head and trunk, whole ones for the limbs, a twig that has not noticed.</summary>
    static Figure Uncut(this Figure f)
    {
        f.HalfLog("head", 0, .375f, .186f, .152f);
        f.HalfLog("chest", -.16f, .235f, .262f, .165f).HalfLog("hips", -.155f, .10f, .250f, .165f);
        f.Log("armR", -.215f, .07f, .100f).Log("foreR", -.36f, .03f, .108f);
        f.Log("thighR", -.275f, .04f, .112f).Log("shinR", -.26f, .03f, .106f);
        f.Put("footR", Turned(9, "-.085 .135 | -.06 .140 | .01 .110"), BIRCH, new(0, 0, .02f), crisp: 20);
        f.Put("foreR", Bent(5, 2, "-.08 -.12 .02 .018 | -.19 -.06 .05 .014 | -.24 .04 .05 .008"), "#8A7A6A");
        f.Put("foreR", Leaf(.15f, .09f), "#8FB04E", new(-.235f, .02f, .05f), new(160, 0, 30), 20);
        return f.Put("foreR", Leaf(.13f, .08f), "#8FB04E", new(-.19f, -.05f, .05f), new(150, 0, 80), 20);
    }

    /// <summary>Split down the middle of the body, with one flat cut in front: bark outside, wood where the blade went.</summary>
    static Figure HalfLog(this Figure f, string bone, float low, float high, float r, float front)
    {
        const float bark = .016f;
        void Piece(Paint p, float radius, float inside, float end, float cut) => f.Carved(p, c => c
            .Cone(bone, new(0, low, 0), new(0, high, 0), radius, radius - .003f).Band(bone, low + end, high - end)
            .Box(bone, new(.5f - inside, 0, 0), new(.5f, 1, 1), .002f, op: Op.Cut)
            .Box(bone, new(0, 0, cut + .5f), new(1, 1, .5f), .002f, new(0, -7, 0), op: Op.Cut), .015f, .006f);
        Piece(BIRCH_WOOD, r * .95f - bark, .006f, 0, front);
        Piece(BIRCH, r * .95f, .040f, .013f, front - .030f);
        return f.Strokes(bone, r, low, high, 180, 262);
    }

    /// <summary>A whole log with the saw still in its end.</summary>
    static Figure Log(this Figure f, string bone, float low, float high, float r)
    {
        float rim = r * .80f, end = low - .008f;
        Model bark = Turned(9, low, rim, low + .004f, r * .94f, low + .02f, r, high - .02f, r * .97f, high, rim);
        Model cut = Join(Turned(9, end, r * .78f, low + .01f, rim), Hoop(r * .45f, .006f, 9, 4).To(0, end, 0));
        f.Put(bone, bark, BIRCH, crisp: 20).Put(bone, cut, BIRCH_WOOD, crisp: 20);
        return f.Strokes(bone, r, low, high, 0, 360);
    }

    /// <summary>The black strokes of birch bark, on the flats of a nine-sided log.</summary>
    static Figure Strokes(this Figure f, string bone, float r, float low, float high, float from, float to)
    {
        const float golden = .618034f, flat = 40;
        Model Stroke(int i)
        {
            float a = flat * (.5f + MathF.Round((from + (to - from) * (i * (1 - golden) % 1)) / flat));
            float y = float.Lerp(low, high, .125f + .75f * (i * golden % 1));
            Model stroke = Box(new(r * (.14f + i % 3 * .06f), .006f + i % 2 * .004f, .004f), .002f);
            return stroke.To(0, y, r * .945f).To(0, 0, 0, 0, a);
        }
        return f.Put(bone, Join(Count(7, Stroke)), SOOT);
    }

    /// <summary>Pencil for the next day: an eye, a brow, and the way the sash was to go on.</summary>
    static Figure Pencilled(this Figure f)
    {
        Paint blue = "#4E649A";
        Vector3 flat = new(0, -7, 0); // the front cut leans like this
        string[] lines =
        {
            "-.092 .150 0 .005 | -.058 .170 0 .005 | -.024 .152 0 .005",
            "-.092 .150 0 .005 | -.058 .132 0 .005 | -.024 .152 0 .005",
            "-.104 .196 0 .005 | -.060 .215 0 .005 | -.018 .196 0 .005", "-.010 .05 0 .005 | -.010 .30 0 .005"
        };
        f.Put("head", Join(lines.Select(x => Bent(4, 2, x))), blue, new(0, 0, .151f), flat).Tag("fine");
        Model sash = Bent(4, 2, "-.185 -.135 0 .005 | -.10 -.07 0 .005 | -.01 0 0 .005");
        return f.Put("chest", Join(sash, sash.To(0, .05f, 0)), blue, new(0, 0, .165f), flat).Tag("fine");
    }

    /// <summary>Left in the shoulder, and in the chest the piece of the Spark that nobody gave him.</summary>
    static Figure LostChisel(this Figure f, Paint gold)
    {
        void Add(Model m, Paint p) => f.Put("chest", m.Moved(Matrix4x4.CreateScale(1.25f)), p, new(-.17f, .17f, -.05f), new(-16, 0, 26), 20);
        Add(Box(new(.052f, .15f, .012f), .008f).To(0, .12f, 0), Metal("#B4BECC", .8f));
        Add(Turned(8, ".26 .030 | .28 .044 | .31 .046 | .32 .036"), gold);
        Add(Turned(8, ".32 .038 | .38 .052 | .52 .046 | .58 .056 | .62 .050 | .63 .02"), "#9A4A32");
        return f.Put("chest", Spark(.115f, .05f), Glow("#FFD257", .9f), new(.055f, .075f, .162f), new(-8, 10, 8));
    }
}
