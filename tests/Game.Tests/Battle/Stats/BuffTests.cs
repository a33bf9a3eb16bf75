/*
 * Runs real buffs through BuffManager in a battle that the test steps by hand. The constructor
 * starts a match with Auto off and picks a caster and a carrier from the same side; Give then puts
 * a buff from one on the other and steps until it has taken hold. Tests change hit points, pause
 * the clock or send commands, step again, and read the carrier's stats and the buff's own state.
 */
using static net.quarnel.proto.AbilityBuffStat;
using static net.quarnel.proto.AbilityPayloadBehaviorType;

namespace Quarnel.Tests;

public sealed class BuffTests : BattleTest
{
    const string WEAKENING = "Brann_Maul_2", SLOWING = "Barrier_Brambles_2", HASTE = "Boss_Drum_2", SHIELD = "Orrin_Wall_1";

    readonly Army m_caster, m_carrier;

    public BuffTests()
    {
        Ground.Begin(new(Fighters.Of("Hero_Brann Troop_Spearman", level: 30), Fighters.Of("Troop_Blank", level: 30)) { Auto = false });
        Ground.Step(10);
        m_caster = Battleground.ArmyOf("Hero_Brann");
        m_carrier = Battleground.ArmyOf("Troop_Spearman");
    }

    ArmyStats Stats => m_carrier.Stats;

    Buff Give(string behavior) => Give(AbilityDataBehavior.GetAbilityDataBehavior(behavior));

    /// <summary>
    /// Returns the buff itself, so that a test can follow Active, Done and Id after the manager has
    /// dropped it. The three steps let the buff take effect before anything is asserted.
    /// </summary>
    Buff Give(AbilityDataBehavior behavior)
    {
        var buff = new Buff(1, 1, m_caster.ActiveAbility!.AbilityData, behavior, -1, m_caster, m_carrier);
        BuffManager.Instance.AddBuff(buff);
        Ground.Step(3);
        return buff;
    }

    [Fact]
    public void A_buff_lasts_its_time_on_the_battles_clock()
    {
        // The value is read before the buff is given, since the later checks are relative to it:
        // 30 percent less at first, and exactly the old value at the end.
        var defense = Stats.Defense;
        var buff = Give(WEAKENING);
        Assert.Equal(defense * 0.7f, Stats.Defense, 0.01f);

        CombatTimebase.Instance.PauseCombat();
        // These 300 steps are more than the buff's whole life, so it would be gone by now if the
        // pause did not hold its time. Only the 3 steps in Give and the 170 below count, and the
        // 15 after them end it.
        Ground.Step(300);
        CombatTimebase.Instance.UnpauseCombat();
        Ground.Step(170);
        Assert.True(Stats.HasBuff(ABU_Defense) && buff.Active);

        Ground.Step(15);
        Assert.Equal(defense, Stats.Defense);
        Assert.Null(BuffManager.Instance.GetBuff(buff.Id));
    }

    [Fact]
    public void Cleansing_one_takes_the_first_debuff_that_is_on_and_a_purge_only_buffs()
    {
        // This debuff still waits for its health trigger, so it is not on and a cleanse must pass
        // over it, although it was given first.
        var waiting = Give(new AbilityDataBehavior
        {
            Type = APBT_DeBuff,
            BuffTrigger = AbilityBuffTriggerType.ABTT_HealthLessThanPct,
            BuffTriggerAction = AbilityBuffTriggerAction.ABTA_Enable,
        });
        Buff[] buffs = [waiting, Give(HASTE), Give(WEAKENING), Give(SLOWING)];

        Battle.TakeCleanse(m_carrier.ArmyId, APBT_CleanseOne);
        Ground.Step(3);
        // Only the weakening goes: the first entry is inactive, the haste is no debuff, and the
        // slowing comes later. The purge below then ends the haste and leaves both remaining
        // debuffs alone.
        Assert.Equal([false, false, true, false], buffs.Select(buff => buff.Done));

        Battle.TakePurge(m_carrier.ArmyId, APBT_Purge);
        Ground.Step(3);
        Assert.Equal([false, true, true, false], buffs.Select(buff => buff.Done));
    }

    [Fact]
    public void A_trigger_switches_one_buff_on_and_another_off()
    {
        var speed = Stats.BasicAttackSpeed;
        var rage = Give("Boss_Almost_3");
        var ward = Give("Boss_Ranks_1");
        Assert.Equal((false, true), (rage.Active, ward.Active));

        // Both triggers watch the caster, not the carrier, so its fall turns the rage on and the
        // ward off in the same few steps.
        m_caster.Stats.CurrentHp = 0;
        Ground.Step(10);
        Assert.Equal((true, false), (rage.Active, ward.Active));
        Assert.Equal(speed * 1.35f, Stats.BasicAttackSpeed, 0.01f);
    }

    [Fact]
    public void The_dead_lose_their_buffs()
    {
        var shield = Give(SHIELD);
        Assert.True(Stats.DamageShield > 0);
        Stats.CurrentHp = 0;
        Ground.Step(10);
        Assert.Equal((true, 0), (shield.Done, Stats.DamageShield));
    }

    [Fact]
    public void Every_fourth_blow_arms_the_payload_for_one_basic_attack()
    {
        var buff = Give("Troop_Spatter_1");
        var armed = new List<int>();
        var blows = 0;
        // Blows are counted from the carrier's event, while the runner's callback notes the count
        // at which this buff's payload is disarmed again.
        m_carrier.ICO_OnBasicAbilityFired += () => blows++;
        CommandRunner.Instance.onCommandProcessed += command =>
        {
            if (command.GetProtoBuf().body?.cmdArmyDisableProcPayload?.buffId == buff.Id) armed.Add(blows);
        };
        // Neither side may die before the payload has been used twice, so both are made unable to
        // lose hit points.
        Battleground.ArmyOf("Troop_Blank", Team.TEAM_ENEMY).Stats.GodMode = true;
        Stats.GodMode = true;

        Ground.Until(() => armed.Count == 2);

        // Four blows arm the payload and the fifth spends it, then the count starts over: 4 + 1 =
        // 5, and 5 + 5 = 10.
        Assert.Equal([5, 10], armed);
    }

    [Fact]
    public void A_replay_shows_each_recorded_buff_on_its_army_at_once()
    {
        // No ability of the replay will make this one again.
        var shield = Give(SHIELD);
        var carrier = m_carrier.ArmyId;
        Ground.Step(30);
        Battle.Retreat();
        var stream = Ground.Finish().Stream;
        (int? Target, float Late) seen = default;
        CommandRunner.Instance.onCommandProcessed += command =>
        {
            // The buff is looked up the moment its command has been processed, so it must exist by
            // then and not some frames later. If the command never came, Target would stay null
            // and the comparison with the carrier's id would fail.
            if (command.GetProtoBuf().body?.cmdArmyTakeBuff?.buffId == shield.Id)
                seen = (BuffManager.Instance.GetBuff(shield.Id)?.TargetId, CommandRunner.Instance.GetTime() - command.CreationTime);
        };

        Ground.Replay(stream);

        Assert.Equal(carrier, seen.Target);
        Assert.InRange(seen.Late, 0, 0.1f);
    }
}
