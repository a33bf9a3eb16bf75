/*
 * Lets the player choose his tournament heroes and apply once the number is complete. OnEnabled
 * subscribes to the manager and asks for an update; HandleTournamentUpdate then fetches m_info and
 * rebuilds the list, whose first row becomes the current hero. SwitchToHero redraws what belongs
 * to the current hero, while the toggle and the automatic choice edit m_info.selected in place.
 * Before the first update and after a full OnDisabled m_info is null, so there is no current hero
 * and the handlers that need it return early.
 */
namespace Quarnel;

/// <summary>Where a player chooses whom he enters the tournament with. The list of the chosen is the manager's own.</summary>
public sealed partial class GameScreenTournamentHeroSelect : Component, IGameScreen, IModelViewerHost, IAbilityHost
{
    const int LONG_PROFESSION = 21, TOGGLE_GAP = 55;

    public Label? labelHeroName, profession, heroSelectedInfo, labelTime;
    public Button? buttonReturn, btnLeftRotate, btnRightRotate, btnAutoSelect, btnApply, btnApplyGrey, btnRule;
    public TabManager? tabMgr;
    public Node? tabPanelStats, tabPanelAbility;
    public UIHeroStatMore? statsMore;
    public UISelectItemListView? selectItemListView;
    public Toggle? currentHeroSelect;
    public UIHeroAwakening? heroAwakening;
    public Node? freeUseRoot;

    UITournamentHeroSelectInfo? m_info;
    /// <summary>
    /// Outlives m_info, but Current still answers null while there is no list to look it up in.
    /// </summary>
    string m_currentHeroId = "";
    GameTimer? m_timer;
    /// <summary>
    /// True while code rather than the player sets the toggle, so that HandleHeroSelectChange
    /// leaves the choice alone.
    /// </summary>
    bool m_isSettingToggle;

    public string Context { get; set; } = "";

    /// <summary>
    /// The assigned value is not read; the assignment itself is the signal to start the countdown
    /// from the manager's remaining time. With no time left there is no timer and the label is
    /// hidden, so CountDown does nothing.
    /// </summary>
    public object? PassbyObject
    {
        set
        {
            if (labelTime == null) return;
            var left = TournamentMgr.Instance.GetApplyRemainingTime();
            m_timer = left > 0 ? new(left, 1) : null;
            ShowTime(left);
            labelTime.Show(left > 0);
        }
    }

    Hero? Current => FindHero(m_currentHeroId);
    bool IsFull => m_info is { } info && info.selected.Count >= info.maxSelected;

    /// <summary>
    /// Redraws the current hero together with his row in the list, and tries to load the model at
    /// once instead of on the next frame.
    /// </summary>
    public void RefreshHeroInfo() => SwitchToHero(m_currentHeroId, updateSelectItem: true, loadView: true);

    protected override void OnCreated()
    {
        buttonReturn?.OnClick.Add(HandleOnButtonReturnClick);
        btnRule?.OnClick.Add(HandleOnBtnRuleClick);
        btnLeftRotate?.OnClick.Add(() => selectItemListView?.HandleHeroDragSelect(isLeft: false));
        btnRightRotate?.OnClick.Add(() => selectItemListView?.HandleHeroDragSelect(isLeft: true));
        btnApply?.OnClick.Add(HandleBtnApplyClick);
        btnApplyGrey?.OnClick.Add(HandleBtnApplyGrayClick);
        btnAutoSelect?.OnClick.Add(HandleBtnAutoSelectClick);
        currentHeroSelect?.OnChange.Add(HandleHeroSelectChange);
        selectItemListView?.ItemSelectCallBack = (id, _) => HandleHeroItemSelected(id);
        selectItemListView?.ItemClickCallBack = HandleHeroItemClicked;
        // The path is searched only if no tab manager has been assigned.
        tabMgr ??= Node.Find("root/buttons/tabs")?.Get<TabManager>();
        abilityPanel?.ShowAddButtons(false);
        abilityPanel?.abilityWindow?.onAbilityFinished += HideAbilityWindowSoon;
    }

    /// <summary>
    /// Subscribes before asking, so that an answer raised during the request would not be missed.
    /// </summary>
    protected override void OnEnabled()
    {
        ShowStage();
        TournamentMgr.Instance.OnUpdate += HandleTournamentUpdate;
        TournamentMgr.Instance.SendUpdate();
    }

    /// <summary>While the whole interface is hidden, the choice goes on.</summary>
    protected override void OnDisabled()
    {
        if (!GameUI.IsVisible || GameCore.IsQuiting) return;
        LeaveStage();
        TournamentMgr.Instance.OnUpdate -= HandleTournamentUpdate;
        // Without it Current is null, and the toggle and rule handlers do nothing until the next
        // update.
        m_info = null;
        m_timer = null;
    }

    /// <summary>
    /// Loading is tried again each frame because SwitchToHero often only leaves a name waiting, and
    /// the viewer may be busy.
    /// </summary>
    protected override void OnFrame()
    {
        CountDown();
        LoadWaitingModel();
    }

