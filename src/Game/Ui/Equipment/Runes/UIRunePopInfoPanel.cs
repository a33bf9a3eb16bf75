/*
 * Shows one rune with its name, stats, set bonus and buttons, and passes on what the player asks
 * for. SetContent subscribes to the provider, stores the rune and paints the card; when the
 * provider reports an update, Reload fetches the rune anew and goes through SetContent again.
 * Removing, selling and upgrading are requests to the IRuneCardHost above the card, while
 * equipping goes straight to the provider. OnDisabled ends the subscription.
 */
namespace Quarnel;

/// <summary>The card of one rune. Without a provider it can only be read.</summary>
public partial class UIRunePopInfoPanel : UIGearPopInfoPanel
{
    public UIRuneListItem? runeItemValue;
    public UIRuneItemInfo? itemInfo;
    public RuneStatsCfg[] stats = [];
    public UIHeroLevelupPanel? popStatsChange;
    public UIRunePopInfoPanel? ownerInfo;       // the card of the rune that this one would replace

    protected IRuneInfoProvider? m_infoProvider;

    UISlotRuneItem[] slotItems = [];

    public override bool Selected { set => HandleFavoriteClick(); }

    protected override string? ShownId => itemInfo?.id;

    protected override FavouriteUnitType FavoriteType => FavouriteUnitType.FU_RUNE;

    protected override Component? Tile => runeItemValue;

    /// <summary>
    /// The colour of the rank after the current one: level 4 asks for rank 5. Where GetLoc has no
    /// entry for it, the bind colour is used.
    /// </summary>
    protected override Vector4 NextColor => (RuneMgr.GetLoc((itemInfo?.level ?? 0) + 1) ?? RuneMgr.GetBindLoc()).textColor;

    /// <summary>No rune hides the card.</summary>
    public virtual void SetContent(UIRuneItemInfo? runeItem, IRuneInfoProvider? infoProvider, bool canMuiltSelect)
    {
        if (runeItem is null)
        {
            ClearInfo();
            Node.Active = false;
            return;
        }
        btnSelect.Show(canMuiltSelect);
        // A busy card keeps its rune and provider; just the select button and the grid are brought
        // up to date.
        if (!IsBusy)
        {
            Follow(infoProvider);
            itemInfo = runeItem;
            DoSetContent(runeItem);
            ToggleSelect();
        }
        RepostionGrid();
    }

    /// <summary>
    /// Forgets the rune but repaints nothing. Requests and Reload test itemInfo and do nothing from
    /// then on.
    /// </summary>
    public override void ClearInfo() => itemInfo = null;

    public void SetSlotItems(UISlotRuneItem[] slots) => slotItems = slots;

