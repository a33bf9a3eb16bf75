/*
 * Prepares the list, starts it a moment after it appears and keeps it fitted to its view.
 * OnCreated completes and configures the parts; OnEnabled then schedules InitFromEnable, which
 * sets m_isInited and replays the count that RefreshCount has only noted until then. From there
 * FollowView compares the view's size each frame with the one last laid out and goes through
 * RefreshCount again when they differ. Page mode (autoExpendChild) takes its cell size from the
 * view, so that size is settled in InitFromEnable and not at creation.
 */
namespace Quarnel;

/// <summary>How the list comes to life: its parts when it is created, its data a moment after it first appears.</summary>
public sealed partial class UIWrapListHelper
{
    protected override void OnCreated() => InitWrapContent();

    protected override void OnFirstFrame() => ListenToCentering();

    /// <summary>A screen is filled while it is hidden, and the window may have got another shape since it was last seen.</summary>
    protected override void OnEnabled()
    {
        // OnDisabled cancels this call, so a list hidden within the 0.1 seconds waits the full
        // time again at its next appearance.
        Call(nameof(InitFromEnable), INIT_DELAY);
        if (panel != null) panel.UpdateAnchors();
        FollowView();
    }

    /// <summary>A hidden list cannot be measured: it begins when it appears again.</summary>
    protected override void OnDisabled() => CancelCalls(nameof(InitFromEnable));

    protected override void OnFrame() => FollowView();

    void FollowView()
    {
        if (!m_isInited || m_count <= 0 || panel == null) return;
        if (!autoExpendChild)
        {
            // RefreshCount stores the new size in m_measured through SizeContent, so one change of
            // shape leads to one refit and not to one each frame.
            if (m_hasData && m_measured != PanelSize) FitIntoView();
            return;
        }
        // Cell sizes are whole numbers, so the view is rounded before comparing; a width of 1280.4
        // would otherwise differ from the stored 1280 in each frame and lay the pages out without
        // end.
        if (itemSizeWidth == (int)MathF.Round(PanelSize.X) && itemSizeHeight == (int)MathF.Round(PanelSize.Y)) return;
        // The cells must have their new size first, because RefreshCount works out the content's
        // length from it.
        ResetAutoExpendChild();
        RefreshCount(m_count, resetPosition: false);
        wrapContent!.InitData();        // only this sizes and places the pages anew
        Call(nameof(DelayToCallChildExpended));
    }

    void InitWrapContent()
    {
        // Goes before the null check, since it may supply the wrapContent that the check asks for.
        if (wrapContentRoot != null) CompleteRoot(wrapContentRoot);
        if (wrapContent == null || panel == null || scrollView == null) return;
        scrollView.OnDragStarted = HandleDragStart;
        scrollView.OnStoppedMoving = HandleScrollStopMove;
        Configure(wrapContent);
        CountRows(wrapContent);
        m_setDataOnEnable = autoExpendChild;
        if (autoExpendChild) return;
        wrapContent.autoExpend = false;
        (wrapContent.itemSizeWidth, wrapContent.itemSizeHeight) = (itemSizeWidth, itemSizeHeight);
    }

    void CountRows(UIMultiWrapContent content)
    {
        var (across, cell) = IsHorizontal ? (PanelSize.Y, itemSizeHeight) : (PanelSize.X, itemSizeWidth);
        // Only whole cells count: a horizontal list in a view 500 high with cells 120 high gets 4
        // rows. A centre line, a cell size of 0 or a view smaller than one cell gives 1, which
        // keeps the division by m_rowNum in SizeContent valid.
        m_rowNum = content.RowNum = useCenterLine || cell <= 0 ? 1 : Math.Max(1, (int)(across / cell));
    }

    /// <summary>The window has another shape.</summary>
    void FitIntoView()
    {
        // Read before RefreshCount resizes the content, so that the drag below can bring back the
        // place the player had reached.
        var scrolled = scrollView!.Scrolled;
        CountRows(wrapContent!);
        RefreshCount(m_count, resetPosition: false);
        DragScroll(scrolled.X, scrolled.Y, immediately: true);
    }

    /// <summary>A widget as large as all cells lets the player drag between them.</summary>
    void CompleteRoot(Node root)
    {
        wrapContent = wrapContent.OrNone() ?? root.GetOrAdd<UIMultiWrapContent>();
        if (wrapContentWidget != null) return;
        wrapContentWidget = root.GetOrAdd<Widget>();
        (wrapContentWidget.Depth, wrapContentWidget.Touchable) = (-1, true);
        root.GetOrAdd<DragScroll>();
        // Only a first size, as large as the view; SizeContent lengthens it once the count is
        // known.
        if (panel != null) (wrapContentWidget.Width, wrapContentWidget.Height) = ((int)MathF.Ceiling(PanelSize.X), (int)MathF.Ceiling(PanelSize.Y));
    }

    void Configure(UIMultiWrapContent content)
    {
        content.HideInactive = false;
        content.OnInitializeItem = OnInitItem;
        content.itemPrefab = itemPrefab;
        content.SpaceTop = spaceTop;
        content.SpaceLeft = spaceLeft;
        content.SpaceRight = spaceRight;
        content.SpaceBottom = spaceBottom;
        content.UseCenterLine = useCenterLine;
        (content.itemSizeWidth, content.itemSizeHeight) = (0, 0);
        content.FillExtraItemCount = fillExtraItemCount;
    }

    void InitFromEnable()
    {
        Log.Info($"InitFromEnable() m_count = {m_count} m_isInited = {m_isInited}");
        // Kept in a local because ResetAutoExpendChild clears the flag, and the last line of this
        // method still needs it.
        var isResized = m_setDataOnEnable;
        if (isResized) ResetAutoExpendChild();
        if (!m_isInited)
        {
            ListenToCentering();
            // Must be set before RefreshCount, which otherwise only notes the count and returns.
            m_isInited = true;
            wrapContentRoot.Show(true);
            if (m_count > 0)
            {
                Log.Info("InitFromEnable() Do Init and RefreshCount()");
                RefreshCount(m_count, resetPosition: true);
            }
        }
        if (isResized && OnChildExpended is not null) Call(nameof(DelayToCallChildExpended));
    }

    /// <summary>Page mode: the cells take the view's size.</summary>
    void ResetAutoExpendChild()
    {
        m_setDataOnEnable = false;
        if (!autoExpendChild || wrapContent == null) return;
        (itemSizeWidth, itemSizeHeight) = ((int)MathF.Round(PanelSize.X), (int)MathF.Round(PanelSize.Y));
        (wrapContent.itemSizeWidth, wrapContent.itemSizeHeight) = (itemSizeWidth, itemSizeHeight);
        wrapContent.autoExpend = true;
        Log.Info($"ResetAutoExpendChild() ItemSizeWidth = {itemSizeWidth} ItemSizeHeight = {itemSizeHeight}");
    }

    void DelayToCallChildExpended() => OnChildExpended?.Invoke();

    void ListenToCentering()
    {
        // Assigned and not added, so running this at the first frame and again at the start leaves
        // one handler. OnCenterChild is looked up at each call, so a screen may set it later.
        if (scrollView.OrNone()?.Node.Get<CenterOnChild>() is { } centering) centering.OnCenter = child => OnCenterChild?.Invoke(child);
    }
}
