/*
 * Draws the team's rows of slots and passes taps, drags and presses on units to the provider. A
 * tap changes nothing here by itself: the provider's event comes back to
 * HandleUnitSelectedChanged, which marks the unit in the reserve and has RedrawRow read the
 * selected units anew. FillSlots turns those units into records for the slots by the limits in
 * m_slotInfo, which therefore has to be set before a row is drawn. The hero row is cleared and
 * built by hand, while the other rows go through RowList.
 */
namespace Quarnel;

/// <summary>The team's rows of slots, and what fingers do to units.</summary>
public partial class GameScreenBasicEditTeam
{
    public Grid? grideSelected, grideTroopSelected, grideSpellSelected, grideStructureSelected;
    public Node? troopHeading, auxiliaryHeading, heroesAlone;
    public Template? tableItemPrefab, troop3DPrefab, spellDeployedItem, structureDeployedItem;

    protected virtual void CreateHeroSelected(List<UIBattlePlayerHeroInfo> heroes)
    {
        if (grideSelected is null) return;
        // The saved teams follow the hero row: once the last hero leaves it, their save state is
        // set to false.
        foreach (var preset in PresetItems) preset.SetSaveState(heroes.Count > 0);
        QUtility.ClearChildren(grideSelected.Node);
        foreach (var slot in FillSlots(heroes, UnitClass.HERO))
        {
            // An empty slot can still be clicked unless it is locked, but only a filled one can be
            // pressed or dragged.
            var isFilled = slot.id != "";
            var made = SnapshotUtility.CreateUIHeroItem(slot, tableItemPrefab, grideSelected.Node, isReserver: false,
                clickable: !slot.isLock, pressable: isFilled, draggable: isFilled,
                isFilled ? HeroItemStatus.Common : HeroItemStatus.Empty, iconIs3D: isFilled);
            // Only filled slots get a name of their own, made of "EditTeamRelease_" and the hero's
            // id.
            if (!isFilled || made is null) continue;
            made.Name = UIUtility.Format("EditTeam{0}_{1}", "Release", slot.id);
            GameButton.ScriptSetup(made, made.Name);
        }
        grideSelected.Reposition();
    }

    protected virtual void HandleUnitSelectedChanged(string id, bool selected)
    {
        MarkReserve(heroWrapHelper.Node, id, selected);
        var uc = HeroMgr.GetUnitClass(id);
        RedrawRow(uc);
        SetBaseInfo();
        // The notice depends on free troops and open troop slots, so a change to another class
        // cannot alter it.
        if (uc == UnitClass.TROOP) UpdateTroopNotice();
    }

    /// <summary>
    /// Inactive items count too, so the reserve list and the preset page are kept up to date even
    /// while the other one is on view.
    /// </summary>
    protected static IEnumerable<T> ItemsIn<T>(Node? root) where T : Component => root == null ? [] : root.GetAllDown<T>(inactiveToo: true);

    protected static void HideTips() => GameUI.Common.OrNone()?.HideToolTips(null);

    void HandleHeroSelectedChanged(string id, bool selected)
    {
        // Heroes also appear inside the saved teams, so they are marked there before the handling
        // that all units share.
        MarkReserve(presetRoot?.Node, id, selected);
        HandleUnitSelectedChanged(id, selected);
    }

    static void MarkReserve(Node? list, string id, bool selected)
    {
        // Every item with this id is marked, since one hero may stand in several saved teams.
        foreach (var item in ItemsIn<UIBattlePlayerHeroItem>(list).Where(item => item.heroID == id))
        {
            item.SetClickable(true);
            item.SetStatus(selected ? HeroItemStatus.Selected : HeroItemStatus.Common);
        }
    }

    void RedrawRow(UnitClass uc)
    {
        // Without a provider or a list for this class, the row stays as it was drawn.
        if (m_infoProvider?.GetSelectedUnits(uc) is not { } units) return;
        switch (uc)
        {
            case UnitClass.HERO: CreateHeroSelected(units); break;
            case UnitClass.TROOP: CreateUnitSelected(units, uc, grideTroopSelected, troop3DPrefab); break;
            case UnitClass.SPELL: CreateUnitSelected(units, uc, grideSpellSelected, spellDeployedItem); break;
            case UnitClass.STRUCTURE: CreateUnitSelected(units, uc, grideStructureSelected, structureDeployedItem); break;
        }
    }

