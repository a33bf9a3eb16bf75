namespace Quarnel;

/// <summary>Points at a place, or at something that moves.</summary>
public sealed class UITutorialArrow : Component
{
    public enum ArrowType { None, Up, Down, Left, Right }

    public ArrowCfg[] arrows = [];

    Node? anchor, m_pointer;

    public void SetInfo(Vector3 pos, ArrowType type, float offset)
    {
        foreach (var arrow in arrows)
        {
            arrow.transform.Show(arrow.type == type);
            if (arrow.type != type) continue;
            m_pointer = arrow.transform;
            m_pointer.OrNone()?.LocalPosition = arrow.offsetVector * offset;
        }
        Node.LocalPosition = pos;
    }

    /// <summary>The place at which it points now moves with the node from here on, and hides with it.</summary>
    public void AnchorToTarget(Node anc)
    {
        anchor = new("anchor_arrow", anc) { Position = Node.Position };
        var follow = Node.GetOrAdd<Follow>();
        follow.HideOffScreen = false;
        follow.Target = anchor;
    }

    protected override void OnFrame()
    {
        if (anchor != null) m_pointer.Show(anchor.ActiveInScene);
    }

    protected override void OnDestroyed() => Node.Destroy(anchor.OrNone());

    public sealed class ArrowCfg
    {
        public ArrowType type;
        public Node? transform;
        public Vector3 offsetVector;
    }
}
