/*
 * Drives BuffTrigger objects by hand, without buffs or a battle. Make ties a trigger to two
 * Fighters, a caster and a carrier; the tests then set hit points or raise the fighters' events
 * and ask TriggerActive. Triggers on hit points need an Update after each change, those that count
 * deeds listen to events until OnComplete, and a drawn chance keeps its answer until Rearm.
 */
using static net.quarnel.proto.AbilityBuffTriggerType;

namespace Quarnel.Tests;

public sealed class BuffTriggerTests : WorldTest
{
    readonly Fighter m_caster, m_carrier;

    public BuffTriggerTests()
    {
        m_caster = new(1, Team.TEAM_FRIEND);
        m_carrier = new(2, Team.TEAM_FRIEND);
    }

    /// <summary>
    /// The trigger may fire again after a Reset only when again is true.
    /// </summary>
    BuffTrigger Make(AbilityBuffTriggerType type, float param = 0, bool again = true) =>
        BuffTrigger.CreateTrigger(type, m_caster, m_carrier, 0, param, "", again);

    /// <param name="answers">For each of the hit points in turn: "+" where it holds.</param>
    [Theory]
    [InlineData(ABTT_OwnerTakesDamage, 0, true, "-+-+", 950, 940, 1000, 999)]
    [InlineData(ABTT_TargetTakesDamage, 0, false, "++-", 899, 899, 900)]
    [InlineData(ABTT_HealthLessThanPct, 30, true, "-++", 301, 300, 0)]
    [InlineData(ABTT_HealthGTPctOrOwnerDies, 95, false, "-+", 949, 950)]
    [InlineData(ABTT_HealthDrop, 10, true, "-++-+", 801, 650, 650, 650, 600)]
    [InlineData(ABTT_CumulativeHealthLostPct, 50, false, "---+", 600, 1000, 801, 800)]
    public void Watches_the_hit_points(AbilityBuffTriggerType type, float param, bool ofCaster, string answers, params int[] hitPoints)
    {
        m_caster.ICO_Stats.CurrentHp = m_carrier.ICO_Stats.CurrentHp = 900;
        var trigger = Make(type, param);
        Assert.Equal(answers, string.Concat(hitPoints.Select(now =>
        {
            (ofCaster ? m_caster : m_carrier).ICO_Stats.CurrentHp = now;
            // TriggerActive is asked exactly once per value, because asking can use up an answer,
            // as the row for HealthDrop shows.
            trigger.Update();
            return trigger.TriggerActive() ? "+" : "-";
        })));
    }

    [Theory]
    [InlineData(ABTT_CountBasicAttacks, 3)]
    [InlineData(ABTT_CountActiveAttacks, 3)]
    [InlineData(ABTT_OwnerFiresActive, 1)]
    [InlineData(ABTT_OwnerExecutesActive, 1)]
    [InlineData(ABTT_OwnerCrits, 1)]
    public void Counts_deeds_anew_after_each_use_and_stops_listening_at_the_end(AbilityBuffTriggerType type, int needed)
    {
        // The deed must come from the fighter that the trigger listens to. That is the caster for
        // both OwnerFiresActive and OwnerExecutesActive, but the carrier for OwnerCrits and the
        // two counting types.
        Action deed = type switch
        {
            ABTT_CountBasicAttacks => m_carrier.Strike,
            ABTT_CountActiveAttacks => m_carrier.BeginCast,
            ABTT_OwnerFiresActive => m_caster.BeginCast,
            ABTT_OwnerExecutesActive => m_caster.EndCast,
            _ => m_carrier.ICO_RegisterCrit,
        };
        // The parameter 3.9 is cut to 3 for the counting types and has no influence on the others,
        // which need a single deed.
        var (trigger, once) = (Make(type, 3.9f), Make(type, 3.9f, again: false));
        for (var use = 0; use < 2; use++)
        {
            for (var i = 0; i < needed; i++)
            {
                Assert.False(trigger.TriggerActive());
                deed();
            }
            // Both hold after the first round. After the second only the repeatable one does, as
            // the other has been used up.
            Assert.Equal((true, use == 0), (trigger.TriggerActive(), once.TriggerActive()));
            trigger.Reset();
            once.Reset();
        }
        trigger.OnComplete();
        once.OnComplete();
        Assert.False(m_caster.IsListenedTo || m_carrier.IsListenedTo);
    }

    /// <summary>
    /// At 1 percent 20,000 draws give 200 hits on average with a standard deviation of about 14, so
    /// 130 to 270 leaves five deviations on each side. The bounds for 0 and 100 percent are exact.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(1, 130, 270)]
    [InlineData(100, 20_000, 20_000)]
    public void A_chance_is_drawn_once_for_each_attack_and_is_as_large_as_it_says(float percent, int least, int most)
    {
        var trigger = Make(ABTT_PercentChance, percent);
        var fired = 0;
        for (var attack = 0; attack < 20_000; attack++)
        {
            var answer = trigger.TriggerActive();
            // A second question about the same attack must repeat the first answer; only Rearm
            // allows a new draw.
            Assert.Equal(answer, trigger.TriggerActive());
            if (answer) fired++;
            trigger.Rearm();
        }
        Assert.InRange(fired, least, most);
    }

    [Fact]
    public void A_ward_ends_with_its_caster()
    {
        m_carrier.ICO_Stats.CurrentHp = 1;
        var trigger = Make(ABTT_HealthGTPctOrOwnerDies, 100);
        // With 1 hit point the health condition fails, so the answer can only come from the
        // caster. No death event is raised here, hence the trigger has to look at ICO_IsAlive
        // itself.
        m_caster.ICO_IsAlive = false;
        Assert.True(trigger.TriggerActive());
    }
}
