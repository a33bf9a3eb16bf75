/*
 * Single tasks that move an army are driven on a quiet field and judged by where the army ends up.
 * StandStill places the armies, Pairs or Targets supplies an aim, Drive gives one army the task,
 * and Ground.Until steps until the result shows or the time runs out. Besides positions, the tests
 * check what a task must give back: its target, its claim on a place and the MultiPath node of its
 * search.
 */
using System.Numerics;

namespace Quarnel.Tests;

/// <summary>The tasks that go by found paths. The armies' own trees have no use for them.</summary>
public sealed class WayFindingTests : MindTest
{
    [Fact]
    public void A_found_path_leads_round_other_armies_to_the_slot()
    {
        StandStill("Hero_Brann@3,2 Troop_Boar@3,0", "Hero_Kesh@3,0");
        var brann = Own("Hero_Brann");
        var slot = Pairs.SetManualTargetFor(brann, Foe("Hero_Kesh"), 1)!.SlotPosition;
        var nearest = float.MaxValue;
        // The smallest gap of the whole walk is kept, since the gap at the end would not tell
        // whether he had passed through the boar.
        Ground.Stepped += () => nearest = MathF.Min(nearest, Gap(brann, Own("Troop_Boar")));
        Ground.Step();

        Drive(brann, new AiActionMovePath());
        Ground.Until(() => Vector3.Distance(brann.Position, slot) < 0.01f, seconds: 10);

        // The lower bound proves that he kept clear of the boar, the upper one that he went close
        // by it and took no wide detour.
        Assert.InRange(nearest, 2.2f, 3.5f);
    }

    [Fact]
    public void A_target_whose_slot_another_army_blocks_is_given_up()
    {
        StandStill("Hero_Brann@3,0", "Hero_Kesh@3,1 Troop_Boar@3,0");
        var brann = Own("Hero_Brann");
        Pairs.SetManualTargetFor(brann, Foe("Hero_Kesh"), 1);
        Ground.Step();

        Drive(brann, new AiActionMovePath());

        Ground.Until(() => brann.CurrentTarget is null, seconds: 1);
        Assert.False(brann.MyArmy.IsMoving);
    }

    [Fact]
    public void A_path_that_closes_on_the_way_is_waited_for_a_while_and_then_given_up()
    {
        StandStill("Hero_Brann@3,3", "Hero_Kesh@3,3 Troop_Boar@0,0");
        var brann = Own("Hero_Brann");
        var slot = Pairs.SetManualTargetFor(brann, Foe("Hero_Kesh"), 1)!.SlotPosition;
        Ground.Step();
        Drive(brann, new AiActionMovePath());
        // The path must be open when he sets out; blocked earlier, this would be the case of a
        // slot that can't be reached from the start.
        Ground.Until(() => brann.MyArmy.IsMoving);

        Foe("Troop_Boar").MyArmy.Node.Position = slot;
        Ground.Step(45);
        // After 45 frames he has halted but still holds his target; it is dropped within the 3.5
        // seconds that follow.
        Assert.True(!brann.MyArmy.IsMoving && brann.CurrentTarget is not null);

        Ground.Until(() => brann.CurrentTarget is null, seconds: 3.5f);
    }

