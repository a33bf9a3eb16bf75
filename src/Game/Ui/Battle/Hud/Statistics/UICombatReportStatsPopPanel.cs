/*
 * Shows one unit's figures in a pop-up: the captions are written once on creation, while
 * SetContent replaces the values and both bars for the unit at hand.
 */
namespace Quarnel;

/// <summary>The energy that a unit gathered, and the damage that it dealt and took.</summary>
public sealed class UICombatReportStatsPopPanel : Component
{
    const float POINTS_PER_ENERGY = 10;

    public Label? labelEnergy, labelDealt, labelTaken, labelEnergyValue, labelDealtValue, labelTakenValue;
    public Slider? progressDealt, progressTaken;

    public void SetContent(UICombatReportStatsDetail detail)
    {
        // An energyCount of 255 goes to the formatter as 25.5; the float constant keeps the
        // fraction.
        labelEnergyValue.Write(UIUtility.StatsFormat(detail.energyCount / POINTS_PER_ENERGY));
        labelTakenValue.Write(UIUtility.NumFormat(detail.damageTaken));
        labelDealtValue.Write(UIUtility.NumFormat(detail.damageDealt));
        progressTaken?.Value = detail.takenProgress;
        progressDealt?.Value = detail.dealtProgress;
    }

    protected override void OnCreated()
    {
        UIUtility.SetLocal(labelEnergy, "COMBAT/ENERGY_GENERATED");
        UIUtility.SetLocal(labelDealt, "COMBAT/DAMAGE_DEALT");
        UIUtility.SetLocal(labelTaken, "COMBAT/DAMAGE_TAKEN");
    }
}
