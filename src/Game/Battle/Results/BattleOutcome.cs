/*
 * Turns the state of the field at the end of a battle into the message for the server.
 * SendServerResults gathers the statuses of armies and spells, asks the battle's kind for result,
 * score and progress, and sends them along with the replay data and a MsgBattleTrack.
 * LoadBattleTracking fills that track from the armies and from the CombatTracker, if there is one.
 * All of it reads live armies, so it has to run while CombatObjMgr still holds them. Armies and
 * PowerOf also serve the report's statistics and the sharing of challenges.
 */
namespace Quarnel;

/// <summary>What the server is told of a finished battle.</summary>
static class BattleOutcome
{
    const int TRACKED_ABILITIES = 3;

    /// <summary>
    /// Reading this asks CombatObjMgr anew, and the null filter runs while the result is
    /// enumerated. Take a list first where several figures must rest on one set of armies, as
    /// BattleStatistics.Gather does.
    /// </summary>
    public static IEnumerable<Army> Armies => CombatObjMgr.Instance.GetAllArmies().Where(army => army != null);

    public static void SendServerResults(CombatMgr battle)
    {
        if (battle.Kind.IsLesson) return;
        // Kinds with an objective let RealmMgr strike armies from the statuses. The track is built
        // from Armies unfiltered, so its totals may cover more armies than the statuses do.
        var counted = battle.Kind.HasObjective ? Armies.Where(RealmMgr.Instance.ResultShouldInclude) : Armies;
        List<CombatHeroStatus> statuses = [.. counted.Select(StatusOf), .. battle.spellBots.Where(bot => bot.HasFireAbility).Select(StatusOf)];
        battle.Kind.GetFinalResults(out var result, out var score, out var progress);
        // The random dungeon keeps its own duration. Elsewhere a begun second counts in full, so
        // 61.2 becomes 62, and a battle without a tracker lasts 0.
        var duration = battle.Kind is BattleMgrRandomDungeon timed ? timed.BattleDuration : (int)MathF.Ceiling(battle.Tracker?.CombatTime ?? 0);
        var energy = (int)battle.GetCurrentEnergy(Team.TEAM_FRIEND);

        CombatMessage.SendCombatEnd(battle.BattleId, result, score, progress, duration, statuses, energy,
            CommandRunner.Instance.GetReplayData(), LoadBattleTracking(battle));
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.CombatEnd);
        BattleAnalytics.Result(battle, result);
    }

    public static int PowerOf(Army army) => UnitPower.EvaluateHeroPower(army.MyHero.info);

    static CombatHeroStatus StatusOf(Army army) => new()
    {
        ownedBy = army.Team,
        heroId = army.MyHero.info.id,
        hp = army.Health,
        troopCount = army.Soldiers.Count,
        causalty = army.MaxHp - army.Health,
        hpRate = ShareOf(army.Health, army.MaxHp, QUtility.PRECISION_PERCENTAGE),
        power = PowerOf(army),
    };

    /// <summary>Its zero hit points are no death: the status only says that the spell was cast.</summary>
    static CombatHeroStatus StatusOf(SpellAbilityBot bot)
    {
        var status = new CombatHeroStatus { ownedBy = Team.TEAM_FRIEND, heroId = bot.SpellBook, hp = 0, troopCount = 0, causalty = 0, hpRate = 0 };
        // Without a hero record the power keeps its default of 0.
        if (bot.GetBattleHero()?.memHero is { } record) status.power = UnitPower.EvaluateHeroPower(record);
        return status;
    }

    /// <summary>Rounded up, so that whoever lives has more than nothing.</summary>
    static int ShareOf(int part, int whole, int scale) => whole < 1 ? 0 : (int)MathF.Ceiling((float)part / whole * scale);

    /// <summary>
    /// Halves go to the even neighbour, which is the default of MathF.Round: 2.5 becomes 2 and 3.5
    /// becomes 4.
    /// </summary>
    static int Round(float value) => (int)MathF.Round(value);

    static MsgBattleTrack LoadBattleTracking(CombatMgr battle)
    {
        var friends = Armies.Where(army => army.Team == Team.TEAM_FRIEND).ToList();
        var enemies = Armies.Except(friends).ToList();
        // Sums the side before dividing, so big armies weigh more than small ones: 100 of 100 and
        // 0 of 300 leave 25 percent, not 50. A side without armies comes to 0 of 0, for which
        // ShareOf returns 0 instead of dividing.
        static int HpLeftPercent(List<Army> side) => ShareOf(side.Sum(army => army.Stats.CurrentHp), side.Sum(army => army.Stats.MaxHp), 100);

        var track = new MsgBattleTrack
        {
            trackBase = new()
            {
                battleDuration = battle.Tracker?.CombatTime ?? 0,
                enemyId = battle.Kind.EnemyId,
                enemyPower = enemies.Sum(PowerOf),
                friendPower = friends.Sum(PowerOf),
                defeatEnemyHpLeftPercent = HpLeftPercent(enemies),
                victoryFriendHpLeftPercent = HpLeftPercent(friends),
            },
            trackBattle = TrackOf(battle.Tracker, friends, enemies),
        };
        track.trackHeroes.AddRange(friends.Select(TrackOf));
        track.trackEnemies.AddRange(enemies.Select(TrackOf));
        return track;
    }

    static MsgBattleTrackBattle TrackOf(CombatTracker? tracker, List<Army> friends, List<Army> enemies)
    {
        // Damage and healing are rounded per army and then summed, so that these totals agree with
        // the rounded entries of the single heroes. Two heroes who healed 10.4 each give 20, not
        // 21.
        var track = new MsgBattleTrackBattle
        {
            autoCombat = tracker?.AutoBattleModeUsed ?? false,
            totalFriendHp = friends.Sum(army => army.Stats.MaxHp),
            totalFriendHealing = friends.Sum(army => Round(army.CombatStats.HealTotalGiven)),
            totalEnemyHp = enemies.Sum(army => army.Stats.MaxHp),
            totalEnemyHealing = enemies.Sum(army => Round(army.CombatStats.HealTotalGiven)),
            damageActive = friends.Sum(army => Round(army.CombatStats.DamageTotalGivenActiveAbility)),
            damageNormal = friends.Sum(army => Round(army.CombatStats.DamageTotalGivenNormalAbility)),
            damageTakenActive = friends.Sum(army => Round(army.CombatStats.DamageTotalTakenActiveAbility)),
            damageTakenNormal = friends.Sum(army => Round(army.CombatStats.DamageTakenNormal) + Round(army.CombatStats.DamageTrueTakenNormal)),
        };
        // Asks for the abilities at 0, 1 and 2. Without a tracker the list stays empty rather than
        // holding three zeros.
        if (tracker is not null) track.skillUsed.AddRange(Enumerable.Range(0, TRACKED_ABILITIES).Select(tracker.GetAbilityUsed));
        return track;
    }

    static MsgBattleTrackHero TrackOf(Army army) => new()
    {
        memHero = army.MyHero.info,
        damageDoneNormal = Round(army.CombatStats.DamageTotalGivenNormalAbility),
        damageDoneAbility = Round(army.CombatStats.DamageTotalGivenActiveAbility),
        damageRecieved = Round(army.CombatStats.DamageTotalTaken),
        healingDone = Round(army.CombatStats.HealTotalGiven),
    };
}
