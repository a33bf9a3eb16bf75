namespace Quarnel;

/// <summary>Keeps an object's direction in the world while what carries it turns.</summary>
public sealed class LockRotation : Component
{
    Quaternion m_rotation;

    protected override void OnFirstFrame() => m_rotation = Node.Rotation;

    protected override void OnLateFrame() => Node.Rotation = m_rotation;
}
