/*
 * Builds the models for the tests of movement so that the frame on show can be read from a
 * corner's X. Body bakes the names of MOVES into one motion, Baked puts that mesh on a node, and
 * Swapped adds a mesh player to such a node and returns it with its two tables.
 */
using System.Numerics;

namespace Quarnel.Tests;

/// <summary>Models of a single corner, which stands at the number of its frame. Every movement takes a second.</summary>
static class Puppets
{
    public const int RATE = 10;

    static readonly string[] MOVES =
    [
        "Idle", "CombatReady", "Locomotion", "LocomotionFast", "DefaultAttack", "Ability01", "Stun", "StunToIdle", "Throw", "ThrowDown", "Down", "StandUp",
        "Die", "Dead", "Victory", "Walk",
    ];

    public static Mesh Body()
    {
        // Each movement has a slot of two seconds and fills the first of them: CombatReady, number
        // 1, runs from 2 to 3, which is frames 20 to 30. The unused second keeps the closing frame
        // of one clip apart from the start of the next.
        var clips = MOVES.Select((name, i) => new BakedClip(name, i * 2, i * 2 + 1, name is not ("DefaultAttack" or "Die"), name switch
        {
            "DefaultAttack" => [new(0.3f, "DEF_CastEvent"), new(0.6f, "DEF_ExecuteEvent")],
            "Locomotion" => [new(0, "SND_Footstep")],
            _ => [],
        }));
        var motion = new BakedMotion(1, MOVES.Length * 2 * RATE, RATE, new(default, new(2 * RATE))) { Name = "motion", Clips = [.. clips] };
        // X begins at 0 again in every slot: frame 307 gives 307 % 20 = 7, the frame 7 of Walk,
        // whose slot starts at 300.
        for (var frame = 0; frame < motion.Frames; frame++) motion.Write(frame, 0, new(frame % (2 * RATE), 0, 0), Vector3.UnitY);
        return new([new()], []) { Name = "body", Motion = motion };
    }

    public static Node Baked(string name)
    {
        var model = Node.Template(name);
        var body = model.Add<MeshRenderer>();
        (body.Mesh, body.Shared) = (Body(), [new Material(new Shader(Shader.BAKED))]);
        return model;
    }

    /// <summary>A model that changes its mesh, with its tables for battle and town.</summary>
    public static EngineObject[] Swapped(string name)
    {
        var model = Baked(name);
        model.Add<MeshAnimatorAdapter>().animator = model.Add<QMeshAnimator>();
        MeshAnimation Of(string move) => new(model.Get<MeshRenderer>()!.Mesh!, move);
        // The first four characters of the name are cut off, so char_spear gives CFG_spear and
        // CFG_spear_CITY; a name shorter than that throws.
        return
        [
            model,
            new MeshAnimatorConfigCity { Name = $"CFG_{name[4..]}_CITY", fps = RATE, idle = Of("Idle"), walk = Of("Walk") },
            new MeshAnimatorConfigCombat
            {
                Name = "CFG_" + name[4..], fps = RATE, idle = Of("Idle"), combatReady = Of("CombatReady"), locomotions = [Of("Locomotion"), Of("LocomotionFast")],
                defaultAttacks = [Of("DefaultAttack")], ability = Of("Ability01"), stun = Of("Stun"), throwAir = Of("Throw"), throwDown = Of("ThrowDown"),
                down = Of("Down"), standUpDown = Of("StandUp"), dies = [Of("Die")], victory = Of("Victory"),
            },
        ];
    }
}
