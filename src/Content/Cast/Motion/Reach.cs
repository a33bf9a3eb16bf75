using System.Numerics;
using static System.MathF;

namespace Quarnel.Content;

/// <summary>
/// Hands that follow a weapon. "grip 1 @0 0 .3" in a pose: the left hand takes the shaft 30 cm above the right one.
/// "nock 1 @0 0 -.4": the right hand draws the bowstring. The number before the @ says how firmly (0 to 1).
/// </summary>
public static class Reach
{
    const float PALM = .075f; // from the wrist to the middle of the fist

    public static void Settle(Pose p)
    {
        Follow(p, "grip", "L");
        Follow(p, "nock", "R");
    }

    static void Follow(Pose p, string mark, string side)
    {
        var r = p.Rig;
        if (!r.Has(mark) || p.Turns[r[mark]].X <= .001f) return;
        int arm = r["arm" + side], fore = r["fore" + side], hand = r["hand" + side];
        var world = r.Joints(p);
        Matrix4x4 chest = Frame(world[r.Parents[arm]]), held = Frame(world[r[mark]]), fist = Frame(world[hand]);
        Matrix4x4.Invert(chest, out var home);

        // everything from here on is seen from the chest
        Vector3 goal = Vector3.Transform(held.Translation, home), shoulder = r.Offsets[arm];
        Vector3 shaft = Vector3.TransformNormal(Row(held, 2), home);
        if (Vector3.Dot(shaft, Vector3.TransformNormal(Row(fist, 2), home)) < 0) shaft = -shaft;
        Vector3 away = Vector3.Normalize(goal - shoulder);
        Vector3 up = -Vector3.Normalize(away - shaft * Vector3.Dot(away, shaft) * .98f);
        Vector3 wrist = goal + up * PALM;

        float a = r.Offsets[fore].Length(), b = r.Offsets[hand].Length();
        Vector3 elbow = Elbow(shoulder, ref wrist, a, b, new(side == "L" ? .7f : -.7f, -1, -.45f));
        Matrix4x4 upper = Hinge(elbow - shoulder, wrist - elbow), lower = Hinge(wrist - elbow, Row(upper, 2));
        Matrix4x4 grasp = Axes(Vector3.Cross(up, shaft), up, shaft);

        float firm = Math.Clamp(p.Turns[r[mark]].X, 0, 1);
        Turn(p, arm, upper, firm);
        Turn(p, fore, lower * Matrix4x4.Transpose(upper), firm);
        Turn(p, hand, grasp * Matrix4x4.Transpose(lower), firm);
    }

    /// <summary>Where the elbow goes when upper arm a and forearm b have to span from shoulder to wrist.</summary>
    static Vector3 Elbow(Vector3 shoulder, ref Vector3 wrist, float a, float b, Vector3 bend)
    {
        Vector3 line = wrist - shoulder;
        float far = Math.Clamp(line.Length(), Abs(a - b) + .02f, a + b - .003f);
        line = Vector3.Normalize(line);
        wrist = shoulder + line * far;
        float along = (a * a + far * far - b * b) / (2 * far);
        Vector3 side = Vector3.Normalize(bend - line * Vector3.Dot(bend, line));
        return shoulder + line * along + side * Sqrt(Max(0, a * a - along * along));
    }

    /// <summary>A bone that points along "down" and bends towards "next".</summary>
    static Matrix4x4 Hinge(Vector3 down, Vector3 next)
    {
        Vector3 y = -Vector3.Normalize(down), z = next - y * Vector3.Dot(next, y);
        z = z.LengthSquared() < 1e-6f ? Vector3.UnitZ : Vector3.Normalize(z);
        return Axes(Vector3.Cross(y, z), y, z);
    }

    static void Turn(Pose p, int bone, Matrix4x4 to, float share)
    {
        var from = Quaternion.CreateFromRotationMatrix(Craft.Rotation(p.Turns[bone]));
        var q = Quaternion.Slerp(from, Quaternion.CreateFromRotationMatrix(to), share);
        p.Turns[bone] = Angles(Matrix4x4.CreateFromQuaternion(q));
    }

    /// <summary>The three angles that Make.Rot would need for this turn.</summary>
    public static Vector3 Angles(Matrix4x4 m) => new Vector3(Atan2(m.M23, m.M33), Asin(Math.Clamp(-m.M13, -1, 1)), Atan2(m.M12, m.M11)) * (180 / PI);

    static Matrix4x4 Axes(Vector3 x, Vector3 y, Vector3 z)
    {
        x = Vector3.Normalize(x);
        return new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1);
    }
    static Vector3 Row(Matrix4x4 m, int i) => i == 0 ? new(m.M11, m.M12, m.M13) : i == 1 ? new(m.M21, m.M22, m.M23) : new(m.M31, m.M32, m.M33);

    /// <summary>A bone's place without its size.</summary>
    public static Matrix4x4 Frame(Matrix4x4 m)
    {
        var f = Axes(Row(m, 0), Vector3.Normalize(Row(m, 1)), Vector3.Normalize(Row(m, 2)));
        f.Translation = m.Translation;
        return f;
    }
}
