namespace Quarnel;

/// <summary>Tabs that filter a list of units. Some are there only while the player forges, the others only while he does not.</summary>
public sealed class UIUnitTabManager : Component
{
    public Grid? root;
    public UIUnitButton[] toggles = [];
    /// <summary>Which of the shown tabs is chosen at first.</summary>
    public int indexNum;

    public Action<string>? OnUnitTabChange;

    string m_curfilter = "";

    public void Init(bool isForging, bool reset, bool sendMessage, int index)
    {
        if (reset)
        {
            indexNum = index;
            foreach (var tab in toggles) tab.Init(isForging);
            m_curfilter = toggles.Where(static tab => tab.InValid).ElementAtOrDefault(indexNum)?.config.filter ?? "";
        }
        SwitchToggle(m_curfilter, sendMessage);
    }

    public void SwitchToggle(string filter, bool sendMessage)
    {
        m_curfilter = filter;
        foreach (var tab in toggles) tab.UpdateState(filter);
        if (sendMessage) OnUnitTabChange?.Invoke(filter);
        Call(nameof(SortAndFilter));
    }

    public void SortAndFilter()
    {
        root?.Enabled = true;
        root?.Reposition();
    }

    public void OnNormalClick(UnitConfig config) => SwitchToggle(config.filter, sendMessage: true);
    public void OnHighLightClick(UnitConfig config) => SwitchToggle(config.filter, sendMessage: true);
}
