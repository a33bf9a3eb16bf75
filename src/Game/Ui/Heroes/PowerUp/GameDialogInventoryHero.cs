/*
 * Opens the panel for a hero or an artifact in one of three modes and fills its list. Both kinds
 * are wrapped in an InventoryInfoStruct, so the rest of the code handles them mostly alike. Open
 * sets the unit and the mode, then OnContentChange empties the choice, arranges the visible parts
 * and calls SetContent, which filters, sorts and renders the entries and ends in CheckCanConfirm.
 * A new order calls SetContent alone and keeps the choice, while a new rarity goes through
 * OnContentChange and drops it.
 */
namespace Quarnel;

public enum InventoryScreenType { ALL, STARUP, LEVELUP }

/// <summary>The hero screen's power-up panel: who could give a Spark to a unit or an artifact; or simply everybody, to jump to.</summary>
public sealed partial class GameDialogInventoryHero : Component
{
    public enum SortType { POWER, LEVEL, STAR, RARITY, TYPE }

    public UIWrapListHelper itemWrapList = null!;
    public UIAutoPowerUpPanel autoPowerPanel = null!;
    public TabManager sortTabMgr = null!, rarityTabMgr = null!;
    public Grid? btnsGrid;
    public Button? buttonAuto, buttonFakeAuto, buttonClose, btnSortTypeShow;
    public Node? btnAutoRoot, powerUpRoot, selectedItemsGo, unitSelectRoot, artifactSelectRoot, curUnitFrame, rarityBtnN, rarityBtnR;
    public Label? confirmBtnLabel, starupDesLabel, labelTotalResouce, curUnitLevel, labelNobody;
    public Picture? resourceIconTotal, resourceIconCost, curUnitIcon;
    public StarRating? starsFrom, starsTo;
    public InventoryScreenType curScreenType;

    /// <summary>
    /// Begins as an empty hero, so that code reading it before the first Open meets no null.
    /// </summary>
    InventoryInfoStruct currentUnit = new(new UIHeroInfo());
    SortType currentSortType;
    Rarity? currentRarityType;      // null for all
    List<InventoryUnitItemInfo> onShowUnitList = [];
    /// <summary>
    /// The manager whose event was subscribed to, kept so that OnDisabled leaves that same one even
    /// if the local player has changed.
    /// </summary>
    HeroMgr? m_followed;

    static Player? owner => PlayerMgr.GetLocalPlayer();

    bool IsStarUp => curScreenType == InventoryScreenType.STARUP;

    /// <summary>Heroes and troops have frames of their own shape.</summary>
    bool IsDiamondFrame => currentUnit.unitClass is UnitClass.HERO or UnitClass.TROOP;

    public void OnOpen(UIHeroInfo info, InventoryScreenType screenType) => Open(new(info), screenType);
    public void OnOpen(Artifact info, InventoryScreenType screenType) => Open(new(info), screenType);
    public void OnHide() => Node.Active = false;

    protected override void OnCreated()
    {
        buttonClose?.OnClick.Add(OnHide);
        buttonConfirm.OnClick.Add(HandleOnButtonConfirmClick);
        buttonFakeConfirm?.OnClick.Add(OnButtonFakeConfirmClick);
        buttonAuto?.OnClick.Add(OnButtonAutoClick);
        buttonFakeAuto?.OnClick.Add(static () => GameUI.Warn("AUTO_STARUP/INSUFFICIENT_FOR_AUTO"));
        btnSortTypeShow?.OnClick.Add(ToggleOrders);
        sortTabMgr.OnTabFilterChanged = ChooseOrder;
        rarityTabMgr.OnTabFilterChanged = ChooseRarity;
    }

    protected override void OnEnabled()
    {
        m_followed = owner?.HeroMgr;
        m_followed?.CheckIsAbilityUp += CheckIsAbilityUp;
    }

