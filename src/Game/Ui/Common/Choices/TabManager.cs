namespace Quarnel;

/// <summary>Has tabs. Only the nearest above them hears them: a screen knows nothing of the tabs inside its pages.</summary>
public interface ITabListener
{
    void OnTabFilterChanged(string filter);
    void OnTabLockClick(string filter) { }
}

/// <summary>A row of tabs, each named by its filter.</summary>
public sealed class TabManager : Component
{
    /// <summary>Any of its objects may be missing.</summary>
    public sealed class Tab
    {
        public Node? on, off;           // its looks while it is chosen and while it is not; the second is the button
        public Node? notice, lockBtn;
        public Node? target;            // the page
        public string? filter;
    }

    const string GUARDIAN = "guardian";

    public bool AffectNotice = true;            // whoever looks at a tab has seen its news
    public int defaultTabIndex, currentTabIndex;
    public bool isInitialSendMessage = true;
    public Node? guardiansNotic;
    public Tab[] tabs = [];
    public Action<string>? OnTabFilterChanged;      // instead of the listener: for whoever has several rows

    bool m_init;

    /// <summary>Screens choose their tab before they show.</summary>
    ITabListener? Listener => Node.GetUp<ITabListener>(inactiveToo: true);

    public string? currentTabFilter => currentTabIndex >= 0 && currentTabIndex < tabs.Length ? tabs[currentTabIndex].filter : null;

    /// <summary>Screens may ask for it before the tabs appear.</summary>
    public void InitTabs()
    {
        if (m_init) return;
        m_init = true;
        foreach (var tab in tabs)
        {
            PrepareTabButton(tab);
            PrepareLockBtn(tab.lockBtn);
            if (AffectNotice) tab.notice.Show(false);
        }
        SwitchToTab(defaultTabIndex, isInitialSendMessage);
    }

    public void SwitchToTab(Tab tab, bool sendMessage)
    {
        for (var i = 0; i < tabs.Length; i++)
        {
            var isChosen = tabs[i] == tab;
            if (isChosen) currentTabIndex = i;
            tabs[i].on.Show(isChosen);
            tabs[i].off.Show(!isChosen);
            tabs[i].target.Show(isChosen);
        }
        if (AffectNotice && tabs.Contains(tab)) tab.notice.Show(false);
        if (sendMessage && tab.filter is not null) Report(tab, tab.filter);
    }

    public void SwitchToTab(int index, bool sendMessage)
    {
        if (index < 0 || index >= tabs.Length) return;
        currentTabIndex = index;
        SwitchToTab(tabs[index], sendMessage);
    }

    /// <summary>While the tabs are hidden this also chooses where they begin.</summary>
    public void SwitchToTab(string? filter, bool sendMessage)
    {
        if (string.IsNullOrEmpty(filter) || Array.FindIndex(tabs, tab => tab.filter == filter) is not (>= 0 and var index)) return;
        SwitchToTab(tabs[index], sendMessage);
        if (!Node.ActiveInScene) defaultTabIndex = index;
    }

    public void SetNotice(Tab tab, bool notice) => tab.notice.Show(notice);

    public void SetNotice(string? filter, bool notice) => ForEach(filter, tab => SetNotice(tab, notice));

    public void SetLock(Tab tab, bool isLock)
    {
        if (tab.lockBtn == null) return;
        tab.lockBtn.Active = isLock;
        if (tab.off.OrNone()?.Get<Widget>() is { } area) area.Touchable = !isLock;
    }

    public void SetLock(string? filter, bool isLock) => ForEach(filter, tab => SetLock(tab, isLock));

    public void SetNoticActive(bool active) => guardiansNotic.Show(active);

    public void CancelAllSelected()
    {
        foreach (var tab in tabs)
        {
            tab.on.Show(false);
            tab.off.Show(true);
            tab.target.Show(false);
        }
    }

    public Tab? FindTab(Node? tabObj) => tabObj == null ? null : Array.Find(tabs, tab => tab.on == tabObj || tab.off == tabObj || tab.lockBtn == tabObj);

    protected override void OnFirstFrame() => InitTabs();

    void PrepareTabButton(Tab tab) => tab.off.OrNone()?.Get<Button>()?.OnClick.Add(OnTabClicked);

    void PrepareLockBtn(Node? lockBtn) => lockBtn.OrNone()?.Get<Button>()?.OnClick.Add(OnLockClicked);

    void OnTabClicked()
    {
        if (FindTab(UiInput.CurrentButton?.Node) is not { } tab) return;
        if (tab.filter == GUARDIAN && guardiansNotic is { Active: true })
        {
            guardiansNotic.Active = false;
            if (!ButtonMgr.Instance.NotifyButtonActivate("BattleTab_Guardians_Off")) return;
        }
        SwitchToTab(tab, sendMessage: true);
    }

    void OnLockClicked()
    {
        if (FindTab(UiInput.CurrentButton?.Node) is { filter: { } filter }) Listener?.OnTabLockClick(filter);
    }

    void Report(Tab tab, string filter)
    {
        if (OnTabFilterChanged is not null) OnTabFilterChanged(filter);
        else Listener?.OnTabFilterChanged(filter);
        if (tab.off.OrNone()?.Get<GameButton>() is { } button) ButtonMgr.Instance.NotifyButtonActivate(button.button);
    }

    void ForEach(string? filter, Action<Tab> what)
    {
        if (string.IsNullOrEmpty(filter)) return;
        foreach (var tab in tabs) if (tab.filter == filter) what(tab);
    }
}
