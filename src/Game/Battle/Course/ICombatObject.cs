/*
 * Lets combat code deal with a fighter without knowing its class: events report what happens to
 * it, getters tell its stats, place and kind, and methods act on it or show something at it. An
 * implementer without an army must still answer the commander, soldier and transform members,
 * which are not declared nullable.
 */
namespace Quarnel;

/// <summary>Anything that fights: an army, or a bot that casts without one.</summary>
public interface ICombatObject
{
    /// <summary>
    /// Hands over the object itself, so one handler can serve many fighters.
    /// </summary>
    event Action<ICombatObject>? ICO_OnDeath;
    event Action? ICO_OnEndCombat;
    event Action? ICO_OnBasicAbilityFired;
    /// <summary>Hears the ability's name.</summary>
    event Action<string>? ICO_OnActiveAbilityFired;
    event Action? ICO_OnActiveAbilityExecuted;
    event Action? ICO_OnCrit;

    void ICO_RegisterCrit();
    int ICO_LastAttacker { get; }
    /// <summary>
    /// Declared nullable, unlike the attacker's number beside it, so a reader must check for null.
    /// </summary>
    AbilityData? ICO_LastAttackData { get; }
    string ICO_Name { get; }
    Node ICO_GameObject { get; }
    int ICO_Id { get; }
    Team ICO_Team { get; }
    ArmyStats ICO_Stats { get; }
    ArmyStatsCombat ICO_CombatStats { get; }
    /// <summary>The bonus that waits for its next attack. Reading it uses it up.</summary>
    FlankBonus ICO_FlankBonusClear { get; }

    Node ICO_Transform { get; }
    Vector3 ICO_Position { get; }
    Vector3 ICO_Center { get; }
    Vector3 ICO_ArmyForwardCenter { get; }
    float ICO_ArmyWidth { get; }
    bool ICO_IsAlive { get; }
    bool ICO_IsRanged { get; }
    bool ICO_IsHidden { get; }
    int ICO_DeployRow { get; }
    int ICO_DeployCol { get; }

    IAbilitySoldierQuery ICO_Commander { get; }
    Node ICO_Commander_Transform { get; }
    Node ICO_CommanderTargetPoint { get; }
    Node ICO_Commander_PresentationFocusPoint { get; }
    List<Soldier> ICO_Soldiers { get; }
    Node ICO_RandomSoldierTargetPoint { get; }

    void ICO_PlaySoundLowPriority(string soundName);
    void ICO_PlaySoundMedPriority(string soundName);
    void ICO_PlaySoundHighPriority(string soundName);
    void ICO_PlayGetHitSound();

    bool ICO_LogCombat { get; }
    int ICO_GetAbilityLevel(string abilityName);
    bool ICO_ImmuneToStun { get; }
    bool ICO_ImmuneToDebuff { get; }
    void ICO_AddBuffText(string inText);
    void ICO_ApplyReflectionDamage(ICombatObject reflector, int damage, string fxName);
    void ICO_AddBuffIndicatorIcon(UICombatBuffInfo info);
    /// <summary>
    /// Needs the stat besides the buff's id, so a caller has to keep both to take the icon away.
    /// </summary>
    void ICO_RemoveBuffIndicatorIcon(int buffId, AbilityBuffStat abilityBuffStat);

    string ICO_RaceId { get; }
    /// <summary>
    /// Race is told apart for the fighter and its troops, so a rule about one must not read the
    /// other.
    /// </summary>
    string ICO_TroopRaceId { get; }
    UnitType ICO_TroopUnitType { get; }
    int ICO_TroopStar { get; }
    string ICO_UnitId { get; }
    Element ICO_Element { get; }
    UnitClass ICO_HeroUnitClass { get; }
}
