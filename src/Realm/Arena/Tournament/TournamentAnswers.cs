/*
 * Answers the player's tournament messages, apart from the attacks themselves. He applies while
 * the list is open, then in each round bans two of the opponent's heroes, places two defences and
 * declares them ready; a prize can be fetched once he is out or the final is decided.
 * TournamentHall supplies the hour's bell, his entry and his field, already advanced to the
 * present, and TournamentRounds makes the changes. Place gathers field, squad and own record for
 * the handlers that need all three, and refuses whoever plays in no field.
 */
using static net.quarnel.proto.TournamentSquadPhase;

namespace Quarnel.Realm;

/// <summary>Applying, banning, placing the two defences, and the prize.</summary>
static class TournamentAnswers
{
    const int TOKENS = 1;

    [Answers(MSG_TOURNAMENT_UPDATE_REQ, MSG_TOURNAMENT_UPDATE_RSP)]
    static MsgTournamentUpdateRsp Update(Turn turn)
    {
        // Now may close the last hour or seat this one, so it runs before anything that the reply
        // reports is read.
        var bell = TournamentHall.Now(turn);
        var player = turn.Player;
        var field = TournamentHall.FieldOf(turn, player.Id);
        var squad = field is null ? null : TournamentRounds.SquadOf(field, player.Id);
        // The bell counts in seconds and the reply in milliseconds; the long factor keeps the
        // product from overflowing an int. Without a field this is still a full answer: the squad
        // is null, and the three countdowns are 0.
        var reply = new MsgTournamentUpdateRsp
        {
            startTime = bell.Start * 1000L,
            endTime = (bell.Start + TournamentHall.HOUR) * 1000L,
            applyTime = TournamentHall.APPLY_SECONDS,
            phase = bell.IsSeated ? TournamentGlobalPhase.TGP_MATCH : TournamentGlobalPhase.TGP_APPLY,
            participantsCount = TournamentHall.Count(turn, bell),
            person = TournamentHall.EntryOf(turn, player.Id),
            field = field,
            banTime = TournamentRounds.SecondsLeft(squad, TSP_BAN, turn.Millisecond),
            depolyTime = TournamentRounds.SecondsLeft(squad, TSP_DEPLOY, turn.Millisecond),
            battleTime = TournamentRounds.SecondsLeft(squad, TSP_BATTLE, turn.Millisecond),
        };
        // The prizes are those of this moment, so at a weekend the final is shown doubled.
        reply.rewards.AddRange(TournamentPrizes.At(turn.Millisecond));
        reply.freeHeroes.AddRange(TournamentMirrors.LentTo(player, bell.Start));
        return reply;
    }

    /// <summary>Whoever is on the list already may change his heroes without paying again.</summary>
    [Answers(MSG_TOURNAMENT_APPLY_REQ, MSG_TOURNAMENT_APPLY_RSP)]
    static MsgTournamentApplyRsp Apply(Turn turn, MsgTournamentApplyReq request)
    {
        var player = turn.Player;
        var bell = TournamentHall.Now(turn);
        if (!TournamentHall.IsOpen(turn, bell)) throw new Refusal(ErrorCode.TOURNAMENT_JOIN_ACCESS_CLOSED);
        if (player.Heroes.Count() < Design.Setting("TournamentHeroCountLimit") || !CityAnswers.IsOpen(player, BuildingType.BUILDING_TOC))
            throw new Refusal(ErrorCode.TOURNAMENT_PLAYER_NOT_EXIST);
        // The entry is built, and a bad choice refused, before the token is taken, so a refusal
        // here costs nothing. Whether he has applied before must be asked before Enter, which
        // stores the new entry over the old one.
        var entry = TournamentMirrors.EntryOf(player, request.heroes, bell.Start);
        if (TournamentHall.EntryOf(turn, player.Id) is null) player.Take(GameThing.GameTournamentToken, TOKENS);
        TournamentHall.Enter(turn, bell, entry);
        return new() { result = true, person = entry, participantsCount = TournamentHall.Count(turn, bell) };
    }

    [Answers(MSG_TOURNAMENT_FIELD_DETAIL_REQ, MSG_TOURNAMENT_FIELD_DETAIL_RSP)]
    static MsgTournamentFieldDetailRsp Look(Turn turn)
    {
        var place = Place.Of(turn);
        return new() { field = place.Field, banTime = place.Left(TSP_BAN), depolyTime = place.Left(TSP_DEPLOY), battleTime = place.Left(TSP_BATTLE) };
    }

    /// <summary>Once he is ready, a second tap changes nothing.</summary>
    [Answers(MSG_TOURNAMENT_BAN_REQ, MSG_TOURNAMENT_BAN_RSP)]
    static MsgTournamentBanRsp Ban(Turn turn, MsgTournamentBanReq request)
    {
        var place = Place.Of(turn);
        var opponent = TournamentRounds.Other(place.Squad, place.Own);
        // Exactly two different heroes of the opponent are demanded. The same id sent twice passes
        // the first count but leaves one after Distinct, and is refused.
        var bans = request.heroes.Distinct().ToList();
        if (request.heroes.Count != TournamentRounds.BANS || bans.Count != TournamentRounds.BANS
            || !bans.TrueForAll(id => opponent.heroes.Exists(entry => entry.hero!.id == id))) throw new Refusal(ErrorCode.HERO_NOT_FOUND);
        // The ban step ends only when both players have this mark, so the test also keeps bans out
        // of the later steps of the round.
        if (!place.Own.setupReady)
        {
            // The bans come first, because MakeReady may begin the next step at once, and a robot
            // would then choose its defences from the heroes not banned.
            TournamentRounds.Ban(opponent, bans);
            place.MakeReady();
        }
        return new() { field = place.Field, banTime = place.Left(TSP_BAN), depolyTime = place.Left(TSP_DEPLOY), battleTime = place.Left(TSP_BATTLE) };
    }

