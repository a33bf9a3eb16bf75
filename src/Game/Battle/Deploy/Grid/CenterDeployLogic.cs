/*
 * Searches for a free cell through CanOccupy, column by column, and returns its world place, or
 * Vector3.Zero when the search finds none. It keeps no record of its answers: the caller must
 * occupy the cell before asking again, or the same one comes back.
 */
using System.Collections.Immutable;

namespace Quarnel;

/// <summary>Fills column after column from the middle row outwards; archers begin in the second.</summary>
public sealed class CenterDeployLogic(bool isAttacker) : IDeployLogic
{
    /// <summary>The footprint of one cell.</summary>
    [ProcessWide("never changes")]
    public static readonly IReadOnlyList<DeployGridPosition> DeployGrid = ImmutableList.Create(new DeployGridPosition(0, 0));

    public void Reset() { }

    public Vector3 GetPosition(string id, DeployAreaArmy? area, UnitType inType)
    {
        if (area == null) return Vector3.Zero;
        var isArcher = inType == UnitType.UNIT_ARCHER;
        var mid = area.gridSizeY / 2;
        var centreRow = area.gridOffsetY + mid;
        for (var i = 0; i < area.gridSizeX - 1; i++)
        {
            var column = area.gridOffsetX + (isArcher ? 1 - i : i);
            for (var away = 0; away <= mid; away++)
            {
                // With 12 rows and no offset the order is 6, 6, 5, 7, 4, 8 and so on to 0, 12; row
                // 12 is outside, so CanOccupy refuses it.
                if (GetValidWorldPos(area, column, centreRow - away, out var pos)) return pos;
                if (GetValidWorldPos(area, column, centreRow + away, out pos)) return pos;
            }
        }
        return Vector3.Zero;
    }

    public bool GetValidWorldPos(DeployAreaArmy area, int xx, int yy, out Vector3 pos)
    {
        // Mirrors the column for the side that does not attack: with 20 columns, 0 becomes 19, and
        // with an offset of -4, -4 becomes 15.
        if (!isAttacker) xx = area.gridSizeX - 1 - xx + 2 * area.gridOffsetX;
        var isFree = area.CanOccupy(null, new(xx, yy), DeployGrid);
        pos = isFree ? area.GridToWorld(xx, yy) : Vector3.Zero;
        return isFree;
    }
}
