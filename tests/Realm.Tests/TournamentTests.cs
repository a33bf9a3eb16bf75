/*
 * Plays tournaments through a client's requests: entry, bans, defences, deployment, battles and
 * prizes. Contestant makes a player fit to enter, Apply enters him with ten heroes, and a wait of
 * ten minutes starts the match. From there PassBans leads through the ban phase, and deploying two
 * defences opens the battles, so the steps must come in this order. Sides and Ids read a reply
 * that is out of date once the field changes, so tests ask again after a move. The other helpers
 * build requests, good or forged, without checking them.
 */
using Quarnel.Realm;
using static net.quarnel.proto.ErrorCode;
using static net.quarnel.proto.MessageId;
using static net.quarnel.proto.TournamentFieldPhase;
using static net.quarnel.proto.TournamentSquadPhase;

namespace Quarnel.Tests;

public sealed class TournamentTests : RealmTest
{
    const int HEROES = 10;

    [Fact]
    public void Who_only_puts_his_name_down_still_reaches_the_end_and_is_paid_once()
    {
        var client = Contestant("ada", ownHeroes: 6);
        var offer = Update(client);
        Assert.Equal((TournamentGlobalPhase.TGP_APPLY, 600), (offer.phase, offer.applyTime));
        var entry = Apply(client);
        Assert.Equal(HEROES, entry.heroes.Count);
        Assert.All(entry.heroes, hero => Assert.True(hero.hero is { level: 50, abilities.Count: > 0, power: > 0 }));
        // He starts with 2 tokens. Entering costs one, and entering again in the same tournament
        // costs nothing more.
        Assert.Equal(1, Look(client, player => player[GameThing.GameTournamentToken]));
        Apply(client);
        Assert.Equal(1, Look(client, player => player[GameThing.GameTournamentToken]));

        Wait(TimeSpan.FromMinutes(10));
        var start = Update(client);
        Assert.Equal((TournamentGlobalPhase.TGP_MATCH, 120, 240, 480), (start.phase, start.banTime, start.depolyTime, start.battleTime));
        Assert.Equal(8, start.field!.squads.SelectMany(squad => squad.participants).Select(person => person.userId).Distinct().Count());

        // A round takes 120 + 240 + 480 seconds, which is 14 minutes, and three rounds take 42.
        // After 49 the bracket must be played out without a move from him.
        Wait(TimeSpan.FromMinutes(49));
        var end = Update(client).field!;
        Assert.Equal([TFP_QUARTER, TFP_QUARTER, TFP_QUARTER, TFP_QUARTER, TFP_SEMI, TFP_SEMI, TFP_FINAL], end.squads.Select(squad => squad.fieldPhase));
        // Ranks 1 and 2 add up to 3, so each pair has a winner and a loser.
        Assert.All(end.squads, squad => Assert.Equal((TSP_END, 3), (squad.squadPhase, squad.participants.Sum(person => person.rank))));
        var prize = end.records.Find(record => record.userId == client.Id)!;
        Assert.True(prize.final);

        // His place may carry no prize. Either way nothing is left to fetch for the request after
        // this.
        if (prize.finalRewards.Count > 0) Assert.True(client.Ask<MsgTournamentRewardRsp>(MSG_TOURNAMENT_REWARD_REQ).result);
        Assert.Equal(TOURNAMENT_ALREADY_END, client.AskInVain(MSG_TOURNAMENT_REWARD_REQ));
        Assert.Empty(Update(client).field!.records.Find(record => record.userId == client.Id)!.finalRewards);

        Wait(TimeSpan.FromMinutes(2));
        Assert.Null(Update(client).person);
    }

