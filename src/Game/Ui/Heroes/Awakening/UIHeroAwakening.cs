/*
 * Builds a hero's awakening pages and switches between them and his running trial. Both SetInfo
 * methods call MakePages, which clears root and adds pages in a fixed order: held scrolls, shard
 * heaps, gained awakenings. For the player's own hero RefreshUI then decides whether the trial or
 * the pages are seen, and does so again on updates from AwakeningMgr while the component is
 * enabled. m_heroInfo is set for a lent copy; it stops those refreshes and keeps a choice local. A
 * choice made in the dialog comes back through AwakeningMgr to OnAwakeningAbilitySelect.
 */
namespace Quarnel;

/// <summary>All that leads to a hero's awakening: a page for each scroll, each heap of shards and what he has gained, or his running trial.</summary>
public sealed partial class UIHeroAwakening : Component
{
    public Grid root = null!;
    public Template awakeningSelect = null!, awakeningShardUnlock = null!, awakeningFinish = null!;
    public UIHeroAwakeningAbilitySelect? awakeningTrialSelect;

    string m_heroId = "";
    Hero? m_heroInfo;
    /// <summary>
    /// The page of gained awakenings, or null when the hero has none. It is told of a new choice
    /// and of the dialog closing.
    /// </summary>
    UIAwakeningAbility? m_ability;

    /// <summary>Answers whether there is anything to show.</summary>
    public bool SetInfo(UIHeroInfo info)
    {
        MakePages(info.id, HeroMgr.GetMemHero(info.id));
        return RefreshUI();
    }

    /// <summary>For a lent copy of a hero: no trial is shown, and a choice is not sent.</summary>
    public bool SetInfo(Hero info)
    {
        m_heroInfo = info;
        MakePages(info.info.id, info.info);
        awakeningResume.Show(false);
        RefreshButton();
        return true;
    }

    public bool RefreshUI()
    {
        var trial = AwakeningMgr.GetAwakeningTrial(m_heroId);
        var secondsLeft = AwakeningMgr.SecondsLeft(trial);
        var isRunning = secondsLeft > 0;
        // The trial view is reset first, because SetResume may return early or find no design to
        // show.
        progressBar.Show(false);
        m_resetTimer = null;
        // A positive time is taken to mean that the trial is not null.
        if (isRunning) SetResume(secondsLeft, trial!);
        RefreshButton(hide: isRunning);
        awakeningResume.Show(isRunning);
        root.Show(!isRunning);
        // False means neither a trial nor a page: no seconds left and m_childCount at 0.
        if (!isRunning && m_childCount == 0) return false;
        root.Reposition();
        awakeningTrialSelect.Show(false);
        return true;
    }

    public void OpenDialogAwakeningAbiliySelect(List<AwakeningTrialAbility> abilitys)
    {
        // A single ability leaves nothing to choose, so the dialog opens from two upwards.
        if (abilitys.Count < 2) return;
        awakeningTrialSelect.Show(true);
        awakeningTrialSelect?.SetContent(abilitys, m_heroId, m_heroInfo);
    }

    protected override void OnCreated()
    {
        resumeBtn?.OnClick.Add(() => AwakeningMgr.ResumeAwakeningBossFight(m_heroId));
        btnLeft?.OnClick.Add(HandleLeftSlide);
        btnRight?.OnClick.Add(HandleRightSlide);
        // m_ability is read when the dialog closes, so the page that MakePages made last is told,
        // not one made for an earlier hero.
        awakeningTrialSelect?.Closed += () => m_ability?.HandleAwakeningAbilityClose();
    }

    protected override void OnEnabled()
    {
        AwakeningMgr.OnAwakeningUpdated += HandleOnAwakeningUpdated;
        AwakeningMgr.OnTrialAbilityChange += OnAwakeningAbilitySelect;
        AwakeningMgr.OnAwakeningScrollUnlocked += HandleOpenDialogUnlockScroll;
        root.Reposition();
    }

