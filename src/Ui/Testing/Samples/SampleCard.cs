/*
 * Builds a model in code and shows it inside the card through a camera of its own. OnCreated sets
 * up the stage once and ties the camera's viewport to the two marker nodes, so viewer must be
 * filled before it runs. OnFrame then finds the model by name and turns it, and OnDestroyed
 * removes the stage, which is made without the card as its parent.
 */
namespace Quarnel.Ui.Testing;

/// <summary>A card on which a model turns.</summary>
public sealed class SampleCard : Component
{
    const int LAYER = 31;
    const float TURN = 0.3f;        // radians a second

    public sealed class Markers { public Node topLeft = null!, bottomRight = null!; public float fullsize; }

    public Markers viewer = null!;

    Node? m_stage;

    protected override void OnCreated()
    {
        m_stage = new("Stage") { LocalPosition = new(0, 500, 0) };
        var camera = new Node("Stage Camera", m_stage) { LocalPosition = new(0, -0.1f, -6) }.Add<Camera>();
        camera.Ortho = true;
        camera.Mask = 1 << LAYER;
        camera.Clear = ClearMode.Depth;
        var port = camera.Node.Add<Viewport>();
        port.TopLeft = viewer.topLeft;
        port.BottomRight = viewer.bottomRight;
        port.FullSize = 4.6f;

        var model = new Node("Spark", m_stage) { Layer = LAYER }.Add<MeshRenderer>();
        model.Mesh = Spark();
        model.Shared = [new Material(new Shader(Shader.FIGURE))];
    }

    /// <summary>
    /// The angle comes from the clock, not from the last frame, so uneven frames don't change the
    /// speed; a full turn takes 2π / 0.3, about 21 seconds.
    /// </summary>
    protected override void OnFrame() => m_stage!.Child("Spark")!.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Clock.Now * TURN);

    protected override void OnDestroyed() => Node.Destroy(m_stage);

    /// <summary>The four-pointed star of belts, shields and coins, cut from gold.</summary>
    static Mesh Spark()
    {
        var corners = new List<Corner>();
        for (var i = 0; i < 8; i++)
            foreach (var side in (float[])[-1, 1])
            {
                // The two tips mirror each other across the rim, so a and b change places to keep
                // the winding alike on both halves.
                var (a, b, tip) = (Rim(i), Rim(i + 1), new Vector3(0, 0, 0.28f * side));
                Vector3[] places = side > 0 ? [a, b, tip] : [b, a, tip];
                var normal = Vector3.Normalize(Vector3.Cross(places[1] - places[0], places[2] - places[0]));
                foreach (var place in places)
                    corners.Add(new() { Place = place, Normal = normal, Colour = new(0.95f, 0.7f, 0.2f, 1), Surface = new(0.7f, 0.7f, 0, 0), Bones = new(0, 0, 1, 0) });
            }
        // Corners aren't shared, as each triangle has its own flat normal; the indices just count
        // up to 8 * 2 * 3 = 48.
        return new([.. corners], [.. Enumerable.Range(0, corners.Count).Select(static i => (ushort)i)]);
    }

    static Vector3 Rim(int i)
    {
        // Even spokes are points and odd ones notches, 45 degrees apart: 0 gives (0, 1.1), and 8
        // comes round to it again and closes the star.
        var length = i % 2 == 0 ? 1.1f : 0.38f;
        var angle = i * MathF.PI / 4;
        return new(MathF.Sin(angle) * length, MathF.Cos(angle) * length, 0);
    }
}
