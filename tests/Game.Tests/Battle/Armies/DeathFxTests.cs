/*
 * Checks the effects that play on a body after death and the launch that throws it. Each test
 * works on a fresh copy of a puppet model, starts an effect, steps the world and reads the shown
 * property or the position. Ending, destroying or restoring an effect must leave the model as it
 * was, since the same model serves again.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class DeathFxTests : WorldTest
{
    readonly Node m_model;

    public DeathFxTests()
    {
        m_model = Puppets.Baked("body").Copy();
        // Marks the copy as a character model, which the effects are to work on.
        m_model.Tag = CharacterDef.TAG_CHARACTER_MODEL;
    }

    [Fact]
    public void A_body_crumbles_after_its_delay_by_the_battles_clock_and_is_whole_for_its_next_life()
    {
        var decay = m_model.Add<DeathDecay>();
        decay.SetDelayTime(0.45f);
        var tester = m_model.Add<DeathFxTester>();
        tester.BeginTest();
        Step(4);
        Assert.Equal(0, Shown(Property.DECAY));
        Step(6);
        CombatTimebase.Instance.PauseCombatNoCommander();
        // Thirty steps under the pause mustn't add to the decay reached before it.
        Step(30);
        Assert.Equal(0.4f, Shown(Property.DECAY), 0.001f);
        CombatTimebase.Instance.UnpauseCombatNoCommander();
        Step(10);
        Assert.True(decay.IsComplete);
        tester.EndTest();
        Assert.Equal((0, false), (Shown(Property.DECAY), decay.IsComplete));
    }

    [Fact]
    public void A_body_that_turns_grey_stays()
    {
        var grey = m_model.Add<DeathDecayDesatura>();
        grey.StartDeathFx();
        // Five seconds, after which the grey holds below full strength and the effect still
        // doesn't call itself complete.
        Step(100, 0.05f);
        Assert.InRange(Shown(Property.DESATURATION), 0.7f, 0.75f);
        Assert.Equal((0, false), (Shown(Property.DECAY), grey.IsComplete));
        Node.DestroyNow(grey);
        Assert.Equal(0, Shown(Property.DESATURATION));
    }

    [Fact]
    public void A_body_that_has_sunk_stands_on_the_ground_in_its_next_life()
    {
        var sink = m_model.Add<DeathDecaySink>();
        sink.StartDeathFx();
        Step(16);
        Assert.Equal((-1, true), (m_model.LocalPosition.Y, sink.IsComplete));
        sink.Restore();
        Assert.Equal(0, m_model.LocalPosition.Y);
    }

    [Theory]
    [InlineData(0.01f)]
    [InlineData(0.1f)]
    public void One_who_is_thrown_straight_up_lands_once_where_he_stood(float frame)
    {
        var landings = new List<float>();
        m_model.Position = new(1, 3, 2);
        // At speed 8.3 against a pull of 28 the flight lasts 2 * 8.3 / 28 = 0.593 s, which ends in
        // the step at 0.6. The direction's length of 5 mustn't count, or it would last far longer.
        TrajectoryLaunchHelper.Launch(m_model, Vector3.UnitY * 5, 8.3f, 28, new(1, 0, 1), 3, () => landings.Add(Clock.Now));
        // A second flight runs alongside without a callback and mustn't add a landing.
        TrajectoryLaunchHelper.Launch(new Node("lower"), Vector3.UnitY, 1, 28, default, -20, null);
        Step((int)(1 / frame), frame);
        Assert.Equal(0.6f, Assert.Single(landings), 0.011f);
        Assert.Equal((1, 2, Quaternion.Identity), (m_model.Position.X, m_model.Position.Z, m_model.Rotation));
    }

    /// <summary>
    /// A renderer without a block shows no effect, so that counts as 0.
    /// </summary>
    float Shown(int property) => m_model.Get<Renderer>()!.Block?.Number(property) ?? 0;
}
