/*
 * Fills one tile from a rune, a reward or a tactic. SetContent and SetInfo both go through
 * ShowRune, which stores the rune in itemInfo and paints stars, frame, icon and slot, while
 * SetTacticsContent paints the same widgets on its own and hides the slot parts. A null input ends
 * in ClearInfo on each of these paths. The red dot, bind tag, favourite frame and selection have
 * small setters that owners can also call alone.
 */
namespace Quarnel;

/// <summary>The tile of one rune: in a list, on its card, as a reward.</summary>
public partial class UIRuneListItem : Component, IUISelectItem
{
    public UIRuneSlot? slotType;
    public Picture? icon;
    public StarRating? stars;
    public Node? selected;
    public Button? button;
    public UIRuneItemInfo? itemInfo;
    public Node? noticeTran, mutiSelectMark, mutiSelectCheckBox, favoriteFrame, bindTag, slotRoot, specialTran;
    public UITacticsItemInfo? tacticsItemInfo;

    /// <summary>
    /// Read from itemInfo, so it is empty after ClearInfo.
    /// </summary>
    public string Id => itemInfo?.id ?? "";

    public bool Selected { set => selected.Show(value); }

    /// <param name="slotTemplate">The hero's slot that the rune fits; the tile shows a miniature of it.</param>
    public void SetContent(UIRuneItemInfo? runeItem, UISlotRuneItem? slotTemplate)
    {
        if (runeItem is null)
        {
            ClearInfo();
            return;
        }
        ShowRune(runeItem, runeItem.setInfo?.iconStr);
        SetRedDotNotice(runeItem.redDot);
        NameButton(runeItem.id);
        ShowMiniature(runeItem, slotTemplate);
        Selected = false;
        SetBindTag(runeItem.hasBinded);
        // Must follow SetBindTag, which shows the favourite frame on an unbound rune. SetFavorite
        // then hides it again unless the rune is a favourite; in the other order each unbound rune
        // would carry the frame.
        if (!runeItem.hasBinded) SetFavorite(FavoriteUnitMgr.HasFavoriteUnit(runeItem.id, FavouriteUnitType.FU_RUNE));
    }

    public virtual void SetInfo(UIGameThingInfo? reward)
    {
        if (reward?.runeInfo is not { } rune)
        {
            ClearInfo();
            return;
        }
        // The icon comes from the reward here and from the rune's set in SetContent, which is why
        // ShowRune takes it as an argument.
        ShowRune(rune, reward.icon);
        // This frame is a sprite on the tile's own node, apart from the button's. A tile without
        // one keeps just the frame that ShowRune gave the button.
        if (Node.Get<Sprite>() is not { } frame) return;
        UIUtility.SetSprite(frame, UIUtility.GetItemFrameIcon(rune.frameRank));
        frame.Color = UIUtility.GetItemFragmentColor(rune.frameRank);
    }

    /// <summary>
    /// Both extra arguments are ignored; the tile has nothing to show an index on.
    /// </summary>
    public void SetInfo(UIGameThingInfo? reward, bool showIndex, int index) => SetInfo(reward);

    public void SetTacticsContent(UITacticsItemInfo? tactic, UISlotRuneItem? slotTemplate)
    {
        if (tactic is null)
        {
            ClearInfo();
            return;
        }
        tacticsItemInfo = tactic;
        GearLooks.ShowStars(stars, tactic.rating);
        SetRedDotNotice(tactic.redDot);
        ShowFrame(tactic.frameRank, tactic.frameColor);
        NameButton(tactic.id.ToString());
        GearLooks.ShowIcon(icon, tactic.setInfo?.iconStr, tactic.frameColor);
        slotType.Show(false);
        slotRoot.Show(false);
        Selected = false;
    }

    public void ClearInfo()
    {
        GearLooks.HideIcon(icon);
        slotType.Show(false);
        stars.Show(false);
        SetRedDotNotice(false);
        Selected = false;
        // Without a rune, UIRuneSortCategory puts the tile behind those that have one.
        itemInfo = null;
    }

    public void SetRedDotNotice(bool on) => noticeTran.Show(on);

    public void SetSpecial(bool value) => specialTran.Show(value);

    /// <summary>
    /// Tag and favourite frame exclude each other: a bound rune shows the tag only.
    /// </summary>
    public void SetBindTag(bool bound)
    {
        bindTag.Show(bound);
        favoriteFrame.Show(!bound);
    }

    public void SetFavorite(bool favourite)
    {
        favoriteFrame.Show(favourite);
        if (favourite && favoriteFrame != null) UIUtility.SetImage(favoriteFrame, FavoriteUnitMgr.GetFavoriteFrame(true));
    }

    void ShowRune(UIRuneItemInfo rune, string? iconName)
    {
        itemInfo = rune;
        GearLooks.ShowStars(stars, rune.rating);
        ShowFrame(rune.frameRank, rune.frameColor);
        GearLooks.ShowIcon(icon, iconName, rune.frameColor);
        GearLooks.ShowSlot(slotType, rune);
    }

    /// <summary>All ranks share one white frame, so its colour has to tell them apart.</summary>
    void ShowFrame(int frameRank, Vector4 color)
    {
        if (button == null) return;
        button.NormalSprite = UIUtility.GetItemFrameIcon(frameRank);
        button.NormalColor = color;
    }

    /// <summary>The tile on a card must not take the name from the one in the list, at which a lesson may point.</summary>
    void NameButton(string id)
    {
        if (button != null && m_clickable) GameButton.ScriptSetup(button.Node, "Rune_" + id);
    }

    /// <summary>
    /// Rebuilds the small copy of the hero's slot under slotRoot. Earlier copies are cleared first,
    /// since a tile can be filled again with another rune; without a template the root stays empty.
    /// </summary>
    void ShowMiniature(UIRuneItemInfo rune, UISlotRuneItem? slotTemplate)
    {
        if (slotRoot == null) return;
        QUtility.ClearChildren(slotRoot);

        // The copy loses its button before it wakes, or it would take the slot's name in the tutorial.
        slotRoot.Active = false;
        if (slotTemplate != null)
        {
            var miniature = slotTemplate.Node.Copy(slotRoot).Get<UISlotRuneItem>()!;
            miniature.button.Show(false);
            miniature.button = null;
            miniature.Node.LocalPosition = default;
            // The template may be selected at the moment of copying, and the copy would show that
            // too.
            miniature.SetSelectValue(false);
            // The template must be the slot of this rune's slotIndex, because
            // UISlotRuneItem.SetContent refuses a rune that belongs to another place.
            miniature.SetContent(rune);
        }
        slotRoot.Active = true;
    }
}
