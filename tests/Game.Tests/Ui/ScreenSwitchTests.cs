/*
 * Drives GameUI through screen switches and compares the result returned, the calls that a screen
 * records and the begin and end events. A test adds the screens it needs, calls Begin, which leads
 * to Init, and then switches. Where a screen plays a transition, the test itself reports the end
 * of it and runs a Step before the switch goes on.
 */
namespace Quarnel.Tests;

public sealed class ScreenSwitchTests : InterfaceTest
{
    readonly List<string> m_events = [];

    /// <summary>
    /// Subscribed before Begin, so the first switch, from no screen to Init, is recorded too.
    /// </summary>
    public ScreenSwitchTests()
    {
        GameUI.OnScreenSwitchBegin += (old, now) => m_events.Add($"begin {old}>{now}");
        GameUI.OnScreenSwitchEnd += (old, now) => m_events.Add($"end {old}>{now}");
    }

    [Fact]
    public void Without_transitions_a_switch_is_over_at_once()
    {
        var city = AddScreen("Manor");
        Begin();

        Assert.Equal(GameUI.SwitchScreenResult.Success, GameUI.SwitchScreen("Manor", doTransition: false, "the city", "start"));

        Assert.Equal(["passby the city", "context start", "visible"], city.Calls);
        Assert.Equal(["begin >Init", "end >Init", "begin Init>Manor", "end Init>Manor"], m_events);
        Assert.True(city.Node.Active);
        Assert.True(GameUI.IsIdle);
    }

    [Fact]
    public void A_screen_that_plays_its_exit_stays_until_it_reports_the_end()
    {
        var (map, battle) = (AddScreen("Campaign"), AddScreen("CombatNew"));
        (map.PlaysOut, battle.PlaysIn) = (true, true);
        Begin();
        GameUI.SwitchScreen("Campaign", doTransition: false);

        Assert.Equal(GameUI.SwitchScreenResult.TransitionOut, GameUI.SwitchScreen("CombatNew"));
        // While the exit plays, even requireIdle: false is refused.
        Assert.Equal(GameUI.SwitchScreenResult.Failure, GameUI.SwitchScreen("Init", requireIdle: false));
        Assert.Equal(("Campaign", true, false), (GameUI.CurrentScreen, map.Node.Active, GameUI.IsIdle));

        GameUI.OnScreenTransitionOutEnd();
        Assert.Equal("Campaign", GameUI.CurrentScreen);         // never inside the screen's own call
        // The Step acts on the report: CombatNew becomes current and the map is hidden. The entry
        // still plays, so the interface is not idle yet.
        Step();
        Assert.Equal(("CombatNew", false, false), (GameUI.CurrentScreen, map.Node.Active, GameUI.IsIdle));

        GameUI.OnScreenTransitionInEnd();
        Step();
        Assert.True(GameUI.IsIdle);
        Assert.Equal("end Campaign>CombatNew", m_events[^1]);
    }

    [Fact]
    public void The_current_screen_again_only_takes_new_data()
    {
        var city = AddScreen("Manor");
        Begin();
        GameUI.SwitchScreen("Manor", passby: "first");
        // Drops what the start and the first switch left, so the lists hold just the three
        // switches below.
        m_events.Clear();
        city.Calls.Clear();

        GameUI.SwitchScreen("Manor", passby: "second");
        GameUI.SwitchScreen("Init");
        GameUI.SwitchScreen("Manor");

        // The first entry is the repeat on the open screen, which brings data and nothing else.
        // Init then causes "out", and the return without data hands over the kept "second" again.
        Assert.Equal(["passby second", "out", "passby second", "context ", "in", "visible"], city.Calls);
        // Two real switches with a begin and an end each; the repeat raises no event.
        Assert.Equal(4, m_events.Count);
    }

    [Fact]
    public void A_faulty_view_does_not_stop_the_interface()
    {
        AddScreen("Manor").Fails = true;
        Begin();

        GameUI.SwitchScreen("Manor");

        Expect("The view fails.");
        Assert.True(GameUI.IsIdle);
    }

    [Fact]
    public void An_end_that_nobody_waits_for_changes_nothing()
    {
        AddScreen("Manor");
        Begin();
        GameUI.SwitchScreen("Manor");

        GameUI.OnScreenTransitionOutEnd();
        Step();

        Expect("reported the end of its exit");
        Assert.Equal(("Manor", true), (GameUI.CurrentScreen, GameUI.IsIdle));
    }

    [Fact]
    public void Before_the_interface_exists_and_after_a_restart_every_answer_is_no()
    {
        var tips = 0;
        // Subscribed before the reset, so a count of zero shows that a notification after it does
        // not reach this handler.
        GameUI.OnTipsOpen += () => tips++;
        Begin();
        GameDestroyer.ResetStaticParams();
        GameUI.NotifyTipsOpen();
        GameUI.NotifyDialogClosed("Shop");

        Assert.Equal(0, tips);
        Assert.Equal(GameUI.SwitchScreenResult.Failure, GameUI.SwitchScreen("Init"));
        Assert.Equal(GameUI.OpenDialogResult.Failure, GameUI.OpenDialog("Message"));
        Assert.False(GameUI.IsReady || GameUI.IsIdle || GameUI.IsAnyDialogOpened || GameUI.IsRootScreen);
        Assert.Null(GameUI.CurrentScreen);
    }
}
