using System.Numerics;
using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>Turns a figure's moves into the engine's clips: poses at a fixed rate, and what the game has to hear.</summary>
static class ClipMaker
{
    public static Skeleton Skeleton(Rig rig, float size) =>
        new(rig.Names, rig.Parents, Poses(rig.BindPose, 0, size));

    public static AnimationClip Clip(Move move, float size)
    {
        int moments = (int)MathF.Ceiling(move.Length * AnimationClip.RATE) + 1;
        var poses = new BonePose[moments][];
        Parallel.For(0, moments, i => poses[i] = Poses(move, move.Length * i / (moments - 1), size));
        return new(move.Length, move.Loops) { Poses = [.. poses.SelectMany(p => p)], Events = [.. Events(move)] };
    }

    /// <summary>Loose things swing, hands hold on, and the soles stand on the floor.</summary>
    static BonePose[] Poses(Move move, float time, float size)
    {
        // the end of a loop is its begin
        var pose = Sway.At(move, move.Loops && time >= move.Length ? 0 : time);
        return Poses(pose, Footing.Lift(pose, pose.Rig.Joints(pose), move.Stands), size);
    }

    static BonePose[] Poses(Pose pose, float lift, float size)
    {
        var rig = pose.Rig;
        return [.. Enumerable.Range(0, rig.Count).Select(i =>
        {
            var turn = Quaternion.CreateFromRotationMatrix(Craft.Rotation(pose.Turns[i]));
            var place = rig.Offsets[i] + pose.Shifts[i] + (rig.Parents[i] < 0 ? new Vector3(0, lift, 0) : Vector3.Zero);
            return new BonePose(Bench.ToGame(turn), Bench.ToGame(place) * size, rig.SizeOf(i, pose) / rig.Sizes[i]);
        })];
    }

    /// <summary>
    /// The moments of a strike (DEF), of a spell (ACT) and of a walk. A commander stays in his attack until he hears that it is over.
    /// </summary>
    static IEnumerable<ClipEvent> Events(Move move)
    {
        foreach (float step in move.Steps) yield return new(step, "SND_Footstep");
        if (move.Name == "Locomotion") yield return new(0, "ANM_LocomotionEnter");
        if (move.Blow <= 0) yield break;
        bool isSpell = move.Name == "Ability01";
        string kind = isSpell ? "ACT" : "DEF";
        yield return new(move.Blow * .4f, kind + "_CastEvent", isSpell ? null : "Point01");
        yield return new(move.Blow * .75f, kind + "_SwipeStartEvent");
        yield return new(move.Blow, kind + "_ExecuteEvent");
        yield return new(Math.Min(move.Blow * 1.25f, move.Length), kind + "_SwipeEndEvent");
        yield return new(move.Length, isSpell ? "ANM_ActiveAbilityExit" : "ANM_DefaultAbilityExit");
    }
}
