/*
 * Ties the page together: it fills the worn slots, the set buttons and the rune count, and keeps
 * them up to date while the page is live. Init must come first, since SetContent returns without a
 * provider. Enabling the page fills everything through SetContent; after that the provider's
 * events only set m_runeDirty, and OnFrame does one refill. Each fill of the worn runes also
 * compares them with m_worn, which is how the tip about changed stats comes up.
 */
namespace Quarnel;

/// <summary>The hero screen's page of runes: those that the hero wears, their sets, and the bag to choose from.</summary>
public sealed partial class UIHeroRunesPanel : Component, ITabListener, IRuneCardHost, IRuneSlotHost, IRuneMenuHost
{
    public UISlotRuneItem[] slotItems = [];
    public Label[] labelSets = [];
    public UIRuneSetBtnItem[] btnSets = [];
    public Grid? gridBtnSets;
    public Node? noSet;
    public Label? labelRuneLimit, labelRunePreset;
    public Button? btnRunePreset, runeAttr, runeInfos;
    public UIRunePopInfoPanel OwnInfoPanel = null!, CompareInfoPanel = null!;
    public UIHeroLevelupPanel? popStatsChange;
    public UIHeroStatMore? heroStatMore;

    IRuneInfoProvider? m_infoProvider;
    /// <summary>
    /// Null until the first fill and again after the page is disabled, so opening the page shows no
    /// tip.
    /// </summary>
    WornRunes? m_worn;      // at the last refresh
    bool m_runeDirty;

    static string HeroId => PlayerSnapshot.Instance.CurrentUnit?.id ?? "";

    public void Init(IRuneInfoProvider? infoProvider)
    {
        if (infoProvider is null)
        {
            Log.Error("UIHeroRunesPanle.Init() arg is null");
            return;
        }
        // Lets go of the former provider first, so that a second Init, even with the same one,
        // does not leave two subscriptions.
        m_infoProvider?.onUpdateRuneItems -= HandleUpdateRuneItems;
        m_infoProvider = infoProvider;
        m_infoProvider.onUpdateRuneItems += HandleUpdateRuneItems;
        OwnInfoPanel.isOwned = true;
    }

    /// <summary>Shows the hero who is looked at, and the menu of sets.</summary>
    public void SetContent()
    {
        if (m_infoProvider is null) return;
        // Comes before ShowMenu, which looks at whether the tip that this step shows or hides is
        // live.
        SetOwnRunes(m_infoProvider);
        ShowMenu();
        if (PlayerSnapshot.Instance.CurrentUnit is { } hero) heroStatMore?.SetInfo(hero.powerValue, hero.stats, true, false);
        runeAttr.Show(GameCore.Configuration.GetBool("EnableRuneAttribute", true));
    }

    public void SetHeroMoreInfo(bool active) => heroStatMore.Show(active);

    /// <summary>
    /// Takes a slot number from 1; 0 or a number past the last slot gives null.
    /// </summary>
    public UISlotRuneItem? GetSlotItemByIndex(int index) => slotItems.ElementAtOrDefault(index - 1);

    protected override void OnCreated()
    {
        btnBackToMenu?.OnClick.Add(ShowMenu);
        rightButton?.OnClick.Add(OnRuneTypeNextChangeClick);
        leftButton?.OnClick.Add(OnRuneTypePreviousChangeClick);
        btnRunePreset?.OnClick.Add(HandleOnPresetRuneClick);
        runeAttr?.OnClick.Add(HandleOnRuneAttrClick);
        runeInfos?.OnClick.Add(HandleOnRuneInfosClick);
        // Pairs by position and stops at the shorter array.
        foreach (var (button, label) in btnSets.Zip(labelSets)) button.LinkPopInfo(label.Node);
    }

    protected override void OnEnabled()
    {
        SetContent();
        Node.GetUp<GameScreenHero>()?.MakeRoom(true);
        labelRunePreset.Write(UIUtility.GetLocal("RUNE/PRESET_BUTTON"));
        // Heard only while the page is enabled; OnDisabled takes the handler off again, or each
        // opening would add one more.
        GameDialogRuneAttribute.mySelectedValue += HandleRuneAttributeConfirm;
        OwnInfoPanel.SetSlotItems(slotItems);
        CompareInfoPanel.SetSlotItems(slotItems);
    }

