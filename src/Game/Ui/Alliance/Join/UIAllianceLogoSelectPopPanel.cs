/*
 * Shows logos in a wrapped list and reports the chosen one to the IAllianceTermsHost above on
 * closing. A clicked cell goes up to LogoSelect, which stores its index and redraws the list. A
 * change of page also goes to the host, which may answer with SetInfo and a new list.
 */
namespace Quarnel;

/// <summary>Picks a crest or a banner. Closing it takes the choice.</summary>
public sealed class UIAllianceLogoSelectPopPanel : Component, ITabListener
{
    public UIWrapListHelper? wrapListHelper;
    public Button? btnClose;
    public TabManager? tabManager;

    List<int> m_logoList = [];

    /// <summary>
    /// Outlives a change of page, since the host hands it back to SetInfo. If the new list lacks
    /// it, no cell is marked.
    /// </summary>
    public int Chosen { get; private set; }

    public void SetInfo(int defaultIndex, IReadOnlyCollection<int> logoList)
    {
        Chosen = defaultIndex;
        m_logoList = [.. logoList];
        wrapListHelper?.OnRenderEvent = UpdateItem;
        wrapListHelper?.RefreshCount(m_logoList.Count, true);
    }

    public void LogoSelect(int logoIndex)
    {
        Chosen = logoIndex;
        // The redraw takes the mark off the former cell; false keeps the scroll position, where
        // SetInfo starts anew.
        wrapListHelper?.RefreshCount(m_logoList.Count, false);
    }

    public void OnTabFilterChanged(string filter) => Node.GetUp<IAllianceTermsHost>()?.HandleLogoTabChanged(filter);

    protected override void OnCreated() => btnClose?.OnClick.Add(HandleBtnCloseClick);

    void UpdateItem(Node cell, int index)
    {
        if (cell.Get<UIAllianceLogoSelectHelper>() is not { } logo || index < 0 || index >= m_logoList.Count) return;
        logo.SetInfo(m_logoList[index]);
        logo.SetChecked(m_logoList[index] == Chosen);
    }

    void HandleBtnCloseClick()
    {
        // Reported even if the player changed nothing, in which case it is the index given to
        // SetInfo.
        Node.GetUp<IAllianceTermsHost>()?.HandleLogoSelect(Chosen);
        Node.Active = false;
    }
}

/// <summary>One of them.</summary>
public sealed class UIAllianceLogoSelectHelper : Component
{
    public int iconIndex;
    public Button? btnTarget;
    public Picture? logoValue;
    public Node? checkMask;

    bool m_isChecked;

    public void SetInfo(int value)
    {
        iconIndex = value;
        AllianceScreens.ShowLogo(logoValue, value);
    }

    public void SetChecked(bool value)
    {
        m_isChecked = value;
        checkMask.Show(value);
    }

    protected override void OnCreated() => btnTarget?.OnClick.Add(() =>
    {
        // A second click on the marked cell would redraw the list for nothing.
        if (m_isChecked) return;
        SetChecked(true);
        Node.GetUp<UIAllianceLogoSelectPopPanel>()?.LogoSelect(iconIndex);
    });
}
