/*
 * Clicks through the exploder's tool in a running game: a statue is created, created again and
 * then broken.
 */
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

public sealed class ExploderTests : GameTest
{
    [Fact]
    public void The_exploders_buttons_set_up_one_statue_and_break_it()
    {
        Game.ToCity();
        var tester = new Node("Tester").Add<ExploderTest>();
        tester.m_modelName = "RIG_molehole";
        tester.m_exploder = tester.Node.Add<Shatterer>();
        Game.Step(30);
        var hand = new UiHost(Scene.Find(nameof(ExploderTest))!);

        hand.Click("Create");
        Game.Until(() => tester.Node.GetDown<CharacterDef>() is not null);
        // A second creation must replace the first statue or leave it, since exactly one may
        // stand.
        hand.Click("Create");
        Game.Step(30);
        var statue = Assert.Single(tester.Node.GetAllDown<CharacterDef>());

        hand.Click("Explode");
        Game.Step(3);
        // Both a destroyed statue and a hidden one count as broken.
        Assert.False(statue != null && statue.Node.ActiveInScene);
    }
}
