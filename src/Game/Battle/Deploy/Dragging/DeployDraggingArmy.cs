/*
 * Carries an army across the grid as a preview and settles it on release. Carry in the base class
 * moves the army and calls EnterCell when a new cell is reached; m_canOccupyCurrent keeps that
 * answer for further moves inside the cell. The drop tries the last clamped cell, and a refusal
 * puts the army back.
 */
namespace Quarnel;

/// <summary>Drags an army of several cells. It changes places with nobody; dropped beyond the grid, it takes the nearest cell.</summary>
public sealed class DeployDraggingArmy : DeployDraggingObject
{
    bool m_canOccupyCurrent = true;

    public override void Init()
    {
        base.Init();
        if (IsValid) DeployAreaArmy.SetOccupiedIndicator(occupier!.OccupierIndicator, Area!.cellMatOccupiedValid);
    }

    public override void OnDragMove(Vector2 current, Vector2 delta)
    {
        // Carry must run first, since its call to EnterCell renews m_canOccupyCurrent.
        if (TryGetHeldPlace(current, delta, out var place)) PositionIsValid = Carry(place) && m_canOccupyCurrent;
    }

    protected override bool EnterCell(DeployAreaArmy area, DeployGridPosition cell)
    {
        m_canOccupyCurrent = area.CanOccupy(occupier, cell, occupier!.OccupyOffsets);
        return m_canOccupyCurrent;
    }

    public override void OnDragEnd(Vector2 current)
    {
        if (IsValid && !TryChangePosition(m_currentPos)) RestorePosition();
        Node.Destroy(this);
        mgr.OrNone()?.TriggerArmyReleased();
    }

    public bool TryChangePosition(DeployGridPosition gridPos)
    {
        if (!Area!.CanOccupy(occupier, gridPos, occupier!.OccupyOffsets)) return false;
        m_currentPos = gridPos;
        // Release finds the cells through OccupyOrigin, so it must come before the origin changes.
        Area.Release(occupier);
        occupier.OccupyOrigin = gridPos;
        var isPlaced = Area.Occupy(occupier);
        mgr!.UpdateDeployAbilityTargetIndicators(occupier, gridPos, final: true);
        return isPlaced;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        PositionIsValid = true;
        if (!IsValid) return;
        // After a successful drop the two agree; a drag cancelled over another cell goes home
        // here.
        if (m_currentPos != occupier!.OccupyOrigin) RestorePosition();
        DeployAreaArmy.SetOccupiedIndicator(occupier.OccupierIndicator, Area!.cellMatOccupied);
    }
}
