/*
 * Shows a list of bonuses as items in a grid and keeps it in step with a provider. Each update
 * compares the new list with the last accepted one by position, refills or makes the items that
 * differ, and lays out the grid again. The accepted list and the second it was taken belong
 * together, since times are compared by when they end. An item whose time runs out makes the panel
 * ask its provider again shortly after.
 */
namespace Quarnel;

/// <summary>A strip of bonuses or offers. It follows its provider and touches only what has really changed.</summary>
public sealed class UICommonBuffPanel : Component
{
    const float ASK_AGAIN_AFTER = 0.1f;

    public Grid? buffRoot;
    public ScrollView? scrollView;
    public Template? buffItemPrefab;

    readonly List<UICommonBuffItem> m_objects = [];
    readonly List<UICommonBuffInfo> m_currentBuffInfos = [];
    IUICommonBuffInfoProvider? m_infoProvider;
    int m_currentBuffUpdateTime, m_commonBuffLeftTimeComparer = 5;
    bool isGridDirty, m_isInit;

    public void SetContent(IUICommonBuffInfoProvider? infoProvider)
    {
        // Unsubscribed first, so that neither an old provider nor the same one set twice leaves an
        // extra handler.
        if (m_infoProvider is not null) m_infoProvider.OnBuffInfoUpdate -= HandleBuffInfoUpdate;
        m_infoProvider = infoProvider;
        if (infoProvider is null) return;
        infoProvider.OnBuffInfoUpdate += HandleBuffInfoUpdate;
        SetBuffInfo(infoProvider.GetBuffs());
    }

    public void HandleBuffInfoUpdate()
    {
        if (m_infoProvider is not null) SetBuffInfo(m_infoProvider.GetBuffs());
    }

    public void SetBuffInfo(List<UICommonBuffInfo> buffInfos)
    {
        Init();
        // With another count the positions may have shifted, so no entry is taken as unchanged;
        // equal counts also keep the index into the previous list in range.
        var isOtherCount = buffInfos.Count != m_currentBuffInfos.Count;
        var hasChanged = isOtherCount;
        for (var i = 0; i < buffInfos.Count; i++)
        {
            if (i >= m_objects.Count) CreateBuffItem(buffInfos[i]);
            else if (m_objects[i] == null || buffInfos[i] is null || !isOtherCount && IsCommonBuffInfoSame(buffInfos[i], m_currentBuffInfos[i])) continue;
            else m_objects[i].SetContent(buffInfos[i]);
            hasChanged = true;
        }
        // Runs even when nothing changed, because ClearBuffInfo hides items without forgetting the
        // list. Surplus items stay hidden for reuse.
        for (var i = 0; i < m_objects.Count; i++) if (m_objects[i] != null) m_objects[i].Node.Active = i < buffInfos.Count;
        if (!hasChanged) return;
        FilterAndSortItems();
        m_currentBuffInfos.Clear();
        m_currentBuffInfos.AddRange(buffInfos);
        m_currentBuffUpdateTime = QUtility.NowSecond;
    }

    public void ClearBuffInfo()
    {
        foreach (var item in m_objects) if (item != null) item.Node.Active = false;
    }

    /// <summary>The same bonus, whose time has run on meanwhile.</summary>
    public bool IsCommonBuffInfoSame(UICommonBuffInfo? newInfo, UICommonBuffInfo? previousInfo)
    {
        if (newInfo is null || previousInfo is null) return false;
        if (newInfo.icon != previousInfo.icon || newInfo.Id != previousInfo.Id || newInfo.locDesc != previousInfo.locDesc || newInfo.redDot != previousInfo.redDot) return false;
        if (newInfo.leftTime < 0 && previousInfo.leftTime < 0) return true;
        // Compares the moments of ending: 100 left at second 1000 and 70 left at 1032 end at 1100
        // and 1102, which differ by 2 and pass the default tolerance of 5. The sum is taken as
        // long so that it cannot overflow.
        var difference = (long)newInfo.leftTime + QUtility.NowSecond - previousInfo.leftTime - m_currentBuffUpdateTime;
        return Math.Abs(difference) <= m_commonBuffLeftTimeComparer;
    }

    protected override void OnCreated() => Init();

    protected override void OnFrame()
    {
        if (isGridDirty) FilterAndSortItems();
    }

    public void OnTimeEnd(string buffId)
    {
        if (buffId != "") Call(nameof(HandleBuffInfoUpdate), ASK_AGAIN_AFTER);
    }

    void Init()
    {
        // Both OnCreated and SetBuffInfo come here, in either order, and the setting is read once.
        if (m_isInit) return;
        m_commonBuffLeftTimeComparer = GameCore.Configuration.GetInt("CommonBuffLeftTimeComparer", 5);
        m_isInit = true;
    }

    /// <summary>One that refuses what it should show takes no place.</summary>
    void CreateBuffItem(UICommonBuffInfo? buffInfo)
    {
        if (buffInfo is null || buffRoot == null || buffItemPrefab is null) return;
        var made = buffItemPrefab.Make(buffRoot.Node);
        made.Name += buffInfo.Id;
        if (made.Get<UICommonBuffItem>() is { } item && item.SetContent(buffInfo)) m_objects.Add(item);
        else Node.DestroyNow(made);
    }

    /// <summary>A strip that nobody sees is laid out when it appears.</summary>
    void FilterAndSortItems()
    {
        // Stays true while the scroll view is hidden, and OnFrame then tries again; without a
        // scroll view the grid is laid out at once.
        isGridDirty = scrollView is { Node.ActiveInScene: false };
        if (isGridDirty) return;
        if (buffRoot != null)
        {
            buffRoot.Enabled = true;
            buffRoot.Reposition();
        }
        scrollView.OrNone()?.ResetPosition();
    }
}
