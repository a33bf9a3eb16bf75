/*
 * Keeps the army's place on the deploy grid in step with its place in the world, and owns the
 * marks shown while deploying. Moves go through Place, which shifts node, cached pose, commander
 * and soldiers together, after which UpdateDeployCell may derive row and column. AutoDeploy and
 * ReleaseDeploy claim and free cells in the deploy area, and leave the grid alone when there is
 * none. An army has a path or a projectile as its arrow, depending on IsRanged, and for the
 * player's side perhaps an ability indicator; RemoveDeployIndicators takes both away.
 */
namespace Quarnel;

/// <summary>Its cell on the deploy grid, and the arrows and marks that show what it will do from there.</summary>
public sealed partial class Army
{
    static readonly Vector4 RANGED_CELL_COLOR = new(0, 1, 1, 0.5f), MELEE_CELL_COLOR = new(1, 0.75f, 0, 0.5f);

    readonly ArmyDeployTextMgr m_deployTextMgr = new();
    bool m_isHighlighted;
    bool m_deployPositionIsValid = true;

    /// <summary>
    /// Row and column follow from the world position through UpdateDeployCell. OccupyOrigin is a
    /// separate record, which AutoDeploy sets when it claims a cell; changing one doesn't change
    /// the other.
    /// </summary>
    public int DeployRow { get; set; }
    public int DeployColumn { get; set; }
    public int DeploySpacing { get; set; } = 1;
    public int DeployFacingRow { get; set; }
    public int DeployFacingColumn { get; set; }

    public GamePath? DeployGamePath { get; set; }
    public GameProjectile? DeployGameProjectile { get; set; }
    public DeployAbilityIndicator? DeployAbility { get; set; }

    public bool CanDeployMove => IsPlayerArmy;
    public bool CanShowPath { get; set; }
    public bool CanSwap { get; set; } = true;
    public Vector4 OccupierColor { get; private set; }
    public DeployGridPosition OccupyOrigin { get; set; }
    public IReadOnlyList<DeployGridPosition> OccupyOffsets => CenterDeployLogic.DeployGrid;
    public Renderer? OccupierIndicator { get; set; }

    /// <summary>
    /// Passes the value on to the marks that exist at this moment and skips those that are missing.
    /// </summary>
    public bool IsHighlighted
    {
        get => m_isHighlighted;
        set
        {
            m_isHighlighted = value;
            DeployGamePath.OrNone()?.IsHighlighted = value;
            DeployGameProjectile.OrNone()?.IsHighlighted = value;
            DeployAbility.OrNone()?.IsHighlighted = value;
        }
    }

    public bool IsPositionValid
    {
        get => m_deployPositionIsValid;
        set
        {
            // The figures are recoloured just when the answer flips, so setting it repeatedly
            // during a drag costs nothing.
            if (value == m_deployPositionIsValid) return;
            m_deployPositionIsValid = value;
            // Without a deploy manager the tint is Vector4.One, whichever the value.
            var tint = DeployMgr.Existing is not { } deploy ? Vector4.One : value ? deploy.objectColorValid : deploy.objectColorInvalid;
            MyCommander.SetColor(tint);
            foreach (var soldier in m_soldiers) soldier.SetColor(tint);
        }
    }

    public Vector3 OccupierWorldPosition
    {
        set
        {
            // Keeps the army's own height: given (4, 9, 2) while it stands at height 0, it goes to
            // (4, 0, 2). The arrows are redrawn afterwards because they start from the new place.
            RelocateArmy(value with { Y = Position.Y }, Rotation, updateGrid: true);
            CombatMgr.Instance.UpdateMarchingArrows(this);
        }
    }

    static DeployAreaArmy? DeployArea => DeployMgr.Existing?.armyDeployArea.OrNone();

    /// <summary>Takes the cell that it stands on, if that is free.</summary>
    public void AutoDeploy()
    {
        // Set before the early returns, so an army that finds no free cell has its colour too.
        // Needs IsRanged, which CreateAbilities settles.
        OccupierColor = IsRanged ? RANGED_CELL_COLOR : MELEE_CELL_COLOR;
        if (DeployArea is not { } area || !area.WorldToGrid(Position, out var cell, true)) return;
        if (!area.CanOccupy(this, cell, OccupyOffsets)) return;
        // Occupy is handed nothing but the army, so the origin has to be on it beforehand.
        OccupyOrigin = cell;
        area.Occupy(this);
    }

    /// <summary>
    /// Empties the hit points whether or not there is a grid. The cell is given up if the army
    /// still stands on the grid, so call this before moving it away.
    /// </summary>
    public void ReleaseDeploy()
    {
        m_stats.CurrentHp = 0;
        if (DeployArea is { } area && area.WorldToGrid(Position, out _, true)) area.Release(this);
    }

    public void RelocateArmy(Vector3 position, Quaternion rotation, bool updateGrid)
    {
        Place(position, rotation);
        if (updateGrid) UpdateDeployCell(IsSpellUnit);
    }

