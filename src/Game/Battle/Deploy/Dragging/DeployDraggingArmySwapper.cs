/*
 * Follows the finger with one army while the base class lets the one in its way step aside, and
 * settles both at the drop. A cancelled drag ends in OnDestroyed, which sends both home.
 */
namespace Quarnel;

/// <summary>Drags an army of one cell.</summary>
public sealed class DeployDraggingArmySwapper : DeploySwappingDrag
{
    protected override void OnFrame() => m_swapper?.Update();

    public override void OnDragMove(Vector2 current, Vector2 delta)
    {
        if (TryGetHeldPlace(current, delta, out var place)) PositionIsValid = Carry(place);
    }

    public override void OnDragEnd(Vector2 current)
    {
        Drop();
        // With no occupier left, the RestorePosition in OnDestroyed does nothing after a finished
        // drop.
        occupier = null;
        Node.Destroy(this);
        mgr.OrNone()?.TriggerArmyReleased();
    }

    /// <summary>A lesson may allow one cell only.</summary>
    public override bool TryChangePosition(DeployGridPosition gridPos) =>
        TActionDrag.IsFilterAccess(gridPos) && base.TryChangePosition(gridPos);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        DropSwapper();
        RestorePosition();
        occupier = null;
    }
}
