/*
 * Turns enum members and numbers of the ability design into the coloured, localised pieces that
 * ConvertArgs puts in place of markers. The Format methods for names map a member to a
 * localisation key and let Localised fetch the text, while the private number helpers wrap a
 * figure in a colour tag and end it with PLAIN. A member without a key mostly becomes
 * k_invalidArg, so a gap in the design shows up in the text instead of throwing.
 */
using static net.quarnel.proto.AbilityBaseStat;
using static net.quarnel.proto.AbilityBuffStat;
using static net.quarnel.proto.AbilityDamageType;
using static net.quarnel.proto.AbilityDeployTargetLoc;

namespace Quarnel;

// How the values look: their colours, their decimals and the names of stats.
public static partial class AbilityLocalizationParser
{
    /// <summary>
    /// PLAIN serves as the closing tag too: a coloured number ends by switching back to it, and
    /// LocalizeAbilityData opens the text with it. Changing it therefore changes the base colour of
    /// the whole description.
    /// </summary>
    const string PLAIN = "[CCCCCC]", YELLOW = "[FFFF00]", PURPLE = "[9B30FF]", GREEN = "[00FF00]", STRAW = "[FFFF80]",
        ICE = "[99FFFF]";

    /// <summary>
    /// The colour follows the type of damage alone, so it stays the same whatever the sign or size
    /// of the number.
    /// </summary>
    public static string GetDamageColor(AbilityDamageType type) => type switch
    {
        ADT_True => PURPLE,
        ADT_Heal => GREEN,
        ADT_Damage => STRAW,
        _ => YELLOW,
    };

    /// <summary>
    /// Colours the multiplier by the stat that it is taken from, not by the stat or damage that it
    /// feeds.
    /// </summary>
    public static string GetStatColor(AbilityBaseStat stat) => stat switch
    {
        ABS_LifeSteal => GREEN,
        ABS_EnergyGenRate => ICE,
        ABS_Defense or ABS_Penetration => STRAW,
        _ => YELLOW,
    };

    /// <summary>The smaller a percentage, the more decimals it gets, unless they would be next to nothing.</summary>
    public static string FormatStatMod(float statMod)
    {
        // Expects a magnitude, as CalculateStatMod passes it: a negative number would fall into
        // the first case whatever its size. 7.25 gets two decimals, 12.5 one and 75.4 none.
        var decimals = statMod switch { <= 10 => 2, <= 50 => 1, _ => 0 };
        // The test cuts fraction * decimals * 10 to a whole number. 5.04 gives 0.04 * 2 * 10 =
        // 0.8, cut to 0, and shows as 5, while 5.05 reaches 1 and stays 5.05. With one decimal the
        // limit is 0.1, so 12.05 shows as 12. The 1e-6 keeps fractions such as that of 12.1, a
        // hair under 0.1 in binary, from being cut to 0.
        if (DecimalIsZero(statMod, decimals)) decimals = 0;
        return statMod.ToString("F" + decimals) + UIUtility.GetLocal("PERCENT_SUFFIX");
    }

    /// <summary>
    /// A share that is a whole percentage may come out of its floats a hair below it, which is no decimal either.
    /// </summary>
    public static bool DecimalIsZero(float value, int precision) =>
        (int)(Math.Round(value, 3) % 1 * precision * 10 + 1e-6) == 0;

    public static string FormatDamageType(AbilityDataBehavior data) => Localised(data.DamageType switch
    {
        ADT_True => "ABILITIES/DAMAGE_TYPE_TRUE",
        ADT_Damage => "ABILITIES/DAMAGE_TYPE_DAMAGE",
        ADT_Heal => "ABILITIES/DAMAGE_TYPE_HEAL",
        _ => null,
    });

    public static string FormatDeployLoc1(AbilityDataPayload data)
    {
        // Without this check the index below would throw, and LocalizeAbilityData would then drop
        // the whole description instead of one marker.
        if (data.DeployTargetLocations.Count == 0)
        {
            Log.Error("Attempt to parse empty deploy location");
            return k_invalidArg;
        }
        // Index 0 is the first usable location, not necessarily column 1: ReadDeployLocations
        // leaves out ADTL_Invalid, so if column 1 holds that and column 2 holds ADTL_Left, the
        // text says left.
        return Localised(data.DeployTargetLocations[0] switch
        {
            ADTL_Forward => "ABILITIES/DEPLOY_LOC_FORWARD",
            ADTL_Right => "ABILITIES/DEPLOY_LOC_RIGHT",
            ADTL_Back => "ABILITIES/DEPLOY_LOC_BACK",
            ADTL_Left => "ABILITIES/DEPLOY_LOC_LEFT",
            _ => null,
        });
    }

    public static string FormatBaseStat(AbilityDataStatMod data) => Localised(data.BaseStat switch
    {
        ABS_AttackDamage => "ABILITIES/BASE_STAT_BASIC_ATTACK_DAMAGE",
        ABS_CritChance => "ABILITIES/BASE_STAT_CRIT_CHANCE",
        ABS_CritBonus => "ABILITIES/BASE_STAT_CRIT_BONUS",
        ABS_Hp => "ABILITIES/BASE_STAT_HP",
        ABS_MaxHp => "ABILITIES/BASE_STAT_MAXHP",
        ABS_LifeSteal => "ABILITIES/BASE_STAT_LIFESTEAL",
        ABS_EnergyGenRate => "ABILITIES/BASE_STAT_ENERGYRATE",
        ABS_Defense => "ABILITIES/BASE_STAT_DEFENSE",
        ABS_Penetration => "ABILITIES/BASE_STAT_PENETRATION",
        ABS_CritResistance => "ABILITIES/BASE_STAT_CRIT_RESISTANCE",
        ABS_Command => "ABILITIES/BASE_STAT_COMMAND",
        _ => null,
    });

