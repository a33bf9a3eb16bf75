namespace Quarnel;

/// <summary>On a toggle: the kind of unit that it shows.</summary>
public sealed class UIHeroCouncilFilter : Component
{
    public UnitType type;
}

/// <summary>Whom the council shows, and in which order.</summary>
public sealed class UIPanelHeroCouncilSortPanel : SortPanel
{
    UnitType m_filterMask = UnitType.UNIT_NONE;
    IComparer<UIHeroCouncilListItem> m_sortComparer = new UIHeroCouncilListItemSorterLevel(asc: false);

    public void OnFilterChanged()
    {
        if (UiInput.CurrentToggle is not { Value: true } toggle || toggle.Node.Get<UIHeroCouncilFilter>()?.type is not { } type || type == m_filterMask) return;
        m_filterMask = type;
        Tell();
    }

    /// <summary>Answers whether it hid anybody until now.</summary>
    public bool ShowAll()
    {
        var hidSome = m_filterMask != UnitType.UNIT_NONE;
        m_filterMask = UnitType.UNIT_NONE;
        foreach (var choice in Node.GetAllDown<UIHeroCouncilFilter>(inactiveToo: true)) choice.Node.Get<Toggle>()?.Set(choice.type == m_filterMask, notify: false);
        return hidSome;
    }

    public bool Filter(UIHeroCouncilListItem item) => m_filterMask == UnitType.UNIT_NONE || item.Info?.unitType == m_filterMask;

    /// <summary>Brings the list into its order, and answers all heroes that the player has, those that it hides too.</summary>
    public List<string> FilterAndSort(Node itemRoot)
    {
        var shown = new List<UIHeroCouncilListItem>();
        var owned = new List<UIHeroCouncilListItem>();
        foreach (var child in itemRoot.Children.ToArray())
        {
            var item = child.Get<UIHeroCouncilListItem>();
            child.Active = item is not null && Filter(item);
            if (child.Active) shown.Add(item!);
            if (item?.Info is UIHeroCouncilInfoUnlocked) owned.Add(item);
        }
        foreach (var item in shown.Order(m_sortComparer)) item.Node.SiblingIndex = itemRoot.Children.Count - 1;
        return [.. owned.Order(m_sortComparer).Select(static item => item.Info!.id)];
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        ShowAll();      // whoever is led here next must find everybody
    }

    protected override void SetOrder(string method) => m_sortComparer = method switch
    {
        "Level Ascending" => new UIHeroCouncilListItemSorterLevel(asc: true),
        "Stars Ascending" => new UIHeroCouncilListItemSorterStar(asc: true),
        "Stars Descending" => new UIHeroCouncilListItemSorterStar(asc: false),
        "Quality Ascending" => new UIHeroCouncilListItemSorterQuality(asc: true),
        "Quality Descending" => new UIHeroCouncilListItemSorterQuality(asc: false),
        _ => new UIHeroCouncilListItemSorterLevel(asc: false),
    };
}
