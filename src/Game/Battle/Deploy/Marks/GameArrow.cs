/*
 * Lays three pieces end to end from a start point towards a goal. The outer two keep their size,
 * and the middle one is scaled to fill what is left between them.
 */
namespace Quarnel;

/// <summary>An arrow on the ground in three pieces, of which the middle one stretches.</summary>
public sealed class GameArrow : Component
{
    public Node start = null!, middle = null!, end = null!;

    /// <summary>Length and width.</summary>
    public Vector2 startSize = Vector2.One, middleSize = Vector2.One, endSize = Vector2.One;

    public static GameArrow? Create(bool isPlayer)
    {
        var name = isPlayer ? "GameArrowPlayer" : "GameArrowEnemy";
        return MarkTemplates.Make<GameArrow>(name, name);
    }

    public void Set(Vector3 startPos, Vector3 endPos)
    {
        // Never shorter than both outer pieces together. For a nearer goal the stretch is 0 and
        // the tip passes the goal.
        var length = MathF.Max(Vector3.Distance(startPos, endPos), startSize.X + endSize.X);
        var stretch = length - startSize.X - endSize.X;
        Node.Position = startPos;
        Node.LookAt(endPos);
        var ahead = Node.Forward;
        start.Position = startPos + ahead * (startSize.X / 2);
        // Pieces are placed by their centres. With outer lengths of 1 and a distance of 5, the
        // stretch is 3 and the centres lie at 0.5, 2.5 and 4.5.
        middle.Position = startPos + ahead * (startSize.X + stretch / 2);
        middle.LocalScale = new(stretch / middleSize.X, 1, middleSize.Y);
        end.Position = startPos + ahead * (length - endSize.X / 2);
    }
}
