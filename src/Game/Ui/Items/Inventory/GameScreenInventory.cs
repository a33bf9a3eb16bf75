/*
 * Runs the inventory screen over one provider of items, runes and tactics. OnOpen drops the
 * subscriptions to the former provider, follows the new one and fills the list; Leave ends them
 * when the screen is disabled or destroyed. A chosen tab or a changed rune filter loads at once
 * through ShowCategory, from the top and with the first entry chosen. Change events only raise
 * m_itemUpdate for the list, which OnFrame turns into a Refresh.
 */
namespace Quarnel;

/// <summary>Everything the player holds in one grid, with the chosen entry beside it.</summary>
public sealed partial class GameScreenInventory : Component, IGameScreen<IInventoryInfoProvider>, IGameResourceUpdate, ITabListener, IRuneCardHost, ITacticCardHost, IRewardPicker, IItemCardHost
{
    static readonly FrozenDictionary<string, UIInventoryItemCategory> CATEGORIES = new Dictionary<string, UIInventoryItemCategory>
    {
        ["all"] = UIInventoryItemCategory.All,
        ["runes"] = UIInventoryItemCategory.Rune,
        ["tactics"] = UIInventoryItemCategory.Tactics,
        ["misc"] = UIInventoryItemCategory.Misc,
        ["emblems"] = UIInventoryItemCategory.Emblem,
    }.ToFrozenDictionary();

    /// <summary>
    /// SetContent uses this and tabMgr without a null check, so both must be set before OnOpen.
    /// </summary>
    public UIWrapListHelper warpHelper = null!;
    public Button? buttonClose;
    public UIInventoryInfoPanel? infoPanel;
    public UIRunePopInfoPanel? runePanel;
    public UITacticsPopInfoPanel? tacticPanel;
    public UIRuneMutiSelect? runeItemSelectPanel;
    public UIInventoryRunesSortPanel? runeSort;
    public TabManager tabMgr = null!;
    public UIGameResourcePanel? resPanel;
    public Node? labelEmpty;
    /// <summary>How brightly the cells that are not chosen are lit.</summary>
    public float alphaValue = 0.2f;

    readonly List<UIGameThingInfo> gamethings = [];
    readonly Dictionary<string, UIGameThingInfo> m_itemCache = [];
    /// <summary>
    /// The provider itself, seen through the interface that can close the screen. It is null when
    /// the provider does not implement that, which OnOpen logs before it goes on.
    /// </summary>
    IInventoryManagerInfo? m_manager;
    /// <summary>
    /// Not null exactly while the events are subscribed, which lets Leave run any number of times.
    /// </summary>
    IInventoryInfoProvider? m_infoProvider;
    UIGameThingInfo? m_selectedItem;
    UIInventoryItemDetail? m_lastInventoryInfoDetail;
    UIInventoryItemCategory curCategory = UIInventoryItemCategory.Hide;
    bool m_itemUpdate;

    public string Context { get; set; } = "";

    public void OnOpen(IInventoryInfoProvider provider)
    {
        m_manager = provider as IInventoryManagerInfo;
        if (m_manager is null) Log.Error("Passby of dialog \"Inventory\" should implement IInventoryMangerInfo");
        // Leave has to come before Follow: it unsubscribes from the provider still held in
        // m_infoProvider, which Follow overwrites. Opening twice without it would leave the old
        // handlers attached.
        Leave();
        Follow(provider);
        SetContent();
    }

    public bool BeginTransitionIn()
    {
        GameCore.CityCamera?.FocusTo(BuildingType.BUILDING_HEROTEMPLE);
        return false;
    }

    public void HandleResourceUpdate() => resPanel?.SetResource(false);

    /// <summary>
    /// An unknown filter falls back to the present category, which is then loaded again.
    /// </summary>
    public void OnTabFilterChanged(string filter) => ShowCategory(CATEGORIES.GetValueOrDefault(filter, curCategory));

    protected override void OnCreated()
    {
        buttonClose?.OnClick.Add(HandleOnButtonCloseClick);
        runeSort?.onChanged += HandleRuneFilter;
    }

    protected override void OnFrame()
    {
        if (m_itemUpdate) Refresh();
    }

    protected override void OnDisabled()
    {
        // While the whole interface is hidden the screen stays the current one, and comes back as it was.
        if (!GameUI.IsVisible || GameCore.IsQuiting) return;
        Leave();
    }

    protected override void OnDestroyed() => Leave();

