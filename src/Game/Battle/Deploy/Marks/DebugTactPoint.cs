namespace Quarnel;

/// <summary>The place that an ability lets its owner mark on the field.</summary>
public interface IDeployTactPoint
{
    bool IsHighlighted { get; set; }
    Vector3 WorldPosition { get; set; }
    ICombatObject? OwnerArmy { get; set; }
    Ability? OwnerAbility { get; set; }
}

/// <summary>A plain mark for such a place, which turns red and shows its area while it is selected.</summary>
public sealed class DebugTactPoint : Component, IDeployTactPoint
{
    public Node? areaMarker;

    Material? m_material;
    Vector4 m_originalColor;

    public ICombatObject? OwnerArmy { get; set; }
    public Ability? OwnerAbility { get; set; }

    public bool IsHighlighted
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            areaMarker.Show(value);
            m_material?.Set(Property.COLOUR, value ? new Vector4(1, 0, 0, 1) : m_originalColor);
        }
    } = true;

    public Vector3 WorldPosition
    {
        get => Node.Position;
        set => Node.Position = value with { Y = Node.Position.Y };
    }

    protected override void OnFirstFrame()
    {
        m_material = Node.GetDown<Renderer>()?.OwnMaterial;
        m_originalColor = m_material?.Colour(Property.COLOUR) ?? Vector4.One;
        IsHighlighted = false;
    }

    protected override void OnDestroyed() => Node.Destroy(m_material);
}
