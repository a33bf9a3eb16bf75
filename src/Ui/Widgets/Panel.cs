namespace Quarnel.Ui;

/// <summary>Draws the widgets below its node, as far as the next panels, and clips them if asked.</summary>
public partial class Panel : Widget
{
    [Authored] Rect? m_clip;

    /// <summary>Puts the panel with all panels below it over those of a lower rank, whatever their depths: windows that open one over the other. 0 = as the panel round it.</summary>
    public int Rank { get; set { if (field != value) { field = value; DrawOrder.MarkChanged(this); } } }

    public bool Clips { get; set { if (field != value) { field = value; OnClipMoved(); } } }

    /// <summary>Round the node. A new width or height takes its place.</summary>
    public Rect Clip
    {
        get => m_clip ?? base.Area;
        set
        {
            Width = (int)MathF.Round(value.Width);
            Height = (int)MathF.Round(value.Height);
            m_clip = value;
            OnClipMoved();
        }
    }

    /// <summary>Scrolling moves the node one way and this the other, so that the clip stays.</summary>
    public Vector2 ClipOffset { get; set { if (field != value) { field = value; OnClipMoved(); } } }

    /// <summary>How far from its sides things begin to fade.</summary>
    public Vector2 ClipSoftness { get; set { if (field != value) { field = value; HasChanged = true; } } }

    /// <summary>Clip and offset together.</summary>
    public Rect FinalClip => Clip.Moved(ClipOffset);

    public HandlerSet<Action<Panel>> OnClipMove { get; } = new();

    public override Rect Area => Clips ? FinalClip : base.Area;

    /// <summary>Live panels in the order in which they are drawn.</summary>
    public static IReadOnlyList<Panel> All => DrawOrder.Panels;

    /// <summary>Its live widgets in the order in which they are drawn.</summary>
    public IReadOnlyList<Widget> Widgets
    {
        get
        {
            DrawOrder.Of(this);
            return Drawn;
        }
    }

    /// <summary>Whether a point of the world lies inside its clip and those of the panels round it.</summary>
    public bool Shows(Vector3 point)
    {
        DrawOrder.Of(this);
        for (var panel = this; panel is not null; panel = panel.DrawnBy)
            if (panel.Clips && !panel.Holds(point)) return false;
        return true;
    }

    /// <summary>Whether any of a widget lies inside.</summary>
    internal bool Shows(Widget widget)
    {
        for (var panel = this; panel is not null; panel = panel.DrawnBy)
            if (panel.Clips && !panel.Touches(widget)) return false;
        return true;
    }

    protected override void OnResized()
    {
        m_clip = null;
        OnClipMoved();
    }

    /// <summary>A clip moves without its node, which carries what is scrolled.</summary>
    private protected override void Occupy(Rect area)
    {
        if (Clips) Clip = area.Moved(-At - ClipOffset);
        else base.Occupy(area);
    }

    bool Touches(Widget widget)
    {
        var box = Engine.Bounds.None;
        foreach (var corner in widget.Corners) box = box.With(Node.PointToLocal(corner));
        var shared = Rect.Between(box.Low.X, box.Low.Y, box.High.X, box.High.Y).Cut(FinalClip);
        return shared.Width > 0 && shared.Height > 0;
    }

    void OnClipMoved()
    {
        HasChanged = true;
        OnClipMove.Raise(this);
    }
}
