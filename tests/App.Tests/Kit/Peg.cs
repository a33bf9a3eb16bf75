/*
 * Builds the mesh of a jointed figure in code and bakes its three movements into it. Make strings
 * tapered posts together, each tied to one bone, and then hands Timeline's frames to the baker.
 * Timeline samples the movement functions, which return one set of angles per bone, and Pose turns
 * each set into matrix rows. Start gives callers the time at which a movement begins, and it must
 * agree with the number of frames Timeline yields.
 */
using System.Numerics;
using Quarnel.Cli;
using static System.MathF;

namespace Quarnel.Tests;

/// <summary>A little wooden soldier that stands, walks and strikes.</summary>
static class Peg
{
    /// <summary>
    /// These numbers index JOINTS, the angle arrays of the movements and the baked rows alike, so a
    /// new bone needs its entry at the same place in all of them.
    /// </summary>
    const int BODY = 0, HEAD = 1, LEFT_ARM = 2, RIGHT_ARM = 3, LEFT_LEG = 4, RIGHT_LEG = 5;
    const float RATE = 24;

    static readonly Vector3 WOOD = new(.80f, .62f, .42f), CLOTH = new(.75f, .75f, .75f), DARK = new(.30f, .19f, .17f), STEEL = new(.60f, .65f, .72f);
    /// <summary>
    /// The point each bone turns about, in the mesh's rest pose.
    /// </summary>
    static readonly Vector3[] JOINTS = [new(0, .8f, 0), new(0, 1.3f, 0), new(-.24f, 1.22f, 0), new(.24f, 1.22f, 0), new(-.1f, .72f, 0), new(.1f, .72f, 0)];
    /// <summary>
    /// The order here is the order on the timeline, and so the meaning of the number given to
    /// Start.
    /// </summary>
    static readonly Func<float, Vector3[]>[] MOVES = [Stand, Walk, Strike];

    /// <summary>Seconds of each movement, one after the other on the baked timeline.</summary>
    public const float LENGTH = 1;

    public static int Moves => MOVES.Length;

    /// <summary>Where a movement begins on the timeline.</summary>
    public static float Start(int move) => move * (LENGTH + 1 / RATE);

    public static Mesh Make()
    {
        var carving = new Carving();
        Post(carving, new(0, .66f, 0), new(0, 1.28f, 0), .20f, .17f, CLOTH, BODY, team: 1, sides: 10);
        Post(carving, new(0, .52f, 0), new(0, .70f, 0), .25f, .20f, CLOTH, BODY, team: 1, sides: 10);
        Post(carving, new(0, 1.28f, 0), new(0, 1.58f, 0), .15f, .17f, WOOD, HEAD, sides: 10);
        Post(carving, new(0, 1.56f, 0), new(0, 1.76f, 0), .20f, .05f, STEEL, HEAD, sides: 10);
        Limb(carving, LEFT_ARM, new(-.30f, .78f, 0), .055f, WOOD);
        Limb(carving, RIGHT_ARM, new(.30f, .78f, 0), .055f, WOOD);
        Limb(carving, LEFT_LEG, new(-.11f, 0, 0), .08f, DARK);
        Limb(carving, RIGHT_LEG, new(.11f, 0, 0), .08f, DARK);
        // The pole and the disc below are tied to the arm bones, so they swing with the arms
        // without joints of their own.
        Post(carving, new(.31f, .80f, -.25f), new(.31f, .86f, 1.1f), .022f, .012f, DARK, RIGHT_ARM, sides: 5);
        Post(carving, new(-.36f, .95f, .02f), new(-.36f, .95f, .08f), .26f, .23f, CLOTH, LEFT_ARM, team: 1);
        var mesh = carving.ToMesh();
        mesh.Motion = BakedMotion.Bake(mesh, [.. Timeline()], RATE);
        return mesh;
    }

    /// <summary>
    /// The foot of the post is the free end and its top the joint, so a limb is thickest where it
    /// turns and the joint stays put.
    /// </summary>
    static void Limb(Carving carving, int bone, Vector3 end, float radius, Vector3 colour) =>
        Post(carving, end, JOINTS[bone], radius * .8f, radius, colour, bone, sides: 6);

