/*
 * Lets a player fight one of the opponent's two defences himself while the battle step of his
 * squad runs. SetUp checks the chosen team and fills the battle's field, Start uses up the defence
 * and the heroes, and End books the outcome and brings the tournament field up to the moment.
 * SetUp and Start go through Demand, which wants a defence without a start time. End looks
 * everything up by itself, because Start has set that time and Demand would refuse.
 */
using static net.quarnel.proto.TournamentSquadPhase;

namespace Quarnel.Realm;

/// <summary>An attack on one of the opponent's two defences. Each is attacked once, and each hero attacks once.</summary>
sealed class KnockOutBattle : BattleRules
{
    public override void SetUp(Turn turn, OpenBattle battle)
    {
        // Nothing is marked as used here, so a team that is set up but not started costs neither
        // its heroes nor the defence.
        var (_, own, defence) = Demand(turn, battle.Request);
        var team = turn.Player.Data.battleTeam.Find(team => team.type == BattleTeamType.BattleTeam_Tournament)?.heroes.ConvertAll(member => member.unitId) ?? [];
        if (team.Count is 0 or > TournamentRounds.TEAM) throw new Refusal(ErrorCode.BATTLE_TEAM_NOT_EXIST);
        // Despite its name, usedUnits holds the heroes still free to attack: the battle step fills
        // it with those not banned, and Start takes them out. An id outside the list is therefore
        // refused.
        if (team.Except(own.attackers[0].usedUnits).Any() || team.Distinct().Count() < team.Count) throw new Refusal(ErrorCode.UNIT_USED_ALREADY);

        var field = battle.Field;
        var opponent = defence.Owner;
        field.scene = Design.Row("GameConfig", "PvPScene1")["Value"];
        field.opponentUserId = opponent.userId;
        field.playerHeroes.AddRange(team.Select(id => Lineup.Fighter(HeroOf(own, id), owner: null)));
        // The defenders come from the opponent's record in the squad, not from his account, and
        // stand where he or the realm has placed them.
        foreach (var unit in defence.Team.defenderTeam!.units)
        {
            var fighter = Lineup.Fighter(HeroOf(opponent, unit.id), owner: null);
            fighter.row = unit.row;
            fighter.column = unit.column;
            fighter.activeAbilityOff = unit.activeAbilityOff;
            field.configuredHeros.Add(fighter);
        }
    }

    public override string ShareKey(Turn turn, OpenBattle battle) => turn.Other(battle.Field.opponentUserId).Data.name;

    /// <summary>Until now he could still turn back.</summary>
    public override void Start(Turn turn, OpenBattle battle)
    {
        // Time may have passed since SetUp, so step and defence are checked again. The start time
        // set next closes this defence to a second attack.
        var (_, own, defence) = Demand(turn, battle.Request);
        defence.Team.startTime = turn.Millisecond;
        own.attackers[0].usedUnits.RemoveAll(id => battle.Field.playerHeroes.Exists(fighter => fighter.memHero!.id == id));
    }

