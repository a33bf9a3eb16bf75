/*
 * Follows commander abilities, spells and props through running battles, from the order to fire
 * until the blow and the clean-up after it. Most tests bring armies into contact with ReadyToCast,
 * trigger an ability and step the ground until a condition holds or its time limit runs out. They
 * then look at the combat clock, the camera overlay, the armies and the recorded commands. Combat
 * time can stand still while frames go on, so durations are measured on the combat clock and not
 * in steps.
 */
namespace Quarnel.Tests;

public sealed class AbilityTests : BattleTest
{
    static CombatTimebase Time => CombatTimebase.Instance;

    [Fact]
    public void The_maul_costs_health_in_its_command_dims_the_field_and_holds_the_clock_until_the_blow()
    {
        var brann = ReadyToCast(Fighters.Of("Hero_Brann", level: 10))[0];
        var maul = brann.ActiveAbility!;
        var paid = (Before: 0, After: 0);
        var health = 0;
        // Compares health just before and just after the command that starts the ability. The
        // handler remembers the health left by the previous command, so a loss that happened
        // between commands would not pass for the cost. The check against default keeps the first
        // match.
        CommandRunner.Instance.onCommandProcessed += command =>
        {
            if (command is CommandArmyAbility && brann.ActiveAbilityInProgress && paid == default)
                paid = (health, brann.Health);
            health = brann.Health;
        };
        health = brann.Health;
        // The overlay starts half dark, not clear, to show that the presentation darkens what is
        // there and afterwards gives back the former value instead of zero.
        const float NIGHT = 0.5f;
        Camera.Main!.Overlay = new(0, 0, 0.2f, NIGHT);

        Battle.TriggerCommanderAbility(brann.ArmyId, true);
        Ground.Until(() => AbilityManager.Instance.PresentationActive, 5);
        var began = Time.TotalTime;
        Ground.Step(4);

        // The cost is a tenth of the health he had at that moment, in whole numbers: 1005 would
        // leave 905.
        Assert.Equal(paid.Before - paid.Before / 10, paid.After);
        // Four frames have passed, but the combat clock has not moved since the presentation
        // began.
        Assert.Equal(began, Time.TotalTime);
        Assert.InRange(Camera.Main.Overlay.W, NIGHT + 0.02f, 0.8f);

        Ground.Until(maul.IsDone, 5);
        Assert.False(Time.CombatPaused);
        Ground.Until(() => !AbilityManager.Instance.PresentationActive, 5);
        Assert.Equal(NIGHT, Camera.Main.Overlay.W, 0.001f);
        Ground.Until(maul.CooldownReady, 20);
        // The cooldown of 12 seconds runs from the start of the presentation, in combat time, so
        // the pause adds nothing to it.
        Assert.Equal(12, Time.TotalTime - began, 0.1);
    }

    [Fact]
    public void An_ability_without_a_presentation_lets_the_next_one_fire()
    {
        var own = Fighters.Of("Hero_Orrin Hero_Brann", level: 10);
        // The ability has to be swapped before ReadyToCast, which builds the armies from this
        // list.
        own[0].abilities.Single(ability => ability.slot == (int)AbilitySlot.AS_Active).ability = "Spell_Rain";
        var armies = ReadyToCast(own);

        foreach (var army in armies) Battle.TriggerCommanderAbility(army.ArmyId, true);

        // The second army's cooldown shows that its ability really went off; an empty queue alone
        // could also mean that it was dropped.
        Ground.Until(() => !armies[1].ActiveAbility!.CooldownReady() && Battle.IsAbilityQueueEmpty(), 8);
        Assert.True(armies[0].ICO_CombatStats.HealTotalGiven > 0);
    }

    [Fact]
    public void A_caster_stunned_before_the_blow_leaves_neither_pause_nor_haste_nor_payload()
    {
        var brann = ReadyToCast(Fighters.Of("Hero_Brann", level: 10))[0];
        Battle.TriggerCommanderAbility(brann.ArmyId, true);
        Ground.Until(() => AbilityManager.Instance.PresentationActive, 5);
        // The stun has to fall after the presentation has sped up the clock but before the blow,
        // so the test checks the speed first.
        Ground.Step(3);
        Assert.True(Clock.Scale > 1);

        brann.StunArmy(true);
        ForgetErrors("OnExitActiveAbility");
        // Leaves enough frames for a blow that was still pending to land and be recorded.
        Ground.Step(45);

        Assert.False(Time.CombatPaused);
        Assert.Equal(1, Clock.Scale);
        Assert.Equal(0, Camera.Main!.Overlay.W);
        Assert.DoesNotContain(Ground.Finish().Stream.commands,
            command => command.body?.cmdArmyTakeDamage?.abilityName == "Brann_Maul");
    }

