namespace Quarnel;

/// <summary>Keeps its node so far away from where it was made.</summary>
public class OffsetObjectBase : Component
{
    protected Vector3 m_origin;

    public Vector3 Offset { get; set; }

    protected override void OnCreated() => m_origin = Node.LocalPosition;

    protected override void OnLateFrame() => UpdatePosition();

    protected virtual void UpdatePosition() => Node.LocalPosition = m_origin + Offset;
}
