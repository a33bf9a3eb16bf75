/*
 * Keeps the carried slots, the bag's tiles and two cards in step with the provider. Provider
 * events only note what has changed; OnFrame then updates single tiles or, after a negative id,
 * shows the whole troop anew. Taps fill OwnInfoPanel with a worn tactic or CompareInfoPanel with
 * one from the bag, and equipping puts the second in place of the first. MarkSelection derives the
 * marks from the ids on both cards, so it has to run after a card or a list has changed.
 */
namespace Quarnel;

/// <summary>The page of a troop that has its type: what it carries, the bag, and a card for each.</summary>
public sealed partial class UITroopTacticsPanel
{
    /// <summary>
    /// Shared by RowList.Fill and RowList.Add, so tiles look the same whether the list is made anew
    /// or gains one.
    /// </summary>
    static readonly Action<UITacticsItem, UITacticsItemInfo> SHOW_TILE = static (tile, tactic) =>
    {
        tile.Node.Name = "tactic" + tactic.id;
        tile.SetContent(tactic);
    };

    public UIInTroopTacticsItem[] TacticsInTroop = [];
    public ScrollView? tacticsItemScroll;
    public Grid tacticsItemGrid = null!;
    public Template tacticsItem = null!;
    public UITacticsPopInfoPanel OwnInfoPanel = null!, CompareInfoPanel = null!;

    /// <summary>
    /// Ids waiting for the next OnFrame, each held once.
    /// </summary>
    readonly List<int> m_ChangedList = [];
    bool m_Dirty;

    public void OnEquipTacticsSelect(int id) => ShowCard(OwnInfoPanel, m_infoProvider?.GetInTroopTacticsItem(id));

    public void OnTacticsItemSelect(int id) => ShowCard(CompareInfoPanel, m_infoProvider?.GetInventoryTacticItem(id));

    public void CancelSelectRuneItem(int id)
    {
        // Both cards are asked, as the caller does not say which of them is being closed.
        if (OwnInfoPanel.OwnId == id) OwnInfoPanel.ClearInfo();
        if (CompareInfoPanel.OwnId == id) CompareInfoPanel.ClearInfo();
        MarkSelection();
    }

    public void RequestRemoveTactic(int id)
    {
        // The card goes only if the provider accepted the removal; a refusal leaves it open.
        if (m_currentTroop is not null && m_infoProvider?.RemoveTactics(id, m_currentTroop.id, false) == true) OwnInfoPanel.Show(false);
    }

    public void RequestSellTactic(int id)
    {
        if (GearRules.MaySell(FavouriteUnitType.FU_TACTIC, id.ToString()) && m_infoProvider?.GetPlayerTacticItemInfo(id) is { } tactic)
            GameUI.OpenDialog("TacticSell", new UITacticSellInfo { item = tactic, infoProvider = m_infoProvider });
    }

    public void OnEquipClick(int bagTacticId)
    {
        // The worn card's id names the tactic to be replaced, and is -1 when that card is empty. A
        // refusal leaves both cards open.
        if (m_infoProvider?.EquipTactics(bagTacticId, OwnInfoPanel.OwnId) != true) return;
        HideCards();
        OwnInfoPanel.heroStatMore?.UpdateInfo();
        OwnInfoPanel.heroStatMore.Show(false);
    }

    public void RequestUpgradeTactic(int id)
    {
        if (m_infoProvider?.GetPlayerTacticItemInfo(id) is { } tactic)
            GameUI.OpenDialog("TacticUpgrade", new UITacticUpgradeInfo { tacticItem = tactic, infoProvider = m_infoProvider });
    }

    public void SelectRuneStateChanged(bool favorite) => CreateTacticsItems();

    /// <summary>
    /// Gathers the events since the last frame, so several changes to one tactic cost a single
    /// update of its tile.
    /// </summary>
    protected override void OnFrame()
    {
        if (m_ChangedList.Count > 0) UpdateTactics();
        if (m_Dirty) ShowAnew();
    }

    void HandleUpdateTacticsItems(int tid)
    {
        // A negative id asks for everything to be shown anew; any other marks one tactic.
        if (tid < 0) m_Dirty = true;
        else if (!m_ChangedList.Contains(tid)) m_ChangedList.Add(tid);
    }

    void ShowAnew()
    {
        m_Dirty = false;
        // Takes the troop from HeroMgr again, because m_currentTroop is only the snapshot from the
        // last SetContent.
        if (m_currentTroop is not null && HeroMgr.GetUnit(m_currentTroop.id, false) is { } troop) HandleTroopUpdate(troop, refreshList: true);
    }

