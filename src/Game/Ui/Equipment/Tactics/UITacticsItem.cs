/*
 * Shows a tactic's icon, stars, colour, favourite heart and red dot. SetContent stores the tactic,
 * and a tap on a clickable tile tells the tactic that it was looked at and then reports its id to
 * the UITroopTacticsPanel above.
 */
namespace Quarnel;

/// <summary>The tile of one tactic, in a list or on its card.</summary>
public sealed class UITacticsItem : Component
{
    public Picture? tacticsIcon;
    public StarRating? star;
    public Button? button;
    public Node? notification, selected, heart;
    public UITacticsItemInfo? tacticsItemInfo;

    bool m_clickable = true;

    /// <summary>
    /// -1 stands for a tile without a tactic.
    /// </summary>
    public int Id => tacticsItemInfo?.id ?? -1;

    public bool Selected { set => selected.Show(value); }

    public void SetContent(UITacticsItemInfo? info)
    {
        if (info is null)
        {
            ClearInfo();
            return;
        }
        tacticsItemInfo = info;
        GearLooks.ShowIcon(tacticsIcon, info.iconStr, info.frameColor);
        GearLooks.ShowStars(star, info.rating);
        button?.NormalColor = info.frameColor;
        heart.Show(FavoriteUnitMgr.HasFavoriteUnit(info.id, FavouriteUnitType.FU_TACTIC));
        SetRedDotNotice(info.redDot);
    }

    public void ClearInfo()
    {
        GearLooks.HideIcon(tacticsIcon);
        star.Show(false);
    }

    public void SetRedDotNotice(bool value) => notification.Show(value);

    /// <summary>
    /// With false the button stays visible, but HandleButtonClick ignores taps.
    /// </summary>
    public void SetClickable(bool value) => m_clickable = value;

    protected override void OnCreated() => button?.OnClick.Add(HandleButtonClick);

    void HandleButtonClick()
    {
        if (tacticsItemInfo is null || !m_clickable) return;
        tacticsItemInfo.OnFocus();
        // Read again after OnFocus, so that the dot follows any change the call made to redDot.
        SetRedDotNotice(tacticsItemInfo.redDot);
        Node.GetUp<UITroopTacticsPanel>()?.OnTacticsItemSelect(Id);
    }
}
