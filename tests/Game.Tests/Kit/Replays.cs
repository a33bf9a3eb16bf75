namespace Quarnel.Tests;

/// <summary>Holds a battle beside its replays.</summary>
public static class Replays
{
    static readonly (string Name, float FrameTime, Action<CombatTimebase>? SetSpeed)[] PACES =
    [
        ("20 frames", 1 / 20f, null),
        ("144 frames", 1 / 144f, null),
        ("double speed", 1 / 30f, clock => clock.RequestSpeedup(2, use2XInBattle: true)),
    ];

    /// <summary>Two companies drawn by the seed. Some of these battles end in a retreat.</summary>
    public static Match MixedMatch(int seed)
    {
        var dice = new Random(seed);
        var level = dice.Next(5, 40);
        return new(Fighters.Any(dice, level, 3), Fighters.Any(dice, level, 3)) { Seed = seed, RetreatAfter = dice.Next(40, 120) };
    }

    public static void AssertEqualAtEveryPace(Battleground ground, Match match)
    {
        var battle = ground.Fight(match);
        Assert.NotEmpty(battle.Values);
        var lostArrows = 0;
        Log.OnMessage += (text, _, _) => lostArrows += text.StartsWith("Invalid payload id") ? 1 : 0;
        foreach (var (name, frameTime, setSpeed) in PACES) Compare(name, ground.Replay(battle.Stream, frameTime, setSpeed));
        Compare("a broadcast's catching up", CatchUp(ground, battle.Stream));

        void Compare(string pace, Chronicle replay)
        {
            var difference = battle.DifferenceTo(replay);
            Assert.True(difference is null, $"At {pace}, {match}: {difference}");
            Assert.Empty(FailedChecks(battle.Stream, replay));
            Assert.True(lostArrows == 0, $"At {pace}, {match}: {lostArrows} arrows are missing");
        }
    }

    /// <summary>As for somebody who comes late, and for whom ten seconds pass in one.</summary>
    static Chronicle CatchUp(Battleground ground, MsgCombatCommandSet stream)
    {
        var broadcast = TVMgr.Instance.Node.Get<SimpleStateMachine>()!;
        void KeepSyncing()
        {
            if (CombatMgr.Instance.State == CombatMgr.k_replayState) broadcast.Transition("SyncTv");
        }

        ground.Stepped += KeepSyncing;
        var replay = ground.Replay(stream, 1 / 10f);
        ground.Stepped -= KeepSyncing;
        broadcast.Transition("Close");
        return replay;
    }

    /// <summary>The numbers of the commands that came to something else than the stream's value checks say.</summary>
    public static IEnumerable<int> FailedChecks(MsgCombatCommandSet stream, Chronicle replay) => stream.commands
        .Select(command => command.body?.cmdArmyValueChecker)
        .OfType<CombatCommandArmyValueChecker>()
        .Where(check => !replay.Values.TryGetValue(check.checkSeqNum, out var value) || value != check.checkValueI)
        .Select(check => check.checkSeqNum);
}
