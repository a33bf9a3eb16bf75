/*
 * Moves the list's view, decides whether it may be dragged and reports its movement. DragScroll
 * stores the wanted shares in m_scrollX and m_scrollY, and DelayToScroll, run at once or as a
 * scheduled call, applies and clears them. LocateToTargetIndex turns an index into such a share.
 * Before Init, DragScroll only logs a warning.
 */
namespace Quarnel;

public sealed partial class UIWrapListHelper
{
    const float DISABLE_DELAY = 0.1f;

    public static List<Node> GetActiveChilds(Node? parent) => parent == null ? [] : [.. parent.Children.Where(static child => child.ActiveInScene)];

    /// <summary>Scrolls to a share of the way, 0 = start, 1 = end. Several calls of a frame come to the last one.</summary>
    public void DragScroll(float x, float y, bool immediately)
    {
        if (panel == null || wrapContent == null || scrollView == null) Log.Warn("panel or  wrapContent , scrollView is null ");
        else if (!m_isInited) Log.Warn("DragScroll() Before Init");
        else
        {
            (m_scrollX, m_scrollY) = (Share(x), Share(y));
            if (immediately) DelayToScroll();
            else if (!IsPending(nameof(DelayToScroll))) Call(nameof(DelayToScroll));
        }

        // Math.Clamp lets NaN through, so a share that came from 0 / 0 is turned into the start
        // here.
        static float Share(float value) => float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
    }

    /// <summary>Brings a thing of an upright list into sight, the second line from the top.</summary>
    public void LocateToTargetIndex(int index)
    {
        if (scrollView is not { Movement: Movement.Vertical } || panel == null || itemSizeHeight <= 0) return;
        var (line, lines) = (index / m_rowNum, (m_count + m_rowNum - 1) / m_rowNum);
        var linesOutOfSight = lines - PanelSize.Y / itemSizeHeight;
        if (linesOutOfSight > 0) DragScroll(0, (line - 1) / linesOutOfSight, immediately: false);
    }

    /// <summary>Whether there is more than one thing and they don't just fill the view.</summary>
    public bool CheckCanDoDrag()
    {
        if (wrapContentWidget == null || panel == null || m_count <= 1) return false;
        // The view's size is rounded up to compare with a whole number: content of 300 just fills
        // a view of 299.5.
        return IsHorizontal ? wrapContentWidget.Width != (int)MathF.Ceiling(PanelSize.X) : wrapContentWidget.Height != (int)MathF.Ceiling(PanelSize.Y);
    }

    void DelayToScroll()
    {
        // The mark must be set before the view moves, so that a pass brought on by the movement
        // places all objects anew.
        wrapContent!.SetJumpPosition();
        scrollView!.SetDragAmount(m_scrollX, m_scrollY, bars: true);
        (m_scrollX, m_scrollY) = (0, 0);
    }

    void FilterAndSortItems()
    {
        // Switching off waits a moment, and AllowDragging cancels it, so a list that grows in the
        // meantime stays draggable.
        if (!CheckCancelDragIfFit || CheckCanDoDrag()) AllowDragging();
        else if (scrollView!.Enabled) Call(nameof(DisableScrollView), DISABLE_DELAY);
        wrapContent!.SetJumpPosition();
        scrollView!.ResetPosition();
    }

    void AllowDragging()
    {
        CancelCalls(nameof(DisableScrollView));
        scrollView!.Enabled = true;
    }

    void DisableScrollView() => scrollView!.Enabled = false;

    void HandleDragStart() => OnScrollMoveStart?.Invoke();

    void HandleScrollStopMove()
    {
        // Reports the bar's value on the axis that scrolls and 0 on the other. Without a bar for
        // that axis nothing is reported.
        if (scrollView is { Movement: Movement.Horizontal, HorizontalBar: { } along }) OnScrollStopMove?.Invoke(along.Value, 0);
        else if (scrollView is { Movement: Movement.Vertical, VerticalBar: { } down }) OnScrollStopMove?.Invoke(0, down.Value);
    }
}
