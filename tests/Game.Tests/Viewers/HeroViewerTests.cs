/*
 * Exercises the viewers that put a statue or a living figure on a stage, and the burst in which
 * Summon turns one into the other. The constructor opens the sample window and shows HeroViewer on
 * its first host; the tests then fill it through SetHero. Loading takes frames, so figures are
 * looked at after UntilLoaded or a wait on IsExploding. Browse repeats a long, hasty use of the
 * viewer, to find nodes and figures left behind.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class HeroViewerTests : ViewerTest
{
    readonly HeroViewer m_viewer;
    readonly ModelViewerHostHelper m_host;

    public HeroViewerTests()
    {
        m_viewer = HeroViewer.Instance!;
        m_host = Open("ViewerHeroSample").views[0];
        m_viewer.Show(m_host, 0);
    }

    [Theory]
    [InlineData(MAREN, null, 1)]
    [InlineData(SPEARMAN, SPEARMAN, 3)]
    public void A_statue_bursts_and_the_living_take_its_place_and_only_a_hero_greets(string model, string? flanks, int count)
    {
        m_viewer.SetHero(model, STATUE, "", canExplode: true, out _, flanks);
        // From here SetHero must have no effect. If the LIVING call below got through, the statue
        // would be gone before the burst and the check for "Statue" would fail.
        m_viewer.DisableSetHero();
        m_viewer.SetHero(model, LIVING, "", false, out _, flanks);      // the host's refresh after the realm's answer
        m_viewer.Summon();
        Game.Until(() => m_viewer.IsExploding);
        Assert.All(FiguresOn(m_viewer), figure => Assert.Equal($"Statue {model}", figure));

        Game.Until(() => !m_viewer.IsExploding);
        // Without flanks there is one figure, which plays Emote with an effect; with them there
        // are three and no greeting.
        Assert.Equal(Enumerable.Repeat($"Viewer {model}", count), FiguresOn(m_viewer));
        Assert.Equal(flanks is null, IsIn(m_viewer.Model, "Emote"));
        Assert.Equal(flanks is null, m_viewer.Model!.GetDown<FXInstance>() is not null);
        Game.Until(() => IsIn(m_viewer.Model, "Idle"), frames: 200);
    }

    [Theory]
    [InlineData(0.3f)]
    [InlineData(1.3f)]
    public void Flicking_through_units_and_leaving_in_the_burst_leaves_nothing_behind(float secondsOfSummon)
    {
        // Two rounds come first, so that what is loaded once and kept is there before counting.
        // The third must leave the viewer's node count as it was; figures may become fewer, but
        // one is still on show.
        Browse(secondsOfSummon);
        Browse(secondsOfSummon);
        var nodes = CountNodes(m_viewer.Node);
        var figures = World.Root.GetAllDown<CharacterDef>(inactiveToo: true).Count;
        Browse(secondsOfSummon);
        Assert.Equal(nodes, CountNodes(m_viewer.Node));
        Assert.InRange(World.Root.GetAllDown<CharacterDef>(inactiveToo: true).Count, 1, figures);
    }

    [Fact]
    public void A_drag_turns_the_hero_and_another_weapon_leaves_him_turned()
    {
        var panel = Top.GetDown<HeroViewerController>()!.Node;
        // Otherwise a handler already on the panel could turn the stage as well.
        panel.Get<Trigger>()!.OnDrag.Clear();
        panel.Add<UIHeroViewerDragPanel>();       // as on the hero's own screen
        m_viewer.SetHero(BRANN, LIVING, "", false, out _);
        UntilLoaded();
        var before = m_viewer.stageTrans.Forward;
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        Hand.Drag(middle, middle + new Vector2(300 * Root.PixelsPerUnit, 0));       // a quarter of the panel
        var turned = m_viewer.stageTrans.Forward;
        // The drag should turn the stage by about -90 degrees; 8 degrees of play are allowed.
        Assert.InRange(before.Yawed(-90).AngleTo(turned), 0, 8);

        // With changeArtifact the turn is kept; the plain SetHero after it goes back to the first
        // direction.
        m_viewer.SetHero(SORREL, LIVING, "", false, out _, changeArtifact: true);
        UntilLoaded();
        Assert.Equal(turned, m_viewer.stageTrans.Forward);
        m_viewer.SetHero(BRANN, LIVING, "", false, out _);
        UntilLoaded();
        Assert.InRange(before.AngleTo(m_viewer.stageTrans.Forward), 0, .1f);
    }

    [Fact]
    public void A_glow_that_begins_again_while_it_runs_still_goes_out()
    {
        m_viewer.SetHero(BRANN, LIVING, "", false, out _);
        UntilLoaded();
        var part = m_viewer.Model!.GetDown<SkinRenderer>()!;
        // The curve 0, 1, 0 peaks half a second after its start, and there the second round begins
        // it anew. The brightness must be near 1 again at the next look, not at the end of the
        // first run.
        for (var i = 0; i < 2; i++)
        {
            MaterialPropertyAnimation.Begin(part.Node, "_Brightness", 1, [0, 1, 0]);
            Hand.Run(.5f);
            Assert.InRange(part.OwnMaterial!.Number(Property.BRIGHTNESS), .8f, 1);
        }
        Hand.Run(.7f);
        Assert.Equal(0, part.OwnMaterial!.Number(Property.BRIGHTNESS));
        Assert.Null(part.Node.Get<MaterialPropertyAnimation>());
    }

    [Fact]
    public void The_tower_troop_and_unit_viewers_summon_too()
    {
        SummoningViewer[] viewers = [TowerViewer.Instance!, TroopOverrideViewer.Instance!, UnitsViewer.Instance!];
        foreach (var viewer in viewers) viewer.Show(m_host, 0);
        TowerViewer.Instance!.SetHero("RIG_beacon", STATUE, true, out _);
        TroopOverrideViewer.Instance!.SetHero(SPEARMAN, STATUE, true, out _, SPEARMAN, SPEARMAN);
        UnitsViewer.Instance!.SetHero("RIG_molehole", STATUE, true, out _, "heal", default, 2, "", UnitType.UNIT_TRAP, 30, UnitsViewer.RANGE_RING, Vector4.One);
        foreach (var viewer in viewers) viewer.Summon();
        UntilLoaded();
        Hand.Run(4);

        Assert.Equal(["Viewer RIG_beacon"], FiguresOn(viewers[0]));
        Assert.Equal(Enumerable.Repeat($"Viewer {SPEARMAN}", 3), FiguresOn(viewers[1]));
        Assert.Equal(["Viewer RIG_molehole"], FiguresOn(viewers[2]));
        // The effect comes and goes, so one is waited for. Its scale must still be 2 after
        // replays, not 2 times 2.
        Game.Until(() => UnitsViewer.Instance!.fxRoot.GetDown<FXInstance>() is not null, frames: 3);
        Assert.Equal(new(2), UnitsViewer.Instance!.fxRoot.GetDown<FXInstance>()!.Node.LocalScale);       // however often it has played
    }

    /// <summary>
    /// Counts the node itself and its descendants, so a leaf gives 1.
    /// </summary>
    static int CountNodes(Node node) => 1 + node.Children.Sum(CountNodes);

    void Browse(float secondsOfSummon)
    {
        string[] units = [BRANN, SPEARMAN, MAREN, "RIG_ivo", "RIG_tc0007_Leader", SORREL];
        // Pauses of 0, 1 and 2 frames let a new wish come before the last one is loaded. The final
        // round is i = 29: 29 % 6 = 5 picks SORREL, and 29 % 4 = 1 makes her LIVING, which is the
        // one figure expected below.
        for (var i = 0; i < 30; i++)
        {
            var unit = units[i % units.Length];
            m_viewer.SetHero(unit, i % 4 == 0 ? STATUE : LIVING, "", canExplode: true, out _, unit.EndsWith("_Leader") ? unit : null);
            Game.Step(i % 3);
        }
        UntilLoaded();
        Assert.Equal([$"Viewer {SORREL}"], FiguresOn(m_viewer));

        m_viewer.SetHero(MAREN, STATUE, "", canExplode: true, out _);
        m_viewer.Summon();
        Game.Until(() => m_viewer.IsExploding);
        Hand.Run(secondsOfSummon);
        // Leaves in the middle of the summoning; after the next Show neither the burst nor a
        // Splinter node may remain.
        m_viewer.Hide();
        m_viewer.Show(m_host, 0);
        m_viewer.SetHero(MAREN, LIVING, "", false, out _);
        UntilLoaded();
        Assert.False(m_viewer.IsExploding);
        Assert.Equal([$"Viewer {MAREN}"], FiguresOn(m_viewer));
        Assert.Null(m_viewer.Node.Find("Splinter"));
    }
}
