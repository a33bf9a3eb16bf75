/*
 * Plays the map sketch, a small scene of bosses on zoom levels that is reached through the
 * developers' menu. Open must run first in a test, as it finds the core on the main camera and
 * sets its state. Taps are aimed by projecting a thing's place through that camera, so a test
 * rests after whatever moves it.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class MapPrototypeTests : RoadTest
{
    MapPrototypeCore m_core = null!;

    /// <summary>
    /// The core sits on the camera's own node, so this is how high the camera hangs.
    /// </summary>
    float Height => m_core.Node.Position.Y;

    /// <summary>From the developers' menu, which then closes.</summary>
    void Open(MapPrototypeCore.State state)
    {
        BuiltinConfig.Decide("DebugMenuEnabled", "true");
        Home();
        // The first press opens the menu and the same button at the end closes it, so that it does
        // not catch the later taps.
        foreach (var button in (string[])["debugButton", "ub_<Screens>", "ub_Map sketch", "debugButton"])
        {
            Game.Click(button);
            Game.Step(3);
        }
        m_core = Camera.Main!.Node.Get<MapPrototypeCore>()!;
        m_core.state = state;
        Rest();
    }

    void Rest() => Game.Step(180);

    /// <summary>
    /// Levels count from 0, but bosses are found by the name of their node, which counts from 1.
    /// </summary>
    MapPrototypeBoss Boss(int level, int number) => m_core.zoomLevelsBosses[level].Child($"{number}")!.Get<MapPrototypeBoss>()!;

    void Tap(Node thing)
    {
        var at = Camera.Main!.ToScreen(thing.Position);
        Game.Hand.Click(new Vector2(at.X, at.Y));
    }

    [Fact]
    public void Routes_finish_in_order_three_bosses_open_the_next_level_and_the_wheel_zooms()
    {
        Open(MapPrototypeCore.State.Free);
        var first = Boss(0, 1);
        // The second piece before the first, then the boss with his route unfinished: neither may
        // count.
        Tap(first.pathParent!.Children[1]);
        Tap(first.Node);
        Assert.Equal([false, false, false], first.pathDefeat);
        Assert.False(first.defeat || Boss(0, 2).visual);

        for (var number = 1; number <= 3; number++)
        {
            // Checked before each boss, so the level may change only after the third.
            Assert.Equal(0, m_core.currentLevel);
            var boss = Boss(0, number);
            foreach (var piece in boss.pathParent!.Children) Tap(piece);
            Tap(boss.Node);
            Assert.True(boss.defeat);
            Rest();
        }
        Assert.Equal(20, Height, tolerance: 0.01);
        Assert.True(Boss(1, 1).visual && !first.visual);

        Wheel(3);
        Rest();
        Assert.True(Height < 15 && first.visual && !Boss(1, 1).visual);
        Wheel(-3);
        Rest();
        Assert.InRange(Height, 15, 20);
    }

    [Fact]
    public void The_win_box_counts_down_and_its_button_defeats_the_boss()
    {
        Open(MapPrototypeCore.State.Win);
        // No boss was tapped on the way here, so the one the button will defeat is named by hand.
        m_core.currentChooseBoss = Boss(0, 1);
        Game.Click("btnOk");
        Rest();
        Assert.True(Boss(0, 1).defeat && Boss(0, 2).visual);
        Assert.Equal(MapPrototypeCore.State.Free, m_core.state);
        Assert.Equal("< < < > ", MapPrototypeWinBox.ProgressLine(4));
    }
}
