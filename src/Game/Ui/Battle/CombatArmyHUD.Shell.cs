/*
 * Takes the calls that report an army's health, damage numbers, buffs and texts, and draws nothing
 * for them. The constructor and Init only pass a name to Unbuilt.Note, and the other methods leave
 * no trace except SetFlagActive, whose value can be read back from IsFlagActive.
 */
namespace Quarnel;

public sealed partial class CombatArmyHUD
{
    /// <summary>
    /// The three arguments are not kept, so nothing later depends on the commander or on the kind
    /// of army.
    /// </summary>
    public CombatArmyHUD(Node commander, bool isPlayer, bool isBoss) => Unbuilt.Note("CombatArmyHUD");

    /// <summary>
    /// The number goes in place of {0}, so 12 becomes *12.
    /// </summary>
    public static string EnemyTrueDamageTextFormat => "*{0}";

    /// <summary>
    /// Differs from true damage by its sign: 12 becomes !12.
    /// </summary>
    public static string EnemyReflectDamageTextFormat => "!{0}";

    public bool IsFlagActive { get; private set; }

    public static void Init() => Unbuilt.Note("CombatArmyHUD.Init");

    public static void Reset() { }

    /// <summary>
    /// Answers false whatever the values, so a caller cannot learn from it whether the health
    /// changed.
    /// </summary>
    public bool ModifyHP(int current, int max, int extend) => false;

    public void AddDefaultDamageNumber(string text, Vector4 color, float fontScale, float duration, string symbol, bool isHeal, string restrainIcon) { }

    public void AddCritDamageNumber(string text, Vector4 color, float fontScale, float duration, string symbol, bool isHeal, string restrainIcon) { }

    public void AddFlankDamageNumber(string text, Vector4 color, float fontScale, float duration, string symbol, bool isHeal, string restrainIcon) { }

    public void AddActiveDamageNumber(string text, Vector4 color, float fontScale, float duration, string symbol, bool isHeal, string abilityIcon,
        string restrainIcon) { }

    public void AddBuffIcon(string buffIcon, bool isNegative, float duration) { }

    public void AddDeployText(string text, Vector4 color, float fontScale, float duration) { }

    public void AddUnitText(string text, Vector4 color, float fontScale, float duration, string icon) { }

    public void AddBuff(UICombatBuffInfo info) { }

    public void AddPartnerBuff(UICombatBuffInfo info) { }

    public void RemoveBuff(int buffId, AbilityBuffStat buffStat) { }

    public void RemovePartnerBuff(int buffId, AbilityBuffStat buffStat) { }

    /// <summary>
    /// Changes the flag's state only; nothing is shown or hidden by it.
    /// </summary>
    public void SetFlagActive(bool active) => IsFlagActive = active;

    public void SetFlagType(bool isHero) { }

    public void SetHpBarActive(bool active) { }

    public void EnableHpBar(bool enable) { }

    public void ShowRoleIcon(bool show) { }

    public void SetHudActive(bool active) { }

    public void ShowNumbers() { }

    public void Update() { }

    public void Dispose() { }
}
