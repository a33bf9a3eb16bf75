/*
 * Shows an open chapter with its boss rows, two countdowns and a damage ranking with two tabs.
 * SetContent stores the info and makes the timers, then fills the ranking and the rows, which read
 * both. OnFrame moves the clocks on, and when one runs out the panel asks UIAllianceRaidView for
 * fresh data and hides itself. Taps on a boss's buttons also go up to that view, with the
 * chapter's id.
 */
namespace Quarnel;

/// <summary>An open chapter: its bosses, how long they can still be fought, and which member has hit the first one hardest.</summary>
public sealed class UIAllianceRaidViewDetail : Component, ITabListener
{
    public enum RankListType { Per_Battle, Total_Battle }

    /// <summary>
    /// The tabs must send these names as their filters. With another one the ranking keeps its kind
    /// and is only drawn again.
    /// </summary>
    const string PER_BATTLE = "per", TOTAL = "total";
    const float TICK = 0.5f;

    public Grid? raidBossRoot;
    public ScrollView? scrollView;
    public Template? itemInprogressPrefab;
    public UIWrapListHelper? contributionWrapList;
    public TabManager? rankTabMgr;
    public Label? noBattleYet;

    /// <summary>Those of the last boss: one row shows the running clocks.</summary>
    Label? triestRemainTimeValue, campaginRemainTimeValue;

    List<UIRaidContributionMemberInfo> contributionInfoList = [];
    GameTimer? m_triesTimer, m_campaignTimer;
    UIAllianceRaidChapterViewDetail? m_info;
    RankListType rankListType;

    public string ChapterId => m_info?.chapterId ?? "";

    public void SetContent(UIAllianceRaidChapterViewDetail? viewDetailInfo)
    {
        if (viewDetailInfo is null) return;
        m_info = viewDetailInfo;
        // The timers must exist before the rows are laid out, because SetItem writes their times
        // at once.
        m_triesTimer = TimerOf(m_info.triesResetTime);
        m_campaignTimer = TimerOf(m_info.campaignResetTime);
        // Switching with a message is meant to reach OnTabFilterChanged, which reads m_info, so
        // m_info is set first.
        rankTabMgr?.SwitchToTab(PER_BATTLE, sendMessage: true);
        if (raidBossRoot != null && itemInprogressPrefab is not null) UIUtility.UpdateGrid(raidBossRoot, itemInprogressPrefab, m_info.bossList, SetItem);
        scrollView?.ResetPosition();
        // SetItem chooses these two labels, so they can be shown or hidden only after the grid is
        // filled.
        campaginRemainTimeValue.Show(m_info.campaignResetTime > 0);
        triestRemainTimeValue.Show(m_info.triesResetTime > 0);
    }

    public void OnTabFilterChanged(string filter)
    {
        if (filter == PER_BATTLE) rankListType = RankListType.Per_Battle;
        else if (filter == TOTAL) rankListType = RankListType.Total_Battle;
        SetRankList();
    }

    protected override void OnFrame()
    {
        CountDown(m_campaignTimer, campaginRemainTimeValue);
        CountDown(m_triesTimer, triestRemainTimeValue);
    }

    /// <summary>
    /// A time of 0 or less gives no timer; ShowTime then writes a blank and CountDown does nothing.
    /// </summary>
    static GameTimer? TimerOf(int seconds) => seconds > 0 ? new(seconds, TICK) : null;

    void SetItem(Node row, UIAllianceRaidBossInfo boss)
    {
        if (row.Get<UIAllianceRaidBossItem>() is not { } item) return;
        item.SetContent(boss);
        // Each row overwrites the labels of the one before, so with three bosses only the third
        // row's clocks run on.
        triestRemainTimeValue = item.triestRemainTimeValue;
        campaginRemainTimeValue = item.campaginRemainTimeValue;
        item.btnNotice?.OnClick.Add(HandleBtnNoticeClick);
        item.btnAttack?.OnClick.Add(HandleBtnAttack);
        ShowTime(m_triesTimer, triestRemainTimeValue);
        ShowTime(m_campaignTimer, campaginRemainTimeValue);
    }

    void HandleBtnNoticeClick()
    {
        if (m_info is not null) Node.GetUp<UIAllianceRaidView>()?.OnAllianceRaidsRequestBonus(m_info.chapterId);
    }

    void HandleBtnAttack()
    {
        if (m_info is not null) Node.GetUp<UIAllianceRaidView>()?.OnAllianceRaidsRequestAttack(m_info.chapterId);
    }

    /// <summary>Whatever has run out, the list of chapters knows what comes next.</summary>
    void CountDown(GameTimer? timer, Label? label)
    {
        if (timer is null || QUtility.InRealtimeUpdateProgress || !timer.Update()) return;
        ShowTime(timer, label);
        if (timer.Remaining > 0) return;
        Node.GetUp<UIAllianceRaidView>()?.SendReqGetRaidData();
        // Once hidden, the panel no longer counts as being looked at, so a later HandleDataReady
        // does not take its chapter as the one to reopen.
        Node.Active = false;
    }

    static void ShowTime(GameTimer? timer, Label? label) => label.Write(timer is null ? "" : QUtility.GetFriendlyTimeString(timer.Remaining));

    void SetRankList()
    {
        var ranking = m_info?.damageDetail;
        // Missing info, damage detail or list all end as an empty list, which brings up the
        // noBattleYet label.
        contributionInfoList = (rankListType == RankListType.Per_Battle ? ranking?.perBattleList : ranking?.totalDamageList) ?? [];
        noBattleYet.Show(contributionInfoList.Count == 0);
        // The list and this handler must both be in place before RefreshCount, since rows are
        // drawn from the list by index.
        contributionWrapList?.OnRenderEvent = SetDamageRankListItem;
        contributionWrapList?.RefreshCount(contributionInfoList.Count, resetPosition: true);
    }

    void SetDamageRankListItem(Node row, int index)
    {
        if (row.Get<UIAllianceRaidRequestQueueItem>() is not { } item || index >= contributionInfoList.Count)
        {
            Log.Error(" set damage rank fail");
            return;
        }
        // The rank is the place in the list, index 0 being rank 1. It is set before SetContent,
        // which prints it and picks its colour.
        contributionInfoList[index].contributionOrder = index + 1;
        item.SetContent(contributionInfoList[index]);
    }
}
