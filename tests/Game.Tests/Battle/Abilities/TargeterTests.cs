/*
 * Tests which armies each target shape picks, on a fixed field where distances and health are
 * known in advance. The constructor deploys the armies and sets places and health from FIELD.
 * Tests then either ask a payload for its targets in advance, through Preview, or build a targeter
 * from Info and drive it by hand. Names turns the result into a string, so the expected texts
 * check the order of the targets as well. A change to FIELD can alter the outcome of nearly all
 * these tests.
 */
using static net.quarnel.proto.AbilityTargetShape;
using static net.quarnel.proto.AbilityTargetType;

namespace Quarnel.Tests;

/// <summary>Brann aims at Kesh, along z. Nobody moves: the battle has not begun.</summary>
public sealed class TargeterTests : BattleTest
{
    /// <summary>
    /// Name, x, z and health in percent. Brann's friends stand 4, 6 and 10 from him, and the foes
    /// 10, about 10.4, 16 and about 17.2, so no two armies of one side are equally near.
    /// </summary>
    static readonly (string Name, float X, float Z, int Percent)[] FIELD =
    [
        ("Brann", 0, 0, 100), ("Sorrel", 0, -4, 100), ("Maren", 6, 0, 60), ("Spearman", -10, 0, 40),
        ("Kesh", 0, 10, 100), ("Pell", 3, 10, 90), ("Blank", 0, 16, 20), ("Wenna", 14, 10, 95),
    ];

    public TargeterTests()
    {
        Ground.Deploy(new(Fighters.Of("Hero_Brann Hero_Sorrel Hero_Maren Troop_Spearman"),
            Fighters.Of("Hero_Kesh Hero_Pell Troop_Blank Hero_Wenna")));
        foreach (var (name, x, z, percent) in FIELD)
        {
            var army = Named(name);
            // The node and the commander have separate positions, and both must agree with the
            // table.
            army.Node.Position = army.ICO_Commander_Transform.Position = new(x, 0, z);
            army.Stats.CurrentHp = army.MaxHp * percent / 100;
        }
    }

    /// <summary>
    /// Some cases differ by one rule. Nearest leaves the caster out, while highest health share
    /// lets Brann himself win. NearestDamaged passes over Kesh, who is unhurt, and takes Pell.
    /// Wenna has the most health in points although Kesh has the higher share. The team shapes take
    /// everybody despite a limit of 1.
    /// </summary>
    [Fact]
    public void Each_shape_picks_its_armies()
    {
        (AbilityTargetShape Shape, AbilityTargetType Side, int Most, string Picked)[] cases =
        [
            (ATS_Single, ATT_Enemy, 1, "Kesh"),
            (ATS_Single, ATT_Self, 1, "Brann"),
            (ATS_Team, ATT_Friend, 1, "Sorrel Maren Spearman"),
            (ATS_TeamWithCaster, ATT_Friend, 1, "Brann Sorrel Maren Spearman"),
            (ATS_Team, ATT_Self, 1, ""),
            (ATS_Nearest, ATT_Friend, 2, "Sorrel Maren"),
            (ATS_Nearest, ATT_Enemy, 3, "Kesh Pell Blank"),
            (ATS_NearestDamaged, ATT_Enemy, 1, "Pell"),
            (ATS_Nearest, ATT_Everyone, 1, ""),
            (ATS_LowestHealthPct, ATT_Friend, 1, "Spearman"),
            (ATS_HighestHealthPct, ATT_Friend, 1, "Brann"),
            (ATS_LowestHealth, ATT_Enemy, 1, "Blank"),
            (ATS_HighestHealth, ATT_Enemy, 1, "Wenna"),
        ];

        Assert.All(cases, one => Assert.Equal(one.Picked, Names(Preview(Payload(one.Shape, one.Side, one.Most)))));
    }

    [Fact]
    public void Areas_take_those_within_them()
    {
        Assert.Equal("Kesh Pell", Names(Preview(AbilityDataPayload.GetAbilityDataPayload("Pell_Rain"))));
        Assert.Equal("Pell", Names(Preview(AbilityDataPayload.GetAbilityDataPayload("Troop_Spill"))));
        // This one is asked through its targeter and takes from both sides: Pell is a foe and
        // Brann the caster.
        Assert.Equal("Pell Brann", Names(new AbilityPayloadTargeterRadius(Info(AbilityDataPayload.GetAbilityDataPayload("Boss_EmberSplinter"))).GetTargets()));
    }

    [Fact]
    public void A_circle_follows_its_target_and_one_on_the_ground_stays()
    {
        var carried = new AbilityPayloadTargeterRadius(Info(AbilityDataPayload.GetAbilityDataPayload("Brann_Maul")));
        var lying = new AbilityPayloadTargeterRadiusGround(Info(AbilityDataPayload.GetAbilityDataPayload("Brann_Coals")));
        // Both circles start on Kesh, so any later difference comes from his move.
        Assert.Equal(carried.GetCurrentTargetLocation(), lying.GetCurrentTargetLocation());

        // Kesh now stands 2 from Wenna. The carried circle, with a radius of 4.5, finds them both;
        // the one on the ground keeps its old centre, where Pell is 3 away and Blank, at 6, is out
        // of reach.
        Named("Kesh").ICO_Commander_Transform.Position = new(14, 0, 12);

        Assert.Equal("Kesh Wenna", Names(carried.GetTargets()));
        Assert.Equal("Pell", Names(lying.GetTargets()));
    }

