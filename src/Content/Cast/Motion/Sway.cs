using System.Numerics;
using static System.MathF;

namespace Quarnel.Content;

/// <summary>
/// Loose things are not keyed: capes, lamps, bells and ribbons hang down and arrive a little late.
/// A pure function of clip and time, so that every moment can be looked up.
/// </summary>
public static class Sway
{
    const float LATE = .08f, BLINK = .03f;       // seconds: how late, and how long speed is measured
    const float NOTCH = 30;                      // wheels have twelve spokes: a clip turns them by whole notches
    record struct Habit(float Weight, float Drag, float Breeze, float Behind);
    static readonly Habit CLOTH = new(.45f, .25f, 3.5f, .02f), HANG = new(1, .22f, 2.5f, 9);

    /// <summary>The clip's pose with hands on their weapons and everything loose in its place.</summary>
    public static Pose At(Move c, float t)
    {
        var p = c.At(t);
        Reach.Settle(p);
        int depth = 0;
        for (int b = 0; b < p.Rig.Count; b++)
        {
            string way = p.Rig.Habits[b];
            if (way == "spin") p.Turns[b].Z += NOTCH * Round(c.Length / .5f) * t / c.Length;
            if (way is not ("cloth" or "hang")) continue;
            depth = p.Rig.Habits[p.Rig.Parents[b]] == way ? depth + 1 : 0;
            Swing(c, t, p, b, way == "hang" ? HANG : CLOTH, depth);
        }
        return p;
    }

    static void Swing(Move c, float t, Pose p, int bone, Habit h, int depth)
    {
        var world = p.Rig.Joints(p);
        Matrix4x4 parent = Reach.Frame(world[p.Rig.Parents[bone]]);
        Matrix4x4.Invert(parent, out var home);
        Vector3 speed = Speed(c, t - LATE * (1 + depth), bone);
        speed.Z += c.Pace;

        // whoever lies on the floor has nothing hanging below him
        // "smoker 1" in a pose: flung outward by the arm
        float flung = h.Weight < 1 ? 0 : Math.Clamp(p.Turns[bone].X, 0, 1);
        if (h.Weight == 1) p.Turns[bone] = default;
        Vector3 out1 = world[bone].Translation - world[p.Rig.Has("chest") ? p.Rig["chest"] : 0].Translation;
        float upright = Math.Clamp(world[0].M22 * 1.6f, 0, 1);
        Vector3 fall = Vector3.Normalize(Vector3.Lerp(-Vector3.UnitY, Vector3.Normalize(out1 with { Y = out1.Y * .4f }), flung));
        Vector3 down = Vector3.TransformNormal(fall, home), back = Vector3.TransformNormal(-speed, home);
        Vector3 d = Vector3.Lerp(-Vector3.UnitY, down, h.Weight * upright) + back * (h.Drag * upright);
        d.Z = Min(d.Z, h.Behind); // a cape does not pass through its wearer
        d = Vector3.Normalize(d);

        float breeze = h.Breeze * Sin(2 * PI * t / c.Length * Max(1, Round(c.Length / 1.2f)) - depth * 1.1f) * upright;
        p.Turns[bone] += new Vector3(Asin(Math.Clamp(-d.Z, -1, 1)) * 180 / PI + breeze + h.Breeze * .5f, 0, Atan2(d.X, -d.Y) * 180 / PI);
    }

    static Vector3 Speed(Move c, float t, int bone)
    {
        Vector3 At(float x) => c.At(c.Loops ? (x % c.Length + c.Length) % c.Length : Max(0, x)) is var p
            ? p.Rig.Joints(p)[bone].Translation : default;
        return (At(t + BLINK) - At(t - BLINK)) / (2 * BLINK);
    }
}
