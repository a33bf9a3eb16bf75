using static System.MathF;

namespace Quarnel.Content;

/// <summary>A finished place: pieces to draw and the weather it is made for.</summary>
public sealed class Place(string name)
{
    public readonly string Name = name;
    public readonly List<Piece> Pieces = [];
    public readonly List<LoosePart> LooseParts = [];
    public Weather Weather = Weather.Day;
    public int Triangles => Pieces.Sum(p => p.Model.Triangles);

    /// <summary>Cuts a mesh into squares of the ground, each small enough for short indices.</summary>
    public void Cut(string name, Model mesh, float size, bool castsShadow = true)
    {
        var squares = new Dictionary<(int, int), List<int>>();
        for (int t = 0; t < mesh.Indices.Count; t += 3)
        {
            var mid = (mesh.Vertices[mesh.Indices[t]].Place + mesh.Vertices[mesh.Indices[t + 1]].Place + mesh.Vertices[mesh.Indices[t + 2]].Place) / 3;
            var key = ((int)Floor(mid.X / size), (int)Floor(mid.Z / size));
            if (!squares.TryGetValue(key, out var list)) squares[key] = list = [];
            for (int j = 0; j < 3; j++) list.Add(mesh.Indices[t + j]);
        }
        foreach (var (key, corners) in squares.OrderBy(s => s.Key))
            foreach (var part in new Model { Vertices = mesh.Vertices, Indices = corners }.Split())
                if (part.Triangles > 0) Pieces.Add(new Piece($"{name}_{key.Item1}_{key.Item2}", part, castsShadow));
    }
}
