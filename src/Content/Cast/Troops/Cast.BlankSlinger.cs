using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>A Blank with a sling. It throws what it is made of: bites are missing from head, chest and side.</summary>
    public static Figure BlankSlinger()
    {
        Vector4[] bites = { new(.115f, .30f, .03f, .105f), new(-.07f, .10f, .19f, .085f), new(.17f, .04f, .05f, .062f) };
        return Peg("sling heldR 0 0 0 hang", bites).Pencil().Band(-.10f).ChipBag().Sling();
    }

    /// <summary>
    /// One turned piece with a slot for legs, dipped in paint to the waist.
    /// bites: balls (x, y, z, radius) cut out of the head, then out of the chest.
    /// </summary>
    static Figure Peg(string more, params Vector4[] bites)
    {
        var body = new Stature { Hip = .62f, Shoulder = .195f, Neck = .21f, Stride = .072f, Thigh = .27f, Shin = .24f };
        var f = new Figure((body with { More = more }).Rig());
        Paint raw = RAW_WOOD, dip = DUSK_CLOTH;
        void Trunk(Clay c) => c
            .Cone("hips", new(0, -.02f, 0), new(0, .10f, 0), .150f, .145f)
            .Cone("chest", new(0, -.06f, 0), new(0, .08f, 0), .145f, .160f)
            .Cone("chest", new(0, .08f, 0), new(0, .18f, 0), .160f, .075f);
        f.Carved(raw, c =>
        {
            // the wood ends just under the paint: nothing can poke through on plain models
            c.Use(Trunk).Box("hips", new(0, -.35f, 0), new(.5f, .36f, .5f), .002f, new(0, 0, 7), op: Op.Cut, blend: .002f);
            c.Ball("head", new(0, .165f, 0), new(.150f, .155f, .150f)).Cone("neck", new(0, -.03f, 0), new(0, .06f, 0), .068f, .062f);
            for (int i = 0; i < bites.Length; i++)
                c.Ball(i == 0 ? "head" : "chest", new(bites[i].X, bites[i].Y, bites[i].Z), new Vector3(bites[i].W), op: Op.Cut, blend: .004f);
        }, .012f, .02f);
        f.Carved(dip, c => c.Use(Trunk).Grow(.013f)
            .Box("hips", new(0, -.32f, 0), new(.5f, .36f, .5f), .002f, new(0, 0, 7), op: Op.Clip, blend: .002f), .012f, .02f);
        f.Carved(dip, c => c.Cone("thigh*", new(0, 0, 0), new(0, -.26f, 0), .070f, .066f)
            .Cone("shin*", new(0, 0, 0), new(0, -.21f, 0), .066f, .060f)
            .Ball("foot*", new(0, -.035f, .012f), new(.066f, .052f, .078f)), .012f, .02f);
        return f.Carved(raw, c => c
            .Ball("arm*", new(.01f, -.01f, 0), new Vector3(.056f)).Cone("arm*", new(0, -.03f, 0), new(0, -.21f, 0), .036f, .034f)
            .Ball("fore*", new(0, 0, 0), new Vector3(.044f)).Cone("fore*", new(0, -.03f, 0), new(0, -.18f, 0), .034f, .036f)
            .Ball("hand*", new(0, -.050f, .004f), new(.048f, .056f, .050f)), .011f, .006f);
    }

    /// <summary>The carver's pencil: where eyes, nose and mouth would have gone.</summary>
    static Figure Pencil(this Figure f)
    {
        const float ball = .0225f; // the head's radius, squared
        float Front(float x, float y) => Sqrt(Max(.001f, ball - x * x - (y - .165f) * (y - .165f))) + .002f;
        Vector4 On(float x, float y) => new(x, y, Front(x, y), .0036f);
        Model Across(float y, float half) => Bent(4, 1, Count(5, i => On(half * (i / 2f - 1), y)).ToArray());
        Model down = Bent(4, 1, Count(5, i => On(0, .05f + i * .05f)).ToArray());
        Model plan = Join(down, Across(.185f, .115f), Across(.125f, .070f), Across(.085f, .040f));
        return f.Put("head", plan, "#8A7890").Tag("fine");
    }

    /// <summary>A band in the colour of the side, for bodies without a waist.</summary>
    static Figure Band(this Figure f, float y) =>
        f.Put("chest", Turned(12, "-.045 .155 | -.040 .172 | .040 .176 | .045 .158"), Team, new(0, y, 0), crisp: 25);

    static Figure ChipBag(this Figure f)
    {
        f.Carved("#7A5A48", c => c.Torus("chest", new(0, 0, 0), .185f, .016f, new(0, 0, -38))
            .Box("hips", new(.185f, .03f, .02f), new(.060f, .085f, .095f), .02f), .011f);
        Model chip = Box(new(.03f, .035f, .025f), .01f);
        f.Put("hips", chip, RAW_WOOD, new(.185f, .13f, .05f), new(20, 30, 20));
        return f.Put("hips", chip, RAW_WOOD, new(.18f, .125f, -.02f), new(50, 10, 0));
    }

    static Figure Sling(this Figure f)
    {
        const float low = -.40f;
        f.Put("sling", Both(Bent(4, 2, "0 0 .01 .014 | .045 -.20 .01 .013 | .05 -.40 0 .014")), LEATHER);
        Vector3 Pouch(float u, float t) => new((u - .5f) * .15f, low - .07f * Sin(u * PI), (t - .5f) * .10f);
        f.Put("sling", Sheet(4, 2, .012f, Pouch), LEATHER);
        Model knot = Turned(6, "-.055 .015 | -.02 .062 | .03 .055 | .055 .02");
        return f.Put("sling", knot, RAW_WOOD, new(0, low, 0), new(20, 0, 20), 20);
    }
}