    /// <summary>
    /// Keeps the rotation and reads the cell by the spell mapping whatever the unit is, where
    /// RelocateArmy goes by IsSpellUnit.
    /// </summary>
    public void RelocateArmyForSpell(Vector3 position, bool updateGrid)
    {
        Place(position, Rotation);
        if (updateGrid) UpdateDeployCell(isSpell: true);
    }

    /// <summary>Hidden at first; the controller draws it.</summary>
    public void CreateMarchingArrow()
    {
        // A second call makes no second arrow. An army whose IsRanged changed needs
        // DestroyMarchingArrow first, or it would hold one of both kinds.
        if (IsRanged && DeployGameProjectile == null)
        {
            DeployGameProjectile = GameProjectile.Create(IsPlayerArmy);
            Adopt(DeployGameProjectile);
        }
        else if (!IsRanged && DeployGamePath == null)
        {
            DeployGamePath = GamePath.Create(IsPlayerArmy);
            Adopt(DeployGamePath);
        }
    }

    public void DestroyMarchingArrow()
    {
        Node.Destroy(DeployGamePath.OrNone()?.Node);
        Node.Destroy(DeployGameProjectile.OrNone()?.Node);
        // Cleared so that CreateMarchingArrow sees an empty field and can build a new one.
        DeployGamePath = null;
        DeployGameProjectile = null;
    }

    public void CreateDeployAbilityIndicator(bool flip)
    {
        if (!IsPlayerArmy || GetDeployAbility() is not { } ability) return;
        // The old indicator goes first, or it would stay in the scene with nobody to destroy it.
        // If no new one can be made, the army is left without.
        DestroyDeployAbilityIndicator();
        if (DeployAbilityIndicator.Create() is not { } indicator) return;
        DeployAbility = indicator;
        var data = ability.AbilityData;
        // The level and the stats go into the texts as they are now; after either changes, the
        // indicator has to be created again to show it.
        var level = GetAbilityLevel(ability.Name);
        var activateText = AbilityLocalizationParser.LocalizeAbilityData(data.DeployActivateText, level, m_stats);
        var deactivateText = AbilityLocalizationParser.LocalizeAbilityData(data.DeployDeactivateText, level, m_stats);
        indicator.SetInfo(data.GetDeployLocations(), data.Icon, activateText, deactivateText, flip);
        // Placed by the claimed cell and not by the world position, so AutoDeploy should have run.
        if (DeployArea is { } area) indicator.MoveTo(area, OccupyOrigin);
    }

    public void DestroyDeployAbilityIndicator()
    {
        Node.Destroy(DeployAbility.OrNone()?.Node);
        DeployAbility = null;
    }

    public void RemoveDeployIndicators()
    {
        DestroyMarchingArrow();
        DestroyDeployAbilityIndicator();
    }

    /// <summary>
    /// Hands over the indicators to start from and shows nothing; UpdateAbilityText passes later
    /// ones and shows the lines removed and added.
    /// </summary>
    public void InitializeAbilityText(List<DeployAbilityIndicator> indicators) =>
        m_deployTextMgr.InitializeIndicators(indicators);

    /// <summary>Says what it loses and gains by the abilities that now cover it.</summary>
    public void UpdateAbilityText(List<DeployAbilityIndicator> indicators)
    {
        // Has to precede the two reads below, which fetch what this update found.
        m_deployTextMgr.UpdateIndicators(indicators);
        m_texts?.ShowDeployBonuses(m_deployTextMgr.GetDeletionStrings(), m_deployTextMgr.GetAddedStrings());
    }

    public void PlayDropFXs()
    {
        var config = GameCore.Configuration;
        // Plays at the place of the deploy cell, not at the army's own position, so row and column
        // must be up to date.
        FXMgr.PlayFX(config.Get("DeployChangeFx", ""), CombatMgr.Instance.GetDeployPosFor(m_team, DeployRow, DeployColumn), default);
        PlayMovementSound(config.Get(IsTower ? "DeployTowerChangeSound" : "DeployChangeSound", ""));
        DeployGameProjectile.OrNone()?.Flash();
    }

    void Place(Vector3 position, Quaternion rotation)
    {
        Node.Position = position;
        Node.Rotation = rotation;
        // The soldiers would walk back towards where it stood at the end of its last frame.
        CachedPosition = position;
        // Read after the rotation is set, so that it holds the new heading.
        CachedForward = Forward;
        MyCommander.SetLocation(position, rotation);
        // Comes last: soldiers are told the rotation alone, so the army's new place must already
        // be stored.
        foreach (var soldier in m_soldiers) soldier.Relocate(rotation);
    }

    void UpdateDeployCell(bool isSpell)
    {
        var battle = CombatMgr.Instance;
        var cell = isSpell ? battle.GetDeploySpellRelativePos(m_team, Position) : battle.GetDeployRelativePos(m_team, Position);
        // The cell's y is the row and its x the column; swapped, the army would land mirrored
        // across the grid's diagonal.
        DeployRow = cell.y;
        DeployColumn = cell.x;
    }

    void Adopt(Component? indicator)
    {
        if (indicator == null) return;
        // As a child of the army's node the arrow moves along with it from here on.
        indicator.Node.SetParent(Node, keepWorld: true);
        indicator.Node.Active = false;
    }
}
