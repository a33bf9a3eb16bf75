/*
 * Runs a field from its first pairs to the final without a clock of its own: callers pass the
 * moment, and Advance catches up. A squad bans, deploys, fights and ends; Prepare and Fight do
 * what is due and begin the next step or decide the round, and OpenNextRound pairs the winners.
 * What the realm does for robots and idle players is dated when it was due, not when somebody
 * looked, and drawn from fixed dice. The state lives in the field, its squads and its records,
 * which the public methods change in place.
 */
using static net.quarnel.proto.TournamentFieldPhase;
using static net.quarnel.proto.TournamentSquadPhase;

namespace Quarnel.Realm;

/// <summary>
/// The rounds of one field, brought up to a moment by whoever looks. Of a squad, "startTime" and "endTime" are those of its step,
/// and "passTime" is when the last of its two players has done something.
/// </summary>
static class TournamentRounds
{
    public const int BANS = 2, TEAM = 4;
    const int DEFENCES = 2, UNTOUCHED_SCORE = 2;
    /// <summary>
    /// In milliseconds. A round takes at most 120 + 240 + 480 + 30 = 870 seconds, so three rounds
    /// with two pauses take 2630. With the 600 seconds for applying that is 3230 of the hour's
    /// 3600. Longer times must still fit, since the hall drops the field when the hour closes.
    /// </summary>
    const long SECOND = 1000, ROBOT_READY = 3 * SECOND, ROBOT_ATTACK = 20 * SECOND, LAST_BLOWS = 30 * SECOND, PAUSE = 10 * SECOND;

    /// <summary>
    /// Neighbours in the list meet: eight entries give four pairs at places 1 to 4. The records
    /// last for the whole field, while participants are copied anew for each round.
    /// </summary>
    public static TournamentField Open(IReadOnlyList<TournamentParticipant> entries, long start)
    {
        var field = new TournamentField { phase = TFP_QUARTER, startTime = start };
        foreach (var (index, pair) in entries.Chunk(2).Index()) field.squads.Add(Pair(TFP_QUARTER, index + 1, pair, start));
        field.records.AddRange(entries.Select(entry => new TournamentRewardsRecord { userId = entry.userId }));
        return field;
    }

    public static void Advance(Turn turn, TournamentField field, long now)
    {
        // A squad may have several steps overdue, and a round opened late may be overdue itself,
        // so both loops run until nothing moves. New squads are added only between the passes,
        // because a list must not grow while foreach walks it.
        do
        {
            foreach (var squad in field.squads)
                while (Step(turn, field, squad, now)) { }
        }
        while (OpenNextRound(field, now));
    }

    /// <summary>The newest pairing of a player.</summary>
    public static TournamentSquad? SquadOf(TournamentField field, string player) =>
        field.squads.FindLast(squad => squad.participants.Exists(person => person.userId == player));

    public static int SecondsOf(TournamentSquadPhase phase) => phase switch { TSP_BAN => 120, TSP_DEPLOY => 240, TSP_BATTLE => 480, _ => 0 };

    /// <summary>What the player's program counts down: the step that runs, in full those to come, and the pause at the end.</summary>
    public static int SecondsLeft(TournamentSquad? squad, TournamentSquadPhase step, long now)
    {
        if (squad is null) return 0;
        // The pause is given as a fixed 10 seconds under the battle step; it does not count down.
        if (squad.squadPhase == TSP_END && step == TSP_BATTLE) return (int)(PAUSE / SECOND);
        // Relies on the steps being numbered in the order in which they are played.
        if (squad.squadPhase != step) return squad.squadPhase < step ? SecondsOf(step) : 0;
        // Rounded up, so that 1 millisecond left still shows as 1 second and 1500 as 2; a step
        // that is overdue shows 0.
        return (int)Math.Max(0, (squad.endTime - now + SECOND - 1) / SECOND);
    }

    public static TournamentParticipant Other(TournamentSquad squad, TournamentParticipant person) => squad.participants.First(other => other != person);

    public static void Ban(TournamentParticipant opponent, IReadOnlyCollection<string> ids)
    {
        // Each hero's mark is written anew, so a second call replaces the earlier bans.
        foreach (var entry in opponent.heroes) entry.ban = ids.Contains(entry.hero!.id);
    }

    public static List<MemHero> Admitted(TournamentParticipant person) =>
        person.heroes.Where(entry => !entry.ban).Select(entry => entry.hero!).ToList();

