/*
 * Runs the quest screen with its three tabs, drawing from an IQuestInfoProvider that it holds from
 * OnOpen until Leave. OnOpen hides the lists behind updatingRoot, subscribes and asks for data;
 * the first update then chooses a tab, and SetCurQuestList fills it. Later updates redraw the
 * current tab. Rows and panels call the public handlers, which pass the player's choice to the
 * provider. Without a provider these calls to it fall away, so late clicks and updates do no harm.
 */
using static net.quarnel.proto.QuestType;

namespace Quarnel;

/// <summary>Daily quests, missions and achievements.</summary>
public sealed partial class GameScreenQuest : Component, IGameScreen<IQuestInfoProvider>, IGameResourceUpdate, ITabListener
{
    /// <summary>
    /// Seconds between two looks at the tab notices, and the scroll position from which the list
    /// counts as at its end.
    /// </summary>
    const float UPDATE_NOTIFICATION_INTERVAL = 3, END_OF_LIST = 0.99f;

    static readonly FrozenDictionary<string, QuestType> TABS = new Dictionary<string, QuestType>
    {
        ["daily"] = QUEST_TYPE_DAILY,
        ["missions"] = QUEST_TYPE_MISSION,
        ["achievements"] = QUEST_TYPE_ACHIEVEMENT,
    }.ToFrozenDictionary();

    public Button btnClose = null!;
    public Node questRoot = null!, updatingRoot = null!, emptyMissionRoot = null!;
    public UIWrapListHelper questWrapList = null!;
    /// <summary>The list goes on below.</summary>
    public Node scrollViewNotice = null!;
    public UIGameResourcePanel resPanel = null!;
    public UIQuestRewardOverCapacityPopPanel overCapacityPopPanel = null!;
    public UIQuestDetailItem detailPopPanel = null!;
    public Node noticeDaily = null!, noticeMission = null!, noticeAchievement = null!;
    public Button lockDaily = null!, lockMission = null!;
    public TabManager tabMgr = null!;
    public ScrollView scrollViewMission = null!;
    public Grid rootMission = null!;
    public Template missionItemPrefab = null!;
    public UIMissionSelectHeroView MissionSelectHeroView = null!;
    public UIMissionProgressView MissionProgressView = null!;

    IQuestInfoProvider? m_infoProvider;
    List<UIQuestBaseInfo> m_questList = [];
    /// <summary>
    /// Outlives Leave, so the tab seen last is known when the screen is opened again.
    /// </summary>
    QuestType m_curType = QUEST_TYPE_ACHIEVEMENT;
    float m_updateNotificationTime;
    string m_curMissionId = "";

    public string Context { get; set; } = "";

    public void OnOpen(IQuestInfoProvider provider)
    {
        // Drops an earlier provider first; otherwise its events would still reach this screen.
        Leave();
        updatingRoot.Show(true);
        questRoot.Show(false);
        scrollViewMission.Show(false);
        emptyMissionRoot.Show(false);
        resPanel.SetResource(true);
        m_infoProvider = provider;
        provider.OnQuestUpdate += HandleQuestUpdate;
        provider.OnCurrenQuestUpdate += HandleCurrentQuestUpdate;
        // Comes last, as the answer may arrive within this very call and needs the handlers and
        // the hidden lists in place.
        provider.SendQuestDataReq();
    }

    public void HandleResourceUpdate() => resPanel.SetResource(false);

    public void OnTabFilterChanged(string filter)
    {
        // Choosing the tab already shown is ignored, which keeps its list and scroll position.
        if (!TABS.TryGetValue(filter, out var type) || type == m_curType) return;
        var button = type switch
        {
            QUEST_TYPE_DAILY => "QuestTab_Daily_Off",
            QUEST_TYPE_MISSION => "QuestTab_Missions_Off",
            _ => "QuestTab_Achi_Off",
        };
        // If ButtonMgr refuses the click, the tab bar is set back to the type whose list is still
        // shown.
        if (ButtonMgr.Instance.NotifyButtonActivate(button)) SetCurQuestList(type, reset: true);
        else tabMgr.SwitchToTab(FilterOf(m_curType), false);
    }

