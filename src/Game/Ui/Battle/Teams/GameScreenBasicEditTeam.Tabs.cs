/*
 * Handles the tabs and the list of units or saved teams under them. A switch of tab arrives in
 * OnTabFilterChanged, which records it in m_filter and m_filterStr, then fills either the preset
 * page or the reserve list. The reserve is not stored: RenderReserve fetches it again from the
 * provider for each row and picks the unit by index. LayOutSlots shows tabs and rows by
 * m_slotInfo, and the notices on the troop and guardian tabs are worked out from the provider's
 * lists.
 */
namespace Quarnel;

/// <summary>The tabs, and the reserve that each of them lists.</summary>
public partial class GameScreenBasicEditTeam
{
    public const string FILTER_HEROES_TAG = "heroes", FILTER_TROOPS_TAG = "troops", FILTER_GUARDIANS_TAG = "guardian";
    public const string FILTER_PRESET_TAG = "preset", FILTER_STRUCTURE_TAG = "structures", FILTER_SPELLS_TAG = "spells";

    /// <summary>
    /// Shared by the reserve's rows and the deployed spells and structures, so a change here
    /// renames both.
    /// </summary>
    protected const string RESERVE_NAME = "EditTeamSelect_";

    static Vector4 INVITING => new(0.62f, 0.92f, 0.48f, 1);

    public TabManager tabMgr = null!;
    public Node? tabHeroRoot, tabTroopRoot, tabStructureRoot, tabSpellRoot, tabGuardianRoot, tabPresetRoot;
    public Label? labelSelect, allianceGuardianLabel;
    public Label? labelNobody;
    public UIWrapListHelper heroWrapHelper = null!;

    /// <summary>
    /// The tab as drawing code sees it. It always holds a known tab, whereas m_filterStr keeps the
    /// name as it came in and serves to tell whether a requested tab is already open.
    /// </summary>
    protected EditTeamFilter m_filter;
    string m_filterStr = FILTER_HEROES_TAG;
    string m_spellTip = "";

    /// <summary>Locks the spells' tab where the mode allows none.</summary>
    public virtual void SetLock()
    {
        var result = MgrResUnitsInfo.GetLockByBattleMode(UnitType.UNIT_SPELL, m_infoProvider?.battleMode ?? 0, m_infoProvider?.IsDefense ?? false);
        m_spellTip = result.tipLoc ?? "";
        tabMgr.SetLock(FILTER_SPELLS_TAG, result.isLock);
    }

    public virtual void OnTabFilterChanged(string filter)
    {
        if (m_infoProvider is not { } provider) return;
        m_filterStr = filter ?? "";
        // An unknown name leaves the last known tab in place, and "all" counts as the heroes' tab.
        m_filter = TabOf(filter) ?? m_filter;
        UpdateTabView();
        // Opening the guardians' tab reads the alliance state again, so its lock is brought up to
        // date along with the rows.
        if (filter == FILTER_GUARDIANS_TAG) SetContent();

        var reserve = GetReserve();
        if (m_filter == EditTeamFilter.Preset) CreateTeamList(provider.GetPresetTeamList());
        else CreateReserves(reserve);
        // The preset tab has to be left out, because GetReserve returns an empty list for it and
        // the label would show over the saved teams.
        labelNobody.Show(m_filter != EditTeamFilter.Preset && reserve.Count == 0);
        UIUtility.SetLocal(labelNobody, m_filter == EditTeamFilter.Spells ? "EDITTEAM/NO_SPELLS" : "EDITTEAM/NOBODY");
        UpdateTroopNotice();
        SetSelectLabel();
        allianceGuardianLabel.Show(m_filter == EditTeamFilter.Guardians);
    }

    public virtual void OnTabLockClick(string filter)
    {
        // Only the spells' tab explains its lock here, and only if SetLock has stored a tip.
        if (filter == FILTER_SPELLS_TAG && m_spellTip != "") GameUI.Warn(m_spellTip);
    }

    protected virtual void UpdateTabView()
    {
        heroWrapHelper.Show(m_filter != EditTeamFilter.Preset);
        presetPage.Show(m_filter == EditTeamFilter.Preset);
    }

    /// <summary>Lists the open tab's units, from the top.</summary>
    protected virtual void CreateReserves(List<UIBattlePlayerHeroInfo> reserve)
    {
        // The renderer is set before the count, so that rows drawn by the refresh already go
        // through it.
        heroWrapHelper.OnRenderEvent = RenderReserve;
        heroWrapHelper.RefreshCount(reserve.Count, resetPosition: true);
    }

