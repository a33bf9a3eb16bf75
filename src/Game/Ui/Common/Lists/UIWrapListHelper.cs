namespace Quarnel;

public delegate void UIWrapContentRenderDelegate(Node item, int index);

/// <summary>
/// A list or grid of any length. Screens say how many things there are, <see cref="RefreshCount"/>, and fill the object of each one that
/// comes into sight, <see cref="OnRenderEvent"/>. The objects are few and used again and again.
/// </summary>
public sealed partial class UIWrapListHelper : Component
{
    public delegate void StopMove(float stopScrollValueX, float stopScrollValueY);
    public delegate void MoveStart();
    public delegate void NotifyCenterOnChild(Node child);
    public delegate void ChildExpended();

    /// <summary>So long after it first appears, it can be scrolled.</summary>
    public const float SETTLING_TIME = 2 * INIT_DELAY;

    const float INIT_DELAY = 0.1f;

    public UIWrapContentRenderDelegate? OnRenderEvent;
    public StopMove? OnScrollStopMove;
    public MoveStart? OnScrollMoveStart;
    public NotifyCenterOnChild? OnCenterChild;
    public ChildExpended? OnChildExpended;      // page mode: the pages have another size
    public int m_count;
    public Node? wrapContentRoot;
    public UIMultiWrapContent? wrapContent;
    public Widget? wrapContentWidget;
    public Panel? panel;
    public ScrollView? scrollView;
    public int m_rowNum = 1;
    public int itemSizeWidth, itemSizeHeight;
    public bool useCenterLine;
    public bool autoExpendChild;                // page mode: every cell is as large as the view
    public Template? itemPrefab;
    public int spaceLeft, spaceTop, spaceRight, spaceBottom;
    public int fillExtraItemCount = 1;
    public bool CheckCancelDragIfFit = true;

    readonly Dictionary<Node, int> CacheObject2Index = [];
    bool m_isInited, m_hasData, m_setDataOnEnable;
    float m_scrollX, m_scrollY;
    Vector2 m_measured;         // the view's size that the content fits

    public int ContentCount => m_count;
    public int RowNum => m_rowNum;
    public bool IsWrapListInited => m_isInited;

    bool IsHorizontal => scrollView is { Movement: Movement.Horizontal };
    Vector2 PanelSize => panel!.FinalClip.Size;

    /// <summary>Says how many things there are now. Before the list has appeared once it only takes note.</summary>
    public void RefreshCount(int count, bool resetPosition)
    {
        m_count = count;
        if (!m_isInited)
        {
            Log.Info("RefreshCount() Before Init!");
            return;
        }
        if (panel == null || wrapContent == null || wrapContentWidget == null || scrollView == null)
        {
            Log.Warn("panel or  wrapContent is null ");
            return;
        }
        var scrolled = (X: scrollView.HorizontalBar?.Value ?? 0, Y: scrollView.VerticalBar?.Value ?? 0);
        SizeContent(wrapContentWidget);
        (wrapContent.MinIndex, wrapContent.MaxIndex) = (1 - count, 0);
        scrollView.InvalidateBounds();
        if (!m_hasData) scrollView.ResetPosition();
        m_hasData = true;
        if (count == 0 || resetPosition) StartAnew(wrapContent);
        else StayAt(scrollView is { HorizontalBar: null, VerticalBar: null } ? ShareOfClip() : scrolled, wrapContent);
    }

    /// <summary>Fills what is in sight again.</summary>
    public void RefreshCurrentPage()
    {
        foreach (var (item, index) in CacheObject2Index.ToArray())
            if (item != null && item.Active) DoRender(item, index);
    }

    public void RefreshShowingIndex(int index)
    {
        foreach (var (item, shown) in CacheObject2Index.ToArray())
            if (shown == index && item != null && CheckActive(item, index)) DoRender(item, index);
    }

    void SizeContent(Widget whole)
    {
        m_measured = PanelSize;
        var lines = (m_count + m_rowNum - 1) / m_rowNum;
        var (width, height) = ((int)MathF.Ceiling(PanelSize.X), (int)MathF.Ceiling(PanelSize.Y));
        if (IsHorizontal) width = Math.Max(width, spaceLeft + spaceRight + itemSizeWidth * lines);
        else height = Math.Max(height, spaceTop + spaceBottom + itemSizeHeight * lines);
        (whole.Width, whole.Height) = (width, height);
        whole.Node.LocalPosition = new(panel!.Clip.Centre + panel.ClipSoftness * new Vector2(1, -1), 0);
    }

    void StartAnew(UIMultiWrapContent content)
    {
        (m_scrollX, m_scrollY) = (0, 0);
        content.InitData();
        Call(nameof(FilterAndSortItems));
    }

    void StayAt((float X, float Y) scrolled, UIMultiWrapContent content)
    {
        if (CheckCanDoDrag()) AllowDragging();      // it may have fitted before
        (m_scrollX, m_scrollY) = scrolled;
        DelayToScroll();
        if (wrapContentRoot!.ActiveInScene) content.WrapContent();
        else content.RefreshData();
    }

    /// <summary>How far the view has scrolled, where no bar tells.</summary>
    (float X, float Y) ShareOfClip()
    {
        var (offset, soft) = (panel!.ClipOffset, panel.ClipSoftness);
        var spare = (new Vector2(wrapContentWidget!.Width, wrapContentWidget.Height) - PanelSize) / 2;
        return (Share(-spare.X, spare.X + 2 * soft.X, offset.X), Share(spare.Y, -spare.Y - 2 * soft.Y, offset.Y));

        static float Share(float first, float last, float at) => first == last ? 0 : Math.Clamp((at - first) / (last - first), 0, 1);
    }

    void OnInitItem(Node item, int wrapindex, int realindex)
    {
        if (!CheckActive(item, realindex) || !m_hasData) return;
        CacheObject2Index[item] = realindex;
        DoRender(item, realindex);
    }

    bool CheckActive(Node item, int index)
    {
        var isData = index >= 0 && index < m_count;
        if (item.Active != isData) item.Active = isData;
        return isData;
    }

    void DoRender(Node item, int index)
    {
        if (OnRenderEvent is null) Log.Error("UIWrapContent OnRenderEvent Can not be null!");
        else OnRenderEvent(item, index);
    }
}