    protected override void OnCreated()
    {
        btnClose.OnClick.Add(HandleCloseClick);
        lockDaily.OnClick.Add(static () => GameUI.Warn("TUTORIAL/QUEST_DAILY_MASK_MESSAGE"));
        lockMission.OnClick.Add(static () => GameUI.Warn("MESSAGE/COMING_SOON"));
        questWrapList.OnScrollMoveStart = () => scrollViewNotice.Show(false);
        // The hint appears when the list has come to rest, has entries, can be dragged and stands
        // above 0.99 of its way.
        questWrapList.OnScrollStopMove = (_, y) => scrollViewNotice.Show(m_questList.Count > 0 && questWrapList.CheckCanDoDrag() && y < END_OF_LIST);
        questWrapList.OnRenderEvent = UpdateItem;
        scrollViewNotice.Show(false);
    }

    protected override void OnFrame()
    {
        if (QUtility.realtimeSinceStartup >= m_updateNotificationTime) SetTabNotice();
    }

    protected override void OnDisabled()
    {
        // With the interface hidden or the game quitting, the screen stays subscribed here;
        // OnDestroyed still lets go of the provider.
        if (!GameUI.IsVisible || GameCore.IsQuiting) return;
        GameUI.Common.OrNone()?.UpdateQuestNotification();
        Leave();
    }

    protected override void OnDestroyed() => Leave();

    void Leave()
    {
        // May be called repeatedly: OnOpen, OnDisabled and OnDestroyed all come here, and without
        // a provider nothing is left to undo.
        if (m_infoProvider is not { } provider) return;
        provider.OnQuestUpdate -= HandleQuestUpdate;
        provider.OnCurrenQuestUpdate -= HandleCurrentQuestUpdate;
        m_infoProvider = null;
    }

    void HandleCloseClick()
    {
        if (ButtonMgr.Instance.NotifyButtonActivate("quest_close")) m_infoProvider?.TurnBack();
    }

    void HandleQuestUpdate()
    {
        if (m_infoProvider is not { } provider) return;
        // updatingRoot still showing means that this is the first answer since opening. Afterwards
        // the player's own tab is kept, so an update doesn't pull him elsewhere.
        var type = updatingRoot.Active ? ChooseTab(provider) : m_curType;
        updatingRoot.Show(false);
        lockDaily.Show(provider.IsLockDaily);
        lockMission.Show(provider.IsLockMission);
        SetTabNotice();
        tabMgr.InitTabs();
        tabMgr.SwitchToTab(FilterOf(type), false);
        // Filled directly, because OnTabFilterChanged drops a type equal to m_curType and so can't
        // be relied on to load the list.
        SetCurQuestList(type, reset: true);
    }

    /// <summary>For whoever comes in: where there is something to claim. The tab that the player has seen last is the first to be asked.</summary>
    QuestType ChooseTab(IQuestInfoProvider provider)
    {
        // The first type with a notice wins. With achievements seen last and notices on daily and
        // missions, missions are chosen, as they are asked before daily.
        foreach (var type in (QuestType[])[m_curType, QUEST_TYPE_MISSION, QUEST_TYPE_DAILY, QUEST_TYPE_ACHIEVEMENT])
            if (provider.IsNotice(type)) return type;
        // Nothing to claim: while missions are not clear the last tab stays. Once they are, daily
        // follows if it is open and unfinished, otherwise achievements.
        if (!provider.IsQuestTypeClear(QUEST_TYPE_MISSION)) return m_curType;
        return provider.IsLockDaily || provider.IsQuestTypeClear(QUEST_TYPE_DAILY) ? QUEST_TYPE_ACHIEVEMENT : QUEST_TYPE_DAILY;
    }

    /// <summary>Draws the tab anew, where it is. A choice of heroes that is half made stays.</summary>
    void HandleCurrentQuestUpdate()
    {
        if (updatingRoot.Active)        // an errand's answer came in place of the lists that were asked for
        {
            HandleQuestUpdate();
            return;
        }
        SetTabNotice();
        tabMgr.SwitchToTab(FilterOf(m_curType), false);
        // No reset, so the quest list is asked to keep its scroll position.
        SetCurQuestList(m_curType, reset: false);
    }

