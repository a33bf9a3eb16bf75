/*
 * Keeps the list of units, the kind on show and the chosen unit in step. A kind is set by
 * ChooseKind, which refills the list; a selection comes back through HandleOnUnitSelected, which
 * switches the provider's unit and calls SetContent to fill the header, the open page and the
 * stage. Changes to the units themselves arrive at HandleOnListRefresh, which redraws just what
 * differs. The shared state is curScreenType, read by the tab bars and pages, and m_currentHero,
 * the id that ShowHeader last displayed.
 */
namespace Quarnel;

/// <summary>Which kind of unit is listed, and which one is shown.</summary>
public sealed partial class GameScreenHero
{
    /// <summary>
    /// Marks kept in the provider's States, which FollowMarks reads to take the player back to what
    /// he was doing.
    /// </summary>
    const string BACK_TO_ITEM = "BackItemLink", BACK_TO_STONES = "AddHeroStoneLink";

    public UIUnitSelectViewer unitSelectListViewer = null!;
    public TabManager? tabMgrUnitBtns;
    public Arrangement? tableUnitBtns, doors;
    public Button? btnCouncil;
    public Node? rootBtnInventory, rootBtnTroop, rootBtnSpell, rootBtnStructure, goUnitTroopBtn, goInventoryBtn, buttonsGo;
    public StarRating? starRating;
    public Label? labelHeroName;
    public UIAwakeningDoor? awakeningDoor;
    public Picture? iconRarity, iconRace;
    public Grid? iconGrid;
    public ScreenUnitType curScreenType;

    string m_currentHero = "";

    public void SelectUnitById(string id, bool setViewer = true) => unitSelectListViewer.SelectUnitById(id, setViewer);

    public void RefreshNotif()
    {
        if (ListUnits() is not { } units) return;
        unitSelectListViewer.UpdateHeroFlowList(units);
        unitSelectListViewer.RefreshHeroItemNotify(ArtifactMgr.HasBetterArtifact(m_currentHero));
    }

    static void ShowIcon(Picture? picture, string? icon, bool mayHide)
    {
        // Without mayHide a missing icon leaves the old picture standing; with it the picture is
        // hidden.
        if (mayHide) picture.Show(!string.IsNullOrEmpty(icon));
        if (picture != null && !string.IsNullOrEmpty(icon)) UIUtility.SetImage(picture, icon);
    }

    void WireLists()
    {
        unitSelectListViewer.ItemSelectCallBack += HandleOnUnitSelected;
        btnCouncil?.OnClick.Add(OpenCouncil);
        // Left to themselves they would return to their first tab in their first frame.
        tabMgr.InitTabs();
        troopTabMgr?.InitTabs();
        tabMgrUnitBtns?.InitTabs();
    }

    void SwitchKind(ScreenUnitType kind)
    {
        // The provider must know the kind before ChooseKind resets its unit and asks it for the
        // list.
        m_infoProvider?.SetScreenUnitType(kind);
        ChooseKind(kind);
    }

    void ChooseKind(ScreenUnitType kind)
    {
        if (m_infoProvider is null) return;
        // The order matters: the tabs return to "main" and curScreenType is set before the list is
        // filled, because a selection made by the list runs SetContent, which reads both.
        ShowMainTabs();
        m_infoProvider.ReSetUnit();
        curScreenType = kind;
        SetHeroFlowList(resetList: true, resetCurUnit: true, setViewer: true);
        tableUnitBtns?.Reposition();
        ShowKindTab();
    }

    /// <summary>
    /// Silent, because a message would come back through OnTabFilterChanged to SwitchKind and
    /// choose the kind again. Artifacts have no entry here and pass null.
    /// </summary>
    void ShowKindTab() => tabMgrUnitBtns?.SwitchToTab(curScreenType switch
    {
        ScreenUnitType.HERO => "unitHero",
        ScreenUnitType.TROOP => "unitTroop",
        ScreenUnitType.STRUCTURE => "unitStructure",
        ScreenUnitType.SPELL => "unitSpell",
        _ => null,
    }, sendMessage: false);

