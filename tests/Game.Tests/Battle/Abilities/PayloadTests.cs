/*
 * Tests what payloads do once they are in the world: ticking, chaining, flying, giving an aura and
 * going away again. Some tests let a whole battle run and read the recorded damage, while others
 * build a payload by hand with Make or Fire. Make creates and registers a payload, and Fire also
 * activates it, which needs the id that registration makes known to the manager. Both need a
 * battle that has begun, because they work with armies on the field.
 */
namespace Quarnel.Tests;

public sealed class PayloadTests : BattleTest
{
    /// <summary>
    /// A slow and a fast frame rate have to give the same number of ticks, so ticks may be neither
    /// lost in long frames nor added in short ones.
    /// </summary>
    [Theory]
    [InlineData(20)]
    [InlineData(144)]
    public void Lasting_payloads_tick_as_often_as_their_descriptions_say_and_then_leave(int framesASecond)
    {
        var match = new Match(Fighters.Of("Hero_Kesh"), Fighters.Of("Boss_0005", level: 10));
        Ground.Begin(match with { Auto = false, FrameTime = 1f / framesASecond });
        // A quarter of a second at either rate: 5 frames at 20 and 36 at 144.
        Ground.Step(framesASecond / 4);
        var kesh = Battleground.ArmyOf("Hero_Kesh");
        var boss = Battleground.ArmyOf("Boss_0005", Team.TEAM_ENEMY);

        // The boss rains on himself, so both payloads have a target that survives all their ticks.
        int[] ids = [Fire("Kesh_Kite", kesh, boss), Fire("Spell_Rain", boss, boss)];
        Ground.Step(5 * framesASecond);

        // Five seconds are more than either payload lasts, and the manager must no longer know
        // their ids.
        Assert.All(ids, id => Assert.Null(AbilityManager.Instance.GetPayload(id)));
        Battle.Retreat();
        var hits = Hits(Ground.Finish());
        Assert.Equal(6, hits.Count(hit => hit.payloadName == "Kesh_Kite"));
        Assert.Equal(4, hits.Count(hit => hit.payloadName == "Spell_Rain"));
    }

    [Fact]
    public void Sorrels_fifth_arrow_takes_the_place_of_a_plain_one_and_jumps_on_from_its_first_target()
    {
        var battle = Ground.Fight(new(Fighters.Of("Hero_Sorrel Hero_Orrin", level: 10, skill: 5),
            Fighters.Of("Troop_WeirGuard Troop_WeirGuard", level: 8))
        {
            Auto = false,
            RetreatAfter = 25,
        });

        // Filters by ability, not by payload: the special arrow and its jump are still recorded
        // under Basic_Arrow, so they show up in their place among the plain shots.
        var shots = battle.Stream.commands.Where(command => command.body?.cmdArmyTakeDamage?.abilityName == "Basic_Arrow").Take(7).ToList();
        var hits = shots.ConvertAll(shot => shot.body!.cmdArmyTakeDamage!);
        Assert.Equal(
            ["Basic_Arrow", "Basic_Arrow", "Basic_Arrow", "Basic_Arrow", "Sorrel_SkipArrow", "Sorrel_SkipOn",
                "Basic_Arrow"],
            hits.Select(hit => hit.payloadName));
        // The header names the army that was hit. The jump hits another one, and its record gives
        // the first target both as its starter and as its first target.
        var first = shots[4].header!.armyId;
        Assert.NotEqual(first, shots[5].header!.armyId);
        Assert.Equal((first, first), (hits[5].initiatorId, hits[5].firstTargetId));
    }

    [Fact]
    public void An_arrow_in_the_air_is_lost_when_the_field_is_left()
    {
        var told = new List<string>();
        Log.OnMessage += (text, _, _) => told.Add(text);
        Ground.Begin(new(Fighters.Of("Hero_Sorrel"), Fighters.Of("Troop_Blank")));
        // Leaves at the moment an arrow is in flight; any earlier and there would be nothing to
        // lose.
        Ground.Until(() => World.Root.GetAllDown<Trajectory>().Count > 0);

        Ground.Leave();
        // Goes on long enough for a forgotten arrow to arrive, which would write a "Projectile
        // Hit" line to the log.
        Game.Step(200);

        Assert.DoesNotContain(told, static line => line.StartsWith("Projectile Hit"));
    }