    /// <summary>
    /// Stores one defence without making the player ready, so he can rearrange both until he sends
    /// the deploy message or time runs out.
    /// </summary>
    [Answers(MSG_TOURNAMENT_DEFENDER_TEAM_REQ, MSG_TOURNAMENT_DEFENDER_TEAM_RSP)]
    static MsgTournamentDefenderTeamRsp Defend(Turn turn, MsgTournamentDefenderTeamReq request)
    {
        var place = Place.Of(turn);
        if (place.Squad.squadPhase != TSP_DEPLOY || place.Own.deployReady) throw new Refusal(ErrorCode.TOURNAMENT_NOT_EXIST);
        var ids = request.defender?.units.ConvertAll(unit => unit.id) ?? [];
        if (request.slot is not (1 or 2) || ids.Count != TournamentRounds.TEAM || ids.Distinct().Count() != ids.Count) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        // The defence in the same slot is left out, since it is about to be replaced: its heroes
        // may be used again, those of the other slot may not.
        var elsewhere = place.Own.defenses.Where(defence => defence.pos != request.slot).SelectMany(defence => defence.defenderTeam!.units).Select(unit => unit.id);
        if (ids.Intersect(elsewhere).Any()) throw new Refusal(ErrorCode.UNIT_USED_ALREADY);
        // Admitted leaves out the banned heroes, so a ban is enforced here as well as a foreign
        // id.
        if (ids.Except(TournamentRounds.Admitted(place.Own).Select(hero => hero.id)).Any()) throw new Refusal(ErrorCode.HERO_NOT_FOUND);
        TournamentRounds.Defend(place.Own, request.slot, request.defender!);
        return new() { field = place.Field, banTime = place.Left(TSP_BAN), depolyTime = place.Left(TSP_DEPLOY), battleTime = place.Left(TSP_BATTLE) };
    }

    [Answers(MSG_TOURNAMENT_DEPLOY_REQ, MSG_TOURNAMENT_DEPLOY_RSP)]
    static MsgTournamentDeployRsp Deploy(Turn turn)
    {
        var place = Place.Of(turn);
        // The step is checked only for a player who is not ready. A repeated tap may arrive when
        // the battle step has begun, and still gets its answer.
        if (!place.Own.deployReady)
        {
            if (place.Squad.squadPhase != TSP_DEPLOY) throw new Refusal(ErrorCode.TOURNAMENT_NOT_EXIST);
            if (place.Own.defenses.Count < 2) throw new Refusal(ErrorCode.BATTLE_TEAM_NOT_EXIST);
            place.MakeReady();
        }
        return new() { field = place.Field, banTime = place.Left(TSP_BAN), depolyTime = place.Left(TSP_DEPLOY), battleTime = place.Left(TSP_BATTLE) };
    }

    /// <summary>The record is empty afterwards, or the client would ask at every look.</summary>
    [Answers(MSG_TOURNAMENT_REWARD_REQ, MSG_TOURNAMENT_REWARD_RSP)]
    static MsgTournamentRewardRsp Pay(Turn turn)
    {
        // Prizes pile up in the record with each round won, but it becomes final only when he
        // loses or the final is decided. Until then there is nothing to fetch.
        var record = TournamentHall.FieldOf(turn, turn.Player.Id)?.records.Find(record => record.userId == turn.Player.Id);
        if (record is not { final: true, finalRewards.Count: > 0 }) throw new Refusal(ErrorCode.TOURNAMENT_ALREADY_END);
        var reply = new MsgTournamentRewardRsp { result = true };
        // Give reads the very list that is cleared next, so the order matters. Closing the hour
        // posts whatever is left in it, so clearing also prevents a second payment.
        reply.rewards.AddRange(turn.Player.Give(record.finalRewards));
        record.finalRewards.Clear();
        return reply;
    }

    /// <summary>Where the player stands in his field.</summary>
    sealed record Place(Turn Turn, TournamentField Field, TournamentSquad Squad, TournamentParticipant Own)
    {
        /// <exception cref="Refusal">He plays in none.</exception>
        public static Place Of(Turn turn)
        {
            var id = turn.Player.Id;
            var field = TournamentHall.FieldOf(turn, id) ?? throw new Refusal(ErrorCode.TOURNAMENT_FIELD_NOT_EXIST);
            // Every entrant of a field is paired in its first round, so a squad is found. Own is
            // the copy inside that newest squad, and changes must go there, not to the entry he
            // applied with.
            var squad = TournamentRounds.SquadOf(field, id)!;
            return new(turn, field, squad, squad.participants.Find(person => person.userId == id)!);
        }

        public int Left(TournamentSquadPhase step) => TournamentRounds.SecondsLeft(Squad, step, Turn.Millisecond);

        /// <summary>If the other is ready too, the next step begins at once.</summary>
        public void MakeReady()
        {
            // Advance may move this same squad on to its next step, so the handlers read the
            // countdowns after this call.
            TournamentRounds.MakeReady(Squad, Own, Turn.Millisecond);
            TournamentRounds.Advance(Turn, Field, Turn.Millisecond);
        }
    }
}