    void CreateTacticsItems()
    {
        RowList.Fill(tacticsItemGrid, tacticsItem, m_infoProvider?.GetTacticsUIInfo(m_currentType), SHOW_TILE, tacticsItemScroll);
        MarkSelection();
    }

    void SetInTroopTacticsInfo(List<Tactics> tactics)
    {
        m_troopTacticsCount = tactics.Count;
        // Runs over the slots, not the tactics: with two carried and three slots, the third gets
        // the info made from null.
        for (var i = 0; i < TacticsInTroop.Length; i++)
            TacticsInTroop[i].SetContent(SnapshotUtility.GetTacticItemInfo(tactics.ElementAtOrDefault(i)));
        UpdateTacticsAbilityInfo();
        MarkSelection();
    }

    /// <summary>Touches only the tiles of those that have changed.</summary>
    void UpdateTactics()
    {
        if (m_infoProvider is not { } provider) return;
        SetBagInfo();
        // An id the bag no longer holds gives null here, and UpdateTile then removes its tile.
        foreach (var id in m_ChangedList) UpdateTile(id, provider.GetInventoryTacticItem(id));
        m_ChangedList.Clear();
        tacticsItemGrid.Reposition();
        // The cards show snapshots and have to be fetched again. If the lookup gives null,
        // SetContent empties and hides the card.
        if (OwnInfoPanel.itemInfo is { } worn) OwnInfoPanel.SetContent(provider, provider.GetInTroopTacticsItem(worn.id), false);
        if (CompareInfoPanel.itemInfo is { } spare) CompareInfoPanel.SetContent(provider, provider.GetPlayerTacticItemInfo(spare.id), false);
        SetInTroopTacticsInfo(provider.GetCurrentEquipedTactics() ?? []);
    }

    void UpdateTile(int id, UITacticsItemInfo? tactic)
    {
        var tile = tacticsItemGrid.Node.GetAllDown<UITacticsItem>().Find(shown => shown.Id == id);
        if (tile is null)
        {
            // Only a tactic of the type on show gets a new tile; one of another type is left out.
            if (tactic is not null && tactic.setInfo?.set == m_currentType) RowList.Add(tacticsItemGrid, tacticsItem, [tactic], SHOW_TILE);
        }
        else if (tactic is null) Node.DestroyNow(tile.Node);
        else tile.SetContent(tactic);
    }

    void ShowCard(UITacticsPopInfoPanel card, UITacticsItemInfo? tactic)
    {
        Node.GetUp<GameScreenHero>()?.HideResults();        // they lie where the cards appear
        card.Show(true);
        card.SetContent(m_infoProvider, tactic, false);
        MarkSelection();
    }

    void HideCards()
    {
        // A null tactic clears and hides a card even while it is busy.
        OwnInfoPanel.SetContent(null, null, false);
        CompareInfoPanel.SetContent(null, null, false);
    }

    /// <summary>Shows which one would make room for which.</summary>
    void MarkSelection()
    {
        // An empty card has OwnId -1, so without the first test a slot with id -1 would be marked
        // as selected.
        foreach (var slot in TacticsInTroop) slot.selected.Show(slot.id >= 0 && slot.id == OwnInfoPanel.OwnId);
        foreach (var tile in tacticsItemGrid.Node.GetAllDown<UITacticsItem>()) tile.Selected = tile.Id == CompareInfoPanel.OwnId;
    }

    void HandleOptimizeClick()
    {
        if (m_currentTroop is not { id: var troop }) return;
        TacticsMessage.SendOptimizeTacticsMessage(m_currentType, troop, best =>
        {
            // By the time the answer comes the panel may be gone or show another troop, and the
            // suggestion fits only the troop it was asked for.
            if (IsLive && troop == m_currentTroop?.id) TakeUp(best);
        });
    }

    /// <summary>Each as if the player had done it.</summary>
    void TakeUp(List<Tactics> suggested)
    {
        if (m_infoProvider is not { } provider) return;
        HashSet<int> best = [.. suggested.Select(static tactic => tactic.id)];
        // ToList fixes the list before the loop begins to change what is carried.
        var missing = best.Except(Carried().Select(static tactic => tactic.id)).ToList();
        if (missing.Count == 0) GameUI.Message(UIUtility.GetLocal("TACTICS/ALREADY_BEST"));
        // Carried is asked again for each id, to follow the swaps already made. With best 1, 2, 3
        // and carried 2, 5, the missing are 1 and 3: 1 replaces 5, and 3 goes in with -1 once the
        // provider reports no carried tactic outside the best.
        foreach (var id in missing) provider.EquipTactics(id, Carried().Find(tactic => !best.Contains(tactic.id))?.id ?? -1);
        HideCards();

        List<Tactics> Carried() => provider.GetCurrentEquipedTactics() ?? [];
    }
}
