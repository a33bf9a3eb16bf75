/*
 * Places a spell on the deploy grid, makes it draggable and shows its range. InitPos claims a cell
 * of the spell area. CreateObject adds the drag component, the ring and the collider, and
 * ClearObject takes the ring away again. Moves come in through OccupierWorldPosition, which passes
 * them to the army if there is one and otherwise to RelocateArmy.
 */
namespace Quarnel;

// The spell in the player's hand: its place, its drag and the ring that shows its reach.
public sealed partial class SpellAbilityBot
{
    Node? m_fxGo;

    public CombatDraggingSpell? SAB_draggingSpell { get; private set; }

    /// <summary>It is on the field, to be seen and dragged.</summary>
    public bool HasCreate { get; private set; }

    /// <summary>
    /// The enemy's spells can be neither moved nor swapped. InitPos also goes by this when it takes
    /// the cell.
    /// </summary>
    public bool CanDeployMove => m_team == Team.TEAM_FRIEND;
    public bool CanSwap => m_team == Team.TEAM_FRIEND;
    public bool IsHighlighted { get; set; } = true;
    public bool IsPositionValid { get; set; } = true;
    public bool CanShowPath { get => false; set { } }
    public Vector4 OccupierColor => Vector4.One;
    public DeployGridPosition OccupyOrigin { get; set; }
    public IReadOnlyList<DeployGridPosition>? OccupyOffsets => CenterDeployLogic.DeployGrid;
    public Renderer? OccupierIndicator { get; set; }

    public Vector3 OccupierWorldPosition
    {
        set
        {
            if (m_army != null) m_army.OccupierWorldPosition = value;
            else RelocateArmy(value with { Y = Node.Position.Y }, Node.Rotation, updateGrid: true);
        }
    }

    public void PlayDropFXs() { }

    public void UpdateAbilityText(List<DeployAbilityIndicator> indicators) { }

    public void InitializeAbilityText(List<DeployAbilityIndicator> indicators) { }

    public void RelocateArmy(Vector3 position, Quaternion rotation, bool updateGrid)
    {
        Node.Position = position;
        Node.Rotation = rotation;
        // Without updateGrid the row and column stay as they were, though the node has moved.
        if (!updateGrid) return;
        var cell = CombatMgr.Instance.GetDeploySpellRelativePos(m_team, position);
        // The cell's y is the row and its x the column.
        DeployRow = cell.y;
        DeployColumn = cell.x;
    }

    public void InitPos()
    {
        if (DeployMgr.Existing?.SpellDeployArea.OrNone() is not { } area) return;
        // Off the grid or on a cell that is taken, nothing is claimed and OccupyOrigin keeps its
        // old value.
        if (!area.WorldToGrid(Node.Position, out var cell, checkBoundary: true)
            || !area.CanOccupy(this, cell, OccupyOffsets)) return;
        // Set before Occupy, which is given no cell in the player's case. It is kept even if the
        // spell cannot be shown.
        OccupyOrigin = cell;
        if (!CanShow) return;
        if (CanDeployMove) area.Occupy(this);
        else area.Occupy(cell.x, cell.y, this);     // the enemy's is in the way, but is no piece of the player's, with a mark
    }

    public bool CreateObject()
    {
        AddDragingComponent();
        PlayFX();
        SetCollider(true);
        HasCreate = true;
        return true;
    }

    public void ClearObject()
    {
        // Takes away the ring alone. The drag component and the collider stay for the next
        // CreateObject.
        StopFX();
        HasCreate = false;
    }

    public void AddDragingComponent()
    {
        // Set up once. Later calls keep the component and its settings.
        if (SAB_draggingSpell != null) return;
        var drag = SAB_draggingSpell = Node.GetOrAdd<CombatDraggingSpell>();
        drag.mgr = DeployMgr.Instance;
        drag.spellObj = this;
        drag.occupier = this;
        // The manager, the spell and the occupier are filled in before Init.
        drag.Init();
        if (m_info is not null) drag.SetUseArea(m_info.unitType is UnitType.UNIT_TRAP or UnitType.UNIT_BARRIER);
    }

    /// <summary>Ends a drag.</summary>
    public void Cancel() => SAB_draggingSpell.OrNone()?.Cancel();

    public void ActiveScope(bool active) => m_fxGo.OrNone()?.Active = active;

    public void SetCollider(bool enable) => Node.Get<BoxCollider>()?.Enabled = enable;

    /// <summary>Makes the ring, which stays hidden until the spell is moved.</summary>
    public void PlayFX()
    {
        var name = GameCore.Configuration.Get("SpellRangeFX", "");
        // One ring at a time, and for true spells alone: a trap or a barrier gets none.
        if (m_fxGo != null || name == "" || m_info is not { unitType: UnitType.UNIT_SPELL }) return;
        if (BuiltIn.Load<Node>(name) is not { } template) return;
        m_fxGo = template.Copy(Node);
        var range = GetTargetRange();
        // The template's scale is multiplied, so one of scale 1 with a radius of 4 ends at 4.
        // Without a radius from the payloads, GetTargetRange gives 0 and the range from m_info is
        // used.
        m_fxGo.LocalScale *= range > 0 ? range : m_info.targetRange;
        ActiveScope(false);
        if (MgrResHeroElement.GetElementInfo(m_element) is not { } element) return;
        // The ring has just been hidden, so inactive renderers must be searched too, or none might
        // be tinted.
        foreach (var renderer in m_fxGo.GetAllDown<MeshRenderer>(inactiveToo: true))
            renderer.OwnMaterial?.Set(Property.TINT, element.spellScopeColor);
    }

    public void StopFX()
    {
        Node.DestroyNow(m_fxGo);
        // Lets PlayFX make a new ring, as it does nothing while one is held.
        m_fxGo = null;
    }

    /// <summary>The widest circle of its payloads and their chains.</summary>
    float GetTargetRange() => (m_ability?.AbilityData.Payloads ?? [])
        .SelectMany(static payload => payload.Chain())
        .Select(link => link.GetTargetRadius(SpellLevel))
        .DefaultIfEmpty()
        .Max();
}
