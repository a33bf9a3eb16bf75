/*
 * Checks who is paired with whom, and on which numbered slot of the target, for deployment,
 * searches, duels and pairs set by hand. Most tests call StandStill, which turns the search off
 * and clears all targets, set up pairs through Pairs, let a few steps pass and read the outcome.
 * Told writes a pair as text, such as "Brann=Kesh:1", so that owner, kind, target and slot are
 * compared at once.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class PairingTests : MindTest
{
    /// <summary>
    /// A duel is listed from both sides, as "Brann=Kesh:1 Kesh=Brann:1", and a one-sided attack
    /// once. In these cases the archers attack from slot 0, and the others from a numbered slot
    /// beside the target.
    /// </summary>
    [Fact]
    public void The_grid_says_whom_each_army_will_attack_and_from_where()
    {
        (string Own, string Foes, string Pairs)[] cases =
        [
            // head on, with a follower at the leader's side and an archer behind
            ("Hero_Brann@3,0 Hero_Wenna@3,1 Hero_Sorrel@3,2", "Hero_Kesh@3,0", "Brann=Kesh:1 Kesh=Brann:1 Sorrel>Kesh:0 Wenna>Kesh:5"),
            // an archer does not come to meet him
            ("Hero_Brann@3,0", "Hero_Ivo@3,2", "Brann>Ivo:1 Ivo>Brann:0"),
            // from the next rows into both flanks
            ("Hero_Brann@3,0 Hero_Wenna@2,0 Hero_Orrin@4,0", "Hero_Kesh@3,0", "Brann=Kesh:1 Kesh=Brann:1 Orrin>Kesh:4 Wenna>Kesh:2"),
            // by sight across the field
            ("Hero_Brann@0,0", "Hero_Ivo@5,0", "Brann>Ivo:2 Ivo>Brann:0"),
            // an archer prefers the nearest row to the foremost column
            ("Hero_Sorrel@1,2", "Hero_Ivo@2,3 Hero_Liss@5,0", "Ivo>Sorrel:0 Liss>Sorrel:0 Sorrel>Ivo:0"),
            // behind an archer there is no slot to stand beside: the nearest real one is taken
            ("Hero_Sorrel@3,0 Hero_Brann@3,1", "Hero_Ivo@3,0", "Brann>Ivo:1 Ivo>Sorrel:0 Sorrel>Ivo:0"),
        ];

        foreach (var (own, foes, pairs) in cases)
        {
            Ground.Deploy(Between(own, foes));
            Ground.Step();
            // OfType drops the nulls of armies that have no deploy target. The texts are sorted
            // below, so the order in which the armies are listed does not matter.
            var found = CombatObjMgr.Instance.GetAllAIs().Select(Targets.GetDeployTargetFor).OfType<TargetInfo>();
            Assert.Equal(pairs, string.Join(' ', found.Select(Told).Order()));
            // These pairs are only a forecast: during deployment an army has no real target, even
            // when a search is allowed.
            Assert.Null(Targets.GetTargetFor(Foe(foes.Split('@')[0]), enableSearch: true));
        }
    }

    [Theory]
    [InlineData(0, false, false)]
    [InlineData(90, false, false)]
    [InlineData(180, true, true)]
    public void An_army_knows_who_stands_behind_it(float turn, bool any, bool all)
    {
        StandStill("Hero_Brann@3,0", "Hero_Kesh@3,0 Hero_Orrin@3,2");
        var brann = Own("Hero_Brann");
        Foe("Hero_Orrin").MyArmy.Node.Position = brann.Position + brann.MyArmy.Forward * 20;
        Foe("Hero_Kesh").MyArmy.Node.Position = brann.Position + brann.MyArmy.Forward * 2;
        Ground.Step();
        // Only Brann turns; the foes stay at 2 and 20 along his former front. At 90 degrees they
        // are at his side, which does not count as behind, and at 180 both are behind him.
        brann.MyArmy.Node.Rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 180);
        Assert.Equal((any, all), (Battle.AnyTargetBehind(brann), Battle.AreAllTargetsBehind(brann)));
        // Kesh, 2 ahead, blocks the way only at 0 degrees.
        Assert.Equal(turn > 0, Battle.IsFowardClear(brann.MyArmy));

        // With Kesh moved to 1 behind him, "any" becomes true at each turn, while "all" still
        // depends on Orrin, who is behind only at 180.
        Foe("Hero_Kesh").MyArmy.Node.Position = brann.Position - brann.MyArmy.Forward;
        Ground.Step();
        Assert.Equal((true, all), (Battle.AnyTargetBehind(brann), Battle.AreAllTargetsBehind(brann)));
    }

    [Fact]
    public void Single_figures_share_a_slot_side_by_side_and_the_duellist_keeps_its_middle()
    {
        StandStill("Hero_Brann@2,0 Hero_Wenna@3,0 Hero_Orrin@4,0 Troop_Boar@5,0", "Hero_Kesh@3,0");
        var kesh = Foe("Hero_Kesh");
        ArmyAI[] attackers = [Own("Troop_Boar"), Own("Hero_Brann"), Own("Hero_Wenna"), Own("Hero_Orrin")];
        foreach (var ai in attackers) Pairs.SetManualTargetFor(ai, kesh, 1);
        // The distance from the middle of the slot, without its sign. It is worked out anew at
        // each call, so the same line gives other results once the pairs change.
        float Aside(ArmyAI ai) => MathF.Round(MathF.Abs(Targets.GetSlotPosition(kesh, 1, ai).Z - kesh.Position.Z), 2);

        // In the order of attackers: the boar, a troop, and Brann, the first hero, are at the
        // middle, while Wenna and Orrin stand 1 aside.
        Assert.Equal([0, 0, 1, 1], attackers.Select(Aside));

        // Kesh now answers Orrin, which makes the two duellists. He takes the middle and Brann has
        // to move 1 aside.
        Pairs.SetManualTargetFor(kesh, Own("Hero_Orrin"), 1);
        Assert.Equal([0, 1, 1, 0], attackers.Select(Aside));
        // Aside hides the direction, so this shows that the two heroes at distance 1 are on
        // opposite sides. The boar is skipped because it may share the middle.
        Assert.Equal(3, attackers.Skip(1).Select(ai => Targets.GetSlotPosition(kesh, 1, ai)).Distinct().Count());
    }

    [Fact]
    public void Two_armies_on_one_slot_each_keep_their_own_pair()
    {
        StandStill("Hero_Brann@2,0 Hero_Wenna@3,0", "Hero_Kesh@3,0");
        Pairs.SetManualTargetFor(Own("Hero_Brann"), Foe("Hero_Kesh"), 1);
        // Both pairs have the same target and slot and differ only in their owner. A check that
        // looked at target and slot alone could return Brann's pair here.
        var copy = Pairs.SetManualTargetFor(Own("Hero_Wenna"), Foe("Hero_Kesh"), 1);

        Assert.Same(Own("Hero_Wenna"), Targets.SafetyCheck(copy)!.Owner);
    }

    [Fact]
    public void An_army_turns_on_its_nearest_attacker_and_the_other_earns_the_flank_bonus()
    {
        StandStill("Hero_Brann@0,3 Hero_Wenna@3,0 Hero_Sorrel@4,0", "Hero_Kesh@3,0");
        var kesh = Foe("Hero_Kesh");
        Pairs.SetManualTargetFor(Own("Hero_Brann"), kesh, 2);
        Pairs.SetManualTargetFor(Own("Hero_Wenna"), kesh, 5);
        Pairs.SetManualTargetFor(Own("Hero_Sorrel"), kesh, 0);

        // Kesh alone may search. Wenna starts in column 0 and Brann in column 3, so she is the
        // nearest and Kesh meets her on the slot she already holds, 5.
        kesh.DisableSearch = false;
        Ground.Step(5);

        Assert.Equal("Kesh=Wenna:5", Told(kesh.CurrentTarget!));
        var flankers = CombatObjMgr.Instance.GetAllArmies().Where(army => army.CurrentBonusType == CombatPairType.COMBAT_PAIR_FLANK);
        // Brann attacks a foe who faces someone else, and has the bonus. Wenna is in the duel and
        // Sorrel attacks from slot 0, so neither gets it.
        Assert.Equal([Own("Hero_Brann").MyArmy], flankers);
    }

    [Fact]
    public void A_duel_on_two_slots_is_brought_onto_one_that_is_free_on_both_sides()
    {
        StandStill("Hero_Brann@3,0 Hero_Wenna@2,0", "Hero_Kesh@3,0 Hero_Vesper@2,0");
        // Vesper occupies slot 2 of Brann, so the duel cannot settle on 2, where Brann attacks
        // Kesh. Slot 4 is free around both, and both pairs must move there.
        Pairs.SetManualTargetFor(Foe("Hero_Vesper"), Own("Hero_Brann"), 2);
        Pairs.SetManualTargetFor(Own("Hero_Brann"), Foe("Hero_Kesh"), 2);
        Pairs.SetManualTargetFor(Foe("Hero_Kesh"), Own("Hero_Brann"), 4);

        Ground.Step(2);

        Assert.Equal("Brann=Kesh:4", Told(Own("Hero_Brann").CurrentTarget!));
        Assert.Equal("Kesh=Brann:4", Told(Foe("Hero_Kesh").CurrentTarget!));
    }

    [Theory]
    [InlineData(false, "Kesh=Brann:1")]
    [InlineData(true, "Kesh>Sorrel:1")]
    public void The_first_blow_pulls_a_pursuer_into_a_duel_unless_it_is_on_its_first_charge(bool isLocked, string after)
    {
        StandStill("Hero_Brann@3,0 Hero_Sorrel@0,3", "Hero_Kesh@3,0");
        var kesh = Foe("Hero_Kesh");
        // With the lock set, Kesh keeps after Sorrel although Brann has struck; without it she
        // drops the pursuit and duels with Brann on his slot.
        kesh.AmbushLock = isLocked;
        Pairs.DynamicTargetPairing(kesh, Own("Hero_Sorrel"), 1);
        Pairs.DynamicTargetPairing(Own("Hero_Brann"), kesh, 1);
        Ground.Step(2);

        Targets.TargetHasBeenEngaged(Own("Hero_Brann").CurrentTarget);

        // The search is off, so this reads the pair that the blow left behind and cannot bring
        // about a new one.
        Assert.Equal(after, Told(Targets.GetTargetFor(kesh, enableSearch: false)!));
    }

    [Fact]
    public void Sight_stops_at_a_friend_the_selective_search_looks_past_him_and_force_prefers_a_free_slot()
    {
        StandStill("Hero_Brann@3,1 Troop_Boar@3,0", "Hero_Ivo@3,0 Hero_Liss@3,2");
        var brann = Own("Hero_Brann");
        var ivo = Foe("Hero_Ivo");

        // The boar stands in the same row between Brann and Ivo, so the ordinary search finds
        // nothing, even after five steps.
        brann.DisableSearch = false;
        Ground.Step(5);
        Assert.Null(brann.CurrentTarget);

        Assert.Equal("Brann>Ivo:1", Told(Targets.FindSelectiveTargetFor(brann)!));

        Targets.ClearAllTargets();
        // The boar takes slot 1, the one found for Brann just above. The forced target must still
        // be Ivo, but on another slot.
        Pairs.SetManualTargetFor(Own("Troop_Boar"), ivo, 1);
        Targets.ForceTargetFor(brann);
        var forced = Targets.GetTargetFor(brann, enableSearch: false)!;
        Assert.True(forced.Target == ivo && forced.SlotNum != 1);
    }

    [Fact]
    public void Searches_by_sight_take_turns_and_a_free_target_comes_to_meet_its_attacker()
    {
        StandStill("Hero_Brann@1,0 Hero_Wenna@5,0 Hero_Sorrel@6,3", "Hero_Kesh@1,0 Hero_Ivo@5,0");
        ArmyAI[] seekers = [Own("Hero_Brann"), Own("Hero_Wenna"), Own("Hero_Sorrel")];
        foreach (var ai in seekers) Targets.GetTargetFor(ai, enableSearch: true);

        Ground.Step();
        // After one step Brann and Sorrel have their targets while Wenna still waits for her turn;
        // two steps later she has hers too.
        Assert.Equal([true, false, true], seekers.Select(Pairs.HasTarget));
        Ground.Step(2);

        Assert.Equal(["Brann=Kesh:1", "Wenna>Ivo:1", "Sorrel>Ivo:0"], seekers.Select(ai => Told(ai.CurrentTarget!)));
        // No target was asked for on Kesh's behalf and her search is off; the pair comes from
        // Brann's search, which turned it into a duel.
        Assert.Equal("Kesh=Brann:1", Told(Foe("Hero_Kesh").CurrentTarget!));
        Assert.True(Targets.IsBlockedLOS(seekers[0].Position, -Vector3.UnitX, 40, 4, out var blocker));
        Assert.Same(Foe("Hero_Kesh").MyArmy, blocker);
    }

    /// <summary>A duel is written with "=", a one-sided attack with ">".</summary>
    static string Told(TargetInfo pair) =>
        $"{NameOf(pair.Owner)}{(pair.TargetType == CombatPairType.COMBAT_PAIR_MATCHED ? '=' : '>')}{NameOf(pair.Target)}:{pair.SlotNum}";
}
