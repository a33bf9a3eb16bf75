using System.Numerics;

namespace Quarnel.Content;

/// <summary>Keeps figures on the floor: nobody floats, and knees spring for free.</summary>
public static class Footing
{
    const float SOLE = -.085f, HEEL = -.05f, TOE = .13f;    // seen from the ankle
    static readonly string[] FEET = ["footL", "footR"], HOOVES = ["footL", "footR", "handL", "handR"];

    /// <summary>How far a pose has to rise. A standing one rests on its lowest sole, unless it jumps; a lying one on its thickest joints.</summary>
    public static float Lift(Pose pose, Matrix4x4[] joints, bool stands)
    {
        var rig = pose.Rig;
        if (!stands) return -(rig.Girths.Length == 0 ? 0 : rig.Girths.Min(g => joints[g.Bone].M42 - g.Thick));
        if (!rig.Has("footL")) return 0;
        return MathF.Max(0, pose.Shifts[0].Y) - Soles(rig, joints).Min();
    }

    /// <summary>Heights of all heels and toes.</summary>
    public static IEnumerable<float> Soles(Rig rig, Matrix4x4[] joints) =>
        from foot in rig.Has("tail") ? HOOVES : FEET
        from z in new[] { HEEL, TOE }
        select Vector3.Transform(new(0, SOLE, z), joints[rig[foot]]).Y;

    /// <summary>Where each bone stands at a moment of a move.</summary>
    public static Matrix4x4[] Joints(Move move, float time)
    {
        var pose = Sway.At(move, time);
        var joints = pose.Rig.Joints(pose);
        var lift = Matrix4x4.CreateTranslation(0, Lift(pose, joints, move.Stands), 0);
        return [.. joints.Select(joint => joint * lift)];
    }

    /// <summary>What moves a model's vertices, bone by bone.</summary>
    public static Matrix4x4[] Skin(Move move, float time) => [.. Joints(move, time).Select((joint, i) => move.Rig.Unbind[i] * joint)];
}
