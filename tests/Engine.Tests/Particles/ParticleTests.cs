/*
 * Plays particle effects and trails in a test world and checks piece counts, liveness, bounds and
 * registration with Renderer.All. Play builds a node with a ParticleSystem, gives it an effect 1.2
 * s long and takes one step of zero length. After that each test moves time itself, a plain Step()
 * being 0.1 s. Expected counts therefore follow from the birth times and lives of the bursts, and
 * a change to s_sparks or to the effect's length shifts the numbers in several tests.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class ParticleTests : WorldTest
{
    /// <summary>
    /// Eleven births from -0.01 to 0.99 lie 0.1 s apart. With a life of 0.55 the deaths fall at
    /// 0.54, 0.64 and so on, so neither births nor deaths coincide with a step, where rounding
    /// could tip a count.
    /// </summary>
    static readonly ParticleBurst s_sparks = new() { Count = 11, Born = (-0.01f, 0.99f), Life = 0.55f, Speed = 2 };

    ParticleSystem Play(bool loops, params ParticleBurst[] bursts)
    {
        var system = new Node("Fx").Add<ParticleSystem>();
        system.Effect = new(1.2f, loops, bursts);
        // Zero seconds bring out what is due at time 0 without ageing it: of s_sparks, the piece
        // born at -0.01.
        Step(1, 0);
        return system;
    }

    [Fact]
    public void Pieces_are_born_live_and_die_and_the_drawn_ones_are_the_counted_ones()
    {
        var system = Play(false, s_sparks, s_sparks with { Count = 1, Born = (0.35f, 0.35f), Life = 0.1f });
        var counts = new List<int>();
        for (var i = 0; i < 17; i++)
        {
            counts.Add(system.Count);
            Assert.Equal(system.Count, system.Billboards.Length);
            Step();
        }
        // At 0.4 s five sparks are out, and the extra piece born at 0.35 makes six. It dies at
        // 0.45, but by 0.5 s the sixth spark has come. From then on one dies for each one born
        // until the last birth at 0.99; the last death is at 1.54, so the count at 1.6 s is 0.
        Assert.Equal([1, 2, 3, 4, 6, 6, 6, 6, 6, 6, 6, 5, 4, 3, 2, 1, 0], counts);
        Assert.False(system.IsAlive());
    }

    [Fact]
    public void Cameras_see_effects_and_trails_while_they_are_switched_on()
    {
        Renderer[] both = [Play(true, s_sparks), new Node("Sword").Add<Trail>()];
        Assert.Equal(both, Renderer.All.ToArray());
        foreach (var renderer in both) renderer.Enabled = false;
        Assert.Equal(0, Renderer.All.Length);
    }

    [Fact]
    public void Switched_off_emission_lets_those_live_that_are_out()
    {
        var system = Play(true, s_sparks);
        Step(30);
        Assert.True(system.IsAlive());
        system.StopEmitting();
        // 3 s is 0.6 s into the third round of 1.2 s, where about six pieces live. The tolerance
        // of one allows for rounding at the edges.
        Assert.Equal(6, system.Count, 1f);
        Assert.True(system.IsAlive());
        // 0.6 s outlasts the life of 0.55 s, even for a piece born just before the stop.
        Step(6);
        Assert.Equal(0, system.Count);
        Assert.False(system.IsAlive());
        system.Play();
        Step();
        Assert.True(system.Emits && system.Count > 0);
    }

    [Fact]
    public void A_loop_has_no_gap_where_its_rounds_meet()
    {
        // Births 0.1 s apart from 0 to 1.1 put the next round's first, at 1.2, in the same rhythm.
        // With lives of 0.6 s about six pieces are out at a time, also across the seam.
        var system = Play(true, s_sparks with { Count = 12, Born = (0, 1.1f), Life = 0.6f });
        Step(10);
        for (var i = 0; i < 40; i++)
        {
            Assert.InRange(system.Count, 5, 7);
            Step();
        }
    }

    [Fact]
    public void Pausing_and_clearing_reach_the_effects_below()
    {
        var system = Play(false, s_sparks);
        var below = new Node("Below", system.Node).Add<ParticleSystem>();
        below.Effect = new(5, false, new ParticleBurst { Life = 5 });
        system.Pause();
        Step(30);
        Assert.True(below.IsPaused && below.Count == 1 && system.Count > 0);
        system.Play();
        // 3 s are more than the upper effect's 1.54 s but less than the 5 s of the lower one, so
        // only the child keeps the system alive.
        Step(30);
        Assert.True(system.Count == 0 && system.IsAlive() && !system.IsAlive(withChildren: false));
        system.Clear();
        Assert.False(system.IsAlive());
    }

    [Fact]
    public void Pieces_fly_as_far_as_the_bounds_say_and_with_their_node()
    {
        var system = Play(false, s_sparks with { Fall = 3, Drift = new(0, 1, 0), Spread = 0.5f });
        system.Node.Position = new(100, 0, 0);
        system.Node.LocalScale = new(2);
        // The check comes before the step, so the first round already tests the moved and scaled
        // node without any time having passed.
        for (var i = 0; i < 15; i++, Step())
            foreach (var piece in system.Billboards)
                Assert.True(system.Bounds.Holds(piece.Place), $"{piece.Place} is outside of {system.Bounds}");
    }

    [Fact]
    public void A_trail_follows_shrinks_and_forgets()
    {
        var trail = new Node("Sword").Add<Trail>();
        for (var i = 0; i < 10; i++)
        {
            trail.Node.Position = new(i, 0, 0);
            Step();
        }
        Assert.Equal(new Vector3(9, 0, 0), trail.Points[0].Place);
        // One point is laid per metre and step, the newest first. Only those of the last few
        // tenths of a second remain, which is why x = 2 has left the bounds.
        Assert.InRange(trail.Points.Length, 3, 5);
        Assert.True(trail.Bounds.Holds(new(8, 0, 0)) && !trail.Bounds.Holds(new(2, 0, 0)));
        trail.Emits = false;
        Step(5);
        Assert.Equal(0, trail.Points.Length);
    }
}
