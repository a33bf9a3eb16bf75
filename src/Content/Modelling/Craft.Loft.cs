using System.Numerics;
using static System.MathF;

namespace Quarnel.Content;

/// <summary>One ring of a loft: its middle, its radii to the side and to the front, and how far it is turned.</summary>
public readonly record struct Ring(Vector3 At, float Wide, float Deep, float Turn = 0)
{
    public Ring(float x, float y, float z, float radius) : this(new(x, y, z), radius, radius) { }
}

/// <summary>How a loft is laid round its rings.</summary>
/// <param name="Fold">How far the rim waves, like cloth, in so many folds.</param>
/// <param name="From">Degrees at which it begins; with <paramref name="To"/> less than a full turn it stays open.</param>
public readonly record struct Wrapping(bool Closed = true, float Fold = 0, int Folds = 7, float From = 0, float To = 360)
{
    public static readonly Wrapping Solid = new(true);
    public bool IsOpen => To - From < 359;
}

public static partial class Craft
{
    /// <summary>Skin over rings, given as "x y z radius | x y z wide deep | ...". Up to 8 sides read as carved.</summary>
    public static Model Loft(int sides, string rings) =>
        Loft(sides, [.. rings.Split('|').Select(Numbers).Select(r => new Ring(new(r[0], r[1], r[2]), r[3], r[^1]))]);

    public static Model Loft(int sides, IReadOnlyList<Ring> rings) => Loft(sides, rings, Wrapping.Solid);

    public static Model Loft(int sides, IReadOnlyList<Ring> rings, Wrapping how)
    {
        var loft = new Model();
        int columns = how.IsOpen ? sides + 1 : sides;
        for (int i = 0; i < rings.Count; i++)
        {
            var along = Vector3.Normalize(rings[Math.Min(i + 1, rings.Count - 1)].At - rings[Math.Max(i - 1, 0)].At);
            var front = Vector3.Normalize(Vector3.Cross(Abs(along.X) > .9f ? Vector3.UnitZ : Vector3.UnitX, along));
            var side = Vector3.Cross(along, front);
            for (int s = 0; s < columns; s++)
            {
                float angle = (how.From + (how.To - how.From) * s / sides + rings[i].Turn) * PI / 180;
                float wave = 1 + how.Fold * Sin(angle * how.Folds) * i / Math.Max(1, rings.Count - 1);
                var away = side * (Sin(angle) * rings[i].Wide) + front * (Cos(angle) * rings[i].Deep);
                float worn = how.Fold != 0 ? Sin(angle * how.Folds) * .5f * i / rings.Count : 0;
                loft.Vertices.Add(new Vertex { Place = rings[i].At + away * wave, Worn = worn });
            }
        }
        for (int i = 0; i + 1 < rings.Count; i++)
            for (int s = 0; s < sides; s++)
            {
                int a = i * columns + s, b = i * columns + (s + 1) % columns;
                loft.Indices.AddRange([a, b, b + columns, a, b + columns, a + columns]);
            }
        if (how.Closed && !how.IsOpen)
        {
            Lid(loft, rings[0].At, 0, sides, false);
            Lid(loft, rings[^1].At, (rings.Count - 1) * columns, sides, true);
        }
        return loft;
    }

    /// <summary>Closes a ring of vertices with a fan round its middle.</summary>
    static void Lid(Model model, Vector3 middle, int first, int sides, bool up)
    {
        int centre = model.Vertices.Count;
        model.Vertices.Add(new Vertex { Place = middle });
        for (int s = 0; s < sides; s++)
        {
            int a = first + s, b = first + (s + 1) % sides;
            model.Indices.AddRange(up ? [a, b, centre] : [b, a, centre]);
        }
    }

    /// <summary>A round stick along y, its ends broken; taper is the upper end's share of the radius.</summary>
    public static Model Rod(float low, float high, float radius, int sides = 8, float taper = 1) => Loft(sides,
    [
        new(0, low, 0, radius * .6f), new(0, low + radius * .5f, 0, radius), new(0, (low + high) / 2, 0, radius * (1 + taper) / 2),
        new(0, high - radius * .5f, 0, radius * taper), new(0, high, 0, radius * .6f * taper)
    ]);
}
