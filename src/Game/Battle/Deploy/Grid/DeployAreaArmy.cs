/*
 * Maps between cells and world places and holds the cells in m_grid. OnCreated builds the array,
 * OnEnabled registers the grid with DeployMgr and places the obstacles, OnFrame rebuilds the array
 * when its dimensions no longer match the public sizes, and OnDisabled empties it. A
 * DeployGridPosition includes the grid's offset, while m_grid is indexed from zero; GetCell makes
 * the step between them.
 */
namespace Quarnel;

/// <summary>A side's deploy grid. Its cells run along the world's axes, however its node is turned.</summary>
public partial class DeployAreaArmy : Component
{
    /// <summary>
    /// X and Y are indices into m_grid, without the grid's offset.
    /// </summary>
    public sealed class CellInfo(int x, int y)
    {
        public IDeployOccupier? occupier;

        /// <summary>The deploy abilities that reach this cell.</summary>
        public readonly List<DeployAbilityIndicator> targetCells = [];

        public bool IsOccupied => occupier is not null;
        public int X => x;
        public int Y => y;
    }

    public Team m_deployTeam = Team.TEAM_FRIEND;
    public Vector3 sizeCell = new(0.2f, 0.005f, 0.2f);
    public int gridSizeX = 20, gridSizeY = 12;
    public int gridOffsetX, gridOffsetY;

    CellInfo[,]? m_grid;
    List<IDeployOccupier> m_occupiers = [];

    public IReadOnlyList<IDeployOccupier> Occupiers => m_occupiers;

    /// <summary>
    /// From the node to the middle of the first cell: 20 columns of 0.2 give 0.2 * 19 / 2 = 1.9.
    /// </summary>
    Vector3 HalfSpan => new(sizeCell.X * (gridSizeX - 1) / 2, 0, sizeCell.Z * (gridSizeY - 1) / 2);

    protected override void OnCreated() => Init();

    protected override void OnEnabled()
    {
        SetDeployArea();
        PlaceObstacles();
    }

    protected override void OnFrame()
    {
        // Init forgets the occupiers too, so a change of size at run time empties the grid.
        if (m_grid is null || m_grid.GetLength(0) != gridSizeX || m_grid.GetLength(1) != gridSizeY) Init();
    }

    protected override void OnDisabled() => Reset();

    public void Init()
    {
        m_occupiers.Clear();
        InitGrid();
    }

    public void InitGrid()
    {
        CoverGrid();
        UpdateGridMaterial(null);
        m_grid = new CellInfo[gridSizeX, gridSizeY];
        for (var x = 0; x < gridSizeX; x++)
            for (var y = 0; y < gridSizeY; y++) m_grid[x, y] = new(x, y);
    }

    public void Reset()
    {
        foreach (var occupier in m_occupiers)
        {
            if (occupier.OccupierIndicator.OrNone() is not { } marker) continue;
            Node.Destroy(marker.Node);
            // Cleared so that the next Occupy makes a new marker instead of moving the destroyed
            // one.
            occupier.OccupierIndicator = null;
        }
        m_occupiers = [];
        if (m_grid is null) return;
        foreach (var cell in m_grid) cell.occupier = null;
    }

    public virtual void SetDeployArea() => DeployMgr.Instance.SetDeployArea(this, m_deployTeam);

    public void SetMarchDirections()
    {
        var width = gridSizeX * sizeCell.X;
        var right = Node.Right;
        // The start lies half a width from the node's centre: 20 columns of 0.2 make a width of 4
        // and a step of 2.
        CombatMgr.Instance.SetMarchDirections(-right, Node.Position - right * width / 2, width);
    }

    /// <summary>Writes where the armies stand into the current team, and sends that to the server.</summary>
    public virtual void SaveDeploySettings()
    {
        if (PlayerMgr.GetLocalPlayer()?.Teams is not { } teams) return;
        var type = teams.CurrentBattleTeamType;
        var secondaryType = teams.CurrentBattleTeamSecondaryType;
        // Occupiers that are not an Army are passed over, and so is a spell unit unless it is a
        // troop.
        foreach (var army in m_occupiers.OfType<Army>())
        {
            var id = army.MyHero.info.id;
            var cell = army.OccupyOrigin;
            if (army.IsTroop) teams.UpdateTeamTroopDeploySettings(type, id, cell.x, cell.y, secondaryType);
            else if (!army.IsSpellUnit) teams.UpdateTeamDeploySettings(type, id, cell.x, cell.y, secondaryType);
        }
        teams.SaveTeamDeploySettings(type, secondaryType);
    }

