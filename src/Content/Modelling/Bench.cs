using System.Numerics;
using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>
/// Carries work from the bench into the game. On the bench x runs to the right of whoever looks at a figure's face, in the game
/// to the figure's own right: x changes its sign, and everything looks the same.
/// </summary>
public static class Bench
{
    public static Vector3 ToGame(Vector3 place) => place with { X = -place.X };
    public static Quaternion ToGame(Quaternion turn) => new(turn.X, -turn.Y, -turn.Z, turn.W);

    /// <param name="scale">Metres of the game in one unit of the bench.</param>
    /// <param name="bones">Names of the bones, for what bends.</param>
    public static Mesh ToGame(Model model, string name, float scale = 1, string[]? bones = null)
    {
        if (model.Vertices.Count > ushort.MaxValue) throw new ArgumentException($"{name} has {model.Vertices.Count} vertices; split it.");
        var corners = model.Vertices.Select(v => ToGame(v, scale)).ToArray();
        return new Mesh(corners, [.. model.Indices.Select(i => (ushort)i)]) { Name = name, Bones = bones ?? [] };
    }

    static Corner ToGame(in Vertex v, float scale) => new()
    {
        Place = ToGame(v.Place) * scale,
        Normal = ToGame(v.Normal),
        Colour = new(Vector3.Clamp(v.Colour, Vector3.Zero, Vector3.One), Math.Clamp(v.Shade, 0, 1)),
        Surface = new(v.Metal, v.Gloss, v.Glow, v.Team),
        Bones = new(v.Bone, v.Other, v.Share, v.Lamplight)
    };
}
