using System.Numerics;

namespace Quarnel.Content;

/// <summary>A model on the bench. Three indices make a triangle, counter-clockwise as its viewer sees it.</summary>
public sealed partial class Model
{
    public List<Vertex> Vertices { get; init; } = [];
    public List<int> Indices { get; init; } = [];
    public int Triangles => Indices.Count / 3;

    public void Add(Model other)
    {
        int first = Vertices.Count;
        Vertices.AddRange(other.Vertices);
        foreach (int i in other.Indices) Indices.Add(i + first);
    }

    /// <summary>A copy elsewhere; a mirrored one changes left and right first.</summary>
    public Model Moved(Matrix4x4 by, bool mirror = false)
    {
        var moved = new Model();
        foreach (var vertex in Vertices)
        {
            var v = vertex;
            if (mirror) (v.Place.X, v.Normal.X) = (-v.Place.X, -v.Normal.X);
            v.Place = Vector3.Transform(v.Place, by);
            v.Normal = Vector3.Normalize(Vector3.TransformNormal(v.Normal, by));
            moved.Vertices.Add(v);
        }
        for (int i = 0; i < Indices.Count; i += 3)
            moved.Indices.AddRange([Indices[i], Indices[mirror ? i + 2 : i + 1], Indices[mirror ? i + 1 : i + 2]]);
        return moved;
    }

    /// <summary>Turns the inside out.</summary>
    public void TurnFaces()
    {
        for (int i = 0; i < Indices.Count; i += 3) (Indices[i + 1], Indices[i + 2]) = (Indices[i + 2], Indices[i + 1]);
    }

    /// <summary>Paints by height over the whole model; what tools marked as worn gets lighter, grooves darker.</summary>
    public Model Colour(Paint paint)
    {
        float low = 1e9f, high = -1e9f;
        foreach (var v in Vertices) (low, high) = (MathF.Min(low, v.Place.Y), MathF.Max(high, v.Place.Y));
        for (int i = 0; i < Vertices.Count; i++)
        {
            var v = Vertices[i];
            float up = high > low ? Math.Clamp((v.Place.Y - low) / (high - low), 0, 1) : 1;
            up = up * up * (3 - 2 * up);
            v.Colour = Paint.Weather(Vector3.Lerp(paint.Low, paint.Top, .25f + .75f * up), v.Worn);
            v.Metal = paint.Metal;
            v.Gloss = paint.Gloss;
            v.Glow = paint.Glow;
            v.Team = paint.Team;
            v.Shade = 1;
            Vertices[i] = v;
        }
        return this;
    }

    /// <summary>The same without vertices that no triangle uses.</summary>
    public Model Packed()
    {
        var packed = new Model();
        var places = new Dictionary<int, int>();
        foreach (int i in Indices)
        {
            if (!places.TryGetValue(i, out int place))
            {
                places[i] = place = packed.Vertices.Count;
                packed.Vertices.Add(Vertices[i]);
            }
            packed.Indices.Add(place);
        }
        return packed;
    }

    /// <summary>Several models with so few vertices that short indices reach them.</summary>
    public IEnumerable<Model> Split()
    {
        const int Most = 60_000;
        var part = new Model();
        var places = new Dictionary<int, int>();
        for (int i = 0; i < Indices.Count; i++)
        {
            if (i % 3 == 0 && part.Vertices.Count > Most)
            {
                yield return part;
                part = new();
                places.Clear();
            }
            if (places.TryAdd(Indices[i], part.Vertices.Count)) part.Vertices.Add(Vertices[Indices[i]]);
            part.Indices.Add(places[Indices[i]]);
        }
        yield return part;
    }
}