    static EditTeamFilter? TabOf(string? filter) => filter switch
    {
        "all" or FILTER_HEROES_TAG => EditTeamFilter.Heroes,
        FILTER_TROOPS_TAG => EditTeamFilter.Troops,
        FILTER_GUARDIANS_TAG => EditTeamFilter.Guardians,
        FILTER_PRESET_TAG => EditTeamFilter.Preset,
        FILTER_STRUCTURE_TAG => EditTeamFilter.Structure,
        FILTER_SPELLS_TAG => EditTeamFilter.Spells,
        _ => null,
    };

    /// <summary>
    /// Both a missing provider and the preset tab end up as an empty list, so callers need no null
    /// check.
    /// </summary>
    List<UIBattlePlayerHeroInfo> GetReserve() => m_filter switch
    {
        EditTeamFilter.Heroes => m_infoProvider?.GetReserveUnits(UnitClass.HERO),
        EditTeamFilter.Troops => m_infoProvider?.GetReserveUnits(UnitClass.TROOP),
        EditTeamFilter.Guardians => m_infoProvider?.GetGuardianHeros(),
        EditTeamFilter.Structure => m_infoProvider?.GetReserveUnits(UnitClass.STRUCTURE),
        EditTeamFilter.Spells => m_infoProvider?.GetReserveUnits(UnitClass.SPELL),
        _ => null,
    } ?? [];

    /// <summary>
    /// Spells are the default case, so a new tab would get the spells' text until it has a case of
    /// its own.
    /// </summary>
    void SetSelectLabel() => UIUtility.SetLocal(labelSelect, m_filter switch
    {
        EditTeamFilter.Heroes => "EDITTEAM/SELECT_HEROES",
        EditTeamFilter.Troops => "EDITTEAM/SELECT_TROOPS",
        EditTeamFilter.Guardians => "EDITTEAM/SELECT_GUARDIANS",
        EditTeamFilter.Preset => "EDITTEAM/SELECT_PRESET",
        EditTeamFilter.Structure => "EDITTEAM/SELECT_STRUCTURE",
        _ => "EDITTEAM/SELECT_SPELLS",
    });

    void LayOutSlots()
    {
        ShowIfOffered(EditTeamFilter.Heroes, tabHeroRoot, grideSelected);
        ShowIfOffered(EditTeamFilter.Troops, tabTroopRoot, grideTroopSelected);
        ShowIfOffered(EditTeamFilter.Spells, tabSpellRoot, grideSpellSelected);
        ShowIfOffered(EditTeamFilter.Structure, tabStructureRoot, grideStructureSelected);
        ShowIfOffered(EditTeamFilter.Guardians, tabGuardianRoot, null);
        ShowIfOffered(EditTeamFilter.Preset, tabPresetRoot, null);
        troopHeading.Show(m_slotInfo.isShow(EditTeamFilter.Troops));
        auxiliaryHeading.Show(m_slotInfo.isShow(EditTeamFilter.Spells) || m_slotInfo.isShow(EditTeamFilter.Structure));
        // This has to follow the two lines above, as it reads the state they set. A heading that
        // is missing altogether fails the pattern, and the node then stays hidden.
        heroesAlone.Show(troopHeading is { Active: false } && auxiliaryHeading is { Active: false });
        // This clears every lock, so LayOutSlots must run before SetContent, which puts the
        // guardians' lock back for a player without an alliance.
        foreach (var tab in tabMgr.tabs) tabMgr.SetLock(tab, false);
        tabMgr.Node.Get<Grid>()?.Reposition();

        void ShowIfOffered(EditTeamFilter filter, Node? tab, Grid? row)
        {
            tab.Show(m_slotInfo.isShow(filter));
            row.Show(m_slotInfo.isShow(filter));
        }
    }

    /// <summary>Gives the tabs the names by which lessons point at them.</summary>
    void NameTabs()
    {
        // The heroes', guardians' and preset tabs get no name here.
        foreach (var tab in tabMgr.tabs)
        {
            var name = tab.filter switch
            {
                FILTER_SPELLS_TAG => "EditTeamSpellTab",
                FILTER_TROOPS_TAG => "EditTeamTroopTab",
                FILTER_STRUCTURE_TAG => "EditTeamStructruesTab",
                _ => null,
            };
            if (name is not null) GameButton.ScriptSetup(tab.off, name);
        }
    }