    /// <summary>
    /// Slots count from 1, so index 3 reads element 2. An index outside the array gives null, and
    /// the tile then has no miniature.
    /// </summary>
    public UISlotRuneItem? GetSlotItemByIndex(int index) => slotItems.ElementAtOrDefault(index - 1);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // Leaves m_infoProvider null, so the next SetContent subscribes again even when it brings
        // the same provider.
        Follow(null);
    }

    protected override void HandleBtnCloseClick()
    {
        if (itemInfo is not null) Node.GetUp<IRuneCardHost>()?.CancelSelectRuneItem(itemInfo.id);
        Node.Active = false;
        heroStatMore.Show(true);
    }

    protected override void HandleBtnRemoveClick() => Request(gate: null, static (host, id) => host.RequestRemoveRune(id));

    protected override void HandleBtnSellClick() => Request("RuneInPlayerSell", static (host, id) => host.RequestSellRune(id));

    /// <summary>
    /// The gate's name depends on isOwned, so ButtonMgr can tell the two places of upgrading apart.
    /// </summary>
    protected override void HandleBtnUpgradeClick() => Request(isOwned ? "RuneUpgrade" : "RuneInPlayerUpgrade", static (host, id) => host.RequestUpgradeRune(id));

    protected override void HandleBtnSelectClick() => Node.GetUp<IRuneCardHost>()?.EnableMutiSelect();

    protected override void HandleBtnUseClick()
    {
        if (m_infoProvider is not { } provider || itemInfo is not { } rune) return;
        if (isOwned || !ButtonMgr.Instance.NotifyButtonActivate("RuneInPlayerUse")) return;
        // Has to be read before EquipRune changes what the hero wears, since RuneStatTip compares
        // this state with the one read afterwards.
        var before = WornRunes.OfCurrentHero();
        // A refused rune leaves the card, the owner's card and the stats as they are.
        if (!provider.EquipRune(rune.slotIndex, rune.id, before.HeroId)) return;
        RuneStatTip.Show(popStatsChange, before, WornRunes.OfCurrentHero());
        ownerInfo.Show(false);
        heroStatMore?.UpdateInfo();
        heroStatMore.Show(false);
    }

    protected override void TellFavoritesChanged(bool isFavorite) => Node.GetUp<IRuneCardHost>()?.SelectRuneStateChanged(isFavorite);

    protected override void Reload()
    {
        if (!Node.ActiveInScene || m_infoProvider is not { } provider || itemInfo is not { } rune) return;
        // Looks among the provider's own runes first and then through GetRuneItem. If neither
        // knows the id any more, SetContent receives null and hides the card.
        SetContent(provider.GetOwnRuneItem(rune.id) ?? provider.GetRuneItem(rune.id), provider, false);
    }

    void Follow(IRuneInfoProvider? provider)
    {
        if (provider == m_infoProvider) return;
        // The old provider must be left before the field is overwritten, or its event would go on
        // calling this card.
        m_infoProvider?.onUpdateRuneItems -= UpgradeBindRuneItem;
        m_infoProvider = provider;
        m_infoProvider?.onUpdateRuneItems += UpgradeBindRuneItem;
    }

    /// <summary>
    /// The id is not compared with the shown rune: an update of any rune reloads the card.
    /// </summary>
    void UpgradeBindRuneItem(int rid) => Reload();

    /// <summary>
    /// Common path of the remove, sell and upgrade buttons. It needs a provider and a rune, then
    /// the consent of ButtonMgr if a gate is named, and last a host above the card; if one is
    /// lacking, nothing is asked.
    /// </summary>
    void Request(string? gate, Action<IRuneCardHost, string> ask)
    {
        if (m_infoProvider is null || itemInfo is not { } rune) return;
        if (gate is not null && !ButtonMgr.Instance.NotifyButtonActivate(gate)) return;
        if (Node.GetUp<IRuneCardHost>() is { } host) ask(host, rune.id);
    }

    void DoSetContent(UIRuneItemInfo rune)
    {
        ShowButtons(rune);
        if (runeItemValue != null)
        {
            // Comes before SetContent, which gives the button its script name only while the tile
            // is clickable.
            runeItemValue.SetClickable(false);
            runeItemValue.SetContent(rune, GetSlotItemByIndex(rune.slotIndex));
            runeItemValue.SetSpecial(false);
        }
        ShowSetBonus(rune);
        sellValue.Write(UIUtility.NumFormat(rune.sellPrice));
        runeName.Write(NameOf(rune));
        runeName?.Color = rune.frameColor;
        // Rows up to and including runeAttach are filled: with runeAttach 2 these are rows 0, 1
        // and 2, and later rows get null. With showUpgrade each row gets its stat, or null where
        // the rune has none.
        for (var i = 0; i < stats.Length; i++)
            stats[i].Show(showUpgrade || i <= rune.runeAttach ? rune.stats.ElementAtOrDefault(i) : null);
    }

    void ShowSetBonus(UIRuneItemInfo rune)
    {
        if (setStat2 == null || rune.setInfo is not { setStat: { } bonus } set) return;
        // An ability's name goes through its own parser, here with level 1; a plain stat's name is
        // an ordinary text key.
        var name = rune.isAbilityRune
            ? AbilityLocalizationParser.LocalizeAbilityData(bonus.statsNameLocTag, 1, null)
            : UIUtility.GetLocal(bonus.statsNameLocTag);
        setStat2.Text = UIUtility.Format(UIUtility.GetLocal("RUNE/SET_N_ATTR"), set.setRequireCount, name, bonus.value);
        // White while the rune counts towards a complete set, grey otherwise.
        setStat2.Color = rune.inSet ? Vector4.One : new(0.7f, 0.7f, 0.7f, 1);
    }

    /// <summary>
    /// A bound rune is named after itself, its hero and its slot number; others show name and
    /// level. The hero is looked up by definition, not among the player's units, so a rune whose
    /// hero is gone can still carry that name.
    /// </summary>
    static string NameOf(UIRuneItemInfo rune)
    {
        if (!rune.hasBinded || HeroMgr.GetDef(rune.soulHero) is not { } hero) return GearLooks.NameWithLevel(rune);
        return UIUtility.Format(
            UIUtility.GetLocal("RUNE/BIND_RUNE_NAME"), UIUtility.GetLocal(rune.name), UIUtility.GetLocal(hero.DisplayName), rune.slotIndex);
    }
}
