/*
 * Builds a ground arrow from three flat pieces and shows or hides it by the alpha of their tint.
 * Make fills the template that Create loads by the same name; Create then places, stretches and
 * turns the copy.
 */
using System.Collections.Immutable;

namespace Quarnel;

/// <summary>An arrow on the ground from an army to the cell where a lesson wants it.</summary>
static class TutorialArrowLine
{
    const string ARROW_LINE_PREFAB = "TutorialDragDeployArrowLine";
    const float ALPHA = 0.8f;

    static readonly ImmutableArray<string> PARTS = ["Head", "Tail", "Body"];

    public static Node? Create(Vector3 from, Vector3 to)
    {
        if (BuiltIn.Load<Node>(ARROW_LINE_PREFAB)?.Copy() is not { } line) return null;
        // With a piece missing the copy is returned as it is, neither placed nor turned.
        if (line.Child("Head") is not { } head || line.Child("Tail") is not { } tail || line.Child("Body") is not { } body) return line;
        var direction = Vector3.Normalize(to - from);
        var (headLength, tailLength) = (head.LocalScale.X, tail.LocalScale.X);
        // The centre lies half a head short of the goal, so that the tip touches it.
        head.Position = to - direction * headLength / 2;
        tail.Position = from;
        var distance = Vector3.Distance(head.LocalPosition, tail.LocalPosition);
        // The middle of the gap between head and tail, as a share of the way from head to tail.
        // With lengths 2.4 and 1.4 and a distance of 5 it is 0.55, or 2.75 from the head, and the
        // body is 3.1 long.
        body.Position = Vector3.Lerp(head.Position, tail.Position, (headLength - tailLength) / (4 * distance) + 0.5f);
        body.LocalScale = body.LocalScale with { X = Math.Max(0, distance - headLength / 2 - tailLength / 2) };
        // At those lengths the tail goes when the distance is below 3.1, where head and tail would
        // crowd each other.
        if (headLength > distance - tailLength / 2) tail.Active = false;
        // The pieces point along X at yaw 0, so a direction along +Z gives -90.
        var yaw = float.RadiansToDegrees(MathF.Atan2(-direction.Z, direction.X));
        foreach (var part in PARTS) line.Child(part)!.LocalRotation = Turn.By(0, yaw, 0);
        Show(line, true);
        return line;
    }

    /// <summary>A hidden one keeps its place.</summary>
    public static void Show(Node? line, bool isVisible)
    {
        foreach (var part in PARTS)
        {
            if (line.OrNone()?.Child(part)?.Get<Renderer>()?.Shared[0] is not { } material) continue;
            material.Set(Property.TINT, material.Colour(Property.TINT) with { W = isVisible ? ALPHA : 0 });
        }
    }

    [Template(ARROW_LINE_PREFAB)]
    static void Make(Node line)
    {
        AddPart("Tail", MarkPictures.DOT, new(1.4f, 1, 1.4f));
        AddPart("Body", MarkPictures.BEAM, new(1, 1, 0.9f));
        AddPart("Head", MarkPictures.HEAD, new(2.4f, 1, 2.4f));

        void AddPart(string name, string picture, Vector3 size)
        {
            var part = Node.Template(name, line);
            part.LocalScale = size;
            MarkTemplates.Lay(part, MarkTemplates.Paint(picture, new(1, 0.82f, 0.3f, 1), ALPHA), MarkTemplates.PATH_ORDER);
        }
    }
}
