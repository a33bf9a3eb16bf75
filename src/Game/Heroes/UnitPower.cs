/*
 * Works out a unit's power from its rarity, star, level, main ability, artifact, runes and
 * tactics. EvaluateHeroPower multiplies the rarity's base by the growth, adds the artifact's base,
 * applies the ability factors and last the sum of the rune and tactics factors, both of which are
 * built from AttributeShare and SetBonus. The bases and boosts lie in World state and are replaced
 * by InitEvaluatePowerConfig, so a power worked out before that call can differ from one worked
 * out after it.
 */
namespace Quarnel;

/// <summary>A unit's power: a coarse measure of its own that does not look at stats.</summary>
public static class UnitPower
{
    /// <summary>
    /// Turns blows a minute into seconds a blow: at 30 a minute one comes every 2 seconds, so blows
    /// of 100 make 50 damage a second.
    /// </summary>
    const int ATTACK_SPEED_TO_CYCLE_CONV = 60;
    /// <summary>
    /// These are parts of a factor, not points of power: at scale 1 a complete set of four adds
    /// 0.04, as does a set of two completed twice.
    /// </summary>
    const float SHARE_OF_ATTRIBUTE = 0.03125f, BONUS_OF_SMALL_SET = 0.02f, BONUS_OF_LARGE_SET = 0.04f;

    sealed class PowerConfig
    {
        /// <summary>
        /// These values hold only until InitEvaluatePowerConfig runs; a setting missing there
        /// becomes 0 and does not fall back to them.
        /// </summary>
        public int MAX_BASE_POWER_N = 10000, MAX_BASE_POWER_R = 10500, MAX_BASE_POWER_SR = 11000, MAX_BASE_POWER_SSR = 11500;
        public float ACTIVE_ABILITY_POWER_BOOST_PER_LEVEL = 0.1f, ARTIFACT_ABILITY_POWER_BOOST_PER_LEVEL = 0.1f, TROOP_ABILITY_POWER_BOOST_PER_LEVEL = 0.1f,
            STRUCTURE_ABILITY_POWER_BOOST_PER_LEVEL = 0.1f, SPELL_ABILITY_POWER_BOOST_PER_LEVEL = 0.1f;
    }

    static PowerConfig P => World.State<PowerConfig>();

    public static float ArtifactAbilityBoost => P.ARTIFACT_ABILITY_POWER_BOOST_PER_LEVEL;

    /// <summary>What the configuration does not name counts nothing.</summary>
    public static void InitEvaluatePowerConfig()
    {
        var (p, config) = (P, GameCore.Configuration);
        p.MAX_BASE_POWER_N = config.GetInt("MAX_BASE_POWER_N", 0);
        p.MAX_BASE_POWER_R = config.GetInt("MAX_BASE_POWER_R", 0);
        p.MAX_BASE_POWER_SR = config.GetInt("MAX_BASE_POWER_SR", 0);
        p.MAX_BASE_POWER_SSR = config.GetInt("MAX_BASE_POWER_SSR", 0);
        p.ACTIVE_ABILITY_POWER_BOOST_PER_LEVEL = config.GetFloat("ABILITY_POWER_BOOST_PER_LEVEL_ACTIVE", 0);
        p.ARTIFACT_ABILITY_POWER_BOOST_PER_LEVEL = config.GetFloat("ABILITY_POWER_BOOST_PER_LEVEL_ARTIFACT", 0);
        p.TROOP_ABILITY_POWER_BOOST_PER_LEVEL = config.GetFloat("ABILITY_POWER_BOOST_PER_LEVEL_TROOP", 0);
        p.STRUCTURE_ABILITY_POWER_BOOST_PER_LEVEL = config.GetFloat("ABILITY_POWER_BOOST_PER_LEVEL_STRUCTURE", 0);
        p.SPELL_ABILITY_POWER_BOOST_PER_LEVEL = config.GetFloat("ABILITY_POWER_BOOST_PER_LEVEL_SPELL", 0);
    }

    public static int EvaluateHeroPower(MemHero info)
    {
        if (HeroMgr.GetDef(info.id) is not { } def)
        {
            Log.Error("can not find hero def");
            return 0;
        }
        var power = MaxBasePower(def.rarity) * PowerGrowth(info.star, info.level);
        var artifact = info.artifact;
        // Added before the ability factors, so the unit's main ability raises the artifact's share
        // of the power as well.
        if (artifact is not null) power += ArtifactMgr.EvaluateBasePower(artifact, def);
        power *= MainAbilityFactor(info, def);
        if (artifact is not null) power *= ArtifactMgr.AbilityFactor(artifact);
        // Runes start from 1 and tactics from 0, so a unit with neither keeps its power. The two
        // are added, not multiplied: 10000 with 1.1 and 0.05 becomes 11500.
        return (int)MathF.Round(power * (RuneFactor(info, def) + TacticsFactor(info, def)));
    }

    public static int EvaluateHeroPower(EncounterInfo hero, EncounterTierAddtionInfo? tierAddition)
    {
        // An encounter that gives no unit has power 0.
        if (hero.ToMemHero(tierAddition) is not { } unit) return 0;
        unit.power = EvaluateHeroPower(unit);
        return unit.power;
    }

    /// <summary>Damage a second, from that of a blow and the blows a minute.</summary>
    public static float CalculateDPS(float attackDamage, float attackSpeed) =>
        attackDamage / (attackSpeed > 0 ? ATTACK_SPEED_TO_CYCLE_CONV / attackSpeed : float.MaxValue);

