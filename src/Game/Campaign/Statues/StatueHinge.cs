/*
 * Swings a node between a rest pose and a moved pose. AddTo puts an Animator with two states on
 * the node, and its triggers switch between them. OnFrame reads the state and moves m_share
 * towards 1 or back towards 0. The caller sets the places and angles on the hinge that AddTo
 * returns.
 */
namespace Quarnel;

/// <summary>Moves its node between two poses, as the animator beside it is switched by two triggers.</summary>
public sealed class StatueHinge : Component
{
    const string REST = "Rest", MOVED = "Moved";
    const float SECONDS = 0.45f;

    public Vector3 restPlace, movedPlace, movedAngles;

    Animator m_animator = null!;
    float m_share;

    public static StatueHinge AddTo(Node node, string move, string rest)
    {
        var animator = node.Add<Animator>();
        // The move trigger leads from Rest to Moved and the rest trigger leads back. The animator
        // serves as the switch, while OnFrame does the moving.
        animator.Controller = new()
        {
            Layers = [new(new AnimatorState(REST, REST, new AnimatorWay(MOVED, move)), new AnimatorState(MOVED, REST, new AnimatorWay(REST, rest)))],
            Clips = { [REST] = new(1, loops: true) },
        };
        var hinge = node.Add<StatueHinge>();
        hinge.m_animator = animator;
        return hinge;
    }

    protected override void OnFrame()
    {
        var step = Clock.Delta / SECONDS;
        // A full swing takes 0.45 seconds, so a frame of 0.09 adds or takes 0.2. A switch halfway
        // turns back from where the node is, without a jump.
        m_share = Math.Clamp(m_share + (m_animator.IsState(MOVED, 0) ? step : -step), 0, 1);
        // BackOut runs a little past 1 before it settles, so the node overshoots its moved pose.
        var way = Ease.BackOut.At(m_share);
        Node.LocalPosition = Vector3.Lerp(restPlace, movedPlace, way);
        // The rest pose has no angles of its own: at share 0 they are zero.
        Node.LocalAngles = movedAngles * way;
    }
}
