/*
 * Draws a reward tile and reports presses and releases to the nearest ITileHost above it. SetInfo
 * fills the picture, and SetPressable(true) must be called once before any press is heard, since
 * that is what attaches the handlers to btnSelect. From then on m_pressable decides whether they
 * pass anything on.
 */
namespace Quarnel;

/// <summary>A spell, trap or barrier as a reward. It tells of fingers that rest on it, but of no clicks.</summary>
public class UIInventoryItemSpell : Component, IUIRewardItem, IUISelectItem
{
    public Node? icon, highLight, fragmentIcon, frameIcon, specialTran;
    public Widget? bgFx;
    public Button? btnSelect;
    public StarRating? starRating;

    bool m_pressable = true, m_initPress;

    public string? Id { get; private set; }
    public int colorRank { get; private set; }
    public bool Selected { set => highLight.Show(value); }

    public void SetInfo(UIGameThingInfo? reward, bool showIndex, int index) => SetInfo(reward);

    public virtual void SetInfo(UIGameThingInfo? reward)
    {
        if (reward is null) return;
        Id = reward.id;
        colorRank = reward.colorRank;

        // A fragment goes into fragmentIcon unless its frame is to be hidden: isFragment with
        // isHideFrame true uses the plain icon, with isHideFrame false the fragment one.
        var isMasked = reward.isFragment && !reward.isHideFrame;
        if ((isMasked ? fragmentIcon : icon) is { } shown) UIUtility.SetImage(shown, reward.icon, placeholderAutoReplacement: true);
        icon.Show(!isMasked);
        fragmentIcon.Show(isMasked);
        bgFx.Show(reward.bgFx && !reward.isHideFrame);
        bgFx?.Color = UIUtility.GetItemFragmentColor(colorRank);
        frameIcon.Show(false);      // spells have no frame of their own
        starRating?.SetStars(HeroMgr.GetDef(Id)?.defaultStarRating ?? 1);
        starRating.Show(false);
    }

    /// <summary>
    /// Does nothing, as the tile has no click handler to switch.
    /// </summary>
    public void SetClickable(bool value) { }

    public void SetPressable(bool value)
    {
        m_pressable = value;
        if (value) InitPress();
    }

    public void SetSpecial(bool value) => specialTran.Show(value);

    void InitPress()
    {
        // The handlers are attached once and stay; without m_initPress each SetPressable(true)
        // would add another pair.
        if (btnSelect is null || m_initPress) return;
        m_initPress = true;
        btnSelect.Node.GetOrAdd<Trigger>().WhileHeld(HandlePress, HandleRelease);
    }

    void HandlePress()
    {
        if (m_pressable) Node.GetUp<ITileHost>()?.OnItemPress(this);
    }

    void HandleRelease()
    {
        // Looks through inactive hosts too, so a release still arrives when the host was hidden
        // during the press.
        if (m_pressable) Node.GetUp<ITileHost>(inactiveToo: true)?.OnItemRelease(this);
    }
}
