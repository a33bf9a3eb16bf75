/*
 * Fights whole battles with many companies, enemies and modes, and checks that each ends and
 * leaves nothing behind. The nested classes hold the tests and share the base's Fight, which runs
 * a match on the ground while Look watches every step. Faults from the watcher, the error log and
 * the tests gather in m_faults, so a long run goes on past a bad battle and AssertNoFaults reports
 * them together. Only a clock that stays paused stops a run at once. Trials decides between a
 * short choice of battles and the full one.
 */
using Quarnel.Content;
using System.Reflection;

namespace Quarnel.Tests;

[Trait(Trials.TRAIT, "yes")]
public abstract class EveryBattleEndsTests : BattleTest
{
    const float LONGEST_PAUSE = 10;

    readonly FieldWatcher m_watcher = new();
    readonly List<string> m_faults = [];
    /// <summary>
    /// Set before the fight starts, so that a fault logged in the middle of it can name its match
    /// and seed.
    /// </summary>
    Match? m_match;
    float m_paused;

    protected EveryBattleEndsTests()
    {
        // xUnit builds a new instance for each test, so the list of faults and the pause timer
        // start empty every time.
        Ground.Stepped += Look;
        Log.OnMessage += (text, _, kind) =>
        {
            if (kind >= LogKind.Error) Fault(text);
        };
    }

    public sealed class OnTheRoad : EveryBattleEndsTests
    {
        [Fact]
        public void The_sensible_company_wins_each_stop_in_good_time()
        {
            foreach (var stop in Trials.AreFull ? RoadCompany.Stops : ["C1_E7", "C4_E3"])
            {
                // ToList makes each battle run once. Without it, every count and average below
                // would fight them all again.
                var battles = Trials.Seeds(few: 1, full: 4).Select(seed => Fight(RoadCompany.At(stop) with { Seed = seed })).ToList();
                var won = battles.Count(battle => battle.IsWon);
                var seconds = battles.Average(battle => battle.Seconds);
                var line = $"{stop}: {won} of {battles.Count} won, in {seconds:0} s, with a score of {battles.Average(battle => battle.Score):0}";
                Tell(line);
                // One lost battle is enough for a fault, and so is an average outside 40 to 90
                // seconds, even if all were won.
                if (won < battles.Count || seconds is < 40 or > 90) m_faults.Add(line);
            }
            AssertNoFaults();
        }

        /// <summary>Her fallen make her strong, and without a blade that lasts: nobody may be held up there for it.</summary>
        [Fact]
        public void The_Face_Lender_yields_to_walls_and_healers_too()
        {
            const string COMPANY = "Hero_Orrin Hero_Brann Hero_Wenna Hero_Maren Troop_WeirGuard Troop_Spearman Troop_Boar Troop_Blank Troop_HedgeArcher Troop_CandleNovice";
            Assert.True(Fight(RoadCompany.At("C4_E8") with { Own = Fighters.Of(COMPANY, level: 32, stars: 3, skill: 3) }).IsWon);
        }
    }

    public sealed class OfAnyCompanies : EveryBattleEndsTests
    {
        [Fact]
        public void Abilities_spells_and_retreats_in_any_mix_come_to_an_end_and_replay_the_same()
        {
            foreach (var seed in Trials.Seeds(few: 3, full: 1000))
            {
                var match = AnyMatch(seed);
                var battle = Fight(match);
                // A retreat is fine once the match's own time for it has come; before that,
                // somebody gave up unasked.
                if (battle.Result == CombatResult.CombatResult_Retreat && battle.Seconds < match.RetreatAfter) Fault("given up early");
                // A replay costs another battle, so only seeds ending in 1 get one. It is fed from
                // the recorded stream, and no difference comes back as null.
                if (seed % 10 == 1 && battle.DifferenceTo(Ground.Replay(battle.Stream)) is { } difference) Fault($"replays otherwise: {difference}");
            }
            AssertNoFaults();
        }

        static Match AnyMatch(int seed)
        {
            // All choices come from this one dice in a fixed order, so a seed named in a fault
            // brings back the same match. A roll added or moved changes what the later ones give.
            var dice = new Random(seed);
            var stars = dice.Next(1, 6);
            // One star gives levels 8 to 11, five stars 40 to 43.
            var level = stars * 8 + dice.Next(4);
            return new(Fighters.Any(dice, level, stars), Fighters.Any(dice, level, stars))
            {
                Seed = seed,
                Auto = dice.Next(4) > 0,
                DoubleSpeed = dice.Next(3) == 0,
                RetreatAfter = seed % 3 == 0 ? 2 + dice.NextSingle() * 40 : 300,
            };
        }
    }

    public sealed class ForWhateverIsAtStake : EveryBattleEndsTests
    {
        /// <summary>
        /// Dungeons and cellars belong together by position: goblins are fought in
        /// field_cellar_lamps. Keep both lists in the same order and of equal length.
        /// </summary>
        static readonly string[] DUNGEONS = ["goblins", "teleport", "armored", "defendlord", "sacks"];
        static readonly string[] CELLARS = ["field_cellar_lamps", "field_cellar_rings", "field_cellar", "field_cellar_winch", "field_cellar_holes"];
        static readonly int[] TIER_LEVELS = [12, 20, 28, 36, 44];

