namespace Quarnel;

/// <summary>Marks where a place of the war lies.</summary>
public sealed class UIAllianceWarPointSlot : Component
{
    /// <summary>The second counts from 1 within the first.</summary>
    public int tier, solt;
    public Node? m_transform;

    public Node GetPointPos() => m_transform.OrNone() ?? Node;

    protected override void OnCreated()
    {
        if (m_transform == null) m_transform = Node;
    }
}
