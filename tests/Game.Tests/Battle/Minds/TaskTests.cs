/*
 * Small behaviour trees are hung on a figure, and a counting task shows in how many ticks their
 * conditions let it through. Ask builds such a tree with its own runner and returns the Tally,
 * which the test reads after stepping the ground or the game. The conditions under test keep
 * something between ticks, such as time waited, the last target or an animation seen, so the order
 * of steps and changes matters.
 */
using static Quarnel.Engine.TreeWords;

namespace Quarnel.Tests;

/// <summary>Conditions that remember, and the tasks that watch a figure's animation.</summary>
public sealed class TaskTests : MindTest
{
    sealed class Tally : TreeTask
    {
        public int Count { get; private set; }

        protected override TaskResult OnTick()
        {
            Count++;
            return TaskResult.Success;
        }
    }

    /// <summary>Counts the frames in which it holds.</summary>
    static Tally Ask(Node on, TreeCondition condition)
    {
        var tally = new Tally();
        var runner = on.Add<TreeRunner>();
        // The lambda builds the tree around the tally made above, so the caller holds the very
        // object that the tree will tick.
        runner.Asset = new(() => Watch(When(condition).Do(tally)));
        runner.Set(ArmyAI.k_myAI, on.Get<ArmyAI>());
        return tally;
    }

    [Fact]
    public void Waiting_conditions_count_the_battles_time_and_only_without_a_target()
    {
        StandStill("Hero_Brann@3,0", "Hero_Kesh@3,0");
        var brann = Own("Hero_Brann");
        var needs = Ask(brann.Node, new AiConditionNeedsTarget());
        var wanders = Ask(brann.Node, new AiConditionMustWander());

        CombatTimebase.Instance.PauseCombatNoCommander();
        Ground.Step(30);
        // With the battle's time paused neither wait advances, though 30 frames go by.
        Assert.Equal((0, 0), (needs.Count, wanders.Count));

        CombatTimebase.Instance.UnpauseCombatNoCommander();
        Ground.Step(36);
        // In 36 frames the first condition lets through two ticks, while the second, once its
        // short wait is over, goes on holding and misses just 2 to 4 frames.
        Assert.Equal(2, needs.Count);
        Assert.InRange(wanders.Count, 32, 34);

        Targets.ForceTargetFor(brann);
        Ground.Step(30);
        Assert.Equal(2, needs.Count);
        // The upper bound is one higher than before, which leaves room for a last tick as the
        // target arrives.
        Assert.InRange(wanders.Count, 32, 35);
    }

    [Fact]
    public void Another_target_army_is_told_by_one_no()
    {
        StandStill("Hero_Brann@3,0", "Hero_Kesh@3,0 Hero_Ivo@1,0");
        var brann = Own("Hero_Brann");
        Pairs.SetManualTargetFor(brann, Foe("Hero_Kesh"), 1);
        Ground.Step(2);
        var noes = Ask(brann.Node, Not(new AiConditionHasTarget()));
        Ground.Step(3);

        // The same foe in another slot is no change of target, so the negated condition stays
        // silent; a different foe makes it hold for one of the three frames.
        Pairs.SetManualTargetFor(brann, Foe("Hero_Kesh"), 2);
        Ground.Step(3);
        Assert.Equal(0, noes.Count);
        Pairs.SetManualTargetFor(brann, Foe("Hero_Ivo"), 2);
        Ground.Step(3);
        Assert.Equal(1, noes.Count);
    }

    [Fact]
    public void A_tree_plays_a_movement_and_waits_for_its_end()
    {
        var figure = new Node("Figure");
        // A trigger called "Bow" leads from Idle to Bow and "Rise" leads back, so the figure stays
        // bowed until the test lets it rise.
        var states = new AnimatorAsset
        {
            Layers = [new(new AnimatorState("Idle", "", new AnimatorWay("Bow", "Bow")), new AnimatorState("Bow", "", new AnimatorWay("Idle", "Rise")))],
        };
        figure.Add<Animator>().Controller = states;
        var after = new Tally();
        var runner = figure.Add<TreeRunner>();
        // Otherwise the finished sequence would begin again and could play the bow a second time.
        runner.RestartWhenDone = false;
        // "Kneel" is no state of this animator; the action must be content with whichever of its
        // names the figure reaches.
        runner.Asset = new(() => Steps(new ActionPlayAnimState { triggerName = "Bow", stateNames = ["Kneel", "Bow"] }, after));
        var risen = Ask(figure, new ConditionWaitAnimState { stateName = "Bow" });

        Game.Step(20);
        Assert.Equal((true, 0, 0), (new AnimatorProxy(figure).IsState("Bow", 0), after.Count, risen.Count));

        new AnimatorProxy(figure).SetTrigger("Rise");
        Game.Step(20);
        // Both wait for the state to be left, and the condition holds just once although 20 frames
        // pass.
        Assert.Equal((1, 1), (after.Count, risen.Count));
    }
}