    [Fact]
    public void Forged_entries_and_moves_are_refused()
    {
        var client = Contestant("ada", ownHeroes: 6);
        var heroes = Offered(client);
        // Eleven heroes, then ten with one named twice, then one that was not offered to him. None
        // of these may cost a token, so both are still there afterwards.
        Assert.Equal(INCOMPLETE_REQUEST, client.AskInVain(MSG_TOURNAMENT_APPLY_REQ, Entry([.. heroes, "Hero_Brann"])));
        Assert.Equal(INCOMPLETE_REQUEST, client.AskInVain(MSG_TOURNAMENT_APPLY_REQ, Entry([.. heroes[..9], heroes[0]])));
        Assert.Equal(HERO_NOT_FOUND, client.AskInVain(MSG_TOURNAMENT_APPLY_REQ, Entry([.. heroes[..9], "Hero_Lampling1"])));
        Assert.Equal(2, Look(client, player => player[GameThing.GameTournamentToken]));
        Apply(client);
        Wait(TimeSpan.FromMinutes(10));
        Assert.Equal(TOURNAMENT_JOIN_ACCESS_CLOSED, client.AskInVain(MSG_TOURNAMENT_APPLY_REQ, Entry(heroes)));

        var (own, theirs) = Sides(client);
        // Two bans are allowed: three are refused, and so is the same hero twice.
        Assert.Equal(HERO_NOT_FOUND, client.AskInVain(MSG_TOURNAMENT_BAN_REQ, Bans([.. Ids(theirs)[..3]])));
        Assert.Equal(HERO_NOT_FOUND, client.AskInVain(MSG_TOURNAMENT_BAN_REQ, Bans([Ids(theirs)[0], Ids(theirs)[0]])));
        Assert.Equal(TOURNAMENT_NOT_EXIST, client.AskInVain(MSG_TOURNAMENT_DEPLOY_REQ));
        (own, _) = PassBans(client);

        // Ten less two bans leaves eight heroes, just enough for two defences of four.
        var free = Ids(own);
        var banned = own.heroes.First(entry => entry.ban).hero!.id;
        Assert.Equal(HERO_NOT_FOUND, client.AskInVain(MSG_TOURNAMENT_DEFENDER_TEAM_REQ, Defence(1, [banned, .. free[..3]])));
        Assert.Equal(INCOMPLETE_REQUEST, client.AskInVain(MSG_TOURNAMENT_DEFENDER_TEAM_REQ, Defence(3, free[..4])));
        // NONE means that the request was accepted.
        Assert.Equal(NONE, client.AskInVain(MSG_TOURNAMENT_DEFENDER_TEAM_REQ, Defence(1, free[..4])));
        // free[3] already stands in defence 1, which holds free[0] to free[3].
        Assert.Equal(UNIT_USED_ALREADY, client.AskInVain(MSG_TOURNAMENT_DEFENDER_TEAM_REQ, Defence(2, free[3..7])));
        // Only one of the two defences is set, so he cannot deploy, and an attack has to wait for
        // the battle phase.
        Assert.Equal(BATTLE_TEAM_NOT_EXIST, client.AskInVain(MSG_TOURNAMENT_DEPLOY_REQ));
        Assert.Equal(TOURNAMENT_NOT_EXIST, client.AskInVain(MSG_COMBAT_INIT_REQ, Attack(1)));
        client.AskInVain(MSG_TOURNAMENT_DEFENDER_TEAM_REQ, Defence(2, free[4..8]));
        client.Ask<MsgTournamentDeployRsp>(MSG_TOURNAMENT_DEPLOY_REQ);
        // Once he has deployed, five seconds are enough to reach the battle phase; the 240 seconds
        // need not run out.
        Wait(TimeSpan.FromSeconds(5));
        Assert.Equal(TSP_BATTLE, Look(client).field!.squads.Find(squad => squad.participants.Exists(person => person.userId == client.Id))!.squadPhase);

        Team(client, free[..4]);
        client.Finish(client.Ask<MsgCombatInitRsp>(MSG_COMBAT_INIT_REQ, Attack(1)), CombatResult.CombatResult_Victory, 90);
        // Place 1 is beaten and cannot be attacked again. The saved team has fought, so it cannot
        // go against place 2 either.
        Assert.Equal(TOURNAMENT_OPPONENT_NOT_EXIST, client.AskInVain(MSG_COMBAT_INIT_REQ, Attack(1)));
        Assert.Equal(UNIT_USED_ALREADY, client.AskInVain(MSG_COMBAT_INIT_REQ, Attack(2)));
        Assert.Equal(HERO_NOT_FOUND, client.AskInVain(MSG_SAVE_BATTLE_TEAM_REQ, TeamOf(["Hero_Lampling1"])));
    }

