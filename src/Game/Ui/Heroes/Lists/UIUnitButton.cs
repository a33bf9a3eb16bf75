namespace Quarnel;

/// <summary>What a tab of units stands for. One without a filter chooses nothing.</summary>
public sealed class UnitConfig
{
    public UnitType spellUnitType;
    public string filter = "";
}

/// <summary>One tab of a <see cref="UIUnitTabManager"/>, with a button for each of its looks.</summary>
public sealed class UIUnitButton : Component
{
    public UnitConfig config = new();
    public Button? highLightBtn, normalBtn, lockBtn;
    public bool m_inForging, m_isLock;

    bool m_inValid;

    /// <summary>It belongs to the mode that the tabs are in.</summary>
    public bool InValid => m_inValid;
    public bool InLock => m_isLock;

    public void Init(bool forging)
    {
        m_isLock = false;
        m_inValid = m_inForging == forging;
    }

    public void UpdateState(string? filter)
    {
        var isHighLight = config.filter != "" && config.filter == filter;
        lockBtn.Show(m_isLock);
        normalBtn.Show(m_isLock || !isHighLight);
        highLightBtn.Show(isHighLight && !m_isLock);
        Node.Active = m_inValid;
    }

    protected override void OnCreated()
    {
        normalBtn?.OnClick.Add(() => Node.GetUp<UIUnitTabManager>()?.OnNormalClick(config));
        highLightBtn?.OnClick.Add(() => Node.GetUp<UIUnitTabManager>()?.OnHighLightClick(config));
    }
}
