namespace Quarnel.Ui;

/// <summary>A rectangle of the interface, in canvas units round its node. By itself it shows nothing, but fades, clips the touch and anchors what is below it.</summary>
public partial class Widget : Component
{
    [Authored] Anchors? m_anchors;

    public virtual int Width { get; set { if (field != value) { field = value; OnResized(); } } } = 100;
    public virtual int Height { get; set { if (field != value) { field = value; OnResized(); } } } = 100;

    /// <summary>Higher ones cover lower ones of the same panel; equals lie in the order of the tree.</summary>
    public int Depth { get; set { if (field != value) { field = value; OnReordered(); } } }

    public Vector4 Color { get; set { if (field != value) { field = value; MarkChanged(); } } } = Colours.White;

    /// <summary>The colour's alpha. What hangs below fades along.</summary>
    public float Alpha { get => Color.W; set => Color = Color with { W = Math.Clamp(value, 0, 1) }; }

    public Pivot Pivot { get; set { if (field != value) { field = value; OnResized(); } } } = Pivot.Center;
    public bool Touchable { get; set; }

    /// <summary>Whoever touches it touches the node above, as with the words beside a box.</summary>
    public bool TouchesParent { get; set; }

    /// <summary>1 = without colour.</summary>
    public float Grey { get; set { if (field != value) { field = value; MarkChanged(); } } }

    /// <summary>None stands for the interface's own shader.</summary>
    public virtual Material? Material { get; set { if (field != value) { field = value; MarkChanged(); } } }

    public Anchors Anchors => m_anchors ??= new();

    /// <summary>The panel that draws it.</summary>
    public Panel? Panel => DrawOrder.Of(this);

    /// <summary>Live, not faded out and within its panel's clip.</summary>
    public bool IsVisible => IsLive && Panel is { } panel && ShownAlpha() > 0.001f && panel.Shows(this);

    /// <summary>Its picture is filled again before the next drawing.</summary>
    public virtual void MarkChanged() => HasChanged = true;

    /// <summary>What the picture covers of the rectangle round the node: left, bottom, right, top.</summary>
    protected virtual Vector4 DrawingDimensions => new(Area.Left, Area.Bottom, Area.Right, Area.Top);

    protected virtual void OnFill(Quads quads) { }

    protected virtual void OnResized() => MarkChanged();

    protected override void OnEnabled()
    {
        DrawOrder.Add(this);
        if (IsAnchored) UpdateAnchors();
    }

    protected override void OnDisabled() => DrawOrder.Remove(this);

    private protected virtual void OnReordered() => DrawOrder.MarkChanged(this);
}
