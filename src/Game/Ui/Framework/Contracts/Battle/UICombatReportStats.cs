/*
 * Collects the damage and healing of both sides, in total, by spells and by hero, with what is
 * needed to share the battle. The hero lists start empty, while tower, detail and share info are
 * null until set.
 */
namespace Quarnel;

/// <summary>What each side of a battle did.</summary>
public sealed class UICombatReportStats
{
    public int playerDamageSummary, opponentDamageSummary, playerHealingSummary, opponentHealingSummary;
    public string playerName = "", opponentName = "";
    public long battleId;
    public int spellDamage, spellHealing, enemySpellDamage, enemySpellHealing;
    public UICombatReportHeroStatsInfo? towerInfo;
    public List<UICombatReportHeroStatsInfo> playerHeroes = [], opponentHeros = [];
    public UICombatShareInfo? shareInfo;
}

public sealed class UICombatReportHeroStatsInfo : UIBattleHeroInfo
{
    /// <summary>
    /// This icon is a separate field from the inherited Icon, and setting one leaves the other
    /// unchanged.
    /// </summary>
    public string id = "", icon = "";
    public int damage, healing;
    public UICombatReportStatsDetail? detail;
}

/// <summary>Each progress is the value's share of the highest in the battle.</summary>
public sealed class UICombatReportStatsDetail
{
    public int damageTaken;
    /// <summary>
    /// With 300 taken and 600 as the highest, this is 0.5.
    /// </summary>
    public float takenProgress;
    public int damageDealt;
    public float dealtProgress, energyCount;
    public int healingDealt;
    public float healingDealtProgress;
}

public sealed class UICombatShareInfo
{
    public string descId = "";
    public BattleMode battleMode;
}