    /// <summary>Of another player's kinds only those show of which he has units.</summary>
    void ShowKindButtons()
    {
        tableUnitBtns.Show(true);
        btnList.Show(!IsPeek);
        rootBtnInventory.Show(!IsPeek);
        doors?.Reposition();
        rootBtnTroop.Show(IsOffered(ScreenUnitType.TROOP));
        rootBtnSpell.Show(IsOffered(ScreenUnitType.SPELL));
        rootBtnStructure.Show(IsOffered(ScreenUnitType.STRUCTURE));
        tableUnitBtns?.Reposition();

        // One's own kinds are offered even when empty. For another player the provider is needed
        // to count, so it must be set by then.
        bool IsOffered(ScreenUnitType kind) => !IsPeek || m_infoProvider!.GetScreenUnitList(kind).Count > 0;
    }

    void ShowCouncilDoor() =>
        btnCouncil.Show(!IsPeek && curScreenType == ScreenUnitType.HERO && Unit is { heroState: HeroState.HERO_STATE_READY });

    /// <summary>The council leads back here, so it takes this screen's place on the way home.</summary>
    static void OpenCouncil()
    {
        ClientContext.Instance.SwitchOutParam(new() { IgnoreOnce = true });
        ClientContext.Instance.SwitchIn(ContextNodeType.HeroCouncil);
    }

    /// <summary>
    /// Gives a new list on each call, or null when there is no provider or it has no lists; callers
    /// then leave the screen as it is.
    /// </summary>
    List<UISelectItemBaseInfo>? ListUnits() => m_infoProvider?.RefreshUnitLists(true, true) is { } units ? [.. units] : null;

    void SetHeroFlowList(bool resetList, bool resetCurUnit, bool setViewer)
    {
        if (ListUnits() is not { } units) return;
        // resetCurUnit and setViewer count only when the list is reset; an update ignores them.
        if (resetList) unitSelectListViewer.SetHeroFlowList(units, resetCurUnit, setViewer);
        else unitSelectListViewer.UpdateHeroFlowList(units);
    }

    /// <summary>
    /// Units have changed, whoever has changed them. What shows them as they are already is left alone, and so is what the player has opened over it.
    /// </summary>
    void HandleOnListRefresh()
    {
        if (!Node.ActiveInScene || ListUnits() is not { } units) return;
        // The same units are updated in place; a different set rebuilds the list but keeps the
        // current index.
        if (unitSelectListViewer.ListsThese(units)) unitSelectListViewer.UpdateHeroFlowList(units);
        else unitSelectListViewer.SetHeroFlowList(units, resetCurIndex: false, setViewer: true);

        // Goes on only if the unit in the header is still the current one, since the steps below
        // redraw that unit.
        if (Unit is not { } unit || unit.id != m_currentHero) return;
        // Compares model and awakening with what was last staged, so a mere change of level does
        // not reload the figure.
        if (LookOf(unit) != m_staged)
        {
            wardrobe.Refresh();
            awakeningDoor?.MakePagesAnew();
            DoLoadHero(changeArtifact: false);
        }
        // An open artifact page takes precedence. The ability page is refreshed only if it holds
        // other data for the unit and its story is not open over it.
        if (artifactPanel is { Node.Active: true })
        {
            if (artifactPanel.Refresh()) HideResults();
        }
        else if (panelAbility.curUnit != unit && panelAbility is { Node.Active: true, panelStory: not { Active: true } }) RefreshAbilityPage(unit);
        // An open popup is corrected only downwards: told level 5 and now 4, it is updated; a rise
        // from 5 to 6 is left alone here.
        if (infoPopup is { Node.Active: true, curInfo: { } told } && AsItIsNow(told) is { } ability && ability.level < told.level) infoPopup.UpdateInfo(ability);
    }

    void RefreshAbilityPage(UIHeroInfo unit)
    {
        // Stars are compared first and levels only between equal stars. From 4 stars at level 10
        // to 3 stars at level 40 is a fall; from 3 stars at level 40 to 4 stars at level 1 is not.
        var hasFallen = panelAbility.curUnit is { } before && before.id == unit.id
            && (unit.star, unit.levelCurrent).CompareTo((before.star, before.levelCurrent)) < 0;
        if (hasFallen) HideResults();       // the realm has taken it back
        ShowHeader(unit, mayHideIcons: false);
        OpenAbilityPage(isUpdate: true);
        // The page has just been filled anew, so the ability that the popup describes is marked as
        // selected again.
        if (infoPopup is { Node.Active: true }) panelAbility.SetSkillItemSelected(infoPopup.curInfo);
    }

