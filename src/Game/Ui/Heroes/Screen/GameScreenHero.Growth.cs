/*
 * Opens the inventories through which a unit or artifact grows, and passes the chosen items on.
 * OnInventoryOpen hides the parts of the page and OnInventoryClose brings them back according to
 * the tab in use. A single use goes through UseInventoryItem; a hold goes through
 * PreUseInventoryItem and has to end with EndPreUseInventoryItem. In each case Eater decides
 * whether the unit or the artifact gets the item. A summon is only requested here, and
 * SetSummonContent finishes it when HeroMgr reports the new unit.
 */
namespace Quarnel;

/// <summary>Stars, experience, equipment, stones and summoning.</summary>
public sealed partial class GameScreenHero
{
    public GameDialogInventoryHero heroInventoryPanel = null!;
    public GameDialogInventoryCraft? heroEquipInventoryPanel;
    public UIHeroRelicFromPanel? heroRelicFromPanel;
    public Button? btnList;

    HeroMgr? m_summoner;        // from whom a summoned unit is awaited

    public void ShowLevelUpInventory() => OpenPowerUp(InventoryScreenType.LEVELUP);

    public void ShowHeroStarUpInventory() => OpenPowerUp(InventoryScreenType.STARUP);

    /// <summary>
    /// Opens only if the provider can tell where the stones come from. The ability popup gives way
    /// to this panel, as this panel does to the popup in ShowPopPanel.
    /// </summary>
    public void OnButtonAddStoneClicked()
    {
        if (heroRelicFromPanel == null || m_infoProvider?.GetHeroStoneFrom() is not { } stone) return;
        heroRelicFromPanel.SetContent(stone);
        heroRelicFromPanel.Show(true);
        HidePopInfo();
    }

    public void OnButtonHeroSummonClicked()
    {
        if (m_infoProvider is null || !ButtonMgr.Instance.NotifyButtonActivate("HeroSummon")) return;
        m_infoProvider.SummonHero();

        // An earlier wait is ended first; otherwise two clicks would leave two handlers, and one
        // answer would be handled twice.
        StopWaitingForSummon();
        m_summoner = owner?.HeroMgr;
        m_summoner?.handleSummonHero += SetSummonContent;
    }

    public void OnButtonHeroEvolveClicked() => m_infoProvider?.EvolveHero();

    public void ShowArtifactStarUpInventory(Artifact artifact) => heroInventoryPanel.OnOpen(artifact, InventoryScreenType.STARUP);

    public void HandleInventoryUnitSelected(string id)
    {
        HideHeroInventory();
        SelectUnitById(id);
    }

    public void OnHeroRelicFromViewClose(bool goToFind) => m_keepDoorOpen = goToFind;

    /// <summary>
    /// Undoes OnInventoryOpen. It does nothing if the screen itself is no longer in view. Tactics
    /// and runes are reached by switching to their tab again with a message, the artifact tab
    /// restores its own page, and any other tab leads to the abilities.
    /// </summary>
    public void OnInventoryClose()
    {
        if (m_infoProvider is null || !Node.ActiveInScene) return;
        ShowTabBars();
        buttonsGo.Show(true);
        awakeningDoor.Show(true);
        ShowCouncilDoor();
        tableUnitBtns.Show(true);
        tableUnitBtns?.Reposition();

        // The troop bar is asked only while it is shown, because its filter can still be read when
        // it is hidden.
        if (troopTabMgr is { Node.Active: true, currentTabFilter: "troopTactics" }) troopTabMgr.SwitchToTab("troopTactics", sendMessage: true);
        else if (tabMgr.currentTabFilter == "runes") tabMgr.SwitchToTab("runes", sendMessage: true);
        else if (tabMgr.currentTabFilter == "artifact") ReturnToArtifactPage();
        else ReturnToAbilityPage();
    }

    public void OnInventoryOpen(InventoryScreenType type)
    {
        wardrobe.Close();
        HidePopInfo();
        panelEvolveup.Show(false);
        buttonsGo.Show(false);
        // OnInventoryClose has to bring these back, directly or through a tab, so a part added
        // here needs its return there.
        Component?[] covered = [awakeningDoor, btnCouncil, tableUnitBtns, artifactPanel, panelAbility, runesPanel, tacticsPanel, tabMgr, troopTabMgr];
        foreach (var part in covered) part.Show(false);
    }

    public void UseInventoryItem(string itemId)
    {
        // TargetOf gives a target only when the provider is there, which is why the ! holds.
        if (TargetOf(itemId) is { } target) m_inventoryInfoProvider!.UseInventoryItem(itemId, target);
        // A single use is complete in itself, so the next card starts from its own old level
        // instead of adding to this one.
        m_grownSoFar = null;
    }

    /// <summary>
    /// Uses one item at a time and leaves m_grownSoFar alone, so that the cards of one hold add up.
    /// </summary>
    public void PreUseInventoryItem(string itemId)
    {
        if (TargetOf(itemId) is { } target) m_inventoryInfoProvider!.PreUseInventoryItem(itemId, 1, target);
    }

    /// <summary>A hold also ends because the screen closes, and what was shown still has to be sent.</summary>
    public void EndPreUseInventoryItem(string itemId)
    {
        m_grownSoFar = null;
        // TargetOf is passed by on purpose: neither a button that refuses nor a provider already
        // gone may keep the items used so far from being sent. ItemsSnapshot then takes the
        // provider's place.
        var bag = m_inventoryInfoProvider ?? ItemsSnapshot.Instance;
        if (ItemMgr.GetInfo(itemId) is { } item && Eater(item) is { } target) bag.EndPreUseInventoryItems(itemId, target, IsTroop: false);
    }

