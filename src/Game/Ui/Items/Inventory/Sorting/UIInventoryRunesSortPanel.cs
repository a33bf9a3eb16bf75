namespace Quarnel;

/// <summary>Which sets a list of runes shows, and in which order.</summary>
public sealed class UIInventoryRunesSortPanel : SortPanel, IRuneMenuHost
{
    public Button? btnClose;
    public Template? runeMenuItemPrefab;
    public Grid? gridMenus;
    /// <summary>Its child "checkmark" shows whether all are chosen.</summary>
    public Button? selectAll;

    readonly Dictionary<string, UIRuneMenuItem> m_fiterItems = [];
    readonly HashSet<string> m_filterSet = [];
    IComparer<UIRuneItemInfo> m_sortComparer = new UIInventoryRuneSorter();
    bool m_allSet = true, m_init;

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

    /// <summary>The entry has ticked or unticked itself already.</summary>
    public void HandleMenuItemClick(string setStr)
    {
        if (!m_fiterItems.TryGetValue(setStr, out var entry)) return;
        if (entry.selected) m_filterSet.Add(setStr);
        else m_filterSet.Remove(setStr);
        SetAllSet(false);
        Tell();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        selectAll?.OnClick.Add(HandleSelectAll);
        btnClose?.OnClick.Add(Hide);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        ChooseAll(true);
    }

    protected override void SetOrder(string method) => m_sortComparer = method switch
    {
        "Level Descending" => new UIRuneLevelSortCategory(asc: false),
        "Stars Ascending" => new UIRuneStarSortCategory(asc: true),
        "Stars Descending" => new UIRuneStarSortCategory(asc: false),
        _ => new UIRuneLevelSortCategory(asc: true),
    };

    protected override void ShowButtons(bool open)
    {
        buttonToggleSort.Show(!open);
        btnClose.Show(open);
    }

    void HandleSelectAll()
    {
        ChooseAll(!m_allSet);
        Tell();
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
}