    void HandleOnHeroFocus(string id)
    {
        if (ListUnits() is { } units) unitSelectListViewer.HandleOnHeroFocus(id, units);
    }

    void HandleOnUnitSelected(string id, bool setViewer)
    {
        if (m_infoProvider?.SwitchToHero(id, false) != true || Unit is null) return;
        SetContent(reset: true, loadHeroViewer: setViewer);
        HideResults();
        // Read again, because SetContent can end in FollowMarks, which may select another unit.
        if (Unit is not { } unit) return;
        tabMgr.SetNotice("artifact", !IsPeek && ArtifactMgr.HasBetterArtifact(unit.id));
    }

    void SetContent(bool reset, bool loadHeroViewer)
    {
        if (m_infoProvider is not { } provider) return;
        ShowTabBars();
        HidePopInfo();
        spellAbility.Show(false);
        heroRelicFromPanel.Show(false);

        var isReady = Unit is { heroState: HeroState.HERO_STATE_READY };
        foreach (var tab in new[] { btnArtifactOff, btnRuneOff, btnTacticOff }) tab?.Enabled = isReady;
        if (reset) tableUnitBtns.Show(true);
        if (Unit is not { } unit) return;

        ShowHeader(unit, mayHideIcons: true);
        // An unready unit has its gear tabs disabled, so the filter is put back to "main" before
        // the wardrobe and OpenChosenPage read it.
        if (!isReady) ShowMainTabs();
        if (reset && !unit.isArtifact) wardrobe.SetContent(isReady && tabMgr.currentTabFilter != "runes");
        // The pages need their providers before OpenChosenPage fills them.
        BindGearPages();
        OpenChosenPage(unit);
        if (loadHeroViewer) DoLoadHero(changeArtifact: false);
        FollowMarks(provider.States, reset);
        ShowCommunityButton();
    }

    /// <summary>After an ability has risen: what is open stays open.</summary>
    void UpdateContent()
    {
        if (m_infoProvider is not { CurrentUnit: { } unit } provider) return;
        ShowHeader(unit, mayHideIcons: false);
        BindGearPages();
        // An open inventory lies over the pages, so it alone is refilled. An artifact page that
        // cannot be opened ends the update, leaving the marks as they are.
        if (heroInventoryPanel.Node.Active) heroInventoryPanel.OnOpen(unit, heroInventoryPanel.curScreenType);
        else if (tabMgr.currentTabFilter == "main") OpenAbilityPage(isUpdate: true);
        else if (tabMgr.currentTabFilter == "artifact" && !OpenArtifactPage(unit)) return;

        if (runesPanel is { Node.Active: true }) runesPanel.SetContent();
        // A mark for stones is kept, so that FollowMarks can still lead the player back to them.
        if (!provider.States.Contains(BACK_TO_STONES)) provider.States.Clear();
        ShowCommunityButton();
    }

    void ShowHeader(UIHeroInfo unit, bool mayHideIcons)
    {
        m_currentHero = unit.id;
        ShowCouncilDoor();
        starRating?.SetStars(unit.star);
        UIUtility.SetLocal(labelHeroName, unit.name);
        // The door gets null, and so no unit, for another player's heroes and for those that
        // GetMemHero does not find.
        awakeningDoor?.SetInfo(IsPeek || HeroMgr.GetMemHero(unit.id) is null ? null : unit);
        ShowIcon(iconRarity, unit.iconRarity, mayHideIcons);
        ShowIcon(iconRace, unit.raceInfo?.icon, mayHideIcons);
        iconGrid?.Reposition();
    }

    /// <summary>A player who has gone off to find something comes back to where he left.</summary>
    void FollowMarks(ICollection<string> marks, bool reset)
    {
        if (marks.Contains(BACK_TO_ITEM)) RecoveryShowEquipCraftDialog();
        var soughtStones = marks.Contains(BACK_TO_STONES);
        // Without a reset the mark for stones is left in place for a later call.
        if (soughtStones && !reset) return;
        // Cleared before a unit is selected below, so that a selection coming back through
        // SetContent does not follow the same marks again.
        marks.Clear();
        // While the screen is being shown he has not been away: he has chosen another unit.
        if (!soughtStones || Node.ActiveInScene || m_infoProvider?.GetLastHeroStoneFrom() is not { } stone) return;

        SelectUnitById(ItemMgr.GetUnitIdByStone(stone.id));
        OnButtonAddStoneClicked();
    }
}
