namespace Quarnel;

/// <summary>Slides in over a list of runes and lets the player choose which sets it shows, and in which order.</summary>
public sealed class UIInventoryRunesSortPanel : Component, IRuneMenuHost
{
    public Node? screenOverlay;
    public WidgetTween? tweenerShow;
    public Button? buttonToggleSort, btnClose;
    public Template? runeMenuItemPrefab;
    public Grid? gridMenus;
    /// <summary>Its child "checkmark" shows whether all are chosen.</summary>
    public Button? selectAll;

    readonly Dictionary<string, UIRuneMenuItem> m_fiterItems = [];
    readonly HashSet<string> m_filterSet = [];
    string m_sortMethod = "";
    IComparer<UIRuneItemInfo> m_sortComparer = new UIInventoryRuneSorter();
    bool m_allSet = true, m_init, m_changing, m_visible;

    public event Action? onChanged;

    /// <summary>The menu is built once; later calls bring its numbers up to date.</summary>
    public void SetMenu(IEnumerable<UIRuneSetInfo> runeSets)
    {
        if (m_init)
        {
            foreach (var set in runeSets) m_fiterItems.GetValueOrDefault(set.set)?.SetRuneCountAndNotice(set.runeCount, set.redDot);
            return;
        }
        m_init = true;
        RowList.Fill(gridMenus, runeMenuItemPrefab, runeSets, (UIRuneMenuItem entry, UIRuneSetInfo set) =>
        {
            entry.SetContent(set);
            m_fiterItems[set.set] = entry;
        });
        ChooseAll(true);
    }

    public bool Filter(UIRuneItemInfo? rune) => rune is not null && (m_allSet || m_filterSet.Contains(rune.setInfo?.set ?? ""));

    /// <summary>The chosen ones of a list that makes its tiles by itself.</summary>
    public IEnumerable<UIGameThingInfo> Order(IEnumerable<UIGameThingInfo> runes) =>
        runes.Where(entry => Filter(entry.runeInfo)).OrderBy(static entry => entry.runeInfo!, m_sortComparer);

    /// <summary>For a list that has a tile for every rune: hides what is not chosen, and puts the others behind in their order.</summary>
    public void FilterAndSort(Node itemRoot)
    {
        var shown = new List<UIRuneListItem>();
        foreach (var child in itemRoot.Children.ToList())
        {
            var tile = child.Get<UIRuneListItem>();
            child.Active = Filter(tile?.itemInfo);
            if (child.Active) shown.Add(tile!);
        }
        foreach (var tile in shown.OrderBy(static tile => tile.itemInfo!, m_sortComparer)) tile.Node.SiblingIndex = itemRoot.Children.Count - 1;
    }

    public void OnButtonSortClicked() => Slide(open: !m_visible);

    public void OnSorterChanged()
    {
        if (UiInput.CurrentToggle is not { Value: true } toggle) return;
        if (toggle.Node.Get<UIHeroCouncilSorter>()?.sortMethod is not { Length: > 0 } method || method == m_sortMethod) return;
        m_sortMethod = method;
        m_sortComparer = OrderOf(method);
        onChanged?.Invoke();
    }

    /// <summary>The entry has ticked or unticked itself already.</summary>
    public void HandleMenuItemClick(string setStr)
    {
        if (!m_fiterItems.TryGetValue(setStr, out var entry)) return;
        if (entry.selected) m_filterSet.Add(setStr);
        else m_filterSet.Remove(setStr);
        SetAllSet(false);
        onChanged?.Invoke();
    }

    protected override void OnCreated()
    {
        selectAll?.OnClick.Add(HandleSelectAll);
        buttonToggleSort?.OnClick.Add(OnButtonSortClicked);
        btnClose?.OnClick.Add(() => Slide(open: false));
    }

    protected override void OnDisabled()
    {
        ChooseAll(true);
        if (!m_visible && !m_changing) return;

        // Hidden while open or sliding, it must not come back half way.
        m_visible = false;
        m_changing = false;
        ShowButtons(open: false);
        screenOverlay.Show(false);
        tweenerShow?.Factor = 0;
    }

    static UIRuneSortCategory OrderOf(string method) => method switch
    {
        "Level Descending" => new UIRuneLevelSortCategory(asc: false),
        "Stars Ascending" => new UIRuneStarSortCategory(asc: true),
        "Stars Descending" => new UIRuneStarSortCategory(asc: false),
        _ => new UIRuneLevelSortCategory(asc: true),
    };

    void HandleSelectAll()
    {
        ChooseAll(!m_allSet);
        onChanged?.Invoke();
    }

    void ChooseAll(bool isChosen)
    {
        SetAllSet(isChosen);
        m_filterSet.Clear();
        if (isChosen) m_filterSet.UnionWith(m_fiterItems.Keys);
        foreach (var entry in m_fiterItems.Values) entry.selected = isChosen;
    }

    void SetAllSet(bool isAll)
    {
        m_allSet = isAll;
        selectAll?.Node.Find("checkmark", inactiveToo: true).Show(isAll);
    }

    void Slide(bool open)
    {
        if (m_changing || m_visible == open) return;
        m_changing = true;
        ShowButtons(open);
        if (open) screenOverlay.Show(true);
        Run(Sliding(open));
    }

    IEnumerator<Wait> Sliding(bool open)
    {
        if (tweenerShow is not null)
        {
            tweenerShow.Play(forward: open);
            yield return Wait.Seconds(tweenerShow.Duration);
        }
        screenOverlay.Show(open);
        m_visible = open;
        m_changing = false;
    }

    void ShowButtons(bool open)
    {
        buttonToggleSort.Show(!open);
        btnClose.Show(open);
    }
}
