/*
 * Flies an arrow with the two trajectory helpers and checks when and where it lands. A test starts
 * a flight, advances the world with Step and then reads the arrow's position and m_hits, which the
 * Hit callback raises on landing. A count above one would therefore mean a flight that reported
 * its landing twice.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class TrajectoryTests : WorldTest
{
    readonly Node m_arrow;
    int m_hits;

    public TrajectoryTests() => m_arrow = new("Arrow") { Position = new(0, 1, 0) };

    /// <summary>
    /// Twenty units at speed 20 take 1 / cos(angle) seconds and rise 5 * tan(angle) above the start
    /// at height 1: 45 degrees gives 1.414 s and 6. The row for 90 matches a launch at 80 degrees,
    /// 5.759 s and 29.4.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(45, 1.414f, 6)]
    [InlineData(90, 5.759f, 29.4f)]
    public void An_arc_rises_by_its_angle_and_lands_on_time(float angle, float seconds, float top)
    {
        var target = new Vector3(0, 1, 20);
        TrajectoryHelper.StartBallisticVariG(m_arrow, target, angle, 20, Hit, default, 0);

        var frames = 0;
        var highest = 0f;
        for (; m_hits == 0 && frames < 1000; frames++)
        {
            Step(delta: 0.01f);
            highest = Math.Max(highest, m_arrow.Position.Y);
        }
        // Further steps would expose a second hit or an arrow that flies on.
        Step(5);

        Assert.Equal(seconds, frames * 0.01f, 0.03);
        Assert.Equal(top, highest, 0.1);
        Assert.InRange(Vector3.Distance(m_arrow.Position, target), 0, 1);
        Assert.Equal(1, m_hits);
    }

    [Fact]
    public void A_homing_shot_follows_its_target_and_waits_out_a_pause()
    {
        var target = new Node("Target") { Position = new(0, 1, 30) };
        TrajectoryHelperHoming.StartHoming(m_arrow, target, 10, Hit, default, 0);
        Step(5);

        CombatTimebase.Instance.PauseCombatNoCommander();
        var held = m_arrow.Position;
        Step(100);
        Assert.Equal(held, m_arrow.Position);

        CombatTimebase.Instance.UnpauseCombatNoCommander();
        target.Position = new(12, 1, 0);
        Step(20);
        Assert.Equal(target.Position, m_arrow.Position);
        Assert.Equal(1, m_hits);
    }

    [Fact]
    public void A_shot_whose_target_is_gone_has_landed()
    {
        var target = new Node("Target") { Position = new(0, 1, 300) };
        TrajectoryHelperHoming.StartHoming(m_arrow, target, 10, Hit, default, 0);

        // The target is 300 away at speed 10, so three steps can't cover the way; the hit comes
        // from the loss of the target.
        Node.Destroy(target);
        Step(3);

        Assert.Equal(1, m_hits);
    }

    [Fact]
    public void A_shot_that_went_back_to_its_pool_forgets_its_flight()
    {
        TrajectoryHelper.StartBallisticVariG(m_arrow, new(0, 1, 20), 0, 20, Hit, default, 0);
        m_arrow.Active = false;
        m_arrow.Active = true;

        Step(30);

        Assert.Equal(0, m_hits);
    }

    void Hit(Vector3 location, int index) => m_hits++;
}