    public static void Defend(TournamentParticipant person, int place, DefenderInfo lineUp)
    {
        // Replaces what stood at this place. First throws for a hero who is banned or not his, so
        // the caller must have checked the line-up.
        person.defenses.RemoveAll(defence => defence.pos == place);
        lineUp.power = lineUp.units.Sum(unit => Admitted(person).First(hero => hero.id == unit.id).power);
        person.defenses.Add(new() { pos = place, defenderTeam = lineUp, power = lineUp.power });
        // Kept in order of place, because robots attack by position in this list: the first after
        // 20 seconds, the second after 40.
        person.defenses.Sort((one, other) => one.pos.CompareTo(other.pos));
    }

    public static void MakeReady(TournamentSquad squad, TournamentParticipant person, long at)
    {
        if (squad.squadPhase == TSP_BAN) person.setupReady = true;
        else person.deployReady = true;
        // The later of the two moments counts, whichever player is marked first; the next step
        // starts from it.
        squad.passTime = Math.Max(squad.passTime, at);
    }

    /// <summary>The outcome of an attack: each of both gains what he has felled.</summary>
    public static void Book(TournamentField field, TournamentSquad squad, TournamentParticipant attacker, TournamentTeam defence, TournamentBattle battle, bool isWon, long at)
    {
        var defender = Other(squad, attacker);
        battle.phase = squad.fieldPhase;
        battle.attackId = attacker.userId;
        battle.defendId = defender.userId;
        field.battles.Add(battle);
        // If the attacker fells four and loses one, he gains 4 and the defender 1, whoever has
        // won.
        attacker.score += battle.attackKill;
        defender.score += battle.defendKill;
        defence.state = isWon ? TournamentTeamStatus.TTS_DEFEATED : TournamentTeamStatus.TTS_SUCCESS;
        defence.endTime = at;
        squad.passTime = Math.Max(squad.passTime, at);
    }

    /// <summary>Both players see who has fallen in a defence.</summary>
    public static void Fell(TournamentParticipant defender, List<string> heroes)
    {
        foreach (var entry in defender.heroes.Where(entry => heroes.Contains(entry.hero!.id))) entry.isDeath = true;
    }

    static TournamentSquad Pair(TournamentFieldPhase round, int place, IEnumerable<TournamentParticipant> players, long start)
    {
        var squad = new TournamentSquad { fieldPhase = round, pos = place };
        foreach (var player in players)
        {
            // Copied, so that the finished squad keeps its scores, defences and fallen as they
            // were. The last score goes into the total before it is cleared, and bans and deaths
            // hold for one round only.
            var fresh = Packing.Copy(player);
            fresh.totalScore += fresh.score;
            fresh.score = 0;
            fresh.rank = 0;
            fresh.setupReady = false;
            fresh.deployReady = false;
            fresh.defenses.Clear();
            fresh.attackers.Clear();
            foreach (var entry in fresh.heroes) (entry.ban, entry.isDeath) = (false, false);
            squad.participants.Add(fresh);
        }
        Begin(squad, TSP_BAN, start);
        return squad;
    }

    static void Begin(TournamentSquad squad, TournamentSquadPhase step, long at)
    {
        squad.squadPhase = step;
        squad.startTime = at;
        squad.passTime = at;
        // Seconds become milliseconds here: a ban step begun at 0 ends at 120000.
        squad.endTime = at + SecondsOf(step) * SECOND;
        if (step != TSP_BATTLE) return;
        foreach (var person in squad.participants)
        {
            foreach (var defence in person.defenses) defence.state = TournamentTeamStatus.TTS_DEFENDING;
            // The editor blocks whoever is not listed here.
            var free = new TournamentTeam();
            // The list holds those who may still attack, and each attack takes its team out.
            // Heroes who stand in a defence are listed too.
            free.usedUnits.AddRange(Admitted(person).Select(hero => hero.id));
            person.attackers.Add(free);
        }
    }

    /// <summary>
    /// True means that the squad has moved on and may have more to do at this moment; an ended
    /// squad gives false and stops the loop.
    /// </summary>
    static bool Step(Turn turn, TournamentField field, TournamentSquad squad, long now) => squad.squadPhase switch
    {
        TSP_BAN or TSP_DEPLOY => Prepare(squad, now),
        TSP_BATTLE => Fight(turn, field, squad, now),
        _ => false,
    };