    protected override void OnDisabled()
    {
        HideCards();
        // Sought among inactive nodes too, since the screen may itself be going inactive at this
        // point.
        Node.GetUp<GameScreenHero>(inactiveToo: true)?.MakeRoom(false);
        heroStatMore.Show(false);
        popStatsChange.Show(false);
        // Changes made while the page is closed are thus not told when it opens again.
        m_worn = null;
        m_setStr = "";
        m_slot = 0;
        m_runeAttributes.Clear();
        GameDialogRuneAttribute.mySelectedValue -= HandleRuneAttributeConfirm;
    }

    /// <summary>
    /// The subscription from Init lasts while the page is disabled, so it is ended here.
    /// </summary>
    protected override void OnDestroyed() => m_infoProvider?.onUpdateRuneItems -= HandleUpdateRuneItems;

    protected override void OnFrame()
    {
        if (m_runeDirty) UpdateRuneItems();
    }

    /// <summary>However many runes change in a frame, the page is filled once.</summary>
    void HandleUpdateRuneItems(int rid) => m_runeDirty = true;

    void UpdateRuneItems()
    {
        // Cleared before the check for a live page: a hidden page can drop the refresh, because
        // OnEnabled fills it anew.
        m_runeDirty = false;
        if (!IsLive || m_infoProvider is not { } provider) return;
        CreateMenuItems(provider);
        SetOwnRunes(provider);
        if (IsListing) UpdateRunes(provider);
        // The cards still hold the items of the last fill, so each is fetched again by its id to
        // show what has changed.
        if (OwnInfoPanel.itemInfo is { } worn) OwnInfoPanel.SetContent(provider.GetOwnRuneItem(worn.id), provider, false);
        if (CompareInfoPanel.itemInfo is { } spare) CompareInfoPanel.SetContent(provider.GetRuneItem(spare.id), provider, false);
        heroStatMore?.UpdateInfo();
        // Comes last, when slots, tiles and cards all have their new content.
        MarkSelection();
    }

    void SetOwnRunes(IRuneInfoProvider provider)
    {
        SetLabelSets(provider.GetCurrentSets() ?? []);
        ShowChange();
        UISlotRuneItem.Fill(slotItems, provider.GetOwnRuneItems());
        // Needs Fill to have run, for the runeID of each slot tells whether it is empty and its
        // menu entry should lie over it.
        foreach (var (slot, entry) in slotItems.Zip(slotShapeMenus)) entry.Show(slot.runeID == "");
        labelRuneLimit.Write(GearLooks.BagFill(provider.GetRuneCountBySlot(0).count, RuneSnapshot.GetRuneCountLimit()));
    }

    /// <summary>One tip for all that has happened since the last frame; none for another hero.</summary>
    void ShowChange()
    {
        var before = m_worn;
        // Replaced before the early return, so that the next comparison starts from this state in
        // every case.
        m_worn = WornRunes.OfCurrentHero();
        if (before?.HeroId != m_worn.HeroId) popStatsChange.Show(false);
        // Also returns when there is no earlier state: a null on the left never equals a HeroId,
        // so before is not null beyond the first test.
        if (before?.HeroId != m_worn.HeroId || m_worn.Are(before.Ids)) return;
        RuneStatTip.Show(popStatsChange, before, m_worn);
        // The tip takes the place of the hero's stats, so the two are not shown together.
        heroStatMore.Show(false);
    }

    void SetLabelSets(List<UIRuneStatsInfo> sets)
    {
        // Goes by the labels, not the sets: with 3 labels and 2 sets the third button is told that
        // it has none, and sets beyond the labels are left out.
        for (var i = 0; i < labelSets.Length; i++)
        {
            var set = sets.ElementAtOrDefault(i);
            if (set is not null) SetLabelSet(set, labelSets[i]);
            btnSets.ElementAtOrDefault(i)?.SetInfo(set is not null, set);
            // Labels begin hidden; OnCreated has linked each to its button as pop-up info.
            labelSets[i].Show(false);
        }
        gridBtnSets?.Reposition();
        noSet.Show(sets.Count == 0);
    }

    static void SetLabelSet(UIRuneStatsInfo statsInfo, Label label)
    {
        // An ability's text is built by the parser from its tag; any other set shows its name
        // followed by the value.
        label.Text = RuneMgr.IsAbilitySlot(statsInfo.setSerial)
            ? AbilityLocalizationParser.LocalizeAbilityData(statsInfo.statsNameLocTag, 1, null)
            : UIUtility.Format("{0} {1}", UIUtility.GetLocal(statsInfo.statsNameLocTag), statsInfo.value);
        label.Node.Child("value")?.Get<Label>().Write(statsInfo.value);
    }
}
