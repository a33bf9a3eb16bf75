/*
 * Builds the boar on the beast rig. The body is sculpted as one clay, the hooves are added, and
 * then Snout, Bristles, Tusks, EarsAndEyes and Blanket each add their part and hand the same chain
 * on. A clay joins the figure only when it is passed to Put. Blanket repeats the body's spine and
 * chest balls, so a change to those sizes must be made in both places.
 */
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The bristleback, under a blanket in the colour of its side.</summary>
    public static Figure Boar()
    {
        Paint hide = "#7A5A4C", dark = "#3E2F38", tusk = "#EADFC4";
        var f = new Figure(Rig.Beast());
        f.Put(f.Clay(hide, .016f, .08f).Carve(.0032f, 14)
            .Ball("chest", new(0, .04f, 0), new(.205f, .265f, .27f)).Ball("spine", new(0, .02f, -.03f), new(.19f, .22f, .27f))
            .Ball("hips", new(0, 0, .02f), new(.165f, .19f, .20f)).Ball("neck", new(0, .02f, .03f), new(.145f, .19f, .17f))
            .Ball("head", new(0, 0, .06f), new(.118f, .130f, .16f)).Cone("head", new(0, -.02f, .14f), new(0, -.065f, .29f), .085f, .058f)
            .Cone("arm*", new(0, .04f, 0), new(0, -.17f, -.01f), .125f, .080f, blend: .05f)
                .Cone("fore*", new(0, 0, 0), new(0, -.12f, 0), .078f, .056f, blend: .02f)
            .Cone("thigh*", new(-.01f, .04f, .01f), new(0, -.17f, .02f), .140f, .082f, blend: .05f)
            .Cone("shin*", new(0, 0, 0), new(0, -.13f, -.03f), .078f, .054f, blend: .02f)
            .Lock("tail", 1, new(0, 0, 0, .03f), new(0, .03f, -.08f, .018f), new(0, -.06f, -.12f, .02f)));
        const string hoof = "0 .02 0 .058 | 0 -.02 .005 .066 | 0 -.075 .022 .080 .092 | 0 -.085 .022 .074 .086";
        f.Put("hand*", Loft(7, hoof), dark, crisp: 25).Put("foot*", Loft(7, hoof), dark, crisp: 25);
        return f.Snout().Bristles(dark).Tusks(tusk).EarsAndEyes(hide, dark).Blanket();
    }

    /// <summary>
    /// The disc ends at z .355 and the cutting balls are centred at .357, so only about their back
    /// halves bite in, as shallow nostrils.
    /// </summary>
    static Figure Snout(this Figure f) => f.Put(f.Clay("#B07A6A", .008f, .012f).Carve(.0012f, 18)
        .Ball("head", new(0, -.062f, .325f), new(.058f, .050f, .030f))
        .Ball("head", new(.022f, -.058f, .357f), new(.011f, .016f, .012f), op: Op.Cut, blend: .006f)
        .Ball("head", new(-.022f, -.058f, .357f), new(.011f, .016f, .012f), op: Op.Cut, blend: .006f));

    /// <summary>Nine rows from the brow to the back.</summary>
    static Figure Bristles(this Figure f, Paint dark)
    {
        var bristles = f.Clay(dark, .012f, .01f).Carve(.0022f, 12);
        for (int i = 0; i < 9; i++)
        {
            // One path for all rows: along falls from .30 at the brow to -.42 at the back, while
            // odd rows stand .02 higher for a ragged crest.
            float t = i / 8f, along = .30f - t * .72f, y = .20f + .10f * Sin(t * 2.6f) - t * .10f, high = i % 2 * .02f;
            // Rows 0 and 1 go to the neck, 2 to 5 to the chest and the rest to the spine, so the
            // crest bends with the body. The offset turns along into the chosen bone's own z: row
            // 6 has along -.24 and gets .06.
            var (bone, z) = i < 2 ? ("neck", along - .14f) : i < 6 ? ("chest", along) : ("spine", along + .30f);
            foreach (int s in new[] { -1, 0, 1 })
                bristles.Lock(bone, 1, new(s * .055f, y - .06f, z, .045f), new(s * .07f, y + .07f + high, z - .07f, .028f),
                    new(s * .075f, y + .15f + high - Abs(s) * .04f, z - .16f, .003f));
        }
        return f.Put(bristles);
    }

    static Figure Tusks(this Figure f, Paint tusk) => f.Put(f.Clay(tusk, .007f, .01f).Carve(.001f, 14)
        .Strands(".050 -.085 .23 .024 | .105 -.065 .285 .022 | .130 .01 .310 .015 | .120 .075 .300 .002"));

    static Figure EarsAndEyes(this Figure f, Paint hide, Paint dark)
    {
        // Multiplying by s mirrors x and the y and z angles, while the backward tilt of -15 stays
        // the same on both sides.
        foreach (int s in new[] { 1, -1 })
            f.Put("head", Sawn(Outline.Mirrored(0, -.03f, .038f, 0, .03f, .06f, 0, .12f), .02f, .008f), hide, new(s * .085f, .10f, 0),
                new(-15, s * 25, -s * 38))
                .Put(f.Clay(Paint.Of("#FFB52E", 0, 1, .5f), .004f, .004f).Carve(.0005f, 30)
                    .Ball("head", new(s * .090f, .035f, .155f), new(.014f, .014f, .016f)))
                .Put(f.Clay(dark, .005f, .004f).Carve(.0008f, 25).Strand(s, ".060 .058 .200 .010 | .094 .056 .155 .014 | .108 .050 .11 .006"));
        return f;
    }

    static Figure Blanket(this Figure f)
    {
        void Back(Clay clay) => clay.Ball("spine", new(0, .02f, -.03f), new(.19f, .22f, .27f))
            .Ball("chest", new(0, .04f, 0), new(.205f, .265f, .27f), blend: .08f);
        // Growing the copied back by .018 lifts the cloth off the hide. The Clip keeps z from -.16
        // to .04, and the Cut drops what lies below y = -.04. The brass strip grows by .026 to
        // stand .008 above the cloth, is centred on its front edge at .04, and has no Cut, so it
        // carries on under the belly.
        return f.Put(f.Clay(Team, .013f).Carve(.002f, 16).Use(Back).Grow(.018f)
                .Box("spine", new(0, 0, -.06f), new(1, 1, .10f), .01f, op: Op.Clip, blend: .005f)
                .Box("spine", new(0, -.40f, 0), new(1, .36f, 1), .01f, op: Op.Cut, blend: .01f))
            .Put(f.Clay(Metal(BRASS), .010f).Carve(.0014f, 25).Use(Back).Grow(.026f)
                .Box("spine", new(0, 0, .04f), new(1, 1, .012f), .002f, op: Op.Clip, blend: .005f));
    }
}
