/*
 * Holds the views behind the arena dialog's tabs for history, boards, rewards and rules, and the
 * ticket offer. The dialog pushes records in through SetContent or CreateRankingsList. History and
 * boards have tabs of their own: history picks one of two lists it already holds, while the boards
 * pass the filter up to the dialog, which hands the right list back. Buttons reach their dialog or
 * host by searching upwards from their node at the click.
 */
namespace Quarnel;

/// <summary>The attacks on a place, and those from it.</summary>
public sealed class UIPVPHistoryView : Component, ITabListener
{
    const string ATTACK = "attack", DEFEND = "defend";

    public TabManager? tabMgr;
    public ScrollView? historyView;
    public Grid? historyGrid;
    public Template? historyItemPrefab;
    public Node? emptyMark;

    UIPVPHistoryViewInfo? m_info;

    public void SetContent(UIPVPHistoryViewInfo? info)
    {
        if (info is null) return;
        // Stored before the switch, because the tab's message comes back to OnTabFilterChanged,
        // which reads it.
        m_info = info;
        tabMgr?.SwitchToTab(info.isAttack ? ATTACK : DEFEND, sendMessage: true);
    }

    /// <summary>
    /// With the record gone, later tab messages draw nothing.
    /// </summary>
    public void Clear() => m_info = null;

    public void OnTabFilterChanged(string filter)
    {
        // Tab messages that arrive before any record, or with a foreign filter, are ignored.
        if (m_info is null || filter is not (ATTACK or DEFEND)) return;
        var battles = filter == ATTACK ? m_info.attackList : m_info.defendList;
        RowList.Fill(historyGrid, historyItemPrefab, battles,
            static (UIPvpHistroyItem row, UIReplayInfo battle) => row.SetContent(battle), historyView);
        emptyMark.Show(battles.Count == 0);
    }
}

/// <summary>The boards. The dialog fetches the one that is wanted.</summary>
public sealed class UIPVPRankingsView : Component, ITabListener
{
    const string ELEMENT = "element", BEST = "best", TOTAL = "total";

    public TabManager? tabMgr;
    public Label? elementOn, elementOff, ownRankLabel;
    public Picture? elementIcon;
    public Node? bestNotice, totalNotice, labelBasic;
    public UIWrapListHelper? uiWrapListHelper;

    UIPVPRankingViewInfo? m_info;
    string m_curFilter = ELEMENT;

    public void SetContent(Element element)
    {
        var (name, icon) = Look(element);
        elementOn.Write(name);
        elementOff.Write(name);
        UIUtility.SetImage(elementIcon, icon);
        // The switch sends the filter up to the dialog, which either requests the board or hands
        // it over at once.
        tabMgr?.SwitchToTab(m_curFilter, sendMessage: true);
        // If a board is at hand, its rows are drawn from the top, even while a newer one is
        // awaited.
        if (m_info is not null) uiWrapListHelper?.RefreshCount(m_info.rankList.Count, resetPosition: true);
    }

    public void CreateRankingsList(UIPVPRankingViewInfo? info)
    {
        // Null is stored as well, so that UpdateItem stops filling rows from the former board.
        m_info = info;
        if (info is null) return;
        ownRankLabel.Write(info.ownDesc);
        // notice holds a tab's name: "best" marks that tab, and labelBasic shows only while the
        // marked tab is the open one.
        labelBasic.Show(m_curFilter == info.notice);
        bestNotice.Show(info.notice == BEST);
        totalNotice.Show(info.notice == TOTAL);
        uiWrapListHelper?.RefreshCount(info.rankList.Count, resetPosition: true);
    }

    public void Clear()
    {
        m_info = null;
        // The next opening starts at the element board again, whichever was looked at last.
        m_curFilter = ELEMENT;
    }

