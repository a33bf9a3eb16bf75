/*
 * Dresses the grid and the markers of its occupiers. SetGridHighlighted switches the surface and
 * then passes over the listed occupiers, whose look UpdateOccupierCell chooses; a drag sets its
 * marker's material directly through SetOccupiedIndicator. Occupy has CreateOccupierIndicator make
 * a marker for an occupier without one, and MoveMarker shifts it afterwards.
 */
namespace Quarnel;

/// <summary>The grid's surface and the marks on taken cells.</summary>
public partial class DeployAreaArmy
{
    public static Vector3 OCCUPIER_INDICATOR_OFFSET => new(0, 0.01f, 0);

    public Renderer? gridRenderer;
    public Material? cellMatFree, cellMatFreeHighlight;
    public Material? cellMatOccupied, cellMatOccupiedHighlight, cellMatOccupiedValid, cellMatOccupiedInvalid;
    public Node? occupiedIndicatorPrefab;

    bool m_highlighted;

    public void SetGridHighlighted(bool highlight)
    {
        if (highlight == m_highlighted) return;
        // The flag is set before the loop, because UpdateOccupierCell reads it to choose the
        // material.
        m_highlighted = highlight;
        UpdateGridMaterial(highlight ? cellMatFreeHighlight : cellMatFree);
        foreach (var occupier in m_occupiers) UpdateOccupierCell(occupier);
    }

    public void UpdateOccupierCell(IDeployOccupier occupier)
    {
        // The grid's highlight counts for an occupier that is not highlighted itself; its own
        // highlight outranks it.
        var unselected = m_highlighted ? cellMatOccupiedHighlight : cellMatOccupied;
        SetOccupiedIndicator(occupier.OccupierIndicator, occupier.IsHighlighted ? cellMatOccupiedValid : unselected);
    }

    /// <summary>
    /// A null material keeps the present one and renews the tiling alone, which is what InitGrid
    /// asks for.
    /// </summary>
    public void UpdateGridMaterial(Material? mat)
    {
        if (gridRenderer == null) return;
        if (mat != null) gridRenderer.Shared[0] = mat;
        Tile(gridRenderer, gridSizeX, gridSizeY);
    }

    public static void SetOccupiedIndicator(Renderer? indicator, Material? mat)
    {
        if (indicator == null) Log.Warn("SetOccupiedIndication indicator is null");
        else if (mat == null) Log.Warn("SetOccupiedIndication mat is null");
        else indicator.Shared[0] = mat;
    }

    public static void MoveMarker(IDeployOccupier occupier, Vector3 place)
    {
        if (occupier.OccupierIndicator.OrNone() is { } marker) marker.Node.Position = place;
    }

    /// <summary>
    /// Returns null when there is no template, the copy fails or the copy has no renderer.
    /// </summary>
    public Renderer? CreateOccupierIndicator(Node? template, Vector3 worldPoint, int xSize, int ySize)
    {
        if (template.OrNone()?.Copy(CombatMgr.Root).OrNone() is not { } marker) return null;
        marker.Name = template!.Name;
        marker.Layer = Node.Layer;
        marker.Position = worldPoint;
        // The footprint is counted in cells: 2 by 1 at a cell size of 0.2 gives a scale of 0.4 by
        // 0.2.
        marker.LocalScale = new(xSize * sizeCell.X, 1, ySize * sizeCell.Z);
        var renderer = marker.Get<Renderer>();
        if (renderer != null) Tile(renderer, xSize, ySize);
        return renderer;
    }

    /// <summary>Marks the cell to which a lesson wants an army dragged.</summary>
    public Node? TutorialSetOccupierIndicator(Vector3 worldPoint)
    {
        if (CreateOccupierIndicator(occupiedIndicatorPrefab, worldPoint + OCCUPIER_INDICATOR_OFFSET, 1, 1) is not { } marker) return null;
        SetOccupiedIndicator(marker, cellMatOccupiedValid);
        return marker.Node;
    }

    /// <summary>One picture a cell.</summary>
    static void Tile(Renderer renderer, int columns, int rows) =>
        renderer.Shared[0].OrNone()?.Set(Property.TILING, new Vector4(columns, rows, 0, 0));
}
