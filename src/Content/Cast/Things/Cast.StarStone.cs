/*
 * Builds the star stone, with a carved claw and hoop on the root bone and two nested gems on the
 * top bone. Gem makes their mesh point by point and serves the charms as well.
 */
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The star stone: a Spark that set hard, in a claw of old stone.</summary>
    public static Figure StarStone()
    {
        var f = Thing(.46f);
        f.Carved("#8E8798", c => c
            .Box("root", new(0, .05f, 0), new(.20f, .07f, .17f), .02f, new(0, 20, 3))
            .Box("root", new(.02f, .12f, 0), new(.14f, .06f, .12f), .02f, new(4, 50, 0))
            .Cone("root", new(.12f, .10f, 0), new(.15f, .26f, 0), .045f, .018f)
            .Cone("root", new(-.12f, .10f, 0), new(-.15f, .26f, 0), .045f, .018f), .018f, .02f, 8);
        f.Put("root", Hoop(.155f, .014f, 12), Metal(BRASS, .7f), new(0, .135f, 0));
        f.Put("top", Gem(.32f, .13f, .11f), Glow("#F0A93A", .30f), crisp: 10);
        return f.Put("top", Gem(.17f, .07f, .135f), Glow("#FFE2A0", .6f), crisp: 10);
    }

    /// <summary>Four points and a ridge on both sides.</summary>
    static Model Gem(float size, float waist, float deep)
    {
        var m = new Model();
        m.Vertices.Add(new Vertex { Place = new(0, 0, deep) });
        m.Vertices.Add(new Vertex { Place = new(0, 0, -deep) });
        for (int i = 0; i < 8; i++)
        {
            // Starting at 90 degrees sets the first point upright. Even steps take size and odd
            // ones waist, which gives four long points with notches between.
            float a = (i * 45 + 90) * PI / 180, r = i % 2 == 0 ? size : waist;
            m.Vertices.Add(new Vertex { Place = new(Cos(a) * r, Sin(a) * r, 0), Worn = .6f });
        }
        for (int i = 0; i < 8; i++)
        {
            int a = 2 + i, b = 2 + (i + 1) % 8;
            // Vertices 0 and 1 are the ridge tips, so the rim starts at 2 and the remainder closes
            // it: i = 7 joins 9 to 2. The back triangle lists b before a so that it faces outward
            // too.
            m.Indices.AddRange([0, a, b, 1, b, a]);
        }
        return m;
    }
}
