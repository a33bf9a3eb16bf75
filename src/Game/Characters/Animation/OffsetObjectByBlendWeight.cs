namespace Quarnel;

/// <summary>Goes as much of the way of its offset as a blend shape has weight.</summary>
public sealed class OffsetObjectByBlendWeight : OffsetObjectBase
{
    const float FULL_WEIGHT = 100;

    public SkinRenderer? m_renderer;
    public int m_shapeIndex;

    protected override void OnCreated()
    {
        base.OnCreated();
        m_renderer ??= Node.GetDown<SkinRenderer>();
    }

    protected override void UpdatePosition()
    {
        if (m_renderer == null) return;
        var share = Math.Clamp(m_renderer.BlendWeight(m_shapeIndex) / FULL_WEIGHT, 0, 1);
        Node.LocalPosition = m_origin + Offset * share;
    }
}
