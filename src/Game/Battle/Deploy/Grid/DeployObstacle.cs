/*
 * Claims one cell of the army deploy area on the first frame, then switches its own node off. Its
 * fixed answers to the occupier contract refuse moving, swapping, highlighting and path display,
 * so what remains is a cell marked as taken.
 */
namespace Quarnel;

/// <summary>Keeps armies off the cell under it. What the player sees there is another node.</summary>
public sealed class DeployObstacle : Component, IDeployOccupier
{
    static Vector4 OCCUPIER_COLOR => new(0, 0, 0, 0.5f);

    public bool CanDeployMove => false;
    public bool CanSwap => false;
    public bool IsHighlighted { get => false; set { } }
    public bool IsPositionValid { set { } }
    public bool CanShowPath { get => false; set { } }
    public Vector4 OccupierColor => OCCUPIER_COLOR;
    public DeployGridPosition OccupyOrigin { get; set; }
    public IReadOnlyList<DeployGridPosition> OccupyOffsets => CenterDeployLogic.DeployGrid;
    public Vector3 OccupierWorldPosition { set { } }
    public Renderer? OccupierIndicator { get; set; }

    public void PlayDropFXs() { }
    public void UpdateAbilityText(List<DeployAbilityIndicator> indicators) { }
    public void InitializeAbilityText(List<DeployAbilityIndicator> indicators) { }

    protected override void OnFirstFrame()
    {
        DoObstacle(DeployMgr.Instance.armyDeployArea);
        Node.Active = false;
    }

    public void DoObstacle(DeployAreaArmy? area)
    {
        if (area == null || !area.WorldToGrid(Node.Position, out var cell, checkBoundary: true)) return;
        // A cell that is absent or already occupied ends the attempt, so an obstacle does not
        // displace an earlier occupier.
        if (area.GetCell(cell) is not { IsOccupied: false }) return;
        // The origin has to be set first, because Occupy receives nothing but this object.
        OccupyOrigin = cell;
        area.Occupy(this);

        // The mark comes from the grid, so it can be shaded only after Occupy; without a mark this
        // does nothing.
        var shade = new PropertyBlock();
        shade.Set(Property.COLOUR, OCCUPIER_COLOR);
        OccupierIndicator?.Write(shade);
    }
}
