/*
 * Switches the bag between the menu of sets and a list of runes, and fills both from the provider.
 * The state is m_setStr and m_slot: a list has one of them filled, the menu has neither. ShowMenu
 * and ShowList change that state, swap the panels and scroll to the top, while UpdateRunes only
 * refills the list that is open. The tab's filter decides whether ShowMenu really shows the menu
 * or goes on to a slot's list.
 */
namespace Quarnel;

/// <summary>The bag: a menu of sets, or the runes of one set or one slot.</summary>
public sealed partial class UIHeroRunesPanel
{
    const string BY_SLOT = "bySlot";

    public UIRuneMenuItem[] slotShapeMenus = [];       // each lies over its slot while that is empty
    public Label? runeSetName;
    public Node? panelMenus, panelRunes, noRunes;
    public Grid gridMenus = null!, gridRunes = null!;
    public ScrollView? scrollViewMenus, scrollViewRunes;
    public Template menuItemTemplate = null!, runeItemTemplate = null!;
    public Button? btnBackToMenu, leftButton, rightButton;

    readonly List<string> m_runeAttributes = [];
    string m_setStr = "", m_filter = "";
    /// <summary>
    /// Counts from 1; 0 means that no slot is chosen.
    /// </summary>
    int m_slot;

    bool IsListing => m_setStr != "" || m_slot != 0;

    /// <summary>A tap on a slot lists the runes that fit it.</summary>
    bool IsBySlot => m_filter == BY_SLOT;

    public void OnTabFilterChanged(string filter)
    {
        // The first filter to arrive is only stored, since m_filter is still empty then; later
        // only a different one redraws the bag.
        var isNew = filter != m_filter && m_filter != "";
        m_filter = filter;
        if (isNew && m_infoProvider is not null) ShowMenu();
    }

    public void HandleEmptyOwnItemClick(int slot)
    {
        if (IsBySlot) ShowList("", slot);
    }

    public void HandleMenuItemClick(string setStr)
    {
        // ButtonMgr is told of the tap first and can stop it by answering false.
        if (ButtonMgr.Instance.NotifyButtonActivate("RuneCategory_" + setStr)) ShowList(setStr, 0);
    }

    public void HandleMenuItemClick(int slot) => ShowList("", slot);

    /// <summary>Leaves out those that are bound to another hero of the player's.</summary>
    static List<UIRuneItemInfo> RemoveOtherBindRune(IEnumerable<UIRuneItemInfo> runes) => HeroId == ""
        ? []
        : [.. runes.Where(rune => !rune.hasBinded || rune.soulHero == HeroId || HeroMgr.GetUnit(rune.soulHero, false) is null)];

    /// <summary>The slots have no menu of their own: their tab goes on with the one that is listed, or begins with the first.</summary>
    void ShowMenu()
    {
        if (m_infoProvider is null)
        {
            Log.Error("UIHeroRunesPanle.ShowMenu() m_infoProvider is null");
            return;
        }
        CreateMenuItems(m_infoProvider);
        HideCards();
        // Gives way while the tip about changed stats is on screen; without such a tip the stats
        // are shown.
        heroStatMore.Show(popStatsChange is not { IsLive: true });
        if (IsBySlot)
        {
            ShowList("", Math.Max(1, m_slot));
            return;
        }
        m_setStr = "";
        m_slot = 0;
        panelMenus.Show(true);
        panelRunes.Show(false);
        scrollViewMenus?.ResetPosition();
        MarkSelection();
    }

    void CreateMenuItems(IRuneInfoProvider provider)
    {
        CountSlotRunes(provider);
        UIUtility.UpdateGrid(gridMenus, menuItemTemplate, [.. provider.GetRuneMenu()],
            static (Node entry, UIRuneSetInfo set) => entry.Get<UIRuneMenuItem>()!.SetContent(set));
    }

    void CountSlotRunes(IRuneInfoProvider provider)
    {
        for (var i = 0; i < slotShapeMenus.Length; i++)
        {
            // Slots count from 1 and the array from 0, hence the shift.
            var runes = provider.GetRuneCountBySlot(i + 1);
            slotShapeMenus[i].SetRuneCountAndNotice(runes.count, runes.redDot);
        }
    }

    List<string> GetRuneSetList() => [.. m_infoProvider?.GetRuneMenu().Select(entry => entry.set) ?? []];

    void OnRuneTypeNextChangeClick() => Step(1);

    void OnRuneTypePreviousChangeClick() => Step(-1);

    void Step(int by)
    {
        var sets = GetRuneSetList();
        // A slot is stepped without a range check, because ShowListHead hides the button at either
        // end. A set past the end yields null and nothing happens: in a, b, c, stepping back from
        // a asks for place -1.
        if (m_slot != 0) HandleMenuItemClick(m_slot + by);
        else if (sets.ElementAtOrDefault(sets.IndexOf(m_setStr) + by) is { } next) HandleMenuItemClick(next);
    }

    void ShowList(string set, int slot)
    {
        if (m_infoProvider is null)
        {
            Log.Error("UIHeroRunesPanel.HandleMenuItemClick infoProvider is null");
            return;
        }
        // Both are written each time, so that a list by set clears the slot and the other way
        // round.
        m_setStr = set;
        m_slot = slot;
        panelMenus.Show(false);
        panelRunes.Show(true);
        UpdateRunes(m_infoProvider);
        scrollViewRunes?.ResetPosition();
        MarkSelection();
    }

    /// <summary>The list stays where the player has scrolled it to.</summary>
    void UpdateRunes(IRuneInfoProvider provider)
    {
        ShowListHead();
        // The provider filters by attribute, set and slot; runes bound to another of the player's
        // heroes are taken out afterwards, and noRunes goes by what is left.
        var runes = RemoveOtherBindRune(provider.GetRuneItemsByMainAttribute(m_runeAttributes, m_setStr, m_slot, HeroId));
        UIUtility.UpdateGrid(gridRunes, runeItemTemplate, runes,
            (tile, rune) => tile.Get<UIRuneListItem>()!.SetContent(rune, GetSlotItemByIndex(rune.slotIndex)));
        noRunes.Show(runes.Count == 0);
        // The number of tiles may have changed, so the bounds are renewed before the scroll
        // position is held within them.
        scrollViewRunes?.InvalidateBounds();
        scrollViewRunes?.RestrictNow();
    }

    void ShowListHead()
    {
        var sets = GetRuneSetList();
        var isSlot = m_slot != 0;
        btnBackToMenu.Show(!IsBySlot);
        leftButton.Show(isSlot ? m_slot > 1 : m_setStr != sets.FirstOrDefault());
        rightButton.Show(isSlot ? m_slot < slotItems.Length : m_setStr != sets.LastOrDefault());
        runeSetName.Write(UIUtility.GetLocal(isSlot ? $"RUNE/SLOT_{m_slot}_NAME" : RuneMgr.GetSetDef(m_setStr).name));
    }

    void HandleOnRuneAttrClick() => GameUI.OpenDialog("RuneAttribute", m_infoProvider);

    void HandleRuneAttributeConfirm(List<string>? attributes)
    {
        // Copies the names, since the dialog hands over its own list; null counts as no filter.
        m_runeAttributes.Clear();
        m_runeAttributes.AddRange(attributes ?? []);
        // While the menu is open the filter is only kept, and it takes effect with the next list.
        if (IsListing) ShowList(m_setStr, m_slot);
    }
}