    [Theory]
    [InlineData("Wenna_HighWater")]
    [InlineData("Ivo_LongIron")]
    public void A_front_hits_each_army_on_its_way_once_and_ends(string payload)
    {
        var info = Info(AbilityDataPayload.GetAbilityDataPayload(payload));
        AbilityPayloadTargeter front = info.PayloadData.TargetShape == ATS_Wave ? new AbilityPayloadTargeterWave(info) : new AbilityPayloadTargeterLine(info);
        var hit = new List<ICombatObject>();

        // Plays the part of the payload: move the front, take the new targets, clear them. An army
        // hit in two frames would be listed twice. The limit of 100 makes a front that does not
        // end fail the check below instead of hanging the test.
        for (var frame = 0; frame < 100 && !front.IsDone(); frame++)
        {
            front.Update();
            hit.AddRange(front.GetTargets());
            front.ClearTargets();
        }

        Assert.True(front.IsDone());
        // Wenna stands 14 to the side and is missed; the others come in the order in which the
        // front reaches them.
        Assert.Equal("Kesh Pell Blank", Names(hit));
    }

    [Fact]
    public void The_unique_shapes_never_take_an_army_again()
    {
        // Each takes three of the four foes at a time, so the first round leaves one army, the
        // second takes it and the third finds nobody.
        AbilityPayloadTargeter[] targeters =
        [
            new AbilityPayloadTargeterRandom(Info(Payload(ATS_RandomUnique, ATT_Enemy, 3))),
            new AbilityPayloadTargeterNearest(Info(Payload(ATS_NearestUnique, ATT_Enemy, 3))),
        ];

        Assert.All(targeters, targeter =>
        {
            List<ICombatObject> first = [.. targeter.GetPreCalculatedTargets()];
            // The targets foretold must be the ones really taken, which matters most for the
            // random shape: it may not draw again.
            Assert.Equal(first, targeter.GetTargets());
            targeter.ClearTargets();
            Assert.DoesNotContain(Assert.Single(targeter.GetTargets()), first);
            targeter.ClearTargets();
            Assert.Empty(targeter.GetTargets());
        });
    }

    [Fact]
    public void A_chain_is_shown_link_by_link_without_repeats()
    {
        // No battle has begun here, so the test switches the manager on itself before it asks for
        // the chain.
        AbilityManager.Instance.Enable = true;

        // The arrow goes to Kesh and jumps to Pell, 3 away; the list ends there and does not lead
        // back to Kesh.
        Assert.Equal("Kesh Pell", Names(Preview(AbilityDataPayload.GetAbilityDataPayload("Sorrel_SkipArrow"))));
    }

    [Fact]
    public void A_trap_of_either_kind_goes_off_once_when_a_commander_is_within_its_radius()
    {
        // Builds a trap at z = 3 and tells whether its first update sets it off. The answer is
        // read before the reset. The second update must stay without effect even after Reset,
        // because the trigger is not retriggerable.
        bool GoesOff(SpellTriggerType type, float radius)
        {
            var place = new Node("Trap") { Position = new(0, 0, 3) }.Add<SpellAbilityBot>();
            var trigger = SpellTrigger.CreateTrigger(type, place, radius, isRetriggerable: false);
            trigger.Update();
            var isActive = trigger.TriggerActive();
            trigger.Reset();
            trigger.Update();
            Assert.False(trigger.TriggerActive());
            return isActive;
        }

        // The nearest friend is Brann, 3 away, and the nearest foe Kesh, 7 away. Radii just below
        // and just above these distances show that the commander's place decides.
        Assert.False(GoesOff(SpellTriggerType.STT_OnFriendEnterRadius, 2.9f));
        Assert.True(GoesOff(SpellTriggerType.STT_OnFriendEnterRadius, 3.01f));
        Assert.False(GoesOff(SpellTriggerType.STT_OnEnemyEnterRadius, 6.9f));
        Assert.True(GoesOff(SpellTriggerType.STT_OnEnemyEnterRadius, 7.01f));
    }

    /// <summary>
    /// Finds the army whose unit id ends in the name, be it a hero or a troop. Single throws if no
    /// army or more than one fits, so names on the field have to be unique.
    /// </summary>
    static Army Named(string name) =>
        CombatObjMgr.Instance.GetAllArmies().Single(army => army.ICO_UnitId.EndsWith("_" + name));

    static string Names(IEnumerable<ICombatObject> armies) =>
        string.Join(' ', armies.Select(army => army.ICO_UnitId.Split('_')[1]));

    /// <summary>
    /// A payload with no filters and one damage behaviour, so that shape, side and limit alone
    /// decide who is picked.
    /// </summary>
    static AbilityDataPayload Payload(AbilityTargetShape shape, AbilityTargetType side, int most) => new()
    {
        TargetShape = shape,
        TargetType = side,
        MaxTargets = most,
        TargetFilter = AbilityTargetFilter.ATF_AllowAll,
        TargetElementFilter = AbilityElementFilter.AEF_AllowAll,
        Delivery = AbilityPayloadDeliveryType.APD_Instant,
        Type = AbilityPayloadType.APT_FireOnce,
        Behaviors = [new() { Type = AbilityPayloadBehaviorType.APBT_Damage }],
    };

    /// <summary>
    /// Casts from Brann at Kesh, the same pairing that Preview uses, for tests that drive a
    /// targeter themselves.
    /// </summary>
    static PayloadInfo Info(AbilityDataPayload data) =>
        new(0, 1, 1, new(), data, Named("Brann"), Named("Brann").ICO_Commander, Named("Kesh"), Named("Brann"));

    /// <summary>
    /// Asks a newly made payload whom it would hit. It is neither registered nor activated, so
    /// nobody takes damage and the field stays as it was.
    /// </summary>
    static List<ICombatObject> Preview(AbilityDataPayload data) => AbilityPayload
        .CreateForCommander(1, null, 1, new(), data, Named("Brann"), Named("Brann").ICO_Commander, Named("Kesh"),
            null, isProc: false)
        .IPQ_GetPrecalculatedTargets(null);
}