    protected override void OnDisabled()
    {
        m_followed?.CheckIsAbilityUp -= CheckIsAbilityUp;
        m_followed = null;
        // This node may itself be inactive by now, so the search upward has to include inactive
        // nodes.
        Node.GetUp<GameScreenHero>(inactiveToo: true)?.OnInventoryClose();
    }

    void Open(InventoryInfoStruct main, InventoryScreenType mode)
    {
        currentUnit = main;
        main.ShowOn(curUnitIcon, curUnitFrame);
        curUnitLevel.Write(main.levelCurrent.ToString());
        Node.Active = true;

        curScreenType = mode;
        // No filter word in ChooseOrder leads to POWER, so this order lasts until a sort tab is
        // chosen and comes back with the next Open.
        currentSortType = SortType.POWER;
        currentRarityType = null;
        // The tabs are set without a message because their handlers would fill the list
        // themselves; OnContentChange does it once below, when the mode and the filters are all
        // set.
        sortTabMgr.SwitchToTab("level", sendMessage: false);
        rarityTabMgr.SwitchToTab(RarityFilter.ALL, sendMessage: false);
        Node.GetUp<GameScreenHero>(inactiveToo: true)?.OnInventoryOpen(mode);
        sortTabMgr.Show(false);
        OnContentChange();
        OfferAuto();
    }

    void OfferAuto()
    {
        var config = GameCore.Configuration;
        // Either setting is enough to offer the automatic way, but only for a star-up. Whether the
        // real button or its warning twin appears depends on CheckCanAuto.
        var isOffered = IsStarUp && (config.GetBool("AutoStarUpEnable", false) || config.GetBool("NewVerAutoStarUpEnable", false));
        autoPowerPanel.Show(false);
        btnAutoRoot.Show(isOffered);
        btnsGrid?.Reposition();
        if (!isOffered) return;

        var canAuto = autoPowerPanel.CheckCanAuto(currentUnit);
        buttonAuto.Show(canAuto);
        buttonFakeAuto.Show(!canAuto);
    }

    void OnButtonAutoClick()
    {
        autoPowerPanel.Show(true);
        autoPowerPanel.OnOpen(currentUnit);
    }

    void ToggleOrders() => sortTabMgr.Show(!sortTabMgr.Node.Active);

    void ChooseOrder(string filter)
    {
        // An unknown word keeps the present order.
        currentSortType = filter switch
        {
            "level" => SortType.LEVEL,
            "star" => SortType.STAR,
            "rarity" => SortType.RARITY,
            "time" => SortType.TYPE,
            _ => currentSortType,
        };
        sortTabMgr.Show(false);
        SetContent();
    }

    void ChooseRarity(string filter)
    {
        // A filter that cannot be read changes nothing, so the choice survives as well.
        if (!RarityFilter.TryRead(filter, out var rarity)) return;
        currentRarityType = rarity;
        OnContentChange();
    }

    /// <summary>The choice begins anew.</summary>
    void OnContentChange()
    {
        // Has to come before SetContent, which marks tiles and works out the buttons from this
        // list.
        selectedUnitList.Clear();
        powerUpRoot.Show(curScreenType != InventoryScreenType.ALL);
        selectedItemsGo.Show(IsStarUp);
        unitSelectRoot.Show(IsDiamondFrame);
        artifactSelectRoot.Show(!IsDiamondFrame);
        UIUtility.SetLocal(confirmBtnLabel, IsStarUp ? "POWERUP/STARUP_BUTTON" : "POWERUP/LEVELUP_BUTTON");
        expProgressBar.Show(!IsStarUp);

        rarityBtnN.Show(false);
        rarityBtnR.Show(currentUnit.unitClass != UnitClass.HERO);
        // Runs after the tabs are shown or hidden, so that the grid lays out those that remain.
        rarityTabMgr.Node.Get<Grid>()?.Reposition();
        SetContent();
    }