    /// <summary>For a player who has not said that he is ready, the realm chooses in the end.</summary>
    static bool Prepare(TournamentSquad squad, long now)
    {
        var isBan = squad.squadPhase == TSP_BAN;
        foreach (var person in squad.participants.Where(person => isBan ? !person.setupReady : !person.deployReady))
        {
            // A robot is ready 3 seconds into the step, a player at its end if he has not said so
            // before. That due time is booked, not the present one.
            var at = IsRobot(person) ? squad.startTime + ROBOT_READY : squad.endTime;
            if (now < at) continue;
            if (isBan) ChooseBans(squad, person);
            else ChooseDefences(squad, person);
            MakeReady(squad, person, at);
        }
        if (!squad.participants.TrueForAll(person => isBan ? person.setupReady : person.deployReady)) return false;
        // The next step starts when the later of the two became ready. If the robot is ready at 3
        // seconds and the player at 45, deploying begins at 45 and not at 120.
        Begin(squad, isBan ? TSP_DEPLOY : TSP_BATTLE, squad.passTime);
        return true;
    }

    static void ChooseBans(TournamentSquad squad, TournamentParticipant person)
    {
        var opponent = Other(squad, person);
        var heroes = opponent.heroes.Select(entry => entry.hero!.id).ToArray();
        // Player and step make the seed, so the choice does not depend on who looks or when.
        FixedDice.For($"{person.userId} bans", squad.startTime).Shuffle(heroes);
        Ban(opponent, heroes[..BANS]);
    }

    static void ChooseDefences(TournamentSquad squad, TournamentParticipant person)
    {
        for (var place = 1; place <= DEFENCES; place++)
        {
            // A defence that the player has placed himself stays; only the missing ones are
            // filled.
            if (person.defenses.Exists(defence => defence.pos == place)) continue;
            // Gathered anew for each place, since the defence just added has taken heroes that
            // must not stand twice.
            var placed = person.defenses.SelectMany(defence => defence.defenderTeam!.units).Select(unit => unit.id).ToHashSet();
            var free = Admitted(person).Where(hero => !placed.Contains(hero.id)).ToArray();
            FixedDice.For($"{person.userId} defends", squad.startTime, place).Shuffle(free);
            Defend(person, place, TournamentMirrors.LineUp(free.Take(TEAM)));
        }
    }

    static bool Fight(Turn turn, TournamentField field, TournamentSquad squad, long now)
    {
        // Overdue robot attacks come before any decision, so that they count even if nobody has
        // looked since the step began.
        foreach (var robot in squad.participants.Where(IsRobot))
            foreach (var (index, defence) in Other(squad, robot).defenses.Index())
            {
                var at = squad.startTime + (index + 1) * ROBOT_ATTACK;
                if (defence.startTime == 0 && now >= at) AttackUnseen(field, squad, robot, defence, at);
            }
        var defences = squad.participants.SelectMany(person => person.defenses).ToList();
        if (defences.TrueForAll(defence => defence.state != TournamentTeamStatus.TTS_DEFENDING))
        {
            // With every defence settled, the round ends at the last booked attack and need not
            // wait for the time to run out.
            Decide(field, squad, squad.passTime);
            return true;
        }
        // A battle that was begun in time counts, though its report comes a little late.
        var isFought = defences.Exists(defence => defence.startTime > 0 && defence.state == TournamentTeamStatus.TTS_DEFENDING);
        // With a battle still unreported the squad waits until 510 seconds after the step began,
        // otherwise until 480.
        var end = squad.endTime + (isFought ? LAST_BLOWS : 0);
        if (now < end) return false;
        Decide(field, squad, end);
        return true;
    }