    public void OnTabFilterChanged(string filter)
    {
        if (filter is not (ELEMENT or BEST or TOTAL)) return;
        m_curFilter = filter;
        Node.GetUp<GameDialogPvpNode>()?.OnRankingTabChange(filter);
    }

    /// <summary>
    /// Plain assignment, not a subscription: UpdateItem becomes the handler that fills a row for a
    /// given index.
    /// </summary>
    protected override void OnCreated() => uiWrapListHelper?.OnRenderEvent = UpdateItem;

    /// <summary>
    /// An element outside the five yields empty strings instead of an exception.
    /// </summary>
    static (string Name, string Icon) Look(Element element) => element switch
    {
        Element.FIRE => (UIUtility.GetLocal("PVP/RANK_FIRE"), "icon_resfirecurrency"),
        Element.WATER => (UIUtility.GetLocal("PVP/RANK_WATER"), "icon_reswatercurrency"),
        Element.AIR => (UIUtility.GetLocal("PVP/RANK_AIR"), "icon_resaircurrency"),
        Element.EARTH => (UIUtility.GetLocal("PVP/RANK_EARTH"), "icon_researthcurrency"),
        Element.VOID => (UIUtility.GetLocal("PVP/RANK_VOID"), "icon_resvoidcurrency"),
        _ => ("", ""),
    };

    void UpdateItem(Node row, int index)
    {
        // Rows are bound by position, so an index past the end is ignored: in a list of 5, index 5
        // draws nothing.
        if (m_info is not null && index < m_info.rankList.Count) row.Get<UIPvpRankListItem>()?.SetContent(m_info.rankList[index]);
    }
}

/// <summary>What the leagues pay today.</summary>
public sealed class UIPVPRewardsView : Component
{
    public Button? scheduleBtn;
    public Label? descLabel;
    public Template? rewardItemPrefab;
    public ScrollView? rewardView;
    public Grid? rewardGrid;

    public void SetContent(UIPVPRewardsViewInfo? info)
    {
        if (info is null) return;
        // timeDesc is written as it comes, without a lookup, so it must be finished text.
        descLabel.Write(info.timeDesc);
        RowList.Fill(rewardGrid, rewardItemPrefab, info.rewardList,
            static (UIPvpRankRewardListItem row, UIRankListItemBaseInfo tier) => row.SetContent(tier), rewardView);
    }

    protected override void OnCreated() => scheduleBtn?.OnClick.Add(() => Node.GetUp<GameDialogPvpNode>()?.OnScheduleBtnClick());
}

/// <summary>
/// Shows one fixed, translated text, so it takes no record.
/// </summary>
public sealed class UIPVPRuleView : Component
{
    public Label? ruleLabel;

    public void SetContent() => ruleLabel.Write(UIUtility.GetLocal("RULE/PVP_CONTENT"));
}

/// <summary>Offers tickets for gems. Whoever shows it is an <see cref="IPvpRefillHost"/>.</summary>
public sealed class UIPVPRefillView : Component
{
    public Button? closeBtn, confirmBtn;
    public Label? refillDesc, refillCount;

    /// <summary>
    /// For a host that knows only the count and the price: it builds the record, fills the labels
    /// and only then makes the view visible.
    /// </summary>
    public void Offer(int tickets, int price)
    {
        SetContent(UIPVPRefillViewInfo.Of(tickets, price));
        Node.Active = true;
    }

    public void SetContent(UIPVPRefillViewInfo? info)
    {
        if (info is null) return;
        refillDesc.Write(info.desc);
        refillCount.Write(UIUtility.FormatValueString(info.count, UIValueType.Number));
    }

    protected override void OnCreated()
    {
        closeBtn?.OnClick.Add(() => Node.Active = false);
        confirmBtn?.OnClick.Add(() =>
        {
            // Hidden before the host is told, so that a host which makes a new offer within the
            // call does not have it hidden again.
            Node.Active = false;
            Node.GetUp<IPvpRefillHost>()?.OnRefillConfirmClick();
        });
    }
}