        /// <summary>Raids, wars, strays, trials and challengers stand in the same sheet as the road.</summary>
        [Fact]
        public void Every_line_up_of_enemies_can_be_fought_to_an_end()
        {
            var lineUps = DesignSheets.Get("Encounters").Rows.GroupBy(row => row["Encounter ID"]).Where(rows => !rows.Key.StartsWith("Test")).ToList();
            // The index is taken before the filter, so a line-up has the same seed in the short
            // run as in the full one. The short run takes numbers 7, 67, 127 and so on.
            foreach (var (seed, rows) in lineUps.Index().Where(entry => Trials.AreFull || entry.Index % 60 == 7))
            {
                var dice = new Random(seed);
                var level = (int)rows.Average(row => row.Int("Level"));
                var mode = rows.Any(row => row["Boss"] == "true") ? BattleMode.BATTLE_MODE_ALLIANCE_CAMPAIGN : BattleMode.BATTLE_MODE_ALLIANCE_WAR;
                // The company is matched to the enemies' average level: 26 gives 26 / 8 = 3 stars,
                // and the clamp keeps very low and very high levels within 1 to 5.
                Fight(new(Fighters.Any(dice, level, Math.Clamp(level / 8, 1, 5)), Fighters.OfEncounter(rows.Key)) { Seed = seed, Mode = mode });
            }
            AssertNoFaults();
        }

        [Fact]
        public void Every_objective_under_the_cellar_is_reached_or_lost()
        {
            foreach (var (door, dungeon) in DUNGEONS.Index())
                for (var tier = 1; tier <= (Trials.AreFull ? TIER_LEVELS.Length : 1); tier++)
                    foreach (var seed in Trials.Seeds(few: 1, full: 6))
                    {
                        var level = TIER_LEVELS[tier - 1];
                        var company = Fighters.Any(new(seed), level, Math.Clamp(level / 8, 1, 5));
                        // Tiers count from 1 in the dungeon's name but from 0 in the levels:
                        // goblins1 is fought at level 12.
                        Fight(Match.InDungeon(company, dungeon + tier, CELLARS[door]) with { Seed = seed });
                    }
            AssertNoFaults();
        }
    }

    public sealed class AndLeavesNothing : EveryBattleEndsTests
    {
        [Theory]
        [InlineData(true)]
        [InlineData(false)]
        public void Back_in_the_city_no_payload_buff_node_or_listener_is_left(bool isLeftInAPresentation)
        {
            // Taken before the battle, since some listeners belong to the game itself and may
            // stay.
            var listeners = Listeners();
            Ground.Begin(new(Fighters.OfEncounter("Test_Company"), Fighters.OfEncounter("Test_Host")) { RetreatAfter = 20 });
            // Leaving while a presentation holds the clock is the harder case: its payloads and
            // its pause are still under way and must be cleared too.
            if (isLeftInAPresentation) Ground.Until(() => Battle.Tracker!.CombatTime > 10 && CombatTimebase.Instance.CombatPaused);
            else Ground.Finish();
            Ground.Leave();
            ClientContext.Instance.SwitchTo(ContextNodeType.Manor, new() { IgnoreIdle = true });
            Game.UntilCity();
            // Gives whatever ends only after the switch time to do so before the count.
            Game.Step(200);

            Assert.Equal((0, 0, 0), (AbilityManager.Instance.PayloadCount, BuffManager.Instance.AllBuffs.Count, CommandRunner.Instance.WaitingCount));
            Assert.Equal((false, 1f), (CombatTimebase.Instance.CombatPaused, Clock.Scale));
            Assert.DoesNotContain(World.Root.GetAllDown<Component>(inactiveToo: true), part => part is ICombatObject or ArmyAI or Soldier or Commander);
            Assert.Null(World.Root.Find("CombatRoot", inactiveToo: true));
            // Only listeners that were not there before count, and those that mention FXMgr are
            // let through.
            Assert.DoesNotContain(Listeners().Except(listeners), listener => !listener.Contains(nameof(FXMgr)));
        }

        /// <summary>
        /// An event declared without accessors keeps its listeners in a private field, so
        /// reflection finds them there; fields that hold no delegate add nothing. Each listener is
        /// written as text, so that the lists from before and after can be compared.
        /// </summary>
        static List<string> Listeners() =>
        [
            .. from source in (object[])[Battle, CombatTimebase.Instance, AbilityManager.Instance, CommandRunner.Instance]
               from field in source.GetType().GetFields(BindingFlags.Instance | BindingFlags.NonPublic)
               from listener in (field.GetValue(source) as Delegate)?.GetInvocationList() ?? []
               select $"{field.Name}: {listener.Method.DeclaringType}.{listener.Method.Name}",
        ];
    }

    Chronicle Fight(Match match)
    {
        m_match = match;
        var battle = Ground.Fight(match);
        // The watcher keeps its own faults during the battle. They are fetched here, while m_match
        // still names the match they belong to.
        m_watcher.TakeFaults().ForEach(Fault);
        Tell($"Seed {match.Seed}: {battle.Result} after {battle.Seconds:0} s");
        return battle;
    }

    static void Tell(string line) => TestContext.Current.TestOutputHelper!.WriteLine(line);

    /// <summary>Told at once, too: the full run is long.</summary>
    void Fault(string what)
    {
        m_faults.Add($"{m_match}: {what}");
        Tell($"FAULT {m_faults[^1]}");
    }

    void AssertNoFaults() => Assert.True(m_faults.Count == 0, string.Join("\n\n", m_faults));

    void Look()
    {
        m_watcher.Look();
        // Only an unbroken pause adds up; one step with the clock running sets it back to 0. Short
        // presentations therefore never reach the limit together.
        m_paused = CombatTimebase.Instance.CombatPaused ? m_paused + Clock.Delta : 0;
        // Fails at once instead of noting a fault, because a battle whose clock stands would not
        // come to its end.
        if (m_paused > LONGEST_PAUSE) Assert.Fail($"The clock stays paused.\n{Battleground.Describe()}");
    }
}
