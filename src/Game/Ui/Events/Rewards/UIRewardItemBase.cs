/*
 * Keeps a reward and passes touches up the tree, to an ITileHost for holding and to an
 * IRewardPicker for clicks. Handlers are attached once, when SetClickable or SetPressable is first
 * given true and finds a touchable widget. From then on m_click and m_pressable decide whether a
 * touch is passed on.
 */
namespace Quarnel;

/// <summary>A reward's tile in a list. It tells whoever lists it of clicks, and of fingers that rest on it.</summary>
public class UIRewardItemBase : Component, IUIRewardItem
{
    public UIGameThingInfo? gameThingInfo;
    public Node? specialTran;
    public Label? speicalLabel;

    bool m_pressable, m_click, m_isClickInited, m_isPressInited;

    public virtual void SetInfo(UIGameThingInfo? reward, bool showIndex, int index) => SetInfo(reward);

    /// <summary>
    /// Null keeps the earlier reward.
    /// </summary>
    public virtual void SetInfo(UIGameThingInfo? reward) => gameThingInfo = reward ?? gameThingInfo;

    public virtual void SetClickable(bool value)
    {
        m_click = value;
        // Turning clicks off leaves the handler attached, as Tapped checks m_click. If no area is
        // found m_isClickInited stays false, so a later call searches again.
        if (!value || m_isClickInited || TouchArea("InitClick") is not { } area) return;
        area.OnClick.Add(Tapped);
        m_isClickInited = true;
    }

    public virtual void SetPressable(bool value)
    {
        m_pressable = value;
        if (!value || m_isPressInited || TouchArea("InitPress") is not { } area) return;
        area.WhileHeld(OnPress, OnRelease);
        m_isPressInited = true;
    }

    public void SetSpecial(bool value)
    {
        specialTran.Show(value);
    }

    public void SetSepcialLabel(string value)
    {
        speicalLabel.Write(value);
    }

    protected virtual void OnPress()
    {
        if (m_pressable) Node.GetUp<ITileHost>()?.OnItemPress(this);
    }

    protected virtual void OnRelease()
    {
        // Inactive ancestors are searched too, so the release reaches a host that was hidden
        // during the hold.
        if (m_pressable) Node.GetUp<ITileHost>(inactiveToo: true)?.OnItemRelease(this);
    }

    void Tapped()
    {
        if (!m_click || gameThingInfo is null) return;
        Node.GetUp<IRewardPicker>()?.OnItemClicked(this, gameThingInfo);
    }

    Trigger? TouchArea(string need)
    {
        var area = Node.GetAllDown<Widget>(inactiveToo: true).Find(static widget => widget.Touchable);
        if (area is null) Log.Error($"{need}: \"{Node.Name}\" has nothing to touch.");
        return area is null ? null : area.Node.GetOrAdd<Trigger>();
    }
}