    [Fact]
    public void A_wanderer_walks_to_the_friend_in_need_and_no_second_one_is_offered_that_place()
    {
        StandStill("Hero_Brann@3,3 Hero_Wenna@3,0 Hero_Orrin@0,0", "Hero_Kesh@3,3");
        var brann = Own("Hero_Brann");
        var wenna = Own("Hero_Wenna");
        // Nobody is in need while all are unhurt. With Wenna down to 5 hit points exactly one
        // place is offered, and Orrin, who is unhurt, adds none.
        Assert.Empty(Targets.GetMostNeededWanderPoints(brann));
        wenna.MyArmy.Stats.CurrentHp = 5;
        var place = Assert.Single(Targets.GetMostNeededWanderPoints(brann));

        Drive(brann, new AiActionWanderNeedy());
        Ground.Until(() => brann.MyArmy.IsMoving, seconds: 1);
        // Walking there claims the place, and a claimed place is missing from the list of friends'
        // wander points.
        Assert.DoesNotContain(place, Targets.GetFriendWanderPoints(brann));

        Ground.Until(() => !brann.MyArmy.IsMoving, seconds: 3.2f);
        // Two more frames let the task end, after which the claim and the search node must both be
        // gone.
        Ground.Step(2);
        Assert.Equal(TargetSlots.k_slotDistance, Gap(brann, wenna), 0.01f);
        Assert.False(Pairs.IsWanderPoint(place));
        Assert.Null(Scene.Find("MultiPath"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_archer_keeps_to_his_rank_until_somebody_stands_in_it(bool isBlocked)
    {
        StandStill("Hero_Sorrel@3,0 Troop_Boar@0,0", "Hero_Kesh@4,3");
        var archer = Own("Hero_Sorrel");
        var kesh = Foe("Hero_Kesh");
        var rank = archer.Position.Z;
        // The boar is put at the archer's own depth, 9 along X from him, so it stands in the rank
        // that he would walk along.
        if (isBlocked) Own("Troop_Boar").MyArmy.Node.Position = archer.Position - new Vector3(9, 0, 0);
        Pairs.SetManualTargetFor(archer, kesh, 0);
        Ground.Step(2);

        Drive(archer, new AiActionMoveLos { inLine = true });
        Ground.Until(() => archer.MyArmy.IsMoving);
        // Waiting for movement first matters: he also stands still before he starts, so this
        // condition alone could be met too early.
        Ground.Until(() => !archer.MyArmy.IsMoving && Gap(archer, kesh) <= archer.MyArmy.Stats.AttackRange + 0.01f, seconds: 20);
        // A rank is a Z position. Unblocked he must end on the one he started from, blocked he
        // must have left it.
        Assert.Equal(isBlocked, MathF.Abs(archer.Position.Z - rank) > 0.01f);
    }

    [Fact]
    public void A_wanderer_claims_a_slot_of_the_nearest_enemy_and_goes_on_to_the_next_when_it_is_there()
    {
        StandStill("Hero_Brann@2,0 Hero_Wenna@6,3", "Hero_Kesh@3,0 Hero_Ivo@6,3");
        var brann = Own("Hero_Brann");
        var kesh = Foe("Hero_Kesh");
        // Asks as Wenna would, because a claim bars others. The result is 0 if no slot from 1 to 8
        // is taken, and SingleOrDefault throws if two are, so a wanderer who kept his old claim
        // would fail the test.
        int Claimed() => Enumerable.Range(1, 8).SingleOrDefault(slot => !Targets.IsWanderTargetAvailable(Own("Hero_Wenna"), kesh, slot));

        Drive(brann, new AiActionWanderTarget());
        Ground.Until(() => Claimed() != 0, seconds: 2);
        var first = Claimed();
        // His own claim does not shut him out.
        Assert.True(Targets.IsWanderTargetAvailable(brann, kesh, first));

        // The claim changes when he arrives. It may be 0 for a moment, so the last wait asks for a
        // slot that is neither 0 nor the first.
        Ground.Until(() => Claimed() != first, seconds: 6);
        Assert.True(Vector3.Distance(Targets.GetSlotPosition(kesh, first, null), brann.Position) < 0.01f);
        Ground.Until(() => Claimed() != 0 && Claimed() != first, seconds: 2);
    }

    [Fact]
    public void Of_several_destinations_the_nearest_that_can_be_reached_wins()
    {
        StandStill("Hero_Brann@3,0", "Hero_Kesh@3,0");
        var brann = Own("Hero_Brann");
        var search = MultiPath.Create();
        search.AddPathPoint(new(-30, 0, 0), 0, 0);
        // Kesh stands on this point, so no path to it is found and GetPathFor(1, 1) gives null.
        search.AddPathPoint(Foe("Hero_Kesh").Position, 1, 1);
        search.AddPathPoint(new(-20, 0, 9), 2, 2);
        // This would be the nearest of all at distance zero, but its numbers 2, 2 are already used
        // by the point before, which still wins.
        search.AddPathPoint(brann.Position, 2, 2);
        // Too far off to be reached; it must not keep the search from finishing.
        search.AddPathPoint(new(500, 0, 0), 3, 3);

        search.Go(brann.Position, brann.MyArmy.PathAttributes);
        Ground.Until(() => search.IsDone, seconds: 1);

        Assert.Equal(new(-20, 0, 9), search.GetClosestPathInfo()!.m_path!.Points[^1]);
        Assert.Null(search.GetPathFor(1, 1));
    }

    [Fact]
    public void The_developers_path_tests_run_and_leave_no_search_behind()
    {
        StandStill("Hero_Brann@3,0", "Hero_Kesh@3,0");
        List<string> log = [];
        Log.OnMessage += (text, _, _) => log.Add(text);
        var tester = new Node("Tester").Add<PathingTester>();
        tester.m_origins = [Own("Hero_Brann").Node];
        // Two destinations, a foe's node and the tester's own, keep searches going until the
        // tester is destroyed; the frames after that let them clear away.
        tester.m_destinations = [Foe("Hero_Kesh").Node, tester.Node];
        Ground.Step(60);
        Node.Destroy(tester.Node);
        Ground.Step(10);
        Assert.Null(Scene.Find("MultiPath"));

        PathFinder.Instance.Test();
        PathFinder.Instance.TestPath(new(-20, 0, 0), new(20, 0, 0), 0);
        Ground.Step(10);

        Assert.Contains(log, line => line.StartsWith("Path Test:") && line.EndsWith("for 1 paths"));
    }
}
