/*
 * Turns the results of combat and deployment into coloured texts and passes them to the army's
 * HUD, which has a different call for each kind. ShowHit is the main path: it picks the colour by
 * damage type, then goes on to ShowNumber or ShowFlank, and adds what was absorbed. The style is
 * shared through World.State, so Init must run before the configured look applies. Only the set of
 * units already named belongs to the single instance.
 */
namespace Quarnel;

/// <summary>The numbers and words that rise above an army.</summary>
sealed class ArmyTexts(CombatArmyHUD hud)
{
    static readonly Vector4 UNKNOWN_DAMAGE_COLOR = new(1, 0, 1, 1);

    readonly HashSet<string> m_named = [];

    static ArmyTextStyle Style => World.State<ArmyTextStyle>();

    public static void Init() => Style.Load(GameCore.Configuration);

    public void ShowHit(AbilityData ability, AbilityDataBehavior behavior, int amount, int absorbed, bool isCrit, FlankBonus flankBonus)
    {
        // A flanking critical hit of 120 with 30 absorbed makes three texts: the critical word,
        // 120 with the flank word, and (30). The colour is found first because the absorbed number
        // uses it too.
        var type = behavior.DamageType;
        var color = ColorOf(type);
        if (amount >= 1 && behavior.IsDamageType)
        {
            var isHeal = CombatCalculator.IsHeal(type);
            var format = CombatCalculator.IsTrueDamage(type) ? CombatArmyHUD.EnemyTrueDamageTextFormat : "{0}";
            var text = string.Format(format, amount);
            // A heal gets neither a flank word nor a critical mark, even if the hit carries both.
            var flank = isHeal ? null : FlankWord(flankBonus);
            if (flank is null) ShowNumber(ability, behavior, text, color, isHeal, isCrit && !isHeal);
            else ShowFlank(text + UIUtility.GetLocal(flank), color, isCrit);
        }
        // Stands outside the block above, so a hit that was absorbed whole, with an amount of 0,
        // still shows its number in brackets.
        if (absorbed < 1) return;
        hud.AddCritDamageNumber($"({absorbed})", color, ArmyTextStyle.k_absorbTextSize, Style.k_textDuration, isHeal: false);
    }

    public void ShowLifeSteal(int life) => hud.AddDefaultDamageNumber($"{life}", Style.k_healColor, Style.k_textSize, Style.k_textDuration, isHeal: true);

    public void ShowReflected(int damage)
    {
        var text = string.Format(CombatArmyHUD.EnemyReflectDamageTextFormat, damage);
        hud.AddActiveDamageNumber(text, ColorOf(AbilityDamageType.ADT_Damage), Style.k_textSize, Style.k_textDuration, isHeal: false, "");
    }

    /// <summary>What abilities give it where it is placed, and what they no longer do.</summary>
    public void ShowDeployBonuses(IEnumerable<string> lost, IEnumerable<string> gained)
    {
        ShowLines(lost, Style.k_buffMinusColor);
        ShowLines(gained, Style.k_buffPlusColor);
    }

    /// <summary>Names the trap or barrier that it has come upon, once.</summary>
    public void NameUnit(string? unitId)
    {
        // An id enters the set only once its info is found, so a failed lookup is tried again at
        // the next call.
        if (string.IsNullOrEmpty(unitId) || m_named.Contains(unitId)) return;
        if (HeroMgr.GetDef(unitId) is not { } def || MgrResUnitsInfo.GetInfo(def.type)?.GetHudInfo(unitId) is not { } info) return;
        m_named.Add(unitId);
        hud.AddUnitText(info.name, info.hudColor, info.fontSize, info.duration, info.icon);
    }

    static Vector4 ColorOf(AbilityDamageType damageType) => damageType switch
    {
        AbilityDamageType.ADT_Damage => Style.k_damageColor,
        AbilityDamageType.ADT_True => Style.k_trueDamageColor,
        AbilityDamageType.ADT_Heal => Style.k_healColor,
        _ => UNKNOWN_DAMAGE_COLOR,
    };

    /// <summary>
    /// Null means that there is nothing to say, and sends ShowHit to ShowNumber.
    /// </summary>
    static string? FlankWord(FlankBonus bonus) => bonus switch
    {
        FlankBonus.FLANK_BONUS_FLANK => "COMBAT/FLANK_MSG",
        FlankBonus.FLANK_BONUS_PREEMPTIVE_STRIKE => "COMBAT/PREEMPTIVE_STRIKE_MSG",
        _ => null,
    };

    void ShowNumber(AbilityData data, AbilityDataBehavior behavior, string text, Vector4 color, bool isHeal, bool isCrit)
    {
        if (isCrit) text = $"{text} ({UIUtility.GetLocal("COMBAT/CRITICAL_MSG")})";
        if (isHeal || !data.IsBasicAttack)
        {
            // The ability's own icon comes first, then the behaviour's, then none. A basic attack
            // that does not heal takes the other branch and passes no icon.
            var icon = string.IsNullOrEmpty(data.Icon) ? behavior.Icon ?? "" : data.Icon;
            hud.AddActiveDamageNumber(text, color, Style.k_textSize, Style.k_textDuration, isHeal, icon);
        }
        else hud.AddDefaultDamageNumber(text, color, Style.k_textSize, Style.k_textDuration, isHeal: false);
    }

    void ShowFlank(string text, Vector4 color, bool isCrit)
    {
        var style = Style;
        var crit = UIUtility.GetLocal("COMBAT/CRITICAL_MSG");
        // Here the critical word is a text of its own in its own colour, while ShowNumber appends
        // it to the number.
        if (isCrit) hud.AddCritDamageNumber(crit, style.k_critColor, style.k_textSize, style.k_textDuration, isHeal: false);
        hud.AddFlankDamageNumber(text, color, style.k_textSize, style.k_textDuration, isHeal: false);
    }

    void ShowLines(IEnumerable<string> texts, Vector4 color)
    {
        // Breaks lines at a real line feed and also at a backslash followed by n, as two typed
        // characters. Empty pieces are kept, so a doubled break yields an empty line.
        foreach (var text in texts)
            foreach (var line in text.Split(["\\n", "\n"], StringSplitOptions.None)) hud.AddDeployText(line, color, Style.k_textSize, 0);
    }
}