    void SetContent()
    {
        resPanel?.SetResource(true);
        warpHelper.OnRenderEvent = UpdateWrapItem;
        // No message is sent for this switch, so ShowCategory has to be called below to load the
        // list.
        tabMgr.SwitchToTab(0, false);
        PlayerSnapshot.Instance.States.Clear();
        // ShowCategory loads everything anyway, so a change still waiting from before would only
        // cause a second load on the next frame.
        m_itemUpdate = false;
        ShowCategory(UIInventoryItemCategory.All);
        UpdateTabButtons();
    }

    void Follow(IInventoryInfoProvider provider)
    {
        m_infoProvider = provider;
        provider.onInventoryItemChanged += HandleItemChanged;
        provider.runeInfoProvider?.onUpdateRuneItems += HandleGearChanged;
        provider.tacticsInfoProvider?.onUpdateTacticsItems += HandleGearChanged;
        // Each subscription made here needs its counterpart in Leave.
        PlayerMessage.PlayerDataChanged += HandleReloaded;
    }

    void Leave()
    {
        if (m_infoProvider is not { } provider) return;
        provider.onInventoryItemChanged -= HandleItemChanged;
        provider.runeInfoProvider?.onUpdateRuneItems -= HandleGearChanged;
        provider.tacticsInfoProvider?.onUpdateTacticsItems -= HandleGearChanged;
        PlayerMessage.PlayerDataChanged -= HandleReloaded;
        m_infoProvider = null;
    }

    /// <summary>
    /// The detail last shown hears of the change at once, while the list waits for the next frame.
    /// The id is not used, so any value marks the whole list.
    /// </summary>
    void HandleItemChanged(string id)
    {
        m_lastInventoryInfoDetail?.NotifyItemUpdate();
        m_itemUpdate = true;
    }

    void HandleGearChanged(int id) => m_itemUpdate = true;

    /// <summary>A refused sale is undone by loading everything anew, of which no single item tells.</summary>
    void HandleReloaded(Player player) => HandleItemChanged("");

    /// <summary>All changes of a frame come to one reload, which keeps the place in the list and the chosen entry.</summary>
    void Refresh()
    {
        // Cleared before the load, so that a change reported during it asks for another Refresh
        // instead of being lost.
        m_itemUpdate = false;
        // The id is kept rather than the entry, because it is looked up again in the cache after
        // the reload. While several entries are being ticked no single one is restored.
        var chosenId = m_mutiSelectMode == MutiSelectMode.None ? m_selectedItem?.id : null;
        GetThingsInfo(resetPosition: false);
        DisableMutiSelect(null);
        OnItemGameThingInfoClicked(m_itemCache.GetValueOrDefault(chosenId ?? ""));
        UpdateTabButtons();
    }

    void HandleRuneFilter() => ShowCategory(curCategory);

    void ShowCategory(UIInventoryItemCategory category)
    {
        // Set before the load, since the filter and tab handlers fall back on this value.
        curCategory = category;
        DisableMutiSelect(null);
        // Only the rune category has a menu of sets; for the others this is null and the sort
        // panel is hidden.
        var sets = category == UIInventoryItemCategory.Rune ? m_infoProvider?.runeInfoProvider?.GetRuneMenu() : null;
        runeSort.Show(sets is not null);
        if (sets is not null) runeSort?.SetMenu(sets);
        GetThingsInfo(resetPosition: true);
        OnItemGameThingInfoClicked(gamethings.FirstOrDefault());
    }

    void UpdateTabButtons()
    {
        if (m_infoProvider is not { } provider) return;
        var items = provider.GetInventoryItems("");
        foreach (var tab in tabMgr.tabs)
        {
            var category = CATEGORIES.GetValueOrDefault(tab.filter ?? "", UIInventoryItemCategory.Hide);
            // The filter compares categories exactly. A tab whose filter is missing or unknown
            // counts as Hide and is enabled only if some item has that category.
            var hasItems = items.Any(new UIInventoryItemFilterCategory(category).Filter);
            // Runes are judged by their own provider alone, tactics by theirs or by items of that
            // category. With no Misc item, for example, the "misc" tab cannot be pressed.
            tab.off.OrNone()?.Get<Button>()?.Enabled = category switch
            {
                UIInventoryItemCategory.All => true,
                UIInventoryItemCategory.Rune => provider.runeInfoProvider is { HasRune: true },
                UIInventoryItemCategory.Tactics => provider.tacticsInfoProvider is { HasTactics: true } || hasItems,
                _ => hasItems,
            };
        }
    }

    void HandleOnButtonCloseClick()
    {
        DisableMutiSelect(null);
        // Forgotten here so that later item changes no longer notify a detail from the closed
        // screen.
        m_lastInventoryInfoDetail = null;
        m_manager?.Close();
    }
}
