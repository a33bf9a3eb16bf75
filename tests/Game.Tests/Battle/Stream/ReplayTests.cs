/*
 * Records a battle, plays its stream again and demands the same outcome. Ground.Fight yields the
 * battle with its Stream, Ground.Replay or Ground.Watch yields the second run, and DifferenceTo
 * returns null when the two agree. Further tests damage or alter the stream, or start the replay
 * by another way in: the load response, a broadcast or a file. Loading needs an idle Battle, so
 * those tests leave the field first.
 */
using static net.quarnel.proto.CombatCommandId;

namespace Quarnel.Tests;

public sealed class ReplayTests : BattleTest
{
    /// <summary>
    /// Gives a new match at each use. The retreat bounds its length.
    /// </summary>
    static Match Skirmish => new(Fighters.Of("Hero_Brann Hero_Sorrel"), Fighters.Of("Troop_Blank Troop_BlankSlinger")) { RetreatAfter = 20 };

    public static TheoryData<int> Seeds => [.. Trials.Seeds(few: 3, full: 100)];

    [Theory]
    [Trait(Trials.TRAIT, "yes")]
    [MemberData(nameof(Seeds))]
    public void A_replay_is_its_battle_at_every_pace(int seed) => Replays.AssertEqualAtEveryPace(Ground, Replays.MixedMatch(seed));

    [Fact]
    public void A_changed_command_is_noticed()
    {
        var battle = Ground.Fight(Skirmish);
        // The pattern also passes over commands without a body or of another kind. A blow that was
        // not critical is chosen, because turning it critical changes its damage.
        var blow = battle.Stream.commands.First(command => command.body?.cmdArmyTakeDamage is { critIfAllowed: false });
        blow.body!.cmdArmyTakeDamage!.critIfAllowed = true;

        var replay = Ground.Replay(battle.Stream);

        Assert.Contains($"#{blow.header!.sequenceNum} CommandArmyTakeDamage", battle.DifferenceTo(replay));
        // Only the altered blow may fail its check; the blows after it must still agree.
        Assert.Equal([blow.header.sequenceNum], Replays.FailedChecks(battle.Stream, replay));
    }

    [Fact]
    public void The_record_is_numbered_without_a_gap_and_a_replay_adds_nothing_to_it()
    {
        var stream = Ground.Fight(Skirmish).Stream;
        var headers = stream.commands.ConvertAll(command => command.header!);
        // The end of combat carries -1 and stands outside the numbering. It is taken out before
        // the rest is compared with 1, 2, 3 and so on.
        Assert.Equal(-1, Assert.Single(headers, header => header.commandId == COMBAT_COMMAND_ARMY_COMBAT_END).sequenceNum);
        headers.RemoveAll(header => header.sequenceNum == -1);
        Assert.Equal(Enumerable.Range(1, headers.Count), headers.Select(header => header.sequenceNum));
        Assert.All(stream.header!.playerHeroes, hero => Assert.True(hero.combatStats!.attacksMade > 0));

        var deaths = 0;
        Battle.onArmyDied += _ => deaths++;
        // Hooked up after the recorded fight, so it acts during the replay only. On every step it
        // asks for the death of a hero, which must neither add a command nor raise onArmyDied.
        Ground.Stepped += () =>
        {
            if (Battle.State == CombatMgr.k_replayState) Battle.Die(stream.header.playerHeroes[0].heroId);
        };
        Assert.Equal(headers.Count, Ground.Replay(stream).Commands.Count);
        Assert.Equal(0, deaths);
    }

    [Fact]
    public void A_damaged_stream_starts_no_replay_and_a_whole_one_still_does()
    {
        var battle = Ground.Fight(Skirmish);
        Ground.Leave();
        Action<MsgCombatCommandSet>[] damages =
        [
            stream => stream.header = null,
            stream => stream.header!.sceneSpecified = false,
            stream => stream.header!.modeSpecified = false,
            stream => stream.commands[5].header!.timestamp = float.PositiveInfinity,
        ];
        foreach (var damage in damages)
        {
            // Each damage is done to a fresh copy, so it neither adds to the one before nor spoils
            // the stream that is replayed at the end.
            var stream = QuarnelSerializer.Read<MsgCombatCommandSet>(QuarnelSerializer.ToBytes(battle.Stream));
            damage(stream);
            Battle.HandleLoadReplay(null, new() { replayData = stream });
            Expect("Received Invalid Replay Response");
            // A refused replay must leave the state idle; otherwise the next attempt would be
            // turned away for that reason and not for its damage.
            Assert.True(Battle.IsIdle);
        }
        Assert.Null(battle.DifferenceTo(Ground.Replay(battle.Stream)));
    }

    [Fact]
    public void A_running_battle_is_not_replaced_by_a_replay()
    {
        Ground.Begin(Skirmish);
        Ground.Step(10);
        Battle.HandleLoadReplay(null, new());
        Assert.False(Battle.TvLoadMatchResources(new()));

        // Both ways in are refused because of the state, before the empty requests are looked at.
        Expect("HandleLoadReplay:  State is not idle (Battle State)");
        Expect("HandleLoadTvMatch:  State is not idle (Battle State)");
        Assert.True(Battle.IsInCombat);
    }

    [Fact]
    public void A_broadcast_plays_the_same_battle()
    {
        var battle = Ground.Fight(Skirmish);
        var header = battle.Stream.header!;
        // The broadcast's header is put together from the recorded one. It is given no names,
        // hence the attacker called Unknown below.
        var match = new TVUIReplayHeader { BattleId = 7, BattleMode = header.mode, Scene = header.scene };
        match.PlayerBattleHeroes.AddRange(header.playerHeroes);
        match.EnemyBattleHeroes.AddRange(header.enemyHeroes);
        Ground.Leave();

        // The resources come first and the commands after them; only then is there something to
        // watch.
        Assert.True(Battle.TvLoadMatchResources(match));
        Battle.TvLoadMatchCommands(battle.Stream.commands);

        Assert.Null(battle.DifferenceTo(Ground.Watch()));
        Assert.Equal("Unknown", Battle.GetCombatReplayInfo().attackerName);
    }

    [Fact]
    public void A_developers_stream_file_plays_on_the_loaded_field()
    {
        var battle = Ground.Fight(Skirmish);
        Files.Write(CommandRunner.STREAM_FILE, QuarnelSerializer.ToBytes(battle.Stream));

        // There is no Ground.Leave before this, as the debug start uses the field that the fight
        // has left loaded.
        Battle.StartDebug(replay: true);

        Assert.Null(battle.DifferenceTo(Ground.Watch()));
    }
}