    /// <summary>A tapered, closed post.</summary>
    static void Post(Carving carving, Vector3 foot, Vector3 top, float footRadius, float topRadius, Vector3 colour, int bone = 0, float team = 0, int sides = 8)
    {
        var axis = Vector3.Normalize(top - foot);
        // The cross product shrinks to nothing when both directions agree, so a post that runs
        // nearly along Z, like the pole, takes X as its helper.
        var x = Vector3.Normalize(Vector3.Cross(axis, Abs(axis.Z) > .9f ? Vector3.UnitX : Vector3.UnitZ));
        var y = Vector3.Cross(axis, x);
        Vector3 Rim(int side) => x * Cos(side * Tau / sides) + y * Sin(side * Tau / sides);
        for (var i = 0; i < sides; i++)
        {
            var (a, b) = (foot + Rim(i) * footRadius, foot + Rim(i + 1) * footRadius);
            var (c, d) = (top + Rim(i + 1) * topRadius, top + Rim(i) * topRadius);
            // Two triangles for the side and one for each end cap, all wound the same way as seen
            // from outside. Ten sides make 40 triangles.
            carving.Triangle(a, c, b, colour, bone, team);
            carving.Triangle(a, d, c, colour, bone, team);
            carving.Triangle(foot, a, b, colour, bone, team);
            carving.Triangle(top, c, d, colour, bone, team);
        }
    }

    static IEnumerable<Vector4[]> Timeline()
    {
        // Both ends are included, so a movement has 25 frames, 0 to 24, and the next begins 25/24
        // of a second later, as Start reckons. A clip of LENGTH thus ends on its own last pose and
        // does not blend into the next movement.
        foreach (var move in MOVES)
            for (var frame = 0; frame <= RATE * LENGTH; frame++) yield return Pose(move(frame / (RATE * LENGTH)));
    }

    /// <summary>Three rows a bone from its swing, turn and lean in radians.</summary>
    static Vector4[] Pose(Vector3[] turns)
    {
        var rows = new Vector4[JOINTS.Length * 3];
        var body = About(BODY, turns);
        for (var bone = 0; bone < JOINTS.Length; bone++)
        {
            // Vectors multiply from the left here, so a bone's own turn comes first and the body's
            // second. Head and arms follow the body, the legs do not. Each row stored below is a
            // column of the matrix; the fourth, 0 0 0 1, is left out.
            var m = bone switch { BODY => body, LEFT_LEG or RIGHT_LEG => About(bone, turns), _ => About(bone, turns) * body };
            (rows[bone * 3], rows[bone * 3 + 1], rows[bone * 3 + 2]) = (new(m.M11, m.M21, m.M31, m.M41), new(m.M12, m.M22, m.M32, m.M42), new(m.M13, m.M23, m.M33, m.M43));
        }
        return rows;
    }

    /// <summary>
    /// Moves the joint to the origin, turns, and moves it back, so the joint itself stays where it
    /// is.
    /// </summary>
    static Matrix4x4 About(int bone, Vector3[] turns) =>
        Matrix4x4.CreateTranslation(-JOINTS[bone]) * Matrix4x4.CreateFromYawPitchRoll(turns[bone].Y, turns[bone].X, turns[bone].Z) * Matrix4x4.CreateTranslation(JOINTS[bone]);

    static Vector3[] Stand(float t) => [new(.02f * Sin(t * Tau), 0, 0), new(0, .15f * Sin(t * Tau), 0), new(-.1f, 0, 0), new(-.1f, 0, 0), default, default];

    static Vector3[] Walk(float t)
    {
        // The sine is zero at both ends, so the walk repeats without a jump. Each arm swings
        // against the leg of its side: at t = .25 the left arm is at .5 and the left leg at -.7.
        var swing = Sin(t * Tau);
        return [new(.08f, .08f * swing, 0), default, new(.5f * swing, 0, 0), new(-.4f * swing, 0, 0), new(-.7f * swing, 0, 0), new(.7f * swing, 0, 0)];
    }

    static Vector3[] Strike(float t)
    {
        // Rises from 0 to 1 by t = .35 and falls back to 0 at t = 1, so the blow is quicker than
        // the return: .5 is passed at .175 and again at .675.
        var reach = t < .35f ? t / .35f : 1 - (t - .35f) / .65f;
        return [new(.2f * reach, -.5f * reach, 0), default, new(-.9f, 0, 0), new(-.9f * reach, 0, 0), new(-.4f * reach, 0, 0), new(.4f * reach, 0, 0)];
    }
}
