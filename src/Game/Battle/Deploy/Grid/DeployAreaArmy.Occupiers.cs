/*
 * Records in the cells who holds them, and in m_occupiers who has been placed. CanOccupy and
 * CanSwap change nothing; Occupy and Release update cells and list, both reading the footprint as
 * OccupyOrigin plus OccupyOffsets. A swap therefore releases both occupiers before either gets its
 * new origin.
 */
namespace Quarnel;

/// <summary>Who stands where. Whoever moves an occupier releases it first, then changes its origin, then occupies.</summary>
public partial class DeployAreaArmy
{
    /// <summary>They take their cells whenever the grid comes up, before any army is placed.</summary>
    public List<DeployObstacle> obstacles = [];

    /// <summary>
    /// True when the whole footprint is on the grid and free or already held by the same occupier;
    /// a null occupier needs free cells. Missing offsets refuse, an empty list passes.
    /// </summary>
    public bool CanOccupy(IDeployOccupier? occupier, DeployGridPosition center, IReadOnlyList<DeployGridPosition>? offsets)
    {
        if (offsets is null) return false;
        for (var i = 0; i < offsets.Count; i++)
            if (!IsOpenTo(occupier, GetCell(center + offsets[i]))) return false;
        return true;
    }

    /// <summary>Only what covers one cell changes places.</summary>
    public bool CanSwap(IDeployOccupier? occupier, DeployGridPosition center, IReadOnlyList<DeployGridPosition>? offsets,
        out IDeployOccupier? otherOccupier)
    {
        otherOccupier = null;
        if (offsets is null || offsets.Count > 1) return false;
        if (GetCell(center)?.occupier is not { CanSwap: true } holder || holder == occupier) return false;
        otherOccupier = holder;
        return true;
    }

    public bool Occupy(IDeployOccupier? occupier)
    {
        if (occupier?.OccupyOffsets is not { } offsets) return false;
        // The bounds start at zero, so the origin counts as covered: offsets (0, 0) and (1, 0)
        // give a marker 2 cells wide and 1 deep.
        int minX = 0, maxX = 0, minY = 0, maxY = 0;
        foreach (var offset in offsets)
        {
            minX = Math.Min(minX, offset.x);
            maxX = Math.Max(maxX, offset.x);
            minY = Math.Min(minY, offset.y);
            maxY = Math.Max(maxY, offset.y);
            var cell = GetCell(occupier.OccupyOrigin + offset);
            if (!IsOpenTo(occupier, cell)) return false;
            cell!.occupier = occupier;
        }

        var place = GridToWorld(occupier.OccupyOrigin);
        occupier.OccupierWorldPosition = place;
        if (occupier.OccupierIndicator == null)
        {
            occupier.OccupierIndicator =
                CreateOccupierIndicator(occupiedIndicatorPrefab, place + OCCUPIER_INDICATOR_OFFSET, maxX - minX + 1, maxY - minY + 1);
        }
        MoveMarker(occupier, place);
        // The list does not check for duplicates, so the occupier must have been released before
        // it is placed again.
        m_occupiers.Add(occupier);
        return true;
    }

    /// <summary>Claims one free cell; the occupier is neither moved nor listed.</summary>
    public bool Occupy(int x, int y, IDeployOccupier occupier)
    {
        if (GetCell(x, y) is not { IsOccupied: false } cell) return false;
        cell.occupier = occupier;
        return true;
    }

    public void Release(IDeployOccupier? occupier)
    {
        if (occupier is null) return;
        foreach (var offset in occupier.OccupyOffsets ?? [])
        {
            // A cell that the occupier does not hold ends the work at once, with the occupier
            // still listed; an origin changed too early can lead here.
            if (GetCell(occupier.OccupyOrigin + offset) is not { } cell || cell.occupier != occupier) return;
            cell.occupier = null;
        }
        m_occupiers.Remove(occupier);
    }

    /// <summary>
    /// Its own cells count as open, so an army of two cells can shift by one onto half of its old
    /// place.
    /// </summary>
    static bool IsOpenTo(IDeployOccupier? occupier, CellInfo? cell) => cell is not null && (!cell.IsOccupied || cell.occupier == occupier);

    void PlaceObstacles()
    {
        foreach (var obstacle in obstacles) obstacle.DoObstacle(this);
    }
}
