/*
 * Splits an army on the commander bar into a description and a status with health, energy and
 * cooldown. ICombatInfoProvider gives the descriptions through GetArmies and later sends a status
 * alone, so a change needs no new description.
 */
namespace Quarnel;

public enum CombatAbilityStatus { NotReady, Ready, Casting }

/// <summary>An army on the commander bar.</summary>
public sealed class UICombatArmyInfo
{
    public int id;
    public string name = "", commanderIcon = "", iconModel = "", awakeningType = "";
    public UnitType type;
    public bool hideAbilityIcon, hasAbility;
    public string abilityName = "", abilityIcon = "";
    public int abilityCost;
    public float abilityCooldown;  // seconds
    public string abilityTriggerSoundName = "", abilityTriggerSoundVariation = "";
    /// <summary>
    /// Null until it is set, so check it before reading health or readiness.
    /// </summary>
    public UICombatArmyStatus? status;
    public string heroId = "";
    public bool activeAbilityOff;
}

/// <summary>What changes of it during the battle.</summary>
public sealed class UICombatArmyStatus
{
    public int hpCurrent, hpTotal, hpExtend;
    public CombatAbilityStatus abilityStatus;
    public float energyGenerateRate, energyGenerateTime, currentAbilityCooldown, currentAbilityCooldownElapsed;

    /// <summary>
    /// Derived from abilityStatus, so the two cannot disagree; Casting counts as not ready.
    /// </summary>
    public bool abilityReady => abilityStatus == CombatAbilityStatus.Ready;
}
