/*
 * Checks how raw presses, moves and releases become clicks, drags, taps and changes of buttons,
 * triggers, sliders and toggles. Add makes a touchable widget with the wanted component, input
 * goes in through Ui's helpers or straight into Input, and handlers write to m_heard, whose order
 * and length are then compared. Events pushed into Input are handled at the next Step, so tests
 * that need a change between press and release step in between. Several tests put widgets on the
 * same place on purpose, to see which of them answers.
 */
namespace Quarnel.Tests;

public sealed class TouchTests : UiTest
{
    readonly List<string> m_heard = [];

    [Fact]
    public void Ten_instant_clicks_arrive_as_ten()
    {
        var button = Add<Button>("a", 0);
        button.OnClick.Add(() => m_heard.Add("click"));
        var place = Root.ToPixels(default);

        for (var i = 0; i < 10; i++)
        {
            Input.Push(new(InputKind.Down) { Place = place });
            Input.Push(new(InputKind.Up) { Place = place });
        }
        // Twenty events wait for this one step; none may be merged or lost because they fall into
        // the same frame.
        Step();

        Assert.Equal(10, m_heard.Count);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Quick_clicks_reach_what_the_first_has_brought_there_only_after_a_while(bool isUncovered)
    {
        var battle = Add<Button>("battle", 0);
        var fight = Add<Button>("fight", 0);
        fight.Show(false);
        battle.OnClick.Add(() =>
        {
            // Covers both ways a new button can get under the finger: the old one goes away, or it
            // stays and the new one, added later, covers it.
            battle.Show(!isUncovered);
            fight.Show(true);
        });
        fight.OnClick.Add(() => m_heard.Add("fight"));

        // The first click brings up "fight" and the other four hit it too soon, so nothing is
        // heard.
        Ui.QuickClicks(Root.ToPixels(default), 5);
        Assert.Empty(m_heard);
        // A new burst is no longer held back, and both of its clicks count.
        Ui.QuickClicks(Root.ToPixels(default), 2);
        Assert.Equal(2, m_heard.Count);
        fight.Show(false);
        battle.Show(true);
        // The longer burst outlasts the wait: where five clicks gave nothing, eight add one to the
        // two heard before.
        Ui.QuickClicks(Root.ToPixels(default), 8);
        Assert.Equal(3, m_heard.Count);
    }

    [Fact]
    public void Nor_do_they_reach_the_town_behind_a_window_that_the_first_has_closed()
    {
        var close = Add<Button>("close", 0);
        close.OnClick.Add(() => close.Show(false));
        new Node("town").Add<TapRecogniser>();
        // Lets gestures through only where no interface lies. Once the window has closed, that
        // alone would admit the second quick click, which must still not count as a tap.
        Gestures.Filter = static (_, place) => !UiInput.IsOverUi(place);
        Gestures.Any += gesture => m_heard.AddRange(gesture.Recogniser is null ? [] : ["tap"]);

        Ui.QuickClicks(Root.ToPixels(default), 2);
        Assert.Empty(m_heard);
        // A separate click on the same place is a tap, so the town was reachable and only the
        // burst was held back.
        Ui.Click(Root.ToPixels(default));
        Assert.Equal(["tap"], m_heard);
    }

    [Fact]
    public void A_quick_click_on_the_next_button_counts()
    {
        foreach (var (name, x, clicks) in new[] { ("less", -60, 1), ("more", 60, 2) })
        {
            var button = Add<Button>(name, x);
            button.OnClick.Add(() => m_heard.Add(name));
            Step();
            var place = Root.ToPixels(new(x, 0));
            // The second press arrives marked as click 2 of a series, yet it is the first on its
            // own button and must count.
            Input.Push(new(InputKind.Down) { Place = place, Clicks = clicks });
            Input.Push(new(InputKind.Up) { Place = place, Clicks = clicks });
            Step();
        }
        Assert.Equal(["less", "more"], m_heard);
    }

    [Theory]
    [InlineData(true, 4)]
    [InlineData(false, 2)]
    public void Each_of_several_quick_clicks_counts_or_only_the_first_and_the_back_key_always(bool quick, int heard)
    {
        var button = Add<Button>("a", 0);
        button.Quick = quick;
        button.OnClick.Add(() => m_heard.Add("click"));

        Ui.QuickClicks(Root.ToPixels(default), 3);
        // A click without a finger counts whatever Quick says: 3 + 1 = 4 with it, 1 + 1 = 2
        // without.
        UiInput.Click(button.Node);

        Assert.Equal(heard, m_heard.Count);
    }

    [Fact]
    public void What_shows_something_else_under_the_finger_is_not_clicked()
    {
        var tile = Add<Button>("a", 0);
        tile.OnClick.Add(() => m_heard.Add("click"));
        Input.Push(new(InputKind.Down) { Place = Root.ToPixels(default) });
        Step();
        // Renewing between press and release cancels this click only; the full click afterwards is
        // heard again.
        UiInput.Renew(tile.Node);
        Input.Push(new(InputKind.Up) { Place = Root.ToPixels(default) });
        Step();
        Assert.Empty(m_heard);
        Ui.Click("a");
        Assert.Single(m_heard);
    }

    [Fact]
    public void A_drag_tells_what_it_leaves_and_enters_and_ends_where_it_began()
    {
        Watch("a", -300);
        Watch("b", 300);

        Ui.Drag("a", "b");

        // The starting widget gets the end and the release although the finger is over "b" by
        // then, and neither hears a click.
        Assert.Equal("a press, a out, b over, b out, a end, a release", string.Join(", ", m_heard));
    }

    [Fact]
    public void A_release_comes_before_the_click_and_a_call_made_in_it_after()
    {
        var late = Add<Late>("a", 0);
        late.Heard = m_heard;
        var trigger = late.Node.Get<Trigger>()!;
        trigger.OnRelease.Add(late.Release);
        trigger.OnClick.Add(() => m_heard.Add("click"));

        Ui.Click("a");
        // The postponed call needs a further step to be sure to have run.
        Step();

        Assert.Equal(["release", "click", "later"], m_heard);
    }

    [Fact]
    public void A_drag_of_its_own_is_no_click_and_counts_pixels()
    {
        var trigger = Add<Trigger>("a", 0);
        var moved = Vector2.Zero;
        trigger.OnDrag.Add(by => moved += by);
        trigger.OnClick.Add(() => m_heard.Add("click"));

        // The distance is added in pixels after the conversion, so the sum of the drag steps must
        // be exactly (30, 10) at whatever scale the interface has.
        Ui.Drag(Root.ToPixels(default), Root.ToPixels(default) + new Vector2(30, 10));

        Assert.Equal(new(30, 10), moved);
        Assert.Empty(m_heard);
    }

    [Fact]
    public void A_panel_clips_what_can_be_touched()
    {
        var panel = new Node("panel", Ui.Root.Node).Add<Panel>();
        (panel.Width, panel.Height, panel.Clips) = (100, 100, true);
        Add<Button>("a", 80, panel.Node);

        // The button covers both points, but the panel ends at 50: 60 is cut off and 45 is not.
        Assert.False(UiInput.IsOverUi(Root.ToPixels(new(60, 0))));
        Assert.True(UiInput.IsOverUi(Root.ToPixels(new(45, 0))));
    }

    [Fact]
    public void Everything_under_a_point_is_told_from_the_top()
    {
        Add<Button>("below", 0);
        Add<Button>("above", 10);
        Add<Button>("hidden", 0).Node.Active = false;
        Add<Button>("locked", 0).Node.Get<Widget>()!.Touchable = false;

        // The topmost comes first. Inactive nodes and widgets that are not touchable are left out,
        // though both lie on this point.
        Assert.Equal(["above", "below"], UiInput.HitAll(Root.ToPixels(default)).Select(node => node.Name));
        // Clicking a covered node throws and names what covers it, so a test cannot click what a
        // player could not reach.
        Assert.Contains("covered by \"above\"", Assert.Throws<InvalidOperationException>(() => Ui.Click("below")).Message);
    }

    [Fact]
    public void A_button_that_is_off_or_hidden_meanwhile_does_not_click()
    {
        var button = Add<Button>("a", 0);
        button.OnClick.Add(() => m_heard.Add("click"));
        button.Enabled = false;
        // Nothing is heard here either: the final check covers both halves, switched off before
        // the click and hidden between press and release.
        Ui.Click("a");

        button.Enabled = true;
        Input.Push(new(InputKind.Down) { Place = Root.ToPixels(default) });
        Step();
        button.Node.Active = false;
        Input.Push(new(InputKind.Up) { Place = Root.ToPixels(default) });
        Step();

        Assert.Empty(m_heard);
    }

    [Fact]
    public void A_button_that_is_switched_off_while_it_is_hidden_comes_back_dimmed()
    {
        var button = Add<Button>("a", 0);
        var dim = button.DisabledColor = new(.5f, .5f, .5f, 1);
        button.Node.Active = false;
        button.Enabled = false;
        // The colour must be brought up to date on the way back, as the button was hidden when it
        // was switched off.
        button.Node.Active = true;

        Assert.Equal(dim, button.Node.Get<Widget>()!.Color);
    }

    [Fact]
    public void Handlers_know_their_button_and_run_once_also_from_the_back_key()
    {
        var button = Add<Button>("a", 0);
        void Tell() => m_heard.Add(UiInput.CurrentButton!.Node.Name);
        button.OnClick.Add(Tell);
        // Adding the same handler again has no effect. The two entries come from the click and
        // from the sent "OnClick", one each.
        button.OnClick.Add(Tell);

        Ui.Click("a");
        button.Node.Send("OnClick");

        Assert.Equal(["a", "a"], m_heard);
        // CurrentButton is set only while handlers run.
        Assert.Null(UiInput.CurrentButton);
    }

    /// <summary>
    /// Five steps mean the values 0, 0.25, 0.5, 0.75 and 1, so 0.6 goes to 0.5. Values past the end
    /// stop at 1, and NaN becomes 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0.5f, 0.5f)]
    [InlineData(5, 0.6f, 0.5f)]
    [InlineData(0, 3, 1)]
    [InlineData(0, float.NaN, 0)]
    public void A_slider_keeps_to_its_steps_and_ends(int steps, float set, float expected)
    {
        var slider = Add<Slider>("a", 0);
        slider.OnChange.Add(() => m_heard.Add("change"));
        slider.NumberOfSteps = steps;

        slider.Value = set;
        // Setting the same value again must not tell a second change. Where the result is 0, none
        // is told at all, since the slider already stands there.
        slider.Value = set;

        Assert.Equal(expected, slider.Value);
        Assert.Equal(expected > 0 ? 1 : 0, m_heard.Count);
    }

    [Fact]
    public void A_finger_moves_a_slider_and_its_release_ends_it()
    {
        var slider = Add<Slider>("a", 0);
        slider.OnDragFinished = () => m_heard.Add($"{slider.Value:0.00}");

        // The value follows the finger's place: 25 units right of the middle on a widget 100 wide
        // is 0.5 + 25 / 100 = 0.75.
        Ui.Drag(Root.ToPixels(default), Root.ToPixels(new(25, 0)));

        Assert.Equal(["0.75"], m_heard);
    }

    [Fact]
    public void A_double_click_switches_a_toggle_on()
    {
        var toggle = Add<Toggle>("a", 0);
        Step();
        Ui.DoubleClick(toggle.Node);
        // A double click switches once; if both clicks counted, the toggle would be off again.
        Assert.True(toggle.Value);
        Ui.Click(toggle.Node);
        Assert.False(toggle.Value);
    }

    [Fact]
    public void Of_a_group_of_toggles_one_is_on()
    {
        var toggles = new[] { Add<Toggle>("a", -200), Add<Toggle>("b", 200) };
        foreach (var toggle in toggles)
        {
            toggle.Group = 1;
            toggle.OnChange.Add(() => m_heard.Add($"{UiInput.CurrentToggle!.Node.Name} {UiInput.CurrentToggle.Value}"));
        }

        Ui.Click("a");
        Ui.Click("b");
        Ui.Click("b");

        // Switching "b" on first switches "a" off, and that is told before. The last click on "b"
        // changes nothing, as one of the group stays on.
        Assert.Equal(["a True", "a False", "b True"], m_heard);
    }

    /// <summary>
    /// The widget goes on the node first, so T is created where a touchable widget already stands.
    /// Its size keeps the default.
    /// </summary>
    T Add<T>(string name, float x, Node? parent = null) where T : Component, new()
    {
        var node = new Node(name, parent ?? Ui.Root.Node) { LocalPosition = new(x, 0, 0) };
        node.Add<Widget>().Touchable = true;
        return node.Add<T>();
    }

    void Watch(string name, float x)
    {
        var trigger = Add<Trigger>(name, x);
        trigger.OnPress.Add(() => m_heard.Add(name + " press"));
        trigger.OnRelease.Add(() => m_heard.Add(name + " release"));
        trigger.OnClick.Add(() => m_heard.Add(name + " click"));
        trigger.OnDragOver.Add(() => m_heard.Add(name + " over"));
        trigger.OnDragOut.Add(() => m_heard.Add(name + " out"));
        trigger.OnDragEnd.Add(() => m_heard.Add(name + " end"));
    }

    /// <summary>
    /// Puts off a call from inside its release handler, to show that such a call runs after the
    /// click that follows the release.
    /// </summary>
    sealed class Late : Component
    {
        public List<string> Heard = [];

        /// <summary>
        /// Gives the node its trigger on creation, which is why the test can fetch one right after
        /// Add.
        /// </summary>
        protected override void OnCreated() => Node.Add<Trigger>();
        public void Release() { Heard.Add("release"); Call(nameof(Later)); }
        void Later() => Heard.Add("later");
    }
}