    void CreateUnitSelected(List<UIBattlePlayerHeroInfo> units, UnitClass uc, Grid? row, Template? template)
    {
        if (row is null || template is null) return;
        // Members beyond the unlocked slots are cut off first: with three slots unlocked and four
        // members, the fourth is not drawn. FillSlots then adds the empty and locked slots.
        var slots = FillSlots([.. units.Take(m_slotInfo.unlockSlot(uc))], uc);
        RowList.Fill(row, template, slots, (UIDeployItem item, UIBattlePlayerHeroInfo slot) =>
        {
            // An empty slot has no unit to show a tip for, so it gets no press handling.
            if (slot.id != "") item.InitPress();
            if (item is UITroop3DItem troop)
            {
                item.Node.Name = "troopDeploy_" + slot.id;
                troop.iconIs3D = true;
                troop.SetContent(slot);
            }
            else if (item is UIUnit3DItem unit)
            {
                // Spells and structures are named after their template, so the slots of one row
                // share a name, while troop slots carry the unit's id.
                item.Node.Name = RESERVE_NAME + template.Name;
                GameButton.ScriptSetup(item.Node, item.Node.Name);
                unit.iconIs3D = false;
                unit.SetContent(slot);
            }
        });
    }

    /// <summary>
    /// A record for each slot: the members, then empty, new and locked ones; none for a slot that no level opens.
    /// A new slot that is filled is new no longer.
    /// </summary>
    List<UIBattlePlayerHeroInfo> FillSlots(List<UIBattlePlayerHeroInfo> members, UnitClass uc)
    {
        var slots = new List<UIBattlePlayerHeroInfo>();
        // Take five slots in total, three normally unlocked, four unlocked and two members. Slots
        // 0 and 1 hold the members, 2 is empty, 3 is empty and new, and 4 is locked if
        // GetSlotLevel for slot number 5 is above zero, or else left out.
        for (var i = 0; i < m_slotInfo.totalSlot(uc); i++)
        {
            var isNew = i >= m_slotInfo.normalUnlockSlot(uc);
            if (i < members.Count)
            {
                if (isNew) m_slotInfo.UpdateTeamSlot((int)uc, -1);
                slots.Add(members[i]);
            }
            else if (i < m_slotInfo.unlockSlot(uc)) slots.Add(new() { unitClass = uc, isNew = isNew });
            else if (PlayerMgr.GetSlotLevel(uc, i + 1) > 0) slots.Add(LockedSlot(uc, i + 1));
        }
        return slots;
    }

    /// <summary>
    /// The number counts from one, unlike the index in FillSlots, and the tip and the sign both use
    /// it.
    /// </summary>
    static UIBattlePlayerHeroInfo LockedSlot(UnitClass uc, int number) => new()
    {
        unitClass = uc,
        isLock = true,
        lockTip = PlayerMgr.GetSlotLockTip(uc, number),
        lockSign = UIUtility.Format(UIUtility.GetLocal("EDITTEAM/SLOT_LEVEL"), PlayerMgr.GetSlotLevel(uc, number)),
    };

    public void OnUnitReserveClicked(string id)
    {
        // The id alone decides which provider call is made; a unit of another class is ignored.
        switch (HeroMgr.GetUnitClass(id))
        {
            case UnitClass.HERO: OnHeroSelectedClicked(id); break;
            case UnitClass.TROOP: TroopDeploySelected(id); break;
            case UnitClass.STRUCTURE or UnitClass.SPELL: UnitDeploySelected(id); break;
        }
    }

    public void OnHeroSelectedClicked(string id) => m_infoProvider?.HeroSelected(id);

    public void TroopDeploySelected(string id) => m_infoProvider?.TroopSelected(id);

    public void UnitDeploySelected(string id) => m_infoProvider?.UnitSelected(id);

    public void OnHeroDragSwap(List<string> ids) => m_infoProvider?.SwapHero(ids);

    public void OnUnitDragSwap(List<string> ids) => m_infoProvider?.SwapUnit(ids);

    public void OnHeroSelected(UIBattlePlayerHeroItem item) => ShowTips(item, item.heroID);

    public void OnTroopPressSelected(UITroopDeployItem item) => ShowTips(item, item.troopId);

    public void OnUnitPressSelected(UIUnitDeployItem item) => ShowTips(item, item.id);

    public void OnHeroPressRelease() => HideTips();

    public void OnTroopPressRelease() => HideTips();

    public void OnUnitPressRelease(UIUnitDeployItem item) => HideTips();

    void ShowTips(Component item, string id)
    {
        // When the provider has no tips for this unit, an earlier unit's tip is taken down rather
        // than left standing.
        if (m_infoProvider?.GetHeroTips(id) is { } tips) GameUI.Common?.ShowHeroTips(UIUtility.PlaceOnCanvas(item.Node), tips);
        else HideTips();
    }
}
