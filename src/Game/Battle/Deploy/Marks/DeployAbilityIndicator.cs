/*
 * Shows markers over the neighbouring cells that a deploy ability targets and registers itself in
 * the targetCells of those cells. SetInfo chooses the directions, MoveTo binds them to a grid
 * cell, and ShowReach switches on the markers whose direction is targeted and on the grid. The
 * active state of the marker nodes is the record of what is reached: registering, unregistering
 * and the confirm effects all read it through Reached. Registrations must therefore be removed
 * before the position or the markers change.
 */
namespace Quarnel;

/// <summary>Marks the neighbouring cells that an army's deploy ability reaches, and is known to those cells.</summary>
public sealed class DeployAbilityIndicator : Component
{
    public const string TEMPLATE = "DeployAbilityIndicator";

    public sealed class LocationCfg
    {
        public AbilityDeployTargetLoc location;

        /// <summary>Lies over that cell; has the children "Icon" and "Cell".</summary>
        public Node? obj;
    }

    public Material iconMaterial = null!, iconHighlightMaterial = null!;
    public LocationCfg[] locations = [];
    public string loopFX = "", confirmFX = "";

    Material m_iconMaterial = null!, m_iconHighlightMaterial = null!;
    DeployAreaArmy? m_deployArea;
    /// <summary>
    /// Starts at (-1, -1), before MoveTo has given it a cell.
    /// </summary>
    DeployGridPosition m_gridPos = new(-1, -1);
    List<AbilityDeployTargetLoc> m_targets = [];

    public string ActivateText { get; set; } = "";
    public string DeactivateText { get; set; } = "";
    public string IconName { get; private set; } = "";
    public Material IconMaterial => IsHighlighted ? m_iconHighlightMaterial : m_iconMaterial;

