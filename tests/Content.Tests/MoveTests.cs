/*
 * Checks the moves of figures without drawing them. Moves gives the moves for a rig, ClipMaker
 * turns them into the game's clips, and Footing works out the same poses on the bench. The tests
 * ask for complete moves and well-ordered events, for feet on the floor, and for agreement between
 * the engine's skinning and the bench's.
 */
using System.Numerics;
using Quarnel.Content;

namespace Quarnel.Tests;

/// <summary>How figures move, on their bones alone.</summary>
public sealed class MoveTests : WorldTest
{
    const float CLOSE = .002f;      // metres

    static readonly string[] BATTLE =
    [
        "Idle", "CombatReady", "Walk", "Locomotion", "DefaultAttack", "Ability01", "TakeHit", "Stun", "StunToIdle", "Turtle",
        "Throw", "ThrowDown", "Down", "StandUp", "Die", "Dead", "ToVictory", "Victory"
    ];

    public static TheoryData<string> Bodies => [.. Arms.All.Keys, "boar", "chest"];

    /// <summary>
    /// Any body other than the boar and the chest is a way of fighting, and these share one human
    /// rig. The chest has two bones and no feet, so the floor test leaves it out.
    /// </summary>
    static Rig RigOf(string body) => body switch
    {
        "boar" => Rig.Beast(),
        "chest" => new("root - 0 0 0\ntop root 0 1 0", "root 0"),
        _ => new Stature { More = Wardrobe.ARCHERY }.Rig()
    };

    [Theory, MemberData(nameof(Bodies))]
    public void Every_attack_tells_when_it_lands_and_when_it_is_over(string body)
    {
        var moves = Moves.For(RigOf(body), body, slow: 1.3f);
        // Moves beyond this list are allowed; a missing one is not.
        Assert.Empty(BATTLE.Except(moves.Keys));
        foreach (var (name, kind, exit) in new[] { ("DefaultAttack", "DEF", "ANM_DefaultAbilityExit"), ("Ability01", "ACT", "ANM_ActiveAbilityExit") })
        {
            var clip = ClipMaker.Clip(moves[name], 1);
            // Both the names and their order are compared: DefaultAttack must give DEF_CastEvent
            // first and ANM_DefaultAbilityExit last.
            Assert.Equal([$"{kind}_CastEvent", $"{kind}_SwipeStartEvent", $"{kind}_ExecuteEvent", $"{kind}_SwipeEndEvent", exit], clip.Events.Select(e => e.Name));
            Assert.All(clip.Events, e => Assert.InRange(e.Time, 0, clip.Length));
        }
    }

    [Theory, MemberData(nameof(Bodies))]
    public void Nobody_floats_and_nobody_sinks_into_the_floor(string body)
    {
        var rig = RigOf(body);
        if (body == "chest") return;
        foreach (var move in Moves.For(rig, body).Values)
            for (var i = 0; i < 8; i++)
            {
                // Eight moments, from the start to seven eighths of the move; the very end is not
                // tried.
                var time = move.Length * i / 8;
                var joints = Footing.Joints(move, time);
                // A standing move is judged by its lowest sole, less any upward shift of the first
                // bone, so a leap is no fault while a downward shift excuses nothing. Other moves,
                // such as lying down, are judged by the lowest body part: height of the joint less
                // its thickness.
                var lowest = move.Stands ? Footing.Soles(rig, joints).Min() - MathF.Max(0, move.At(time).Shifts[0].Y) : rig.Girths.Min(g => joints[g.Bone].M42 - g.Thick);
                Assert.True(MathF.Abs(lowest) < CLOSE, $"{body}: {move.Name} at {time:0.00} s stands {lowest:0.000} m above the floor");
            }
    }

    [Fact]
    public void The_engine_bends_figures_as_the_bench_does()
    {
        const float Size = 1.5f;
        var rig = RigOf("bow");
        var move = Moves.For(rig, "bow")["DefaultAttack"];
        var skeleton = ClipMaker.Skeleton(rig, Size);
        var clip = ClipMaker.Clip(move, Size);
        // Poses holds one entry per bone and moment. With 20 bones and 620 poses there are 31
        // moments, and the last has index 30.
        var moments = clip.Poses.Length / skeleton.Count - 1;
        foreach (var moment in new[] { 0, 9, moments })
        {
            // The engine takes the moment as a share from 0 to 1, the bench as seconds; both must
            // mean the same instant.
            var rows = skeleton.Bend(clip, moment / (float)moments);
            var bench = Footing.Skin(move, move.Length * moment / moments);
            for (var bone = 0; bone < rig.Count; bone++)
            {
                if (rig.Habits[bone] == "hide") continue;       // a vanished arrow is a point somewhere
                // A point beside the joint, because one on the joint itself would not show a wrong
                // turn of the bone.
                var place = rig.Bind[bone].Translation + new Vector3(.1f, -.2f, .05f);
                var corner = new Corner { Place = Bench.ToGame(place) * Size, Bones = new(bone, bone, 1, 0) };
                // The bench's result is brought into the game's axes and size before the two are
                // compared.
                var there = Skinning.Place(corner, rows) - Bench.ToGame(Vector3.Transform(place, bench[bone])) * Size;
                Assert.True(there.Length() < CLOSE, $"{rig.Names[bone]} is {there.Length():0.000} m off at {moment}");
            }
        }
    }
}