    [Fact]
    public void A_defence_that_has_held_shows_who_has_fallen_in_it_and_has_beaten_whoever_runs()
    {
        var client = Contestant("ada", ownHeroes: 6);
        Apply(client);
        Wait(TimeSpan.FromMinutes(10));
        var free = Ids(PassBans(client).Own);
        client.Ask<MsgTournamentDefenderTeamRsp>(MSG_TOURNAMENT_DEFENDER_TEAM_REQ, Defence(1, free[..4]));
        client.Ask<MsgTournamentDefenderTeamRsp>(MSG_TOURNAMENT_DEFENDER_TEAM_REQ, Defence(2, free[4..8]));
        client.Ask<MsgTournamentDeployRsp>(MSG_TOURNAMENT_DEPLOY_REQ);
        Wait(TimeSpan.FromSeconds(5));
        Team(client, free[..4]);
        var battle = client.Ask<MsgCombatInitRsp>(MSG_COMBAT_INIT_REQ, Attack(1));
        var last = battle.configuredHeros[^1].memHero!.id;
        var outcome = new MsgCombatEndReq { battleId = battle.battleId, result = CombatResult.CombatResult_Defeat };
        // The method Team in this class hides the type of that name, hence the full name.
        outcome.heroStatus.Add(new() { heroId = last, ownedBy = net.quarnel.proto.Team.TEAM_ENEMY });
        client.Finish(outcome);
        Assert.Equal([last], Sides(client).Theirs.heroes.Where(entry => entry.isDeath).Select(entry => entry.hero!.id));

        var score = Sides(client).Theirs.score;
        Team(client, free[4..8]);
        // Running away counts for the defenders: their score rises by 4. This attack needs the
        // other four heroes, as the first four have fought.
        client.Finish(new() { battleId = client.Ask<MsgCombatInitRsp>(MSG_COMBAT_INIT_REQ, Attack(2)).battleId, result = CombatResult.CombatResult_Retreat });
        Assert.Equal(score + 4, Sides(client).Theirs.score);
    }

    [Fact]
    public void Two_players_meet_in_one_field_and_both_see_the_same_bracket()
    {
        // Ada needs four lent heroes to make ten, Bob has enough of his own.
        var (ada, bob) = (Contestant("ada", 6), Contestant("bob", 12));
        Apply(ada);
        Apply(bob);
        Wait(TimeSpan.FromMinutes(10));
        var seen = Update(bob).field!;
        Assert.Equal(seen.squads.SelectMany(squad => squad.participants).Select(person => person.userId),
            Update(ada).field!.squads.SelectMany(squad => squad.participants).Select(person => person.userId));
        Assert.Contains(seen.records, record => record.userId == ada.Id);
    }

    [Fact]
    public void A_prize_that_nobody_has_fetched_comes_by_letter()
    {
        var client = Contestant("ada", 6);
        Apply(client);
        Wait(TimeSpan.FromMinutes(10));
        var entry = Update(client).person!;
        // Puts a known prize into the stored field, since his place might earn none. The count of
        // 7 is how the letter is recognised below.
        Realm.Change(client.Id, turn => turn.Shared.Find<TournamentField>(entry.fieldKey)!.records.Find(record => record.userId == client.Id)!.finalRewards
            .Add(Loot.Thing(GameThing.GameGemCurrency, 7)));
        // He stays away until long after the end without fetching it; his next Update must find
        // the letter in his box.
        Wait(TimeSpan.FromHours(3));
        Update(client);
        Assert.Contains(Look(client, player => Post.BoxOf(player).mails.ToList()), mail => mail.title == "TOURNAMENT/PRIZE_TITLE" && mail.attachments.Exists(thing => thing.count == 7));
    }

    GameClient Contestant(string name, int ownHeroes)
    {
        var client = Player(name);
        client.Load();
        Change(client, player =>
        {
            player.Earn(GameThing.GameExp, Quarnel.Realm.Player.ExpAfter(19));
            // Heroes that he already has count towards ownHeroes, and they are counted anew for
            // each row, so adding stops at the number asked for, or earlier if the rows run out.
            foreach (var hero in Design.Rows("HeroDef").Where(row => row["In Citadel"] == "Yes" && row.Tab == "Heroes").Select(row => row["Identifier"]))
                if (player.Heroes.Count() < ownHeroes && player.FindUnit(hero) is null) player.AddUnit(hero, 1, 1);
        });
        return client;
    }

