using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

/// <summary>Finer tools and other clothes, put on over what a hero was carved with.</summary>
public static partial class Cast
{
    /// <summary>Steel shoes with a spike on both ends of the maul, a point on top, and embers in the seams.</summary>
    public static Figure IronShod(Figure f)
    {
        Paint steel = Metal("#C9D2DE", .8f), ember = Glow("#FF8A2A", .8f);
        foreach (int s in new[] { 1, -1 })
            f.Tool("heldR", Box(new(.036f, .122f, .122f), .020f), steel, new(.190f * s, .60f, 0))
                .Tool("heldR", Box(new(.010f, .104f, .104f), .004f), ember, new(.090f * s, .60f, 0))
                .Tool("heldR", Rod(0, .13f, .066f, 4, .08f), steel, new(.22f * s, .60f, 0), new(0, 0, -90 * s));
        foreach (float at in new[] { .20f, .32f, .44f }) f.Tool("heldR", Rod(at, at + .04f, .031f), steel);
        return f.Tool("heldR", Rod(.69f, .88f, .046f, 4, .08f), steel);
    }

    /// <summary>The bow has gone on growing: golden horns, and leaves along its back.</summary>
    public static Figure LongYew(Figure f)
    {
        Paint gold = Metal(BRASS, .8f), leaf = Glow("#8FD05A", .35f);
        foreach (int s in new[] { 1, -1 })
        {
            f.Tool("heldL", Bent(6, 3, new(0, .54f * s, -.145f, .018f), new(0, .66f * s, -.115f, .020f), new(0, .78f * s, -.01f, .005f)), gold);
            f.Tool("heldL", Rod(.08f * s - .02f, .08f * s + .02f, .034f, 7), gold, new(0, 0, -.014f));
            foreach (var (y, z) in new[] { (.17f, -.03f), (.29f, -.07f), (.41f, -.11f) })
                f.Tool("heldL", Folded("0 0 | .035 .06 | 0 .16", .012f, .004f).To(0, 0, 0, 0, 90), leaf, new(0, y * s, z), new(90 - 40 * s, 0, 0));
        }
        return f;
    }

    /// <summary>Bleached branches have washed up round the ring, and beads of sea hang in them.</summary>
    public static Figure Driftwood(Figure f)
    {
        Paint wood = "#D9CDB8", light = Glow("#7FE3FF", .8f);
        foreach (int s in new[] { 1, -1 })
        {
            Vector4 At(float x, float y, float thick) => new(x * s, y, 0, thick);
            f.Tool("heldR", Bent(6, 3, At(0, .36f, .026f), At(.05f, .56f, .027f), At(.18f, .72f, .024f), At(.17f, .92f, .016f), At(.06f, 1.04f, .005f)), wood)
                .Tool("heldR", Bent(5, 2, At(.17f, .72f, .017f), At(.26f, .79f, .012f), At(.29f, .90f, .004f)), wood)
                .Tool("heldR", Rod(-.035f, .035f, .026f, 6, .6f), light, new(.29f * s, .94f, 0));
        }
        return f.Tool("heldR", Spark(.08f), light, new(0, 1.02f, 0));
    }

    /// <summary>The right knife is drawn out to a sliver of moon.</summary>
    public static Figure ThinBlade(Figure f) =>
        f.Tool("heldR", Sawn("-.028 .06 | .04 .06 | .062 .30 | .04 .60 | -.09 .92 | -.025 .56 | -.022 .28", .028f, .011f), Glow("#C9A6FF", .45f), turn: new(0, 90, 0))
            .Tool("heldR", Spark(.10f, .034f), Metal("#D8DCE8", .8f), new(0, .07f, 0), new(0, 90, 0));

    /// <summary>A long blue coat with fur at the hem, a red scarf, and a cap pulled over the mane.</summary>
    public static Figure WinterCoat(Figure f)
    {
        Paint cloth = "#3D5F8F", fur = "#F0E8DA";
        f.Vest(cloth, .026f, -.06f, .19f, .02f).Skirt(cloth, .46f, .13f, .04f, 20, .190f).Cape(cloth, .80f, .30f, .14f);
        f.Sleeve("L", cloth, .010f).Sleeve("R", cloth, .010f).Cuffs(fur, fur).Scarf("#C8473C", .044f, .112f, .225f).Mantle(fur, 11, .15f, .30f, .19f);
        f.Carved(cloth, c => c.Ball("head", new(0, .275f, -.022f), new(.142f, .112f, .156f)));
        return f.Carved(fur, c => c.Torus("head", new(0, .250f, -.018f), .140f, .034f, new(-10, 0, 0)).Ball("head", new(0, .405f, -.03f), new(.042f)));
    }

    /// <summary>A saffron dress, a rosy shawl, and flowers round her head.</summary>
    public static Figure FairDay(Figure f)
    {
        Paint saffron = "#E8B04A", rose = "#D9627A";
        string[] petals = ["#F4E9D8", "#E8708A", "#F2C84B"];
        f.Vest(saffron, .022f, -.05f, .19f, .060f).Skirt(saffron, .53f, .19f, .07f, 0, .176f).Skirt(rose, .27f, .14f, .08f, 0, .184f);
        f.Cape(rose, .82f, .225f, .135f, .016f).Mantle(rose, 9, .20f, .275f, .188f);
        for (int i = 0; i < 11; i++)
        {
            float angle = i * 360f / 11, radians = angle * PI / 180;
            var at = new Vector3(Sin(radians) * .146f, .250f - Cos(radians) * .010f, Cos(radians) * .150f - .012f);
            f.Put("head", Sawn(Outline.Star(6, .046f, .030f), .018f, .006f), petals[i % petals.Length], at, new(-20, angle, 0));
        }
        return f;
    }

    /// <summary>What a lampling carries in case it goes out.</summary>
    public static Figure SpareCandle() => Thing(.8f)
        .Put("root", Turned(10, "0 .15 | .42 .17 | .46 .28 | .40 .25 | .17 .24 | .19 .40 | 0 .40"), Metal(BRASS, .7f))
        .Put("root", Rod(.30f, 1.10f, .15f, 9, .92f), "#F0E4C8")
        .Put("root", Loft(7, "0 1.12 0 .02 | 0 1.22 0 .10 | 0 1.36 0 .08 | .03 1.60 0 .004"), Glow("#FFC24A", .8f));
}
