/*
 * Checks tweens, the easing curves and damping. Tweens belong to m_node, and their steps and end
 * calls happen inside Step, 0.1 s at a time unless a test says otherwise. Count starts the usual
 * one, from 0 to 10 in a straight line: its values go to m_seen, and its end adds one to m_ends.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class TweenTests : WorldTest
{
    readonly Node m_node;
    readonly List<float> m_seen = [];
    int m_ends;

    public TweenTests() => m_node = new("N");

    Tween Count(float seconds) => Tween.Value(m_node, 0, 10, seconds, m_seen.Add).Eased(Ease.Linear).Then(() => m_ends++);

    [Fact]
    public void The_last_step_is_exactly_the_end_and_then_comes_the_end_call()
    {
        // The end call writes into the same list, so the list shows the order of both. The last
        // value is compared exactly: it must be the 0.7f given, not a sum that may be off by
        // rounding.
        Tween.Value(m_node, 0.1f, 0.7f, 0.25f, m_seen.Add).Then(() => m_seen.Add(-1));
        Step(10);
        Assert.Equal([0.7f, -1], m_seen[^2..]);
        Assert.Equal(4, m_seen.Count);          // after 0.1 s, 0.2 s, the end, the end call
    }

    [Fact]
    public void A_stopped_tween_never_calls_its_end_and_others_go_on()
    {
        Count(0.2f).Named("a");
        var other = 0;
        Tween.Value(m_node, 0, 1, 0.2f, _ => { }).Named("b").Then(() => other++);
        Step();
        // Both tweens sit on the same node, so the name alone decides which one stops, and it does
        // so at once.
        Tween.Stop(m_node, "a");
        Assert.False(Tween.IsRunning(m_node, "a"));
        Step(5);
        Assert.Equal((0, 1), (m_ends, other));
    }

    [Fact]
    public void It_rests_while_its_node_is_inactive_and_ends_with_it()
    {
        Count(0.2f);
        Step();
        // Half of the 0.2 s is over here. The ten frames of rest do not count, and the time is
        // kept rather than begun again, so one more step ends it.
        m_node.Active = false;
        Step(10);
        m_node.Active = true;
        Assert.Equal(0, m_ends);
        Step();
        Assert.Equal(1, m_ends);
        Count(0.2f);
        Node.DestroyNow(m_node);
        Step(10);
        Assert.Equal(1, m_ends);
    }

    [Fact]
    public void Real_time_runs_on_while_the_game_stands_still()
    {
        Clock.Scale = 0;
        Count(0.2f);
        Step(10);
        Assert.Equal(0, m_ends);
        // The first tween still stands at its beginning, so the one end counted comes from this
        // one.
        Count(0.2f).RealTime();
        Step(3);
        Assert.Equal(1, m_ends);
    }

    [Fact]
    public void A_move_begins_where_the_node_stands_when_its_delay_is_over()
    {
        Tween.Move(m_node, new(10, 0, 0), 1).After(0.5f).Eased(Ease.Linear);
        // Moved after the tween was made but before its delay is over, so the start is 4: 4 + 0.3
        // * (10 - 4) = 5.8. A start taken at the call would give 3.
        m_node.Position = new(4, 0, 0);
        Step(4, 0.2f);                          // 0.3 s after its delay
        Assert.Equal(5.8f, m_node.Position.X, 3);
        Step(20);
        Assert.Equal(new Vector3(10, 0, 0), m_node.Position);
    }

    [Fact]
    public void Shakes_and_punches_put_the_node_back()
    {
        // A place other than zero, so that putting the node back to the origin would be noticed.
        // All three effects last 0.55 s: under way after three steps, over after eight.
        m_node.LocalPosition = new(1, 2, 3);
        Tween.Shake(m_node, Vector3.One, 0.55f);
        Tween.PunchScale(m_node, Vector3.One, 0.55f);
        Tween.PunchRotation(m_node, new(30, 0, 0), 0.55f);
        Step(3);
        Assert.NotEqual(new(1, 2, 3), m_node.LocalPosition);
        Assert.NotEqual(Vector3.One, m_node.LocalScale);
        Step(5);
        Assert.Equal((new(1, 2, 3), Vector3.One, Quaternion.Identity), (m_node.LocalPosition, m_node.LocalScale, m_node.LocalRotation));
    }

    [Fact]
    public void A_loop_swings_back_and_forth()
    {
        Count(0.2f).Repeated(TweenRepeat.BackAndForth);
        // Each way takes two steps: 5 and 10 up, 5 and 0 down, 5 and 10 up again, with no value
        // doubled at the turns.
        Step(6);
        Assert.Equal([5f, 10, 5, 0, 5, 10], m_seen.Select(v => MathF.Round(v, 3)));
    }

    [Fact]
    public void A_faulty_step_ends_its_tween_and_spares_the_others()
    {
        // It would run for 1 s but throws in its first step; the exception must stay inside Step
        // for Count to reach its end.
        Tween.Value(m_node, 0, 1, 1, _ => throw new InvalidOperationException("bad step"));
        Count(0.2f);
        Step(5);
        Expect("bad step");
        Assert.Equal(1, m_ends);
    }

    [Fact]
    public void Every_easing_begins_at_0_ends_at_1_and_has_no_gap()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal((0, 1), (ease.At(0), ease.At(1)));
            // Neighbouring points are a thousandth apart, so a steep curve passes while a break of
            // 0.05 or more does not.
            for (var i = 0; i < 1000; i++)
                Assert.True(MathF.Abs(ease.At(i / 1000f) - ease.At((i + 1) / 1000f)) < 0.05f, $"{ease} jumps at {i / 1000f}");
        }
    }

    [Theory]
    [InlineData(0.01f)]
    [InlineData(0.5f)]
    public void Damping_arrives_without_passing_its_target(float delta)
    {
        float at = 0, velocity = 0;
        for (var t = 0f; t < 3; t += delta)
        {
            // The velocity is carried from call to call through the ref and must be kept with the
            // value. A delta of 0.5 is longer than the smoothing time of 0.3, where a plain step
            // would shoot past 10.
            at = Damp.Towards(at, 10, ref velocity, 0.3f, delta);
            Assert.InRange(at, 0, 10.001f);
        }
        Assert.Equal(10, at, 2);
    }
}