    [Fact]
    public void Wennas_aura_is_given_once_for_each_stay_and_ends_with_her()
    {
        Ground.Begin(new([Fighters.One("Hero_Wenna", skill: 5), Fighters.One("Hero_Maren", row: 0, column: 3)],
            Fighters.Of("Troop_Blank")));
        var wenna = Battleground.ArmyOf("Hero_Wenna");
        var maren = Battleground.ArmyOf("Hero_Maren");
        var bare = maren.Stats.Defense;

        // Holds Maren at a distance from Wenna for 35 frames and returns the defence she has
        // gained. Her place is set again before every step, on the node and on the commander,
        // because either army may walk during the battle.
        float GainAt(float distance)
        {
            for (var frame = 0; frame < 35; frame++)
            {
                maren.ICO_Commander_Transform.Position = maren.Node.Position = wenna.Position with { Z = wenna.Position.Z + distance };
                Ground.Step();
            }
            return maren.Stats.Defense - bare;
        }

        Assert.Equal(0, GainAt(12));
        // Within reach the gain is 15% of Wenna's defence, with some room for how her own bonuses
        // are counted. After a stay outside, the same range must hold again: a gain that piled up
        // or was left behind would fall out of it.
        Assert.InRange(GainAt(4), 0.15f * wenna.Stats.DefenseBase, 0.15f * wenna.Stats.Defense + 1);
        Assert.Equal(0, GainAt(12));
        Assert.InRange(GainAt(4), 0.15f * wenna.Stats.DefenseBase, 0.15f * wenna.Stats.Defense + 1);
        // The aura has to end with her life even though Maren stays in reach.
        wenna.Stats.CurrentHp = 0;
        Assert.Equal(0, GainAt(4));
    }

    [Fact]
    public void A_chain_that_leads_back_into_itself_is_cut_off_and_leaves_with_its_head()
    {
        Ground.Begin(new(Fighters.Of("Hero_Kesh"), Fighters.Of("Troop_Blank")));
        Ground.Step(10);
        var kesh = Battleground.ArmyOf("Hero_Kesh");
        // Counted before the payload is made, so that payloads the battle already has do not
        // matter.
        var before = AbilityManager.Instance.PayloadCount;
        var design = new DesignBundle();
        // Ring names itself as the next in its chain, so building the links without a limit would
        // go on for ever.
        design.Add("AbilityPayloads", "Tab,Name,Chained Payload,Target Shape,Payload Delivery",
            "t,Ring,Ring,ATS_Single,APD_Instant");
        // The battle above used the usual sheets, so the payload table has to be read again before
        // Ring can be found.
        AbilityDataPayload.Init();

        var head = Make("Ring", kesh, kesh);
        Expect("The chain of payload Ring");
        // Removing the head must also take along the links made for it, or the count would stay
        // above its former value.
        AbilityManager.Instance.RemovePayload(head);

        Assert.Equal(before, AbilityManager.Instance.PayloadCount);
    }

    /// <summary>
    /// Creates a payload at level 1 and registers it without setting it off. The ability is looked
    /// up under the payload's own name.
    /// </summary>
    static int Make(string payload, Army owner, Army target)
    {
        var data = AbilityDataPayload.GetAbilityDataPayload(payload);
        var made = AbilityPayload.CreateForCommander(1, null, 1, AbilityData.GetAbilityData(payload)!, data, owner,
            owner.ICO_Commander, target, null, false);
        AbilityManager.Instance.RegisterPayload(made);
        return made.GetId();
    }

    static int Fire(string payload, Army owner, Army target)
    {
        var id = Make(payload, owner, target);
        AbilityManager.Instance.ActivatePayload(id);
        return id;
    }

    /// <summary>
    /// Keeps the damage commands in their recorded order; for other commands the lookup gives null,
    /// and OfType drops it.
    /// </summary>
    static List<CombatCommandArmyTakeDamage> Hits(Chronicle battle) =>
        [.. battle.Stream.commands.Select(command => command.body?.cmdArmyTakeDamage).OfType<CombatCommandArmyTakeDamage>()];
}
