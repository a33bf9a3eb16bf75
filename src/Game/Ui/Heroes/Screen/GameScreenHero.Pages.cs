/*
 * Maps a tab's filter string to the page of gear or abilities that it opens. Two paths lead there:
 * OnTabFilterChanged answers a filter given to it, switching the listed kind of unit or opening a
 * page through OpenTab, while OpenChosenPage reads the filter already current and also closes the
 * other pages through ShowOnly. BindGearPages has to run before OpenChosenPage, because it hands
 * the rune and tactics pages their providers. Those two pages and the troop tabs may be null.
 */
namespace Quarnel;

/// <summary>The tabs, and the pages that they open.</summary>
public sealed partial class GameScreenHero
{
    public TabManager tabMgr = null!;
    public TabManager? troopTabMgr;
    public UIHeroAbilityPanel panelAbility = null!;
    public UIArtifactPanel artifactPanel = null!;
    public UIHeroRunesPanel? runesPanel;
    public UITroopTacticsPanel? tacticsPanel;

    public void ShowRuneNews() => tabMgr.SetNotice("runes", !IsPeek && m_infoProvider is { IsNoticeRune: true });

    /// <summary>Opens that tab of a hero's, now and whenever the tabs appear anew.</summary>
    void Reset(int tabSlot)
    {
        // The switch is silent, so the handler is called by hand below and the page opens just
        // once.
        tabMgr.defaultTabIndex = tabSlot;
        tabMgr.SwitchToTab(tabSlot, sendMessage: false);
        if (tabMgr.currentTabFilter is { } tab) OnTabFilterChanged(tab);
    }

    public void OnTabFilterChanged(string filter)
    {
        if (Unit is not { } unit) return;
        spellAbility.Show(false);

        // A filter that names a kind ends in SwitchKind. For "runes", KindOf gives null, OpenTab
        // gives "Rune" and the buttons are told "HeroTab_Rune_Off"; results are hidden if that
        // call answers true. A null name skips both steps.
        if (KindOf(filter) is { } kind) SwitchKind(kind);
        else if (OpenTab(filter, unit) is { } name && ButtonMgr.Instance.NotifyButtonActivate($"HeroTab_{name}_Off")) HideResults();
    }

    static ScreenUnitType? KindOf(string? filter) => filter switch
    {
        "unitHero" => ScreenUnitType.HERO,
        "unitTroop" => ScreenUnitType.TROOP,
        "unitArtifact" => ScreenUnitType.ARTIFACT,
        "unitStruct" or "unitStructure" => ScreenUnitType.STRUCTURE,
        "unitSpell" => ScreenUnitType.SPELL,
        _ => null,
    };

    /// <summary>Answers the word by which lessons know the tab, or null if it could not be opened.</summary>
    string? OpenTab(string? filter, UIHeroInfo unit)
    {
        switch (filter)
        {
            case "main":
                OpenMainTab();
                return "Main";
            case "artifact":
                if (!OpenArtifactPage(unit)) return null;
                HidePopInfo();
                return "";
            case "runes":
                OpenRuneTab();
                return "Rune";
            case "troopMain":
                OpenAbilityPage(isUpdate: false);
                SetHeroFlowList(resetList: false, resetCurUnit: true, setViewer: true);
                HidePopInfo();
                return "";
            // Without a tactics page this case does not match, and the default answers without
            // opening anything.
            case "troopTactics" when tacticsPanel != null:
                OpenTacticsPage();
                HidePopInfo();
                return "";
            default: return "";
        }
    }

    void OpenMainTab()
    {
        if (Unit is { isArtifact: false } unit) wardrobe.SetContent(unit.heroState == HeroState.HERO_STATE_READY);
        OpenAbilityPage(isUpdate: false);
        HidePopInfo();
    }

    void OpenRuneTab()
    {
        wardrobe.PutAway();
        runesPanel?.SetContent();
        HidePopInfo();
    }

    void ShowMainTabs()
    {
        // Silent, so that no page opens from here: SetContent and ChooseKind call this first and
        // then go on to fill the page that the filter now names.
        tabMgr.SwitchToTab("main", sendMessage: false);
        troopTabMgr?.SwitchToTab("troopMain", sendMessage: false);
    }

    void ShowTabBars()
    {
        tabMgr.Show(curScreenType == ScreenUnitType.HERO && !IsPeek);
        troopTabMgr.Show(curScreenType == ScreenUnitType.TROOP && !IsPeek);
        lockRunes.Show(!IsPeek && m_infoProvider is { IsLockRune: true });
        ShowRuneNews();
    }

    void OpenChosenPage(UIHeroInfo unit)
    {
        // Troops have a tab bar of their own, and its "troopTactics" overrides whatever tabMgr
        // holds. Any other troop filter falls back to that of tabMgr.
        var isTactics = curScreenType == ScreenUnitType.TROOP && troopTabMgr?.currentTabFilter == "troopTactics";
        switch (isTactics ? "troopTactics" : tabMgr.currentTabFilter)
        {
            case "main":
                ShowOnly(panelAbility);
                OpenAbilityPage(isUpdate: false);
                break;
            case "artifact":
                // The page is filled before it is shown, so a hero without an artifact leaves the
                // pages as they were.
                if (OpenArtifactPage(unit)) ShowOnly(artifactPanel);
                break;
            case "runes":
                ShowOnly(runesPanel);
                runesPanel?.SetContent();
                break;
            case "troopTactics":
                ShowOnly(tacticsPanel);
                OpenTacticsPage();
                break;
        }
    }

    void ShowOnly(Component? page)
    {
        HideHeroInventory();
        // A null page matches none that exists, so all of them are hidden.
        foreach (var other in new Component?[] { panelAbility, artifactPanel, runesPanel, tacticsPanel }) other.Show(other == page);
    }

    void OpenAbilityPage(bool isUpdate) => panelAbility.OnOpen(Unit, curScreenType, m_infoProvider, isUpdate);

    bool OpenArtifactPage(UIHeroInfo unit)
    {
        var hero = HeroMgr.GetUnit(unit.id, false);
        if (hero?.info.artifact is not { } artifact)
        {
            Log.Error("hero's artifact is null");
            return false;
        }
        artifactPanel.OnOpen(artifact, hero);
        return true;
    }

    void OpenTacticsPage()
    {
        if (tacticsPanel == null) return;
        tacticsPanel.SetContent(Unit, true);
    }

    void BindGearPages()
    {
        if (m_infoProvider is null || IsPeek) return;
        runesPanel?.Init(m_infoProvider.RuneInfoProvider);
        tacticsPanel?.Init(m_infoProvider.TacticsInfoProvider);
    }
}
