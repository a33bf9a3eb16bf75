using System.Numerics;

namespace Quarnel.Content;

/// <summary>How a loose part moves by itself: round one of its own axes, or so many degrees to either side.</summary>
public sealed record Motion(Vector3 Axis, float Seconds, float Swing = 0);

/// <summary>Something that is carved by itself, so that it can move round its hinge.</summary>
/// <param name="Motion">None leaves it to the game, which finds it by its name.</param>
public sealed record LoosePart(string Name, Matrix4x4 Hinge, Model Model, Motion? Motion);

public sealed partial class Carver
{
    public readonly List<LoosePart> LooseParts = [];

    /// <summary>Carves a part whose hinge is the present place of the bench. In bare wood nothing moves yet.</summary>
    public void Loose(string name, Motion? motion, Action carve)
    {
        var whole = Model;
        if (!Bare) LooseParts.Add(new(name, m_frame, Model = new(), motion));
        carve();
        Model = whole;
    }
}