    /// <summary>
    /// For ASM_BuffStat the modifier's BaseObjectName is looked up as a behaviour, because the
    /// buffed stat is recorded there and not on the modifier.
    /// </summary>
    public static string FormatStatModOutput(AbilityDataStatMod data) => data.OutputType switch
    {
        AbilityStatModType.ASM_BuffStat => FormatBuffStat(AbilityDataBehavior.GetAbilityDataBehavior(data.BaseObjectName)),
        AbilityStatModType.ASM_BaseDamage => UIUtility.GetLocal("ABILITIES/STAT_MOD_TYPE_BASE_DAMAGE"),
        _ => k_invalidArg,
    };

    /// <summary>The stat's name, and behind it the icon of the buff's effect.</summary>
    public static string FormatBuffStat(AbilityDataBehavior data)
    {
        // A stat without a key gives an empty name here, not k_invalidArg, so the icon can still
        // appear alone.
        var name = BuffStatKey(data.BuffStat) is { } key ? UIUtility.GetLocal(key) : "";
        // GetBuffFxData returns a blank record for an empty or unknown name, so TextIcon can be
        // read without a null check. The icon itself may be null or empty, and then the brackets
        // are left out.
        var icon = AbilityDataBehaviorFXPack.GetBuffFxData(data.BuffFxName).TextIcon;
        return string.IsNullOrEmpty(icon) ? name : $"{name} [{icon}]";
    }

    /// <summary>
    /// The keys do not follow from the member names: ABU_BasicAttackSpeed leads to a cycle time
    /// text and ABU_EnergyGenRate to a tick time text. A new member needs its own line, or its name
    /// stays empty.
    /// </summary>
    static string? BuffStatKey(AbilityBuffStat stat) => stat switch
    {
        ABU_MaxHp => "ABILITIES/BUFF_STAT_MAX_HP",
        ABU_Speed => "ABILITIES/BUFF_STAT_SPEED",
        ABU_EnergyGenRate => "ABILITIES/BUFF_STAT_ENERGY_TICK_TIME",
        ABU_CriticalChance => "ABILITIES/BUFF_STAT_CRIT_CHANCE",
        ABU_CriticalBonus => "ABILITIES/BUFF_STAT_CRIT_BONUS",
        ABU_BasicAttackDamage => "ABILITIES/BUFF_STAT_BASIC_ATTACK_DAMAGE",
        ABU_BasicAttackSpeed => "ABILITIES/BUFF_STAT_BASIC_ATTACK_CYCLE_TIME",
        ABU_Stun => "ABILITIES/BUFF_STAT_STUN",
        ABU_Turtle => "ABILITIES/BUFF_STAT_TURTLE",
        ABU_DamageShield => "ABILITIES/BUFF_STAT_DAMAGE_SHIELD",
        ABU_LifeSteal => "ABILITIES/BUFF_STAT_LIFESTEAL",
        ABU_ReflectionShieldMelee => "ABILITIES/BUFF_STAT_REFLECTION_MELEE",
        ABU_ReflectionShieldRanged => "ABILITIES/BUFF_STAT_REFLECTION_RANGED",
        ABU_ReflectionShieldAll => "ABILITIES/BUFF_STAT_REFLECTION_ALL",
        ABU_CooldownReduction => "ABILITIES/BUFF_STAT_COOLDOWN_REDUCTION",
        ABU_ImmuneToStun => "ABILITIES/BUFF_IMMUNE_STAT_STUN",
        ABU_Defense => "ABILITIES/BUFF_STAT_DEFENSE",
        ABU_Penetration => "ABILITIES/BUFF_STAT_PENETRATION",
        ABU_CriticalResistance => "ABILITIES/BUFF_STAT_CRIT_RESISTANCE",
        ABU_Command => "ABILITIES/BUFF_STAT_COMMAND",
        _ => null,
    };

    /// <summary>
    /// The multiplier is a share, so 0.15 becomes 15 before the suffix. MathF.Abs drops the sign,
    /// so -0.15 reads the same and the surrounding text has to say whether it is a gain or a loss.
    /// </summary>
    static string CalculateStatMod(AbilityDataStatMod data, int abilityLevel) =>
        GetStatColor(data.BaseStat) + FormatStatMod(MathF.Abs(data.GetMultiplier(abilityLevel)) * 100) + PLAIN;

    static string FormatDamageNumber(float amount, AbilityDamageType type) =>
        GetDamageColor(type) + UIUtility.StatsFormat(amount, isAbility: true) + PLAIN;

    /// <summary>
    /// For numbers without a damage type or base stat to colour them, such as durations and trigger
    /// parameters.
    /// </summary>
    static string Marked(float value) => YELLOW + UIUtility.StatsFormat(value) + PLAIN;

    /// <summary>
    /// Lets the switches above use null for "no key", so that the fallback text is decided in one
    /// place.
    /// </summary>
    static string Localised(string? key) => key is null ? k_invalidArg : UIUtility.GetLocal(key);
}