    public override void End(Turn turn, OpenBattle battle, MsgCombatEndReq outcome, MsgCombatEndRsp report)
    {
        // Filled before the check below, so that a late report still shows its heroes although it
        // scores nothing.
        report.enemyHeroes.AddRange(battle.Field.configuredHeros.Select(fighter => fighter.memHero!));
        report.resultHeroes.Clear();
        report.resultHeroes.AddRange(battle.Field.playerHeroes.Select(fighter => new ResultHero { hero = fighter.memHero!, lastExp = fighter.memHero!.exp }));

        // Once the round is decided, a late report changes nothing.
        if (TournamentHall.FieldOf(turn, turn.Player.Id) is not { } field || SquadOf(turn, field, battle.Request) is not { squadPhase: TSP_BATTLE } squad) return;
        var own = squad.participants.Find(person => person.userId == turn.Player.Id)!;
        var opponent = TournamentRounds.Other(squad, own);
        var defence = opponent.defenses.Find(defence => defence.pos == battle.Request.tournamentPos)!;
        var isWon = report.result == CombatResult.CombatResult_Victory;
        // Or whoever sees that he loses would run, and the defence that has beaten him had nothing for it.
        var hasRun = report.result == CombatResult.CombatResult_Retreat;
        // Held because the field keeps this battle's id for the rest of the hour; closing the hour
        // releases it.
        Recordings.Hold(turn, battle.Id);
        TournamentRounds.Fell(opponent, report.enemyDeadHeros);
        // A retreat is booked at the full 480 seconds, and the defender gains a point for each
        // hero brought: 4 for a team of four, however few had fallen. Otherwise the duration is
        // kept between 1 and 480, and kills stop at 4.
        TournamentRounds.Book(field, squad, own, defence, new()
        {
            battleId = battle.Id,
            duration = hasRun ? TournamentRounds.SecondsOf(TSP_BATTLE) : Math.Clamp((int)outcome.duration, 1, TournamentRounds.SecondsOf(TSP_BATTLE)),
            attackKill = Math.Min(report.enemyDeadHeros.Count, TournamentRounds.TEAM),
            defendKill = hasRun ? battle.Field.playerHeroes.Count : Math.Min(report.deadHeroes.Count, TournamentRounds.TEAM),
        }, isWon, turn.Millisecond);
        if (isWon)
            Broadcasts.Offer(turn.Player, battle.Id, outcome.duration,
                new() { playerInfo = SideOf(turn, own), enemyInfo = SideOf(turn, opponent) });
        // This may have been the last open defence; then the round is decided now and not at
        // somebody's next look.
        TournamentRounds.Advance(turn, field, turn.Millisecond);
    }

    static BattleInfoPlayer SideOf(Turn turn, TournamentParticipant person) => new()
    {
        userId = person.userId, name = person.name, level = person.level, icon = person.protrait, frameIcon = person.protraitFrame,
        alliance = person.allianceName, power = person.power, rating = Arenas.BestRating(turn.Other(person.userId)),
    };

    /// <summary>
    /// Throws if the hero is missing, so ids must have been checked when the team was chosen or the
    /// defence placed.
    /// </summary>
    static MemHero HeroOf(TournamentParticipant person, string id) => person.heroes.First(entry => entry.hero!.id == id).hero!;

    /// <summary>
    /// Null also when his newest squad is of another round than the request names, as for a report
    /// that comes after he has moved on.
    /// </summary>
    static TournamentSquad? SquadOf(Turn turn, TournamentField field, MsgCombatInitReq request) =>
        TournamentRounds.SquadOf(field, turn.Player.Id) is { } squad && squad.fieldPhase == request.tournamentPhase ? squad : null;

    /// <exception cref="Refusal">It is no time for attacks, or this defence has been attacked.</exception>
    static (TournamentField Field, TournamentParticipant Own, (TournamentParticipant Owner, TournamentTeam Team) Defence) Demand(Turn turn, MsgCombatInitReq request)
    {
        // FieldOf advances the field first, so the step tested below is the one that runs now.
        var field = TournamentHall.FieldOf(turn, turn.Player.Id) ?? throw new Refusal(ErrorCode.TOURNAMENT_FIELD_NOT_EXIST);
        if (SquadOf(turn, field, request) is not { squadPhase: TSP_BATTLE } squad) throw new Refusal(ErrorCode.TOURNAMENT_NOT_EXIST);
        var own = squad.participants.Find(person => person.userId == turn.Player.Id)!;
        var opponent = TournamentRounds.Other(squad, own);
        var defence = opponent.defenses.Find(defence => defence.pos == request.tournamentPos && defence.startTime == 0);
        return (field, own, (opponent, defence ?? throw new Refusal(ErrorCode.TOURNAMENT_OPPONENT_NOT_EXIST)));
    }
}
