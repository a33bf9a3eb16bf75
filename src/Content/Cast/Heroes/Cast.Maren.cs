/*
 * Builds the tide seer on one Figure: body, two skirts, belt and flap, then sleeves, hair, crown
 * and cape, and last the staff. The flap comes from the Tabard helper that the smith uses too.
 * Crescent and DropStaff compute their curves from angles in degrees. BellSleeves, LongHair and
 * Crescent also model parts in clay.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The tide seer: slim, a long robe, a crescent for a crown, a drop of sea in a ring.</summary>
    public static Figure Maren()
    {
        Paint skin = "#A9714F", hair = "#34345C", robe = "#2E6C86", cream = "#E6DCC6", silver = Metal("#B9C3D0", .75f), light = Paint.Of("#7FE3FF", 0, 1, .8f);
        var f = Figure.Woman(.96f);
        f.Head(skin, "#3FA9C9", hair, .92f, .82f, -.001f, .0015f).Hands(skin, .88f).Shirt(cream).Boots("#4A4A66", silver, .05f);
        // The robe skirt is given slightly larger numbers than the cream one, .162 against .148,
        // so that it lies over it.
        f.Vest(robe, .012f, -.05f, .19f, .060f).Skirt(cream, .58f, .10f, .05f, 0, .148f).Skirt(robe, .585f, .135f, .05f, 22, .162f);
        f.Belt("#8C6A3C", silver, .05f, .022f, .018f);
        f.Tabard(Outline.Mirrored(0, -.43f, .045f, -.40f, .050f, .02f), .014f, .005f, BRASS, new(0, .01f, .150f), -13, .75f);
        f.BellSleeves(robe, silver).LongHair(hair).Crescent(silver, light).Cape("#24506E", .80f, .20f, .11f, .016f);
        f.Mantle("#3F86A0", 7, .17f, .25f, .175f).Collar(robe, silver, .13f, .055f, 48);
        // The light is at z .128 and the star behind it at .118. They share the height .105 and
        // must move together.
        f.Put("chest", Rod(-.024f, .024f, .020f, 6, .9f), light, new(0, .105f, .128f));
        f.Put("chest", Sawn(Outline.Star(8, .046f, .026f), .012f, .004f), silver, new(0, .105f, .118f), new(-10, 0, 0));
        return f.DropStaff(silver, light);
    }

    static Figure BellSleeves(this Figure f, Paint cloth, Paint rim)
    {
        // The path goes down to the hem at -.205 and then back up with a smaller radius, which
        // gives the open sleeve an inner side.
        const string sleeve = "0 -.03 0 .050 | 0 -.12 -.006 .070 .078 | 0 -.205 -.022 .088 .112 | 0 -.200 -.022 .078 .100 | 0 -.10 -.006 .050";
        return f.Put("fore*", Loft(14, sleeve), cloth, crisp: 20)
            .Put(f.Clay(rim, .009f, .01f).Carve(.0012f, 25).Torus("fore*", new(0, -.203f, -.022f), .085f, .008f, flat: .80f));
    }

    /// <summary>Two locks in front, three behind on each side.</summary>
    static Figure LongHair(this Figure f, Paint hair)
    {
        var long1 = f.Clay(hair, .009f, .006f).Carve(.0016f, 12).Ball("head", new(0, .204f, -.016f), new(.136f, .134f, .140f))
            .Box("head", new(0, .110f, .13f), new(.086f, .125f, .09f), .05f, op: Op.Cut, blend: .02f);
        foreach (int s in new[] { 1, -1 })
        {
            long1.Strand(s, ".012 .288 .085 .014 | .072 .262 .085 .024 | .118 .170 .040 .026 | .122 .060 .020 .024 | .105 -.06 .045 .019 " +
                "| .096 -.17 .070 .004");
            // The three locks step outward with i, and their tips rise from y -.26 to -.20. The
            // outer ones also lie further forward, up to .04 at their middle points.
            for (int i = 0; i < 3; i++)
                long1.Lock("head", 1, new(s * (.03f + i * .035f), .26f, -.10f, .04f), new(s * (.028f + i * .036f), .10f, -.135f + i * .02f, .042f),
                    new(s * (.022f + i * .036f), -.08f, -.140f + i * .02f, .036f), new(s * (.018f + i * .028f), -.26f + i * .03f, -.135f, .006f));
        }
        return f.Put(long1);
    }

    static Figure Crescent(this Figure f, Paint silver, Paint light)
    {
        const int steps = 16;
        Vector2 Arc(int i, float from, float span, float radius, float up)
        {
            float a = (from + i * span / steps) * PI / 180;
            return new(Cos(a) * radius, Sin(a) * radius + up);
        }
        // The inner arc is walked backwards, so that the outline goes round once without crossing
        // itself. Its centre is .022 higher: at the top the outer edge is at .200 and the inner at
        // .172, which leaves .028 of silver.
        Vector2[] moon = [.. Count(steps + 1, i => Arc(i, -20, 220, .20f, 0)), .. Count(steps + 1, i => Arc(steps - i, -8, 196, .150f, .022f))];
        return f.Put("head", Sawn(moon, .022f, .006f), silver, new(0, .245f, -.02f), new(-8, 0, 0))
            .Put(f.Clay(silver, .008f, .008f).Carve(.001f, 25).Torus("head", new(0, .228f, -.012f), .131f, .010f, new(8, 0, 0), .96f))
            .Put("head", Rod(-.026f, .026f, .020f, 6, .9f), light, new(0, .238f, .128f));
    }

    /// <summary>An open ring on a staff; the drop floats in it.</summary>
    static Figure DropStaff(this Figure f, Paint silver, Paint light)
    {
        Ring Round(int i)
        {
            // The 19 points run from -90 to 207 degrees and leave 63 degrees open. The ring starts
            // at its lowest point, which lands at y .66, the top of the silver sleeve on the
            // staff, and thins from .019 to about .007 at the free end.
            float a = -90 + i * 16.5f;
            return new(Cos(a * PI / 180) * .115f, Sin(a * PI / 180) * .115f, 0, .019f * (1 - i * .035f));
        }
        const string drop = "0 -.055 0 .006 | 0 -.03 0 .042 | 0 0 0 .046 | 0 .04 0 .024 | 0 .085 0 .003";
        return f.Tool("heldR", Rod(-.52f, .62f, .016f), "#6B4B3C").Tool("heldR", Rod(.56f, .66f, .026f), silver)
            .Tool("heldR", Loft(8, [.. Count(19, Round)]), silver, new(0, .775f, 0)).Tool("heldR", Loft(6, drop), light, new(0, .77f, 0));
    }
}
