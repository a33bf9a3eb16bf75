/*
 * Builds the figures for four spell charms. Charm must run first: it makes the figure, with the
 * cloth foot and two metal hoops on the root bone. The public method then puts its own sign on the
 * top bone, which sits .62 up, so the sign can move while the foot stands. Heights given for "top"
 * count from that bone, not from the ground.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

// Spells are charms: a carved sign that floats over a turned foot.
public static partial class Cast
{
    /// <summary>Falling Star: a spark and the tail it came with.</summary>
    public static Figure FallingStar()
    {
        var f = Charm(DAWN_CLOTH, BRASS);
        // With i from 0 to 2 the last angle is -16, 0 and 16, so the three streaks fan out evenly
        // about the upright.
        Model Streak(int i) => Bent(5, 3, "0 0 0 .034 | .10 .16 -.02 .026 | .24 .30 -.03 .016 | .42 .42 -.02 .003").To(0, 0, 0, 0, 0, i * 16 - 16);
        f.Put("top", Join(Count(3, Streak)), Glow("#FF9A3C", .6f), new(.05f, .05f, -.03f));
        f.Put("top", Gem(.26f, .10f, .09f), Glow("#FFC24A", .45f), crisp: 10);
        // Smaller than the gem before it but deeper, .11 against .09, so its ridge shows through
        // front and back instead of being buried.
        return f.Put("top", Gem(.14f, .055f, .11f), Glow("#FFF0C8", .9f), crisp: 10);
    }

    /// <summary>Warm Rain: one small cloud, and all it has.</summary>
    public static Figure WarmRain()
    {
        var f = Charm(TIDE_CLOTH, "#B9C3D0");
        // The cutting box reaches up to -.16 + .14 = -.02, which shears the three balls off to a
        // flat underside.
        f.Carved("#E4E6EA", c => c.Ball("top", new(0, .10f, 0), new(.17f, .13f, .12f)).Ball("top", new(.16f, .05f, .01f), new(.13f, .10f, .10f))
            .Ball("top", new(-.16f, .04f, .01f), new(.14f, .10f, .10f))
                .Box("top", new(0, -.16f, 0), new(.5f, .14f, .3f), .02f, op: Op.Cut, blend: .03f), .014f, .03f, 10);
        var drop = Turned(6, "-.06 .004 | -.045 .030 | -.02 .034 | .05 .004");
        (float X, float Y, float Z)[] drops = [(-.17f, -.10f, .03f), (-.06f, -.17f, -.02f), (.05f, -.09f, .04f), (.16f, -.16f, 0)];
        return f.Put("top", Join(drops.Select(d => drop.To(d.X, d.Y, d.Z))), Glow("#6CC8EC", .5f), crisp: 20);
    }

    /// <summary>Old Roots: they have been round this ring before.</summary>
    public static Figure OldRoots()
    {
        var f = Charm(GROVE_CLOTH, HEMP);
        Vector4 Winding(int i, int root)
        {
            // Seventeen steps of PI / 8 go once round the ring while twist makes two and a half
            // turns. The 2.1 radians between roots is about a third of a circle, which keeps the
            // three strands apart as they braid.
            float turn = i * PI / 8, twist = turn * 2.5f + root * 2.1f, radius = .20f + .045f * Cos(twist);
            return new(Sin(turn) * radius, Cos(turn) * radius + .02f, .05f * Sin(twist), .034f - .006f * root);
        }
        foreach (int root in new[] { 0, 1, 2 })
            f.Put("top", Bent(5, 1, [.. Count(17, i => Winding(i, root))]), root == 1 ? "#8A6238" : "#6E4A30", crisp: 30);
        // Order matters: the leaf is turned over, moved .25 out, and only then swung round, so it
        // travels along the ring. The last .02 matches the ring's centre in Winding.
        Model Bud(int i) => Leaf(.13f, .085f, .014f).To(0, 0, 0, 180).To(0, .25f, .01f).To(0, .02f, 0, 0, 0, i * 72 + 20);
        f.Put("top", Join(Count(5, Bud)), "#86A84A", crisp: 20);
        return f.Put("top", Gem(.09f, .04f, .045f), Glow("#C8F08A", .7f), new(0, .02f, 0), crisp: 10);
    }

    /// <summary>Early Evening: the moon, with the curtain half drawn.</summary>
    public static Figure EarlyEvening()
    {
        var f = Charm(DUSK_CLOTH, "#B9BFD0");
        Vector2 Arc(int i, float from, float span, float radius, float x)
        {
            float a = (from + i * span / 12) * PI / 180;
            return new(Cos(a) * radius + x, Sin(a) * radius);
        }
        // One closed outline: the outer arc runs from 50 to 310 degrees, then 12 - i walks the
        // inner arc back from 294 to 66, so the edge never crosses itself. Shifting the inner
        // circle by .075 leaves the crescent thickest at the left.
        Vector2[] moon = [.. Count(13, i => Arc(i, 50, 260, .22f, 0)), .. Count(13, i => Arc(12 - i, 66, 228, .165f, .075f))];
        f.Put("top", Sawn(moon, .05f, .014f, .01f), Glow("#E8DCB8", .55f), new(0, .03f, 0));
        // Covers only the right half, as x runs from 0 to .25. The second sine makes the folds and
        // keeps z between .039 and .071.
        Vector3 Veil(float u, float t) => new(.0f + .25f * u, .20f - .40f * t - .05f * Sin(u * PI), .055f + .016f * Sin(u * 15 + t * 2));
        f.Put("top", Sheet(12, 4, .012f, Veil), DUSK_CLOTH, crisp: 30);
        return f.Put("top", Rod(-.26f, .14f, .012f, 6), Metal("#B9BFD0"), new(0, .215f, .055f), new(0, 0, -90));
    }

    static Figure Charm(Paint cloth, string metal)
    {
        var f = Thing(.62f);
        f.Put("root", Turned(10, "0 .17 | .03 .185 | .07 .15 | .10 .075 | .20 .050 | .24 .075 | .26 .06"), cloth, crisp: 25);
        // Hoop radii follow the foot's profile at their heights, about .15 at .07 and .07 at .235,
        // so a new profile needs new hoops.
        return f.Put("root", Hoop(.150f, .013f, 14).To(0, .072f, 0), Metal(metal, .7f)).Put("root", Hoop(.068f, .011f, 10).To(0, .235f, 0), Metal(metal, .7f));
    }
}