    static void AttackUnseen(TournamentField field, TournamentSquad squad, TournamentParticipant robot, TournamentTeam defence, long at)
    {
        var free = robot.attackers[0].usedUnits;
        // Made a list before the heroes are removed, since Take alone would read the shortened
        // list later.
        var team = free.Take(TEAM).ToList();
        free.RemoveAll(team.Contains);
        var power = robot.heroes.Where(entry => team.Contains(entry.hero!.id)).Sum(entry => entry.hero!.power);
        var slot = at / SECOND;
        var isWon = Robots.AttackWins(robot.userId, power, Other(squad, robot).userId, defence.power, slot);
        var dice = FixedDice.For($"{robot.userId} strikes", slot);
        // From 0 to 3, so at least one of a full winning team stands. It is drawn before the
        // duration, and swapping the two would change the outcomes.
        var winnersLoss = dice.Next(TEAM);
        defence.startTime = at;
        // A robot that wins fells the whole defence; one that loses fells as many as the winner's
        // loss, from the front of the line-up.
        var fallen = defence.defenderTeam!.units.Take(isWon ? TEAM : winnersLoss).Select(unit => unit.id).ToList();
        Fell(Other(squad, robot), fallen);
        // The duration is 12 to 19 seconds, as the upper bound is excluded.
        Book(field, squad, robot, defence, new()
        {
            battleId = -1 - field.battles.Count,        // nobody has seen it, and it has no recording
            duration = dice.Next(12, (int)(ROBOT_ATTACK / SECOND)),
            attackKill = fallen.Count,
            defendKill = isWon ? winnersLoss : team.Count,
        }, isWon, at);
    }

    /// <summary>The higher score wins; of equal ones the quicker attacks.</summary>
    static void Decide(TournamentField field, TournamentSquad squad, long at)
    {
        // Defences left open score for their owner before the ranking: 2 if never attacked, 4 if
        // the attack was begun but not reported.
        foreach (var person in squad.participants) person.score += person.defenses.Sum(UnfinishedScore);
        // The participant's place in the field settles a tie of both score and time, so there is
        // one winner.
        var order = squad.participants.OrderByDescending(person => person.score).ThenBy(person => TimeOf(field, squad, person)).ThenBy(person => person.pos).ToList();
        foreach (var (place, person) in order.Index())
        {
            person.rank = place + 1;
            var record = field.records.Find(record => record.userId == person.userId)!;
            record.phase = squad.fieldPhase;
            record.rank = person.rank;
            // The loser is out and may fetch what he has won so far; the winner's record stays
            // open until the final.
            record.final = place > 0 || squad.fieldPhase == TFP_FINAL;
            // Added to earlier prizes, so the winner of the final holds those of all three rounds.
            if (place == 0) record.finalRewards.AddRange(TournamentPrizes.Of(squad.fieldPhase, at));
        }
        squad.squadPhase = TSP_END;
        squad.endTime = at;
    }

    /// <summary>For a defence that nobody has attacked, or whose attacker was never heard of again.</summary>
    static int UnfinishedScore(TournamentTeam defence) =>
        defence.state != TournamentTeamStatus.TTS_DEFENDING ? 0 : defence.startTime == 0 ? UNTOUCHED_SCORE : TEAM;

    /// <summary>An attack that was never made counts as the longest.</summary>
    static int TimeOf(TournamentField field, TournamentSquad squad, TournamentParticipant person)
    {
        // One attack of 100 seconds gives 100 + 480 = 580. A retreat is booked at 480, so running
        // gains no time over not attacking.
        var attacks = field.battles.Where(battle => battle.phase == squad.fieldPhase && battle.attackId == person.userId).ToList();
        return attacks.Sum(battle => battle.duration) + (DEFENCES - attacks.Count) * SecondsOf(TSP_BATTLE);
    }

    static bool OpenNextRound(TournamentField field, long now)
    {
        var isOpened = false;
        for (var round = TFP_SEMI; round <= TFP_FINAL; round++)
            for (var place = 1; place <= (round == TFP_SEMI ? 2 : 1); place++)
            {
                if (field.squads.Exists(squad => squad.fieldPhase == round && squad.pos == place)) continue;
                // Places 1 and 2 lead to place 1, and 3 and 4 to place 2; the same sum brings both
                // semi-finals to the one final. This needs the rounds to be numbered in sequence.
                var before = field.squads.FindAll(squad => squad.fieldPhase == round - 1 && (squad.pos + 1) / 2 == place && squad.squadPhase == TSP_END);
                if (before.Count < 2) continue;
                // Counted from the later of the two ends: pairs decided at 300 and 420 seconds
                // meet at 430.
                var start = before.Max(squad => squad.endTime) + PAUSE;
                if (now < start) continue;
                var winners = before.OrderBy(squad => squad.pos).Select(squad => squad.participants.Find(person => person.rank == 1)!);
                // Once added, the pair is found by the check above, so a repeated call does not
                // open it twice. One semi-final can begin while the other still waits for its
                // players.
                field.squads.Add(Pair(round, place, winners, start));
                field.phase = round;
                isOpened = true;
            }
        return isOpened;
    }

    static bool IsRobot(TournamentParticipant person) => Robots.Is(person.userId);
}
