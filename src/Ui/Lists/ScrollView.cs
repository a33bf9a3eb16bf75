namespace Quarnel.Ui;

public enum Movement : byte { Horizontal, Vertical, Free }

public enum DragEffect : byte { None, Momentum, MomentumAndSpring }

/// <summary>Moves what its panel clips: by finger, wheel or bars. The panel's node moves one way and its clip offset the other.</summary>
public partial class ScrollView : Component
{
    const float NOTHING = 0.01f, ROUNDING = 1;

    bool m_isSettingBars;
    Bounds? m_bounds;
    Vector2? m_seen;            // how much of the content the bars tell of: nothing, if they were asked before there was any

    public Movement Movement { get; set; } = Movement.Vertical;
    public DragEffect DragEffect { get; set; } = DragEffect.MomentumAndSpring;
    /// <summary>Springs back when dragged beyond the content.</summary>
    public bool RestrictWithinPanel { get; set; } = true;
    /// <summary>Content that fits rests in the middle instead of the top left corner.</summary>
    public bool CentersContent { get; set; }
    /// <summary>Content grows upwards: the start is its end, and what fits rests at the bottom.</summary>
    public bool BeginsBelow { get; set; }
    public Slider? HorizontalBar { get; set { Follow(field, value); field = value; } }
    public Slider? VerticalBar { get; set { Follow(field, value); field = value; } }
    public Action? OnDragStarted { get; set; }
    /// <summary>Follows every start, also when the view is hidden under the finger.</summary>
    public Action? OnDragFinished { get; set; }
    public Action? OnStoppedMoving { get; set; }
    /// <summary>Takes the wheel over, for a view that goes by whole pages or things. Upwards is positive.</summary>
    public Action<int>? OnWheel { get; set; }

    public Panel Panel => field ??= Node.Get<Panel>()!;
    public bool MovesHorizontally => Movement != Movement.Vertical;
    public bool MovesVertically => Movement != Movement.Horizontal;

    /// <summary>The content's box, as the panel's node counts. Kept until somebody says that it changed.</summary>
    public Bounds ContentBounds => m_bounds ??= Measure?.Invoke() ?? MeasureContent();

    /// <summary>Knows the box of content of which only a part exists.</summary>
    public Func<Bounds>? Measure { get; set; }

    public void InvalidateBounds() => m_bounds = null;

    /// <summary>How far it has scrolled, 0 = left or top, 1 = right or bottom, as the bars tell it.</summary>
    public Vector2 Scrolled { get; private set; }

    /// <summary>Back to the start: top left, or the bottom.</summary>
    public void ResetPosition()
    {
        InvalidateBounds();
        var start = BeginsBelow ? 1 : 0;
        SetDragAmount(0, start, bars: false);
        SetDragAmount(0, start, bars: true);
    }

    /// <summary>Scrolls to a share of the way, 0 = left or top, 1 = right or bottom.</summary>
    public void SetDragAmount(float x, float y, bool bars)
    {
        Stop();
        Scrolled = new(x, y);
        var (first, last) = Limits();
        var offset = Panel.ClipOffset;
        if (MovesHorizontally) offset.X = float.Lerp(first.X, last.X, x);
        if (MovesVertically) offset.Y = float.Lerp(first.Y, last.Y, y);
        MoveTo(offset);
        if (bars) UpdateBars();
    }

    /// <summary>Scrolls by so many canvas units.</summary>
    public void MoveBy(Vector2 distance) => MoveTo(Panel.ClipOffset - distance);

    /// <summary>Scrolls no farther than it takes to show a part of the content.</summary>
    public void Reveal(Node part)
    {
        var box = Widgets.Bounds(part, Node);
        if (box.IsNone) return;
        var clip = Panel.FinalClip;
        var right = Math.Max(0, box.High.X - clip.Right) - Math.Max(0, clip.Left - box.Low.X);
        var up = Math.Max(0, box.High.Y - clip.Top) - Math.Max(0, clip.Bottom - box.Low.Y);
        var distance = new Vector2(MovesHorizontally ? right : 0, MovesVertically ? up : 0);
        if (distance == default) return;
        Stop();
        MoveTo(Restricted(Panel.ClipOffset + distance));
        UpdateBars();
    }