    void SetContent()
    {
        labelTotalResouce.Write(MarksHeld.ToString());
        var markIcon = UIUtility.GetResourceTypeIcon(currentUnit.Marks);
        UIUtility.SetImage(resourceIconTotal, markIcon);
        UIUtility.SetImage(resourceIconCost, markIcon);
        starsFrom?.SetStars(currentUnit.star);
        starsTo.Show(currentUnit.star < HeroMgr.UnitMaxStar);
        starsTo?.SetStars(currentUnit.star + 1);

        // Made into a list once, because running the query again would create new records.
        // SetUnitItem finds its entry by position in this list, so the count given to the wrap
        // list must come from it too.
        onShowUnitList = [.. Sorted(Candidates().Where(CheckCanShow))];
        labelNobody.Show(onShowUnitList.Count == 0);
        itemWrapList.OnRenderEvent = SetUnitItem;
        itemWrapList.RefreshCount(onShowUnitList.Count, resetPosition: true);
        CheckCanConfirm();
    }

    IEnumerable<InventoryUnitItemInfo> Candidates()
    {
        // Artifacts are listed whatever their state, while heroes and troops must be ready unless
        // the panel shows everybody.
        if (currentUnit.isArtifact) return ArtifactMgr.GetAllArtifact().Select(static artifact => new InventoryUnitItemInfo(artifact));
        return PlayerSnapshot.Instance.GetAllHeroInfo(true, false)
            .Where(unit => curScreenType == InventoryScreenType.ALL || unit.heroState == HeroState.HERO_STATE_READY)
            .Select(static unit => new InventoryUnitItemInfo(unit));
    }

    /// <summary>Those who are busy or liked are listed too, and say so when they are tapped.</summary>
    bool CheckCanShow(InventoryUnitItemInfo entry)
    {
        if (curScreenType != InventoryScreenType.ALL)
        {
            // The filter also fills in the state, which it does only for the modes that choose
            // units. Sorting reads all the entries before it gives out the first, so each has been
            // through here by then.
            entry.state = HeroMgr.GetUnitOnUseState(entry.id);
            if (!CheckCanSelect(entry)) return false;
        }
        return currentRarityType is null || entry.rarity == currentRarityType;
    }

    /// <summary>Those who would be missed least come first.</summary>
    IEnumerable<InventoryUnitItemInfo> Sorted(IEnumerable<InventoryUnitItemInfo> entries)
    {
        // False sorts before true, so liked units come last and busy ones just before them: a free
        // unit of power 900 stands ahead of a liked one of power 100. The default case gives all
        // entries the same key and leaves the order to their ids.
        var ordered = currentSortType switch
        {
            SortType.POWER => entries.OrderBy(static entry => (entry.like, entry.IsBusy, entry.power, entry.rarity, entry.level)),
            SortType.LEVEL => entries.OrderBy(static entry => entry.level),
            SortType.STAR => entries.OrderBy(static entry => (entry.star, entry.level)),
            SortType.RARITY => entries.OrderBy(static entry => (entry.rarity, entry.level)),
            _ => entries.OrderBy(static _ => 0),
        };
        // Ids settle ties, so equal entries keep their places from one refresh to the next.
        return ordered.ThenBy(static entry => entry.id, StringComparer.Ordinal);
    }

    void SetUnitItem(Node item, int index)
    {
        if (index >= onShowUnitList.Count)
        {
            Log.Error("index is out of number");
            return;
        }

        var entry = onShowUnitList[index];
        item.Name = "item_" + entry.id;
        var tile = item.Get<UIHeroInventoryListItem>();
        tile?.SetContent(entry, isCurrentUnit: entry.id == currentUnit.id);
        // Compared by id, because each call of SetContent makes new records while selectedUnitList
        // still holds earlier ones.
        tile?.SetSelected(selectedUnitIds.Contains(entry.id), currentUnit.IsKindOf(entry.id));
    }
}
