/*
 * Moves a strip of pages sideways under the root node. Page i rests at x = i * m_posX, so with
 * -933 page 2 lies at -1866. Arrows and drags go through Leaf, which keeps the index within
 * m_childCount, and Move, which slides the strip and hides the arrows until HandleArrived.
 * TurnToPageWorthSeeing and TurnToFirstPage place the strip at once, without a slide.
 */
namespace Quarnel;

/// <summary>Leafing through the pages.</summary>
public sealed partial class UIHeroAwakening
{
    const float LEAST_DRAG_DEGREES = 10, DRAG_PAUSE = 0.3f;

    public Button? btnLeft, btnRight;
    public float moveTime = 0.33f;
    public int m_posX = -933;

    int m_childCount, m_childIndex;
    float m_lastDragTime;

    public void DragFocus(float degree)
    {
        // Small movements are ignored, and so are drags that follow an accepted one too soon, so
        // one long swipe does not turn several pages.
        if (Math.Abs(degree) < LEAST_DRAG_DEGREES || QUtility.realtimeSinceStartup - m_lastDragTime < DRAG_PAUSE) return;
        m_lastDragTime = QUtility.realtimeSinceStartup;
        // A negative drag leads to the next page, a positive one to the page before.
        if (root.Node.Active) Leaf(degree < 0 ? 1 : -1);
    }

    /// <summary>Past the heaps that are still empty, if any other page has something.</summary>
    public void TurnToPageWorthSeeing()
    {
        if (!root.Node.Active) return;
        // Only a shard page that reports itself empty is passed over; a page of another kind
        // counts as worth seeing.
        var page = root.Node.Children.ToList().FindIndex(child => child.Get<UIAwakeningShards>() is not { IsEmpty: true });
        // FindIndex gives -1 when all pages are empty heaps, and the last page is then taken, or
        // index 0 when there are none.
        m_childIndex = page >= 0 ? page : Math.Max(0, m_childCount - 1);
        root.Node.LocalPosition = new(m_childIndex * m_posX, 0, 0);
        RefreshButton();
    }

    void HandleLeftSlide() => Leaf(-1);

    void HandleRightSlide() => Leaf(1);

    void Leaf(int step)
    {
        var page = m_childIndex + step;
        if (page < 0 || page >= m_childCount) return;
        m_childIndex = page;
        Move(new(page * m_posX, 0, 0));
    }

    void Move(Vector3 pos)
    {
        RefreshButton(hide: true);
        var tween = root.Node.GetOrAdd<TweenPosition>();
        tween.From = root.Node.LocalPosition;
        tween.To = pos;
        tween.Duration = moveTime;
        tween.Play();
        tween.Reset();
        // A second slide may start before the first has arrived; the older call would bring the
        // arrows back too early.
        CancelCalls(nameof(HandleArrived));
        Call(nameof(HandleArrived), moveTime);
    }

    void HandleArrived() => RefreshButton(hide: !root.Node.Active);

    void TurnToFirstPage()
    {
        m_childIndex = 0;
        // A slide still under way would go on moving the strip after it is set back to the start.
        root.Node.Get<TweenPosition>()?.Enabled = false;
        root.Node.LocalPosition = Vector3.Zero;
    }

    void RefreshButton(bool hide = false)
    {
        btnLeft.Show(!hide && m_childIndex > 0);
        // With 3 pages the right arrow shows at index 0 and 1 and is hidden at 2.
        btnRight.Show(!hide && m_childIndex < m_childCount - 1);
    }
}
