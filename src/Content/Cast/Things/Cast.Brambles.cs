/*
 * Builds a thorny arch of three canes, with five thinner strands across the gateway. Bough gives
 * the point of a cane for t from 0 to 1, and Cane turns any such way into a stem with thorns.
 * Leaves and berries ask Bough again, so they stay on the canes when its curve changes.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The brambles: an arch that would rather not let go, and a tangle in it, or anybody could walk through.</summary>
    public static Figure Brambles()
    {
        var f = Thing(1.1f);
        for (int k = 0; k < 3; k++)
        {
            // A for loop has one k for all its turns, so each function needs a copy of its own.
            int cane = k;
            // Thick at the feet and thin at the crown: the first cane goes from .078 to .044 and
            // back.
            f.Cane(15, t => Bough(t, cane), t => (.068f - cane * .012f) * (1.15f - .5f * Sin(PI * t)), .17f);
        }
        string[] web =
        {
            "-.80 .25 .55 1.05", ".80 .30 -.50 1.10", "-.70 .62 .74 .52", "-.30 0 -.12 1.25", ".36 0 .16 1.25"
        };
        foreach (var line in web)
        {
            float[] p = Numbers(line);
            // Only strands that reach more than .5 sideways sag; the two that climb stay straight.
            float sag = Abs(p[2] - p[0]) > .5f ? .10f : 0;
            Vector3 Way(float t)
            {
                float y = float.Lerp(p[1], p[3], t) - sag * Sin(t * PI);
                return new(float.Lerp(p[0], p[2], t), y, .05f * Sin(t * 7 + p[1]));
            }
            f.Cane(6, Way, t => .030f, .12f);
        }
        Model At(Model m, float t, int k) { Vector3 p = Bough(t, k); return m.To(p.X, p.Y - .02f, p.Z + .03f); }
        // 26 leaves spread over the whole arch, going to the three canes in turn. Even ones are
        // dark and odd ones light.
        Model Green(int i) => At(Leaf(.19f, .13f, .02f).To(0, 0, 0, i % 5 * 30 - 40, i * 77 % 360), (i + .5f) / 26, i % 3);
        f.Put("root", Join(Count(13, i => Green(i * 2))), GROVE_CLOTH, crisp: 20);
        f.Put("root", Join(Count(13, i => Green(i * 2 + 1))), "#86A84A", crisp: 20);
        Model Berry(int i) => At(Turned(6, "-.105 .015 | -.08 .045 | -.04 .048 | -.02 .02"), .12f + i * .125f, i % 3);
        f.Put("root", Join(Count(7, Berry)), "#5A3478", crisp: 20);
        Model ribbon = Sawn("-.05 0 | .06 0 | .10 -.34 | .03 -.27 | -.02 -.36", .02f).To(0, -.08f, .12f);
        // The only part on top, so it stirs when a move turns that joint while the canes stand
        // still.
        f.Put("top", Join(Turned(8, "-.07 .12 | .07 .12").To(0, 0, 0, 0, 0, 90), ribbon), Team, new(0, .22f, 0));
        f.Carved("#7A6A5E", c =>
        {
            foreach (int s in new[] { 1, -1 })
                c.Box("root", new(s * .86f, .05f, .05f), new(.17f, .12f, .16f), .03f, new(8, s * 20, 6))
                    .Box("root", new(s * .68f, .03f, .14f), new(.12f, .08f, .11f), .03f, new(0, 40, 10));
        }, .024f, .02f, 8);
        return f;
    }

    /// <summary>One of three canes that wind round each other over the gateway.</summary>
    static Vector3 Bough(float t, int k)
    {
        // Canes start 2.1 apart in twist, about a third of a turn, which keeps them from lying in
        // each other.
        float a = PI * t, twist = t * 9 + k * 2.1f, wind = .095f + .03f * k;
        float x = -Cos(a) * (.86f + .05f * k), y = Sin(a) * (1.32f + .08f * k) - .04f;
        return new(x + Sin(twist) * wind * .5f, y + Cos(twist) * wind, Sin(twist) * wind * 1.5f);
    }

    /// <summary>A cane along a way, thick as told, with a thorn at every joint.</summary>
    static Figure Cane(this Figure f, int joints, Func<float, Vector3> way, Func<float, float> thick, float thorn)
    {
        // A cane of 15 joints needs 16 points, both ends counted. The cast keeps the division from
        // rounding down to 0.
        Vector4 Joint(int i) => new(way(i / (float)joints), thick(i / (float)joints));
        f.Put("root", Bent(6, 1, Count(joints + 1, Joint).ToArray()), "#6A3F4A", crisp: 30);
        Model Thorn(int i)
        {
            // Thorns leave out both ends. They point away from the middle of the gateway, and lean
            // back, straight and forward in turn.
            Vector3 at = way((i + 1f) / joints), away = Vector3.Normalize(at - new Vector3(0, .55f, 0) + new Vector3(0, 0, i % 3 - 1) * .7f);
            Vector3 tip = at + away * (thorn + i % 2 * .06f) + new Vector3(0, .05f, 0);
            return Bent(4, 1, new(at, .030f), new(Vector3.Lerp(at, tip, .5f) - new Vector3(0, .015f, 0), .018f), new(tip, .002f));
        }
        return f.Put("root", Join(Count(joints - 1, Thorn)), "#B0715A");
    }
}
