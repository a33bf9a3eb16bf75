/*
 * Moves tactics between the player's bag and a troop without waiting for the server. A change is
 * made on a Hero built from the troop's info, handed to HeroMgr.UpdateUnit, and listeners are then
 * told through NotifyUpdate. EquipTactics calls RemoveTactics first when the troop is full;
 * ReassignTactics builds on RemoveAllTactics.
 */
namespace Quarnel;

/// <summary>Tactics move at once; the server only confirms.</summary>
public sealed partial class TacticsSnapshot
{
    /// <param name="inTroopId">The one that makes room if the troop is full; -1 for none.</param>
    public bool EquipTactics(int tacticsId, int inTroopId)
    {
        if (upperSnapshot?.CurrentUnit?.id is not { } troopId || owner?.GetTactics(tacticsId) is not { } tactic) return false;
        // Kept as it was before any exchange, so that UpdateUnit can compare across both steps.
        if (CopyOfTroop(troopId) is not { TacticsData: { } data } before) return false;
        if (TacticsMgr.GetSetDef(tactic.setSerial).set != data.selectedTactics) return GearRules.Refuse("TACTICS/TACTIC_NOT_MATCH_SELECTED");

        var isFull = data.tactics.Count >= maxTacticsCount;
        if (isFull && inTroopId < 0) return GearRules.Refuse("TACTICS/TROOP_HAS_FULL_TACTICS");
        // With 3 worn of 3, inTroopId must be one of those worn; otherwise this fails before
        // anything has changed.
        if (isFull && !RemoveTactics(inTroopId, troopId, isReplace: true)) return false;

        owner.RemoveTactics(tacticsId);
        // Built again, because RemoveTactics may just have updated the unit and the first copy
        // would bring the removed tactic back.
        var troop = CopyOfTroop(troopId)!;
        troop.TacticsData!.tactics.Add(tactic);
        owner.HeroMgr.UpdateUnit(troop, UnitChange.Tactic, isFull ? before : null);
        TacticsMessage.SendEquipTacticsReq(troopId, tacticsId);
        NotifyUpdate(tacticsId);
        return true;
    }

    /// <param name="isReplace">Another one follows: the bag may be full, and the change of stats is told with that one.</param>
    public bool RemoveTactics(int tacticsId, string troop, bool isReplace)
    {
        if (owner is null || string.IsNullOrEmpty(troop) || tacticsId < 0) return false;
        // An exchange skips this check, since EquipTactics takes the new tactic out of the bag
        // right afterwards.
        if (!isReplace && owner.Tactics.Count == GetTacticsMaxCount()) return GearRules.Refuse("ERROR/NOT_ENOUGH_SPACE");
        if (CopyOfTroop(troop) is not { TacticsData: { } data } copy) return false;
        if (data.tactics.Find(worn => worn.id == tacticsId) is not { } tactic) return false;

        TacticsMessage.SendRemoveTacticsReq(troop, tacticsId, isReplace);
        copy.RemoveTactic(tactic);
        owner.AddTactics(tactic, false);
        owner.HeroMgr.UpdateUnit(copy, isReplace ? UnitChange.Quiet : UnitChange.Tactic);
        NotifyUpdate(tacticsId);
        return true;
    }

    /// <summary>Tells the server nothing, and lets the bag overflow.</summary>
    public bool RemoveAllTactics(string troop)
    {
        if (owner is null || CopyOfTroop(troop) is not { TacticsData: { } data } copy) return false;
        foreach (var tactic in data.tactics)
        {
            owner.AddTactics(tactic, false);
            NotifyUpdate(tactic.id);
        }
        // Emptied only after the loop, because changing a List while foreach walks it throws.
        data.tactics.Clear();
        owner.HeroMgr.UpdateUnit(copy, UnitChange.Tactic);
        return true;
    }

    /// <summary>The caller has sent the request.</summary>
    public bool ReassignTactics(string troop)
    {
        if (!RemoveAllTactics(troop)) return false;
        // The unit itself this time, not a copy, so its power and the panel must be refreshed by
        // hand.
        var unit = HeroMgr.GetUnit(troop, false)!;
        unit.TacticsData!.selectedTactics = "";
        unit.UpdatePower();
        UITroopTacticsPanel.troopInfoUpdate?.Invoke(unit, true);
        return true;
    }

    /// <summary>
    /// Null for an empty id, an unknown unit or one that is not of class TROOP; callers treat that
    /// as a refusal.
    /// </summary>
    static Hero? CopyOfTroop(string? id) =>
        !string.IsNullOrEmpty(id) && HeroMgr.GetUnit(id, false) is { Def.unitClass: UnitClass.TROOP } troop ? new(troop.info) : null;
}