    [Fact]
    public void A_spell_is_as_strong_as_its_line_up_says_and_the_star_takes_its_time_to_fall()
    {
        // Fights a new battle for each level and returns the health the boss lost to the star.
        // With CastSpells off the star waits for the test to place and trigger it, so the time of
        // its fall can be measured.
        int Damage(int level)
        {
            Ground.Begin(new([Fighters.One("Hero_Orrin"), Fighters.One("Spell_0001", level: level)],
                Fighters.Of("Boss_0005")) { CastSpells = false });
            Ground.Step(5);
            var star = Assert.Single(Battle.spellBots);
            var boss = Battleground.ArmyOf("Boss_0005", Team.TEAM_ENEMY);
            star.CreateObject();
            star.ActiveScope(true);
            Assert.Equal(6, star.Node.Children.Single().LocalScale.X);
            star.Node.Position = boss.Position;
            var began = Time.TotalTime;
            star.StartTrigger();

            Ground.Until(() => boss.Health < boss.MaxHp, 3);

            Assert.InRange(Time.TotalTime - began, 0.7f, 0.9f);
            Assert.True(star is { HasFireAbility: true, HasCreate: false });
            // The star's own tally has to agree with the boss's loss, so nothing else may have
            // hurt him.
            Assert.Equal(boss.MaxHp - boss.Health, star.GetDamageTotalGiven(), 1.0);
            return boss.MaxHp - boss.Health;
        }

        Assert.True(Damage(level: 10) > 2 * Damage(level: 1));
    }

    [Fact]
    public void Two_props_that_a_lesson_sets_off_fire_one_after_the_other()
    {
        Ground.Begin(new(Fighters.Of("Hero_Orrin"), Fighters.Of("Troop_Blank")) { Auto = false });
        var blank = Battleground.ArmyOf("Troop_Blank", Team.TEAM_ENEMY);
        // Both props carry the same name, so one call sets them off together. If they did not wait
        // for each other, both buffs would land after about 1.1 seconds; in turn, the second
        // follows one delay of 1 second later.
        for (var i = 0; i < 2; i++)
        {
            var bot = new Node("Dusk", blank.Node).Add<AbilityBot>();
            bot.m_abilityName = "Spell_Evening";
            bot.m_executeDelay = 1;
        }
        var landed = new List<float>();
        Ground.Step(15);
        // Listens from here on, so that buffs given while the battle starts are not counted.
        CommandRunner.Instance.onCommandProcessed += command =>
        {
            if (command is CommandArmyTakeBuff) landed.Add(Time.TotalTime);
        };
        var began = Time.TotalTime;

        TutorialPropMgr.Instance.OnPropExecute("Dusk");
        Ground.Until(() => landed.Count == 2, 4);

        Assert.Equal(1.1, landed[0] - began, 0.15);
        Assert.Equal(1, landed[1] - landed[0], 0.15);
        // Once both have fired, nobody may still hold the combat clock.
        Assert.Null(Time.GetOwner());
    }

    [Fact]
    public void Ansels_lamp_stands_ahead_of_him_and_leaves_with_the_battle()
    {
        List<BattleHero> Ansel() => [Fighters.One("Hero_Ansel", command: "Ansel_SetTheLamp")];
        Ground.Deploy(new(Ansel(), Ansel()));
        var ansel = Battleground.ArmyOf("Hero_Ansel");

        // Both sides bring the lamp, but one point is expected, and it belongs to the player's
        // Ansel.
        var lamp = Assert.Single(CombatMgr.Root.GetAllDown<DebugTactPoint>());

        Assert.Same(ansel, lamp.OwnerArmy);
        // The dot product with his forward direction measures how far ahead the lamp stands,
        // whichever way he faces.
        Assert.Equal(20, System.Numerics.Vector3.Dot(lamp.WorldPosition - ansel.Position, ansel.Node.Forward), 1.0);
        Ground.Deploy(new(Fighters.Of("Hero_Brann"), Fighters.Of("Hero_Brann")));
        // The variable still refers to the old lamp; comparing with == counts a destroyed object
        // as null, which a plain reference check would not.
        Assert.True(lamp == null);
    }

    /// <summary>The player's armies, each at a foe that takes long to beat and does little harm.</summary>
    List<Army> ReadyToCast(List<BattleHero> own)
    {
        Ground.Begin(new(own, Fighters.Of("Troop_WeirGuard Troop_WeirGuard", level: 8)) { Auto = false });
        var armies = own.ConvertAll(fighter => Battleground.ArmyOf(fighter.memHero!.id));
        // Waits until every army has reached its foe, then fills the energy, so the abilities can
        // be paid for and have somebody in reach. The armies come back in the order of the list
        // given.
        Ground.Until(() => armies.TrueForAll(army => army.IsDefaultAttacking || army.ICO_CombatStats.AttacksMade > 0));
        Battle.RestoreEnergy(0, Team.TEAM_FRIEND, 100);
        return armies;
    }
}