    public void OnHeroEquipButtonClicked(UIHeroEquipButton button)
    {
        if (m_infoProvider is null) return;
        if (button.Info is not { itemId: not "" } slot)
        {
            Log.Warn("Item id should not be empty.");
            return;
        }

        if (!ButtonMgr.Instance.NotifyButtonActivate(button.ButtonName)) return;
        heroEquipInventoryPanel?.OnOpen(new UIHeroEquipInfo
        {
            heroId = m_currentHero,
            inventoryInfo = m_inventoryInfoProvider,
            heroInfoProvider = m_infoProvider,
            itemId = slot.itemId,
            slotIndex = button.index,
            equiped = slot.equiped,
        });
    }

    public void OpenArtifactPanelLevelUp(Artifact artifact) => heroInventoryPanel.OnOpen(artifact, InventoryScreenType.LEVELUP);

    void WireGrowth()
    {
        btnList?.OnClick.Add(HandleOnBtnListClick);
        heroRelicFromPanel?.abilityPanel = panelAbility;
    }

    void HandleOnBtnListClick() => OpenPowerUp(InventoryScreenType.ALL);
    void HideHeroInventory() => heroInventoryPanel.OnHide();

    void OpenPowerUp(InventoryScreenType mode)
    {
        if (Unit is { } unit) heroInventoryPanel.OnOpen(unit, mode);
    }

    /// <summary>
    /// The page is filled only if it was hidden; one already open stays as it is.
    /// </summary>
    void ReturnToAbilityPage()
    {
        if (!panelAbility.Node.Active) OpenAbilityPage(isUpdate: false);
        panelAbility.Show(true);
        artifactPanel.Show(false);
    }

    /// <summary>
    /// A page already open is left alone. Otherwise the artifact is looked up by id, since the
    /// inventory may have changed it, and without one the page is not opened.
    /// </summary>
    void ReturnToArtifactPage()
    {
        if (artifactPanel.Node.Active) return;
        if (ArtifactMgr.GetArtifact(artifactPanel.curArtifact?.id ?? 0) is not { } artifact)
        {
            Log.Error("can not find artifact");
            return;
        }
        artifactPanel.Show(true);
        panelAbility.Show(false);
        RefreshArtifactPage(artifact);
    }

    /// <summary>The unit or artifact that gets an item's experience; null if the item is not to be used.</summary>
    string? TargetOf(string itemId)
    {
        // The button is notified last, and only for an item that exists, so an id that fails an
        // earlier check never reaches ButtonMgr.
        if (string.IsNullOrEmpty(itemId)) Log.Warn("OnItemClicked empty ItemId");
        else if (m_inventoryInfoProvider is null) Log.Warn("InventoryInfoProvider is null");
        else if (ItemMgr.GetInfo(itemId) is { } item && ButtonMgr.Instance.NotifyButtonActivate("ExpItem_" + itemId)) return Eater(item);
        return null;
    }

    /// <summary>
    /// The unit comes first: an item that suits the class of the current hero goes to him even
    /// while an artifact is selected. Otherwise it goes to that artifact if the item is meant for
    /// artifacts, and if neither fits the result is null.
    /// </summary>
    string? Eater(ItemDef item)
    {
        if (HeroMgr.GetDef(m_currentHero) is { } def && item.IsUnitExpItem(def.unitClass)) return m_currentHero;
        return item.IsArtifactExpItem() && artifactPanel.curArtifact is { } artifact ? ArtifactMgr.GetNameId(artifact) : null;
    }

    void RecoveryShowEquipCraftDialog()
    {
        if (heroEquipInventoryPanel is not { } craft) return;
        craft.Show(true);
        // The shard page opens only if the item can be crafted and its last link is a shard;
        // otherwise it is the general one.
        if (craft.IsCraftable && craft.IsLastLinkShard) craft.SetButtonShardInfoClick(true);
        else craft.SetButtonInfoClick(true);
    }

    void HideEquipCraftDialog() => heroEquipInventoryPanel.Show(false);

    /// <summary>
    /// Uses the manager that was remembered, not the owner's present one, so the handler is removed
    /// where it was added. Without a wait it does nothing.
    /// </summary>
    void StopWaitingForSummon()
    {
        m_summoner?.handleSummonHero -= SetSummonContent;
        m_summoner = null;
    }

    void SetSummonContent(UIHeroSummonedInfo info)
    {
        // One answer ends the wait, so units summoned later by other means do not come through
        // here.
        StopWaitingForSummon();
        if (Viewer is not { } viewer) return;
        // The answer carries a hero id while m_currentHero is a definition's id, so it is
        // translated before comparing.
        var isOnStage = HeroMgr.GetDefIdFromHeroId(info.id) == m_currentHero;
        // The list is touched only if it holds the new unit; a unit of another kind than the one
        // listed leaves it as it was.
        if (ListUnits() is { } units && units.Exists(unit => unit.id == info.id)) unitSelectListViewer.OnHeroSummon(units, info.id);
        SoundMgr.PlayUISound("new_hero_summon_statue_break");
        // He may have turned to somebody else while the realm was asked.
        if (isOnStage) viewer.Summon();
        else DoLoadHero(changeArtifact: false);

        // Sends at most one trigger, tested in this order; a unit that is none of the three sends
        // nothing.
        if (info.IsSpell) TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.SpellGot);
        else if (info.IsTrap) TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.TrapGot);
        else if (info.IsTower) TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.TowerGot);
    }
}