    static void HandleBtnApplyGrayClick() => GameUI.Warn("TOURNAMENT/TIP_HEROES_NOT_ENOUGH");

    static void HandleBtnApplyClick() => TournamentMgr.Instance.UIApplyClick();

    /// <summary>
    /// The screen changes only if the button manager agrees to the activation.
    /// </summary>
    static void HandleOnButtonReturnClick()
    {
        if (ButtonMgr.Instance.NotifyButtonActivate("ExitTournamentHeroSelect")) GameUI.SwitchScreen("Manor");
    }

    Hero? FindHero(string id) => m_info?.heroList.Find(hero => hero.info.id == id);

    bool IsChosen(string id) => m_info?.selected.Contains(id) == true;

    /// <summary>
    /// Update tells whether there is a new value to show. At zero the timer is dropped first, so
    /// the closing steps run once: the rules dialog goes, the player is sent back and the warning
    /// appears.
    /// </summary>
    void CountDown()
    {
        if (m_timer is not { } timer || !timer.Update()) return;
        ShowTime((int)timer.Remaining);
        if (timer.Remaining > 0) return;
        m_timer = null;
        labelTime.Show(false);
        if (GameUI.IsDialogOpened("TournamentReward")) GameUI.CloseDialog("TournamentReward");      // it has the button that puts one's name down
        HandleOnButtonReturnClick();
        GameUI.Warn("ERROR/TOURNAMENT_JOIN_ACCESS_CLOSED");
    }

    void ShowTime(int seconds) =>
        labelTime.Write(UIUtility.Format("{0} : {1}", UIUtility.GetLocal("TOURNAMENT/APPLY_TIME_DESC"), QUtility.GetFriendlyTimeString(seconds)));

    /// <summary>
    /// Each update builds new rows and makes the first one current, whichever hero was shown
    /// before.
    /// </summary>
    void HandleTournamentUpdate()
    {
        m_info = TournamentMgr.Instance.GetTournamentHeroSelectInfo();
        SetHeroFlowList();
        selectItemListView?.UpdateHeroFlowMaskAlpha();
    }

    void SetHeroFlowList()
    {
        if (m_info is null) return;
        var rows = m_info.heroList.ConvertAll(hero => CreateUISelectInfo(hero.info, hero.AwakeningSelected, hero.IsFree));
        rows.Sort(new UIHeroSelectInfoCompare(asc: false));
        // The row needs no refresh of its own because the whole list is handed over next, and the
        // model is left to the next frame.
        if (rows.Count > 0) SwitchToHero(rows[0].id, updateSelectItem: false, loadView: false);
        selectItemListView?.SetHeroFlowList(rows, isPeek: true, useClickCallBack: true);
    }

    /// <summary>
    /// The notice mark stands for being chosen. A hero without a definition still gets a row, only
    /// with portrait, class, rarity and element left at their defaults.
    /// </summary>
    UIHeroSelectInfo CreateUISelectInfo(MemHero hero, string? awakening, bool isFree)
    {
        var row = new UIHeroSelectInfo
        {
            id = hero.id, level = hero.level, totalExp = hero.exp, starRating = hero.star, heroState = hero.state, power = hero.power, like = hero.like,
            notice = IsChosen(hero.id), awakeningType = awakening ?? "", isFree = isFree,
        };
        if (HeroMgr.GetDef(hero.id) is not { } def) return row;
        row.icon = def.GetPortrait(hero.skinSlot);
        row.unitClass = def.unitClass;
        row.rarity = def.rarity;
        row.element = def.element;
        return row;
    }

    /// <summary>
    /// The old model is forgotten and the id set before the lookup, so the toggle and the buttons
    /// follow the new id even if no such hero is found; name, stats and abilities then stay as
    /// drawn. The toggle is placed last because its position depends on the name written by
    /// NameHero.
    /// </summary>
    void SwitchToHero(string heroId, bool updateSelectItem, bool loadView)
    {
        if (m_info is null) return;
        ForgetModel();
        m_currentHeroId = heroId;
        SetToggle(IsChosen(heroId));
        UpdateApplyButton();
        if (FindHero(heroId) is not { } hero) return;
        freeUseRoot.Show(hero.IsFree);
        NameHero(hero);
        ShowModel(hero, loadView);
        ShowAbilities(hero);
        statsMore.OrNone()?.SetInfo(hero.info.power, SnapshotUtility.GetStatsList(hero), showRate: true, awakened: hero.info.awakening is { selectedSpecified: true });
        var canAwaken = hero.Awakenings is { Count: > 0 };
        heroAwakening.Show(canAwaken);
        if (canAwaken) heroAwakening.OrNone()?.SetInfo(hero);
        if (updateSelectItem) selectItemListView?.UpdateHeroFlowList(CreateUISelectInfo(hero.info, hero.AwakeningSelected, hero.IsFree));
        PlaceToggle();
    }

