namespace Quarnel;

/// <summary>On a toggle: the kind of unit that it shows.</summary>
public sealed class UIHeroCouncilFilter : Component
{
    public UnitType type;
}

/// <summary>On a toggle: the order that it gives.</summary>
public sealed class UIHeroCouncilSorter : Component
{
    public string sortMethod = "";
}

/// <summary>Slides in over the council and lets the player choose whom it shows, and in which order.</summary>
public sealed class UIPanelHeroCouncilSortPanel : Component
{
    public Node? screenOverlay;
    public WidgetTween? tweenerShow;
    public Button? buttonToggleSort;

    bool m_changing, m_visible;
    UnitType m_filterMask = UnitType.UNIT_NONE;
    string m_sortMethod = "Level Descending";
    IComparer<UIHeroCouncilListItem> m_sortComparer = new UIHeroCouncilListItemSorterLevel(asc: false);

    public event Action? onChanged;

    public void Show() => Slide(open: true);

    public void Hide() => Slide(open: false);

    public void OnButtonSortClicked() => Slide(open: !m_visible);

    public void OnSorterChanged()
    {
        if (UiInput.CurrentToggle is not { Value: true } toggle) return;
        if (toggle.Node.Get<UIHeroCouncilSorter>()?.sortMethod is not { Length: > 0 } method || method == m_sortMethod) return;
        m_sortMethod = method;
        m_sortComparer = OrderOf(method);
        onChanged?.Invoke();
    }

    public void OnFilterChanged()
    {
        if (UiInput.CurrentToggle is not { Value: true } toggle || toggle.Node.Get<UIHeroCouncilFilter>()?.type is not { } type || type == m_filterMask) return;
        m_filterMask = type;
        onChanged?.Invoke();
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

    protected override void OnCreated() => buttonToggleSort?.OnClick.Add(OnButtonSortClicked);

    /// <summary>Hidden while it slides, it must not come back half way.</summary>
    protected override void OnDisabled()
    {
        if (m_changing) Complete(m_visible);
        ShowAll();      // whoever is led here next must find everybody
    }

    static UIHeroCouncilListItemSorterLevel OrderOf(string method) => method switch
    {
        "Level Ascending" => new(asc: true),
        "Stars Ascending" => new UIHeroCouncilListItemSorterStar(asc: true),
        "Stars Descending" => new UIHeroCouncilListItemSorterStar(asc: false),
        "Quality Ascending" => new UIHeroCouncilListItemSorterQuality(asc: true),
        "Quality Descending" => new UIHeroCouncilListItemSorterQuality(asc: false),
        _ => new(asc: false),
    };

    void Slide(bool open)
    {
        if (m_changing || m_visible == open) return;
        m_changing = true;
        buttonToggleSort?.Enabled = false;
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
        Complete(open);
    }

    void Complete(bool open)
    {
        screenOverlay.Show(open);
        m_visible = open;
        m_changing = false;
        buttonToggleSort?.Enabled = true;
    }
}
