namespace Quarnel;

/// <summary>A drag of one cell, which may change places with whoever stands under the finger.</summary>
public abstract class DeploySwappingDrag : DeployDraggingObject
{
    protected DeploySwapper? m_swapper;

    public override void Init()
    {
        base.Init();
        DropSwapper();
        if (mgr != null && occupier is not null && Area is { } area) m_swapper = new(mgr, area, occupier);
    }

    protected override bool EnterCell(DeployAreaArmy area, DeployGridPosition cell)
    {
        m_swapper?.UpdateDrag(area.GetCell(cell));
        return area.CanOccupy(occupier, cell, occupier!.OccupyOffsets) || area.CanSwap(occupier, cell, occupier.OccupyOffsets, out _);
    }

    /// <summary>Puts the occupier down under the finger, or else back.</summary>
    protected void Drop()
    {
        if (!IsValid || occupier is null) return;
        if (!PositionIsValid || !TryChangePosition(m_currentPos))
        {
            DropSwapper();
            RestorePosition();
        }
        Area?.UpdateOccupierCell(occupier);      // a refused cell has left the mark red
    }

    public virtual bool TryChangePosition(DeployGridPosition gridPos)
    {
        if (Area is not { } area || occupier is null) return false;
        var partner = m_swapper?.Occupier;
        var isFree = area.CanOccupy(occupier, gridPos, occupier.OccupyOffsets);
        var isSwap = area.CanSwap(occupier, gridPos, occupier.OccupyOffsets, out var other) && other == partner;
        if (!isFree && !isSwap) return false;

        m_currentPos = gridPos;
        area.Release(occupier);
        area.Release(partner);
        occupier.OccupyOrigin = gridPos;
        var isPlaced = area.Occupy(occupier);
        if (partner is not null) m_swapper!.Commit();
        m_swapper = null;
        mgr!.UpdateDeployAbilityTargetIndicators(occupier, gridPos, final: true);
        occupier.PlayDropFXs();
        return isPlaced;
    }

    /// <summary>Whoever has stepped aside goes home.</summary>
    protected void DropSwapper()
    {
        m_swapper?.Release();
        m_swapper = null;
    }
}