    void NameHero(Hero hero)
    {
        if (hero.Def is not { } def) return;
        labelHeroName.Write(UIUtility.GetLocal(def.DisplayName));
        if (profession == null) return;
        profession.Text = def.Profession;
        // Text of 21 characters still resizes freely; from 22 on it is shrunk to fit.
        profession.Overflow = profession.Text.Length > LONG_PROFESSION ? Overflow.Shrink : Overflow.ResizeFree;
    }

    /// <summary>Behind the printed name, however long that is.</summary>
    void PlaceToggle()
    {
        if (currentHeroSelect == null || labelHeroName == null) return;
        var place = currentHeroSelect.Node.LocalPosition;
        // Half the width is added because the label's position is taken as its middle. A label at
        // 100 with a printed width of 80 puts the toggle at 100 + 40 + 55 = 195.
        currentHeroSelect.Node.LocalPosition = place with { X = labelHeroName.Node.LocalPosition.X + labelHeroName.PrintedSize.X / 2 + TOGGLE_GAP };
    }

    /// <summary>
    /// The flag must be up around the assignment, since a change of value can call
    /// HandleHeroSelectChange, which would take it for the player's choice.
    /// </summary>
    void SetToggle(bool isOn)
    {
        m_isSettingToggle = true;
        currentHeroSelect?.Value = isOn;
        m_isSettingToggle = false;
    }

    /// <summary>
    /// Carries the toggle over into the list of the chosen, then updates the row's mark and the
    /// buttons. Adding is guarded against duplicates, and removing an id that is not there changes
    /// nothing.
    /// </summary>
    void HandleHeroSelectChange()
    {
        if (m_info is not { } info || m_isSettingToggle || currentHeroSelect == null) return;
        var isChosen = IsChosen(m_currentHeroId);
        // With 4 of 4 chosen, switching on a fifth hero is undone through SetToggle, so this
        // handler does not act on its own correction. Switching one off is still possible.
        if (currentHeroSelect.Value && !isChosen && IsFull)
        {
            SetToggle(false);
            return;
        }
        if (currentHeroSelect.Value && !isChosen) info.selected.Add(m_currentHeroId);
        if (!currentHeroSelect.Value) info.selected.Remove(m_currentHeroId);
        selectItemListView?.UpdateCurrentIndex(m_currentHeroId, notice: currentHeroSelect.Value);
        UpdateApplyButton();
    }

    void UpdateApplyButton()
    {
        if (m_info is not { } info) return;
        heroSelectedInfo.Write(UIUtility.Format("{0}/{1}", info.selected.Count, info.maxSelected));
        // Exactly the maximum counts as complete: 3 of 4 shows the grey button and the automatic
        // choice, 4 of 4 only the real apply button.
        var isComplete = info.selected.Count == info.maxSelected;
        btnApply.Show(isComplete);
        btnApplyGrey.Show(!isComplete);
        btnAutoSelect.Show(!isComplete);
    }

    /// <summary>
    /// Fills the free places in the order of the list and keeps those already chosen. With 2 of 4
    /// chosen, the first two others are added. The rows are then rebuilt to carry the new marks,
    /// which also makes the first row current.
    /// </summary>
    void HandleBtnAutoSelectClick()
    {
        if (m_info is not { } info || IsFull) return;
        foreach (var id in selectItemListView?.GetCurHeroIdList() ?? [])
            if (!IsFull && !info.selected.Contains(id)) info.selected.Add(id);
        SetHeroFlowList();
        selectItemListView?.UpdateHeroFlowMaskAlpha();
    }

    /// <summary>A tap on the hero who is shown chooses him, or sends him home.</summary>
    void HandleHeroItemClicked(string id)
    {
        // The second tap only flips the toggle; HandleHeroSelectChange does the rest, including
        // the refusal when the team is full.
        if (id != m_currentHeroId) HandleHeroItemSelected(id);
        else currentHeroSelect?.Value = !currentHeroSelect.Value;
    }

    /// <summary>
    /// The list has already moved to this hero, so only his mark is passed back and the row is not
    /// rebuilt.
    /// </summary>
    void HandleHeroItemSelected(string id)
    {
        SwitchToHero(id, updateSelectItem: false, loadView: false);
        selectItemListView?.UpdateCurrentIndex(id, IsChosen(id));
    }

    /// <summary>
    /// The dialog offers the same two outcomes as the screen: applying when the number is complete,
    /// otherwise the warning. Completeness is read once on opening.
    /// </summary>
    void HandleOnBtnRuleClick()
    {
        if (m_info is not { } info) return;
        var rules = TournamentMgr.Instance.GetTournamentRuleIfo();
        rules.showGreyOkay = info.selected.Count != info.maxSelected;
        rules.OkayGreyCallBack += HandleBtnApplyGrayClick;
        rules.OkayCallback += static () =>
        {
            // The dialog is closed before the application goes out.
            GameUI.CloseDialog("TournamentReward");
            HandleBtnApplyClick();
        };
        GameUI.OpenDialog("TournamentReward", rules, "screen_tournament_heroselect_btn_rule");
    }
}
