/*
 * Checks how effects are played, ended, pooled and paused, on a small template instead of built
 * content. The constructor makes the "spark" template and answers the loader with it, and each
 * test may change that template before its first PlayFX, as effects are made from it. Time moves
 * only through Step, and the combat clock can hold it still for effects. The last two tests drive
 * the test tools and the ownership of that clock.
 */
namespace Quarnel.Tests;

public sealed class EffectTests : WorldTest
{
    readonly Node m_template;

    public EffectTests()
    {
        RunningCore.Start();
        m_template = Node.Template("spark");
        m_template.Tag = "Reusable";
        // One spark that lives 0.5 seconds and does not loop, so the effect has an end of its own.
        m_template.Add<ParticleSystem>().Effect = new(1, false, new ParticleBurst { Count = 1, Life = 0.5f });
        m_template.Add<FXAnimCtrl>();
        var config = new FXConfig { Name = "spark", template = m_template };
        // Answers true for every name, so for anything but "spark" the asset is null and the
        // request still counts as dealt with.
        ResourceMgr.ExternalLoader = (string bundle, string name, Type type, out EngineObject? asset) => (asset = name == "spark" ? config : null) is null || true;
    }

    [Fact]
    public void An_effect_ends_when_its_last_spark_has_gone_and_plays_again_under_a_new_number()
    {
        var first = FXMgr.PlayFX("spark", default, default)!;
        Assert.Equal(1, first.Id);
        Step(10);
        Assert.False(first.Node.ActiveInScene);

        var second = FXMgr.PlayFX("spark", default, default)!;
        // The same object is used again, so only the number tells one play from the next. Whoever
        // keeps an effect has to compare it.
        Assert.Same(first, second);
        Assert.Equal(2, second.Id);
        Step(3);
        Assert.True(second.Node.ActiveInScene);         // what ended the first play does not end this one
        Assert.Null(FXMgr.PlayFX("dust", default, default));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_an_effect_with_a_controller_ends_when_its_parent_is_hidden(bool hasController)
    {
        // A looping effect never burns out, so if it is gone afterwards the hiding of its parent
        // has ended it.
        m_template.Get<ParticleSystem>()!.Effect = new(1, true, new ParticleBurst { Count = 1, Life = 0.5f });
        if (!hasController) Node.DestroyNow(m_template.Get<FXAnimCtrl>());
        var parent = new Node("figure");
        var effect = FXMgr.PlayFX("spark", parent, default, default)!;
        Step(2);
        parent.Active = false;
        Step(2);
        parent.Active = true;
        Step(2);
        Assert.Equal(!hasController, effect.Node.ActiveInScene && effect.Node.Get<ParticleSystem>()!.IsAlive());
    }

    [Fact]
    public void A_part_that_has_left_burns_out_while_the_effect_plays_again()
    {
        var smoke = Node.Template("smoke", m_template);
        smoke.Add<ParticleSystem>().Effect = new(1, true, new ParticleBurst { Count = 4, Life = 1 });
        smoke.Add<FXAnimPSCtrl>();
        var effect = FXMgr.PlayFX("spark", default, default)!;
        // Taken before the stop, because the smoke then leaves the effect and can't be found under
        // it.
        var left = effect.Node.Child("smoke")!;
        Step(2);
        effect.Node.Get<FXAnimCtrl>()!.Stop();
        Step(2);

        Assert.Same(effect, FXMgr.PlayFX("spark", default, default));
        // The part from the first play makes no new smoke though its effect plays again, and is
        // destroyed when its last puffs, which live one second, are gone.
        Assert.False(left.Get<ParticleSystem>()!.Emits);
        Step(12);
        Assert.Null(left.OrNone());
    }

    [Fact]
    public void Effects_stand_still_with_the_battle()
    {
        var effect = FXMgr.PlayFX("spark", default, default)!;
        Step(2);
        CombatTimebase.Instance.PauseCombat();
        // Twice the steps that end a spark in the first test; while the battle is paused it must
        // outlast them.
        Step(20);
        Assert.True(effect.Node.ActiveInScene);
        CombatTimebase.Instance.UnpauseCombat();
        Step(10);
        Assert.False(effect.Node.ActiveInScene);
    }

    [Fact]
    public void Battles_find_their_arrows_made()
    {
        FXMgr.PreparePreAllocation();
        // Requests for the same template add up: 2 + 1 = 3.
        FXMgr.IncrementPreAllocation(m_template, 2);
        FXMgr.IncrementPreAllocation(m_template, 1);
        FXMgr.ExecutePreAllocation();
        var made = FXMgr.root.Children.ToList();
        Assert.Equal(3, made.Count);
        var arrow = FXMgr.PlayFX(m_template, default, default)!;
        Assert.Contains(arrow.Node, made);
        FXMgr.StopFX(arrow);
        // A second stop of the same arrow must not count it as spare twice, nor may the next
        // allocation make more than the three.
        FXMgr.StopFX(arrow);
        FXMgr.ExecutePreAllocation();
        Assert.Equal(3, FXMgr.root.Children.Count);
    }

    [Fact]
    public void An_effect_without_particles_stays_until_it_is_stopped()
    {
        // Without particles nothing burns out, so no end comes by itself.
        var stone = FXMgr.PlayFX(Node.Template("stone"), default, default)!;
        Step(5);
        Assert.NotNull(stone.SceneObject);
        FXMgr.StopFX(stone);
        // The object goes only with the next step, not within StopFX.
        Step();
        Assert.Null(stone.SceneObject);
    }

    [Fact]
    public void A_fade_runs_each_time_and_leaves_the_colour_as_it_was()
    {
        var shared = new Material(new Shader(Shader.SPARK));
        m_template.Get<ParticleSystem>()!.Shared = [shared];
        var fade = m_template.Add<MaterialValueAnimator>();
        (fade.m_changeAlpha, fade.m_TintColor, fade.m_time) = (true, default, 0.4f);
        // The second round shows that the fade begins again from full and not from where the first
        // one was stopped.
        for (var i = 0; i < 2; i++)
        {
            var effect = FXMgr.PlayFX("spark", default, default)!;
            Step(2);
            // Two steps are half of the 0.4 seconds, so alpha is 0.5. Red, green and blue stay 1,
            // as only alpha is to change.
            Assert.Equal(new(1, 1, 1, 0.5f), effect.Node.Get<Renderer>()!.Shared[0]!.Colour(Property.TINT));
            FXMgr.StopFX(effect);
        }
        // The fade must not write to the material that others share.
        Assert.False(shared.Has(Property.TINT));
    }

    [Fact]
    public void The_tools_for_effects_play_them_again_and_tell_their_end()
    {
        var (tester, player) = (new Node("Tester").Add<FXTester>(), new Node("Player").Add<FXTestPlayer>());
        (tester.fxs, tester.interval, tester.idle, player.m_fxName) = (["spark"], 0.25f, 0.25f, "spark");
        var seen = "";
        for (var i = 0; i < 12; i++)
        {
            // Steps of 0.125 add up to 0.25 exactly, so rounding can't shift a count.
            Step(1, 0.125f);
            seen += tester.Node.Children.Count;
        }
        // One digit per step: nothing at first, the effect for exactly two steps, a gap, then the
        // effect again.
        Assert.Matches("^0+110+11", seen);

        player.PlayFX();
        Step(2);
        Assert.True(player.IsActive);
        Step(8);
        Assert.False(player.IsActive);
    }

    [Fact]
    public void The_battles_clock_belongs_to_one_at_a_time()
    {
        var clock = CombatTimebase.Instance;
        var (five, six) = (new Owner(5), new Owner(6));
        // The third request comes from another object with the same number and team, and is
        // granted like the owner's own.
        Assert.Equal((true, false, true), (clock.RequestOwn(five), clock.RequestOwn(six), clock.RequestOwn(new Owner(5))));
        // A pause by someone who is not the owner does nothing; the owner's works, and one more on
        // top is only complained about.
        clock.PauseCombat(six);
        Assert.False(clock.CombatPaused);
        clock.PauseCombat(five);
        clock.PauseCombat();
        Expect("already paused");
        Step(5);
        Assert.Equal(0, clock.TotalTime);
        clock.ReleaseOwn(six);
        Expect("incorrect owner");
        // Six could not release what five holds, but a reset ends both the pause and the
        // ownership.
        clock.Reset(resetTime: true);
        Assert.Equal((false, Team.TEAM_UNKNOWN), (clock.CombatPaused, clock.GetOwnerTeam()));
    }

    sealed record Owner(int ICTO_Id) : ICombatTimebaseOwner
    {
        public Team ICTO_Team => Team.TEAM_FRIEND;
    }
}