    static MsgTournamentUpdateRsp Update(GameClient client) => client.Ask<MsgTournamentUpdateRsp>(MSG_TOURNAMENT_UPDATE_REQ);

    static MsgTournamentFieldDetailRsp Look(GameClient client) => client.Ask<MsgTournamentFieldDetailRsp>(MSG_TOURNAMENT_FIELD_DETAIL_REQ);

    /// <summary>
    /// His own heroes come first, Union drops lent ones that he owns already, and Take cuts the
    /// list to ten.
    /// </summary>
    string[] Offered(GameClient client) => [.. Look(client, player => player.Heroes.Select(hero => hero.id).ToList()).Union(Update(client).freeHeroes).Take(HEROES)];

    TournamentParticipant Apply(GameClient client) => client.Ask<MsgTournamentApplyRsp>(MSG_TOURNAMENT_APPLY_REQ, Entry(Offered(client))).person!;

    static (TournamentParticipant Own, TournamentParticipant Theirs) Sides(GameClient client)
    {
        // FindLast picks the squad of the latest round that he is in. He may stand in either place
        // of the pair, so it is turned to put him first.
        var pair = Look(client).field!.squads.FindLast(squad => squad.participants.Exists(person => person.userId == client.Id))!.participants;
        return pair[0].userId == client.Id ? (pair[0], pair[1]) : (pair[1], pair[0]);
    }

    (TournamentParticipant Own, TournamentParticipant Theirs) PassBans(GameClient client)
    {
        client.Ask<MsgTournamentBanRsp>(MSG_TOURNAMENT_BAN_REQ, Bans(Ids(Sides(client).Theirs)[..2]));
        // Four of the 120 seconds are enough for the opponent to ban two heroes as well. The sides
        // are then read again, as those from before lack the bans.
        Wait(TimeSpan.FromSeconds(4));
        var sides = Sides(client);
        Assert.Equal((2, 2), (sides.Own.heroes.Count(entry => entry.ban), sides.Theirs.heroes.Count(entry => entry.ban)));
        return sides;
    }

    static string[] Ids(TournamentParticipant person) => [.. person.heroes.Where(entry => !entry.ban).Select(entry => entry.hero!.id)];

    static MsgTournamentApplyReq Entry(string[] heroes)
    {
        var request = new MsgTournamentApplyReq();
        request.heroes.AddRange(heroes.Select(hero => new TournamentApplySelectedHero { heroId = hero }));
        return request;
    }

    static MsgTournamentBanReq Bans(string[] heroes)
    {
        var request = new MsgTournamentBanReq();
        request.heroes.AddRange(heroes);
        return request;
    }

    static MsgTournamentDefenderTeamReq Defence(int slot, string[] heroes)
    {
        var request = new MsgTournamentDefenderTeamReq { slot = slot, defender = new() };
        // Each hero gets a row of his own, counted from 0, so no two share a place.
        request.defender.units.AddRange(heroes.Select((hero, row) => new DefenderUnit { id = hero, row = row, column = 1 }));
        return request;
    }

    /// <summary>
    /// Has to come before Attack, whose request names no heroes: the saved team is the one that
    /// fights.
    /// </summary>
    static void Team(GameClient client, string[] heroes) => client.Confirm(MSG_SAVE_BATTLE_TEAM_REQ, TeamOf(heroes));

    static MsgSaveBattleTeamReq TeamOf(string[] heroes)
    {
        var team = new BattleTeam { type = BattleTeamType.BattleTeam_Tournament };
        team.heroes.AddRange(heroes.Select(hero => new BattleTeamUnit { unitId = hero }));
        return new() { team = team };
    }

    /// <summary>
    /// Serves the first round only, as the phase is fixed to the quarter-final.
    /// </summary>
    static MsgCombatInitReq Attack(int place) => new() { mode = BattleMode.BATTLE_MODE_TOURNAMENT, tournamentPos = place, tournamentPhase = TFP_QUARTER };
}
