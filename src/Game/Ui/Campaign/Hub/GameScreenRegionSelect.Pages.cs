namespace Quarnel;

/// <summary>Which page is shown, and how the pages turn: by button, wheel, finger or an entrance's arrow.</summary>
public sealed partial class GameScreenRegionSelect
{
    const float SWIPE = 0.07f;      // of a page's width

    public UIWrapListHelper uiWrapListHelper = null!;
    public Button nextRegion = null!, prevRegion = null!;
    public float dragDurationTime = 0.3f;

    List<UIRegionDetailInfo> m_regionList = [];
    UIRegionDetailInfo? m_curSelectedItem;
    int m_lastSelectId;             // where the list was put last; 0 is nowhere
    int m_NextSelectId;             // where it is to go; 0 is nowhere
    bool m_isFilled, m_needRefreshList, m_doDragUpdate;
    float m_dragToValue, m_dragTime;

    ScrollView View => uiWrapListHelper.scrollView!;

    int SelectedIndex => IndexOf(m_curSelectedItem?.regionId ?? 0);

    public void ForceMoveToRegion(int regionId) => m_NextSelectId = regionId;

    /// <summary>A lesson wants something on this page. At the edge of another one it would lie below an arrow or the chat.</summary>
    public void TurnTo(UIRegionItem page)
    {
        if (page.regionDetailInfo is { regionId: var wanted } && wanted != m_curSelectedItem?.regionId) ForceMoveToRegion(wanted);
    }

    public UIRegionInfo? GetRegionInfoById(int regionId) => m_regionList.ElementAtOrDefault(IndexOf(regionId));

    protected override void OnFrame()
    {
        if (m_isFilled && uiWrapListHelper.IsWrapListInited) OnRegionListUpdate();
        if (m_doDragUpdate) Glide();
    }

    void InitPages()
    {
        uiWrapListHelper.OnRenderEvent = UpdateItem;
        uiWrapListHelper.OnChildExpended = HandleWrapListExpendComplete;
        uiWrapListHelper.OnScrollMoveStart = () => m_doDragUpdate = false;
        View.OnDragFinished = HandleSwipe;
        View.OnWheel = HandleWheel;
        nextRegion.OnClick.Add(() => TurnBy(1));
        prevRegion.OnClick.Add(() => TurnBy(-1));
    }

    int IndexOf(int regionId) => m_regionList.FindIndex(region => region.regionId == regionId);

    void SetMapListContent(IRegionSelectInfoProvider provider)
    {
        m_regionList = provider.GetRegionList();
        int[] wishes = [provider.ShowLastRegion(), m_curSelectedItem?.regionId ?? 0, m_lastSelectId, m_regionList.FirstOrDefault()?.regionId ?? 0];
        m_NextSelectId = wishes.FirstOrDefault(static id => id > 0);
        uiWrapListHelper.RefreshCount(m_regionList.Count, resetPosition: m_lastSelectId != m_NextSelectId);
        if (m_regionList.Count > 0) SetCurSelectedItem(Math.Max(0, IndexOf(m_NextSelectId)));
        m_needRefreshList = true;
    }

    void UpdateItem(Node obj, int index)
    {
        obj.Name = $"region_{index}";
        if (obj.Get<UIRegionItem>() is not { } page || m_infoProvider is null) return;
        var region = m_regionList[index];
        page.SetContent(region, PresetOf(region.regionId), m_infoProvider.EntranceInfoProvicer, RefreshCurrentRegionView);
    }

    void SetCurSelectedItem(int index)
    {
        var region = m_curSelectedItem = m_regionList[index];
        title.Text = UIUtility.GetLocal(region.regionNameTag);
        entranceHelper.UpdateChapter(region.regionId);
        m_infoProvider?.SetLastRegion(region.regionId);
        prevRegion.Show(index > 0);
        nextRegion.Show(index < m_regionList.Count - 1);
        SetPvpInfo(region.regionId);
    }

    /// <summary>Entrances report many times after opening: the pages are drawn anew once, in the next frame.</summary>
    void RefreshCurrentRegionView(UIEntranceType type) => m_needRefreshList = true;

    void OnRegionListUpdate()
    {
        if (m_NextSelectId > 0) MoveToRegion(immediately: false);
        if (!m_needRefreshList) return;
        m_needRefreshList = false;
        uiWrapListHelper.RefreshCurrentPage();
        if (m_curSelectedItem is { } region) SetPvpInfo(region.regionId);
    }

    void MoveToRegion(bool immediately)
    {
        var index = Math.Max(0, IndexOf(m_NextSelectId));
        m_NextSelectId = 0;
        if (m_regionList.Count == 0) return;
        var target = m_regionList[index].regionId;
        if (immediately || target == m_lastSelectId || m_regionList.Count == 1)
        {
            m_doDragUpdate = false;
            uiWrapListHelper.DragScroll(ShareOf(index), 0, immediately: false);
            m_lastSelectId = target;
            SetCurSelectedItem(index);
        }
        else
        {
            GlideTo(index);
            Log.Info($"ScreenRegionSelect.MoveToRegion() Do Drag To {target}");
        }
    }

    float ShareOf(int index) => index / Math.Max(1f, m_regionList.Count - 1);

    void GlideTo(int index)
    {
        m_dragToValue = ShareOf(index);
        m_dragTime = 0;
        m_doDragUpdate = true;
        m_lastSelectId = m_regionList[index].regionId;
        SetCurSelectedItem(index);
    }

    /// <summary>Each frame starts from where the last one ended, so the motion slows down and the last frame lands.</summary>
    void Glide()
    {
        m_dragTime = Math.Min(m_dragTime + Clock.RealDelta, dragDurationTime);
        m_doDragUpdate = m_dragTime < dragDurationTime;
        View.SetDragAmount(float.Lerp(View.HorizontalBar!.Value, m_dragToValue, m_dragTime / dragDurationTime), 0, bars: true);
    }

    /// <summary>The pages have another size.</summary>
    void HandleWrapListExpendComplete()
    {
        Log.Info("HandleWrapListExpendComplete! going to MoveToRegion!");
        if (m_NextSelectId == 0) m_NextSelectId = m_curSelectedItem?.regionId ?? 0;
        if (m_NextSelectId != 0) MoveToRegion(immediately: true);
    }

    void TurnBy(int pages)
    {
        if (m_regionList.ElementAtOrDefault(SelectedIndex + pages) is { } region) ForceMoveToRegion(region.regionId);
    }

    void HandleWheel(int turns)
    {
        if (!m_doDragUpdate) TurnBy(-Math.Sign(turns));
    }

    /// <summary>A page is as wide as the screen, so a short pull has to be enough.</summary>
    void HandleSwipe()
    {
        if (m_regionList.Count < 2) return;
        var pulled = View.HorizontalBar!.Value * (m_regionList.Count - 1) - SelectedIndex;
        var step = Math.Abs(pulled) < SWIPE ? 0 : Math.Sign(pulled);
        GlideTo(Math.Clamp(SelectedIndex + step, 0, m_regionList.Count - 1));
    }
}
