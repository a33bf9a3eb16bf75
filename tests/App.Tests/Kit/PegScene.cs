/*
 * Sets up a camera, a meadow and any number of baked figures under one node. Open makes the node
 * and Build fills it; the camera has to exist before Aim is called, there and on each drag. The
 * figures share one mesh and one material, and what sets them apart is written to each renderer as
 * a property block.
 */
using System.Numerics;
using Quarnel.Cli;

namespace Quarnel.Tests;

/// <summary>A meadow with soldiers in their blocks, which needs no content. Dragging turns the camera round them.</summary>
sealed class PegScene : Component
{
    const int BLOCK = 20, ROW = 5;

    static readonly Vector4[] TEAMS = [new(.25f, .44f, .71f, 1), new(.71f, .25f, .25f, 1)];

    const float DISTANCE = 34;

    float m_yaw = 25, m_pitch = 28;
    Camera m_camera = null!;

    public static void Open(int figures) => new Node("Pegs").Add<PegScene>().Build(figures);

    void OnDrag(Gesture drag)
    {
        // A fifth of a degree for each unit of movement: 80 across turns the view by 16 degrees.
        // The pitch limits keep the camera above the horizontal and short of straight down.
        m_yaw += drag.Move.X * .2f;
        m_pitch = Math.Clamp(m_pitch - drag.Move.Y * .2f, 5, 80);
        Aim();
    }

    void Build(int figures)
    {
        m_camera = new Node("Camera", Node) { Tag = Camera.MAIN_TAG }.Add<Camera>();
        m_camera.FieldOfView = 28;
        Aim();
        Node.Add<DragRecogniser>();

        var meadow = new Node("Meadow", Node).Add<MeshRenderer>();
        meadow.Mesh = Meadow.Make();
        meadow.Shared = [new Material(new Shader(Shader.PLACE))];

        var peg = Peg.Make();
        var wood = new Material(new Shader(Shader.BAKED));
        for (var i = 0; i < figures; i++) Place(i, peg, wood);
    }

    void Place(int i, Mesh peg, Material wood)
    {
        // Even blocks stand at negative z, odd ones opposite and turned by half a circle to face
        // them. Eight blocks fill a rank, the next lies 6 further out. Figure 47 is place 7 of
        // block 2, so x = -3.75 and z = -4.3.
        var (block, place) = (i / BLOCK, i % BLOCK);
        var side = block % 2;
        var x = (block / 2 % 4 - 1.5f) * 7.5f + (place % ROW - 2) * 1.25f;
        var z = (3 + block / 8 * 6 + place / ROW * 1.3f) * (side == 0 ? -1 : 1);
        var figure = new Node("Figure" + i, Node) { LocalPosition = new(x, Meadow.Height(x, z), z), LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, side * MathF.PI) };
        var renderer = figure.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Shared) = (peg, [wood]);

        var look = new PropertyBlock();
        var start = Peg.Start(block % Peg.Moves);
        look.Set(Property.DYE, TEAMS[side]);
        look.Set(Property.CLIP_START, start);
        look.Set(Property.CLIP_END, start + Peg.LENGTH);
        // Spreads the figures over the clip so that neighbours don't move in step: figure 1 starts
        // at .37, figure 3 at .11.
        look.Set(Property.CLIP_OFFSET, i * .37f % Peg.LENGTH);
        look.Set(Property.CLIP_SPEED, 1f);
        renderer.Write(look);
    }

    void Aim()
    {
        var turn = Quaternion.CreateFromYawPitchRoll(m_yaw * MathF.PI / 180, m_pitch * MathF.PI / 180, 0);
        m_camera.Node.LocalRotation = turn;
        // Steps back from a point one unit above the origin, against the view direction, so that
        // point stays in the middle at each angle.
        m_camera.Node.LocalPosition = new Vector3(0, 1, 0) - Vector3.Transform(Vector3.UnitZ, turn) * DISTANCE;
    }
}
