/*
 * Builds a meadow, a camera and blocks of figures, and lets gestures turn and move the camera.
 * Open makes the node, calls Build and adds the sign. OnDrag and OnPinch change the stored angles
 * and distance, and Aim turns these into the camera's place, so Build must make the camera before
 * it calls Aim.
 */
using System.Numerics;
using Quarnel.Engine;

namespace Quarnel.Cli;

/// <summary>A meadow with soldiers in their blocks. Dragging turns the camera round them, the wheel moves it.</summary>
public sealed class DemoScene : Component
{
    const int BLOCK = 20, ROW = 5;

    static readonly Vector4[] TEAMS = [new(.25f, .44f, .71f, 1), new(.71f, .25f, .25f, 1)];

    float m_yaw = 25, m_pitch = 28, m_distance = 34;

    public Camera Camera { get; private set; } = null!;

    public static DemoScene Open(int figures = 300)
    {
        var scene = new Node("Demo").Add<DemoScene>();
        scene.Build(figures);
        DemoSign.Open(figures);
        return scene;
    }

    void OnDrag(Gesture drag)
    {
        m_yaw += drag.Move.X * .2f;
        m_pitch = Math.Clamp(m_pitch - drag.Move.Y * .2f, 5, 80);
        Aim();
    }

    void OnPinch(Gesture pinch)
    {
        m_distance = Math.Clamp(m_distance - pinch.Delta * .05f, 6, 80);
        Aim();
    }

    void Build(int figures)
    {
        Camera = new Node("Camera", Node) { Tag = Camera.MAIN_TAG }.Add<Camera>();
        Camera.FieldOfView = 28;
        Aim();
        Node.Add<DragRecogniser>();
        Node.Add<PinchRecogniser>();

        var meadow = new Node("Meadow", Node).Add<MeshRenderer>();
        meadow.Mesh = Meadow.Make();
        meadow.Shared = [new Material(new Shader(Shader.PLACE))];

        // The figures share one mesh and one material; what differs goes into each renderer's
        // property block.
        var peg = Peg.Make();
        var wood = new Material(new Shader(Shader.BAKED));
        for (var i = 0; i < figures; i++) Place(i, peg, wood);
    }

    void Place(int i, Mesh peg, Material wood)
    {
        // Blocks alternate between the sides, four abreast. Figure 47 is place 7 of block 2: side
        // 0, x = -0.5 * 7.5 + 0 = -3.75, z = -(3 + 0 + 1.3) = -4.3.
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
        // Shifts each figure within its clip, so that a block doesn't move in step.
        look.Set(Property.CLIP_OFFSET, i * .37f % Peg.LENGTH);
        look.Set(Property.CLIP_SPEED, 1f);
        renderer.Write(look);
    }

    void Aim()
    {
        var turn = Quaternion.CreateFromYawPitchRoll(m_yaw * MathF.PI / 180, m_pitch * MathF.PI / 180, 0);
        Camera.Node.LocalRotation = turn;
        // Steps back from a point one above the origin: yaw 0, pitch 30 and distance 10 give (0,
        // 6, -8.66).
        Camera.Node.LocalPosition = new Vector3(0, 1, 0) - Vector3.Transform(Vector3.UnitZ, turn) * m_distance;
    }
}
