/*
 * Builds flat discs as meshes of concentric rings. Add makes a node scaled to the radius and hands
 * Draw three rings of unit size; Draw lays out the corners and triangles, and Paint turns the ring
 * colours into a texture one pixel high. The corners stay white, so colour and fade come from that
 * texture.
 */
namespace Quarnel;

/// <summary>Round marks on the ground of a stage, which fade into whatever lies behind the picture.</summary>
static class StageFloor
{
    const int SIDES = 48;

    static readonly Vector4 LIGHT = new(.62f, .5f, .36f, .6f);

    /// <summary>A pool of light.</summary>
    public static Node Add(Node set, float radius)
    {
        var floor = ViewerKit.AddSpot(set, "Ground");
        floor.LocalScale = new(radius);
        Draw(floor, [(0, LIGHT), (.55f, LIGHT with { W = .35f }), (1, LIGHT with { W = 0 })], height: -.005f);
        return floor;
    }

    /// <param name="rings">From the inside outwards.</param>
    public static void Draw(Node node, (float Radius, Vector4 Colour)[] rings, float height)
    {
        var corners = new List<Corner>();
        var indices = new List<int>();
        for (var ring = 0; ring < rings.Length; ring++)
            for (var side = 0; side <= SIDES; side++)
            {
                var here = corners.Count;
                var inner = here - SIDES - 1;
                // The same side on the ring before lies 49 corners back. For ring 1, side 0 that
                // makes here = 49 and inner = 0, giving triangles 0, 49, 50 and 0, 50, 1. The
                // first ring has nothing inside it, and side 48 only closes the circle.
                if (inner >= 0 && side < SIDES) indices.AddRange([inner, here, here + 1, inner, here + 1, inner + 1]);
                // Surface points at the middle of the ring's pixel: 1/6, 1/2 and 5/6 for three
                // rings.
                corners.Add(new()
                {
                    Place = new Vector3(0, height, rings[ring].Radius).Yawed(side * 360f / SIDES),
                    Normal = Vector3.UnitY,
                    Colour = Vector4.One,
                    Surface = new((ring + .5f) / rings.Length, .5f, 0, 0),
                });
            }
        var renderer = node.Add<MeshRenderer>();
        renderer.Mesh = new([.. corners], [.. indices.Select(static index => (ushort)index)]);
        renderer.Shared = [Paint([.. rings.Select(static ring => ring.Colour * 255)])];
        renderer.Order = -1;
    }

    /// <summary>A pixel for each ring.</summary>
    static Material Paint(Vector4[] colours)
    {
        byte[] pixels = [.. colours.SelectMany(static c => new[] { (byte)c.X, (byte)c.Y, (byte)c.Z, (byte)c.W })];
        var material = new Material(new Shader(Shader.UNLIT) { IsTransparent = true });
        material.Set(Property.PICTURE, new Texture(colours.Length, 1, pixels: pixels));
        return material;
    }
}
