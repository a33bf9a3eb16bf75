namespace Quarnel.Ui;

/// <summary>A number from 0 to 1 that a finger can set. Untouchable it is a progress bar; with a share for its thumb it is a scroll bar.</summary>
public class Slider : TouchTarget
{
    const int SHORTEST_THUMB = 48;
    float m_value;

    public HandlerSet<Action> OnChange { get; } = new();
    public Action? OnDragFinished { get; set; }

    /// <summary>0 and 1 included; below 2 every value is possible.</summary>
    public int NumberOfSteps { get; set; }
    /// <summary>Runs from the top downwards.</summary>
    public bool IsVertical { get; set { field = value; Show(); } }

    /// <summary>Shows its share of the whole.</summary>
    public Widget? Filling { get; set { field = value; Show(); } }
    public Widget? Thumb { get; set { field = value; Show(); } }
    /// <summary>How much of the track the thumb covers; 0 = it has a size of its own.</summary>
    public float ThumbShare { get; set { if (field != value) { field = value; Show(); } } }

    /// <summary>A new value runs the handlers at once.</summary>
    public float Value
    {
        get => m_value;
        set
        {
            var next = Math.Clamp(float.IsFinite(value) ? value : 0, 0, 1);
            if (NumberOfSteps > 1) next = MathF.Round(next * (NumberOfSteps - 1)) / (NumberOfSteps - 1);
            if (next == m_value) return;
            m_value = next;
            Show();
            OnChange.Raise();
        }
    }

    protected internal override bool TakesDrags => true;

    protected internal override void OnTouch(TouchStep step, Touch touch)
    {
        if (!IsLive) return;
        if (step is TouchStep.Press or TouchStep.Drag) Value = ValueAt(touch.Place);
        if (step == TouchStep.Release) OnDragFinished?.Invoke();
    }

    protected override void Click() { }

    protected override void OnCreated() => Show();

    /// <summary>The track may have got another size while it was hidden.</summary>
    protected override void OnEnabled() => Show();

    protected override void OnCopied(Component from) => m_value = ((Slider)from).m_value;

    float ValueAt(Vector2 pixels)
    {
        if (Node.Get<Widget>() is not { } track) return m_value;
        var at = Node.PointToLocal(Root.WorldAt(pixels));
        var (area, thumb) = (track.Area, ThumbLength(track));
        return IsVertical
            ? (area.Top - thumb / 2 - at.Y) / Math.Max(1, area.Height - thumb)
            : (at.X - area.Left - thumb / 2) / Math.Max(1, area.Width - thumb);
    }

    float ThumbLength(Widget track)
    {
        if (Thumb is not { } thumb) return 0;
        if (ThumbShare > 0) return Math.Max(SHORTEST_THUMB, ThumbShare * LengthOf(track));
        return LengthOf(thumb);
    }

    int LengthOf(Widget widget) => IsVertical ? widget.Height : widget.Width;

    void Show()
    {
        if (Filling is Sprite sprite) sprite.FillAmount = m_value;
        else if (Filling is Picture picture) picture.FillAmount = m_value;
        if (Thumb is not { } thumb || Node.Get<Widget>() is not { } track) return;
        var (area, length) = (track.Area, ThumbLength(track));
        if (IsVertical) thumb.Height = (int)length;
        else thumb.Width = (int)length;
        thumb.Node.LocalPosition = IsVertical
            ? new(area.Centre.X, area.Top - length / 2 - m_value * (area.Height - length), 0)
            : new(area.Left + length / 2 + m_value * (area.Width - length), area.Centre.Y, 0);
    }
}