    static string FilterOf(QuestType type) => type switch
    {
        QUEST_TYPE_MISSION => "missions",
        QUEST_TYPE_ACHIEVEMENT => "achievements",
        _ => "daily",
    };

    void SetCurQuestList(QuestType type, bool reset)
    {
        if (m_infoProvider is not { } provider) return;
        // The new list has to be stored before the rows are refreshed below, since UpdateItem and
        // ListMissions read m_questList.
        m_questList = provider.GetQuestItems(type);
        m_curType = type;
        var isMissions = type == QUEST_TYPE_MISSION;
        questRoot.Show(!isMissions);
        scrollViewMission.Show(isMissions);
        emptyMissionRoot.Show(isMissions && m_questList.Count == 0);
        scrollViewNotice.Show(false);
        if (isMissions) ListMissions();
        else
        {
            questWrapList.RefreshCount(m_questList.Count, reset);
            // The count can stay the same while the entries have changed, so the visible rows are
            // redrawn as well.
            questWrapList.RefreshCurrentPage();
        }
    }

    void UpdateItem(Node row, int index)
    {
        row.Name = $"quest_{index}";
        // Rows beyond the list's end, and entries that are not quests, are left undrawn.
        if (index >= m_questList.Count || m_questList[index] is not UIQuestItemInfo quest || row.Get<UIQuestListItem>() is not { } item) return;
        var isDaily = quest.questType == QUEST_TYPE_DAILY;
        // Dailies get a button that leads the player on, apart from these three kinds.
        // Achievements get neither this button nor the detail button.
        var showMe = isDaily && quest.tempType is not (GameEventType.GAME_EVENT_TYPE_QUESTCOMPLETE or GameEventType.GAME_EVENT_TYPE_LIKEUSER
            or GameEventType.GAME_EVENT_TYPE_AUTOCOMPLETE);
        item.SetContent(quest, showMe, isDaily && quest.tempType == GameEventType.GAME_EVENT_TYPE_FACEBOOKLINK);
    }

    void SetTabNotice()
    {
        if (m_infoProvider is not { } provider) return;
        // Every pass sets the next one 3 seconds ahead, at 10 s for 13 s, so an update in between
        // puts off the look made by OnFrame.
        m_updateNotificationTime = QUtility.realtimeSinceStartup + UPDATE_NOTIFICATION_INTERVAL;
        noticeDaily.Show(provider.IsNotice(QUEST_TYPE_DAILY));
        // A locked tab has no notice. An open one keeps it until the mission tutorial is
        // completed, even with nothing to claim.
        noticeMission.Show(!provider.IsLockMission && (!provider.IsMissionTutorialCompleted || provider.IsNotice(QUEST_TYPE_MISSION)));
        noticeAchievement.Show(provider.IsNotice(QUEST_TYPE_ACHIEVEMENT));
    }

    public void OnQuestItemClaimClick(UIQuestItemInfo quest) => m_infoProvider?.FinishQuest(quest.questID);

    public void OnQuestItemShowClick(UIQuestItemInfo quest) => m_infoProvider?.QuestQuicklyStart(quest);

    public void OnShowQuestDetail(UIQuestItemInfo quest)
    {
        detailPopPanel.Show(true);
        detailPopPanel.SetContent(quest);
    }

    public void HandleQuestClaim(string questId)
    {
        if (m_infoProvider is not { } provider) return;
        // Rewards that exceed capacity are not claimed at once: the panel opens with the quest's
        // id instead. HandleQuestContinueClaim finishes a quest without this check.
        if (!provider.IsQuestRewardOverCapacity(questId))
        {
            provider.FinishQuest(questId);
            return;
        }
        overCapacityPopPanel.Show(true);
        overCapacityPopPanel.SetContent(questId);
    }

    public void HandleQuestContinueClaim(string questId) => m_infoProvider?.FinishQuest(questId);
}
