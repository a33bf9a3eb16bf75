/*
 * Builds the beekeeper on a rig with one extra bone, then adds the hive, bees, honey jar and
 * smoker through helpers that take the Figure and return it for the next call. The hive, door and
 * bees hang on the head bone, the jar on the hips, and the smoker on the added bone. The rig has
 * to be made first, because Smoker addresses that bone by name. Arch, the last method, computes a
 * plain doorway outline.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The beekeeper: a wicker hive for a hat, bees on wires, a smoker on a chain, shoulders up to his ears.</summary>
    public static Figure Tibb()
    {
        Paint skin = "#E3B48E", hair = "#8B5A34", brass = Metal(BRASS, .7f);
        var body = new Stature { Neck = .190f, Throat = .030f, Shoulder = .190f, Thigh = .265f, Shin = .250f };
        // More adds a bone called smoker under heldR. Smoker puts its chain, tin, spout and
        // bellows on that name, so the two strings must stay the same.
        var f = new Figure((body with { More = "smoker heldR 0 0 0 hang" }).Rig(), .96f) { Belly = 1.05f };
        f.Head(skin, "#7A9A3C", hair, jaw: 1.0f, nose: 1.3f, browTilt: -.007f, lid: -.002f).Hands(LINEN, 1.1f);
        f.Carved(hair, c => c.Strands(".112 .20 0 .03 | .145 .12 .01 .030 | .150 .06 .02 .006"));
        f.Shirt(LINEN).Legs("#6B5A48").Boots("#6E4A30", "#9A7A50", .14f);
        f.Coat(GROVE_CLOTH, .175f).Gown(GROVE_CLOTH, .31f, .13f, GROVE);
        f.WideBelt(DARK_LEATHER, brass).Scarf("#D07F3E", .046f, .110f, .185f).Mitt("*", LINEN, STRAW, .95f);
        return f.Hive().Bees().HoneyJar().Smoker(brass);
    }

    /// <summary>Coils of straw, laid round and round, with a door for the bees.</summary>
    static Figure Hive(this Figure f)
    {
        const int coils = 8;
        const float foot = .222f, step = .056f, wide = .262f;
        var outline = new List<float>();
        for (int i = 0; i < coils; i++)
        {
            // Dividing by 7.7 rather than 8 or 7 keeps t under 1: the last coil has t = .909 and r
            // about .133, so the dome narrows without closing. The opening left is capped by the
            // points added after the loop.
            float t = i / (coils - .3f), r = wide * Sqrt(1 - t * t * .90f), y = foot + i * step;
            // Three height and radius pairs make one coil: a pinched groove at .88 of r, then a
            // bulge of r + .012, then r + .004 just under the next groove. Heights must keep
            // rising, so the offset .046 has to stay below step.
            outline.AddRange([y, r * .88f, y + .012f, r + .012f, y + .046f, r + .004f]);
        }
        float top = foot + coils * step;
        outline.AddRange([top, .07f, top + .02f, .040f, top + .05f, .050f, top + .065f, .02f]);
        f.Put("head", Turned(14, outline.ToArray()).To(0, 0, 0, -5, 0, 3), STRAW, crisp: 20);
        return f.Put("head", Sawn(Outline.Arch(.11f, .12f), .05f, .012f).To(0, foot + .07f, .232f, -10), SOOT);
    }

    static Figure Bees(this Figure f) =>
        f.Bee(new(.18f, .50f, .20f), 30).Bee(new(-.25f, .60f, .06f), -60).Bee(new(.05f, .80f, -.05f), 130);

    /// <summary>A bee on a wire, the way toys have them.</summary>
    static Figure Bee(this Figure f, Vector3 at, float turn)
    {
        // The part is turned about its own middle first and moved to its place second; the other
        // way round, the turn would swing it round the head.
        void Add(Model m, Paint p) => f.Put("head", m.To(0, 0, 0, 0, turn).To(at.X, at.Y, at.Z), p, crisp: 20);
        Add(Turned(6, "-.060 .004 | -.038 .032 | 0 .038 | .038 .027 | .055 .006").To(0, 0, 0, 90), DAWN);
        Add(Join(Hoop(.035f, .007f, 8, 4), Hoop(.030f, .007f, 8, 4).To(0, .03f, 0)).To(0, 0, 0, 90), SOOT);
        Add(Both(Leaf(.08f, .05f, .003f).To(.01f, .025f, 0, 100, 60)), "#F4EEDC");
        // The wire runs from .02 under the bee down and inwards to the hive. A bee at (.18, .50,
        // .20) gets its foot at about (.112, .35, .10).
        Vector4 end = new(at.X, at.Y - .02f, at.Z, .004f), foot = new(at.X * .62f, at.Y - .15f, at.Z * .5f, .004f);
        return f.Put("head", Bent(4, 1, end, foot), Metal(BRASS));
    }

    static Figure HoneyJar(this Figure f)
    {
        Vector3 at = new(-.155f, .02f, .115f);
        f.Put("hips", Turned(7, "-.13 .034 | -.12 .044 | -.04 .044 | -.025 .034"), Glow("#E89A2A", .25f), at, crisp: 20);
        return f.Put("hips", Turned(7, "-.03 .042 | 0 .042 | .01 .02"), LINEN, at, crisp: 20);
    }

    /// <summary>A tin with a spout and a bellows, swinging from the fist.</summary>
    static Figure Smoker(this Figure f, Paint metal)
    {
        // Only places the tin, spout and bellows below the bone; the Chain call is not given it.
        // The tin's top lands at -.20 - .09 + .095 = -.195, about where this length ends.
        const float chain = .20f;
        f.Chain("smoker", Metal(IRON), 5);
        Model tin = Turned(9, "-.23 .062 | -.22 .078 | -.03 .078 | -.02 .085 | 0 .085 | .075 .024 | .095 .018");
        f.Put("smoker", tin.To(0, -chain - .09f, 0), metal, crisp: 20);
        f.Put("smoker", Turned(6, "0 .026 | .11 .013").To(.02f, -chain - .03f, .03f, 40), metal);
        return f.Put("smoker", Box(new(.065f, .085f, .032f), .012f).To(0, -chain - .20f, -.105f, 8), "#B5573A");
    }

    /// <summary>Outline of a doorway, foot at 0.</summary>
    public static Vector2[] Arch(float w, float h)
    {
        // Steps of 30 degrees for i from 0 to 6 run over the top from the right side to the left,
        // carrying on from the right foot. For Arch(.11, .12) the centre is at .065 and the top at
        // .12; h must be at least w / 2 or the curve dips below the foot.
        Vector2 Round(int i) => new(Cos(i * PI / 6) * w / 2, h - w / 2 + Sin(i * PI / 6) * w / 2);
        return new Vector2[] { new(-w / 2, 0), new(w / 2, 0) }.Concat(Count(7, Round)).ToArray();
    }
}
