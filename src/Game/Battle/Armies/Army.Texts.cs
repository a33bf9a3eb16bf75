/*
 * Turns the results of hits, heals and deployment into texts above the army. The callers supply
 * amounts and kinds; the methods here choose wording, colour and icon and hand the text to the
 * HUD, or show nothing if there is none. Colours, size and duration come from one style shared by
 * the armies, which Init loads from the configuration. ShowHitText is the main path and splits a
 * hit into its plain, flank and absorbed parts.
 */
namespace Quarnel;

/// <summary>The numbers and words that rise above it.</summary>
public sealed partial class Army
{
    /// <summary>
    /// Magenta, for damage types without a colour of their own.
    /// </summary>
    static readonly Vector4 UNKNOWN_DAMAGE_COLOR = new(1, 0, 1, 1);

    /// <summary>The units whose names it has shown already.</summary>
    readonly List<string> unitBuffs = [];

    static ArmyTextStyle Style => World.State<ArmyTextStyle>();

    public static void Init() => Style.Load(GameCore.Configuration);

    public static Vector4 GetTextColor(AbilityDamageType damageType) => damageType switch
    {
        AbilityDamageType.ADT_Damage => Style.k_damageColor,
        AbilityDamageType.ADT_True => Style.k_trueDamageColor,
        AbilityDamageType.ADT_Heal => Style.k_healColor,
        _ => UNKNOWN_DAMAGE_COLOR,
    };

    public void AddDamageNumber(AbilityData data, AbilityDataBehavior behavior, string text, Vector4 color, bool isHeal, bool isCrit)
    {
        if (m_armyHud is null) return;
        if (isCrit) text = $"{text} ({UIUtility.GetLocal("COMBAT/CRITICAL_MSG")})";
        // Heals and ability hits are shown with an icon, plain basic attacks without one.
        if (isHeal || !data.IsBasicAttack)
        {
            // The ability's icon wins, then the behaviour's; with neither it is empty.
            var icon = string.IsNullOrEmpty(data.Icon) ? behavior.Icon ?? "" : data.Icon;
            m_armyHud.AddActiveDamageNumber(text, color, Style.k_textSize, Style.k_textDuration, isHeal, icon);
        }
        else m_armyHud.AddDefaultDamageNumber(text, color, Style.k_textSize, Style.k_textDuration, isHeal: false);
    }

    /// <summary>Names the trap or barrier that it has come upon, once.</summary>
    public void AddUnitHud(string? unitId)
    {
        if (m_armyHud is null || string.IsNullOrEmpty(unitId) || unitBuffs.Contains(unitId)) return;
        if (HeroMgr.GetDef(unitId) is not { } def || MgrResUnitsInfo.GetInfo(def.type)?.GetHudInfo(unitId) is not { } info) return;
        // Noted only after the lookups succeed, so a unit without HUD data is not marked as shown.
        unitBuffs.Add(unitId);
        m_armyHud.AddUnitText(info.name, info.hudColor, info.fontSize, info.duration, info.icon);
    }

    /// <summary>
    /// Amount and absorbed part are shown separately. A hit of 80 with 20 absorbed gives "80" and
    /// "(20)"; one that the shield takes whole gives just the bracket.
    /// </summary>
    void ShowHitText(AbilityData ability, AbilityDataBehavior behavior, int amount, int absorbed, bool isCrit, FlankBonus flankBonus)
    {
        if (m_armyHud is null) return;
        var type = behavior.DamageType;
        var color = GetTextColor(type);
        if (amount >= 1 && behavior.IsDamageType)
        {
            var isHeal = CombatCalculator.IsHeal(type);
            // True damage has its own format; other kinds show the bare number.
            var format = CombatCalculator.IsTrueDamage(type) ? CombatArmyHUD.EnemyTrueDamageTextFormat : "{0}";
            var text = string.Format(format, amount);
            // A heal gets neither a flank word nor a crit mark, whatever the arguments say.
            var flank = isHeal ? null : FlankWord(flankBonus);
            if (flank is null) AddDamageNumber(ability, behavior, text, color, isHeal, isCrit && !isHeal);
            else ShowFlankText(m_armyHud, text + UIUtility.GetLocal(flank), color, isCrit);
        }
        if (absorbed < 1) return;
        m_armyHud.AddCritDamageNumber($"({absorbed})", color, ArmyTextStyle.k_absorbTextSize, Style.k_textDuration, isHeal: false);
    }

    /// <summary>
    /// Null means no flank bonus and sends the caller down the plain path.
    /// </summary>
    static string? FlankWord(FlankBonus bonus) => bonus switch
    {
        FlankBonus.FLANK_BONUS_FLANK => "COMBAT/FLANK_MSG",
        FlankBonus.FLANK_BONUS_PREEMPTIVE_STRIKE => "COMBAT/PREEMPTIVE_STRIKE_MSG",
        _ => null,
    };

    static void ShowFlankText(CombatArmyHUD hud, string text, Vector4 color, bool isCrit)
    {
        var style = Style;
        var crit = UIUtility.GetLocal("COMBAT/CRITICAL_MSG");
        // With a flank the crit word is a text of its own, put up first; without one
        // AddDamageNumber appends it in brackets.
        if (isCrit) hud.AddCritDamageNumber(crit, style.k_critColor, style.k_textSize, style.k_textDuration, isHeal: false);
        hud.AddFlankDamageNumber(text, color, style.k_textSize, style.k_textDuration, isHeal: false);
    }

    void ShowLifeStealText(int life) =>
        m_armyHud?.AddDefaultDamageNumber(life.ToString(), Style.k_healColor, Style.k_textSize, Style.k_textDuration, isHeal: true);

    /// <summary>
    /// Uses the colour of ordinary damage; the format is what sets it apart.
    /// </summary>
    void ShowReflectText(int damage)
    {
        var color = GetTextColor(AbilityDamageType.ADT_Damage);
        var text = string.Format(CombatArmyHUD.EnemyReflectDamageTextFormat, damage);
        m_armyHud?.AddActiveDamageNumber(text, color, Style.k_textSize, Style.k_textDuration, isHeal: false, "");
    }

    /// <summary>
    /// Splits at real line breaks and at a backslash followed by n, as written out in text data.
    /// Either form between A and B gives two lines, and empty lines are kept.
    /// </summary>
    void ShowDeployTexts(IEnumerable<string> texts, Vector4 color)
    {
        foreach (var text in texts)
            foreach (var line in text.Split(["\\n", "\n"], StringSplitOptions.None))
                m_armyHud?.AddDeployText(line, color, Style.k_textSize, 0);
    }
}
