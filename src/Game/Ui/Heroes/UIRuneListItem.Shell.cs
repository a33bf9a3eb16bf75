/*
 * Remembers the rune of the last reward that carried one.
 */
namespace Quarnel;

public partial class UIRuneListItem : Component, IUIRewardItem
{
    public UIRuneItemInfo? itemInfo;

    public void SetInfo(UIGameThingInfo? reward, bool showIndex, int index) => SetInfo(reward);

    /// <summary>
    /// A null reward, or one without a rune, leaves the earlier rune in place.
    /// </summary>
    public void SetInfo(UIGameThingInfo? reward) => itemInfo = reward?.runeInfo ?? itemInfo;

    public void SetClickable(bool value) { }

    public void SetPressable(bool value) { }

    public void SetSpecial(bool value) { }
}
