/*
 * Keeps the signs of deploy abilities in step with where armies stand. Each grid cell lists in
 * targetCells the indicators that reach it, so every answer here is read from the cell under an
 * army. A move shifts the army's indicator first; once the army is put down, effects and texts are
 * worked out again for all friendly armies, since one move can change what its neighbours receive.
 */
namespace Quarnel;

/// <summary>Deploy abilities reach neighbouring cells: after each move, who gains one and who loses it.</summary>
public sealed partial class DeployMgr
{
    readonly List<DeployAbilityIndicator> m_activeIndicators = [];

    /// <summary>An army's id, and the icons of the abilities that reach it.</summary>
    public event Action<int, List<string>>? onArmyDeployEffectChange;

    static IEnumerable<Army> ArmiesOf(Team team) => CombatObjMgr.Instance.GetAllArmies().Where(army => army.Team == team);

    /// <param name="final">The army has been put down there.</param>
    public void UpdateDeployAbilityTargetIndicators(IDeployOccupier? occupier, DeployGridPosition hostPos, bool final)
    {
        if (occupier is not Army army) return;
        var indicator = army.DeployAbility.OrNone();
        indicator?.MoveTo(armyDeployArea, hostPos);
        // During a drag only the indicator follows; the effects and texts wait until the army is
        // put down.
        if (!final || armyDeployArea == null) return;
        indicator?.PlayConfirmFXs(armyDeployArea, hostPos);
        PlayDeployAbilityTargetConfirmFXs(hostPos);
        Call(nameof(UpdateAllDeployAbilityEffects));
        UpdateAllDeployAbilityTexts(initialize: false);
    }

    public void PlayDeployAbilityTargetConfirmFXs(DeployGridPosition pos)
    {
        if (CellAt(pos) is not { } cell) return;
        // A cell was found, so armyDeployArea exists here.
        foreach (var indicator in cell.targetCells) indicator.PlayConfirmFX(armyDeployArea!, pos);
    }

    public void UpdateAllDeployAbilityTexts(bool initialize)
    {
        foreach (var army in ArmiesOf(Team.TEAM_FRIEND)) UpdateDeployAbilityText(initialize, army, army.OccupyOrigin);
    }

    public void UpdateDeployAbilityText(bool initialize, IDeployOccupier occupier, DeployGridPosition pos)
    {
        // Emptied before the check, so an unoccupied cell leaves no indicators of the army asked
        // about before.
        m_activeIndicators.Clear();
        if (CellAt(pos) is not { IsOccupied: true } cell) return;
        m_activeIndicators.AddRange(cell.targetCells);
        if (initialize) occupier.InitializeAbilityText(m_activeIndicators);
        else occupier.UpdateAbilityText(m_activeIndicators);
    }

    public void UpdateAllDeployAbilityEffects()
    {
        foreach (var army in ArmiesOf(Team.TEAM_FRIEND)) UpdateDeployAbilityEffects(army.OccupyOrigin);
    }

    public void UpdateDeployAbilityEffects(DeployGridPosition pos)
    {
        if (CellAt(pos) is not { occupier: Army army } cell) return;
        // An army that no ability reaches is announced with an empty list, which is how listeners
        // learn that it lost its last one.
        onArmyDeployEffectChange?.Invoke(army.ArmyId, cell.targetCells.ConvertAll(static indicator => indicator.IconName));
    }

    /// <summary>
    /// Null when there is no deploy area, so callers need only this one check.
    /// </summary>
    DeployAreaArmy.CellInfo? CellAt(DeployGridPosition pos) => armyDeployArea.OrNone()?.GetCell(pos);
}