    /// <summary>
    /// Undoes the subscriptions of OnEnabled. Without this a disabled component would still react,
    /// and enabling it again would run its handlers twice.
    /// </summary>
    protected override void OnDisabled()
    {
        AwakeningMgr.OnAwakeningUpdated -= HandleOnAwakeningUpdated;
        AwakeningMgr.OnTrialAbilityChange -= OnAwakeningAbilitySelect;
        AwakeningMgr.OnAwakeningScrollUnlocked -= HandleOpenDialogUnlockScroll;
    }

    /// <summary>
    /// Also false when the item name is null or there is no local player.
    /// </summary>
    static bool Holds(string? item) => item is not null && PlayerMgr.GetLocalPlayer()?.GetItem(item) is not null;

    static void HandleOpenDialogUnlockScroll(UIUnlockScroll scrollInfo) => GameUI.OpenDialog("UnlockScroll", scrollInfo);

    void HandleOnAwakeningUpdated()
    {
        // A lent copy has no trial to show, so updates about the player's own heroes pass it by.
        if (m_heroInfo is null) RefreshUI();
    }

    void MakePages(string heroId, MemHero? hero)
    {
        // Set before pages are added, since SetScrolls and SetShards read it.
        m_heroId = heroId;
        m_ability = null;
        // Counts the pages that AddPage makes. Left at its old value, it would let RefreshUI
        // report pages that have been cleared.
        m_childCount = 0;
        QUtility.ClearChildren(root.Node);
        TurnToFirstPage();
        var gained = hero?.awakening?.awakenings ?? [];
        SetScrolls(gained);
        SetShards(gained);
        if (gained.Count > 0)
        {
            m_ability = AddPage<UIAwakeningAbility>(awakeningFinish);
            m_ability.SetInfo(hero);
        }
        root.Reposition();
    }

    void SetScrolls(List<string> gained)
    {
        var types = from row in MgrResAwakening.GetAllAwakeningRes(m_heroId)
                    where Holds(row.awakeningScroll) && !gained.Contains(row.awakeningType)
                    orderby MgrResAwakeningInfo.GetPriority(row.awakeningType)
                    select row.awakeningType;
        foreach (var type in types) AddPage<UIAwakeningTrigger>(awakeningSelect).SetInfo(type, m_heroId);
    }

    void SetShards(List<string> gained)
    {
        var heaps = AwakeningMgr.GetScrollShardStats(m_heroId, allowZeroShard: true);
        // The highest priority number comes first here, while the scroll pages start with the
        // lowest.
        foreach (var (type, count) in heaps.OrderByDescending(heap => MgrResAwakeningInfo.GetPriority(heap.Key)))
        {
            if (MgrResAwakening.GetAwakeningRes(m_heroId, type) is not { } row) continue;       // not every hero awakens in every way
            // A gained awakening belongs to the last page, and a held scroll already has its page
            // from SetScrolls.
            if (gained.Contains(type) || Holds(row.awakeningScroll)) continue;
            AddPage<UIAwakeningShards>(awakeningShardUnlock)
                .SetInfo(new() { type = type, heroId = m_heroId, shard = row.awakeninScrollShard, count = count });
        }
    }

    T AddPage<T>(Template page) where T : class
    {
        m_childCount++;
        return page.Make<T>(root.Node);
    }

    void OnAwakeningAbilitySelect(string type)
    {
        if (m_heroInfo is not null)
        {
            m_heroInfo.AwakeningSelected = type;
        }
        else if (HeroMgr.GetUnit(m_heroId, false) is { } hero)
        {
            // The request goes out and the local hero is changed right after, so the views
            // refreshed below already find the new choice.
            AwakeningMgr.AwakeningSelectReq(hero, type);
            hero.AwakeningSelected = type;
            HeroMgr.NoteChange();
        }
        m_ability?.RefreshAbility(type);
        Node.GetUp<GameScreenTournamentHeroSelect>()?.RefreshHeroInfo();
    }
}
