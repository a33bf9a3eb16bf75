/*
 * Shows one tactic on a card and turns its buttons into requests to the nearest ITacticCardHost
 * above it. SetContent with a provider stores provider and tactic, then fills the labels, the set
 * bonus and the stat rows; the form without one leaves the provider as it was. Request and Reload
 * do nothing until a provider is there. After an upgrade the base class calls Reload, which
 * fetches the tactic by OwnId and comes back through SetContent.
 */
namespace Quarnel;

/// <summary>The card of one tactic. Without a provider it can only be read.</summary>
public class UITacticsPopInfoPanel : UIGearPopInfoPanel
{
    const int ROWS_HEIGHT = 340;

    public UITacticsItem? tacticItemValue;
    public UITacticsItemInfo? itemInfo;
    public TacticsStatsCfg[] tacticsStats = [];
    public Sprite? descBg;

    protected ITacticsInfoProvider? m_infoProvider;

    /// <summary>
    /// An empty card answers -1, which the tactics page also hands to EquipTactics when no worn
    /// tactic is selected.
    /// </summary>
    public int OwnId => itemInfo?.id ?? -1;

    protected override string? ShownId => itemInfo?.id.ToString();

    protected override FavouriteUnitType FavoriteType => FavouriteUnitType.FU_TACTIC;

    protected override Component? Tile => tacticItemValue;

    /// <summary>
    /// Looks one level ahead: a tactic of level 3 fills its bar in the text colour of frame 4, and
    /// white serves when there is no such frame.
    /// </summary>
    protected override Vector4 NextColor => TacticsMgr.GetFrameLoc((itemInfo?.level ?? 0) + 1)?.textColor ?? Vector4.One;

    /// <summary>As a tip.</summary>
    public void SetContent(UITacticsItemInfo? info)
    {
        if (info is null) return;
        itemInfo = info;
        DoSetContent(info);
        // Reads the id through ShownId, so itemInfo has to be set before this.
        ToggleSelect();
    }

    /// <summary>No tactic hides the card.</summary>
    public virtual void SetContent(ITacticsInfoProvider? infoProvider, UITacticsItemInfo? tacticItem, bool canMuiltSelect)
    {
        if (tacticItem is null)
        {
            ClearInfo();
            Node.Active = false;
            return;
        }
        btnSelect.Show(canMuiltSelect);
        // While an upgrade is asked for or its bar is filling, the old values stay on the card;
        // Reload brings the new ones afterwards. A null tactic, handled above, empties the card
        // even then.
        if (!IsBusy)
        {
            m_infoProvider = infoProvider;
            SetContent(tacticItem);
        }
        RepostionGrid();
    }

    /// <summary>
    /// Drops only the reference. Labels keep their last text, and the node stays as visible as it
    /// was.
    /// </summary>
    public override void ClearInfo() => itemInfo = null;

    protected override void OnDisabled()
    {
        // The base clears itemInfo through ClearInfo, so the card loses both tactic and provider.
        base.OnDisabled();
        m_infoProvider = null;
    }

    protected override void HandleBtnCloseClick()
    {
        if (itemInfo is not null) Node.GetUp<ITacticCardHost>()?.CancelSelectRuneItem(itemInfo.id);
        Node.Active = false;
        heroStatMore.Show(true);
    }

    protected override void HandleBtnRemoveClick() => Request(static (host, id) => host.RequestRemoveTactic(id));

    protected override void HandleBtnSellClick() => Request(static (host, id) => host.RequestSellTactic(id));

    protected override void HandleBtnUseClick()
    {
        // A card of a worn tactic has nothing to equip.
        if (!isOwned) Request(static (host, id) => host.OnEquipClick(id));
    }

    protected override void HandleBtnUpgradeClick()
    {
        // Without a provider a capped tactic gives no warning: it falls through to Request, which
        // then does nothing.
        if (m_infoProvider is not null && itemInfo is { capped: true }) GameUI.Warn("TACTICS/UPGRADE_LIMIT_REACHED");
        else Request(static (host, id) => host.RequestUpgradeTactic(id));
    }

    protected override void HandleBtnSelectClick() => Node.GetUp<ITacticCardHost>()?.EnableTacticsMutiSelect();

    protected override void TellFavoritesChanged(bool isFavorite) => Node.GetUp<ITacticCardHost>()?.SelectRuneStateChanged(isFavorite);

    protected override void Reload()
    {
        // Passes through the virtual SetContent, so a derived panel refreshes its own parts too. A
        // tactic that is no longer found leaves the card unchanged.
        if (Node.ActiveInScene && m_infoProvider?.GetPlayerTacticItemInfo(OwnId) is { } tactic) SetContent(m_infoProvider, tactic, false);
    }

    /// <summary>
    /// Hands host and id to the delegate as arguments, which lets the callers use static lambdas.
    /// Nothing happens unless provider, tactic and host are all there.
    /// </summary>
    void Request(Action<ITacticCardHost, int> ask)
    {
        if (m_infoProvider is not null && itemInfo is not null && Node.GetUp<ITacticCardHost>() is { } host) ask(host, itemInfo.id);
    }

    void DoSetContent(UITacticsItemInfo tactic)
    {
        btnUpgrade?.Enabled = !tactic.capped;
        tacticItemValue?.SetContent(tactic);
        tacticItemValue?.SetClickable(false);
        sellValue.Write(UIUtility.NumFormat(tactic.sellPrice));
        runeName.Write(GearLooks.LevelAndName(tactic.level, tactic.name));
        runeName?.Color = tactic.frameColor;
        ShowBonus(tactic);
        for (var i = 0; i < tacticsStats.Length; i++)
        {
            // Rows up to and including index tacticsAttach are filled: with 2, rows 0, 1 and 2.
            // The upgrade view lifts that limit. A row beyond the end of the stats gets null and
            // is cleared.
            var stat = showUpgrade || i <= tactic.tacticsAttach ? tactic.stats.ElementAtOrDefault(i) : null;
            if (stat is null) tacticsStats[i].Clear();
            else tacticsStats[i].Show(stat.statsNameLocTag, stat.value, stat.upgradeValue);
        }
    }

    void ShowBonus(UITacticsItemInfo tactic)
    {
        if (setStat2 == null) return;
        setStat2.Color = tactic.inSet ? Vector4.One : new(0.7f, 0.7f, 0.7f, 1);
        setStat2.Text = TacticsMgr.GetTacticsAbilityInfo(tactic.setInfo?.set ?? "", 0) is { ability: not "" } bonus
            ? UIUtility.GetLocal("TACTICS/SET_BOUNDS") + GearLooks.TacticsBonus(bonus, 1)
            : "";
        // Comes after the text, since the background follows the label's height: a label 60 high
        // gives 400.
        descBg?.Height = setStat2.Height + ROWS_HEIGHT;
    }
}
