/*
 * Tracks which army and which spell are selected, and tells listeners through onArmySelect.
 * Selecting one kind clears the other, and highlights are taken from the old occupier before the
 * new one gets its own. SelectArmy and SetCurOccupier also drive the state machine, whose entry
 * into Idle calls back to UnselectArmy and UnSelectSpell. UnselectArmy forgets the pressed object
 * as well.
 */
namespace Quarnel;

/// <summary>The selected army and the selected spell.</summary>
public sealed partial class DeployMgr
{
    /// <summary>False forbids the selection.</summary>
    public delegate bool SelectPreHandler(int armyId, bool select);

    public SelectPreHandler? armySelectPreHandler;

    Army? m_selectedDeployOccupier;
    IDeployOccupier? m_spellOccupier;

    /// <summary>An army's id, its card, and whether it is selected; 0 and no card when nothing is.</summary>
    public event Action<int, UIArmyAbilityInfo?, bool>? onArmySelect;
    public event Action<int, UIArmyAbilityInfo?>? onArmyAbilitySelect;

    public void SelectArmy(int id) => SelectArmy(CombatObjMgr.Instance.GetArmy(id));

    public void SelectArmy(Army? army)
    {
        if (army == null)
        {
            // The fields are not cleared here: the trigger leads to Idle, whose entry clears them.
            // Where the state does not permit it, nothing happens.
            Fire(Trigger.ArmyUnselect);
            return;
        }
        // Both checks come before any change, so a refused selection leaves the old one whole.
        if (!m_sm.CanFire(Trigger.ArmyPressed) || !MaySelect(army)) return;
        // When the same army is chosen again, its highlight goes off here and on again below, so
        // this must come first.
        Unhighlight(m_selectedDeployOccupier, armyDeployArea);
        UnSelectSpell();
        m_selectedDeployOccupier = army;
        army.IsHighlighted = true;
        Fire(Trigger.ArmyPressed);
        armyDeployArea.OrNone()?.UpdateOccupierCell(army);
        Announce(army, selected: true);
    }

    /// <summary>Shows the first of the player's armies as selected; the state stays.</summary>
    public void DefaultSelectAmry()
    {
        if (CombatObjMgr.Instance.GetAllArmies().FirstOrDefault(static army => army.IsFriend(Team.TEAM_FRIEND)) is not { } first) return;
        // No area is passed, so the old army loses its highlight but its cell is not redrawn.
        Unhighlight(m_selectedDeployOccupier, null);
        m_selectedDeployOccupier = first;
        first.IsHighlighted = true;
        armyDeployArea.OrNone()?.UpdateOccupierCell(first);
        Announce(first, selected: true);
    }

    public void UnselectArmy()
    {
        if (m_curArmy != null) m_curArmy.CanShowPath = false;
        Unhighlight(m_selectedDeployOccupier, armyDeployArea);
        m_selectedDeployOccupier = null;
        // Listeners hear of it only if something had been pressed, so repeated calls do not
        // announce twice.
        if (m_selectedObject is null) return;
        m_selectedObject = null;
        AnnounceNoSelection();
    }

    public void UnSelectSpell()
    {
        Unhighlight(m_spellOccupier, SpellDeployArea);
        m_spellOccupier = null;
    }

    public void UnselectArmyAbility()
    {
        m_selectedObject = null;
        onArmyAbilitySelect?.Invoke(0, null);
    }

    public void SetCurOccupier(IDeployOccupier? occupier)
    {
        Unhighlight(m_spellOccupier, SpellDeployArea);
        // The army goes first, because this announces an empty selection; a card for the new spell
        // must be announced after this method returns.
        UnselectArmy();
        if (occupier is null) return;
        m_spellOccupier = occupier;
        occupier.IsHighlighted = true;
        SpellDeployArea?.UpdateOccupierCell(occupier);
        TriggerSpellPressed();
    }

    static void Unhighlight(IDeployOccupier? occupier, DeployAreaArmy? area)
    {
        // An occupier can be gone while a field still holds it.
        if (!Live.Exists(occupier)) return;
        occupier!.IsHighlighted = false;
        if (occupier.OccupierIndicator != null) area.OrNone()?.UpdateOccupierCell(occupier);
    }

    /// <summary>
    /// No handler means yes. One press may ask twice, in PressArmy and again in SelectArmy.
    /// </summary>
    bool MaySelect(Army army) => armySelectPreHandler?.Invoke(army.ArmyId, true) ?? true;

    void Announce(Army army, bool selected) => onArmySelect?.Invoke(army.ArmyId, GetAbilityInfo(army), selected);

    void AnnounceNoSelection() => onArmySelect?.Invoke(0, null, false);
}
