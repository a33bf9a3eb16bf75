/*
 * Computes the figures that a combat report shows, and rebuilds a verdict for replays, where no
 * server reply is at hand. CombatMgr calls Gather for the statistics and adds names and share data
 * itself. GetReplayEndData joins what the replay's record says of result and players with the
 * heroes found on the field. Both read BattleOutcome.Armies and therefore need the armies to be
 * there still.
 */
namespace Quarnel;

/// <summary>Who dealt, took and healed how much, from the armies that are still on the field.</summary>
static class BattleStatistics
{
    public static UICombatReportStats Gather(List<SpellAbilityBot> spellBots)
    {
        var armies = BattleOutcome.Armies.ToList();
        // A lookup answers a missing key with an empty sequence, so a side without armies yields
        // empty lists and sums of 0.
        var sides = armies.ToLookup(army => army.Team == Team.TEAM_FRIEND);
        // Taken over both sides, so that the bars of friend and foe share one scale.
        // DefaultIfEmpty supplies a 0 when there are no armies, since Max throws on an empty
        // sequence of floats.
        float Highest(Func<ArmyStatsCombat, float> value) => armies.Select(army => value(army.CombatStats)).DefaultIfEmpty().Max();

        var highestGiven = Highest(stats => stats.DamageTotalGiven);
        var highestTaken = Highest(stats => stats.DamageTotalTaken);
        var highestHealing = Highest(stats => stats.HealTotalGiven);
        // The summaries cut off each hero's fraction before adding, just as CreateStatsInfo does,
        // so the total equals the sum of the numbers shown: 10.7 and 20.6 give 30, not 31.
        return new()
        {
            playerHeroes = [.. sides[true].Select(army => CreateStatsInfo(army, highestGiven, highestTaken, highestHealing))],
            opponentHeros = [.. sides[false].Select(army => CreateStatsInfo(army, highestGiven, highestTaken, highestHealing))],
            playerDamageSummary = sides[true].Sum(army => (int)army.CombatStats.DamageTotalGiven),
            opponentDamageSummary = sides[false].Sum(army => (int)army.CombatStats.DamageTotalGiven),
            playerHealingSummary = sides[true].Sum(army => (int)army.CombatStats.HealTotalGiven),
            opponentHealingSummary = sides[false].Sum(army => (int)army.CombatStats.HealTotalGiven),
            spellDamage = spellBots.Sum(bot => (int)bot.ICO_CombatStats.DamageTotalGiven),
            spellHealing = spellBots.Sum(bot => (int)bot.ICO_CombatStats.HealTotalGiven),
        };
    }

    /// <summary>A verdict as the server would have sent it, for the report of a replay.</summary>
    public static MsgCombatEndRsp GetReplayEndData(UIReplayInfo replay)
    {
        // The record is kept by attacker and defender, but the verdict by self and opponent;
        // isDefender decides which is which.
        var verdict = new MsgCombatEndRsp
        {
            result = replay.result,
            score = replay.score,
            pvpSelf = SideOf(replay.isDefender ? replay.defender : replay.attacker),
            pvpOpponent = SideOf(replay.isDefender ? replay.attacker : replay.defender),
        };
        foreach (var army in BattleOutcome.Armies)
        {
            var hero = army.MyHero.info;
            var isFriend = army.Team == Team.TEAM_FRIEND;
            if (isFriend) verdict.resultHeroes.Add(new() { hero = hero, leveledUp = false });
            else verdict.enemyHeroes.Add(hero);
            // A fallen hero stays in his side's list of heroes, and his id is added to that side's
            // list of the dead as well.
            if (!army.IsAlive) (isFriend ? verdict.deadHeroes : verdict.enemyDeadHeros).Add(hero.id);
        }
        return verdict;
    }

    static CombatPvpEndPlayerData SideOf(UIReplayPlayerInfo side) => new()
    {
        userName = side.name,
        level = side.level,
        power = side.power,
        portrait = side.icon,
        ratingNty = new() { orgRating = side.rating, ratingOffset = side.ratingChange },
    };

    static UICombatReportHeroStatsInfo CreateStatsInfo(Army army, float highestGiven, float highestTaken, float highestHealing)
    {
        // Fills a bar relative to the highest value on the field: 200 against a highest of 800
        // gives 0.25. When nobody has scored, the highest is 0 and the bar stays empty instead of
        // dividing by zero.
        static float Share(int value, float highest) => highest > 0 ? Math.Clamp(value / highest, 0, 1) : 0;

        var hero = army.MyHero;
        var def = hero.Def!;
        var dealt = (int)army.CombatStats.DamageTotalGiven;
        var taken = (int)army.CombatStats.DamageTotalTaken;
        var healed = (int)army.CombatStats.HealTotalGiven;
        return new()
        {
            id = def.DisplayName,
            icon = def.GetPortrait(hero.SkinSlot),
            starRating = hero.info.star,
            level = hero.info.level,
            unitType = def.type,
            unitClass = def.unitClass,
            rarity = def.rarity,
            awakeningType = hero.AwakeningSelected ?? "",
            damage = dealt,
            healing = healed,
            detail = new()
            {
                damageDealt = dealt,
                dealtProgress = Share(dealt, highestGiven),
                damageTaken = taken,
                takenProgress = Share(taken, highestTaken),
                healingDealt = healed,
                healingDealtProgress = Share(healed, highestHealing),
                energyCount = army.CombatStats.EnergyGenerated,
            },
        };
    }
}