    public void UpdateCollider()
    {
        if (Node.Get<BoxCollider>() is { } box)
        {
            box.IsTrigger = true;
            box.Centre = new(0, sizeCell.Y / 2, 0);
            // One unit wide and deep, because the node's scale from CoverGrid stretches it to the
            // grid.
            box.Size = new(1, sizeCell.Y, 1);
        }
        CoverGrid();
    }

    void CoverGrid() => Node.LocalScale = new(gridSizeX * sizeCell.X, 1, gridSizeY * sizeCell.Z);

    // ---- cells and places

    public Vector3 GridToWorld(DeployGridPosition pos) => GridToWorld(pos.x, pos.y);

    /// <summary>
    /// With the default sizes and no offset, cell (0, 0) lies at (-1.9, 0.0025, -1.1) from the
    /// node.
    /// </summary>
    public Vector3 GridToWorld(int x, int y) =>
        Node.Position + new Vector3((x - gridOffsetX) * sizeCell.X, sizeCell.Y / 2, (y - gridOffsetY) * sizeCell.Z) - HalfSpan;

    /// <summary>The cell is written even when it lies outside.</summary>
    public bool WorldToGrid(Vector3 worldPos, out DeployGridPosition gridPos, bool checkBoundary)
    {
        // The inverse of GridToWorld: measured from the first cell's middle, rounding gives the
        // nearest cell, so 0.29 at a size of 0.2 is 1.45 and column 1.
        var fromCorner = worldPos - Node.Position + HalfSpan;
        var column = (int)MathF.Round(fromCorner.X / sizeCell.X);
        var row = (int)MathF.Round(fromCorner.Z / sizeCell.Z);
        gridPos = new(column + gridOffsetX, row + gridOffsetY);
        return !checkBoundary || column >= 0 && column < gridSizeX && row >= 0 && row < gridSizeY;
    }

    public DeployGridPosition ClampToGrid(DeployGridPosition inGridPos, int padding) =>
        new(Clamp(inGridPos.x, gridOffsetX, gridSizeX, padding), Clamp(inGridPos.y, gridOffsetY, gridSizeY, padding));

    /// <summary>
    /// Keeps padding cells clear at both ends: with first 0 and count 20, 25 becomes 19, and with a
    /// padding of 1 the range is 1 to 18.
    /// </summary>
    static int Clamp(int at, int first, int count, int padding)
    {
        if (at - padding < first) return first + padding;
        return at + padding < first + count ? at : first + count - 1 - padding;
    }

    /// <summary>May lie outside the grid.</summary>
    public DeployGridPosition TargetToGrid(DeployGridPosition hostPosition, AbilityDeployTargetLoc targetLoc) =>
        hostPosition + StepTo(targetLoc);

    /// <summary>
    /// Forward leads to lower columns and right to higher rows; an unlisted value stays on the
    /// host's cell.
    /// </summary>
    public static DeployGridPosition StepTo(AbilityDeployTargetLoc loc) => loc switch
    {
        AbilityDeployTargetLoc.ADTL_Forward => new(-1, 0),
        AbilityDeployTargetLoc.ADTL_Right => new(0, 1),
        AbilityDeployTargetLoc.ADTL_Back => new(1, 0),
        AbilityDeployTargetLoc.ADTL_Left => new(0, -1),
        _ => default,
    };

    public CellInfo? GetCell(DeployGridPosition pos) => GetCell(pos.x, pos.y);

    public CellInfo? GetCell(int x, int y)
    {
        var column = x - gridOffsetX;
        var row = y - gridOffsetY;
        // The array's own lengths are checked, since the public sizes may have changed before
        // OnFrame rebuilds it.
        if (m_grid is null || column < 0 || column >= m_grid.GetLength(0) || row < 0 || row >= m_grid.GetLength(1)) return null;
        return m_grid[column, row];
    }
}