    /// <summary>Brings back content that was dragged too far.</summary>
    public void RestrictNow()
    {
        MoveTo(Restricted(Panel.ClipOffset));
        UpdateBars();
    }

    public void UpdateBars()
    {
        var (first, last) = Limits();
        var (offset, size) = (Panel.ClipOffset, ContentBounds.IsNone ? default : ContentBounds.Size);
        var seen = InnerSize();
        m_seen = ContentBounds.IsNone ? default : seen;
        if (!ContentBounds.IsNone) Scrolled = new(Share(offset.X, first.X, last.X), Share(offset.Y, first.Y, last.Y));
        m_isSettingBars = true;
        Show(HorizontalBar, offset.X, first.X, last.X, seen.X / size.X, Panel.ClipSoftness.X);
        Show(VerticalBar, offset.Y, first.Y, last.Y, seen.Y / size.Y, Panel.ClipSoftness.Y);
        m_isSettingBars = false;
    }

    protected override void OnCopied(Component from)
    {
        Follow(null, HorizontalBar);
        Follow(null, VerticalBar);
    }

    void Follow(Slider? before, Slider? bar)
    {
        before?.OnChange.Remove(FollowBars);
        bar?.OnChange.Add(FollowBars);
    }

    void FollowBars()
    {
        if (!m_isSettingBars) SetDragAmount(HorizontalBar?.Value ?? 0, VerticalBar?.Value ?? 0, bars: false);
    }

    /// <summary>Content that reaches no further than into the soft rims needs no bar.</summary>
    static void Show(Slider? bar, float offset, float first, float last, float share, float soft)
    {
        if (bar is null) return;
        bar.ThumbShare = Math.Clamp(float.IsFinite(share) ? share : 1, NOTHING, 1);
        bar.Value = Share(offset, first, last);
        if (bar.Node.Get<Widget>() is { } widget) widget.Alpha = MathF.Abs(last - first) <= ROUNDING + 2 * soft ? 0 : 1;
    }

    static float Share(float offset, float first, float last) => first == last ? 0 : (offset - first) / (last - first);

    Bounds MeasureContent()
    {
        var box = Bounds.None;
        for (var i = 0; i < Node.Children.Count; i++) box = box.With(Widgets.Bounds(Node.Children[i], Node));
        return box;
    }

    /// <summary>The clip offsets at which the content's start and its end lie at the clip's edge. Content that fits stays at the start.</summary>
    (Vector2 First, Vector2 Last) Limits()
    {
        if (ContentBounds is not { IsNone: false } content) return (default, default);
        var (clip, soft) = (Panel.Clip, Panel.ClipSoftness);
        var first = new Vector2(content.Low.X - soft.X - clip.Left, content.High.Y + soft.Y - clip.Top);
        var last = new Vector2(content.High.X + soft.X - clip.Right, content.Low.Y - soft.Y - clip.Bottom);
        if (CentersContent && last.X < first.X) first.X = (first.X + last.X) / 2;
        if (CentersContent && last.Y > first.Y) first.Y = (first.Y + last.Y) / 2;
        if (BeginsBelow && last.Y > first.Y) first.Y = last.Y;
        return (first, new(Math.Max(first.X, last.X), Math.Min(first.Y, last.Y)));
    }

    Vector2 InnerSize() => Panel.Clip.Size - 2 * Panel.ClipSoftness;

    Vector2 Restricted(Vector2 offset)
    {
        var (first, last) = Limits();
        if (MovesHorizontally) offset.X = Math.Clamp(offset.X, first.X, last.X);
        if (MovesVertically) offset.Y = Math.Clamp(offset.Y, last.Y, first.Y);
        return offset;
    }

    void MoveTo(Vector2 offset)
    {
        var panel = Panel;
        var moved = panel.ClipOffset - offset;
        if (moved == default) return;
        panel.Node.LocalPosition += new Vector3(moved, 0);
        panel.ClipOffset = offset;
    }
}