    void RenderReserve(Node row, int index)
    {
        // A row may be asked for while the list is hidden or after the provider has been let go;
        // there is nothing to draw then.
        if (m_infoProvider is null || !heroWrapHelper.Node.Active) return;
        var reserve = GetReserve();
        // The list's length was set at the last refresh, while the reserve is fetched now, so the
        // index can lie past its end if the reserve has shrunk since.
        if (index >= reserve.Count)
        {
            Log.Error("wrong index");
            return;
        }
        if (reserve[index] is not { } unit || row.Get<UIBattlePlayerHeroItem>() is not { } item) return;
        item.iconIs3D = false;
        item.SetInfo(unit);
        item.SetIsReserve(true);
        // A dead or invalid unit cannot be picked, but stays pressable, so its tips can still be
        // read.
        item.SetClickable(unit.status is not (HeroItemStatus.Dead or HeroItemStatus.Invalid));
        item.SetStatus(unit.status);
        item.InitPress();
        item.SetPressable(true);

        // Spells and structures are named by place and the others by id: the third spell is
        // "EditTeamSelect_Spell_2". Their names thus stay the same whichever unit is listed there.
        row.Name = m_filter switch
        {
            EditTeamFilter.Spells => $"{RESERVE_NAME}Spell_{index}",
            EditTeamFilter.Structure => $"{RESERVE_NAME}Structure_{index}",
            _ => RESERVE_NAME + unit.id,
        };
        GameButton.ScriptSetup(row, row.Name);
    }

    /// <summary>A guardian in the team is a hero too: a tap on him does not lead away from his own tab.</summary>
    public void ForceSwitch(string filter)
    {
        // The exception runs one way only: a call for the guardians made from the heroes' tab does
        // switch.
        if (filter == m_filterStr || (m_filterStr == FILTER_GUARDIANS_TAG && filter == FILTER_HEROES_TAG)) return;
        tabMgr.SwitchToTab(filter, sendMessage: true);
    }

    public void ForceSwitchToSpell(string filter)
    {
        if (filter == m_filterStr) return;
        // Recorded before the switch, so a repeated call for the same tab returns above even if
        // the listener has not been told yet.
        m_filterStr = filter;
        tabMgr.SwitchToTab(filter, sendMessage: true);
    }

    /// <summary>The tab tells when a troop waits in the reserve while a slot stands empty.</summary>
    void UpdateTroopNotice()
    {
        if (m_infoProvider is null || grideTroopSelected is null) return;
        // Free means the status Common; a troop that is selected, dead or invalid does not count.
        var isTroopFree = m_infoProvider.GetReserveUnits(UnitClass.TROOP).Exists(static troop => troop.status == HeroItemStatus.Common);
        var isSlotOpen = false;
        // The loop does not stop at the first open slot, because every slot has to be coloured:
        // inviting while a troop is free, grey otherwise.
        foreach (var slot in ItemsIn<UITroop3DItem>(grideTroopSelected.Node))
        {
            slot.SetColor(isTroopFree ? INVITING : UIUtility.GREY);
            isSlotOpen |= slot.available;
        }
        tabMgr.SetNotice(FILTER_TROOPS_TAG, isTroopFree && isSlotOpen);
    }

    void HandleGuardiansArrived()
    {
        // Once the lesson is completed the powers are not compared, and the notice is taken down.
        var isWorthTelling = !TutorialMgr.Instance.IsLessonCompleted("GuardiansIntroA") && IsAnyGuardianStronger();
        tabMgr.SetNotice(FILTER_GUARDIANS_TAG, isWorthTelling);
        // The new guardians are listed at once only if their tab is open; otherwise they are
        // fetched when it is opened.
        if (m_filter == EditTeamFilter.Guardians) OnTabFilterChanged(FILTER_GUARDIANS_TAG);
    }

    /// <summary>Than the weakest of the player's own heroes.</summary>
    bool IsAnyGuardianStronger()
    {
        var provider = m_infoProvider!;
        var own = provider.GetReserveUnits(UnitClass.HERO);
        // Min throws on an empty list of plain numbers, so a player without heroes is answered
        // first.
        if (own.Count == 0) return false;
        var weakest = own.Min(static hero => hero.power);
        // A guardian without tips compares as null, which is never greater. With own heroes of 300
        // and 500, a guardian of 350 counts and one of 300 does not.
        return provider.GetGuardianHeros().Exists(guardian => provider.GetHeroTips(guardian.id)?.power > weakest);
    }
}
