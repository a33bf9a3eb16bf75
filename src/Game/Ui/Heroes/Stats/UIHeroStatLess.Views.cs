/*
 * Switches the hero page between its normal side, its story side and the panels for adding
 * experience or stones. ChooseView picks the face from the hero's state: owned, locked, or the
 * stone list if that is already open. SwitchStoryView and SwitchAddXPPanel do the showing and
 * hiding, and the click handlers go through them too. Evolving, adding stones and summoning are
 * passed up to GameScreenHero. Both item lists share one tag setting, so whoever opens a list sets
 * the tag first.
 */
namespace Quarnel;

/// <summary>Which of its faces the page shows, and the buttons that change them.</summary>
public sealed partial class UIHeroStatLess
{
    public Button? buttonAddXP, buttonAddXPOff, buttonStory, buttonCloseStory, buttonEvolve, buttonAddStone;
    public Button? btnSummon, lockEquipments, addProClose;
    public Node? panelNormal, panelStory, panelAddXPOn, panelAddXPOff, unlockPanel;
    public UIExpItemListView? expItemListView;
    /// <summary>Lists stones that serve for any hero.</summary>
    public UIExpItemListView? addProTrans;
    public bool storyState;

    static Vector4 m_addXpDefualtColor => Vector4.One;

    /// <summary>
    /// Missing lists are dropped here, so the loops over it need no null checks.
    /// </summary>
    IEnumerable<UIExpItemListView> ItemLists => new[] { expItemListView, addProTrans }.OfType<UIExpItemListView>();
    bool IsStoneListOpen => addProTrans is { Node.Active: true };

    public void SwitchAddXPPanel(bool on)
    {
        buttonAddXP.Show(!on);
        panelAddXPOn.Show(on);
        // One of three panels shows: the items when on, otherwise the awakening part or the plain
        // one, as m_showAwakening says.
        panelAddXPOff.Show(!on && !m_showAwakening);
        heroAwakening.Show(!on && m_showAwakening);
        if (on) Call(nameof(RepositionAddXPItems));
        else if (IsStoneListOpen) HandleAddProStoneClose();
    }

    public void SwitchAwakening()
    {
        // If neither panel shows, the item panel has their place, and the new choice waits until
        // SwitchAddXPPanel(false) applies it.
        if (panelAddXPOff is not { Active: true } && heroAwakening is not { Node.Active: true }) return;
        panelAddXPOff.Show(!m_showAwakening);
        heroAwakening.Show(m_showAwakening);
    }

    public void SwitchStoryView(bool story, bool hideParam, bool nameEnabel)
    {
        panelNormal.Show(!story);
        panelStory.Show(story);
        storyState = story;
        labelNameStory.Show(nameEnabel);
        // Icon and unlock bar are opposites: hideParam hides the icon and shows the bar.
        heroIcon.Show(!hideParam);
        progressBarEvolveUnlock.Show(hideParam);
    }

    public void SetExpListViewType(string tagType)
    {
        // The tag goes to both lists, so one set for stones also reaches the experience list until
        // HandleOnButtonAddXPClick sets its own.
        foreach (var list in ItemLists)
        {
            list.itemTypeTag = tagType;
            list.ClearPool();
        }
    }

    public void RefreshXPItems()
    {
        foreach (var list in ItemLists) list.RefreshXPItems();
    }

    public void RepositionAddXPItems()
    {
        foreach (var list in ItemLists) list.RepositionAddXPItems();
    }

    protected override void OnFirstFrame()
    {
        buttonAddXP?.OnClick.Add(HandleOnButtonAddXPClick);
        buttonAddXPOff?.OnClick.Add(HandleOnButtonAddXPOffClick);
        buttonEvolve?.OnClick.Add(HandleOnButtonEvolveClick);
        buttonAddStone?.OnClick.Add(HandleOnButtonAddStoneClick);
        btnSummon?.OnClick.Add(HandleOnButtonSummonClick);
        buttonStory?.OnClick.Add(HandleOnButtonStoryClick);
        buttonCloseStory?.OnClick.Add(HandleOnButtonStoryClose);
        lockEquipments?.OnClick.Add(HandleEquipMaskClick);
        addProClose?.OnClick.Add(HandleAddProStoneClose);
        // A list that runs out of items closes its panel through HandleExpItemEmpty.
        foreach (var list in ItemLists) list.OnExpItemEmptyCallBack += HandleExpItemEmpty;
    }