    /// <summary>
    /// Any other rarity gives 0, which leaves only the artifact's part to count.
    /// </summary>
    internal static int MaxBasePower(Rarity rarity) => rarity switch
    {
        Rarity.N => P.MAX_BASE_POWER_N,
        Rarity.R => P.MAX_BASE_POWER_R,
        Rarity.SR => P.MAX_BASE_POWER_SR,
        Rarity.SSR => P.MAX_BASE_POWER_SSR,
        _ => 0,
    };

    /// <summary>
    /// Putting 1 through the curve that HeroStatsState.Grow uses for stats gives the bare factor
    /// for this star and level.
    /// </summary>
    internal static float PowerGrowth(int star, int level) => QUtility.CalcStatsValue(1, star, HeroMgr.UnitMaxStar, level, HeroMgr.UnitMaxLevel);

    /// <summary>An ability at its highest level counts as one more.</summary>
    internal static int PowerLevel(int level, string? ability) => AbilityData.GetAbilityData(ability)?.MaxLevel == level ? level + 1 : level;

    static float MainAbilityFactor(MemHero info, HeroDef def)
    {
        // Troops are judged by their passive ability, all other classes by the active one.
        var slot = (int)(def.unitClass == UnitClass.TROOP ? AbilitySlot.AS_Passive : AbilitySlot.AS_Active);
        var boost = def.unitClass switch
        {
            UnitClass.HERO => P.ACTIVE_ABILITY_POWER_BOOST_PER_LEVEL,
            UnitClass.TROOP => P.TROOP_ABILITY_POWER_BOOST_PER_LEVEL,
            UnitClass.STRUCTURE => P.STRUCTURE_ABILITY_POWER_BOOST_PER_LEVEL,
            UnitClass.SPELL => P.SPELL_ABILITY_POWER_BOOST_PER_LEVEL,
            _ => 0,
        };
        // With a boost of 0.1, level 5 gives 1.5, or 1.6 if 5 is the ability's highest level. A
        // unit without the ability gets 1, which changes nothing.
        return HeroMgr.GetAbilityInfo(info, slot) is { } ability ? boost * PowerLevel(ability.level, def.GetAbility(slot)) + 1 : 1;
    }

    static float RuneFactor(MemHero info, HeroDef def)
    {
        var factor = 1f;
        if (info.runes.Count == 0) return factor;
        // A set's bonus depends on its final count, so this loop only counts the pieces and the
        // next one judges the sets.
        var sets = new SetCounter();
        foreach (var rune in info.runes)
        {
            sets.Add(rune.setSerial);
            factor += AttributeShare(def, rune.attrs, rune.attach, rune.star, RuneMgr.GetStatsDef);
        }
        foreach (var (serial, count) in sets.Sets)
        {
            var set = RuneMgr.GetSetDef(serial);
            // With the switch on, sets that give an ability add no bonus here; their runes'
            // attributes have been counted already.
            if (set.isAbility && GameCore.Configuration.GetBool("EvaluatePowerCheckRuneAbilityEnable", false)) continue;
            factor += SetBonus(set.bonusRequire, set.TimesComplete(count), HeroMgr.ScaleOf(def.Specialization, set.setBonus));
        }
        return factor;
    }

    static float TacticsFactor(MemHero info, HeroDef def)
    {
        // Nothing selected gives 0 and not 1, because the result is added to the rune factor.
        if (info.tacticsData is not { selectedTactics: not "" } data) return 0;
        var set = TacticsMgr.GetSetDef(data.selectedTactics);
        // The count starts at 1, so one piece of the selected set is there before the loop: two
        // more of that set make three.
        var (factor, count) = (0f, 1);
        foreach (var tactics in data.tactics)
        {
            if (tactics.setSerial == set.setSerialNo) count++;
            factor += AttributeShare(def, tactics.attrs, tactics.attach, tactics.star, TacticsMgr.GetStatsDef);
        }
        // Leaves out the set bonus only; the attribute shares are kept.
        if (set.isAbility && GameCore.Configuration.GetBool("EvaluatePowerCheckTacticAbilityEnable", false)) return factor;
        return factor + SetBonus(set.bonusRequire, set.TimesComplete(count), HeroMgr.ScaleOf(def.Specialization, set.setBonus));
    }

    /// <summary>Unlike stats, power takes the attributes by their places in the list.</summary>
    static float AttributeShare(HeroDef def, List<RuneAttr> attrs, int attach, int star, HeroMgr.StatsTable table)
    {
        var sum = 0f;
        // attach is the last place that counts, so 0 takes one attribute and 2 takes three, or
        // fewer if the list is shorter.
        for (var i = 0; i <= attach && i < attrs.Count; i++)
            sum += attrs[i].qty * HeroMgr.ScaleOf(def.Specialization, table(star, attrs[i].attrSerial, attrs[i].isPercent).id);
        // A sum of 48 at star 5 gives 48 * 0.03125 * 6 / 48 = 0.1875; the sum is a float, so
        // nothing is cut off in the division.
        return sum * SHARE_OF_ATTRIBUTE * (star + 1) / 48;
    }

    /// <summary>Sets of exactly three pieces add nothing.</summary>
    static float SetBonus(int pieces, int times, float scale) => times < 1 ? 0 : pieces switch
    {
        <= 2 => scale * times * BONUS_OF_SMALL_SET,
        >= 4 => scale * times * BONUS_OF_LARGE_SET,
        _ => 0,
    };
}
