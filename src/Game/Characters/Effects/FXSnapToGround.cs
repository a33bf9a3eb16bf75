namespace Quarnel;

/// <summary>Keeps an effect on the ground below it.</summary>
public sealed class FXSnapToGround : Component
{
    [Authored] float m_offset;

    protected override void OnFirstFrame() => Snap();

    protected override void OnFrame() => Snap();

    void Snap()
    {
        var place = Node.Position;
        Node.Position = place with { Y = QUtility.SampleTerrainHeight(place) + m_offset };
    }
}