    public bool IsHighlighted
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            RefreshMaterials();
        }
    }

    /// <summary>
    /// Evaluated anew at each use, so it follows the markers as they are at that moment. A location
    /// without a node does not count.
    /// </summary>
    IEnumerable<AbilityDeployTargetLoc> Reached =>
        locations.Where(static at => at.obj is { Active: true }).Select(static at => at.location);

    public static DeployAbilityIndicator? Create() => MarkTemplates.Make<DeployAbilityIndicator>(TEMPLATE, "DeployAbilityIndicator");

    /// <summary>
    /// Turns a direction by half a circle; any value but these four becomes ADTL_Invalid.
    /// </summary>
    public static AbilityDeployTargetLoc GetFlipLoc(AbilityDeployTargetLoc loc) => loc switch
    {
        AbilityDeployTargetLoc.ADTL_Forward => AbilityDeployTargetLoc.ADTL_Back,
        AbilityDeployTargetLoc.ADTL_Right => AbilityDeployTargetLoc.ADTL_Left,
        AbilityDeployTargetLoc.ADTL_Back => AbilityDeployTargetLoc.ADTL_Forward,
        AbilityDeployTargetLoc.ADTL_Left => AbilityDeployTargetLoc.ADTL_Right,
        _ => AbilityDeployTargetLoc.ADTL_Invalid,
    };

    protected override void OnCreated()
    {
        // Icons are drawn with this indicator's own copies, so SetIcon can change their picture
        // without touching the materials they were made from.
        m_iconMaterial = new(iconMaterial);
        m_iconHighlightMaterial = new(iconHighlightMaterial);
        RefreshMaterials();
    }

    protected override void OnDestroyed()
    {
        if (GameCore.IsQuiting) return;
        Node.Destroy(m_iconMaterial);
        Node.Destroy(m_iconHighlightMaterial);
        // Leaves the cells' lists, which would otherwise go on holding a destroyed indicator.
        FreeDeployGrid(m_deployArea);
        m_deployArea = null;
    }

    /// <param name="flip">For a defender, who faces the other way.</param>
    public void SetInfo(IReadOnlyCollection<AbilityDeployTargetLoc> targets, string icon, string activateText, string deactivateText,
        bool flip)
    {
        m_targets = [.. targets.Select(target => flip ? GetFlipLoc(target) : target)];
        foreach (var at in locations)
        {
            // All markers go dark first, so that ShowReach sees each target as newly reached and
            // starts its loop effect again.
            at.obj.Show(false);
            at.obj.OrNone()?.Child("Cell").Show(false);
        }
        ShowReach();
        SetIcon(icon);
        ActivateText = activateText;
        DeactivateText = deactivateText;
    }

    public void SetIcon(string icon)
    {
        if (icon == IconName) return;
        IconName = icon;
        // An empty name is remembered but leaves the old picture in place, so naming the former
        // icon again afterwards sets its picture once more.
        if (icon == "") return;
        var picture = UIUtility.GetUITexture(icon).OrNone() ?? UIUtility.GetUITexture("missing_texture");
        m_iconMaterial.Set(Property.PICTURE, picture);
        m_iconHighlightMaterial.Set(Property.PICTURE, picture);
    }

    public void RefreshMaterials()
    {
        foreach (var at in locations)
            if (at.obj?.Child("Icon")?.Get<Renderer>() is { } icon) icon.Shared[0] = IconMaterial;
    }

    public void MoveTo(DeployAreaArmy? area, DeployGridPosition pos)
    {
        // A null area changes nothing, and the present registrations stay. The same cell of the
        // same area is skipped too, which avoids registering twice.
        if (area == null || area == m_deployArea && pos == m_gridPos) return;
        // Has to come before the new position and ShowReach: it finds the old cells from m_gridPos
        // and the markers still active there.
        FreeDeployGrid(m_deployArea);
        m_deployArea = area;
        m_gridPos = pos;
        Node.Position = area.GridToWorld(pos);
        ShowReach();
        // Comes after ShowReach, so that it registers with the neighbours reached from the new
        // cell. At a corner these may be fewer than the targets.
        foreach (var loc in Reached) area.GetCell(area.TargetToGrid(pos, loc))?.targetCells.Add(this);
    }

    /// <summary>Beyond the grid's edge there is nobody to reach.</summary>
    void ShowReach()
    {
        foreach (var at in locations)
        {
            if (at.obj == null) continue;
            // With no area yet there is no edge to test against, so every targeted direction
            // counts as on the grid.
            var isOnGrid = m_deployArea == null || m_deployArea.GetCell(m_deployArea.TargetToGrid(m_gridPos, at.location)) is not null;
            var isReached = m_targets.Contains(at.location) && isOnGrid;
            // Acts on a change only; a marker that stays lit does not start a second loop effect.
            if (isReached == at.obj.Active) continue;
            at.obj.Active = isReached;
            if (isReached && loopFX != "") FXMgr.PlayFX(loopFX, at.obj, Vector3.Zero, Quaternion.Identity);
        }
    }

    public void FreeDeployGrid(DeployAreaArmy? area)
    {
        // Before the first placement m_gridPos may name no cell, and then there is nothing to
        // leave.
        if (area == null || area.GetCell(m_gridPos) is null) return;
        foreach (var loc in Reached) area.GetCell(area.TargetToGrid(m_gridPos, loc))?.targetCells.Remove(this);
    }

    /// <summary>On every neighbour that the ability reaches from there.</summary>
    public void PlayConfirmFXs(DeployAreaArmy area, DeployGridPosition pos)
    {
        // The directions are those lit now, while pos supplies only the cell to count from.
        // Neighbours that are vacant or off the grid play nothing.
        foreach (var loc in Reached)
        {
            var target = area.TargetToGrid(pos, loc);
            if (area.GetCell(target) is { IsOccupied: true }) PlayConfirmFX(area, target);
        }
    }

    public void PlayConfirmFX(DeployAreaArmy area, DeployGridPosition pos)
    {
        if (confirmFX != "") FXMgr.PlayFX(confirmFX, area.GridToWorld(pos), Quaternion.Identity);
    }
}
