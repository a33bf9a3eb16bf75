using System.Numerics;

namespace Quarnel.Content;

/// <summary>A part of a place with the box round it, so that what is out of view is not drawn.</summary>
public sealed record Piece(string Name, Model Model, Vector3 Low, Vector3 High)
{
    public static Piece Of(string name, Model model)
    {
        Vector3 low = new(1e9f), high = new(-1e9f);
        foreach (var q in model.Vertices) { low = Vector3.Min(low, q.Place); high = Vector3.Max(high, q.Place); }
        return new(name, model, low, high);
    }
}
