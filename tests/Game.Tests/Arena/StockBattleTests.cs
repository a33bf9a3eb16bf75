/*
 * Replays each stored battle under the present rules and fails if one of its recorded checks no
 * longer holds. With QUARNEL_RECORD set, the same test cases fight the battles and write the files
 * instead. Both ways start from FIGHTS: the place in that list plus one is the test's number, the
 * battle's seed and id, and the file's name. Record builds the two companies, fights, and packs
 * the stream with what the match shows about each side.
 */
using System.Runtime.CompilerServices;
using Quarnel.Realm;

namespace Quarnel.Tests;

/// <summary>
/// The battles that came with the program have to end as they did when they were recorded. After a change of rules or sheets they are fought anew by
/// <c>QUARNEL_RECORD=1 dotnet run --project tests/Game.Tests -- -class '*StockBattleTests'</c>, which writes them into src/Realm/Broadcasts/Stock.
/// </summary>
public sealed class StockBattleTests : BattleTest
{
    const string ANEW = "It no longer runs as it did. The comment above this test tells how to record it anew.";

    /// <param name="Foe">A robot's number, or a stop of the road.</param>
    sealed record Fight(int Player, string Foe, string Scene);

    /// <summary>
    /// The order counts: moving an entry gives it another seed and another file, so the stored
    /// battles no longer fit their rows. New fights belong at the end.
    /// </summary>
    static readonly Fight[] FIGHTS =
    [
        new(70, "73", "field_arena"), new(103, "101", "field_arena"), new(134, "137", "field_arena"), new(171, "170", "field_arena"),
        new(85, "C2_E4", "field_meadow"), new(126, "C3_E3", "field_cinder"),
    ];

    static bool Records => Environment.GetEnvironmentVariable("QUARNEL_RECORD") is not null;

    public static TheoryData<int> Numbers => [.. Enumerable.Range(1, FIGHTS.Length)];

    [Theory]
    [MemberData(nameof(Numbers))]
    public void It_ends_as_it_did(int number)
    {
        // When recording, a case only writes its file and checks nothing; a second run without the
        // variable does the comparing.
        if (Records)
        {
            Record(number);
            return;
        }
        var match = StockBattles.Find(number)!;
        var stream = match.replayData!;
        // Looked at before the replay, so that a hero who is gone from the sheets is reported as
        // just that.
        Assert.All(stream.header!.playerHeroes.Concat(stream.header.enemyHeroes), fighter => Assert.NotNull(HeroMgr.GetDef(fighter.memHero!.id)));
        var replay = Ground.Replay(stream);

        Assert.True(!Replays.FailedChecks(stream, replay).Any(), ANEW);
        Assert.Equal(Robots.NameOf(FIGHTS[number - 1].Player), match.playerInfo!.name);
    }

    void Record(int number)
    {
        var (player, foe, scene) = FIGHTS[number - 1];
        // A foe such as "C2_E4" does not parse, which makes it a stop of the road and leaves other
        // at 0. That 0 would pass for a robot's number, so other may be used only where isRoad is
        // false.
        var isRoad = !int.TryParse(foe, out var other);
        var own = CompanyOf(player);
        var foes = isRoad ? Fighters.OfEncounter(foe) : CompanyOf(other);
        var battle = Ground.Fight(new(own, foes) { Seed = number, Scene = scene });
        battle.Stream.header!.battleId = number;
        if (!isRoad) battle.Stream.header.mode = BattleMode.BATTLE_MODE_PVP;
        var isWon = battle.Result == CombatResult.CombatResult_Victory;
        var match = new MsgTVMatchRsp
        {
            replayData = battle.Stream, combatMatchTime = (int)(battle.Seconds * 1000), playerInfo = SideOf(player, own), enemyInfo = isRoad ? null : SideOf(other, foes),
            winnerId = isWon ? IdOf(player) : isRoad ? "" : IdOf(other),
        };
        if (isRoad)
        {
            match.campaignName = $"CAMPAIGN/{foe}_NAME";
            match.campaignTier = 1;
            match.pveIcon = HeroMgr.GetDef(foes.MaxBy(static fighter => fighter.memHero!.level)!.memHero!.id)!.GetPortrait(0);
            match.pveFrame = Robots.FRAME;
        }
        // Three steps up from Arena lead to the root of the repository. A battle already stored
        // under this number is overwritten.
        File.WriteAllBytes(Path.Combine(Here(), "../../../src/Realm/Broadcasts/Stock", $"{number}.battle"), StockBattles.Pack(match));
    }

    /// <summary>
    /// The compiler fills in the path of this source file at the call, so recording writes into the
    /// source tree and not beside the built program.
    /// </summary>
    static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;

    /// <summary>
    /// Multiplies before the whole-number division, so levels spread evenly: robot 0 gets 5 and the
    /// last one, COUNT - 1, gets 5 + 45 = 50.
    /// </summary>
    static int LevelOf(int robot) => 5 + 45 * robot / (Robots.COUNT - 1);

    static string IdOf(int robot) => (Robots.FIRST_ID + robot).ToString();

    /// <summary>
    /// Takes the robot's best team at its level and keeps the army units only. The skill grows by
    /// whole tens of the level: 1 at level 5, 6 at level 50.
    /// </summary>
    static List<BattleHero> CompanyOf(int robot) => Fighters.Drawn(Growth.BestTeam(RobotCompany.Of(robot, LevelOf(robot)), LevelOf(robot))
        .Where(static unit => Growth.IsArmy(unit.id))
        .Select(unit => Fighters.One(Growth.KindOf(unit.id), level: unit.level, stars: unit.star, skill: 1 + LevelOf(robot) / 10)));

    static BattleInfoPlayer SideOf(int robot, List<BattleHero> company)
    {
        var power = company.Sum(static fighter => UnitPower.EvaluateHeroPower(fighter.memHero!));
        var portrait = RobotCompany.Summary(robot, LevelOf(robot)).Portrait;
        return new() { userId = IdOf(robot), name = Robots.NameOf(robot), level = LevelOf(robot), power = power, rating = 400 + 44 * LevelOf(robot), icon = portrait, frameIcon = Robots.FRAME };
    }
}
