/*
 * Turns a finished broadcast match into the figures of the combat report screen. GetReportStats
 * fills in the names, then finds the highest damage given, damage taken and healing over the
 * heroes of both sides, so that bars of the two armies can be compared. Rows and CreateStatsInfo
 * use those maxima to build one row per hero, while Sum makes the totals of each side. The flags
 * are false and the handlers empty, so the screen gets no replay, revenge or share from here.
 */
namespace Quarnel;

/// <summary>The statistics of a broadcast battle. It is over for all but the viewer, so nothing can be done with it.</summary>
public sealed class TVBattleInfo : ICombatReportStatsInfoProvider
{
    /// <summary>The highest of either side: the bars are measured by them.</summary>
    readonly record struct Best(float Given, float Taken, float Healed);

    /// <summary>The match that is shown.</summary>
    public TVUIData? info;

    public bool isPvpHistory => false;
    public bool revengeable => false;
    public bool showShare => false;
    public bool IsPvpTestAll => false;
    public bool canShareAndReplay => false;
    public bool displayShare => false;

    public void HandleReplay() { }
    public void HandleRevenge() { }
    public void HandleShare() { }
    public void HandleReplayGrey() { }
    public void HandleShareGrey() { }

    public UICombatReportStats GetReportStats()
    {
        var stats = new UICombatReportStats();
        // Without a match the caller gets an empty report rather than null.
        if (info is not { } match) return stats;
        stats.battleId = match.ReplayHeader?.BattleId ?? 0;
        stats.playerName = match.PlayerInfo?.name ?? "";
        // An enemy without a name, or no enemy at all, falls back to the name the match itself
        // carries.
        stats.opponentName = match.EnemyInfo is { name.Length: > 0 } enemy ? enemy.name : match.OpponentName;
        if (match.ReplayHeader is not { } battle) return stats;

        // OfType drops the nulls, so heroes without combat statistics don't take part in the
        // maxima.
        var counted = battle.PlayerHeroes.Concat(battle.EnemyHeroes).Select(static hero => hero.CombatStats).OfType<ArmyStatsCombat>().ToList();
        var best = new Best(Highest(counted, static hero => hero.DamageTotalGiven), Highest(counted, static hero => hero.DamageTotalTaken),
            Highest(counted, static hero => hero.HealTotalGiven));
        stats.playerHeroes = Rows(battle.PlayerHeroes, best);
        stats.opponentHeros = Rows(battle.EnemyHeroes, best);
        stats.playerDamageSummary = Sum(battle.PlayerHeroes, static hero => hero.DamageTotalGiven);
        stats.playerHealingSummary = Sum(battle.PlayerHeroes, static hero => hero.HealTotalGiven);
        stats.opponentDamageSummary = Sum(battle.EnemyHeroes, static hero => hero.DamageTotalGiven);
        stats.opponentHealingSummary = Sum(battle.EnemyHeroes, static hero => hero.HealTotalGiven);
        return stats;
    }

    /// <summary>
    /// The appended 0 keeps Max from throwing on an empty list, and so the result is never below 0.
    /// </summary>
    static float Highest(List<ArmyStatsCombat> heroes, Func<ArmyStatsCombat, float> value) => heroes.Select(value).Append(0).Max();

    /// <summary>
    /// The fractions are summed first and cut off once, so a total can exceed the sum of its rows:
    /// three heroes with 10.6 each show 10, but the total is 31.
    /// </summary>
    static int Sum(List<TVUIBattleHero> heroes, Func<ArmyStatsCombat, float> value) => (int)heroes.Sum(hero => hero.CombatStats is { } stats ? value(stats) : 0);

    static List<UICombatReportHeroStatsInfo> Rows(List<TVUIBattleHero> heroes, Best best) =>
        [.. heroes.Select(hero => CreateStatsInfo(hero, best)).OfType<UICombatReportHeroStatsInfo>()];

    /// <summary>Null for a hero whom this version doesn't know.</summary>
    static UICombatReportHeroStatsInfo? CreateStatsInfo(TVUIBattleHero hero, Best best)
    {
        // Such a hero gets no row, but his figures still count in the sums and maxima.
        if (hero.MemHero is not { } unit || HeroMgr.GetDef(unit.id) is not { } def) return null;
        var row = new UICombatReportHeroStatsInfo
        {
            id = def.DisplayName, icon = def.GetPortrait(unit.skinSlot), starRating = unit.star, level = unit.level,
            unitType = def.type, unitClass = def.unitClass, rarity = def.rarity, detail = new(),
        };
        // A hero without statistics keeps his row, with the empty detail from above.
        if (hero.CombatStats is not { } stats) return row;
        row.damage = (int)stats.DamageTotalGiven;
        row.healing = (int)stats.HealTotalGiven;
        row.detail = new()
        {
            damageDealt = row.damage,
            healingDealt = row.healing,
            damageTaken = (int)stats.DamageTotalTaken,
            energyCount = stats.EnergyGenerated,
            dealtProgress = Share(row.damage, best.Given),
            takenProgress = Share((int)stats.DamageTotalTaken, best.Taken),
            healingDealtProgress = Share(row.healing, best.Healed),
        };
        return row;
    }

    /// <summary>
    /// With 150 of a highest 200 the bar stands at 0.75. A highest of 0 gives 0 and avoids the
    /// division.
    /// </summary>
    static float Share(int value, float highest) => highest > 0 ? Math.Clamp(value / highest, 0, 1) : 0;
}