    protected override void OnEnabled() => SwitchAddXPPanel(false);

    void ChooseView(UIHeroInfo info, bool reset)
    {
        if (info.heroState == HeroState.HERO_STATE_READY) ShowOwned();
        else if (info.raceInfo is not null && IsStoneListOpen) ShowStoneList(reset);
        else ShowLocked();
    }

    void ShowOwned()
    {
        labelName.Show(false);
        addProTrans.Show(false);
        SwitchStoryView(story: false, hideParam: true, nameEnabel: true);
        buttonCloseStory.Show(true);
        unlockPanel.Show(false);
    }

    void ShowStoneList(bool reset)
    {
        SwitchStoryView(story: true, hideParam: true, nameEnabel: false);
        labelName.Show(true);
        if (reset)
        {
            // This also closes the stone list that led here, so it comes before the list is
            // gathered anew.
            SwitchAddXPPanel(false);
            SetExpListViewType(GameCore.Configuration.Get("WildCardHeroStone", ""));
            addProTrans!.GatherAndCreateAddXPItems();
        }
        // Asks again whether the list is open, because a reset may have changed that since
        // ChooseView looked. The story text takes the room whenever the list is closed.
        storyScrollView.Show(!IsStoneListOpen);
    }

    void ShowLocked()
    {
        SwitchAddXPPanel(false);
        SwitchStoryView(story: true, hideParam: true, nameEnabel: false);
        buttonCloseStory.Show(false);
        unlockPanel.Show(true);
        // SwitchAddXPPanel closes the stone list only if it was open; this call brings the story
        // text back in either case.
        HandleAddProStoneClose();
    }

    /// <summary>Without oil it looks dead, but still tells why.</summary>
    void TintAddButton()
    {
        var hasItems = m_inventoryInfoProvider?.GetInventoryItems(ItemDef.xpTagHero) is { Count: > 0 };
        // Only the colour changes. The button stays clickable, so that a click without items can
        // give the warning.
        buttonAddXP?.NormalColor = hasItems ? m_addXpDefualtColor : buttonAddXP.DisabledColor;
    }

    void HandleOnButtonAddXPClick()
    {
        SetExpListViewType(ItemDef.xpTagHero);
        // The items are gathered before the panel opens, so an empty list leads to a warning and
        // not to an empty panel.
        if (expItemListView?.GatherAndCreateAddXPItems() == true) SwitchAddXPPanel(true);
        else GameUI.Warn("ITEM/NO_XP_ELIXIRS");
    }

    void HandleOnButtonStoryClick()
    {
        SwitchStoryView(story: true, hideParam: false, nameEnabel: true);
        SwitchAddXPPanel(false);
    }

    void HandleOnButtonStoryClose() => SwitchStoryView(story: false, hideParam: true, nameEnabel: true);

    void HandleAddProStoneClose()
    {
        addProTrans.Show(false);
        storyScrollView.Show(true);
    }

    void HandleOnButtonAddXPOffClick() => SwitchAddXPPanel(false);
    void HandleExpItemEmpty() => SwitchAddXPPanel(false);
    /// <summary>
    /// The screen is looked up at each click, and without one above this page the click does
    /// nothing.
    /// </summary>
    void HandleOnButtonEvolveClick() => Node.GetUp<GameScreenHero>()?.OnButtonHeroEvolveClicked();
    void HandleOnButtonAddStoneClick() => Node.GetUp<GameScreenHero>()?.OnButtonAddStoneClicked();
    void HandleOnButtonSummonClick() => Node.GetUp<GameScreenHero>()?.OnButtonHeroSummonClicked();
    static void HandleEquipMaskClick() => GameUI.Warn("TUTORIAL/EQUIPMENTS_MASK_MESSAGE");
}
