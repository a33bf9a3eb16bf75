using System.Numerics;

namespace Quarnel.Content;

/// <summary>What a figure holds, apart from the figure.</summary>
public sealed partial class Figure
{
    const float TOOL_HEIGHT = 1.5f, TOOL_LIFT = .15f, TOOL_LEAN = -32;

    /// <summary>The triangles of what it holds, or all the others.</summary>
    public Model Part(bool isHeld) => new()
    {
        Vertices = Model.Vertices,
        Indices = [.. Model.Indices.Chunk(3).Where(corners => Holds("held", Model.Vertices[corners[0]].Bone) == isHeld).SelectMany(corners => corners)],
    };

    /// <summary>The thing in its right hand, or else in its left: leaning, and as tall as a figure.</summary>
    public Figure ToolAlone()
    {
        var hand = Pieces.Exists(piece => Holds("heldR", piece.Vertices[0].Bone)) ? "heldR" : "heldL";
        var upright = Rig.Unbind[Rig[hand]] * Matrix4x4.CreateRotationX(-MathF.PI / 2);
        var tool = Craft.Join(Pieces.Where(piece => Holds(hand, piece.Vertices[0].Bone))).Moved(upright);

        var size = Extent(tool).Size;
        tool = tool.Moved(Craft.Rotation(0, size.Z > size.X ? 90 : 0, 0) * Craft.Rotation(0, 0, TOOL_LEAN));
        (var low, size) = Extent(tool);
        var foot = low + size * new Vector3(.5f, 0, .5f);
        var scale = TOOL_HEIGHT / MathF.Max(size.X, size.Y);
        tool = tool.Moved(Matrix4x4.CreateTranslation(-foot) * Matrix4x4.CreateScale(scale) * Matrix4x4.CreateTranslation(0, TOOL_LIFT, 0));
        for (var i = 0; i < tool.Vertices.Count; i++) tool.Vertices[i] = Tied(tool.Vertices[i], 0, null);

        var alone = Cast.Thing(TOOL_HEIGHT / 2);
        alone.m_parts.Add(() => tool);
        alone.Pieces.Add(tool);
        return alone;
    }

    static (Vector3 Low, Vector3 Size) Extent(Model model)
    {
        var places = model.Vertices.ConvertAll(vertex => vertex.Place);
        var low = places.Aggregate(Vector3.Min);
        return (low, places.Aggregate(Vector3.Max) - low);
    }

    /// <summary>Whether a bone hangs from a hand's grip. An arrow is only passing through.</summary>
    bool Holds(string grip, int bone) =>
        bone >= 0 && Rig.Names[bone] != "arrow" && (Rig.Names[bone].StartsWith(grip) || Holds(grip, Rig.Parents[bone]));
}
